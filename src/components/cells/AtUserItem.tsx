/*
 * Draws one person as a checkbox row with a round mark, picture, name and notes. The row keeps no
 * state: a tap hands `userInfo` back through `onPress`, and the mark changes once the parent
 * passes a new object with another `isSelected`. Because the component is memoised, changing the
 * old object in place would not redraw it.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { getImageURI_square } from '@/services/upload';
import { validate } from '@/shared/validate';
import { HighLightText } from './HighLightText';
import { SexTag } from './SexTag';
import { VerifiedPicture } from './VerifiedPicture';

/**
 * `isSelected` decides the mark first. Without it, `isShowID` together with a falsy `canAdd` shows
 * the `$default_radio` icon, and otherwise the circle stays empty. `isShowID` also lets the
 * `fenloCode` line appear.
 */
export interface AtUser {
  userId: number;
  userAvatarUrl?: string;
  verified?: boolean;
  userNick?: string;
  /** What the viewer calls this user. */
  remarkName?: string;
  userSex?: string;
  extUserInfo?: string;
  fenloCode?: string;
  isSelected?: boolean;
  selected?: boolean;
  /** With `isShowID`: whether this person may be chosen. */
  canAdd?: boolean;
  isShowID?: boolean;
}

interface Props<User extends AtUser> {
  userInfo: User;
  /**
   * Called on every tap, even when `canAdd` is false: that flag changes only the mark here, so the
   * receiver decides whether the choice counts.
   */
  onPress(userInfo: User): void;
  searchText?: string;
}

/**
 * Generic so that `onPress` gets back the caller's own row type with its extra fields. `memo`
 * loses the type parameter, which is why the export is cast back.
 */
function Item<User extends AtUser>({ userInfo, onPress, searchText }: Props<User>) {
  const { remarkName = '', userNick = '', isSelected = false, isShowID, fenloCode } = userInfo;
  // The remark name takes the place of the nickname, which then moves to a note below. With
  // neither, the name is an empty string.
  const name = validate.empty(remarkName) ? userNick : remarkName;
  return (
    <Pressable
      role="checkbox"
      aria-label={name}
      aria-checked={isSelected}
      style={styles.row}
      onPress={() => onPress(userInfo)}
    >
      <View style={[styles.mark, isSelected && styles.checkedMark]}>
        {isSelected && <Icon name="$radio" size={15} />}
        {!isSelected && isShowID && !userInfo.canAdd && <Icon name="$default_radio" size={15} />}
      </View>
      <VerifiedPicture
        uri={getImageURI_square(userInfo.userAvatarUrl, 150)}
        verified={userInfo.verified}
        markOverhang={px(5)}
        style={styles.avatar}
      />
      <View style={styles.texts}>
        <View style={styles.nameLine}>
          <HighLightText target={searchText} highLightStyle={styles.found} style={styles.name}>
            {name}
          </HighLightText>
          <SexTag userSex={userInfo.userSex} text={userInfo.extUserInfo} iconSize={px(10)} />
        </View>
        {!!remarkName && (
          <Text numberOfLines={1} style={styles.note}>
            昵称：{userNick}
          </Text>
        )}
        {!!fenloCode && isShowID && (
          <Text numberOfLines={1} style={styles.note}>
            ID：{fenloCode}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

/** A friend or member to choose. */
export const AtUserItem = memo(Item) as typeof Item;

const styles = StyleSheet.create({
  row: {
    height: px(74),
    marginHorizontal: px(15),
    paddingBottom: px(10),
    flexDirection: 'row',
    alignItems: 'center',
  },
  mark: {
    width: px(14),
    height: px(14),
    marginRight: px(15),
    borderWidth: 1,
    borderColor: 'rgba(176, 176, 176, 1)',
    borderRadius: px(7),
    alignItems: 'center',
    justifyContent: 'center',
  },
  checkedMark: { borderWidth: 0 },
  avatar: { width: px(50), height: px(50), borderRadius: px(25), backgroundColor: colors.groundPicture },
  texts: { flex: 1, minWidth: 0, marginLeft: px(15) },
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: { ...textStyles.strong, flexShrink: 1, maxWidth: px(192), marginRight: px(4) },
  found: { color: colors.link },
  note: { ...textStyles.note, marginTop: px(8), lineHeight: px(14) },
});
