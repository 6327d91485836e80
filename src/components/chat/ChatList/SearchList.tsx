import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Constellation } from '@/components/form/Constellation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { getImageURI_square } from '@/services/upload';
import type { UserRow } from '@/shared/api/types';

interface Props {
  userList: UserRow;
  handleClick(user: UserRow): void;
  searchKey: string;
}

/** Somebody whom a search has found. */
export const SearchList = memo(function SearchList({ userList, handleClick, searchKey }: Props) {
  const { userAvatarUrl, verified, remarkName, userNick, userSex, extUserInfo } = userList;
  const name = remarkName || userNick;
  return (
    <Pressable role="button" aria-label={name} style={styles.row} onPress={() => handleClick(userList)}>
      <VerifiedPicture
        uri={getImageURI_square(userAvatarUrl, 150)}
        verified={verified}
        style={styles.avatar}
      />
      <View style={styles.texts}>
        <View style={styles.line}>
          <HighLightText target={searchKey} highLightStyle={styles.found} style={styles.name}>
            {name}
          </HighLightText>
          <Constellation userSex={userSex} constellationName={extUserInfo} />
        </View>
        {!!remarkName && (
          <Text numberOfLines={1} style={styles.nick}>
            昵称：{userNick}
          </Text>
        )}
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { height: 64, paddingHorizontal: px(15), flexDirection: 'row', alignItems: 'center', gap: px(12) },
  avatar: { width: 50, height: 50, borderRadius: 25, backgroundColor: colors.groundPicture },
  texts: { flex: 1, minWidth: 0, gap: px(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: px(5) },
  name: { ...textStyles.strong, flexShrink: 1, maxWidth: 220 },
  found: { color: colors.link },
  nick: textStyles.tiny,
});
