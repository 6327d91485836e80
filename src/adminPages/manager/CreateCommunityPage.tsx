import type { PageProps } from '@/navigation/types';
import { EditCommunity } from './edit/EditCommunity';
import { NewCommunity } from './edit/NewCommunity';

export interface Params {
  /** The current community is edited; otherwise a new one is made. */
  isEdit: boolean;
  communityId?: number;
  /** Called once the community is saved. */
  updateInfo?(): void;
}

/** Makes a community, or edits the one that the business side works for. */
export default function CreateCommunityPage({ navigation, route }: PageProps<Params>) {
  const { isEdit, updateInfo } = route.params;
  const finish = () => {
    updateInfo?.();
    if (isEdit) navigation.goBack();
    else navigation.reset({ index: 0, routes: [{ name: 'MainTab' }] });
  };
  return isEdit ? <EditCommunity onSaved={finish} /> : <NewCommunity onDone={finish} />;
}
