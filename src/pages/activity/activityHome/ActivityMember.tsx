import { useMemo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Image } from '@/components/media/Image';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useRecord } from '@/hooks/useRecord';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import type { UserRow } from '@/shared/api/types';

/** The number stands there until there is a newer one. */
export type Params = { activityId: number; activityMemberNum: number };

const IN_ROW = 4;
const PAGE_SIZE = 32;

interface MemberProps {
  activeList: UserRow[];
  isFirst: boolean;
  isLast: boolean;
}

/** One row of the grid; the first and the last one round its corners. */
function Member({ activeList, isFirst, isLast }: MemberProps) {
  const toUser = useToUser();
  return (
    <View style={[styles.row, isFirst && styles.firstRow, isLast && styles.lastRow]}>
      {Array.from({ length: IN_ROW }, (_, place) => {
        const member = activeList[place];
        if (!member) return <View key={`place${place}`} style={styles.cell} />;
        const name = member.remarkName || member.userNick;
        return (
          <Pressable
            key={member.userId}
            role="button"
            aria-label={name}
            style={styles.cell}
            onPress={() => toUser(member.userId)}
          >
            <View style={styles.avatar}>
              {!!member.userAvatarUrl && (
                <Image
                  source={{ uri: getImageURI_square(member.userAvatarUrl, 150) }}
                  resizeMode="cover"
                  style={styles.picture}
                />
              )}
              {member.verified && <Icon name="$user_verify_icon" size={px(16)} style={styles.badge} />}
            </View>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/** Everybody who takes part in an activity. */
export default function ActivityMember({ route }: PageProps<Params>) {
  const { activityId } = route.params;
  const standing = useRecord(() => apiCatalogue.getActivityCurrentUserInfo({ activityId }));
  const { activityMemberNum } = standing.data ?? route.params;
  const { data, noData, listProps } = useRefreshService({
    service: apiCatalogue.getActivityMemberList,
    optionsFn: (last) => ({ activityId, lastUserId: last?.userId ?? 0, size: PAGE_SIZE }),
    rowKey: ({ userId }) => userId,
  });
  const rows = useMemo(
    () =>
      Array.from({ length: Math.ceil(data.length / IN_ROW) }, (_, i) => ({
        members: data.slice(i * IN_ROW, (i + 1) * IN_ROW),
        isLast: noData && data.length <= (i + 1) * IN_ROW,
      })),
    [data, noData],
  );
  return (
    <View style={styles.page}>
      <Header title={`活动成员 ${activityMemberNum}`} />
      <RecyclerFlatList
        {...listProps}
        data={rows}
        itemHeight={px(97)}
        forceNonDeterministicRendering
        allLoadeRender={() => null}
        renderItem={({ item, index }) => (
          <Member activeList={item.members} isFirst={index === 0} isLast={item.isLast} />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  row: {
    width: px(335),
    alignSelf: 'center',
    paddingTop: px(20),
    paddingBottom: px(10),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: colors.groundBox,
  },
  firstRow: { marginTop: px(15), borderTopLeftRadius: px(10), borderTopRightRadius: px(10) },
  lastRow: { paddingBottom: px(24), borderBottomLeftRadius: px(10), borderBottomRightRadius: px(10) },
  cell: { width: px(65), height: px(67), alignItems: 'center', gap: px(5) },
  avatar: { width: px(45), height: px(45), borderRadius: px(23), backgroundColor: colors.groundPicture },
  picture: { width: px(45), height: px(45), borderRadius: px(23) },
  badge: { position: 'absolute', right: 0, bottom: 0 },
  name: { maxWidth: px(65), fontSize: px(12), color: colors.text },
});
