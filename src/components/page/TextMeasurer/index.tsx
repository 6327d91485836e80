import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { commonService } from '@/services/storage/commonService';
import { calibratedBlocks } from './layouts';

export { getLayoutbyTheme, getTextLineCount, measureTextHeight, TEXT_THEME } from './layouts';

const PROSE =
  '周末的清晨，城市还没有完全醒来，江边的步道上已经有了三三两两的身影。有人慢跑，有人推着自行车，也有人只是坐在长椅上，看水面一点一点亮起来。朋友们约好在桥下集合，背包里装着水壶、地图和刚出炉的面包。大家边走边聊，说起最近读过的书、学会的新菜，还有下个月想去的山。走累了就停下来，拍一张合影，把这一天好好记住，然后继续往前走。';
const PARAGRAPH_LENGTHS = [110, 62, 72, 63, 101, 100, 132, 86, 15];

/** Long enough to fill every block: more than 20 lines at any width. */
export const CALIBRATION_TEXT = PARAGRAPH_LENGTHS.map((length) => PROSE.slice(0, length)).join('\n');

/** Lays out a long text in each style, out of sight, and stores how high it came out. */
const TextLayoutCalibrator = memo(function TextLayoutCalibrator() {
  return (
    <View aria-hidden style={styles.outOfSight}>
      {calibratedBlocks.map(({ theme, lines, width, inset, style }) => (
        <View
          key={theme}
          style={{ width, paddingVertical: inset }}
          onLayout={({ nativeEvent }) => {
            void commonService
              .setTextLayout(theme, CALIBRATION_TEXT, nativeEvent.layout.height, lines, style)
              // The earlier record stays.
              .catch(() => {});
          }}
        >
          <Text numberOfLines={lines} style={style}>
            {CALIBRATION_TEXT}
          </Text>
        </View>
      ))}
    </View>
  );
});
export default TextLayoutCalibrator;

const styles = StyleSheet.create({
  outOfSight: { position: 'absolute', bottom: 10000, backgroundColor: colors.ground },
});
