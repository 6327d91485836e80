/*
 * Ties push notifications to the signed-in user and turns a tap on one into navigation. The push
 * module is loaded only after `privacy_check` reports permission; from then on each change of user
 * or sign-in state ends the old listeners and sets up new ones. An opened notification is sorted
 * by the side it is meant for, and a dialog asks before the side or the community changes.
 */
import { type NavigationContainerRef, TabActions } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { useDialog } from '@/hooks/useDialog';
import { useLoading } from '@/hooks/useLoading';
import { useToast } from '@/hooks/useToast';
import type { PageParams } from '@/navigation/params';
import type { OpenedNotification, Push } from '@/platform/push/types';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { appGlobals } from '@/services/storage/appGlobals';
import { UserType } from '@/services/storage/signInState';

const ALIAS_DELAY_MS = 20_000;
const JUMP_DELAY_MS = 400;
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

  useEffect(
    () =>
      eventBus.on('privacy_check', ({ hasPermission }) => {
        if (hasPermission) void import('@/platform/push').then((module) => setPush(module.push));
      }),
    [],
  );

  useEffect(() => {
    if (!push) return;
    if (!isSignedIn) return push.deleteAlias();
    // The id -1 stands for no known user, so no alias is made from it.
    if (userId === -1) return;
    let aliasTimer: ReturnType<typeof setTimeout>;
    // Keeps one timer at most: arming again starts the 20 seconds anew, and the cleanup stops a
    // timer that belongs to a former user.
    const armAlias = () => {
      clearTimeout(aliasTimer);
      aliasTimer = setTimeout(() => push.setAlias(String(userId)), ALIAS_DELAY_MS);
    };
    // Reads `open.current` at the moment of the tap, so the listener need not be renewed at each
    // render.
    const stopNotifications = push.onNotification((notification) => open.current(notification));
    const stopResults = push.onAliasResult(async (code) => {
      if (code === ALIAS_TRY_AGAIN) armAlias();
      // Tags are deleted first, and the alias is tried again only if the server confirms that.
      if (code === ALIAS_TOO_MANY_TAGS && isOk(await apiCatalogue.deleteTags())) armAlias();
    });
    void push.getRegistrationID().then((regId) => {
      const frame = {
        msgType: 'TYPE_JPUSHID',
        msgSubType: 'TYPE_UPDATE_JPUSHID',
        msgData: { regId, equipment: Platform.OS },
      };
      appGlobals.socket?.send(JSON.stringify(frame));
    });
    armAlias();
    return () => {
      clearTimeout(aliasTimer);
      stopNotifications();
      stopResults();
    };
  }, [push, userId, isSignedIn, open]);

  // Runs when the app comes to the front, and also when the push module arrives while the app is
  // already there.
  useEffect(() => {
    if (appState === 'active') push?.clearBadge();
  }, [push, appState]);
}

function useOpenedNotification(container: Container) {
  const { dialogShow, dialogHide } = useDialog();
  const { loadingShow, loadingHide } = useLoading();
  const { toastWarn } = useToast();

  const jumpToMessages = (params?: object) => container.dispatch(TabActions.jumpTo('Message', params));

  // Fetches the community's data before anything changes, so a failed request leaves side,
  // community and page as they were and only warns. On success the navigation history is replaced,
  // so going back does not lead to pages of the former community.
  const switchCommunity = async (communityId: number) => {
    loadingShow();
    const reply = await apiCatalogue.getSwitchInfoByCommunityId({ communityId });
    if (isOk(reply)) {
      // The tabs exist only once the community is set.
      await appStore.set(globalAtoms.CommunityToB, reply.data);
      container.reset({ index: 0, routes: [{ name: 'MainTab' }] });
      jumpToMessages();
    } else {
      toastWarn('切换失败，请手动切换！');
    }
    loadingHide();
  };

  // A tap beside the dialog does not close it; the dialog is hidden before the action, which may
  // show its own loading sign.
  const ask = (title: string, comfirm: () => void) =>
    dialogShow({
      title,
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        comfirm();
      },
    });

  const openForUser = (isChat: boolean) => {
    // Index 1 opens the chats, 0 the notices.
    const params = { CmessageTopBarIndex: isChat ? 1 : 0 };
    if (appStore.get(globalAtoms.UserType) === UserType.USER) {
      container.navigate('Tab');
      jumpToMessages(params);
      return;
    }
    ask('该消息需要切换为参与者身份进行查看。', () => {
      void appStore.set(globalAtoms.UserType, UserType.USER);
      setTimeout(() => jumpToMessages(params), JUMP_DELAY_MS);
    });
  };

  // The id comes from `Number`, so a missing one is NaN. Like 0 it counts as none, and confirming
  // then changes nothing.
  const openForBusiness = (communityId: number) => {
    const go = () => {
      if (communityId) void switchCommunity(communityId);
    };
    if (appStore.get(globalAtoms.UserType) === UserType.USER) {
      ask('该消息需要切换为发布着身份进行查看。', () => {
        if (communityId) void appStore.set(globalAtoms.UserType, UserType.MANAGE);
        go();
      });
    } else if (appStore.get(globalAtoms.CommunityToB)?.communityId === communityId) {
      container.navigate('MainTab');
      jumpToMessages();
    } else {
      ask('该消息需要切换到另一个圈子进行查看。', go);
    }
  };

  // Without `extras` the message type is undefined, so the notification is ignored.
  const open = ({ notificationEventType, extras }: OpenedNotification) => {
    const { jPushClientType, jPushMsgType, communityId } = extras ?? {};
    if (notificationEventType !== 'notificationOpened') return;
    if (jPushMsgType !== 'TYPE_CHAT' && jPushMsgType !== 'TYPE_NOTIFY') return;
    if (jPushClientType === 'TYPE_CUSTOMER') openForUser(jPushMsgType === 'TYPE_CHAT');
    if (jPushClientType === 'TYPE_BUSINESS') openForBusiness(Number(communityId));
  };
  // Refreshed at each render, while the ref itself stays the same and so never restarts the effect
  // that uses it.
  const latest = useRef(open);
  latest.current = open;
  return latest;
}
