/*
 * Draws a single search result with the cell that fits its kind and connects the cell's taps to
 * navigation. The type alone picks the branch, and data is cast to match. Actions on activities
 * come from the parent, while communities, people and posts are opened from here.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { CommunityCell } from '@/components/cells/CommunityCell';
import { UserCell } from '@/components/cells/UserCell';
import { DynamicCell } from '@/components/posts/DynamicCell';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToUser } from '@/hooks/useToUser';
import {
  type ActivityListItem,
  type CommunityRow,
  type DynamicInfo,
  SEARCH_TYPE,
  type UserRow,
} from '@/shared/api/types';
import type { Found, SearchType } from './search';

interface Props {
  /**
   * Has to describe data truthfully: the casts below are not checked at run time, so a wrong pair
   * would reach a cell that expects other fields.
   */
  type: SearchType;
  data: Found;
  /**
   * Passed to each cell as typed, spaces included. This component neither trims nor splits it.
   */
  searchWord: string;
  toActivity: (activity: ActivityListItem) => void;
  collect: (activity: ActivityListItem) => void;
  share: (activity: ActivityListItem) => void;
}

/** One of the things found, whatever its kind. */
export const SearchResultItem = memo(function SearchResultItem({
  type,
  data,
  searchWord,
  ...actions
}: Props) {
  // Both hooks stand before the switch because React needs them called in the same order whatever
  // the type is.
  const navigation = useNavigation();
  const toUser = useToUser();
  switch (type) {
    // The rest object holds exactly toActivity, collect and share. A new action added to Props
    // would be spread into ActivityCell too, and the other kinds would ignore it.
    case SEARCH_TYPE.Activity:
      return (
        <View style={[styles.row, styles.activity]}>
          <ActivityCell
            activityInfo={data as ActivityListItem}
            searchText={searchWord}
            isShowActivityType
            isShowActivityEndIcon
            {...actions}
          />
        </View>
      );
    case SEARCH_TYPE.Community:
      return (
        <View style={[styles.row, styles.community]}>
          <CommunityCell
            communityInfo={data as CommunityRow}
            searchText={searchWord}
            toCommunity={({ communityId }) => navigation.navigate('Community', { communityId })}
          />
        </View>
      );
    // The spread comes first, so -1 replaces any relationStatusId the row brings along. A row
    // without a userId is opened as user 0.
    case SEARCH_TYPE.User:
      return (
        <View style={[styles.row, styles.user]}>
          <UserCell
            userInfo={{ ...(data as UserRow), relationStatusId: -1 }}
            searchText={searchWord}
            toOthersHome={({ userId }) => toUser(userId ?? 0)}
          />
        </View>
      );
    // push puts a new detail screen on the stack even if one is already there, so each post gets
    // its own. The whole post travels as the parameter, not just an id.
    case SEARCH_TYPE.Dynamic:
      return (
        <View style={styles.row}>
          <DynamicCell
            dynamic={data as DynamicInfo}
            searchText={searchWord}
            toDynamic={(dynamicInfo) =>
              navigation.dispatch(StackActions.push('DynamicDetail', { dynamicInfo }))
            }
          />
        </View>
      );
    // Reached for a type without a cell of its own, such as SEARCH_TYPE.All, which stands for a
    // search and not for a row.
    default:
      return null;
  }
});

/**
 * Activities and people have fixed row heights, while communities and posts grow with their
 * content. A cell that becomes taller needs its height changed here as well.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: px(15), backgroundColor: colors.ground },
  activity: { height: px(140), paddingTop: px(15) },
  community: { paddingVertical: px(10) },
  user: { height: px(84), justifyContent: 'center' },
});
