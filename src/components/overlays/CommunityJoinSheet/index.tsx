/*
 * Holds the question, the answer and the state of a request to join, and draws the sheet above the
 * page while there is a question. `open` sets the question, the sheet reports typing and presses,
 * and `confirm` sends the answer together with the question it belongs to. Success closes the
 * sheet, while a refusal leaves it open and fetches the question anew. Closing runs through the
 * sheet itself, whose `onClosed` leads to `hide`.
 */
import { useMemoizedFn } from 'ahooks';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { useRequest } from '@/components/overlays/useRequest';
import { Portal } from '@/fe-design/Portal';
import { useToast } from '@/fe-design/toast/useToast';
import { useDynamicClipboard } from '@/hooks/useDynamicClipboard';
import { apiCatalogue, isOk } from '@/services/api';
import { followCommunity } from '@/services/followCommunity';
import { SUBSCRIBE_STATUS } from '@/shared/api/types';
import { cutAnswer } from './answerText';

export interface JoinedCommunity {
  communityId: number;
  communityName?: string;
  communityProfilePictureUrl?: string;
}

export interface CommunityJoinSheetHandle {
  open(question?: string, joinTips?: string): void;
  /**
   * Does nothing while the sheet's code is still loading, since there is no sheet to close yet.
   */
  close(): void;
}

interface Props {
  communityInfo: JoinedCommunity;
  onShow?(): void;
  onHide?(): void;
  /** The user's relation to the community after a request: 0 none, 1 in review, 2 following. */
  onFollow?(status: number): void;
  ref?: Ref<CommunityJoinSheetHandle>;
}

const PRESS_PAUSE_MS = 2000;
/**
 * A status without an entry here, such as 0, brings no toast.
 */
const joinedToast: Record<number, string> = { 1: '申请成功', 2: '关注成功' };

/**
 * Stands outside the component because `LazyOverlay` keeps the loaded code under this very
 * function; a new one at each draw would load again.
 */
const loadSheet = () => import('./JoinSheet');

/** Asks the question that a community puts to everyone who wants to join. The answer to it survives closing. */
export function CommunityJoinSheet({ communityInfo, onShow, onHide, onFollow, ref }: Props) {
  // Also tells whether the sheet is open: undefined means that nothing is drawn.
  const [asked, setAsked] = useState<{ question: string; joinTips: string }>();
  const [answer, setAnswer] = useState('');
  const sheet = useRef<{ close(): void }>(null);
  // A ref, because a second tap must see the new time before any redraw.
  const lastPress = useRef(0);
  const { toastError, toastSuccess } = useToast();
  const { request } = useRequest();
  useDynamicClipboard({ maxLength: 300 });

  // The sheet, a failed load and a failed portal all lead here. Once the question is gone, a
  // further call doesn't report `onHide` again.
  const hide = useMemoizedFn(() => {
    if (!asked) return;
    setAsked(undefined);
    onHide?.();
  });

  useImperativeHandle(ref, () => ({
    open: (question = '', joinTips = '') => {
      setAsked({ question, joinTips });
      onShow?.();
    },
    close: () => sheet.current?.close(),
  }));

  /** The answer may have been right for a question that has changed since. */
  const askAnew = async () => {
    const rule = await apiCatalogue.checkCanJoinCommunity({ communityId: communityInfo.communityId });
    // Without a good reply the old question stays, and the user can still answer it.
    if (!isOk(rule)) return;
    const { question, joinTips } = rule.data;
    // If the sheet was closed while the request ran, `known` is undefined and stays so; otherwise
    // a late reply would open it again.
    setAsked((known) => known && { question, joinTips });
  };

  const confirm = async () => {
    if (Date.now() - lastPress.current < PRESS_PAUSE_MS) return;
    // Noted before the answer is looked at, so an empty press starts the pause too. After a press
    // at 0 ms, one at 1500 is dropped and one at 2000 goes through, unless typing has reset the
    // time.
    lastPress.current = Date.now();
    if (!answer) return toastError('请输入答案');

    const { communityId } = communityInfo;
    const body = { communityId, follow: true, answer, question: asked?.question };
    const reply = await request(() => followCommunity(body));
    // No reply means that the request failed: the owner hears that the user has not joined, and
    // the sheet stays with the answer in it.
    if (!reply) {
      onFollow?.(SUBSCRIBE_STATUS.NOT_SUBSCRIBE);
      return askAnew();
    }
    const status = Number(reply.data);
    const text = joinedToast[status];
    if (text) toastSuccess(text);
    onFollow?.(status);
    // `hide` is not called here: it follows from `onClosed` when the sheet is down.
    sheet.current?.close();
  };

  if (!asked) return null;
  return (
    <Portal onFailed={hide}>
      <LazyOverlay load={loadSheet} close={hide}>
        {(JoinSheet) => (
          <JoinSheet
            ref={sheet}
            communityInfo={communityInfo}
            {...asked}
            answer={answer}
            onAnswer={(text) => {
              setAnswer(cutAnswer(text));
              // The pause is for double taps: a corrected answer counts at once.
              lastPress.current = 0;
            }}
            onConfirm={confirm}
            onClosed={hide}
          />
        )}
      </LazyOverlay>
    </Portal>
  );
}
