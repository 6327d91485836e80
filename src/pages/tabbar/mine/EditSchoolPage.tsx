import type { PageProps } from '@/navigation/types';
import { ProfileTextPage } from './ProfileTextPage';
import type { ProfileFieldParams } from './useProfileCopy';

export type Params = ProfileFieldParams;

export default function EditSchoolPage(page: PageProps<Params>) {
  return (
    <ProfileTextPage
      page={page}
      title="毕业院校"
      field="universityGraduated"
      placeholder="请填写你的学校名称"
      withoutEmoji
    />
  );
}
