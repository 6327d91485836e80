import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { memo, useMemo, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Image } from '@/components/media/Image';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { getImageURI_square } from '@/services/upload';
import { DiscussionLine } from '@/shared/api/types';
import { useActivityHome, useDiscussion, useParticipants } from '../context';
import type { MemberCell } from '../memberCells';
import { ActivityChat, type ActivityChatHandle } from './ActivityChat';
import { ActivityChatMessage } from './ActivityChatMessage';
import { AnimatedMessage } from './AnimatedMessage';
import { title16Style } from './styles';

const FRIEND_COLORS = gradients.brand;
const NO_COLORS = ['transparent', 'transparent'] as const;
const TURN_MS = 500;
const MANY = 99;
const FEW = 5;

const hints = [
  '【温馨提示】若出现争议或纠纷，为了更好地保障您的合法权益，芬洛只视平台内的聊天记录为有效证据。',
];

interface MemberListProps {
  member: MemberCell;
  onPress(member: MemberCell): void;
}

/** One place among the members. */
export const MemberList = memo(function MemberList({ member, onPress }: MemberListProps) {
  if (member.type === 'more')
    return (
      <Pressable role="button" aria-label="全部成员" style={styles.cell} onPress={() => onPress(member)}>
        <View style={styles.more}>
          <Icon name="activity_icon_num-more" size={px(24)} color={['rgba(255, 141, 26, 0.3)', '#FFF']} />
        </View>
      </Pressable>
    );
  const { userNick, userAvatarUrl, isFriend = false, boughtTicketNum = 0 } = member;
  return (
    <View style={styles.cell}>
      <LinearGradient
        colors={isFriend ? FRIEND_COLORS : NO_COLORS}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.ring}
      >
        <Pressable
          role={userNick ? 'button' : undefined}
          aria-label={userNick}
          style={[styles.circle, isFriend && styles.friendCircle]}
          onPress={() => onPress(member)}
        >
          {!!userAvatarUrl && (
            <Image
              source={{ uri: getImageURI_square(userAvatarUrl, 150) }}
              resizeMode="cover"
              style={styles.face}
            />
          )}
        </Pressable>
        {isFriend && (
          <LinearGradient colors={FRIEND_COLORS} style={styles.friendTag}>
            <Text style={styles.friendText}>好友</Text>
          </LinearGradient>
        )}
      </LinearGradient>
      <Text numberOfLines={1} style={styles.nick}>
        {userNick}
      </Text>
      {boughtTicketNum > 1 && <Text style={styles.together}>{boughtTicketNum}人同行</Text>}
    </View>
  );
});

const SystemLine = ({ text }: { text: string }) => (
  <View style={styles.hint}>
    <Text style={styles.hintTag}>系统</Text>
    <Text style={styles.hintText}>{text}</Text>
  </View>
);

export const ActivityChatHint = () => {
  const { activityTimeStr } = useActivityHome().activityInfo;
  return [`活动时间为 ${activityTimeStr ?? ''}`, ...hints].map((text) => (
    <SystemLine key={text} text={text} />
  ));
};

export const MessageEmpty = ({ isEmpty }: { isEmpty: boolean }) => (
  <View style={styles.hints}>
    <ActivityChatHint />
    {isEmpty && (
      <View style={styles.empty}>
        <Icon name="$icon_activity_chat" size={px(56)} />
        <Text style={styles.emptyText}>期待你的发言</Text>
      </View>
    )}
  </View>
);

/** What people have said, a row at a time. */
function Talk() {
  const { leaveMessages } = useDiscussion();
  const toUser = useToUser();
  const said = useMemo(
    () => leaveMessages.filter(({ messageType }) => messageType === DiscussionLine.MESSAGE).toReversed(),
    [leaveMessages],
  );
  return (
    <>
      <MessageEmpty isEmpty={said.length === 0} />
      <View style={said.length > 0 && styles.ticker}>
        <AnimatedMessage
          messages={said}
          renderItem={(message) => (
            <ActivityChatMessage
              message={message}
              isOther
              numberOfLines={1}
              messageStyle={styles.bubble}
              textStyle={styles.bubbleText}
              nameStyle={styles.bubbleName}
              onPress={({ userId }) => toUser(userId)}
            />
          )}
        />
      </View>
    </>
  );
}

function ToggleText({ isExpanded }: { isExpanded: boolean }) {
  const { chatNum = 0 } = useDiscussion();
  const count = chatNum > MANY ? `${MANY}+` : chatNum;
  const closedText = chatNum >= FEW ? `有${count}条讨论` : '点击展开';
  return <Text style={styles.toggleText}>{isExpanded ? '点击收起' : closedText}</Text>;
}

/** Who takes part, and a glimpse of what they talk about. */
export const ActivityJoinMember = memo(function ActivityJoinMember() {
  const { activityInfo, activityCurrentUserInfo, openShare } = useActivityHome();
  const { activityJoinMembers, friendCount } = useParticipants();
  const navigation = useNavigation();
  const toUser = useToUser();
  const chat = useRef<ActivityChatHandle>(null);
  const [isExpanded, setIsExpanded] = useState(false);
  const turned = useSharedValue(0);

  const { activityId = 0, enableWait } = activityInfo;
  const { activityWaitingUserNum = 0, activityMemberNum = 0 } = activityCurrentUserInfo;
  const toggle = () => {
    setIsExpanded(!isExpanded);
    turned.value = withTiming(isExpanded ? 0 : 180, { duration: TURN_MS });
  };
  const turning = useAnimatedStyle(() => ({ transform: [{ rotateX: `${turned.value}deg` }] }));

  const showMember = useMemoizedFn(({ type, userId }: MemberCell) => {
    if (type === 'more') navigation.navigate('ActivityMember', { activityId, activityMemberNum });
    else if (userId !== undefined) toUser(userId);
  });

  const hasMembers = activityJoinMembers.length > 0;
  const closedHeight = hasMembers ? px(95) : px(125);
  return (
    <View style={styles.section}>
      <View style={styles.titleLine}>
        <Text style={title16Style}>当前参与</Text>
        {friendCount > 0 && (
          <View style={styles.friendCount}>
            <Text style={styles.friendCountText}>{friendCount}个好友报名</Text>
          </View>
        )}
        {enableWait && (
          <Pressable
            role="button"
            hitSlop={10}
            style={styles.waiting}
            onPress={() =>
              navigation.dispatch(
                StackActions.push('AlternateMember', { activityWaitingUserNum, activityId }),
              )
            }
          >
            <Text style={styles.waitingText}>候补中 {activityWaitingUserNum}</Text>
          </Pressable>
        )}
      </View>
      <View style={styles.box}>
        <View style={[styles.clip, !isExpanded && { height: closedHeight }]}>
          {!hasMembers && (
            <Pressable role="button" aria-label="邀请好友" style={styles.share} onPress={openShare}>
              <LinearGradient
                colors={['#FF8D1A', '#FFB366']}
                start={{ x: 0, y: 0 }}
                end={{ x: 1, y: 1 }}
                style={styles.shareGround}
              >
                <Text style={styles.shareTitle}>还没有人报名，你来开个头</Text>
                <Text style={styles.shareText}>分享给好友，一起去更有意思</Text>
              </LinearGradient>
            </Pressable>
          )}
          <View style={styles.members}>
            {activityJoinMembers.map((member, i) => (
              <View key={member.userId ?? `place${i}`} style={styles.place}>
                <MemberList member={member} onPress={showMember} />
              </View>
            ))}
          </View>
          {isExpanded && <Talk />}
        </View>
        <Pressable
          role="button"
          aria-expanded={isExpanded}
          hitSlop={10}
          style={styles.toggle}
          onPress={toggle}
        >
          <ToggleText isExpanded={isExpanded} />
          <Animated.View style={turning}>
            <Icon name="icon_zhankai" size={px(13)} />
          </Animated.View>
        </Pressable>
        {isExpanded && (
          <Pressable
            role="button"
            aria-label="参与讨论"
            style={styles.talk}
            onPress={() => chat.current?.open()}
          >
            <LinearGradient colors={FRIEND_COLORS} style={styles.talkGround}>
              <Icon name="$icon_activity_chat" size={px(28)} />
            </LinearGradient>
          </Pressable>
        )}
      </View>
      <ActivityChat ref={chat} />
    </View>
  );
});

const styles = StyleSheet.create({
  section: { paddingHorizontal: px(20), paddingBottom: px(20) },
  titleLine: { height: px(56), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  friendCount: {
    paddingHorizontal: px(5),
    paddingVertical: px(2),
    borderRadius: px(4),
    borderWidth: 1,
    borderColor: colors.brand,
  },
  friendCountText: { fontSize: px(10), fontWeight: 'bold', color: colors.brand },
  waiting: { marginLeft: 'auto' },
  waitingText: textStyles.note,
  box: { paddingBottom: px(20), borderRadius: px(10), backgroundColor: 'rgba(255, 255, 255, 0.05)' },
  clip: { overflow: 'hidden' },
  share: { height: px(107), marginTop: px(15), marginHorizontal: px(15) },
  shareGround: {
    flex: 1,
    paddingHorizontal: px(20),
    justifyContent: 'center',
    gap: px(8),
    borderRadius: px(10),
  },
  shareTitle: { fontSize: px(16), fontWeight: 'bold', color: colors.textOnDark },
  shareText: { fontSize: px(12), color: 'rgba(255, 255, 255, 0.85)' },
  members: { paddingHorizontal: px(8), flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: '20%', alignItems: 'center' },
  cell: { width: px(49), height: px(85), marginTop: px(10), alignItems: 'center' },
  ring: {
    width: px(49),
    height: px(49),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(25),
  },
  circle: {
    width: px(45),
    height: px(45),
    borderRadius: px(23),
    borderWidth: px(2),
    borderColor: 'rgba(255, 255, 255, 0.15)',
    backgroundColor: 'rgba(255, 141, 26, 0.2)',
    overflow: 'hidden',
  },
  friendCircle: { borderColor: 'rgba(0, 0, 0, 0.7)' },
  face: { width: '100%', height: '100%', borderRadius: px(23) },
  friendTag: {
    position: 'absolute',
    bottom: -px(5),
    paddingHorizontal: px(4),
    borderRadius: px(7),
    borderWidth: 1,
    borderColor: colors.ground,
  },
  friendText: { fontSize: px(9), lineHeight: px(12), fontWeight: 'bold', color: colors.textOnDark },
  nick: {
    maxWidth: px(61),
    marginTop: px(8),
    fontSize: px(12),
    lineHeight: px(16),
    textAlign: 'center',
    color: colors.textOnDark,
  },
  together: { fontSize: px(10), lineHeight: px(12), color: 'rgba(255, 255, 255, 0.5)' },
  more: {
    width: px(45),
    height: px(45),
    marginTop: px(2),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(23),
    backgroundColor: 'rgba(255, 141, 26, 0.15)',
  },
  hints: { marginTop: px(20), paddingHorizontal: px(15), gap: px(10) },
  hint: { flexDirection: 'row', gap: px(8) },
  hintTag: {
    height: px(16),
    paddingHorizontal: px(4),
    borderRadius: px(3),
    fontSize: px(10),
    lineHeight: px(16),
    fontWeight: 'bold',
    color: colors.star,
    backgroundColor: 'rgba(255, 195, 3, 0.2)',
  },
  hintText: { flex: 1, maxWidth: px(240), fontSize: px(12), lineHeight: px(17), color: colors.star },
  empty: { paddingVertical: px(20), alignItems: 'center', gap: px(10) },
  emptyText: { fontSize: px(12), color: 'rgba(255, 255, 255, 0.4)' },
  ticker: { minHeight: px(150) },
  bubble: { backgroundColor: 'rgba(255,255,255,0.05)', borderColor: 'rgba(255,255,255,0.15)' },
  bubbleText: { fontSize: px(12), lineHeight: px(14), color: 'rgba(255, 255, 255, 0.8)' },
  bubbleName: { color: 'rgba(255, 255, 255, 0.5)' },
  toggle: {
    marginTop: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(4),
  },
  toggleText: { fontSize: px(13), fontWeight: 'bold', color: colors.brand },
  talk: { position: 'absolute', right: px(10), bottom: px(30), width: px(62), height: px(62) },
  talkGround: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(31),
    boxShadow: '0 4px 12px rgba(255, 141, 26, 0.4)',
  },
});
