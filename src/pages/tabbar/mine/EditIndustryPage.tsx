import type { PageProps } from '@/navigation/types';
import { ProfileTextPage } from './ProfileTextPage';
import type { ProfileFieldParams } from './useProfileCopy';

export type Params = ProfileFieldParams;

export default function EditIndustryPage(page: PageProps<Params>) {
  return (
    <ProfileTextPage
      page={page}
      title="所属行业"
      field="industry"
      placeholder="请填写你的所属行业"
      withoutEmoji
    />
  );
}
