/*
 * Draws a shareable picture that invites to one community, with the viewer's greeting, the
 * community's card and its code. CommunityPoster takes the community from the route parameters and
 * hands it to PosterOfCommunity, which asks the API for the code's address and lays the poster out
 * inside PosterFrame. Each picture that matters reports its load end through arrive under a name
 * from AWAITED, and usePosterPicture holds the shared state that the frame shows: whether the
 * picture is taken, whether it failed, and its url. The code's picture can report last, since it
 * is mounted after the API has answered.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PosterFrame, PosterPicture } from '@/components/share/posters/PosterFrame';
import { usePosterPicture } from '@/components/share/posters/usePosterPicture';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk } from '@/services/api';
import fenloLogo from '../../../assets/fenlo-logo.png';

/**
 * All that the poster shows, except the code, comes from this object as the route delivers it.
 * Nothing is fetched again here, so a caller has to pass the texts, the picture addresses and the
 * member count already filled in.
 */
interface CommunityInfo {
  communityId: number;
  communityName: string;
  communityAnnouncement: string;
  communityOverview: string;
  communityProfilePictureUrl: string;
  communityBackgroundPictureUrl: string;
  /**
   * Each tag also serves as its React key, so the list should hold a tag once. An empty list
   * leaves an empty row on the card.
   */
  communityTags: string[];
  memberNum: number;
  userNick: string;
  userAvatarurl: string;
}
/**
 * The undefined case covers a route opened without parameters, for which the page renders nothing.
 */
export type Params = { communityInfo: CommunityInfo } | undefined;

const REST_MS = 500;
/**
 * These names have to match the arrive calls below letter for letter. A name added here needs a
 * picture that reports it, and a picture added to the poster needs a name here if the poster is to
 * wait for it. The blurred picture behind the frame and the bundled logo report nothing and are
 * not on the list.
 */
const AWAITED = ['avatar', 'background', 'profile', 'code'];

/** A poster that invites to a community. */
function PosterOfCommunity({ communityInfo, close }: { communityInfo: CommunityInfo; close: () => void }) {
  const { communityId, communityBackgroundPictureUrl: backgroundUrl } = communityInfo;
  // The hook gets the list of awaited names and gives back arrive, by which pictures report, and
  // take, which the nickname's Pressable calls. That Pressable is disabled until isTaken holds, so
  // a tap there can only take the picture anew, not start the first one early.
  const { poster, isTaken, hasFailed, url, arrive, take } = usePosterPicture(AWAITED, REST_MS);
  // Empty until the address is known. The code's picture is rendered only for a non-empty value,
  // so 'code' can't be reported before the answer has come.
  const [code, setCode] = useState('');
  // Runs at mount and again for another communityId. A reply that isOk refuses leaves the state as
  // it was.
  useEffect(() => {
    void apiCatalogue
      .getCommunityQrCodeUrl({ communityId })
      .then((reply) => isOk(reply) && setCode(reply.data));
  }, [communityId]);

  return (
    <PosterFrame
      posterRef={poster}
      isTaken={isTaken}
      hasFailed={hasFailed}
      url={url}
      close={close}
      background={<PosterPicture uri={backgroundUrl} blurRadius={20} style={StyleSheet.absoluteFill} />}
    >
      <LinearGradient colors={['#FFF3E5', '#FFC58A', '#FF8D1A']} style={styles.poster}>
        <View style={styles.greeting}>
          <PosterPicture
            uri={communityInfo.userAvatarurl}
            style={styles.avatar}
            onLoadEnd={() => arrive('avatar')}
          />
          <View style={styles.greetingTexts}>
            <Pressable disabled={!isTaken} onPress={() => void take()}>
              <Text numberOfLines={1} style={styles.greetingText}>
                Hi 我是{communityInfo.userNick}
              </Text>
            </Pressable>
            <Text style={styles.greetingText}>我在芬洛发现了一个有趣的圈子</Text>
          </View>
        </View>
        <View style={styles.card}>
          <View style={styles.head}>
            <PosterPicture
              uri={backgroundUrl}
              blurRadius={10}
              style={StyleSheet.absoluteFill}
              onLoadEnd={() => arrive('background')}
            />
            <View style={styles.dim} />
            <PosterPicture
              uri={communityInfo.communityProfilePictureUrl}
              style={styles.profile}
              onLoadEnd={() => arrive('profile')}
            />
            <Text numberOfLines={2} style={styles.name}>
              {communityInfo.communityName}
            </Text>
            <Text style={styles.followers}>{communityInfo.memberNum} 关注者</Text>
          </View>
          <View style={styles.tags}>
            {communityInfo.communityTags.map((tag) => (
              <Text key={tag} style={styles.tag}>
                {tag}
              </Text>
            ))}
          </View>
          <Text numberOfLines={3} style={styles.announcement}>
            {communityInfo.communityAnnouncement}
          </Text>
          {!!code && (
            <View style={styles.circle}>
              <PosterPicture uri={code} style={styles.code} onLoadEnd={() => arrive('code')} />
            </View>
          )}
        </View>
        <View style={styles.logoRow}>
          <Picture source={fenloLogo} contentFit="contain" style={styles.logo} />
          <Text style={styles.motto}>有态度的活动在芬洛</Text>
        </View>
      </LinearGradient>
    </PosterFrame>
  );
}

/**
 * Checks the parameters before PosterOfCommunity is mounted, so its hooks and its API call can
 * rely on a community being there.
 */
export default function CommunityPoster({ route, navigation }: PageProps<Params>) {
  const communityInfo = route.params?.communityInfo;
  return communityInfo ? <PosterOfCommunity communityInfo={communityInfo} close={navigation.goBack} /> : null;
}

/**
 * Sizes are design units passed through px, and they add up to a fixed poster: 50 padding, 45
 * greeting, 16 margin and 586 card make 697 of the 814 units, so logoRow with flex 1 gets the
 * remaining 117. The circle is placed from the card's bottom, covering 78 to 186 units above it,
 * whatever the length of the texts. The code of 94 sits centred in its 108, which leaves 7 on each
 * side.
 */
const styles = StyleSheet.create({
  poster: { width: px(375), height: px(814), paddingTop: px(50), alignItems: 'center' },
  greeting: { width: px(295), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  avatar: {
    width: px(45),
    height: px(45),
    borderRadius: px(23),
    borderWidth: px(1.5),
    borderColor: colors.ground,
  },
  greetingTexts: { flex: 1 },
  greetingText: { fontSize: px(12), lineHeight: px(20), fontWeight: 'bold', color: colors.text },
  card: {
    width: px(347),
    height: px(586),
    marginTop: px(16),
    paddingTop: px(14),
    alignItems: 'center',
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  head: {
    width: px(293),
    height: px(216),
    paddingTop: px(30),
    alignItems: 'center',
    borderRadius: px(10),
    overflow: 'hidden',
  },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  profile: {
    width: px(88),
    height: px(88),
    borderRadius: px(10),
    borderWidth: px(2),
    borderColor: colors.ground,
  },
  name: {
    width: px(230),
    marginTop: px(10),
    fontSize: px(16),
    fontWeight: 'bold',
    color: colors.textOnDark,
    textAlign: 'center',
  },
  followers: { marginTop: px(4), fontSize: px(12), color: colors.textOnDark },
  tags: {
    width: px(280),
    marginTop: px(20),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: px(10),
  },
  tag: {
    ...textStyles.note,
    height: px(20),
    paddingHorizontal: px(6),
    lineHeight: px(20),
    borderRadius: px(4),
    backgroundColor: colors.groundBox,
  },
  announcement: {
    ...textStyles.bodySmall,
    width: px(240),
    marginTop: px(24),
    lineHeight: px(18),
    textAlign: 'center',
  },
  circle: {
    position: 'absolute',
    bottom: px(78),
    width: px(108),
    height: px(108),
    alignItems: 'center',
    justifyContent: 'center',
  },
  code: { width: px(94), height: px(94) },
  logoRow: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: px(10) },
  logo: { width: px(40), height: px(40) },
  motto: { fontSize: px(14), fontWeight: 'bold', letterSpacing: px(3), color: colors.textOnDark },
});
