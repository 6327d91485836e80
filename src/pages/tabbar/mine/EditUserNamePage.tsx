import type { PageProps } from '@/navigation/types';
import { ProfileTextPage } from './ProfileTextPage';
import type { ProfileFieldParams } from './useProfileCopy';

export type Params = ProfileFieldParams;

export default function EditUserNamePage(page: PageProps<Params>) {
  return (
    <ProfileTextPage
      page={page}
      title="编辑昵称"
      field="userNick"
      placeholder="输入你的昵称，昵称不能为空"
      isRequired
    />
  );
}
