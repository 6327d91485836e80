import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useAtomValue } from 'jotai';
import { storeFrame } from '@/components/media/storeFrame';
import { useLoading } from '@/components/overlays/useLoading';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useChat } from '@/hooks/useChat';
import { wechat } from '@/platform/wechat';
import { globalAtoms } from '@/services/atoms';
import type { ShareOptions } from '@/services/chat/sendToFriend';
import type { ActivityShareCard, ArticleCard, CommunityShareCard } from '@/services/chat/shareCards';
import { shareSettings } from '@/services/config';
import { signInState } from '@/services/storage/signInState';
import { ChatType, type DynamicInfo, PostMedia, type UserRow } from '@/shared/api/types';
import { DynamicPoster } from './DynamicPoster';
import { goToWeChat } from './goToWeChat';
import { ReportType } from './reportTypes';
import { thumbnailOf } from './thumbnail';
import type { ShareBoardActions } from './types';

/** What the community's page knows of it. */
export interface SharedCommunity extends Partial<CommunityShareCard> {
  communityBackgroundPictureUrl?: string;
  communityAnnouncement?: string;
  communityOverview?: string;
  communityTags?: string[];
  memberNumber?: number;
  userNick?: string;
  userAvatarurl?: string;
}

export interface SharedActivity extends Partial<ActivityShareCard> {
  communityName?: string;
  communityPosterUrl?: string;
}

export const { wxMiniProgramName } = shareSettings;

/** Where in a video the picture for its card is taken. */
const FRAME_MS = 10_000;
/** Of a board without the row of contacts. */
const LOW = px(172);

export const sendCard = (title: string, thumbImageUrl: string) => {
  const card = {
    webPageUrl: 'http',
    userName: wxMiniProgramName,
    miniProgramType: 0,
    title,
    description: title,
    thumbImageUrl,
    path: '/pages/home/home',
    scene: '',
  };
  goToWeChat(wechat.shareMiniProgram(card));
};

const cardOf = ({ isFriend, ...contact }: UserRow) => {
  const { userId, userNick, userAvatarUrl, userSex, verified, extUserInfo } = contact;
  const strangerMessage = isFriend ? 0 : 1;
  return { userId, userNick, userAvatarUrl, userSex, verified, extUserInfo, strangerMessage };
};

/** Sends to a person, unless the back end is out of reach. */
function useToFriend(send: (options: Required<ShareOptions>) => unknown) {
  const isOnline = useAtomValue(globalAtoms.isOnlineAtom);
  const { toastWarn } = useToast();
  return useMemoizedFn((contact: UserRow, messageContent = '') => {
    if (!isOnline) return toastWarn('网络连接出错');
    const { currentCommunityInfoToB, userType } = signInState;
    void send({
      userInfo: cardOf(contact),
      communityId: currentCommunityInfoToB?.communityId ?? 0,
      isCommunityMsg: userType,
      chatType: ChatType.SINGLE,
      messageContent,
    });
  });
}

// ── Communities

function useCommunityCard(community: SharedCommunity) {
  const navigation = useNavigation();
  const { communityName = '', communityProfilePictureUrl = '' } = community;
  return {
    toWXSession: useMemoizedFn(() => sendCard(`快来加入 ${communityName} 圈子`, communityProfilePictureUrl)),
    createPoster: useMemoizedFn(() =>
      navigation.navigate('CommunityPoster', {
        communityInfo: {
          communityId: community.communityId ?? 0,
          communityName,
          communityAnnouncement: community.communityAnnouncement ?? '',
          communityOverview: community.communityOverview ?? '',
          communityProfilePictureUrl,
          communityBackgroundPictureUrl: community.communityBackgroundPictureUrl ?? '',
          communityTags: community.communityTags ?? [],
          memberNum: community.memberNumber ?? 0,
          userNick: community.userNick ?? '',
          userAvatarurl: community.userAvatarurl ?? '',
        },
      }),
    ),
  };
}

export const useShareCommunity_B = (community: SharedCommunity): ShareBoardActions => ({
  ...useCommunityCard(community),
  height: LOW,
});

export function useShareCommunity(community: SharedCommunity): ShareBoardActions {
  const navigation = useNavigation();
  const chat = useChat();
  const { communityId = 0, communityName = '', communityProfilePictureUrl = '', activityNum = 0 } = community;
  const shared = { communityId, communityName, communityProfilePictureUrl, activityNum };
  return {
    ...useCommunityCard(community),
    toFriend: useToFriend((options) => chat.shareCommunity({ ...options, community: shared })),
    report: useMemoizedFn(() =>
      navigation.navigate('Report', { type: ReportType.community, id: communityId }),
    ),
    reportText: '举报圈子',
  };
}

// ── Activities

const posterOf = (activity: SharedActivity) => ({
  activityId: activity.activityId ?? 0,
  activityName: activity.activityName ?? '',
  activityTimeStr: activity.activityTimeStr ?? '',
  activityPosterUrl: activity.activityPosterUrl ?? '',
  activityMeetLocation: activity.activityMeetLocation ?? '',
  communityPosterUrl: activity.communityPosterUrl ?? '',
  communityName: activity.communityName ?? '',
});

function useActivityText({ activityName = '' }: SharedActivity) {
  const { userNick = '' } = useAtomValue(globalAtoms.UserInfo);
  return `${userNick} 邀请你加入活动 ｜${activityName}`;
}

export function useShareActivity(activity: SharedActivity): ShareBoardActions {
  const navigation = useNavigation();
  const text = useActivityText(activity);
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  const chat = useChat();
  const { activityPosterUrl, activityTimeStr, activityMeetLocation } = posterOf(activity);
  const shared: ActivityShareCard = {
    ...posterOf(activity),
    activityMeetTime: activity.activityMeetTime ?? 0,
    activityFinishTime: activity.activityFinishTime ?? 0,
    isMultiple: activity.isMultiple ?? false,
  };
  return {
    toWXSession: useMemoizedFn(async () => {
      loadingShow();
      const url = await thumbnailOf({ activityPosterUrl, activityTimeStr, activityMeetLocation });
      loadingHide();
      if (url) sendCard(text, url);
      else toastError('分享失败');
    }),
    createPoster: useMemoizedFn(() =>
      navigation.navigate('ActivityPoster', { activityInfo: posterOf(activity) }),
    ),
    toFriend: useToFriend((options) => chat.sharActivity({ ...options, activity: shared })),
    report: useMemoizedFn(() =>
      navigation.navigate('Report', { type: ReportType.activity, id: shared.activityId }),
    ),
    reportText: '举报活动',
  };
}

export function useShareActivity_B(activity: SharedActivity): ShareBoardActions {
  const navigation = useNavigation();
  const text = useActivityText(activity);
  const community = useAtomValue(globalAtoms.CommunityToB);
  const activityInfo = posterOf({
    ...activity,
    communityPosterUrl: community?.communityProfilePictureUrl,
    communityName: community?.communityName,
  });
  return {
    toWXSession: useMemoizedFn(() => sendCard(text, activityInfo.activityPosterUrl)),
    createPoster: useMemoizedFn(() => navigation.navigate('ActivityPoster', { activityInfo })),
    height: LOW,
  };
}

// ── Posts

export function useShareDynamic(post: Partial<DynamicInfo> = {}): ShareBoardActions {
  const navigation = useNavigation();
  const { loadingShow, loadingHide } = useLoading();
  const chat = useChat();
  const { postId = 0, userNick = '', postContent = '', postContentType = 0 } = post;
  const file = post.postFiles?.[0];

  const pictureOf = async () => {
    if (!file) return undefined;
    if (postContentType === PostMedia.PICTURES) return file.fileUrl;
    if (postContentType !== PostMedia.VIDEO) return undefined;
    loadingShow();
    const frame = await storeFrame(file.fileUrl, FRAME_MS);
    loadingHide();
    return frame;
  };
  const covers: Record<number, string | undefined> = {
    [PostMedia.PICTURES]: file?.fileUrl,
    [PostMedia.VIDEO]: file?.videoCoverUrl,
  };
  const shared = {
    postId,
    userNick,
    userAvatarUrl: post.userAvatarUrl ?? '',
    postContent,
    postContentType,
    fileUrl: covers[postContentType] ?? '',
  };
  return {
    toWXSession: useMemoizedFn(async () =>
      sendCard(`${userNick}的动态｜${postContent}`, (await pictureOf()) ?? shareSettings.defaultPostPicture),
    ),
    createPoster: useMemoizedFn(() => DynamicPoster.show(post as DynamicInfo)),
    toFriend: useToFriend((options) => chat.shareDynamic({ ...options, dynamic: shared })),
    report: useMemoizedFn(() => navigation.navigate('Report', { type: ReportType.dynamic, id: postId })),
    reportText: '举报动态',
  };
}

export const useShareDynamic_B = (post: Partial<DynamicInfo> = {}): ShareBoardActions => ({
  toWXSession: useMemoizedFn(() => sendCard(`${post.userNick ?? ''}的动态｜动态内容`, '')),
  createPoster: useMemoizedFn(() => DynamicPoster.show(post as DynamicInfo)),
  height: LOW,
});

// ── Articles

export function useShareActivityArticle(tweets: ArticleCard): ShareBoardActions {
  const { shareActivityArticle } = useChat();
  return {
    toFriend: useMemoizedFn((contact: UserRow, messageContent = '') => {
      void shareActivityArticle({
        tweets,
        userInfo: cardOf(contact),
        chatType: ChatType.SINGLE,
        messageContent,
      });
    }),
    height: LOW,
  };
}
