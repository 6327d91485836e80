/*
 * Shows one person of an activity, with their details and the tickets they signed up for, and lets
 * the organiser remove them. The type of list from which they come decides nearly everything: the
 * titles, the call that removes them and the cards for their purchases. After an attempt to remove
 * somebody, the opener's list is told to reload, and the page closes only if the removal
 * succeeded.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { LIST_TYPE, type ListType } from '@/shared/api/types';
import { MoreButton } from './MoreButton';
import { BuyInfoDetail, SumBuyInfo, WaitingInfo } from './signUps/PurchaseCards';
import { UserInfoCard } from './signUps/UserInfoCard';

export type Params = {
  activityId: number;
  communityId: number;
  userId: number;
  type: ListType;
  /** The current community organises the activity, and isn't a mere partner. */
  isSponsorView: boolean;
  /** The list from which the page was opened loads anew. */
  onKickUser?: () => void;
};

/** Somebody who takes part in an activity, or waits for a place: who they are and what they signed up for. */
export default function ApplyUserInfo({ route, navigation }: PageProps<Params>) {
  const { activityId, communityId, userId, type, isSponsorView, onKickUser } = route.params;
  // Any type other than WAITING is treated as taking part.
  const isWaiting = type === LIST_TYPE.WAITING;
  const { data: info, ...state } = useRecord(() =>
    apiCatalogue.getUserTicketInfoList({ communityId, activityId, userId, type }),
  );
  const { request } = useRequest();
  const { toast } = useToast();

  const remove = async () => {
    // Both calls take the same argument, so one path serves participants and those who wait.
    const kick = isWaiting ? apiCatalogue.kickWaiting : apiCatalogue.kickOut;
    // Awaited before the list is told, so that it reloads only after the server has answered or
    // the request has failed. The result decides only about going back: after a failure the page
    // stays, and the removal can be tried again.
    const isRemoved = await request(() => kick({ activityId, userId }), { say: toast });
    // Also when a colleague was quicker, or only the answer got lost.
    onKickUser?.();
    if (isRemoved) navigation.goBack();
  };
  // Purchases are counted from 1, so index 0 gives "1次购买". Somebody who waits gets no summary
  // card; instead each of their cards receives the total of the whole record as sumPrice. The
  // groupId serves as the key and so has to differ between the purchases of one person.
  return (
    <View style={styles.page}>
      <Header
        title={isWaiting ? '候补者主页' : '参与者主页'}
        rightRender={() =>
          isSponsorView && (
            <MoreButton label={isWaiting ? '请离候补' : '请离用户'} onPress={() => void remove()} />
          )
        }
      />
      {info ? (
        <ScrollView contentContainerStyle={styles.content}>
          <UserInfoCard userInfo={info.userInfo} />
          {!isWaiting && <SumBuyInfo info={info} />}
          {info.ticketPurchasingInfo.map((purchase, index) =>
            isWaiting ? (
              <WaitingInfo key={purchase.groupId} detail={purchase} sumPrice={info.totalPayment} />
            ) : (
              <BuyInfoDetail
                key={purchase.groupId}
                title={`${index + 1}次购买`}
                detail={purchase}
                activityId={activityId}
                userId={userId}
                isSponsorView={isSponsorView}
              />
            ),
          )}
        </ScrollView>
      ) : (
        <RecordState {...state} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { padding: px(15), paddingTop: px(45), gap: px(12) },
});
