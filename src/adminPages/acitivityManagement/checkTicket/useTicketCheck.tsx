import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn, useUnmount, useUnmountedRef } from 'ahooks';
import { useRef, useState } from 'react';
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { guid } from '@/services/guid';
import { ForeignActivity } from './ForeignActivity';

/** Time to take a code out of sight before the next one counts. */
const REST_MS = 1000;
/** Only a reply that takes longer than this is worth a word; drawing it would hold up the verdict of a quick one. */
const QUICK_MS = 300;

/** A code is taken only when `ready`: the camera reports it again and again while it stays in view. */
type State = 'ready' | 'checking' | 'judged' | 'resting';

/**
 * The attempts whose verdict nobody has seen, since no answer came or the scanner was left before it, by their codes.
 * Repeated under the same name, one that counted still does.
 */
const unseen = new Map<string, string>();

/** Checks in one ticket after the other; each verdict opens its own page. */
export function useTicketCheck({ activityId, communityId }: { activityId: number; communityId?: number }) {
  const navigation = useNavigation();
  const { toast, toastHide } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const isGone = useUnmountedRef();
  const [isChecking, setIsChecking] = useState(false);
  const state = useRef<State>('ready');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useUnmount(() => {
    clearTimeout(timer.current);
    dialogHide();
  });

  const rest = () => {
    state.current = 'resting';
    timer.current = setTimeout(() => {
      state.current = 'ready';
    }, REST_MS);
  };

  const check = async (qrCode: string, isForceCheck: boolean) => {
    const attemptId = unseen.get(qrCode) ?? guid();
    unseen.set(qrCode, attemptId);
    const scan = { activityId, communityId, qrCode, isForceCheck, attemptId };
    const sign = setTimeout(() => setIsChecking(true), QUICK_MS);
    const reply = await apiCatalogue.checkTicket(scan);
    clearTimeout(sign);
    if (isGone.current) return;
    if (reply) unseen.delete(qrCode);
    setIsChecking(false);
    if (!isOk(reply)) {
      toast(reasonOf(reply));
      return rest();
    }
    const { data } = reply;
    if (data?.isForceCheck && !data.checkTicketSuccess)
      return dialogShow({
        iconRender: () => null,
        title: '该票码来自其它活动，是否继续核验？',
        titleStyle: { alignSelf: 'flex-start', fontWeight: 'bold', textAlign: 'left' },
        renderText: () => <ForeignActivity activity={data.activityBase} />,
        overlayClose: false,
        onCancel: () => navigation.canGoBack() && navigation.goBack(),
        comfirm: () => {
          dialogHide();
          void check(qrCode, true);
        },
      });
    state.current = 'judged';
    // Why the attempt before it came to nothing mustn't cover a verdict.
    toastHide();
    navigation.navigate('CheckTicketResult', { data });
  };

  return {
    isChecking,
    take: useMemoizedFn(async (qrCode: string) => {
      if (state.current !== 'ready') return;
      state.current = 'checking';
      await check(qrCode, false);
    }),
    /** The scanner is in front again. */
    goOn: useMemoizedFn(() => {
      if (state.current === 'judged') rest();
    }),
  };
}
