/*
 * Draws a strip of round avatars that scrolls sideways, led by a button to all friends and
 * followed by the given contacts as radio buttons. It keeps no state: a tap reports the contact,
 * and the mark moves once the parent passes a new `chosenId`. Taps are handled even while the
 * keyboard is open, so choosing somebody takes one tap and not two.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Radio } from '@/components/form/Radio';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';
import type { UserRow } from '@/shared/api/types';

interface ContactsProps {
  /**
   * Shown in the order given and keyed by position, not by id, so a reordered array reuses the
   * views in place.
   */
  contacts: UserRow[];
  /** Who the message is for. */
  chosenId?: number;
  /** The way to all friends. */
  onFriendHandle: () => void;
  /**
   * Gets the whole row, not just its id. It is called on a tap at the chosen contact too, so
   * whether that clears the choice is up to the parent.
   */
  selectFriend: (contact: UserRow) => void;
}

/** The people with whom the user has chatted last. */
export const Contacts = ({ contacts, chosenId, onFriendHandle, selectFriend }: ContactsProps) => (
  <View style={styles.strip}>
    <SidewaysScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.row}>
      <Pressable role="button" aria-label="芬洛好友" style={styles.contact} onPress={onFriendHandle}>
        <View style={[styles.avatar, styles.all]}>
          <Icon name="$btn_share_share" size={px(24)} />
        </View>
        <Text numberOfLines={1} style={styles.name}>
          芬洛好友
        </Text>
      </Pressable>
      {contacts.map((contact, i) => (
        <Pressable
          key={i}
          role="radio"
          aria-label={contact.userNick}
          aria-checked={contact.userId === chosenId}
          style={styles.contact}
          onPress={() => selectFriend(contact)}
        >
          <Picture source={{ uri: getImageURI_square(contact.userAvatarUrl, 150) }} style={styles.avatar} />
          {contact.userId === chosenId && (
            <View style={styles.mark}>
              <Radio select />
            </View>
          )}
          <Text numberOfLines={1} style={styles.name}>
            {contact.userNick}
          </Text>
        </Pressable>
      ))}
    </SidewaysScroll>
  </View>
);

/**
 * `all` is applied after `avatar`, so its brand colour replaces the picture's ground. The mark
 * starts 35 down an avatar 50 high and thus overlaps its lower right part.
 */
const styles = StyleSheet.create({
  strip: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  row: { paddingTop: px(4), paddingBottom: px(14), paddingHorizontal: px(20), gap: px(20) },
  contact: { width: px(50), alignItems: 'center', gap: px(6) },
  avatar: { width: px(50), height: px(50), borderRadius: px(25), backgroundColor: colors.groundPicture },
  all: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.brand },
  mark: { position: 'absolute', top: px(35), right: 0 },
  name: { maxWidth: px(50), fontSize: px(11), color: colors.textSoft },
});
