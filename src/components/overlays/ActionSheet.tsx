import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut, Keyframe } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { ONE_PIXEL } from '@/fe-design/screen';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { useEscapeKey } from '@/platform/escapeKey';
import { useModalFocus } from '@/platform/modalKeys';

export interface ActionItem {
  id: number;
  label: string;
  /** An icon's name, drawn before the label. */
  icon?: IconName;
  /** Pressing a row doesn't close the sheet: call `actionSheetHide` here. */
  onPress?: () => void;
}

export interface ActionSheetOptions {
  actionItems: ActionItem[];
  /** Called by the cancel row and by a press on the dimmed area, which don't close the sheet themselves either. */
  onCancel: () => void;
  actionTextColor?: string;
}

const SLIDE = 300;
const slideIn = new Keyframe({
  0: { transform: [{ translateY: SLIDE }] },
  100: { transform: [{ translateY: 0 }] },
}).duration(200);
const slideOut = new Keyframe({
  0: { transform: [{ translateY: 0 }] },
  100: { transform: [{ translateY: SLIDE }] },
}).duration(150);

let shownKey = -1;

function Row({ item, color, style }: { item: ActionItem; color: string; style: object }) {
  return (
    <Pressable
      role="button"
      aria-label={item.label}
      onPress={item.onPress}
      style={({ pressed }) => [styles.row, style, pressed && styles.pressed]}
    >
      {!!item.icon && <Icon name={item.icon} size={px(18)} style={styles.icon} />}
      <Text allowFontScaling={false} style={[styles.label, { color }]}>
        {item.label}
      </Text>
    </Pressable>
  );
}

function ActionSheetView({ actionItems, onCancel, actionTextColor = 'rgb(0,98,255)' }: ActionSheetOptions) {
  useEscapeKey(() => {
    onCancel();
    return true;
  });
  const sheet = useModalFocus();
  return (
    <>
      <Animated.View entering={FadeIn.duration(250)} exiting={FadeOut.duration(200)} style={styles.dim} />
      <Animated.View entering={slideIn} exiting={slideOut} style={styles.group}>
        <Pressable style={styles.outside} onPress={onCancel} tabIndex={-1} />
        <View ref={sheet} style={styles.sheet} role="dialog" aria-modal>
          <ScrollView style={styles.choices} bounces={false}>
            {actionItems.map((item, i) => (
              <Row
                key={`${item.id}_${item.label}`}
                item={item}
                color={actionTextColor}
                style={[i === 0 && styles.first, i === actionItems.length - 1 && styles.last]}
              />
            ))}
          </ScrollView>
          <Row item={{ id: 20, label: '取消', onPress: onCancel }} color="#fa1616" style={styles.cancel} />
        </View>
      </Animated.View>
    </>
  );
}

/** One sheet of choices at a time, sliding up from the bottom. */
export const ActionSheet = {
  actionSheetShow(options: ActionSheetOptions): number {
    Portal.remove(shownKey);
    shownKey = Portal.add(<ActionSheetView {...options} />);
    return shownKey;
  },
  actionSheetHide: Portal.remove,
};

const RADIUS = px(12);

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.dim },
  group: { flex: 1 },
  outside: { flex: 1 },
  choices: { flexGrow: 0, borderRadius: RADIUS },
  sheet: { maxHeight: '85%', marginHorizontal: px(8), marginBottom: px(20), borderRadius: RADIUS },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: px(16),
    backgroundColor: colors.ground,
    borderBottomWidth: ONE_PIXEL,
    borderBottomColor: '#DBDBDB',
  },
  pressed: { backgroundColor: colors.groundBox },
  first: { borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  last: { borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS },
  cancel: { marginTop: px(8), borderRadius: RADIUS, borderBottomWidth: 0 },
  icon: { marginRight: px(3) },
  label: { flexShrink: 1, fontSize: px(16), textAlign: 'center' },
});
