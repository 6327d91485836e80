import { useState } from 'react';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { PersonalInformation } from '@/shared/api/types';

export type ProfileFieldParams = {
  /** The opener's profile as JSON text. */
  userInfoObj: string;
  /** Is given what has been changed once it is saved. */
  updateUserInfoObj(saved: Partial<PersonalInformation>): void;
};

/**
 * A copy of the profile, for a page that edits a part of it: saving hands that part back and closes the page. All the
 * rest stays as it is, since another page may just be saving it.
 */
export function useProfileCopy({ route, navigation }: PageProps<ProfileFieldParams>) {
  const { userInfoObj, updateUserInfoObj } = route.params;
  const [opened] = useState<PersonalInformation>(() => JSON.parse(userInfoObj));
  const [changes, setChanges] = useState<Partial<PersonalInformation>>({});
  const names = Object.keys(changes) as (keyof PersonalInformation)[];
  const { leave } = useLeaveQuestion(names.some((name) => changes[name] !== (opened[name] ?? '')));
  const { toast } = useToast();
  const { request } = useRequest();

  const save = async () => {
    const call = () => apiCatalogue.updatePersonalInformation(changes);
    const onSuccess = () => updateUserInfoObj(changes);
    if (await request(call, { say: toast, onSuccess })) navigation.goBack();
  };
  const change = (fields: Partial<PersonalInformation>) => setChanges((known) => ({ ...known, ...fields }));
  return { profile: { ...opened, ...changes }, change, save, leave };
}
