import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Constellation } from '@/components/form/Constellation';
import { px } from '@/fe-design/px';
import type { UserRow } from '@/services/api/types';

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
      <VerifiedPicture uri={userAvatarUrl} verified={verified} style={styles.avatar} />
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
  avatar: { width: 50, height: 50, borderRadius: 25, backgroundColor: '#f5f5f5' },
  texts: { flex: 1, minWidth: 0, gap: px(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: px(5) },
  name: { flexShrink: 1, maxWidth: 220, fontSize: px(14), fontWeight: 'bold', color: '#1A1A1A' },
  found: { color: '#54A4FF' },
  nick: { fontSize: px(11), color: '#9E9E9E' },
});
