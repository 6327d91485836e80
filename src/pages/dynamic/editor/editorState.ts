import type { AtUser } from '@/components/cells/AtUserItem';
import type { AddressInfo } from '@/components/map/Map';
import type { StoredMedia } from '@/components/media/useUploads';
import type { PublishPostParam, TopicRecord } from '@/shared/api/types';

/** What can be linked to a post. */
export const ExtraInfoType = { Activity: 0, Community: 1 } as const;

export interface LinkedActivity {
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityTimeStr: string;
}

export interface LinkedCommunity {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
}

export type ExtraInfo =
  | { dataType: typeof ExtraInfoType.Activity; data: LinkedActivity }
  | { dataType: typeof ExtraInfoType.Community; data: LinkedCommunity };

declare module '@/services/eventBus' {
  interface AppEvents {
    /** An activity or a community was chosen, to be linked to the post that is being written. */
    addExtraInfo: ExtraInfo;
  }
}

export type ChosenTopic = Pick<TopicRecord, 'id' | 'topicName'> & { isNew?: boolean };

export const MOST_BYTES = 900;

/** A created topic has no id yet, so only the name tells it from another. */
export const isSameTopic = (one: ChosenTopic, other: ChosenTopic) =>
  one.id === other.id && one.topicName === other.topicName;

export interface Draft {
  text: string;
  atUser: AtUser[];
  topic: ChosenTopic[];
  address?: AddressInfo;
  extra?: ExtraInfo;
}

/** The text as it is sent: a mention stands in it as "{id}". Where one nickname begins another, the longer one goes first. */
function contentOf({ text, atUser }: Draft) {
  const longestFirst = [...atUser].sort((a, b) => (b.userNick?.length ?? 0) - (a.userNick?.length ?? 0));
  return longestFirst.reduce(
    (content, { userId, userNick }) => content.replace(`@${userNick}`, () => `{${userId}}`),
    text.trim(),
  );
}

export function publishBodyOf(draft: Draft, media: readonly StoredMedia[]): PublishPostParam {
  const { atUser, topic, address, extra } = draft;
  const [longitude = 0, latitude = 0] = address?.location.split(',').map(Number.parseFloat) ?? [];
  const isActivity = extra?.dataType === ExtraInfoType.Activity;
  return {
    activityId: isActivity ? extra.data.activityId : null,
    atFriendsIds: atUser.map(({ userId }) => userId),
    communityId: extra && !isActivity ? extra.data.communityId : null,
    picOrVideoFile: media.map(({ width, height, url, coverUrl, type, playableDuration = 0 }, fileOrder) => ({
      fileHeight: Math.trunc(height),
      fileWidth: Math.trunc(width),
      fileUrl: url,
      videoCoverUrl: coverUrl,
      fileType: Number(type === 'video'),
      fileOrder,
      videoTime: Math.floor(playableDuration),
    })),
    postContent: contentOf(draft),
    postLocation: address?.name ?? '',
    postLatitude: latitude || 0,
    postLongitude: longitude || 0,
    topicIds: topic.flatMap(({ id, isNew }) => (isNew ? [] : [id])),
    topicName: topic.flatMap(({ topicName, isNew }) => (isNew ? [topicName] : [])),
  };
}
