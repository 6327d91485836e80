import { CommonActions, type NavigationContainerRef } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { useDialog } from '@/components/overlays/useDialog';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import type { PageParams } from '@/navigation/params';
import { restartTabs, untilTabs } from '@/navigation/restartTabs';
import type { OpenedNotification, Push } from '@/platform/push/types';
import { systemName } from '@/platform/system';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { appGlobals } from '@/services/storage/appGlobals';
import { signInState, UserType } from '@/services/storage/signInState';

const ALIAS_DELAY_MS = 20_000;
const ALIAS_TRY_AGAIN = 6014;
const ALIAS_TOO_MANY_TAGS = 6027;

type Container = NavigationContainerRef<PageParams>;

/** Registers the device for push while somebody is signed in, and leads an opened notification to its messages. */
export function useJPush(container: Container) {
  const [push, setPush] = useState<Push>();
  const userId = useAtomValue(globalAtoms.UserId);
  const isSignedIn = useAtomValue(globalAtoms.signedInAtom);
  const appState = useAtomValue(globalAtoms.currentStateAtom);
  const open = useOpenedNotification(container);

  useAppEvent('privacy_check', ({ hasPermission }) => {
    if (hasPermission) void import('@/platform/push').then((module) => setPush(module.push));
  });

  useEffect(() => {
    if (push && !isSignedIn) push.deleteAlias();
    if (!push || !isSignedIn || userId === -1) return;
    let aliasTimer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const armAlias = () => {
      clearTimeout(aliasTimer);
      // An answer can come after the sign-out: this phone then no longer hears for the user.
      if (isOver) return;
      aliasTimer = setTimeout(() => push.setAlias(String(userId)), ALIAS_DELAY_MS);
    };
    const stopNotifications = push.onNotification((notification) => open.current(notification));
    const stopResults = push.onAliasResult(async (code) => {
      if (code === ALIAS_TRY_AGAIN) armAlias();
      if (code === ALIAS_TOO_MANY_TAGS && isOk(await apiCatalogue.deleteTags())) armAlias();
    });
    void push.getRegistrationID().then((regId) => {
      const frame = {
        msgType: 'TYPE_JPUSHID',
        msgSubType: 'TYPE_UPDATE_JPUSHID',
        msgData: { regId, equipment: systemName },
      };
      appGlobals.socket?.send(JSON.stringify(frame));
    });
    armAlias();
    return () => {
      isOver = true;
      clearTimeout(aliasTimer);
      stopNotifications();
      stopResults();
    };
  }, [push, userId, isSignedIn, open]);

  useEffect(() => {
    if (appState === 'active') push?.clearBadge();
  }, [push, appState]);
}

function useOpenedNotification(container: Container) {
  const { dialogShow, dialogHide } = useDialog();
  const { loadingShow, loadingHide } = useLoading();
  const { toastWarn } = useToast();

  /** That of the side on which the user is. */
  const navigator = { getState: container.getRootState, dispatch: container.dispatch };
  /** Leads to the message tab, whatever lies over it and whether its tabs are drawn yet or not. */
  const openMessages = (tabs: 'Tab' | 'MainTab', params?: object) =>
    container.dispatch(CommonActions.navigate(tabs, { screen: 'Message', params }, { pop: true }));

  const switchCommunity = async (communityId: number) => {
    loadingShow();
    const reply = await apiCatalogue.getSwitchInfoByCommunityId({ communityId });
    if (isOk(reply)) {
      await appStore.set(globalAtoms.CommunityToB, reply.data);
      await restartTabs(navigator, { screen: 'Message' });
    } else {
      toastWarn('切换失败，请手动切换！');
    }
    loadingHide();
  };

  const ask = (title: string, comfirm: () => void) =>
    dialogShow({
      title,
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        comfirm();
      },
    });

  const switchToUser = async (params: object) => {
    await appStore.set(globalAtoms.UserType, UserType.USER);
    if (await untilTabs('Tab', navigator)) openMessages('Tab', params);
  };

  const openForUser = (identity: number, isChat: boolean) => {
    const params = { CmessageTopBarIndex: isChat ? 1 : 0 };
    if (identity === UserType.USER) openMessages('Tab', params);
    else ask('该消息需要切换为参与者身份进行查看。', () => void switchToUser(params));
  };

  const openForBusiness = (identity: number, communityId: number | undefined) => {
    if (identity === UserType.MANAGE && appStore.get(globalAtoms.CommunityToB)?.communityId === communityId)
      return openMessages('MainTab');
    const title =
      identity === UserType.USER
        ? '该消息需要切换为发布着身份进行查看。'
        : '该消息需要切换到另一个圈子进行查看。';
    ask(title, () => {
      if (communityId === undefined) return;
      // The stored side, as a change to the user side may be under way by now.
      if (signInState.userType === UserType.USER) void appStore.set(globalAtoms.UserType, UserType.MANAGE);
      void switchCommunity(communityId);
    });
  };

  const open = ({ notificationEventType, extras = {} }: OpenedNotification) => {
    const { jPushClientType, jPushMsgType, communityId } = extras;
    const identity = appStore.get(globalAtoms.UserType);
    if (notificationEventType !== 'notificationOpened') return;
    if (jPushMsgType !== 'TYPE_CHAT' && jPushMsgType !== 'TYPE_NOTIFY') return;
    if (identity !== UserType.USER && identity !== UserType.MANAGE) return;
    if (jPushClientType === 'TYPE_CUSTOMER') openForUser(identity, jPushMsgType === 'TYPE_CHAT');
    // The push service turns numbers into text.
    if (jPushClientType === 'TYPE_BUSINESS')
      openForBusiness(identity, communityId === undefined ? undefined : Number(communityId));
  };
  const latest = useRef(open);
  latest.current = open;
  return latest;
}
