import { useNavigation } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SexIcon } from '@/components/cells/SexTag';
import * as placeMap from '@/components/map/Map';
import { useFollow } from '@/components/overlays/useFollow';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useBackPress } from '@/hooks/useBackPress';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { type DynamicInfo, FriendRelation, PostAuthor } from '@/shared/api/types';

/** A post by somebody who wrote for themselves. */
const NONE = {};

/** Offers to become the author's friend, or to follow the community. */
function Relation({ dynamicInfo: post }: { dynamicInfo: DynamicInfo }) {
  const navigation = useNavigation();
  const selfId = useAtomValue(globalAtoms.UserId);
  const { toast } = useToast();
  const { request } = useRequest();
  const [relation, setRelation] = useState<number>(FriendRelation.STRANGER);
  const [isFollowed, setIsFollowed] = useState(false);
  const { userId, releaseType, postCommunityInfo } = post;
  const isByCommunity = releaseType === PostAuthor.COMMUNITY;
  const communityId = isByCommunity ? postCommunityInfo?.communityId : undefined;

  useEffect(() => {
    if (isByCommunity)
      void apiCatalogue.isFollowed({ communityId }).then((reply) => isOk(reply) && setIsFollowed(reply.data));
    else void apiCatalogue.refUserFriend({ userId }).then((reply) => isOk(reply) && setRelation(reply.data));
  }, [isByCommunity, communityId, userId]);

  const befriend = async () => {
    if (await request(() => apiCatalogue.addFriend({ userId }))) {
      toast('已发送好友申请');
      setRelation(FriendRelation.APPLYING);
    }
    // Who had asked first is a friend now.
    const reply = await apiCatalogue.refUserFriend({ userId });
    if (isOk(reply)) setRelation(reply.data);
  };
  // Its page asks the question that followers have to answer.
  const { follow } = useFollow(postCommunityInfo ?? NONE, () =>
    navigation.navigate('Community', { communityId }),
  );
  useAppEvent('follow', (change) => {
    if (change.communityId === communityId) setIsFollowed(change.membershipStatusId > 0);
  });

  if (!isByCommunity && userId === selfId) return null;
  if (!isByCommunity && relation === FriendRelation.APPLYING)
    return <Text style={styles.applied}>申请中</Text>;
  if (isByCommunity ? isFollowed : relation !== FriendRelation.STRANGER) return null;
  return (
    <Pressable
      role="button"
      style={styles.relation}
      onPress={() => void (isByCommunity ? follow() : befriend())}
    >
      <Icon name="$btn_activity_book" size={12} />
      <Text style={styles.relationText}>{isByCommunity ? '关注' : '好友'}</Text>
    </Pressable>
  );
}

interface HeaderProps {
  dynamicInfo: DynamicInfo;
  onShareDynamic: () => void;
}

/** Who wrote the post, and where. */
export function PostHeader({ dynamicInfo: post, onShareDynamic }: HeaderProps) {
  const navigation = useNavigation();
  const goBack = useBackPress();
  const toUser = useToUser();
  const { postCommunityInfo: community, postLocation } = post;
  const isByCommunity = post.releaseType === PostAuthor.COMMUNITY;
  const badge = isByCommunity
    ? post.officalCommunityFlag && '$icon_find_vip'
    : post.verified && '$user_verify_icon';
  const name = isByCommunity ? community?.communityName : post.userNick;
  const toAuthor = () => {
    if (isByCommunity) navigation.navigate('Community', { communityId: community?.communityId });
    else toUser(post.userId);
  };
  const toPlace = () =>
    placeMap.open({
      addressInfo: {
        name: postLocation,
        longitude: post.postLongitude || 0,
        latitude: post.postLatitude || 0,
      },
    });
  return (
    <View style={styles.header}>
      <Pressable role="button" aria-label="返回" hitSlop={10} onPress={goBack}>
        <Icon name="$icon_common_goback" size={px(20)} />
      </Pressable>
      <Pressable role="link" aria-label={name} onPress={toAuthor}>
        <Picture
          source={{ uri: isByCommunity ? community?.communityProfilePictureUrl : post.userAvatarUrl }}
          contentFit="cover"
          style={[styles.avatar, isByCommunity && styles.communityPicture]}
        />
        {!!badge && <Icon name={badge} size={16} style={styles.badge} />}
      </Pressable>
      <View style={styles.texts}>
        <View style={styles.nameRow}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {isByCommunity ? <Text style={styles.tag}>圈子</Text> : <SexIcon userSex={post.userSex} />}
        </View>
        {!!postLocation && (
          <Pressable role="link" style={styles.nameRow} onPress={() => void toPlace()}>
            <Icon name="$icon_find_location_gray" size={px(10)} />
            <Text numberOfLines={1} style={styles.place}>
              {postLocation}
            </Text>
          </Pressable>
        )}
      </View>
      <Relation dynamicInfo={post} />
      <Pressable role="button" aria-label="分享" hitSlop={10} onPress={onShareDynamic}>
        <Icon name="$icon_common_share_black" size={20} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: px(52),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    backgroundColor: colors.ground,
  },
  avatar: { width: px(36), height: px(36), borderRadius: px(18), backgroundColor: colors.groundPicture },
  communityPicture: { borderRadius: px(8) },
  badge: { position: 'absolute', right: -3, bottom: -3 },
  texts: { flex: 1, gap: px(2) },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  name: { ...textStyles.strong, flexShrink: 1, lineHeight: px(20) },
  tag: {
    flexShrink: 0,
    paddingHorizontal: px(5),
    fontSize: px(10),
    lineHeight: px(15),
    color: colors.link,
    borderRadius: px(3),
    backgroundColor: colors.linkTint,
  },
  place: { ...textStyles.tiny, flexShrink: 1 },
  relation: {
    height: px(26),
    paddingHorizontal: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    borderRadius: px(13),
    backgroundColor: colors.brandTint,
  },
  relationText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
  applied: {
    height: px(26),
    paddingHorizontal: px(10),
    fontSize: px(12),
    lineHeight: px(26),
    color: colors.textOnDark,
    borderRadius: px(13),
    overflow: 'hidden',
    backgroundColor: colors.grabBar,
  },
});
