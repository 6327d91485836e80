import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Image as Picture, Pressable, StyleSheet, Text, View } from 'react-native';
import { SexTag } from '@/components/cells/SexTag';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { useToast } from '@/fe-design/toast/useToast';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import type { Navigation } from '@/navigation/types';
import type { UserMineVO } from '@/shared/api/types';
import background from '../../../../assets/mine/mine_bg.png';

/** Whose profile is shown: the user's own, a stranger's or a friend's. */
export const MineHeaderType = { MINE: 0, TA: 1, FRIEND: 2 } as const;

interface Props {
  userInfo: Partial<UserMineVO>;
  type: (typeof MineHeaderType)[keyof typeof MineHeaderType];
  /** Asked for by a friend's profile only. */
  setRemarkName?(): void;
}

/** How many there are; a blank until that is known. */
function Count({ label, count, onPress }: { label: string; count?: number; onPress(): void }) {
  return (
    <Pressable
      role="button"
      aria-label={count === undefined ? label : `${label} ${count}`}
      hitSlop={px(8)}
      style={styles.count}
      onPress={onPress}
    >
      <Text style={styles.number}>{count ?? ' '}</Text>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/** The top of a profile: who the user is, and the ways to friends, communities and collected activities. */
export const MineHeader = memo(function MineHeader({ userInfo, type, setRemarkName }: Props) {
  const { userId, userNick, remarkName, userAvatarUrl = '', slogan, verified } = userInfo;
  const navigation = useNavigation<Navigation>();
  const { EmptyStatusBar } = useStatusBar();
  const { previewImagesShow } = usePreviewImages();
  const { toast } = useToast();

  const known = (count = 0) => (userId ? count : undefined);

  const openFriends = () => {
    if (type === MineHeaderType.MINE) navigation.navigate('FriendMembers');
    else toast('无法查看他人的好友列表哦~');
  };
  const openList = (name: 'FocusOn' | 'CollectList', isShown?: number) => {
    if (!userId) return;
    // A hidden list is closed to its owner too, who so sees what others see.
    if (!isShown) return toast('该用户已设置隐藏列表');
    // Profiles and their lists lead to each other, so each list is a page of its own.
    navigation.dispatch(StackActions.push(name, { otherUserId: userId }));
  };

  return (
    <View>
      <Picture source={background} style={styles.background} alt="" />
      <EmptyStatusBar />
      <View style={styles.content}>
        <View style={styles.who}>
          <Text role="heading" numberOfLines={2} style={styles.name}>
            {remarkName || userNick}
          </Text>
          {!!remarkName && (
            <Text numberOfLines={1} style={styles.nick}>
              昵称:{userNick}
            </Text>
          )}
          {(!userId || !!slogan) && <Text style={styles.slogan}>{slogan || ' '}</Text>}
          <View style={styles.tags}>
            <SexTag userSex={userInfo.userSex} text={userInfo.extUserInfo} iconSize={px(10)} />
            {verified && (
              <View style={styles.verified}>
                <Icon name="$user_verify_icon" size={px(12)} />
                <Text style={styles.verifiedText}>已实名</Text>
              </View>
            )}
          </View>
          <View style={styles.counts}>
            <Count label="好友" count={known(userInfo.friendNumber)} onPress={openFriends} />
            <Count
              label="关注"
              count={known(userInfo.followedTotalNumber)}
              onPress={() => openList('FocusOn', userInfo.showFollowing)}
            />
            <Count
              label="收藏"
              count={known(userInfo.interestNumber)}
              onPress={() => openList('CollectList', userInfo.showLike)}
            />
          </View>
        </View>
        <View style={styles.portrait}>
          <Pressable
            role="button"
            aria-label="查看头像"
            disabled={userAvatarUrl === ''}
            onPress={() => previewImagesShow({ images: [{ uri: userAvatarUrl }], imageIndex: 0 })}
          >
            <Image source={{ uri: userAvatarUrl }} resizeMode="cover" style={styles.avatar} />
          </Pressable>
          {type === MineHeaderType.FRIEND && (
            <Pressable role="button" hitSlop={px(8)} style={styles.remark} onPress={setRemarkName}>
              <Text style={styles.remarkText}>给TA备注</Text>
            </Pressable>
          )}
        </View>
      </View>
    </View>
  );
});

const AVATAR = px(84);

const styles = StyleSheet.create({
  background: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: screenWidth,
    height: (screenWidth * 250) / 375,
  },
  content: {
    // Room for the buttons of the page's own header, which lies over this one.
    paddingTop: px(54),
    paddingHorizontal: px(20),
    paddingBottom: px(20),
    flexDirection: 'row',
    gap: px(16),
  },
  who: { flex: 1 },
  name: { minHeight: px(30), fontSize: px(22), lineHeight: px(30), fontWeight: 'bold', color: colors.text },
  nick: { marginTop: px(2), fontSize: px(12), color: '#808080' },
  slogan: { marginTop: px(6), fontSize: px(13), lineHeight: px(19), color: colors.textSoft },
  tags: {
    minHeight: px(18),
    marginTop: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    gap: px(6),
  },
  verified: {
    height: px(18),
    paddingHorizontal: px(6),
    borderRadius: px(9),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(3),
    backgroundColor: '#E7F2FF',
  },
  verifiedText: { fontSize: px(10), color: colors.link },
  counts: { marginTop: px(20), flexDirection: 'row', gap: px(32) },
  count: { alignItems: 'center' },
  number: { fontSize: px(18), lineHeight: px(24), fontWeight: 'bold', color: colors.text },
  label: { marginTop: px(2), fontSize: px(12), color: '#808080' },
  portrait: { alignItems: 'center' },
  avatar: {
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
  remark: {
    marginTop: px(12),
    paddingVertical: px(5),
    paddingHorizontal: px(10),
    borderRadius: px(14),
    backgroundColor: colors.ground,
  },
  remarkText: { fontSize: px(12), color: colors.brand },
});
