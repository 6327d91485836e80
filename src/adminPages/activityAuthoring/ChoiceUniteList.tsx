/*
 * Lets communities be found by a search and gathers the chosen ones in a row above the results.
 * One function, chooseCommunity, adds and removes alike, and it is used by the search results as
 * well as by the pictures in the row. The selection belongs to this page until finish passes it to
 * updateList; leaving in another way hands nothing back.
 */
import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { MOST_PARTNERS } from '@/shared/activityRules';
import type { UniteCommunity } from '@/shared/api/types';
import { CommunityPicture } from './unite/CommunityPicture';
import { SearchResult } from './unite/SearchResult';

export type Params = {
  /** Chosen from the start. */
  uniteCommunityInfo?: UniteCommunity[];
  /**
   * Gets the whole selection, including what was chosen from the start and not removed.
   */
  updateList(chosen: UniteCommunity[]): void;
};

/** Lets an organiser choose the communities that are to hold an activity jointly. */
export default function ChoiceUniteList({ route, navigation }: PageProps<Params>) {
  // Read once as the initial value; later changes affect this page's state and not the received
  // array.
  const [selected, setSelected] = useState(route.params.uniteCommunityInfo ?? []);
  // The results are rendered only while this isn't empty, so clearing the search takes them away
  // but keeps the selection.
  const [searchWord, setSearchWord] = useState('');
  const { toast } = useToast();

  // The memoized function keeps its identity for SearchResult, yet sees the latest selection at
  // each call.
  const chooseCommunity = useMemoizedFn((community: UniteCommunity) => {
    // Communities are matched by id, since the object from a search and the one chosen earlier
    // needn't be the same.
    const others = selected.filter(({ communityId }) => communityId !== community.communityId);
    // A shorter list means that the community was in it. With three chosen and one of them tapped,
    // two others remain, and these become the selection.
    if (others.length < selected.length) return setSelected(others);
    // Stands after the removal, so a full selection can still be reduced; only a further community
    // is turned down, with a toast.
    if (selected.length >= MOST_PARTNERS) return toast(`最多可选${MOST_PARTNERS}个圈子联名`);
    // The rest of what a search finds about a community is no part of the activity.
    const { communityId, communityName, communityProfilePictureUrl, officalCommunityFlag } = community;
    // A new array with the latest choice at its end, which is also the order of the pictures in
    // the row and of the list handed back.
    setSelected([
      ...selected,
      { communityId, communityName, communityProfilePictureUrl, officalCommunityFlag },
    ]);
  });
  // Delivers the selection before going back, so the page below already has it. An empty selection
  // is passed on too, which is how all partners can be removed.
  const finish = () => {
    route.params.updateList(selected);
    navigation.goBack();
  };

  // Decides the title and width of the header's button and whether the row of pictures is there at
  // all.
  const count = selected.length;
  return (
    <Container backgroundColor={colors.ground}>
      <Header
        title="选择圈子"
        rightRender={() => (
          <HeaderButton
            title={count > 0 ? `确定(${count}/${MOST_PARTNERS})` : '完成'}
            containerStyle={count > 0 && styles.wideButton}
            onPress={finish}
          />
        )}
      />
      <View style={styles.search}>
        <SearchBar
          placeholder="搜索圈子名"
          showBackButton={false}
          hideSafeArea
          onChange={setSearchWord}
          onClosePress={() => setSearchWord('')}
        />
      </View>
      {count > 0 && (
        <SidewaysScroll style={styles.bar} contentContainerStyle={styles.chosen}>
          {selected.map((community) => (
            <Pressable
              key={community.communityId}
              role="button"
              aria-label={`移除${community.communityName}`}
              onPress={() => chooseCommunity(community)}
            >
              <CommunityPicture communityInfo={community} size={50} />
            </Pressable>
          ))}
        </SidewaysScroll>
      )}
      {searchWord !== '' && <SearchResult {...{ searchWord, selected, chooseCommunity }} />}
    </Container>
  );
}

const styles = StyleSheet.create({
  wideButton: { width: px(84) },
  search: { marginTop: px(15), marginHorizontal: px(15) },
  bar: {
    flexGrow: 0,
    marginHorizontal: px(15),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  chosen: { paddingVertical: px(15), gap: px(15) },
});
