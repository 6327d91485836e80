import { Pressable, View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

/** Explains the words that it stands behind. */
export function HelpIcon({ about, text }: { about: string; text: string }) {
  const { dialogShow, dialogHide } = useDialog();
  const explain = () =>
    dialogShow({
      IconName: '$img_pop_notice',
      decText: text,
      confirmText: '我知道了',
      renderCancel: () => <View />,
      comfirm: dialogHide,
    });
  return (
    <Pressable role="button" aria-label={`${about}说明`} hitSlop={px(12)} onPress={explain}>
      <Icon name="$icon_help" size={px(18)} />
    </Pressable>
  );
}
