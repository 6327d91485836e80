import type {
  AddPostCommentBody,
  Bodies,
  BusinessNoticeSetting,
  CustomerSetting,
  PostFile,
  SendMessageBody,
} from '../../src/shared/api/types';
import {
  flag,
  latitude,
  list,
  longitude,
  maybe,
  number,
  numberUpTo,
  orNull,
  type Reads,
  record,
  text,
  textUpTo,
} from '../base/reads';
import { authoringBodies, customQuestion } from './authoring';
import { managerBodies } from './manager';
import { merchantBodies } from './merchant';
import { operationsBodies } from './operations';

const postFile = record<PostFile>({
  fileUrl: text,
  fileType: number,
  fileWidth: number,
  fileHeight: number,
  videoCoverUrl: maybe(text),
  fileOrder: maybe(number),
  videoTime: maybe(number),
});

const readSession = {
  activityMeetTime: maybe(number),
  activityFinishTime: maybe(number),
  activityMeetLocation: maybe(text),
};

/** A picture in a chat is drawn as large as its sender says. */
const MOST_PIXELS = 10_000;

const ticketRows = { activityId: number, ticketRowIds: list(number) };

/** What each function that sends a JSON body takes: its handler sees nothing else. */
export const bodies = {
  userRegister: record({
    mobilePhone: text,
    userAvatarUrl: text,
    userBirthday: text,
    userNick: text,
    userSex: text,
    userConstellation: text,
    smsCode: text,
    appOpenid: maybe(text),
    wxUnionid: maybe(text),
    appleId: maybe(text),
  }),
  sendChatMeessage: record<SendMessageBody>({
    uuid: text,
    roomId: text,
    chatType: number,
    isCommunityMsg: number,
    messageContentType: number,
    messageContent: textUpTo(5000),
    strangerMessage: number,
    shareId: maybe(number),
    fileUrl: maybe(text),
    fileType: maybe(number),
    fileWidth: maybe(numberUpTo(MOST_PIXELS)),
    fileHeight: maybe(numberUpTo(MOST_PIXELS)),
    fileStatus: maybe(number),
    videoCoverUrl: maybe(text),
  }),
  getQuerySysNotify: record({
    page: number,
    size: number,
    type: number,
    isB: flag,
    communityId: maybe(number),
    activityId: maybe(number),
    userId: maybe(number),
    delFlag: maybe(flag),
  }),
  setCustomerSetting: record<Partial<CustomerSetting>>({
    rowId: maybe(number),
    receiveMessageNotification: maybe(flag),
    chatMessageNotification: maybe(flag),
    commentNotification: maybe(flag),
    likeNotification: maybe(flag),
    askNotification: maybe(flag),
    sysMessageNotification: maybe(flag),
    communityNotification: maybe(flag),
    activityNotification: maybe(flag),
    applicationFriendNotification: maybe(flag),
  }),
  setBusinessSetting: record<Partial<BusinessNoticeSetting>>({
    rowId: maybe(number),
    receiveMessageNotification: maybe(flag),
    businessChatMessageNotification: maybe(flag),
    newFansMessageNotification: maybe(flag),
    newParticipantMessageNotification: maybe(flag),
    businessSysMessageNotification: maybe(flag),
    refundMessageNotification: maybe(flag),
    conditionMessageNotification: maybe(flag),
    followingMessageNotification: maybe(flag),
    uniteMessageNotification: maybe(flag),
  }),

  publishPost: record({
    activityId: orNull(number),
    atFriendsIds: list(number),
    communityId: orNull(number),
    picOrVideoFile: list(postFile),
    postContent: textUpTo(10_000),
    postLocation: text,
    postLatitude: latitude,
    postLongitude: longitude,
    topicIds: list(number),
    topicName: list(text),
    releaseType: maybe(number),
    uuid: maybe(text),
  }),
  addPostComment: record<AddPostCommentBody>({
    postId: orNull(number),
    commentContent: text,
    atUserList: list(number),
    commentParentId: orNull(number),
    commentTopParentId: orNull(number),
    repliedUserId: orNull(number),
    uuid: maybe(text),
  }),
  commitComment: record({
    commentId: number,
    commentStr: text,
    commentStar: number,
    commentImg: textUpTo(5000),
  }),

  getActivityQuestionAddQuestion: record({
    activityId: number,
    communityId: number,
    questionContent: text,
    questionImage: text,
    userId: number,
  }),
  getActivityQuestionAddAnswer: record({
    questionId: number,
    answerContent: text,
    answerImage: text,
    answerType: number,
    userId: number,
  }),

  createTicketOrder: record({
    activityId: number,
    ticketId: number,
    ticketNum: number,
    ticketPrice: maybe(number),
    isWaitUser: flag,
    ticketCode: maybe(text),
    invitedByCommunityId: maybe(number),
    ...readSession,
  }),
  joinActivity: record({
    activityId: number,
    buyTicketNum: number,
    customQuestionParam: list(customQuestion),
    joinGroupId: text,
    orderId: maybe(text),
    totalMoneyYuan: number,
    payChannelCode: number,
    ...readSession,
  }),
  afterClientPay: record({ activityId: number, isCombine: flag, orderId: text }),
  refundTicket: record({ ...ticketRows, expectsMoney: maybe(flag) }),
  applyRefund: record({ ...ticketRows, reason: text }),
  handleActivityFreeUserApply: record({ activityId: number, handleAction: flag, ticketId: number }),

  ...authoringBodies,
  ...operationsBodies,
  ...managerBodies,
  ...merchantBodies,
} satisfies { [Name in keyof Bodies]: Reads<Bodies[Name]> };
