/*
 * Offers the kinds of visibility as radios and, for the two that name people, leads on to a list
 * of users. The ids are what gets saved, while the user rows serve to show names and to start a
 * new choice, and they may arrive later or not at all. An effect loads them quietly when the page
 * opens; choose tries again, this time visibly, if they are still missing when needed. Whenever
 * people are chosen or cleared, rows and ids are set together so that they stay in step.
 */
import { useMemoizedFn } from 'ahooks';
import { isEqual } from 'es-toolkit/predicate';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { ActivityParamModel, UserRow } from '@/shared/api/types';
import { ActivityVisibilityType } from '@/shared/api/types/authoring';
import { getVisibilityStr } from './record/texts';

type Visibility = Pick<ActivityParamModel, 'activityVisibilityType' | 'activityVisibilityUser'>;

export type Params = Visibility & { callback?(visibility: Visibility): void };

const { ACCESS_ALL, ONLY_FANS, ACCESS_PART, NOT_ACCESS_PART } = ActivityVisibilityType;
const choices = [ACCESS_ALL, ONLY_FANS, ACCESS_PART, NOT_ACCESS_PART];
/**
 * True for both kinds that need a list of people, whether it lets them in or keeps them out. Only
 * for these are ids required and saved.
 */
const namesPeople = (type: number) => type === ACCESS_PART || type === NOT_ACCESS_PART;

/** Decides who sees an activity. */
export default function ActivityVisibility({ route, navigation }: PageProps<Params>) {
  const { activityVisibilityType, activityVisibilityUser, callback } = route.params;
  const { toast } = useToast();
  const { request } = useRequest();
  const [type, setType] = useState(activityVisibilityType);
  // Usable from the start, so saving doesn't depend on the names having been loaded.
  const [userIds, setUserIds] = useState(activityVisibilityUser ?? []);
  /** Missing until they are known: the activity itself holds their ids alone. */
  const [users, setUsers] = useState<UserRow[] | undefined>(userIds.length > 0 ? undefined : []);

  // The memoized function keeps its identity yet reads the latest userIds. The effect can thus
  // list it as a dependency without running again at each render.
  const loadUsers = useMemoizedFn((options?: Parameters<typeof request>[1]) =>
    request(() => apiCatalogue.getUserInfoByUserIds({ userIds }), options),
  );
  useEffect(() => {
    // Known rows, an empty list included, need no request. If the request brings nothing, users
    // stays undefined and the dependencies don't change, so the effect doesn't repeat it.
    if (users) return;
    void loadUsers({ isQuiet: true, withoutOverlay: true }).then((reply) => {
      // Somebody else may have been chosen meanwhile.
      if (reply) setUsers((known) => known ?? reply.data);
    });
  }, [users, loadUsers]);

  // Opens the list with the given rows already selected; an empty array begins with nobody.
  const choosePeople = (selectUser: UserRow[]) =>
    navigation.navigate('ChoiceUserList', {
      selectUser,
      // Replaces both states from one answer, so the ids match the names on display.
      updateList: (chosen) => {
        setUsers(chosen);
        setUserIds(chosen.map(({ userId }) => userId));
      },
    });
  // A tap on another kind starts over, and a tap on the current one reopens its list of people.
  // For a current kind that names nobody the tap does nothing.
  const choose = async (next: number) => {
    if (next !== type) {
      // The new kind applies at once, before anyone is chosen. Coming back from the list without a
      // choice leaves it with no ids, which finish then refuses.
      setType(next);
      // Those let in under one kind must not turn into those kept out under the other, so the
      // people are dropped with every change of kind.
      setUserIds([]);
      setUsers([]);
      if (namesPeople(next)) choosePeople([]);
    } else if (namesPeople(next)) {
      // Without those chosen so far the new choice would leave them out.
      const known = users ?? (await loadUsers())?.data;
      // The loading failed, so the list stays closed and the ids are kept as they were. Another
      // tap tries again.
      if (!known) return;
      setUsers(known);
      choosePeople(known);
    }
  };

  const finish = () => {
    // Checked by the ids and not by the rows, so people whose names couldn't be loaded still
    // count.
    if (namesPeople(type) && userIds.length === 0) return toast('请选择成员');
    // For the kinds that name nobody an empty list is sent, even if the activity came with ids.
    callback?.({
      activityVisibilityType: type,
      activityVisibilityUser: namesPeople(type) ? userIds : [],
    });
    navigation.goBack();
  };
  // A missing list counts as an empty one, matching the initial state of userIds, so an untouched
  // page has no changes.
  const { leave } = useKeepChanges({
    hasChanges: type !== activityVisibilityType || !isEqual(userIds, activityVisibilityUser ?? []),
    save: finish,
    overlayClose: true,
  });

  // Undefined until the rows are known and empty when nobody is chosen; in both cases the line
  // beneath the title is left out.
  const names = users?.map(({ userNick }) => userNick).join('、');
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="可见成员" goBack={leave} rightRender={() => <HeaderButton onPress={finish} />} />
      <View role="radiogroup" aria-label="可见成员" style={styles.card}>
        {choices.map((choice, i) => {
          const isCurrent = choice === type;
          // The names and the arrow appear on the selected choice alone, and only if it is one
          // that names people.
          const showsPeople = isCurrent && namesPeople(choice);
          return (
            <Pressable
              key={choice}
              role="radio"
              aria-label={getVisibilityStr(choice)}
              aria-checked={isCurrent}
              style={[styles.choice, i > 0 && styles.line]}
              onPress={() => void choose(choice)}
            >
              <View style={styles.mark}>{isCurrent && <Icon name="$radio" size={px(15)} />}</View>
              <View style={styles.texts}>
                <Text style={textStyles.strong}>{getVisibilityStr(choice)}</Text>
                {showsPeople && !!names && (
                  <Text numberOfLines={1} style={textStyles.note}>
                    {names}
                  </Text>
                )}
              </View>
              {showsPeople && <Icon name="$icon_common_back_white" size={px(16)} />}
            </Pressable>
          );
        })}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: px(15),
    paddingHorizontal: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  choice: { minHeight: px(56), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  mark: { width: px(15), height: px(15) },
  texts: { flex: 1, minWidth: 0, gap: px(6) },
});
