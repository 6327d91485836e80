/*
 * Draws the gold header of the application: a close button, a title that depends on the type, and
 * a row of three marks for the steps. It keeps no state; the parent passes the present step,
 * counted from 1, and handles closing. The header reaches behind the status bar and grows by its
 * height, so the content below keeps the same room on each device.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import decoration from '../../../../assets/verify/apply_header.png';
import { VerifyTypeCellType } from './form';

/**
 * The length of this list sets the number of marks and the total read aloud. The names also serve
 * as React keys, so they must differ. With step 2, the label takes entry 1 and reads
 * "第2步，共3步：信息填写".
 */
const steps = ['服务协议', '信息填写', '信息核对'];
const FAINT = 'rgba(255, 255, 255, 0.4)';

/** Where the application stands; only the present step is bright. */
const StepView = ({ step }: { step: number }) => (
  <View style={styles.steps} accessible aria-label={`第${step}步，共${steps.length}步：${steps[step - 1]}`}>
    {steps.map((name, i) => {
      // The index starts at 0 and step at 1. At step 2 only the entry with index 1 is bright,
      // along with the line leading from it to the third mark; the last entry has no line.
      const isPresent = i + 1 === step;
      return (
        <View key={name} style={styles.step}>
          {i < steps.length - 1 && <View style={[styles.line, isPresent && styles.bright]} />}
          <View style={styles.markRoom}>
            <View style={[styles.mark, isPresent && styles.presentMark]}>
              {isPresent && <View style={styles.markCentre} />}
            </View>
          </View>
          <Text style={[styles.name, isPresent && styles.presentName]}>{name}</Text>
        </View>
      );
    })}
  </View>
);

interface Props {
  step: number;
  type: VerifyTypeCellType;
  goBack: () => void;
}

export function OfficialApplyHeader({ step, type, goBack }: Props) {
  // The status bar height is added to both the height and the top padding. Adding it to only one
  // would squeeze or stretch the bar and the steps.
  const { statusBarHeight } = useStatusBar();
  // The empty view at the right is as wide as the close icon, so that space-between puts the title
  // in the true middle.
  return (
    <LinearGradient
      colors={gradients.gold}
      style={{ height: px(119) + statusBarHeight, paddingTop: statusBarHeight }}
    >
      <Picture source={decoration} style={styles.decoration} />
      <View style={styles.bar}>
        <Pressable role="button" aria-label="关闭" hitSlop={px(12)} onPress={goBack}>
          <Icon name="$icon_page_close_white" size={px(20)} />
        </Pressable>
        <Text role="heading" style={styles.title}>
          {type === VerifyTypeCellType.PERSONAL ? '官V个人认证' : '官V企业认证'}
        </Text>
        <View style={styles.side} />
      </View>
      <StepView step={step} />
    </LinearGradient>
  );
}

/**
 * The small mark is also the centre of the present one, whose larger disc surrounds it.
 */
const MARK = px(8);
const PRESENT_MARK = px(14);

/**
 * Each step takes an equal share of the row, so a line that starts at 50% and is 100% wide runs
 * from the centre of one mark to the centre of the next. Its top is half the larger mark less half
 * its own height: 7 - 0.5 = 6.5 for a mark of 14. The room around each mark has the height of the
 * larger one, so marks of both sizes share that centre line and the names stay level.
 */
const styles = StyleSheet.create({
  decoration: { position: 'absolute', top: 0, right: 0, width: px(141), height: px(112) },
  bar: {
    height: px(44),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  side: { width: px(20) },
  title: { fontSize: px(18), fontWeight: 'bold', color: colors.textOnDark },
  steps: { marginTop: px(12), marginHorizontal: px(30), flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center' },
  markRoom: { height: PRESENT_MARK, justifyContent: 'center' },
  mark: { width: MARK, height: MARK, borderRadius: MARK / 2, backgroundColor: FAINT },
  presentMark: {
    width: PRESENT_MARK,
    height: PRESENT_MARK,
    borderRadius: PRESENT_MARK / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  markCentre: { width: MARK, height: MARK, borderRadius: MARK / 2, backgroundColor: colors.ground },
  /** From this mark to the next one. */
  line: {
    position: 'absolute',
    top: PRESENT_MARK / 2 - 0.5,
    left: '50%',
    width: '100%',
    height: 1,
    paddingHorizontal: px(12),
    backgroundColor: FAINT,
  },
  bright: { backgroundColor: colors.ground },
  name: { marginTop: px(6), fontSize: px(12), color: FAINT },
  presentName: { color: colors.textOnDark, fontWeight: 'bold' },
});
