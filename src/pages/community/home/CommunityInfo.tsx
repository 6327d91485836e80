/*
 * Draws the main page of a community, or a loading animation until its data is there. The page
 * lays a picture and its gradients behind everything, then stacks the head, name, slogan, figures,
 * members, tags, introduction and rating from top to bottom. The data comes down through props,
 * while the ref to the join sheet is handed on to the buttons, where the follow hook can open the
 * sheet with a question. The follow status from that hook decides which buttons are shown.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, type RefObject } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LottieLoading } from '@/components/list/LottieLoading';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import type { CommunityJoinSheetHandle } from '@/components/overlays/CommunityJoinSheet';
import { useFollow } from '@/components/overlays/useFollow';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceHeight, deviceWidth } from '@/fe-design/screen';
import { useChat } from '@/hooks/useChat';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { textShadow } from '@/platform/textShadow';
import { getBackground } from '@/services/communityTheme';
import { storageService } from '@/services/storage/storageService';
import {
  type CommunityHome,
  CommunityVisibility,
  type CommunityComment as Rating,
  SUBSCRIBE_STATUS,
} from '@/shared/api/types';
import { charactersOf } from '@/shared/characters';
import { CommunityComment } from './CommunityComment';
import { CommunityMember } from './CommunityMember';
import { CommunityOverview } from './CommunityOverview';
import { infoStyles } from './infoStyles';

/**
 * The sheet belongs to a component further up; only its handle is used here. It is null while no
 * sheet is mounted.
 */
type JoinSheetRef = RefObject<CommunityJoinSheetHandle | null>;

interface Props {
  /**
   * Null or undefined shows the loading animation; nothing else on the page is drawn until this is
   * set.
   */
  communityHome?: CommunityHome | null;
  communityComment?: Rating | null;
  communityJoinRef?: JoinSheetRef;
}

interface HomeProps {
  home: CommunityHome;
}

/**
 * Also the measure for the gradients, whose stops are fractions of it. The shade is full at 0.38,
 * or 142.5 of 375 units. The name begins 65 + 60 + 16 = 141 units below the safe area: the page's
 * padding, the profile picture and the name's margin. A change to one of these calls for a new
 * stop.
 */
const BACKGROUND_HEIGHT = px(375);

/** Lets white words be read on a picture that is as bright as they are: it is full where the name begins. */
const shade = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.5)'] as const;

/** Each character is an element of its own, so that the mark stands right behind the last one, wherever that is. */
const Name = ({ home: { communityName, communityType } }: HomeProps) => (
  <View role="heading" aria-label={communityName} style={styles.nameLines}>
    {charactersOf(communityName).map((character, place) => (
      <Text key={place} style={styles.name}>
        {character}
      </Text>
    ))}
    {communityType === CommunityVisibility.PRAVICY && <Text style={styles.private}>私密</Text>}
  </View>
);

/**
 * Offers what fits the viewer's follow status. The status is read from the follow hook and not
 * from the community's data, so the buttons change as soon as the hook's status does.
 */
function Buttons({ home, joinSheet }: HomeProps & { joinSheet?: JoinSheetRef }) {
  // The hook hands over a question and tips, which are passed on to the sheet. Without a mounted
  // sheet the optional calls do nothing.
  const { statusCode, follow, unfollow, tellOfReview } = useFollow(home, (question, joinTips) =>
    joinSheet?.current?.open(question, joinTips),
  );
  const { jumpToChatCToB } = useChat();
  const { communityId, communityName, communityProfilePictureUrl } = home;
  const chat = () =>
    jumpToChatCToB(storageService.userInfo, {
      communityId,
      communityName,
      communityProfilePictureUrl,
      officalCommunityFlag: false,
    });
  // A follower gets two buttons: one to chat, which the other statuses don't offer, and a grey one
  // that shows the settled state and unfollows when pressed.
  if (statusCode === SUBSCRIBE_STATUS.SUBCRIBED)
    return (
      <View style={styles.buttons}>
        <Pressable role="button" style={styles.button} onPress={chat}>
          <Icon name="$icon_community_chat" size={px(12)} />
          <Text style={styles.buttonText}>聊天</Text>
        </Pressable>
        <Pressable role="button" style={styles.button} onPress={() => void unfollow()}>
          <Text style={[styles.buttonText, styles.settled]}>已关注</Text>
        </Pressable>
      </View>
    );
  // While the request is being reviewed, a press neither follows nor unfollows; it only calls the
  // hook's notice.
  if (statusCode === SUBSCRIBE_STATUS.IN_REVIEWING)
    return (
      <Pressable role="button" style={styles.button} onPress={tellOfReview}>
        <Text style={[styles.buttonText, styles.settled]}>申请中</Text>
      </Pressable>
    );
  // The fallback for all other statuses, so one that isn't handled above also shows the follow
  // button.
  return (
    <Pressable role="button" style={styles.button} onPress={() => void follow()}>
      <Icon name="$btn_activity_book" size={px(12)} />
      <Text style={styles.buttonText}>关注</Text>
    </Pressable>
  );
}

/**
 * A missing list counts as an empty one and shows the placeholder sentence. The tag's text is its
 * key, so the tags of one community have to differ from each other.
 */
function Tags({ tags = [] }: { tags?: string[] }) {
  return (
    <View style={infoStyles.section}>
      <Text role="heading" style={infoStyles.title}>
        圈子态度
      </Text>
      {tags.length === 0 ? (
        <Text style={infoStyles.missing}>圈子主很懒，也没什么态度…</Text>
      ) : (
        <View style={styles.tags}>
          {tags.map((tag) => (
            <Text key={tag} style={styles.tag}>
              # {tag}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Kept apart from the exported component so that its hooks run only once there is a community;
 * behind an early return in one component their order would change between renders.
 */
function Information({
  home,
  rating,
  joinSheet,
}: HomeProps & { rating?: Rating | null; joinSheet?: JoinSheetRef }) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const { previewImagesShow } = usePreviewImages();
  // Two shades of the community's colour: the solid one is the page's ground, and the faint one
  // tints the picture.
  const [solid, faint] = getBackground(home.communityBackgroundColor);
  const { communityId, communityBackgroundPictureUrl, communityProfilePictureUrl } = home;
  // An empty address ends the expression at once, so pressing a missing picture opens no preview.
  const preview = (uri: string) => uri && previewImagesShow({ images: [{ uri }], imageIndex: 0 });

  // The background comes first and is taken out of the layout, so that the later siblings are
  // drawn over it and start at the page's own padding. Its tint stays faint down to 0.8, or 300 of
  // 375 units, and then turns into the solid ground, so the picture's lower edge doesn't show. The
  // dark shade is left out when there is no picture to darken.
  return (
    <View style={[styles.page, { paddingTop: top + px(65), backgroundColor: solid }]}>
      <Pressable
        role="button"
        aria-label="查看背景图"
        style={styles.background}
        onPress={() => preview(communityBackgroundPictureUrl)}
      >
        <Image source={{ uri: communityBackgroundPictureUrl }} resizeMode="cover" style={styles.fill} />
        {!!communityBackgroundPictureUrl && (
          <LinearGradient colors={shade} locations={[0.1, 0.38]} style={StyleSheet.absoluteFill} />
        )}
        <LinearGradient
          colors={[faint, faint, solid]}
          locations={[0, 0.8, 1]}
          style={StyleSheet.absoluteFill}
        />
      </Pressable>
      <View style={styles.head}>
        <Pressable role="button" aria-label="查看头像" onPress={() => preview(communityProfilePictureUrl)}>
          <Image source={{ uri: communityProfilePictureUrl }} resizeMode="cover" style={styles.picture} />
          {home.officalCommunityFlag && (
            <Icon name="$icon_guanv_community" size={px(18)} style={styles.official} />
          )}
        </Pressable>
        <Buttons home={home} joinSheet={joinSheet} />
      </View>
      <Name home={home} />
      <Text style={styles.slogan}>{home.communityAnnouncement || '圈子主很懒，也没有什么slogan...'}</Text>
      <View style={styles.figures}>
        <Text style={styles.figure}>
          浏览 <Text style={styles.number}>{home.communityPageviews}</Text>
        </Text>
        <Text style={styles.figure}>
          洛气值 <Text style={styles.number}>{home.communityLQNumber}</Text>
        </Text>
      </View>
      <CommunityMember
        newSubscribedMember={home.memberAvatarList ?? []}
        memberNumber={home.memberNumber}
        commonFriendsNum={home.friendNum}
        toCommunityMembe={() => navigation.navigate('CommunityMembers', { communityId })}
      />
      <Tags tags={home.communityTags} />
      <CommunityOverview overView={home.communityOverview} overViewPicUrls={home.communityOverviewImgUrls} />
      <CommunityComment communityComment={rating} communityInfo={home} />
    </View>
  );
}

/** What a community tells of itself. */
export const CommunityInfo = memo(function CommunityInfo({
  communityHome,
  communityComment,
  communityJoinRef,
}: Props) {
  // The memo compares props by reference, so a changed community must come as a new object; one
  // altered in place wouldn't be drawn again.
  if (!communityHome) return <LottieLoading style={styles.loading} />;
  return <Information home={communityHome} rating={communityComment} joinSheet={communityJoinRef} />;
});

/** Some pictures are as bright as the words on them. */
const overPicture = textShadow('rgba(0, 0, 0, 0.6)', 6);

/**
 * The head lets touches between its children through to the background, which would otherwise not
 * open there. The official mark sticks out 5 units over the picture's corner. The private mark's
 * line height of 18 is its height of 20 less two borders of 1, which centres the word. Styles that
 * spread the shadow do so first, so their own keys win. The page is at least as high as the
 * screen, so its ground leaves no gap under a short text.
 */
const styles = StyleSheet.create({
  loading: { height: deviceHeight, backgroundColor: 'transparent' },
  page: { minHeight: deviceHeight, paddingHorizontal: px(20), paddingBottom: px(120) },
  background: { position: 'absolute', top: 0, left: 0, width: deviceWidth, height: BACKGROUND_HEIGHT },
  fill: { flex: 1, borderRadius: 0 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  picture: {
    width: px(60),
    height: px(60),
    borderWidth: px(2),
    borderColor: colors.ground,
    borderRadius: px(10),
  },
  official: { position: 'absolute', right: -px(5), bottom: -px(5) },
  buttons: { flexDirection: 'row', gap: px(14) },
  button: {
    width: px(60),
    height: px(28),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(3),
    borderRadius: px(5),
    backgroundColor: colors.ground,
  },
  buttonText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
  settled: { color: colors.textHint },
  nameLines: { marginTop: px(16), flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  name: {
    ...overPicture,
    fontSize: px(20),
    lineHeight: px(30),
    fontWeight: 'bold',
    color: colors.textOnDark,
  },
  private: {
    width: px(34),
    height: px(20),
    marginLeft: px(4),
    borderWidth: px(1),
    borderColor: colors.ground,
    borderRadius: px(5),
    fontSize: px(12),
    lineHeight: px(18),
    fontWeight: 'bold',
    color: colors.textOnDark,
    textAlign: 'center',
  },
  slogan: {
    ...overPicture,
    marginTop: px(10),
    marginBottom: px(18),
    fontSize: px(12),
    lineHeight: px(17),
    color: colors.textOnDark,
  },
  figures: { flexDirection: 'row', gap: px(30) },
  figure: {
    ...overPicture,
    fontSize: px(14),
    lineHeight: px(20),
    fontWeight: 'bold',
    color: colors.textOnDark,
  },
  number: { fontFamily: 'DIN Alternate' },
  tags: { marginTop: px(12), flexDirection: 'row', flexWrap: 'wrap', gap: px(8) },
  tag: {
    paddingVertical: px(6),
    paddingHorizontal: px(10),
    borderRadius: px(6),
    overflow: 'hidden',
    fontSize: px(12),
    lineHeight: px(17),
    color: colors.textOnDark,
    backgroundColor: 'rgba(0, 0, 0, 0.1)',
  },
});
