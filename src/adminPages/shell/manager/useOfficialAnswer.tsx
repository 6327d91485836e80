/*
 * Turns the answer of a rule into something the user sees: a toast, a page or a dialog that
 * invites them to apply. The rule comes with each tap, so one function serves the badge, the
 * notice and the reserved functions alike. The standing is awaited first, and the rule itself
 * stays free of requests and navigation.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import type { Standing, useStanding } from '../../verify/useStanding';
import type { Answer } from './officialRules';

/** Does what a rule of the official verification answers to a tap, as soon as it is known how the community stands. */
export function useOfficialAnswer(standingNow: ReturnType<typeof useStanding>['standingNow']) {
  const { navigate } = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const { toast } = useToast();

  const onDeAuthenticate = () =>
    dialogShow({
      IconName: '$icon_tishi_guanV',
      IconSize: 75,
      title: '官V认证',
      titleStyle: { fontWeight: 'bold' },
      decText: '此功能为官V圈子专享，是否现在去申请官V？',
      cancelText: '再说吧',
      confirmText: '去认证',
      overlayClose: false,
      // The dialog is hidden before the page opens, so that it doesn't stay above it.
      comfirm: () => {
        dialogHide();
        navigate('OfficialApplymentPage');
      },
    });

  return useMemoizedFn(async (rule: (standing: Standing) => Answer) => {
    const standing = await standingNow();
    // Without a standing there is nothing to judge by, and the tap has no effect.
    if (!standing) return;
    const answer = rule(standing);
    // The kinds of answer are told apart by their key; a new kind without a branch of its own
    // would end in the invitation.
    if ('text' in answer) toast(answer.text);
    else if ('page' in answer) navigate(answer.page);
    else onDeAuthenticate();
  });
}
