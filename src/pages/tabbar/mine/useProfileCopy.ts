import { useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import type { PersonalInformation } from '@/services/api/types';

export type ProfileFieldParams = {
  /** The opener's profile as JSON text. */
  userInfoObj: string;
  /** Is given the profile once it is saved. */
  updateUserInfoObj(saved: PersonalInformation): void;
};

/** A copy of the profile, for a page that edits a part of it: saving hands it back and closes the page. */
export function useProfileCopy({ route, navigation }: PageProps<ProfileFieldParams>) {
  const { userInfoObj, updateUserInfoObj } = route.params;
  const [profile, setProfile] = useState<PersonalInformation>(() => JSON.parse(userInfoObj));
  const { toast } = useToast();
  const { request } = useRequest();

  const save = async () => {
    const call = async () => {
      const reply = await apiCatalogue.updatePersonalInformation(profile);
      // Also when the user has gone back meanwhile: the opener's next change would send the old values again.
      if (isOk(reply)) updateUserInfoObj(profile);
      return reply;
    };
    if (await request(call, { say: toast })) navigation.goBack();
  };
  const change = (fields: Partial<PersonalInformation>) => setProfile((known) => ({ ...known, ...fields }));
  return { profile, change, save };
}
