import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { tellCollected } from '@/components/cells/ActivityCell/useCollect';
import type { CommunityJoinSheetHandle } from '@/components/overlays/CommunityJoinSheet';
import { useFollow } from '@/components/overlays/useFollow';
import { useLoading } from '@/components/overlays/useLoading';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useChat } from '@/hooks/useChat';
import { onceDrawn } from '@/hooks/useWhenDrawn';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { getLocationSoon } from '@/services/location';
import { storageService } from '@/services/storage/storageService';
import type {
  ActivityBottomInfo,
  ActivityCommunityInfo,
  ActivityCurrentUserInfo,
  ActivityDetailInfo,
  ActivityMultipleTab,
  ApiResult,
  ReplyOf,
} from '@/shared/api/types';
import { type ChosenTicket, chooseTicket, withChoice } from './tickets';

export interface ActivityHomeParams {
  activityId: number;
  communityId?: number;
  isMultiple?: boolean;
  /** The partner through which the user came. */
  uniteCommunityId?: number;
  /** Set when the page was opened from a share. */
  shareUserId?: number;
}

type Questions = ReplyOf<'getActivityQuestion'>;

const SWITCH_REST_MS = 500;
/** Name and price come first; the page asks for what stands below them once they are drawn, or so much later. */
const FACTS_FIRST_MS = 300;
const TOGETHER_MS = 20;

export const timeDelay = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Hands the answers on together, once the last is there or soon after the first: they are drawn at once. */
function together<Calls extends Promise<unknown>[]>(...calls: Calls): Calls {
  const soon = Promise.race(calls).then(() => timeDelay(TOGETHER_MS));
  const ready = Promise.race([Promise.all(calls), soon]);
  return calls.map((call) => ready.then(() => call)) as Calls;
}

/** Asks for what decides whether somebody comes. */
const askFacts = (activityId: number) =>
  together(
    apiCatalogue.getActivityInfo({ activityId }),
    apiCatalogue.getActivityCurrentUserInfo({ activityId }),
    apiCatalogue.getActivityBottomInfo({ activityId }),
  );

/** What an activity's page shows, and what its sections can do. */
export function useActivity({
  activityId: firstId,
  communityId,
  isMultiple = false,
  ...route
}: ActivityHomeParams) {
  const { uniteCommunityId, shareUserId } = route;
  const navigation = useNavigation();
  const { toast, toastError, toastWarn } = useToast();
  const { loadingShow, loadingHide } = useLoading();
  const { request } = useRequest();
  const { jumpToChatCToB } = useChat();

  const [activityId, setActivityId] = useState(firstId);
  const [activityInfo, setActivityInfo] = useState<Partial<ActivityDetailInfo>>({});
  const [activityCurrentUserInfo, setCurrentUserInfo] = useState<Partial<ActivityCurrentUserInfo>>({});
  const [boughtTicketInfo, setBoughtTicketInfo] = useState<Partial<ActivityBottomInfo>>({});
  const [questions, setQuestions] = useState<Partial<Questions>>({});
  const [communityInfo, setCommunityInfo] = useState<Partial<ActivityCommunityInfo>>({});
  const [multiple, setMultiple] = useState<ActivityMultipleTab[]>([]);
  const [ticketList, setTicketList] = useState<ChosenTicket[]>([]);
  const [isFrozen, setIsFrozen] = useState(false);
  /** What the page can't be drawn without didn't come. */
  const [hasFailed, setHasFailed] = useState(false);

  const communityJoinRef = useRef<CommunityJoinSheetHandle>(null);
  /** The session that the user has chosen last: answers for another one come too late. */
  const shown = useRef(firstId);
  const lastSwitch = useRef(0);
  /** On their way while the page itself is still being drawn. */
  const [firstFacts] = useState(() => askFacts(firstId));

  /** `clear` takes away what another session has left where no answer came. */
  const take = async <Data>(
    id: number,
    call: Promise<ApiResult<Data> | undefined>,
    use: (data: Data) => void,
    clear?: () => void,
  ) => {
    const reply = await call;
    if (id !== shown.current) return;
    if (isOk(reply)) return use(reply.data);
    if (reply) toastError(reply.msg);
    clear?.();
  };

  const fail = () => {
    setActivityInfo({});
    setHasFailed(true);
  };

  const checkBlocked = async (id: number) => {
    const reply = await apiCatalogue.getActivityBlackStatus({ activityId: id });
    if (id !== shown.current || !isOk(reply) || !reply.data.status) return;
    toastWarn('您已被该圈子设置了查看权限，无法查看或报名该活动。');
    if (typeof shareUserId === 'number') navigation.navigate('Tab');
    else navigation.goBack();
  };

  const loadFacts = (id: number, [info, standing, sale] = askFacts(id)) => [
    take(id, info, setActivityInfo, fail),
    take(id, standing, setCurrentUserInfo, () => setCurrentUserInfo({})),
    take(id, sale, setBoughtTicketInfo, () => setBoughtTicketInfo({})),
  ];

  const loadRest = (id: number) => {
    const [asked, holder] = together(
      apiCatalogue.getActivityQuestion({ activityId: id }),
      apiCatalogue.getActivityCommunityInfo({ activityId: id, uniteCommunityId }),
    );
    return [
      checkBlocked(id),
      take(id, asked, setQuestions, () => setQuestions({})),
      take(id, holder, setCommunityInfo),
    ];
  };

  const loadSessions = async () => {
    const place = await getLocationSoon();
    const { city: cityName, longitude, latitude } = place ?? {};
    await take(
      shown.current,
      apiCatalogue.getActivityMultipleTab({ activityId: firstId, cityName, longitude, latitude }),
      setMultiple,
      fail,
    );
  };

  const load = useMemoizedFn(async (facts?: ReturnType<typeof askFacts>) => {
    const id = shown.current;
    setHasFailed(false);
    const loaded = Promise.all(loadFacts(id, facts));
    if (isMultiple && multiple.length === 0) void loadSessions();
    const drawn = loaded.then(() => new Promise<void>(onceDrawn));
    await Promise.race([drawn, timeDelay(FACTS_FIRST_MS)]);
    if (id === shown.current) void loadRest(id);
    const reply = await apiCatalogue.isFrozen({ communityId: uniteCommunityId ?? 0 });
    if (isOk(reply)) setIsFrozen(reply.data);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => {
    void load(firstFacts);
    return () => {
      shown.current = Number.NaN;
      loadingHide();
    };
  }, []);

  // Whoever comes back from a sign-up is not asked to sign up again.
  const updateStanding = useMemoizedFn(() => {
    const id = shown.current;
    void take(id, apiCatalogue.getActivityInfo({ activityId: id }), setActivityInfo);
    void take(id, apiCatalogue.getActivityCurrentUserInfo({ activityId: id }), setCurrentUserInfo);
    void take(id, apiCatalogue.getActivityBottomInfo({ activityId: id }), setBoughtTicketInfo);
  });
  useEffect(() => eventBus.on('UpdateOrderList', updateStanding), [updateStanding]);

  const updateMultipleActivity = useMemoizedFn(async (id: number) => {
    if (id === shown.current) return;
    shown.current = id;
    const thisSwitch = ++lastSwitch.current;
    setActivityId(id);
    setTicketList([]);
    loadingShow();
    await Promise.all([...loadFacts(id), ...loadRest(id)]);
    await timeDelay(SWITCH_REST_MS);
    // With quick taps the overlay stays until the last chosen session is there.
    if (thisSwitch === lastSwitch.current) loadingHide();
  });

  /**
   * Resolves with whether there is something to choose from. An update of a list that is in sight leaves the codes that
   * were typed, and is silent when it fails.
   */
  const getTicketList = useMemoizedFn(async ({ isUpdate = false } = {}) => {
    const id = shown.current;
    const reply = await apiCatalogue.getActivitySaleTicketList({ activityId: id });
    if (id !== shown.current) return false;
    if (isOk(reply)) setTicketList((held) => chooseTicket(reply.data, held, isUpdate));
    else if (!isUpdate) toastError(reasonOf(reply));
    return isOk(reply) || ticketList.length > 0;
  });

  const selectTicket = useMemoizedFn((ticketId: number, count?: number, ticketCode?: string) =>
    setTicketList((held) => withChoice(held, ticketId, count, ticketCode)),
  );

  const linkActivity = useMemoizedFn(async () => {
    const isInterest = !activityCurrentUserInfo.beFavorited;
    const id = shown.current;
    const call = () => apiCatalogue.updateActivityInterestStatus({ activityId: id, isInterest });
    const onSuccess = () => tellCollected(id, isInterest);
    if (await request(call, { withoutOverlay: true, onSuccess }))
      toast(isInterest ? '收藏成功' : '已取消收藏');
  });
  useEffect(
    () =>
      eventBus.on('collect', ({ activityId: id, collectStatus }) => {
        if (id === shown.current) setCurrentUserInfo((known) => ({ ...known, beFavorited: collectStatus }));
      }),
    [],
  );

  const { follow } = useFollow(communityInfo, (question, joinTips) =>
    communityJoinRef.current?.open(question, joinTips),
  );
  const subscribeCommunnity = useMemoizedFn(follow);
  // By the button, by an answer to the community's question, or on the community's own page.
  useEffect(
    () =>
      eventBus.on('follow', ({ communityId: id, membershipStatusId }) =>
        setCommunityInfo((known) =>
          known.communityId === id ? { ...known, communityMembershipStatus: membershipStatusId } : known,
        ),
      ),
    [],
  );

  const chatWithCommunity = useMemoizedFn(() => {
    const { communityId: id, communityName = '', communityProfilePictureUrl = '' } = communityInfo;
    if (id === undefined) return;
    jumpToChatCToB(storageService.userInfo, {
      communityId: id,
      communityName,
      communityProfilePictureUrl,
      officalCommunityFlag: false,
    });
  });

  return {
    activityId,
    activityInfo,
    hasFailed,
    retry: () => void load(),
    communityId,
    communityInfo,
    isMultiple,
    multiple,
    activityQuestions: questions.questionList,
    activityQuestionNum: questions.questionNum ?? 0,
    activityCurrentUserInfo,
    boughtTicketInfo,
    ticketList,
    isFrozen,
    uniteCommunityId,
    communityJoinRef,
    updateMultipleActivity,
    subscribeCommunnity,
    linkActivity,
    getTicketList,
    selectTicket,
    chatWithCommunity,
  };
}
