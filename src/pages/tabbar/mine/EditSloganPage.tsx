import type { PageProps } from '@/navigation/types';
import { ProfileTextPage } from './ProfileTextPage';
import type { ProfileFieldParams } from './useProfileCopy';

export type Params = ProfileFieldParams;

export default function EditSloganPage(page: PageProps<Params>) {
  return <ProfileTextPage page={page} title="一句话介绍" field="slogan" />;
}
