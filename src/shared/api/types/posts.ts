import type { ActivityListItem, UserRow } from './records';

export const FileType = { PICTURE: 0, VIDEO: 1 } as const;

export interface PostFile {
  fileUrl: string;
  /** A `FileType`. */
  fileType: number;
  /** In pixels; 0 when it isn't known. */
  fileWidth: number;
  fileHeight: number;
  videoCoverUrl?: string;
  /** The position in the post. */
  fileOrder?: number;
  /** Whole seconds. */
  videoTime?: number;
}

export interface PostCommunity {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  officalCommunityFlag: boolean;
}

export interface PostActivity {
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityTimeStr: string;
  /** The activity has several sessions. */
  multiStatus: boolean;
  activityCommunityId: number;
}

export interface PostMention {
  userId: number;
  userNick: string;
}

/** A post as every list sends it. */
export interface DynamicInfo
  extends Pick<UserRow, 'userId' | 'userNick' | 'userAvatarUrl' | 'userSex' | 'verified' | 'extUserInfo'> {
  postId: number;
  createPostDateStr: string;
  /** 0 by a user, 1 by a community. */
  releaseType: number;
  postCommunityInfo?: PostCommunity;
  officalCommunityFlag: boolean;
  /** Who published it in the community's name. */
  postCommunityUserInfo?: { userNick: string; userAvatarUrl: string };
  postContent: string;
  /** A `PostMedia`. */
  postContentType: number;
  postFiles: PostFile[];
  postMention: PostMention[];
  /** `hotTopic` 0 is no hot one. */
  topics: { topicId: number; topic: string; hotTopic: number }[];
  postActivityInfo?: PostActivity;
  postLocation: string;
  postLongitude: number;
  postLatitude: number;
  isLiked: boolean;
  likedNum: number;
  commentNum: number;
  sharedNum: number;
  /** An article that a search found with the post. */
  articleTitle?: string;
  articleContent?: string;
  articlePicture?: string;
}

/** A community's own list names the community beside the post. */
export type CommunityDynamicInfo = DynamicInfo & Partial<PostCommunity>;

/** Heads the posts of one day. */
export interface TrackDate {
  date: string;
  month: string;
  /** Empty for the current year. */
  year: string;
  postId?: undefined;
}

export interface TopicRecord {
  id: number;
  topicName: string;
  topicUrl: string;
  interaction: number;
}

/** A post on its topic's page. */
export interface TopicPost {
  postId: number;
  fileUrl?: string;
  postContent: string;
  userAvatarUrl: string;
  userNick: string;
  isLiked: boolean;
  likedNum: number;
}

export interface PostComment {
  rowId: number;
  postId: number;
  userId: number;
  userNick: string;
  userAvatarUrl: string;
  commentContent: string;
  atFriendList: PostMention[];
  createTime: number;
  createTimeStr: string;
  isLiked: boolean;
  likedNum: number;
  isDelete: boolean;
  childCommentCount: number;
  repliedUserId: number | null;
  repliedUserNick: string;
  commentStatus: number;
}

export interface PublishPostParam {
  activityId: number | null;
  atFriendsIds: number[];
  communityId: number | null;
  picOrVideoFile: PostFile[];
  /** A mention stands in it as "{id}". */
  postContent: string;
  postLocation: string;
  postLatitude: number;
  postLongitude: number;
  topicIds: number[];
  /** New topics. */
  topicName: string[];
  releaseType?: number;
  /** Its name: sent again under the same one, it is there once. */
  uuid?: string;
}

export interface AddPostCommentBody {
  postId: number | null;
  commentContent: string;
  atUserList: number[];
  commentParentId: number | null;
  commentTopParentId: number | null;
  repliedUserId: number | null;
  /** Its name: sent again under the same one, it is there once. */
  uuid?: string;
}

export interface PostsReplies {
  /** The id of the new post. */
  publishPost: number;
  cancelPublishPost: undefined;
  delPost: undefined;
  getPostById: DynamicInfo;
  findInFollowedAndRecommend: DynamicInfo[];
  getCommunityDynamicList: CommunityDynamicInfo[];
  getCommunityBusinessPost: DynamicInfo[];
  getTrack: (DynamicInfo | TrackDate)[];
  postUnbindPost: undefined;
  dynamicLike: undefined;
  likePostComment: undefined;
  addPostComment: { id: number; createTime: number; createTimeStr: string };
  getPostComments: { commentList?: PostComment[]; commentTotal: number; likeTotal: number };
  getPostChildComments: PostComment[];
  getHotTopic: TopicRecord[];
  getTopicList: TopicRecord[];
  getTopicDetail: TopicRecord;
  getTopicPostList: TopicPost[];
  getActivityPostList: ActivityListItem[];
}

export interface PostsBodies {
  publishPost: PublishPostParam;
  addPostComment: AddPostCommentBody;
}
