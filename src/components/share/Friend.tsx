/*
 * Shows a searchable list of friends, loaded in pages, each with a button that hands the friend to
 * `shareFriend`. The text typed comes back from `useTyped` as `name`; trimmed, it is sent along
 * with the requests and also tells the list service when to start over. Sharing itself is left to
 * the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Button } from '@/components/form/Button';
import { Constellation } from '@/components/form/Constellation';
import { SearchInput } from '@/components/form/SearchInput';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useTyped } from '@/hooks/useTyped';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import type { UserRow } from '@/shared/api/types';

type ShareFriend = (contact: UserRow) => void;

const PAGE_SIZE = 10;
const TYPING_REST_MS = 300;

/**
 * A remark name takes the top line and moves the nickname to a second one; without it the nickname
 * stands on top alone. The `!!` matters: an empty string would otherwise be rendered outside a
 * `Text`, which React Native doesn't allow.
 */
export const FriendItem = ({
  userList: user,
  shareFriend,
}: {
  /**
   * A single friend in spite of the name, hence `user` inside.
   */
  userList: UserRow;
  shareFriend: ShareFriend;
}) => (
  <View style={styles.row}>
    <VerifiedPicture
      uri={getImageURI_square(user.userAvatarUrl, 150)}
      verified={user.verified}
      style={styles.avatar}
    />
    <View style={styles.texts}>
      <View style={styles.nameRow}>
        <Text numberOfLines={1} style={styles.name}>
          {user.remarkName || user.userNick}
        </Text>
        <Constellation userSex={user.userSex} constellationName={user.extUserInfo} />
      </View>
      {!!user.remarkName && (
        <Text numberOfLines={1} style={styles.nick}>
          昵称：{user.userNick}
        </Text>
      )}
    </View>
    <Button
      title="分享"
      containerStyle={styles.share}
      textStyle={styles.shareText}
      onPress={() => shareFriend(user)}
    />
  </View>
);

/** All friends, each of whom can get what is shared. */
export function Friend({ shareFriend }: { shareFriend: ShareFriend }) {
  // `name` is the value to search by, `search` takes what is typed.
  const [name, search] = useTyped(TYPING_REST_MS);
  const { listProps } = useRefreshService({
    service: apiCatalogue.getUserPostAtFriendsList,
    // Trimmed just as `restartOn` is, so that "ann" and "ann " are the same search. If the two
    // differed, the list could restart for nothing or keep rows of another search.
    optionsFn: () => ({ size: PAGE_SIZE, name: name.trim() }),
    rowKey: ({ userId }) => userId,
    restartOn: name.trim(),
  });
  // The `itemHeight` must match the height of `styles.row`, since the list is told it rather than
  // measuring. An empty result reads differently for a search and for having no friends; spaces
  // alone count as no search.
  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <SearchInput placeholderText="搜索好友" onChangeText={search} />
      </View>
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(63)}
        scrollViewProps={{ bounces: false }}
        emptyRender={() => (
          <Empty
            containerStyle={{ height: screenHeight * 0.4 }}
            emptyText={name.trim() ? '竟然啥也搜不到' : '还没有好友'}
          />
        )}
        renderItem={({ item }) => <FriendItem userList={item} shareFriend={shareFriend} />}
      />
    </View>
  );
}

/**
 * The row's 63 is repeated as `itemHeight` above, so change both together. `texts` takes the free
 * width and keeps the button at the right edge, while the limit on `name` leaves room for the
 * constellation beside it.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  search: { paddingHorizontal: px(20) },
  row: {
    height: px(63),
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
  },
  avatar: { width: px(40), height: px(40), borderRadius: px(20) },
  texts: { flex: 1, gap: px(2) },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  name: { ...textStyles.strong, maxWidth: px(139) },
  nick: textStyles.tiny,
  share: { width: px(59), height: px(27) },
  shareText: { fontSize: px(12) },
});
