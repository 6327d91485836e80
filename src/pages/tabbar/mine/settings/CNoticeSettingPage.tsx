import { NoticeSettings } from '@/components/notices/NoticeSettings';
import { useCNoticeSetting } from '@/components/notices/useCNoticeSetting';

export type Params = undefined;

/** Which notices the user gets. */
export default function CNoticeSettingPage() {
  return (
    <NoticeSettings
      setting={useCNoticeSetting()}
      cards={[
        [
          ['活动通知', 'activityNotification'],
          ['圈子通知', 'communityNotification'],
          ['问大家', 'askNotification'],
          ['系统通知', 'sysMessageNotification'],
        ],
        [
          ['聊天消息', 'chatMessageNotification'],
          ['评论和@', 'commentNotification'],
          ['点赞', 'likeNotification'],
          ['好友申请', 'applicationFriendNotification'],
        ],
      ]}
    />
  );
}
