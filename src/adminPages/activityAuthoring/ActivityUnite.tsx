/*
 * Keeps a working list of partner communities that can be shortened by swiping and extended on the
 * page ChoiceUniteList. Nothing reaches the opener until the list is confirmed: finish passes it
 * to the callback and goes back. Leaving goes through useKeepChanges, which is told whether the
 * list differs from the one received.
 */
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { MOST_PARTNERS } from '@/shared/activityRules';
import type { UniteCommunity } from '@/shared/api/types';
import { UniteCell } from './unite/UniteCell';

export type Params = {
  uniteCommunityInfo?: UniteCommunity[];
  /**
   * Receives the complete list, which takes the place of the former one; an empty list means that
   * no partner is left.
   */
  callback?(answer: { uniteCommunityInfo: UniteCommunity[] }): void;
};

/** The communities that are to hold an activity jointly. */
export default function ActivityUnite({ route, navigation }: PageProps<Params>) {
  // Without a list the default is a new empty array on each render, so it can only be compared by
  // value, as is done below.
  const { uniteCommunityInfo = [], callback } = route.params;
  // Only the first render takes the received list as its start; from then on the state is what
  // counts.
  const [communities, setCommunities] = useState(uniteCommunityInfo);
  // Rows are addressed by their position in the list, not by the community's id.
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();

  const remove = (communityId: number) => {
    // After a removal the next community moves up to the freed position, so the open row is closed
    // before the positions shift.
    closeRows();
    // Filters the latest state rather than the list of this render, so two removals in quick
    // succession both take effect.
    setCommunities((known) => known.filter((community) => community.communityId !== communityId));
  };
  // The present list goes along as the initial choice, and the setter itself is the callback. What
  // comes back therefore replaces the whole list instead of being added to it.
  const add = () =>
    navigation.navigate('ChoiceUniteList', { uniteCommunityInfo: communities, updateList: setCommunities });
  // Serves both the button in the header and the saving of changes on leaving.
  const finish = () => {
    callback?.({ uniteCommunityInfo: communities });
    navigation.goBack();
  };
  // The order counts in this comparison: removing a community and choosing it again puts it at the
  // end, which is a change if it stood elsewhere before.
  const { leave } = useKeepChanges({
    hasChanges: !isEqual(communities, uniteCommunityInfo),
    save: finish,
    overlayClose: true,
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header
        title="联名圈子"
        goBack={leave}
        rightRender={() => <HeaderButton title="确定" onPress={finish} />}
      />
      {communities.length > 0 ? (
        <ScrollView bounces={false} onScroll={closeOnScroll} scrollEventThrottle={16}>
          <View style={styles.card}>
            <Text style={styles.count}>
              已设置{communities.length} /{MOST_PARTNERS}
            </Text>
            {communities.map((community, i) => (
              <SwipeableRow
                key={community.communityId}
                {...swipeRow(i)}
                {...redAction('删除', () => remove(community.communityId))}
              >
                <UniteCell uniteCommunityItem={community} />
              </SwipeableRow>
            ))}
          </View>
        </ScrollView>
      ) : (
        <Empty emptyIcon="$img_blank_empty" emptyText="未邀请圈子联名" />
      )}
      <FootBar>
        <FootButton title="添加圈子" onPress={add} />
      </FootBar>
    </Container>
  );
}

const styles = StyleSheet.create({
  card: { margin: px(15), borderRadius: px(10), overflow: 'hidden', backgroundColor: colors.ground },
  count: {
    ...textStyles.heading,
    marginHorizontal: px(15),
    paddingVertical: px(14),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
});
