/*
 * Shows one of two cards for the insurance of an order, chosen by the number already bought. With
 * none bought, a short offer opens a sheet that holds the full product card; otherwise the number
 * is stated next to a button for buying more. The sheet is opened through a ref, and the purchase
 * itself is left to the launch callback that the parent passes in.
 */
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { InsuranceProduct } from '@/shared/api/types';
import { cardStyle, SplitView } from '../blocks/cards';
import { InsuranceCard, InsureButton } from './InsuranceCard';

interface InsuranceViewProps {
  insuranceData?: InsuranceProduct;
  /**
   * Decides between the two cards: 0 shows the offer, 1 or more the number bought. Launching the
   * mini program does not change it here, so the parent has to pass a new number after a purchase.
   */
  boughtInsuranceNum: number;
  launchMiniProgram: () => void;
}

/** The insurance of an order: an offer, or how much has been bought. */
export function InsuranceView(props: InsuranceViewProps) {
  const { insuranceData, boughtInsuranceNum, launchMiniProgram } = props;
  // Half of the inset at the bottom of the screen is added to the height of the sheet: an inset of
  // 34 makes it px(332) + 17.
  const { bottom } = useSafeAreaInsets();
  const sheet = useRef<ModalSheetHandle>(null);
  // The choice comes after the hooks, which have to run in the same order on each render, also
  // when the number goes from 0 to 1 while the view is mounted. The sheet is drawn only for the
  // offer, so it goes away at that moment.
  if (boughtInsuranceNum > 0)
    return (
      <View style={styles.card}>
        <View style={styles.row}>
          <Text style={styles.title}>活动保险</Text>
          <Text style={styles.bought}>已购买{boughtInsuranceNum}份</Text>
        </View>
        <SplitView />
        <View style={styles.row}>
          <Text style={styles.note}>注：每张票对应的参与成员需要单独投保</Text>
          <InsureButton title="新增投保" onPress={launchMiniProgram} />
        </View>
      </View>
    );
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.title}>购买活动保险，参加活动更放心</Text>
        <InsureButton title="去投保" onPress={() => sheet.current?.open()} />
      </View>
      <ModalSheet
        ref={sheet}
        title="活动保险"
        header={<View />}
        isDraggable={false}
        height={px(332) + bottom / 2}
        style={styles.sheet}
      >
        <View style={styles.offer}>
          <InsuranceCard insuranceData={insuranceData} launchMiniProgram={launchMiniProgram} />
        </View>
        <SplitView />
        <Button title="去投保" containerStyle={styles.button} onPress={launchMiniProgram} />
      </ModalSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  card: cardStyle,
  row: { minHeight: px(48), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...textStyles.strong, flexShrink: 1 },
  bought: { fontSize: px(13), color: colors.success },
  note: { ...textStyles.note, flexShrink: 1 },
  // The card's picture stands out of it.
  sheet: { overflow: 'visible' },
  offer: { flex: 1, paddingTop: px(20), paddingHorizontal: px(20) },
  button: { margin: px(12) },
});
