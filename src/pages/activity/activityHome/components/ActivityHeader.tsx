import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Linking, Pressable, StyleSheet, Text, View } from 'react-native';
import jointIcon from '@/components/cells/ActivityCell/assets/community-unite.png';
import { CommunityJoinBtn } from '@/components/cells/CommunityJoinBtn';
import { open as openMap } from '@/components/map/Map';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import type { ActionItem } from '@/components/overlays/ActionSheet';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { colors } from '@/fe-design/colors';
import { NoticeBar } from '@/fe-design/notice-bar/NoticeBar';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { ActivityMemberStatus, FeeMode } from '@/shared/api/types';
import { SlowLoading } from '../ActivityLoading';
import { useActivityHome } from '../context';
import { ActivityMultiple } from './ActivityMultiple';
import { CommunityPicture } from './CommunityPicture';
import { PICTURE_GROUND } from './styles';

/** Who takes part or waits may call the organiser. */
const callers: number[] = [ActivityMemberStatus.JOINED, ActivityMemberStatus.WAITING];

const CommunityCard = memo(function CommunityCard() {
  const { communityInfo, activityCurrentUserInfo, chatWithCommunity, subscribeCommunnity } =
    useActivityHome();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const navigation = useNavigation();

  const contact = () => {
    const then = (act: () => void) => () => {
      actionSheetHide();
      act();
    };
    const mayCall = callers.includes(activityCurrentUserInfo.activityMemberStatusId ?? 0);
    const numbers = mayCall ? (communityInfo.contactList ?? []) : [];
    const actionItems: ActionItem[] = [
      { id: 1, label: '私信主办方', icon: '$icon_message_activity_home', onPress: then(chatWithCommunity) },
      ...numbers.map(({ contactRemark, contactContent }, i) => ({
        id: i + 2,
        label: `${contactRemark}：${contactContent}`,
        onPress: then(() => void Linking.openURL(`tel:${contactContent}`).catch(() => {})),
      })),
    ];
    actionSheetShow({ actionItems, actionTextColor: colors.text, onCancel: actionSheetHide });
  };

  if (communityInfo.communityId === undefined) return null;
  return (
    <Pressable
      style={styles.community}
      onPress={() =>
        navigation.dispatch(StackActions.push('Community', { communityId: communityInfo.communityId }))
      }
    >
      <CommunityPicture
        uri={communityInfo.communityProfilePictureUrl}
        size={px(34)}
        isOfficial={communityInfo.officalCommunityFlag}
      />
      <View style={styles.communityTexts}>
        <Text numberOfLines={1} style={styles.communityName}>
          {communityInfo.communityName}
        </Text>
        <Text style={styles.members}>{communityInfo.memberNumber ?? 0} 成员</Text>
      </View>
      <Pressable role="button" style={styles.contact} onPress={contact}>
        <Icon name="$avtivity-community-call-phone" size={px(12)} />
        <Text style={styles.contactText}>联系</Text>
      </Pressable>
      <CommunityJoinBtn
        communityMembershipStatus={communityInfo.communityMembershipStatus}
        subscribeCommunnity={subscribeCommunnity}
      />
    </Pressable>
  );
});

/** When and where it takes place, and who holds it. */
function Facts() {
  const { activityInfo, isMultiple } = useActivityHome();
  const navigation = useNavigation();
  // Name and price decide; the rest may follow a moment later.
  const isDrawn = useWhenDrawn();

  const showPlace = () => {
    const { activityMeetLocation, activityMeetPoint, activityMeetLongitude, activityMeetLatitude } =
      activityInfo;
    void openMap({
      addressInfo: {
        name: activityMeetLocation ?? '',
        address: activityMeetPoint ?? '',
        longitude: activityMeetLongitude ?? 0,
        latitude: activityMeetLatitude ?? 0,
      },
    });
  };

  return (
    <>
      {isMultiple && <ActivityMultiple />}
      {!!activityInfo.activityBulletinContent && (
        <View style={styles.bulletin}>
          <NoticeBar
            mode="link"
            icon={<Icon name="$avtivity_icon_inform" size={px(16)} />}
            text={activityInfo.activityBulletinContent}
            animation
            textStyle={styles.bulletinText}
            contentBackground={styles.bulletinGround}
            rightIcon="$avtivity_icon_orange-arrow"
            onPress={() =>
              navigation.navigate('ActivityAnnouncement', { activityId: activityInfo.activityId ?? 0 })
            }
          />
        </View>
      )}
      <View style={styles.line}>
        <Icon name="avtivity_icon_time" size={px(16)} isRare />
        <Text style={styles.lineText}>{activityInfo.activityTimeStr}</Text>
      </View>
      <Pressable role="button" aria-label="查看地图" onPress={showPlace}>
        <LinearGradient
          colors={['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.08)']}
          locations={[0.5, 1]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.place}
        >
          <Icon name="avtivity_icon_distance" size={px(16)} isRare />
          <View style={styles.placeTexts}>
            <Text style={styles.lineText}>{activityInfo.activityMeetLocation}</Text>
            <Text numberOfLines={1} style={styles.address}>
              {activityInfo.activityMeetPoint}
            </Text>
          </View>
          <Icon name="activity_icon_blue-location" size={px(24)} isRare />
        </LinearGradient>
      </Pressable>
      {isDrawn && activityInfo.activityPaymentType !== FeeMode.FREE && (
        <View style={styles.line}>
          <Icon name="avtivity_icon_return-white" size={px(16)} color={RETURN_COLORS} />
          <Text style={styles.lineText}>退款</Text>
          <Icon name="avtivity_icon_no" size={px(12)} />
          <Text style={styles.refund}>{activityInfo.activityRefundTypeStr}</Text>
        </View>
      )}
      {isDrawn && <CommunityCard />}
    </>
  );
}

interface Props {
  updateTopbarScope(index: number, height: number): void;
}

/** The poster, the facts, and who holds the activity. It begins with what the tapped card knew. */
export const ActivityHeader = memo(function ActivityHeader({ updateTopbarScope }: Props) {
  const { activityInfo, isLoaded } = useActivityHome();
  const { previewImagesShow } = usePreviewImages();
  const poster = activityInfo.activityPosterUrl?.split('?')[0];
  return (
    <>
      <Pressable
        aria-label="查看海报"
        role="button"
        disabled={!poster}
        style={styles.posterBox}
        onPress={() => poster && previewImagesShow({ images: [{ uri: poster }], imageIndex: 0 })}
      >
        <Image
          source={{ uri: poster }}
          resizeMode="cover"
          loadingBgCoolor={PICTURE_GROUND}
          style={styles.poster}
        />
        <LinearGradient colors={['rgba(20, 20, 20, 0)', 'rgba(20, 20, 20, 1)']} style={styles.shade} />
      </Pressable>
      <View
        style={styles.facts}
        onLayout={({ nativeEvent }) => updateTopbarScope(0, nativeEvent.layout.height)}
      >
        <Text style={styles.name}>{activityInfo.activityName}</Text>
        <View style={styles.typeLine}>
          {activityInfo.uniteActivity && <Picture source={jointIcon} style={styles.joint} />}
          <Text style={styles.type}># {activityInfo.activityTypeStr}</Text>
          {isLoaded && <Text style={styles.visitors}>{activityInfo.activityVisitorsNum}人看过</Text>}
        </View>
        {isLoaded ? <Facts /> : <SlowLoading style={styles.loading} />}
      </View>
    </>
  );
});

/** The sign of money, dark on a light coin. */
const RETURN_COLORS = ['', '', '#FFFFFF', '#161616'];
const OVERLAP = px(50);

const styles = StyleSheet.create({
  posterBox: { height: deviceWidth - OVERLAP },
  poster: { width: deviceWidth, height: deviceWidth, borderRadius: 0 },
  shade: {
    position: 'absolute',
    bottom: -OVERLAP,
    left: 0,
    width: deviceWidth,
    height: px(134),
    pointerEvents: 'none',
  },
  facts: { paddingHorizontal: px(20), paddingBottom: px(20) },
  name: { fontSize: px(20), lineHeight: px(28), fontWeight: 'bold', color: colors.textOnDark },
  typeLine: {
    marginTop: px(8),
    marginBottom: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
  },
  loading: { width: 'auto', height: px(200), backgroundColor: 'transparent' },
  joint: { width: px(47), height: px(15) },
  type: { ...textStyles.note, flex: 1 },
  visitors: textStyles.note,
  bulletin: { marginBottom: px(8), borderRadius: px(5), overflow: 'hidden' },
  bulletinText: { color: colors.star },
  bulletinGround: { backgroundColor: '#2B2511' },
  line: { minHeight: px(36), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  lineText: { fontSize: px(14), color: colors.textOnDark },
  place: {
    minHeight: px(56),
    paddingRight: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(8),
    borderRadius: px(8),
  },
  placeTexts: { flex: 1, minWidth: 0, gap: px(4) },
  address: textStyles.note,
  refund: { ...textStyles.note, flex: 1 },
  community: {
    marginTop: px(14),
    padding: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(8),
    borderRadius: px(10),
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
  },
  communityTexts: { flex: 1, minWidth: 0, marginLeft: px(4), gap: px(3) },
  communityName: { maxWidth: px(150), fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  members: textStyles.tiny,
  contact: {
    height: px(27),
    paddingHorizontal: px(8),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    borderRadius: px(5),
    borderWidth: 1,
    borderColor: colors.brand,
  },
  contactText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
});
