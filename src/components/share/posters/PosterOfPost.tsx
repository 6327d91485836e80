import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SexIcon } from '@/components/cells/SexTag';
import { DynamicActivity } from '@/components/posts/DynamicCell/links';
import { PublishedIn } from '@/components/posts/PublishedIn';
import { TruncatedText } from '@/components/posts/TruncatedText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk } from '@/services/api';
import type { DynamicInfo } from '@/shared/api/types';
import fenloLogo from '../../../../assets/fenlo-logo.png';
import { PosterFrame, PosterPicture } from './PosterFrame';
import { usePosterPicture } from './usePosterPicture';

const MOST_PICTURES = 3;
const REST_MS = 1000;
const SIDE = screenWidth - px(40);
interface AuthorProps {
  userNick: string;
  userSex: string;
  userProfile: string;
  onLoadEnd: () => void;
}

const Author = ({ userNick, userSex, userProfile, onLoadEnd }: AuthorProps) => (
  <View style={styles.author}>
    <PosterPicture uri={userProfile} style={styles.avatar} onLoadEnd={onLoadEnd} />
    <View>
      <View style={styles.nameRow}>
        <Text numberOfLines={1} style={styles.name}>
          {userNick}
        </Text>
        <SexIcon userSex={userSex} />
      </View>
      <Text style={styles.grey}>发布了一条动态</Text>
    </View>
  </View>
);

/** A post as a picture. */
export default function PosterOfPost({ post, close }: { post: DynamicInfo; close: () => void }) {
  const { postId, postCommunityInfo, postContent = '', postMention = [], topics = [], postLocation } = post;
  const pictures = (post.postFiles ?? []).slice(0, MOST_PICTURES);
  const awaited = ['avatar', 'code', ...pictures.map((_, i) => `picture ${i}`)];
  const { poster, isTaken, hasFailed, url, arrive } = usePosterPicture(awaited, REST_MS);
  const [code, setCode] = useState('');
  useHardwardPress(() => {
    close();
    return true;
  });
  useEffect(() => {
    void apiCatalogue.getPostQrCodeUrl({ postId }).then((reply) => isOk(reply) && setCode(reply.data));
  }, [postId]);

  return (
    <PosterFrame
      posterRef={poster}
      isTaken={isTaken}
      hasFailed={hasFailed}
      url={url}
      close={close}
      background={<LinearGradient colors={['#5A4632', '#2B2520']} style={StyleSheet.absoluteFill} />}
    >
      <LinearGradient colors={['#FFE9D1', '#FFD3A3', '#FF8D1A']} style={styles.poster}>
        <View style={styles.card}>
          <Author
            userNick={post.userNick}
            userSex={post.userSex}
            userProfile={post.userAvatarUrl}
            onLoadEnd={() => arrive('avatar')}
          />
          {postCommunityInfo && (
            <PublishedIn communityName={postCommunityInfo.communityName} style={styles.community} />
          )}
          <TruncatedText
            text={postContent}
            linesToTruncate={3}
            AtUser={postMention}
            Topics={topics}
            textStyle={styles.text}
          />
          {post.postActivityInfo && (
            <View style={styles.activity}>
              <DynamicActivity dynamic={post} />
            </View>
          )}
          {!!postLocation && (
            <View style={styles.place}>
              <Icon name="$dynamic_location_icon" size={px(11)} />
              <Text numberOfLines={1} style={styles.placeName}>
                {postLocation}
              </Text>
            </View>
          )}
          {pictures.length > 0 && (
            <View style={styles.pictures}>
              {pictures.map(({ videoCoverUrl, fileUrl, fileWidth, fileHeight }, i) => (
                <PosterPicture
                  key={fileUrl}
                  uri={videoCoverUrl || fileUrl}
                  style={{ width: SIDE, height: fileWidth > fileHeight ? px(210) : SIDE }}
                  onLoadEnd={() => arrive(`picture ${i}`)}
                />
              ))}
            </View>
          )}
          <View style={styles.foot}>
            <View>
              <Picture source={fenloLogo} contentFit="contain" style={styles.logo} />
              <Text style={styles.grey}>长按识别二维码 查看动态详情</Text>
            </View>
            {!!code && <PosterPicture uri={code} style={styles.code} onLoadEnd={() => arrive('code')} />}
          </View>
        </View>
        <Text style={styles.motto}>有态度的活动在芬洛</Text>
      </LinearGradient>
    </PosterFrame>
  );
}

const styles = StyleSheet.create({
  poster: { width: screenWidth, paddingTop: px(55), paddingBottom: px(30), alignItems: 'center' },
  card: {
    // It is a picture: its names lead nowhere.
    pointerEvents: 'none',
    width: SIDE,
    paddingTop: px(20),
    borderRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  author: { paddingHorizontal: px(20), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  avatar: { width: px(40), height: px(40), borderRadius: px(20) },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  name: { ...textStyles.strong, maxWidth: px(154), lineHeight: px(20) },
  grey: { ...textStyles.note, lineHeight: px(18) },
  community: { marginTop: px(14), marginHorizontal: px(20) },
  text: { marginTop: px(14), marginHorizontal: px(20), fontSize: px(16), lineHeight: px(24) },
  // The card is made for lists, where it stands beside the author's picture.
  activity: { marginTop: px(10), marginLeft: -px(33), marginRight: px(20) },
  place: {
    alignSelf: 'flex-start',
    maxWidth: px(290),
    height: px(28),
    marginTop: px(12),
    marginLeft: px(20),
    paddingHorizontal: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: px(14),
    borderColor: '#D4D4D4',
  },
  placeName: { flexShrink: 1, fontSize: px(11), fontWeight: 'bold', color: colors.textMuted },
  pictures: { marginTop: px(20), gap: px(4) },
  foot: {
    height: px(80),
    marginVertical: px(24),
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  logo: { width: px(40), height: px(40), marginBottom: px(8) },
  code: { width: px(70), height: px(70) },
  motto: {
    marginTop: px(30),
    fontSize: px(13),
    fontWeight: 'bold',
    letterSpacing: px(10),
    color: colors.textOnDark,
  },
});
