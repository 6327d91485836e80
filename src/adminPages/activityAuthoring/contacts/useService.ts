import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { catchSecondTap } from '@/fe-design/SecondTap';
import { useToast } from '@/fe-design/toast/useToast';
import { guid } from '@/services/guid';
import type { ContactEntry } from '@/shared/api/types';
import { contactFault } from '@/shared/contactRules';

/** An entry with the key of its row. */
export type Contact = ContactEntry & { rowId: string };

/** The numbers under which participants reach an activity's organisers, while they are written. */
export function useService(
  initial: readonly ContactEntry[] = [],
  onSave: (contacts: ContactEntry[]) => void,
) {
  const { toast } = useToast();
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<string>();
  const [contacts, setContacts] = useState<Contact[]>(() =>
    initial.map((entry) => ({ ...entry, rowId: guid() })),
  );
  /** The entries that were wrong when the list was to be saved: one that is added later is left in peace. */
  const [marked, setMarked] = useState<readonly string[]>([]);

  const written = contacts.map(({ rowId: _, ...entry }) => ({
    ...entry,
    concatNum: entry.concatNum.trim(),
    remark: entry.remark.trim(),
  }));

  return {
    activityConcatInformationList: contacts,
    isChanged: !isEqual(written, initial),
    updateActivityConcat: (rowId: string, fields: Partial<ContactEntry>) =>
      setContacts((known) => known.map((entry) => (entry.rowId === rowId ? { ...entry, ...fields } : entry))),
    addActivityConcat: (concatType: number) =>
      setContacts((known) => [
        ...known,
        { concatNum: '', concatType, isOrganizer: false, remark: '', rowId: guid() },
      ]),
    deleteActivityConcat(rowId: string) {
      setContacts((known) => known.filter((entry) => entry.rowId !== rowId));
      // The next number comes under the finger.
      catchSecondTap();
    },
    /** What is to be said at an entry. */
    faultOf: (contact: Contact) => (marked.includes(contact.rowId) ? contactFault(contact)?.text : undefined),
    submit() {
      const faulty = contacts.filter((contact) => {
        const fault = contactFault(contact);
        if (fault) toast(fault.text);
        return !!fault;
      });
      if (faulty.length > 0) {
        const rowIds = faulty.map(({ rowId }) => rowId);
        setMarked(rowIds);
        return void mark(rowIds);
      }
      onSave(written);
    },
    ScrollViewRef,
    setHintRef,
  };
}
