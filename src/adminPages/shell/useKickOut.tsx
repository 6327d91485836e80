/*
 * Shows a dialog with a single way on: confirming hides it, then empties the current community and
 * resets the navigation to the choice of another. It is opened both by a refresh that finds the
 * rights lost and by a socket message.
 */
import { useMemoizedFn } from 'ahooks';
import { StyleSheet, Text, View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { useLeaveCommunity } from './useLeaveCommunity';

/** Tells the user that they no longer have a role in the community. From there they can choose another one. */
export function useKickOut() {
  const { dialogShow, dialogHide } = useDialog();
  const leaveCommunity = useLeaveCommunity();
  // Keeps its identity between renders, so it can be handed to callbacks and effects without
  // setting them off again.
  return useMemoizedFn(() =>
    dialogShow({
      iconRender: () => <Icon name="$icon_hint_Lightbulb" size={px(72)} />,
      renderText: () => (
        <View style={styles.text}>
          <Text style={textStyles.strong}>当前权限不足，不能继续使用</Text>
        </View>
      ),
      customStyles: { height: px(262) },
      overlayClose: false,
      // Drawing nothing here, with `overlayClose` off, leaves the confirm button as the one
      // offered.
      renderCancel: () => null,
      confirmText: '好的',
      comfirm: () => {
        dialogHide();
        leaveCommunity();
      },
    }),
  );
}

const styles = StyleSheet.create({
  text: { height: px(98), alignItems: 'center', justifyContent: 'center' },
});
