/*
 * Lets an organiser search the community's members, choose some and offer them a ticket of one
 * kind for free. The typed keyword drives useRefreshService, whose rows go to PeoplePicker;
 * usePeopleChoice keeps the choice and sends it. A successful offer is followed by a toast and the
 * way back, while leaving through the header goes by useKeepChanges, as a choice would be lost.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { PeoplePicker } from '@/components/form/PeoplePicker';
import { usePeopleChoice } from '@/components/form/usePeopleChoice';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useTyped } from '@/hooks/useTyped';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { activityId: number; ticketId: number };

/** Offers members of the community a place for nothing. */
export default function AddFreeMembers({ route, navigation }: PageProps<Params>) {
  const { activityId, ticketId } = route.params;
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const [keyword, search] = useTyped();
  // The keyword appears twice: in the options it narrows the search, and as restartOn it makes the
  // list begin anew, so that rows of an earlier search don't stay among those of the new one.
  const people = useRefreshService({
    service: apiCatalogue.getCommunityMember,
    // Asks for ten rows at a time. The rows carry canAdd and rejectReason, from which refusalOf
    // below takes why somebody can't be chosen.
    optionsFn: () => ({ communityId, activityId, ticketId, keyword, size: 10 }),
    rowKey: ({ userId }) => userId,
    restartOn: keyword,
  });
  const { chosen, setChosen, send } = usePeopleChoice(people);
  const { leave } = useKeepChanges({
    // A function, so that the choice can be looked at when it matters. With nobody chosen there is
    // nothing to lose.
    hasChanges: () => chosen.length > 0,
    title: '提示',
    decText: '离开将无法保存已编辑的内容，是否离开？',
    confirmText: '确认离开',
    cancelText: '取消',
  });

  const addFreeMembers = async () => {
    // Only says how to make the call; send supplies the ids of the chosen members.
    const offer = (userIdList: number[]) =>
      apiCatalogue.addActivityFreeUser({ activityId, ticketId, userIdList });
    // A falsy result ends the matter here: no word of success, and the page stays open.
    if (!(await send(offer))) return;
    toast('已发送邀请');
    navigation.goBack();
  };

  // For an empty choice the page only gives the button its grey look; what a press then leads to
  // is up to Button and send. The foot is left out while there are no rows, so also when a search
  // finds nobody.
  return (
    <PeoplePicker
      header={
        <Header
          title="邀请免费成员"
          leftRender={() => <Icon name="$icon_delect" size={px(20)} />}
          goBack={leave}
          rightRender={() => (
            <Pressable
              role="button"
              hitSlop={px(10)}
              style={styles.invited}
              onPress={() => navigation.navigate('FreeMembers', { activityId, ticketId })}
            >
              <Text style={styles.invitedText}>已邀请成员</Text>
            </Pressable>
          )}
        />
      }
      chosen={chosen}
      onChoose={setChosen}
      refusalOf={({ canAdd, rejectReason }) => (canAdd ? undefined : rejectReason)}
      asMembers
      people={people}
      searchText={keyword}
      onSearch={search}
      emptyTexts={['竟然啥也搜不到', '暂无成员']}
      emptyIcon="$img_blank_empty"
    >
      {people.data.length > 0 && (
        <View style={styles.foot}>
          <Button
            title="完成"
            look={chosen.length > 0 ? 'full' : 'grey'}
            containerStyle={styles.button}
            onPress={() => void addFreeMembers()}
          />
        </View>
      )}
    </PeoplePicker>
  );
}

const styles = StyleSheet.create({
  // Wider than the header's edge, beside a short title.
  invited: { width: px(75), alignSelf: 'flex-end' },
  invitedText: { ...textStyles.strong, textAlign: 'right', color: colors.brand },
  foot: { paddingVertical: px(12), paddingHorizontal: px(20), alignItems: 'center' },
  button: { width: '100%', maxWidth: px(335) },
});
