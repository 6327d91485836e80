import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { useOnReturn } from '@/hooks/useOnReturn';
import { onceDrawn } from '@/hooks/useWhenDrawn';
import { useThisPage } from '@/navigation/useThisPage';
import { apiCatalogue, isOk } from '@/services/api';
import { getLocationSoon } from '@/services/location';
import { type ActivityMultipleTab, ActivityStatus, type ReplyOf } from '@/shared/api/types';
import { askFacts, type FactAnswers, firstFacts, type Known, timeDelay, together } from './opening';
import { useFacts } from './useFacts';
import { useOrganiser } from './useOrganiser';
import { useShownSession } from './useShownSession';
import { useTickets } from './useTickets';

export { timeDelay };

export interface ActivityHomeParams {
  activityId: number;
  communityId?: number;
  isMultiple?: boolean;
  /** The partner through which the user came. */
  uniteCommunityId?: number;
  /** Set when the page was opened from a share. */
  shareUserId?: number;
  /** Set when a card was tapped (`useToActivity`). */
  known?: Known;
}

type Questions = ReplyOf<'getActivityQuestion'>;

const isDissolved = (info: Awaited<FactAnswers[0]>) =>
  isOk(info) && info.data.activityStatus === ActivityStatus.DISSOLVED;

const SWITCH_REST_MS = 500;
/** Name and price come first; the page asks for what stands below them once they are drawn, or so much later. */
const FACTS_FIRST_MS = 300;

/** What an activity's page shows, and what its sections can do. */
export function useActivity({
  activityId: firstId,
  communityId,
  isMultiple = false,
  uniteCommunityId,
  shareUserId,
  known,
}: ActivityHomeParams) {
  const navigation = useNavigation();
  const changePage = useThisPage();
  const { toastWarn } = useToast();
  const { loadingShow, loadingHide } = useLoading();

  const session = useShownSession(firstId);
  const { shown, show, take } = session;
  const { takeFacts, ...facts } = useFacts(session, known);
  const { forgetTickets, ...tickets } = useTickets(session);
  const { setCommunityInfo, ...organiser } = useOrganiser();
  const [questions, setQuestions] = useState<Partial<Questions>>({});
  const [multiple, setMultiple] = useState<ActivityMultipleTab[]>([]);
  const [isFrozen, setIsFrozen] = useState(false);
  /** What the page can't be drawn without didn't come. */
  const [hasFailed, setHasFailed] = useState(false);
  const lastSwitch = useRef(0);
  /** On their way while the page itself is still being drawn. */
  const [opening] = useState(() => firstFacts(firstId, known));
  const fail = () => setHasFailed(true);

  const checkBlocked = (isCurrent?: () => boolean) =>
    take(
      apiCatalogue.getActivityBlackStatus({ activityId: shown.current }),
      ({ status }) => {
        if (!status) return;
        toastWarn('您已被该圈子设置了查看权限，无法查看或报名该活动。');
        if (typeof shareUserId === 'number' && navigation.isFocused()) navigation.navigate('Tab');
        else changePage(StackActions.pop());
      },
      { isQuiet: true, isCurrent },
    );

  const loadRest = (isCurrent?: () => boolean) => {
    const activityId = shown.current;
    const [asked, holder] = together(
      apiCatalogue.getActivityQuestion({ activityId }),
      apiCatalogue.getActivityCommunityInfo({ activityId, uniteCommunityId }),
    );
    return [
      checkBlocked(isCurrent),
      take(asked, setQuestions, { clear: () => setQuestions({}), isCurrent }),
      take(holder, setCommunityInfo, { isCurrent }),
    ];
  };

  /** Gives back the sessions, those in the city of the shown one first. */
  const loadSessions = async (isQuiet = false) => {
    const before = multiple.find(({ activityMultipleTimes }) =>
      activityMultipleTimes.some(({ activityId }) => activityId === shown.current),
    );
    const place = await getLocationSoon();
    const { city: cityName, longitude, latitude } = place ?? {};
    const asked = apiCatalogue.getActivityMultipleTab({ activityId: firstId, cityName, longitude, latitude });
    await take(asked, setMultiple, { clear: fail, isQuiet });
    const reply = await asked;
    const cities = isOk(reply) ? reply.data : [];
    const own = cities.filter(({ activityMeetCity }) => activityMeetCity === before?.activityMeetCity);
    return [...own, ...cities].flatMap(({ activityMultipleTimes }) => activityMultipleTimes);
  };

  const load = useMemoizedFn(async (answers: FactAnswers) => {
    const activityId = shown.current;
    noteLoad();
    setHasFailed(false);
    const loaded = Promise.all(takeFacts(answers, fail));
    if (isMultiple && multiple.length === 0) void loadSessions();
    const drawn = loaded.then(() => new Promise<void>(onceDrawn));
    await Promise.race([drawn, timeDelay(FACTS_FIRST_MS)]);
    if (activityId === shown.current) void loadRest();
    const reply = await apiCatalogue.isFrozen({ communityId: uniteCommunityId ?? 0 });
    if (isOk(reply)) setIsFrozen(reply.data);
  });

  useEffect(() => {
    void load(opening);
    return loadingHide;
  }, [load, opening, loadingHide]);

  const retry = () => void load(askFacts(shown.current));
  /**
   * Shows what has changed since, here or elsewhere. What is in sight stays until then, and whoever looks at a session that
   * was called off goes on with another one.
   */
  const renew = useMemoizedFn(async () => {
    if (hasFailed) return retry();
    const isCurrent = noteLoad();
    const activityId = shown.current;
    const answers = askFacts(activityId);
    void Promise.all(loadRest(isCurrent));
    const sessions = isMultiple ? loadSessions(true) : undefined;
    const info = await answers[0];
    if (activityId !== shown.current) return;
    if (isDissolved(info)) {
      const next = (await sessions)?.find(({ activityStatus }) => activityStatus !== ActivityStatus.ENDED);
      if (activityId !== shown.current) return;
      if (next) {
        toastWarn('活动已解散');
        return change(next.activityId, { mayBeGone: false });
      }
    }
    void Promise.all(takeFacts(answers, fail, isCurrent));
  });
  // Whoever comes back from a sign-up is not asked to sign up again.
  const noteLoad = useOnReturn(renew, 'UpdateOrderList');

  const change = async (id: number, { mayBeGone }: { mayBeGone: boolean }) => {
    const before = shown.current;
    const thisSwitch = ++lastSwitch.current;
    show(id);
    forgetTickets();
    loadingShow();
    const answers = askFacts(id);
    const rest = loadRest();
    const info = await answers[0];
    if (thisSwitch !== lastSwitch.current) return;
    if (mayBeGone && isDissolved(info)) {
      toastWarn('活动已解散');
      void loadSessions(true);
      return change(before, { mayBeGone: false });
    }
    await Promise.all([...takeFacts(answers, fail), ...rest]);
    await timeDelay(SWITCH_REST_MS);
    // With quick taps the overlay stays until the last chosen session is there.
    if (thisSwitch === lastSwitch.current) loadingHide();
  };
  /** Shows another session. One that was called off meanwhile leaves the user with the one before. */
  const updateMultipleActivity = useMemoizedFn(async (id: number) => {
    if (id !== shown.current) await change(id, { mayBeGone: true });
  });

  return {
    activityId: session.activityId,
    ...facts,
    ...tickets,
    ...organiser,
    hasFailed,
    retry,
    renew,
    communityId,
    isMultiple,
    multiple,
    activityQuestions: questions.questionList,
    activityQuestionNum: questions.questionNum ?? 0,
    isFrozen,
    uniteCommunityId,
    updateMultipleActivity,
  };
}
