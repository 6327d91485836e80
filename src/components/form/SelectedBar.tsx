/*
 * Shows a sideways strip of round avatars, one for each user in `data`. It holds no state: a press
 * hands the user back through `onPress`, and the avatar goes only when the owner passes a list
 * without that user.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { AtUser } from '@/components/cells/AtUserItem';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { getImageURI_square } from '@/services/upload';

/**
 * Generic so that `onPress` gives back the owner's own user type, with any fields it has beyond
 * `AtUser`.
 */
interface Props<User extends AtUser> {
  /**
   * Shown in the order given. Each `userId` has to be unique in it, as it serves as the React key.
   */
  data: readonly User[];
  onPress(user: User): void;
}

/** The people chosen so far; a press on one gives up the choice. */
export function SelectedBar<User extends AtUser>({ data, onPress }: Props<User>) {
  // An empty list leaves out the whole strip with its padding and bottom line; the outer view
  // stays with its top margin.
  return (
    <View style={styles.bar}>
      {data.length > 0 && (
        <SidewaysScroll style={styles.strip}>
          {data.map((user) => (
            <Pressable
              key={user.userId}
              role="button"
              aria-label={`移除${user.remarkName || user.userNick}`}
              style={styles.person}
              onPress={() => onPress(user)}
            >
              <Image
                source={{ uri: getImageURI_square(user.userAvatarUrl, 150) }}
                resizeMode="cover"
                loadingBgCoolor={colors.groundPicture}
                style={styles.avatar}
              />
            </Pressable>
          ))}
        </SidewaysScroll>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { marginTop: px(10) },
  strip: {
    flexGrow: 0,
    marginHorizontal: px(15),
    paddingBottom: px(15),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.lineSoft,
  },
  person: { marginRight: px(24) },
  avatar: { width: px(50), height: px(50), borderRadius: px(25), backgroundColor: colors.groundPicture },
});
