import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import type { answerOfReserved } from './officialRules';

/** Does what the rules of the official verification answer to a tap. */
export function useOfficialAnswer() {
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
      comfirm: () => {
        dialogHide();
        navigate('OfficialApplymentPage');
      },
    });

  return useMemoizedFn((answer: ReturnType<typeof answerOfReserved>) => {
    if (!answer) return;
    if ('text' in answer) toast(answer.text);
    else if ('page' in answer) navigate(answer.page);
    else onDeAuthenticate();
  });
}
