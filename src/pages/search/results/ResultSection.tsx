/*
 * Shows one kind of search result as a block: a heading with the searched word, a button to the
 * full list if there is more, and the rows found. The rows are copied into local state, so that
 * changes to posts, follows and collected activities can alter them without another search. The
 * hooks get the state's setter or an updater around it, and new rows from the parent replace the
 * copy.
 */
import { useUpdateEffect } from 'ahooks';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useCollect } from '@/components/cells/ActivityCell/useCollect';
import { usePostChanges } from '@/components/posts/useDynamic';
import { ActivityShareBoard, type ActivityShareHandle } from '@/components/share/ActivityShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { type DynamicInfo, SEARCH_TYPE } from '@/shared/api/types';
import { SearchResultItem } from './SearchResultItem';
import type { FoundSection } from './search';
import { useFollowed } from './useFollowed';

interface Props {
  section: FoundSection;
  searchWord: string;
  /**
   * Called by the button that appears only when the section says hasMore. The parent decides where
   * it leads.
   */
  showMore: () => void;
}

/** The first things found of one kind. */
export function ResultSection({ section: { title, type, rows, hasMore }, searchWord, showMore }: Props) {
  // Points to the share board, which is mounted for activities alone. In other sections it stays
  // null and the optional call in share does nothing.
  const shareBoard = useRef<ActivityShareHandle>(null);
  // Copied from the section so that it can be changed here. The parent's section keeps the rows as
  // they were loaded.
  const [datas, setDatas] = useState(rows);
  // Skips the first render, when the state already holds these rows. Later it reacts to the
  // identity of rows, so a parent that passes a new array on every render would wipe out the local
  // changes.
  useUpdateEffect(() => setDatas(rows), [rows]);
  // The update is applied to the rows known at that moment, through the function form, so changes
  // that follow quickly on each other are not lost. The cast is for the type checker only and
  // converts nothing.
  usePostChanges<DynamicInfo>((update) => setDatas((known) => update(known as DynamicInfo[])));
  useFollowed(setDatas);
  // Works on the same state as the two hooks above, so a changed activity shows up in its row
  // here.
  const collect = useCollect(setDatas);
  const toActivity = useToActivity();
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          <Text style={styles.word}>{searchWord}</Text>
          {`  -  ${title}`}
        </Text>
        {hasMore && (
          <Pressable
            role="button"
            aria-label={`更多${title}`}
            hitSlop={10}
            style={styles.more}
            onPress={showMore}
          >
            <Text style={styles.moreText}>更多</Text>
            <Icon name="activity_icon_next" size={px(10)} />
          </Pressable>
        )}
      </View>
      {datas.map((data, place) => (
        <SearchResultItem
          key={place}
          type={type}
          data={data}
          searchWord={searchWord}
          toActivity={toActivity}
          collect={collect}
          share={(activity) => shareBoard.current?.share(activity)}
        />
      ))}
      {type === SEARCH_TYPE.Activity && <ActivityShareBoard ref={shareBoard} />}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: px(10), paddingTop: px(15), backgroundColor: colors.ground },
  head: {
    marginBottom: px(4),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: px(10),
  },
  title: { ...textStyles.heading, flex: 1, minWidth: 0, lineHeight: px(22) },
  word: { color: colors.link },
  more: { flexDirection: 'row', alignItems: 'center', gap: px(2) },
  moreText: textStyles.note,
});
