/*
 * Keeps the viewer's follow status and changes it through the server. The status starts from
 * `home`, and `show` overrides it after a successful request, until a new `home` object arrives.
 * Failed requests end without a change.
 */
import { useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue } from '@/services/api';
import { SUBSCRIBE_STATUS } from '@/services/api/types';

const { NOT_SUBSCRIBE, IN_REVIEWING, SUBCRIBED } = SUBSCRIBE_STATUS;
const quietly = { isQuiet: true, withoutOverlay: true };

/**
 * How the viewer stands to a community, and the ways to change that. What the page says replaces what was done here.
 * `ask` puts the question of a community that isn't open to all.
 */
export function useFollow(
  home: { communityId: number; statusCode: number },
  ask: (question: string, joinTips: string) => void,
) {
  const [known, setKnown] = useState({ home, statusCode: home.statusCode });
  // Compares the object, not its fields: an equal copy of `home` also discards the local status.
  // Setting state while rendering makes React render again at once, and the next line gives the
  // right status in the meantime.
  if (known.home !== home) setKnown({ home, statusCode: home.statusCode });
  const statusCode = known.home === home ? known.statusCode : home.statusCode;
  const { toast, toastSuccess } = useToast();
  const { request } = useRequest();
  const { communityId } = home;

  const send = async (follow: boolean) =>
    (await request(() => apiCatalogue.followingCommunity({ communityId, answer: '', follow }), quietly))
      ?.data;
  const show = (status: number, text: string) => {
    setKnown({ home, statusCode: status });
    toastSuccess(text);
  };

  return {
    statusCode,
    // Asks for permission first. If joining needs an answer, `ask` takes over and nothing is sent;
    // a status that is neither in review nor subscribed changes nothing.
    follow: async () => {
      const rule = await request(() => apiCatalogue.checkCanJoinCommunity({ communityId }), quietly);
      if (!rule?.data) return;
      const { canJoin, question, joinTips } = rule.data;
      if (!canJoin) return ask(question, joinTips);
      const status = await send(true);
      if (status === IN_REVIEWING) show(status, '申请成功');
      if (status === SUBCRIBED) show(status, '关注成功');
    },
    unfollow: async () => {
      // Compared with `undefined`, so that a status of 0 still counts as a reply.
      if ((await send(false)) !== undefined) show(NOT_SUBSCRIBE, '取消关注成功');
    },
    tellOfReview: () => toast('已提交申请'),
  };
}
