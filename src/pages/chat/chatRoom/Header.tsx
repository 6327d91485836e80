/*
 * Draws the bar at the top of a chat, with a way back and the person or community at the other
 * end. The room data in the context decides which of the two headers appears. For a person, the
 * card and the relation are asked for when the chat comes to the front, on a socket message, on
 * reconnection and after a friend request. The card is written back to the room through
 * `changeCards`, while the relation stays in local state and decides about the friend button.
 */
import { useContext, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SexIcon } from '@/components/cells/SexTag';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useBackPress } from '@/hooks/useBackPress';
import { useLoadInFront } from '@/hooks/useLoadInFront';
import { useSocket } from '@/hooks/useSocket';
import { Icon } from '@/icons/Icon';
import { apiCatalogue, isOk } from '@/services/api';
import { changeCards } from '@/services/chat/changeCards';
import { UserType } from '@/services/storage/signInState';
import { getImageURI_compress } from '@/services/upload';
import { type ChatCommunityCard, FriendRelation, type UserCard } from '@/shared/api/types';
import { chatRoomCreateContextProps } from './context';

/**
 * `style` comes last in the array, so a caller can override the shared look.
 */
function Name({ children, style }: { children?: string; style?: object }) {
  return (
    <Text role="heading" numberOfLines={1} style={[styles.name, style]}>
      {children}
    </Text>
  );
}

export function UserHeader({ userInfo, toChatManagement }: { userInfo: UserCard; toChatManagement(): void }) {
  const { userType, chatRoomData } = useContext(chatRoomCreateContextProps);
  // Starts as a friend, so the button to add one doesn't flash up before the relation is known.
  const [relation, setRelation] = useState<number>(FriendRelation.FRIEND);
  const { request } = useRequest();
  const { toastSuccess } = useToast();
  const { roomId } = chatRoomData;
  const { userId, userNick, remarkName, userAvatarUrl, userSex, verified } = userInfo;

  const load = async () => {
    // Neither call needs the other's result, so both run at once.
    const [known, asked] = await Promise.all([
      apiCatalogue.getUserInfoByChat({ userId }),
      apiCatalogue.refUserFriend({ userId }),
    ]);
    // Each reply is tested on its own: a refused card doesn't hold back the relation, and a
    // refused relation keeps the last one known. Without a room id there is no room whose card
    // could be changed.
    if (isOk(known) && roomId) {
      // `isFriend` and `slogan` are split off so that they don't get into the stored card. The new
      // `userInfo` hides the prop of that name within this block.
      const { isFriend, slogan, ...userInfo } = known.data;
      // The card that the phone has kept may be older than a new picture, a friendship or the account's end.
      changeCards(roomId, () => ({ userInfo }));
    }
    if (isOk(asked)) setRelation(asked.data);
  };
  // Asked again whenever the chat is returned to: the way may have led to the other's own page.
  useLoadInFront(load);
  // Loading on reconnection makes up for messages that may have come while the socket was down.
  useSocket({ type: ['TYPE_NEW_FRIEND'], onmessage: () => void load(), onreconnection: () => void load() });

  const addFriend = async () => {
    if (await request(() => apiCatalogue.addFriend({ userId }))) toastSuccess('已发送请求！');
    // Runs without success too, so the relation shown is the server's and isn't assumed from the
    // tap.
    await load();
  };

  // The user's own remark goes before the nick, and an empty remark falls back to the nick.
  const name = remarkName || userNick;
  // The button needs both a stranger and a user signed in as `UserType.USER`. While an application
  // is pending a plain text stands in its place, and for other relations nothing is shown there.
  return (
    <>
      <Pressable role="button" aria-label={`${name}的聊天设置`} onPress={toChatManagement}>
        <VerifiedPicture
          uri={getImageURI_compress(userAvatarUrl)}
          verified={verified}
          style={styles.avatar}
        />
      </Pressable>
      <Name style={styles.userName}>{name}</Name>
      <SexIcon userSex={userSex} />
      <View style={styles.room} />
      {relation === FriendRelation.STRANGER && userType === UserType.USER && (
        <Pressable role="button" aria-label="加好友" style={styles.add} onPress={() => void addFriend()}>
          <Icon name="$btn_activity_book" size={12} />
          <Text style={styles.addText}>好友</Text>
        </Pressable>
      )}
      {relation === FriendRelation.APPLYING && <Text style={styles.applying}>申请中</Text>}
    </>
  );
}

/**
 * Unlike the person's header, this one asks the server for nothing and shows the card as the
 * context holds it.
 */
export function CommunityHeader({
  communityInfo,
  toChatManagement,
}: {
  communityInfo: ChatCommunityCard;
  toChatManagement(): void;
}) {
  const { communityName, communityProfilePictureUrl } = communityInfo;
  return (
    <>
      <Pressable role="button" aria-label={`${communityName}的聊天设置`} onPress={toChatManagement}>
        <VerifiedPicture
          uri={getImageURI_compress(communityProfilePictureUrl)}
          style={[styles.avatar, styles.communityPicture]}
        />
      </Pressable>
      <View style={styles.community}>
        <Name>{communityName}</Name>
        <Text style={styles.official}>圈子官方</Text>
      </View>
    </>
  );
}

/** Says with whom the user writes. */
export function Header() {
  const { top } = useSafeAreaInsets();
  const pressBack = useBackPress();
  // `toChatManagement` is called with the person's id for a person and without an argument for a
  // community.
  const { chatRoomData, toChatManagement } = useContext(chatRoomCreateContextProps);
  // The person is tested first and wins if both cards are there. With neither, the bar holds just
  // the back button.
  const { userInfo, communityInfo } = chatRoomData;
  // The height is the safe area's top inset plus px(44), with the content at the lower end and so
  // clear of the status bar. `!!` keeps a community id of 0 from being drawn as a bare number,
  // which React Native refuses outside a Text.
  return (
    <View style={[styles.header, { height: top + px(44) }]}>
      <View style={styles.content}>
        <Pressable role="button" aria-label="返回" hitSlop={10} style={styles.back} onPress={pressBack}>
          <Icon name="$icon_common_goback" size={20} color={colors.text} />
        </Pressable>
        {userInfo?.userId ? (
          <UserHeader userInfo={userInfo} toChatManagement={() => toChatManagement(userInfo.userId)} />
        ) : (
          !!communityInfo?.communityId && (
            <CommunityHeader communityInfo={communityInfo} toChatManagement={() => toChatManagement()} />
          )
        )}
      </View>
    </View>
  );
}

/**
 * `zIndex` keeps the bar above the messages, which move up with the keyboard. The avatar's radius
 * is half its size and gives a circle; `communityPicture` comes after it in the style array and
 * turns that into a rounded square. `userName` may shrink, so a long name leaves space for the
 * friend button.
 */
const styles = StyleSheet.create({
  header: { zIndex: 10, justifyContent: 'flex-end', backgroundColor: colors.ground },
  content: { height: px(44), paddingRight: px(15), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  back: { marginLeft: px(13), marginRight: px(2) },
  avatar: { width: px(36), height: px(36), borderRadius: px(18), backgroundColor: colors.groundPicture },
  communityPicture: { borderRadius: px(8) },
  name: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: colors.text },
  userName: { flexShrink: 1, maxWidth: px(137) },
  community: { flex: 1, minWidth: 0 },
  official: { fontSize: 11, lineHeight: 15, color: colors.textMuted },
  room: { flex: 1 },
  add: {
    height: px(26),
    paddingHorizontal: px(10),
    borderRadius: px(13),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    backgroundColor: colors.brandTint,
  },
  addText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
  applying: textStyles.note,
});
