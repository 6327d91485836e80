import { useRef, useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue } from '@/services/api';
import { followCommunity } from '@/services/followCommunity';
import { SUBSCRIBE_STATUS } from '@/shared/api/types';

const { NOT_SUBSCRIBE, IN_REVIEWING, SUBCRIBED } = SUBSCRIBE_STATUS;

const DOUBLE_TAP_MS = 1000;

/** What a page knows of the community. */
interface Home {
  communityId?: number;
  statusCode?: number;
}

interface Options {
  /** Hears how the viewer stands to the community since a tap. */
  onChange?: (statusCode: number) => void;
}

/**
 * How the viewer stands to a community, and the ways to change that. What the page says replaces what was done here, so
 * `home` must stay the same object until then. `ask` puts the question of a community that isn't open to all.
 */
export function useFollow(
  home: Home,
  ask: (question?: string, joinTips?: string) => void,
  { onChange }: Options = {},
) {
  const [known, setKnown] = useState({ home, statusCode: home.statusCode });
  if (known.home !== home) setKnown({ home, statusCode: home.statusCode });
  const statusCode = known.home === home ? known.statusCode : home.statusCode;
  const { toast, toastSuccess } = useToast();
  const { request } = useRequest();
  const { communityId } = home;
  const followedAt = useRef(0);

  const send = async (follow: boolean) => {
    const call = () => followCommunity({ communityId, answer: '', follow });
    return (await request(call, { withoutOverlay: true }))?.data;
  };
  const show = (status: number, text: string) => {
    setKnown({ home, statusCode: status });
    toastSuccess(text);
    onChange?.(status);
  };

  return {
    statusCode,
    follow: async () => {
      const call = () => apiCatalogue.checkCanJoinCommunity({ communityId });
      const rule = await request(call, { withoutOverlay: true });
      if (!rule) return;
      if (!rule.data?.canJoin) return ask(rule.data?.question, rule.data?.joinTips);
      const status = await send(true);
      if (status === IN_REVIEWING) show(status, '申请成功');
      if (status !== SUBCRIBED) return;
      followedAt.current = Date.now();
      show(status, '关注成功');
    },
    unfollow: async () => {
      // The way out lies where the way in was: a double tap must not take both.
      if (Date.now() - followedAt.current < DOUBLE_TAP_MS) return;
      if ((await send(false)) !== undefined) show(NOT_SUBSCRIBE, '取消关注成功');
    },
    tellOfReview: () => toast('已提交申请'),
  };
}
