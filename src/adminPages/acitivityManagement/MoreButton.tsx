import { Pressable, StyleSheet } from 'react-native';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

/** The button in a header behind which a single step lies that can't be taken back. */
export function MoreButton({ label, onPress }: { label: string; onPress: () => void }) {
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const act = () => {
    actionSheetHide();
    onPress();
  };
  return (
    <Pressable
      role="button"
      aria-label="更多"
      hitSlop={px(10)}
      style={styles.button}
      onPress={() =>
        actionSheetShow({ actionItems: [{ id: 1, label, onPress: act }], onCancel: actionSheetHide })
      }
    >
      <Icon name="$icon_huodong_more" size={px(24)} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-end' } });
