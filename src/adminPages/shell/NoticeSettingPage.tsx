import { NoticeSettings } from '@/components/notices/NoticeSettings';
import { useNoticeSwitches } from '@/components/notices/useNoticeSwitches';
import { apiCatalogue } from '@/services/api';
import { type BusinessNoticeSetting, businessSettingDefaults } from '@/shared/api/types';

export type Params = undefined;

const useNoticeSetting = () =>
  useNoticeSwitches<BusinessNoticeSetting>({
    load: apiCatalogue.getBusinessSetting,
    save: apiCatalogue.setBusinessSetting,
    defaults: businessSettingDefaults,
  });

/** Which notices the staff of communities get. */
export default function NoticeSettingPage() {
  return (
    <NoticeSettings
      setting={useNoticeSetting()}
      cards={[
        [
          ['聊天消息', 'businessChatMessageNotification'],
          ['新增粉丝', 'newFansMessageNotification'],
          ['新增参与者', 'newParticipantMessageNotification'],
          ['系统通知', 'businessSysMessageNotification'],
        ],
        [
          ['退款申请', 'refundMessageNotification'],
          ['有条件防鸽', 'conditionMessageNotification'],
          ['关注申请', 'followingMessageNotification'],
          ['联名申请', 'uniteMessageNotification'],
        ],
      ]}
    />
  );
}
