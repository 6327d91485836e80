import type { PageProps } from '@/navigation/types';
import { ProfileTextPage } from './ProfileTextPage';
import type { ProfileFieldParams } from './useProfileCopy';

export type Params = ProfileFieldParams;

export default function EditCompanyPage(page: PageProps<Params>) {
  return (
    <ProfileTextPage
      page={page}
      title="所在公司"
      field="company"
      placeholder="请填写你的所在公司"
      withoutEmoji
    />
  );
}
