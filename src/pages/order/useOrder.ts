import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useDialog } from '@/components/overlays/useDialog';
import { useLoading } from '@/components/overlays/useLoading';
import { useRequest } from '@/components/overlays/useRequest';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useSocket } from '@/hooks/useSocket';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import {
  type OrderActivityInfo,
  type OrderExtraInfo,
  type OrderInsuranceInfo,
  OrderStatus,
  type OrderStatusTab,
  OrderType,
  type TicketOrderDetail,
} from '@/shared/api/types';
import type { InsuranceLaunchOptions } from './insurance/useInsurance';
import { emitUpdateOrderList } from './orderEvents';
import { useGiveUpTickets } from './useGiveUpTickets';
import { useOrganiserContact } from './useOrganiserContact';

export interface OrderSimple {
  joinGroupId: string;
  activityId: number;
  /** The `OrderType` from which the order was opened. */
  ticketFolderTab: number;
}

interface Insurance {
  insuranceData?: OrderInsuranceInfo['insuranceVO'];
  boughtInsuranceNum: number;
  canBuyInsurance: boolean;
  launchMiniProgramOptions: InsuranceLaunchOptions;
}

export const noInsurance: Insurance = {
  boughtInsuranceNum: 0,
  canBuyInsurance: false,
  launchMiniProgramOptions: {},
};

/** What pages keep of an insurance offer. */
export const insuranceOf = (known: Insurance, offer?: OrderInsuranceInfo): Insurance => {
  if (!offer) return known;
  const { insuranceVO, boughtInsuranceNum, canBuyInsurance, holder, insureds, order, remark } = offer;
  const launchMiniProgramOptions = insuranceVO
    ? { holder, insureds, order, remark, productId: insuranceVO.insuranceCode }
    : known.launchMiniProgramOptions;
  return { insuranceData: insuranceVO, boughtInsuranceNum, canBuyInsurance, launchMiniProgramOptions };
};

interface Options {
  /** The user chooses among the order's tabs. Each load stands behind the loading overlay, and tells why it failed. */
  hasTabs: boolean;
  /** Loads what else the page shows: with the order, and again whenever that loads anew. */
  loadMore?(): void;
}

/** The record of one order, its tabs, and what the user can do with it: what both order pages share. */
export function useOrder(orderSimple: OrderSimple, { hasTabs, loadMore }: Options) {
  const { toast, toastSuccess } = useToast();
  const { loadingShow, loadingHide } = useLoading();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();

  const [orderStatusTab, setOrderStatusTab] = useState<OrderStatusTab[]>([]);
  const [topMenuType, setTopMenuType] = useState<number>(OrderStatus.UNUSED);
  const [activityInfo, setActivityInfo] = useState<Partial<OrderActivityInfo>>({});
  const [orderDetails, setOrderDetails] = useState<TicketOrderDetail[]>([]);
  const [extraInfo, setExtraInfo] = useState<Partial<OrderExtraInfo>>({});
  const [insurance, setInsurance] = useState(noInsurance);
  const [hasFailed, setHasFailed] = useState(false);

  const { activityId, joinGroupId } = orderSimple;
  const folderTab = useRef(orderSimple.ticketFolderTab);
  const contact = useOrganiserContact(activityId, activityInfo.communityId);
  /** The load whose answer counts: the tab that the user has chosen last. */
  const lastLoad = useRef(0);

  useEffect(
    () => () => {
      lastLoad.current = Number.NaN;
      loadingHide();
      dialogHide();
    },
    [loadingHide, dialogHide],
  );

  const getOrderInfo = useMemoizedFn(async (tabCode: number, isQuiet = !hasTabs) => {
    const thisLoad = ++lastLoad.current;
    if (!isQuiet) loadingShow();
    const reply = await apiCatalogue.ticketOrderInfo({ activityId, joinGroupId, tabCode });
    if (thisLoad !== lastLoad.current) return;
    loadingHide();
    setHasFailed(!isOk(reply));
    if (!isOk(reply)) return isQuiet || toast(reasonOf(reply));
    setActivityInfo(reply.data.activityInfo);
    setOrderDetails(reply.data.detailList);
    setExtraInfo(reply.data.extraInfo);
    setInsurance((known) => insuranceOf(known, reply.data.insuranceVO));
  });

  const selectTab = useMemoizedFn((code: number, isQuiet?: boolean) => {
    setTopMenuType(code);
    void getOrderInfo(code, isQuiet);
  });

  /** The tab that the user has opened stays, as long as the order has it. */
  const getOrderTabs = useMemoizedFn(async (isQuiet?: boolean) => {
    const thisLoad = ++lastLoad.current;
    noteLoad();
    if (hasTabs && !isQuiet) loadingShow();
    const reply = await apiCatalogue.orderStatusTabList({ joinGroupId, ticketFolderTab: folderTab.current });
    if (thisLoad !== lastLoad.current) return;
    loadingHide();
    setHasFailed(!isOk(reply));
    if (!isOk(reply)) return isQuiet || toast(reasonOf(reply));
    setOrderStatusTab(reply.data);
    const isOpened = ({ code }: OrderStatusTab) =>
      hasTabs && orderStatusTab.length > 0 && code === topMenuType;
    const shown = reply.data.find(isOpened) ?? reply.data[0];
    if (shown) selectTab(shown.code, isQuiet);
  });

  /** Where nobody has asked for it, a ticket that is being shown stays in sight. */
  const load = useMemoizedFn((isQuiet = false) => {
    if (!joinGroupId || !activityId) return;
    void getOrderTabs(isQuiet);
    void contact.handleGetContactList();
    loadMore?.();
  });
  useEffect(() => load(), [load]);
  const loadAnew = (isQuiet = false) => {
    // The change may have moved the order to another of the folder's tabs.
    folderTab.current = OrderType.ALL;
    load(isQuiet);
  };
  const noteLoad = useOnReturn(() => loadAnew(true));
  useAppEvent('UpdateOrderList', () => loadAnew());

  useSocket({
    // The insurer has answered.
    type: ['TYPE_INTERNAL'],
    onmessage: () => void (joinGroupId && getOrderInfo(topMenuType)),
  });

  const giveUpTickets = useGiveUpTickets();
  /** The page may list several orders for the activity. */
  const handleRefundTickets = useMemoizedFn(
    (ticketRowIds: number[], ofOrder: string, expectsMoney: boolean) =>
      giveUpTickets({ activityId, joinGroupId: ofOrder, ticketRowIds, expectsMoney }),
  );

  /** `done` runs once the user has left the waiting list. */
  const handleExitWaiting = useMemoizedFn((done: () => void) =>
    dialogShow({
      title: '是否退出候补？如有预付金额将原路返还',
      decText: '',
      iconRender: () => null,
      customStyles: { height: px(189) },
      comfirm: async () => {
        dialogHide();
        const hasLeft = await request(() => apiCatalogue.quitWaiting({ activityId, joinGroupId }));
        emitUpdateOrderList();
        if (!hasLeft) return;
        toastSuccess('退出候补成功');
        done();
      },
    }),
  );

  return {
    orderSimple,
    /** Nothing of the order has come yet, and nothing will unless it is asked for again. */
    isMissing: hasFailed && !activityInfo.activityId,
    retry: () => void getOrderTabs(),
    orderStatusTab,
    topMenuType,
    selectTab,
    activityInfo,
    orderDetails,
    extraInfo,
    ...insurance,
    communityName: contact.communityName,
    handleShowContact: contact.handleShowContact,
    handleRefundTickets,
    handleExitWaiting,
  };
}

export type Order = ReturnType<typeof useOrder>;
