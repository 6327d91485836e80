/*
 * Draws an insurance offer as a card in a gradient frame: a label, a heading, three lines with
 * icons, the price and a buying button. The texts and the price come from the product passed in,
 * and a press goes straight back to the caller, so the card keeps no state and loads nothing. The
 * small button is exported as well, for the view around the card to use outside it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import type { InsuranceProduct } from '@/shared/api/types';
import insurancePicture from './img_insurance.png';

interface InsuranceCardProps {
  /**
   * May be missing. The card is then drawn all the same, with no text beside the icons and no
   * number behind the currency sign.
   */
  insuranceData?: InsuranceProduct;
  launchMiniProgram: () => void;
}

const FRAME = ['#FCAC65', '#FE7837'] as const;
/**
 * Each icon belongs to the part of the description at the same position, so the order here has to
 * match the order of the texts. The names serve as keys too and must stay distinct.
 */
const icons = ['icon_umbrella', 'icon_yiliao', 'icon_heart'] as const;

/** The small button with which insurance is bought. */
export const InsureButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Button
    title={title}
    look="outlined"
    containerStyle={styles.insure}
    textStyle={styles.insureText}
    onPress={onPress}
  />
);

/** An offer of insurance. */
export function InsuranceCard({ insuranceData, launchMiniProgram }: InsuranceCardProps) {
  // The description holds its parts joined by underscores: "a_b_c" puts a, b and c beside the
  // three icons. With "a_b" the third line keeps its icon but has no text, and a fourth part would
  // not be shown, because the loop below runs over the icons.
  const lines = insuranceData?.description?.split('_') ?? [];
  return (
    <LinearGradient colors={FRAME} style={styles.frame}>
      <View style={styles.card}>
        <LinearGradient colors={FRAME} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.label}>
          <Text style={styles.labelText}>安全保障</Text>
        </LinearGradient>
        <Text style={styles.title}>购买活动保险，参加活动更放心</Text>
        {icons.map((icon, i) => (
          <View key={icon} style={styles.line}>
            <Icon name={icon} size={px(14)} color={colors.brand} />
            <Text numberOfLines={1} style={styles.lineText}>
              {lines[i]}
            </Text>
          </View>
        ))}
        <View style={styles.bottom}>
          <Text style={styles.price}>￥{insuranceData?.insurancePrice}</Text>
          <InsureButton title="去投保" onPress={launchMiniProgram} />
        </View>
      </View>
      <Picture source={insurancePicture} contentFit="contain" style={styles.picture} />
    </LinearGradient>
  );
}

/**
 * The picture reaches 92 - 10 = 82 into the frame from the right, while the lines end 3 + 14 + 70
 * = 87 before that edge, so their text stays clear of it.
 */
const styles = StyleSheet.create({
  frame: { width: '100%', height: px(203), padding: px(3), borderRadius: px(12) },
  card: { flex: 1, padding: px(14), borderRadius: px(10), backgroundColor: colors.ground },
  label: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingVertical: px(3),
    paddingHorizontal: px(10),
    borderTopLeftRadius: px(10),
    borderBottomRightRadius: px(10),
  },
  labelText: { fontSize: px(11), fontWeight: 'bold', color: colors.textOnDark },
  title: { ...textStyles.strong, marginTop: px(22), marginBottom: px(10) },
  line: { height: px(24), paddingRight: px(70), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  lineText: { ...textStyles.note, flex: 1 },
  bottom: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  price: { fontSize: px(20), fontWeight: 'bold', color: colors.alert },
  picture: { position: 'absolute', top: -px(30), right: -px(10), width: px(92), height: px(92) },
  insure: { width: px(72), height: px(28) },
  insureText: { fontSize: px(12), fontWeight: '400' },
});
