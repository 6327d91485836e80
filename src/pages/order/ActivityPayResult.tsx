import { useEffect, useState } from 'react';
import { type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk } from '@/services/api';
import { FeeMode, OrderType } from '@/shared/api/types';
import { InsuranceCard } from './insurance/InsuranceCard';
import { useInsurance } from './insurance/useInsurance';
import joined from './pay/img_activity_baomingchenggong.png';
import notJoined from './pay/img_activity_baomingshibai.png';
import waiting from './pay/img_activity_hoububaomingchenggong.png';
import notWaiting from './pay/img_activity_hoububaomingshibai.png';
import { insuranceOf, noInsurance } from './useOrder';
import { orderPageOf } from './useToOrder';

export interface ActivityPayResultParams {
  /** 1 signed up, 2 sign-up failed, 3 on the waiting list, 4 not even there. */
  type: number;
  waitRank: number;
  activityId: number;
  joinGroupId: string;
  activityPaymentType?: number;
}
export type Params = ActivityPayResultParams;

interface Outcome {
  picture: ImageSourcePropType;
  text: (rank: number) => string;
  isGood: boolean;
}

const outcomes: Record<number, Outcome> = {
  1: { picture: joined, text: () => '恭喜你，报名成功', isGood: true },
  2: { picture: notJoined, text: () => '抱歉，报名失败了', isGood: false },
  3: { picture: waiting, text: (rank) => `候补中，当前第${rank}位`, isGood: true },
  4: { picture: notWaiting, text: () => '候补失败', isGood: false },
};
const WAITING = 3;

/** What has become of a sign-up, and the ways on from there. */
export default function ActivityPayResult({ route, navigation }: PageProps<Params>) {
  const { type, waitRank, activityId, joinGroupId, activityPaymentType } = route.params;
  const { launchMiniProgram } = useInsurance();
  const [insurance, setInsurance] = useState(noInsurance);
  useEffect(() => {
    void apiCatalogue
      .getActivityInsuranceInfo({ activityId, joinGroupId })
      .then((reply) => isOk(reply) && setInsurance((known) => insuranceOf(known, reply.data)));
  }, [activityId, joinGroupId]);

  const toOrder = () =>
    navigation.replace(orderPageOf(activityPaymentType), {
      joinGroupId,
      activityId,
      ticketFolderTab: type === WAITING ? OrderType.WAIT : OrderType.USE,
    });
  const toService = () =>
    navigation.navigate('ServiceWebView', { fromInfo: { note: '来自C端', fromScene: '报名结果页' } });

  const outcome = outcomes[type];
  const isFree = activityPaymentType === FeeMode.FREE;
  const { insuranceData, canBuyInsurance, launchMiniProgramOptions } = insurance;
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="活动报名" />
      <ScrollView contentContainerStyle={styles.content}>
        {outcome && (
          <View style={styles.outcome}>
            <Picture
              source={outcome.picture}
              contentFit="contain"
              style={outcome.isGood ? styles.goodPicture : styles.badPicture}
            />
            <Text style={styles.text}>{outcome.text(waitRank)}</Text>
            {!outcome.isGood && !isFree && <Text style={styles.note}>如已支付，款项将原路返还</Text>}
            <View style={styles.buttons}>
              <Button
                title={outcome.isGood ? '查看订单' : '返回活动'}
                look="outlined"
                containerStyle={styles.button}
                onPress={outcome.isGood ? toOrder : navigation.goBack}
              />
              <Button
                title={outcome.isGood ? '更多活动' : '联系客服'}
                containerStyle={styles.button}
                onPress={
                  outcome.isGood ? () => navigation.reset({ index: 0, routes: [{ name: 'Tab' }] }) : toService
                }
              />
            </View>
          </View>
        )}
        {!isFree && canBuyInsurance && insuranceData && (
          <View style={styles.insurance}>
            <InsuranceCard
              insuranceData={insuranceData}
              launchMiniProgram={() => launchMiniProgram(launchMiniProgramOptions)}
            />
          </View>
        )}
      </ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: px(30) },
  outcome: { paddingTop: px(90), paddingHorizontal: px(58), alignItems: 'center' },
  goodPicture: { width: px(218), height: px(115) },
  badPicture: { width: px(155), height: px(108) },
  text: { marginTop: px(20), fontSize: px(17), fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  note: { ...textStyles.hint, marginTop: px(8) },
  buttons: { width: '100%', marginTop: px(30), flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: px(122) },
  insurance: { marginTop: px(40), paddingHorizontal: px(15) },
});
