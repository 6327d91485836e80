/*
 * Draws a row of round, labelled icon buttons that scrolls sideways. A caller chooses what is
 * offered by the handlers it passes, while the order, icons and most labels come from a fixed
 * table.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import type { ShareBoardActions } from './types';

interface ActionButtonProps {
  label: string;
  onPress: () => void;
  icon?: IconName;
}

/**
 * The label is also the accessible name, so it stays readable in full to a screen reader when the
 * single line cuts it off.
 */
export const ActionButton = ({ label, onPress, icon = '$activity_write' }: ActionButtonProps) => (
  <Pressable role="button" aria-label={label} style={styles.button} onPress={onPress}>
    <View style={styles.circle}>
      <Icon name={icon} size={28} />
    </View>
    <Text numberOfLines={1} style={styles.label}>
      {label}
    </Text>
  </Pressable>
);

/** A button for each function that is there. */
export function ActionRow({ reportText = '', ...actions }: ShareBoardActions) {
  // The order here is the order on screen. Icons double as React keys, so none may appear twice.
  // Only the report button takes its label from the caller.
  const buttons: [label: string, act: (() => void) | undefined, icon: IconName][] = [
    ['微信', actions.toWXSession, '$btn_share_wechat'],
    ['朋友圈', actions.toWXTimeLine, '$btn_share_friends'],
    ['QQ', actions.toQQ, '$btn_share_tencent'],
    ['QQ空间', actions.toQQZone, '$btn_share_qzone'],
    ['生成海报', actions.createPoster, '$btn_share_poster'],
    ['复制链接', actions.copyLink, '$btn_share_link'],
    ['存到手机', actions.saveImage, '$btn_share_close_white'],
    [reportText, actions.report, '$btn_share_complain'],
  ];
  // An entry without a handler yields `undefined`, which React draws as nothing, so it leaves no
  // gap.
  return (
    <SidewaysScroll contentContainerStyle={styles.row}>
      {buttons.map(
        ([label, act, icon]) => act && <ActionButton key={icon} label={label} icon={icon} onPress={act} />,
      )}
    </SidewaysScroll>
  );
}

/**
 * The radius of 25 is half of the 50 square, which makes it a circle.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: px(14), paddingHorizontal: px(20), gap: px(24) },
  button: { width: px(50), alignItems: 'center', gap: px(6) },
  circle: {
    width: px(50),
    height: px(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(25),
    backgroundColor: colors.ground,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.06)',
  },
  label: { fontSize: px(11), color: colors.textSoft },
});
