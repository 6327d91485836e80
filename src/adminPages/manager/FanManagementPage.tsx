import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import { delay } from 'es-toolkit/promise';
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MessageCell } from '@/components/cells/MessageCell';
import { SearchBar } from '@/components/form/SearchBar';
import { Empty } from '@/components/list/Empty';
import { LetterColumn, PINYIN_LETTERS } from '@/components/list/LetterColumn';
import { RecyclerFlatList, type RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useTyped } from '@/hooks/useTyped';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { isLetter } from './fans/fanRows';
import { UnknownFan } from './fans/UnknownFan';
import { useFans } from './fans/useFans';

export type Params = undefined;

const SEARCH_REST_MS = 200;
/** A tap on a letter shows its effect after so long, whoever stands there. */
const MOST_WAIT_MS = 150;
const letters = [...PINYIN_LETTERS, '#'];

/** Everybody who follows the community, by letter. */
export default function FanManagementPage({ navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const list = useRef<RecyclerFlatListRef>(null);
  const [typed, setKeyword] = useTyped(SEARCH_REST_MS);
  const keyword = typed.trim();
  const { data, listProps, identify, remove } = useFans(keyword);
  useUpdateEffect(closeRows, [keyword]);

  const kickOut = async (userId: number) => {
    dialogHide();
    const call = () => apiCatalogue.kickOutFans({ communityId, userId });
    if (!(await request(call, { withoutOverlay: true, row: userId }))) return;
    closeRows();
    remove(userId);
  };
  const askToLeave = (userId: number) =>
    dialogShow({
      title: '提示',
      decText: '是否将该用户请离圈子',
      overlayClose: false,
      onCancel: closeRows,
      comfirm: () => void kickOut(userId),
    });

  const placeOf = useMemoizedFn((letter: string) =>
    data.findIndex((row) => isLetter(row) && row.categoryName === letter),
  );
  const jumpTo = async (letter: string) => {
    // Those who stand there are mostly known a moment later, and then are all that is drawn.
    await Promise.race([identify(placeOf(letter) + 1, true), delay(MOST_WAIT_MS)]);
    const index = placeOf(letter);
    if (index >= 0) list.current?.scrollToIndex({ index });
  };
  /** Takes effect once the list is there. */
  const [tappedLetter, setTappedLetter] = useState<string>();
  useEffect(() => {
    if (!tappedLetter || listProps.isFirst) return;
    setTappedLetter(undefined);
    void jumpTo(tappedLetter);
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header
        title="粉丝管理"
        rightRender={() => (
          <Pressable
            role="button"
            hitSlop={10}
            style={styles.blacklist}
            onPress={() => {
              closeRows();
              navigation.navigate('FanBlacklistPage');
            }}
          >
            <Icon name="$icon_fans_blacklist_B" size={px(16)} />
            <Text style={textStyles.bodySmall}>黑名单</Text>
          </Pressable>
        )}
      />
      <View style={styles.search}>
        <SearchBar
          placeholder="请输入用户昵称或ID"
          showBackButton={false}
          hideSafeArea
          onChange={setKeyword}
          onClosePress={() => setKeyword('')}
          onFocus={closeRows}
        />
      </View>
      <Pressable tabIndex={-1} style={[styles.body, !!keyword && styles.found]} onPress={closeRows}>
        <RecyclerFlatList
          {...listProps}
          ref={list}
          onEndReached={undefined}
          onScroll={closeOnScroll}
          scrollViewProps={{ style: styles.list }}
          emptyRender={() =>
            keyword ? (
              <Empty emptyText="竟然啥也没搜到" />
            ) : (
              <Empty emptyIcon="$img_blank_empty" emptyText="暂无粉丝" />
            )
          }
          renderItem={({ index }) => {
            const row = data[index];
            if (!row) return null;
            if (isLetter(row)) return <Text style={styles.letter}>{keyword ? '' : row.categoryName}</Text>;
            const isFirst = isLetter(data[index - 1]) && (!keyword || index === 1);
            const isLast = keyword
              ? index === data.length - 1
              : !data[index + 1] || isLetter(data[index + 1]);
            return (
              <View style={[styles.row, isFirst && styles.first, isLast && styles.last]}>
                {/* Whoever it is, the row stays: to make one anew takes its time. */}
                <SwipeableRow
                  owner={row.userId}
                  {...swipeRow(index)}
                  {...redAction('请离', () => row.userId !== undefined && askToLeave(row.userId))}
                >
                  {row.userId === undefined ? (
                    <UnknownFan index={index} onLook={identify} />
                  ) : (
                    <MessageCell
                      userInfo={{ ...row, num: px(18), applyContent: `ID:${row.fenloCode}` }}
                      searchText={keyword}
                      onClickUser={({ userId }) => {
                        closeRows();
                        navigation.navigate('FanPersonalPage', { userId });
                      }}
                    />
                  )}
                </SwipeableRow>
              </View>
            );
          }}
        />
        <LetterColumn letters={letters} onChoose={setTappedLetter} />
      </Pressable>
    </Container>
  );
}

const styles = StyleSheet.create({
  // Wider than the side of the header that it stands in.
  blacklist: {
    alignSelf: 'flex-end',
    width: px(64),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: px(4),
  },
  search: { paddingVertical: px(8), paddingHorizontal: px(15), backgroundColor: colors.ground },
  body: { flex: 1 },
  // A browser paints a list without a ground anew at each step.
  list: { backgroundColor: colors.groundPage },
  found: { paddingTop: px(10) },
  letter: { height: px(41), lineHeight: px(41), paddingHorizontal: px(30), ...textStyles.strong },
  // Beside the letters that lie over the list.
  row: { marginLeft: px(15), marginRight: px(35) },
  first: { overflow: 'hidden', borderTopLeftRadius: px(10), borderTopRightRadius: px(10) },
  last: { overflow: 'hidden', borderBottomLeftRadius: px(10), borderBottomRightRadius: px(10) },
});
