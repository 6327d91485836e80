import { ActivityLinkPicker } from './ActivityLinkPicker';

export type Params = undefined;

/** Links any activity to the user's post. */
export default function ActivitySearch() {
  return <ActivityLinkPicker placeholder="请输入关联的活动名" notFound="暂时搜索不到相关结果哦~" />;
}
