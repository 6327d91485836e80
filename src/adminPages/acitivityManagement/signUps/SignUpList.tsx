import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CardRow } from '@/components/cells/CardRow';
import { SexIcon } from '@/components/cells/SexTag';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { madeOf } from '@/components/list/rowIdentity';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';
import { LIST_TYPE, type ListType, type RegistrationItem } from '@/shared/api/types';
import { useManagedActivity } from '../management';
import type { useSignUps } from './useSignUps';

const ROW_HEIGHT = px(66);

interface TicketInfoProps {
  data: RegistrationItem;
  type: ListType;
  isFirst: boolean;
  isLast: boolean;
  onPress: () => void;
}

/** Somebody who signed up, and what they have or wait for. */
const TicketInfo = ({ data, type, isFirst, isLast, onPress }: TicketInfoProps) => (
  <CardRow isFirst={isFirst} isLast={isLast} style={styles.row} onPress={onPress}>
    <View>
      <Picture source={{ uri: getImageURI_square(data.userAvatarUrl, 100) }} style={styles.avatar} />
      {data.verified && <Icon name="$user_verify_icon" size={px(15)} style={styles.mark} />}
    </View>
    <View style={styles.person}>
      <View style={styles.name}>
        <Text numberOfLines={1} style={styles.nick}>
          {data.userNick}
        </Text>
        <SexIcon userSex={data.userSex} />
      </View>
      <Text numberOfLines={1} style={styles.note}>
        {type === LIST_TYPE.CONFIRM
          ? `${data.ticketCount} 张票 ￥${data.ticketPrice}`
          : `当前排名 ${data.rank}`}
      </Text>
    </View>
    <Icon name="$icon_common_back_white" size={px(16)} />
  </CardRow>
);

interface Props {
  type: ListType;
  people: ReturnType<typeof useSignUps>;
  emptyText: string;
  /** Its height is needed as well: the list lays its rows out without measuring them. */
  header?: { height: number; content: ReactNode };
  /** Something floats above the end of the list. */
  hasButton?: boolean;
}

/** The people of one list, as the rows of a single card. Each leads to their page. */
export function SignUpList({ type, people, emptyText, header, hasButton }: Props) {
  const { activityId, isSponsor } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const navigation = useNavigation();
  const { data, listProps, refreshing, onRefresh, onKickUser } = people;
  // Only the row that was the last one is drawn anew when more come.
  const rows = useMemo(() => {
    const all = data.map((person, i) =>
      i === data.length - 1 ? madeOf(person, { ...person, isLast: true }) : person,
    );
    return header ? [{ type: ViewTypes.HEADER }, ...all] : all;
  }, [data, header]);
  return (
    <RecyclerFlatList
      {...listProps}
      data={rows}
      headerHeight={header?.height}
      itemHeight={ROW_HEIGHT}
      scrollViewProps={{ style: styles.list, contentContainerStyle: hasButton && styles.aboveButton }}
      refreshing={refreshing}
      onRefresh={onRefresh}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText={emptyText} />}
      renderHeader={() => header?.content}
      renderItem={({ item, index }) => {
        const person = item as unknown as RegistrationItem & { isLast?: boolean };
        return (
          <TicketInfo
            data={person}
            type={type}
            isFirst={index === (header ? 1 : 0)}
            isLast={!!person.isLast}
            onPress={() =>
              navigation.navigate('ApplyUserInfo', {
                activityId,
                communityId,
                userId: person.userId,
                type,
                onKickUser,
                isSponsorView: isSponsor,
              })
            }
          />
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  // A browser paints a list without a ground anew at each step.
  list: { backgroundColor: colors.groundBox },
  row: { height: ROW_HEIGHT, marginHorizontal: px(15), gap: px(10) },
  avatar: {
    width: px(40),
    height: px(40),
    borderRadius: px(20),
    backgroundColor: colors.groundPicture,
  },
  mark: { position: 'absolute', right: 0, bottom: 0 },
  person: { flex: 1, gap: px(4) },
  name: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  nick: { ...textStyles.strong, flexShrink: 1 },
  note: textStyles.note,
  aboveButton: { paddingBottom: px(60) },
});
