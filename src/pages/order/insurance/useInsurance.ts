import { useMemo } from 'react';
import { goToWeChat } from '@/components/share/goToWeChat';
import { systemName } from '@/platform/system';
import { wechat } from '@/platform/wechat';
import { insuranceSettings } from '@/services/config';

/** What the insurer wants to know, in its own form. */
export interface InsuranceLaunchOptions {
  holder?: unknown;
  insureds?: unknown;
  order?: unknown;
  remark?: unknown;
  productId?: string;
}

/** The page of the insurer's mini program. The insurer reads the texts as they stand, so nothing is encoded. */
export function insurancePath({ holder, insureds, order, remark, productId }: InsuranceLaunchOptions) {
  const facts = {
    PolicyHolder: holder,
    Insureds: insureds,
    Remark: JSON.stringify(remark),
    Order: order,
  };
  const source = systemName === 'android' ? 'AndroidApp' : 'IOSApp';
  return `/pages/order/index/index?ChannelId=${insuranceSettings.channelId}&ProductId=${productId ?? ''}&t=40&oinfo=${JSON.stringify(facts)}&Source=${source}`;
}

/** Opens the insurer's mini program. What comes of it arrives as a frame. */
export const useInsurance = () =>
  useMemo(
    () => ({
      launchMiniProgram: (options: InsuranceLaunchOptions) => {
        goToWeChat(
          wechat.openMiniProgram(insuranceSettings.userName, insurancePath(options), { isPreview: true }),
        );
      },
    }),
    [],
  );
