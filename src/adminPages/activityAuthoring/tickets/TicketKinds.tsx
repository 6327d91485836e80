/*
 * Lets an organiser add, edit, delete and put on sale the kinds of tickets of a session, or the
 * kinds that sessions share. It works on a copy of the list in state, and onSave is the only way
 * out for changes. The ticket form is a separate screen that gets callbacks in its navigation
 * parameters and returns a finished ticket through them. Kinds are known by their place in the
 * list, which ties together cards, error marks and replacements. Saving checks every kind first,
 * and leaving with changes goes through useKeepChanges.
 */
import { useNavigation } from '@react-navigation/native';
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { useDialog } from '@/components/overlays/useDialog';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { MOST_KINDS } from '@/shared/activityRules';
import type { ActivityTicket } from '@/shared/api/types';
import { isTicketValid } from '@/shared/ticketRules';
import type { Params as FormParams } from '../ActivityTicketCreate';
import { TicketCard } from './TicketCard';

interface Props {
  /**
   * Read into state on the first render only. Later it serves just for telling whether something
   * has changed.
   */
  initial?: readonly ActivityTicket[];
  /** Kinds that several sessions may share: none has been sold yet, and there may be none. */
  areCommon?: boolean;
  /**
   * Hides the foot bar here and the actions on each card, so the list can't be changed from this
   * page.
   */
  isReadOnly?: boolean;
  /** What the form of each kind is told about its session. */
  session: Omit<NonNullable<FormParams>, 'ticketToEdit' | 'addTicket' | 'editTicket' | 'isEditMode'>;
  /** Known kinds belong to a published activity. */
  isEditMode?: boolean;
  /** Takes the list once every kind in it is complete. */
  onSave(tickets: ActivityTicket[]): void;
}

/** The page on which an organiser puts together kinds of tickets. */
export function TicketKinds({ initial = [], areCommon, isReadOnly, session, isEditMode, onSave }: Props) {
  const navigation = useNavigation();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  // The hints are keyed by place, so mark takes the indexes that save collects.
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<number>();
  const [tickets, setTickets] = useState(initial);
  // Stays false until a save fails, so that a new kind isn't called incomplete too early. It is
  // not reset afterwards, but a card's message goes as soon as its ticket is valid.
  const [showsFaults, setShowsFaults] = useState(false);

  // Puts a changed ticket at its place in the current list and leaves the others as they are.
  const replace = (place: number, changed: ActivityTicket) =>
    setTickets((known) => known.map((ticket, i) => (i === place ? changed : ticket)));

  // The limit is checked before the form opens, so nobody fills in a kind that can't be added.
  // With MOST_KINDS already in the list, only the toast appears.
  const add = () => {
    if (tickets.length >= MOST_KINDS) return toast(`最多可设置${MOST_KINDS}种票种`);
    // Called from the form screen at some later time, hence the functional update: it appends to
    // the list as it is then.
    const addTicket = (ticket: ActivityTicket) => setTickets((known) => [...known, ticket]);
    navigation.navigate('ActivityTicketCreate', { ...session, addTicket });
  };
  // Unlike add, this passes ticketToEdit and isEditMode, and a callback that replaces the ticket
  // instead of appending one.
  const toEditTicket = (place: number) =>
    navigation.navigate('ActivityTicketCreate', {
      ...session,
      isEditMode,
      ticketToEdit: tickets[place],
      editTicket: (ticket) => replace(place, ticket),
    });
  const remove = (place: number) => {
    // A session must keep at least one kind, so its last one is refused before the dialog opens.
    // Common kinds may all go.
    if (!areCommon && tickets.length === 1) return toast('票种最少设置1种');
    dialogShow({
      IconName: areCommon ? '$img_pop_notice' : '$icon_tishi',
      title: '确认删除么',
      confirmText: '删除',
      comfirm: () => {
        dialogHide();
        // A kind that has been sold stays even after confirmation. The dialog is hidden first, so
        // it is gone when the toast explains why.
        if (!areCommon && tickets[place]?.isSoldTicket) return toast('该票种已有售出,不能删除');
        // Later kinds move up one place: with place 1 removed, the ticket at 2 is from then on at
        // 1.
        setTickets((known) => known.filter((_, i) => i !== place));
      },
    });
  };

  const save = () => {
    // Collects the places of invalid tickets: if only the second of three is incomplete, this is
    // [1].
    const incomplete = tickets.flatMap((ticket, i) => (isTicketValid(ticket) ? [] : [i]));
    if (incomplete.length === 0) return onSave([...tickets]);
    // Turns on the messages on the cards, while mark below points out the same places through
    // their hints.
    setShowsFaults(true);
    toast('请将票种信息填写完整');
    void mark(incomplete);
  };
  // The comparison is deep, so switching a ticket off sale and on again leaves no changes. The
  // leave function takes the place of plain back navigation in the header.
  const { leave } = useKeepChanges({
    hasChanges: !isEqual(tickets, initial),
    // Whoever breaks off finds all of it again: the form of a new activity asks for what is missing once more.
    save: isEditMode ? save : () => onSave([...tickets]),
    overlayClose: true,
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="票种设置" goBack={leave} />
      <ScrollView ref={ScrollViewRef} bounces={false} contentContainerStyle={styles.content}>
        {tickets.map((ticket, i) => (
          <ErrorHint key={i} ref={(handle) => setHintRef(i, handle)}>
            <TicketCard
              ticket={ticket}
              isCommon={areCommon}
              isReadOnly={isReadOnly}
              isIncomplete={showsFaults && !isTicketValid(ticket)}
              setSaleStatus={(ticketShelvesStatus) => replace(i, { ...ticket, ticketShelvesStatus })}
              toEditTicket={() => toEditTicket(i)}
              onDelete={() => remove(i)}
            />
          </ErrorHint>
        ))}
      </ScrollView>
      {!isReadOnly && (
        <FootBar>
          <FootButton title="添加票种" look="outlined" onPress={add} />
          <FootButton title="保存" onPress={save} />
        </FootBar>
      )}
    </Container>
  );
}

const styles = StyleSheet.create({ content: { padding: px(15), gap: px(15) } });
