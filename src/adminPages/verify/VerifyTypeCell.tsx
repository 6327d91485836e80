/*
 * Draws the card for one kind of verification: its name, whom it suits, the papers to prepare and
 * a button to begin. The type selects the wording from a constant table and is handed back through
 * the verify callback when the button is pressed, so one callback can serve several cards. The
 * agent's card also offers the letter of authorization for download.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { VerifyTypeCellType } from './application/form';
import { goldFace } from './gold';
import { useFile } from './useFile';

/**
 * The materials are used as React keys, so one kind must not list the same paper twice.
 */
interface Kind {
  title: string;
  icon: IconName;
  subtitle: string;
  materials: string[];
}

/**
 * Record demands an entry for each member of VerifyTypeCellType, so a new type fails to compile
 * until its card is described here.
 */
const kinds: Record<VerifyTypeCellType, Kind> = {
  [VerifyTypeCellType.PERSONAL]: {
    title: '个人认证',
    icon: '$icon_guanv_gerenrenzheng',
    subtitle: '适合个人兴趣组织、小型商户等',
    materials: ['个人身份证正反面照片', '认证人银行卡信息'],
  },
  [VerifyTypeCellType.LEGAL]: {
    title: '法人认证',
    icon: '$icon_guanv_farenrenzheng',
    subtitle: '适合企业、个体工商户法人本人主理的申请',
    materials: ['营业执照扫描件', '法人身份证正反面照片', '企业对公账户银行卡信息'],
  },
  [VerifyTypeCellType.AGENT]: {
    title: '代理人认证',
    icon: '$icon_guanv_dailirenrenzheng',
    subtitle: '适合非法人本人代理主理的申请',
    materials: [
      '《业务办理授权函》',
      '营业执照扫描件',
      '法人及代理人身份证正反面照片',
      '企业对公账户银行卡信息',
    ],
  },
};

/**
 * A component of its own so that useFile runs just for cards that show this button. Hooks may not
 * be called under a condition, so inside VerifyTypeCell it would have to run for the other types
 * as well.
 */
const DownloadButton = () => {
  const { downloadFile } = useFile();
  return (
    <Button
      title="下载授权函"
      look="outlined"
      textColor={colors.text}
      containerStyle={[styles.button, styles.download]}
      textStyle={styles.buttonText}
      onPress={() => void downloadFile()}
    />
  );
};

interface Props {
  type: VerifyTypeCellType;
  /**
   * Receives the card's own type, so the parent need not wrap it in a new function for each card.
   */
  verify: (type: VerifyTypeCellType) => void;
  /** A title above the card. */
  viewTitle?: string;
  /**
   * Compared by reference by memo: pass an entry of a style sheet, since an object written inline
   * would make the card render each time its parent does.
   */
  style?: StyleProp<ViewStyle>;
}

/** One way to be verified, with the papers that it needs. */
export const VerifyTypeCell = memo(function VerifyTypeCell({ type, verify, viewTitle, style }: Props) {
  const { title, icon, subtitle, materials } = kinds[type];
  // The double negation turns a missing or empty viewTitle into false, which React draws as
  // nothing, whereas a bare empty string would end up as text outside a Text element.
  return (
    <View style={style}>
      {!!viewTitle && <Text style={styles.viewTitle}>{viewTitle}</Text>}
      <View style={styles.card}>
        <View style={styles.head}>
          <Icon name={icon} size={px(40)} />
          <View style={styles.names}>
            <Text role="heading" style={textStyles.title}>
              {title}
            </Text>
            <Text style={textStyles.note}>{subtitle}</Text>
          </View>
        </View>
        <View style={styles.body}>
          <View style={styles.materials}>
            {materials.map((material) => (
              <View key={material} style={styles.material}>
                <Icon name="$icon_check" size={px(14)} />
                <Text style={styles.materialText}>{material}</Text>
              </View>
            ))}
          </View>
          <View style={styles.buttons}>
            {type === VerifyTypeCellType.AGENT && <DownloadButton />}
            <Button
              title="去认证"
              linearGradientProps={goldFace}
              containerStyle={styles.button}
              textStyle={styles.buttonText}
              onPress={() => verify(type)}
            />
          </View>
        </View>
      </View>
    </View>
  );
});

/**
 * The materials take the width that the buttons leave, and flex-end keeps the buttons at the
 * bottom of a long list. Both buttons share one fixed size, 72 by 28, so a longer label needs a
 * wider one.
 */
const styles = StyleSheet.create({
  viewTitle: { ...textStyles.hint, marginBottom: px(10) },
  card: { borderRadius: px(10), backgroundColor: colors.ground },
  head: {
    padding: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  names: { flex: 1, gap: px(4) },
  body: { padding: px(15), flexDirection: 'row', alignItems: 'flex-end', gap: px(8) },
  materials: { flex: 1, gap: px(10) },
  material: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  materialText: { ...textStyles.bodySmall, flex: 1 },
  buttons: { gap: px(10) },
  button: { width: px(72), height: px(28) },
  download: { borderColor: '#E3A950' },
  buttonText: { fontSize: px(12), fontWeight: 'normal' },
});
