import {
  type ActivityParamModel,
  type ApplymentRecord,
  type ApplymentState,
  type ApplymentStatusInfo,
  type ChatMessageInfo,
  type ContactEntry,
  type CustomQuestion,
  OrderStatus,
  type PostFile,
  type SettlementInfo,
} from '../../src/shared/api/types';
import { Table } from './table';

// Rows change only through their tables.
// Instants are numbers of milliseconds and the only stored numbers that reach 10^12: letting time pass relies on it.

export type WeChatIdentity = Readonly<{
  unionId: string;
  openId: string;
  accessToken: string;
  userNick: string;
  headImgUrl: string;
}>;

export type User = Readonly<{
  userId: number;
  mobilePhone: string;
  userNick: string;
  userAvatarUrl: string;
  userSex: 'M' | 'F' | 'N';
  /** "YYYY/MM/DD" */
  userBirthday: string;
  userConstellation: string;
  /** What stands beside the sex mark: 0 the age, 1 the star sign. */
  showAgeType: number;
  slogan: string;
  province: string;
  city: string;
  universityGraduated: string;
  company: string;
  industry: string;
  fenloCode: string;
  showFollowing: number;
  showLike: number;
  showActivity: number;
  isDelete: boolean;
  /** A `VerifyStatus`. */
  certifiedStatus: number;
  /** Why the check refused. */
  certifiedMsg: string;
  realName: string;
  /** Masked, as it was read from the card. */
  idCard: string;
  unionId?: string;
  appleId?: string;
}>;

/** One sign-in on one device. Its tokens count while it lives. */
export type SignIn = Readonly<{
  id: number;
  userId: number;
  end?: 'replaced' | 'signedOut' | 'deleted';
}>;

export type Token = Readonly<{
  token: string;
  signInId: number;
  /** The business side's community; none on the user side. */
  communityId?: number;
  madeAt: number;
  tokenActivityTimeout: number;
}>;

export type SmsCode = Readonly<{
  phone: string;
  code: string;
  sentAt: number;
  /** Then another one can always be had. */
  isCaptchaSolved: boolean;
  /** The address of the caller that had it sent, and how often others guessed wrong. */
  askedFrom: string;
  othersTries: number;
}>;

/** What somebody tried in vain today, or did as often as one may: others still may. */
export type WrongTries = Readonly<{
  /** The number whose code it was, the kind of ticket, or in words what is counted. */
  about: string;
  /** The caller's address, the sign-in or the user. */
  by: string;
  lastAt: number;
  wrongTries: number;
  /** How many more solved captchas have forgiven. */
  forgiven: number;
}>;

export type CaptchaTicket = Readonly<{ ticket: string; until: number }>;

/** Somebody has shown to be this WeChat identity. */
export type WeChatProof = Readonly<{
  unionId: string;
  openId: string;
  until: number;
}>;

/** An account that a user may choose as the one that keeps a WeChat identity. */
export type WeChatOffer = Readonly<{
  offerId: string;
  forUserId: number;
  keptUserId: number;
  unionId: string;
}>;

/** What a call was answered that uses up its own proof. */
export type GivenReply = Readonly<{ call: string; reply: unknown; givenAt: number }>;

export type Community = Readonly<{
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  communityBackgroundPictureUrl: string;
  /** A key of the theme colours, without "#". */
  communityBackgroundColor: string;
  /** A `CommunityVisibility`. */
  communityType: number;
  /** In the order in which they are shown. */
  communityTagIds: number[];
  communityAnnouncement: string;
  communityOverview: string;
  communityOverviewImgUrls: string[];
  province: string;
  city: string;
  communityLocation: string;
  communityLongitude: number;
  communityLatitude: number;
  /** 1 after review, 2 open to all, 3 after the right answer. */
  communityApprovalTypeId: number;
  question: string;
  answer: string;
  officialCommunityFlag: boolean;
  subMchid: string;
  isFrozen: boolean;
  isDismissed: boolean;
}>;

export type Membership = Readonly<{
  communityId: number;
  userId: number;
  membershipStatusId: number;
  joinedAt: number;
}>;

/** One for each pair; deleting it frees the sender to ask again. */
export type FriendApply = Readonly<{
  fromId: number;
  toId: number;
  sentAt: number;
  isAgreed: boolean;
  isRead: boolean;
}>;

export type FollowApply = Readonly<{
  msgId: number;
  communityId: number;
  userId: number;
  question: string;
  answer: string;
  sentAt: number;
  /** An `ApplyStatus`. */
  applyStatus: number;
}>;

export type BlackEntry = Readonly<{
  communityId: number;
  userId: number;
  /** 1 the community's activities, 2 everything of it. */
  blackAuth: number;
  blackInfinityTime: boolean;
  blackDays: number;
  blackStartTime: number;
}>;

/** What an app sent along that this back end doesn't know: it goes back as it came. */
type Unknown = Readonly<Record<string, unknown>>;

/** An activity with all its sessions. */
export type ActivityGroup = Readonly<{
  groupId: number;
  /** The community that organises it. */
  communityId: number;
  /** Who published it. */
  publisherId: number;
  /** Of the form in which it was written, and the draft that it was. */
  formKey?: string;
  draftId?: number;
  /** Counts the changes since, and names the form that has made the last one. */
  revision?: number;
  editKey?: string;
  activityName: string;
  activityPosterUrl: string;
  /** HTML that was cleaned when it was saved; addresses of this server stand in it without their host. */
  activityIntroduction: string;
  /** A value of the home types, besides FOLLOW and ALL. */
  activityType: string;
  /** The fee mode: 10 free, 20 paid, 30 deposit, 31 conditional deposit. */
  activityCategory: number;
  activityTimeType: number;
  activitySizeType: number;
  /** Names the refund condition; -2 for none. */
  activityRefundConditionType: number;
  /** What a participant must show to get a conditional deposit back. */
  preChargeQuestion: string;
  /** Whoever finds everything sold may wait for a place. */
  enableWait: boolean;
  customQuestions: CustomQuestion[];
  /** The organiser's own number stands first. */
  contacts: ContactEntry[];
  enablePurchaseInsurance: boolean;
  insuranceActivityTypeId: number | null;
  insuranceId: number | null;
  publishedAt: number;
  isPinned: boolean;
  activityVisibilityType: number;
  /** The users that an `activityVisibilityType` for chosen ones means. */
  activityVisibilityUser: number[];
  more?: Unknown;
}>;

/** One session; most activities have just one. */
export type Activity = Readonly<{
  activityId: number;
  groupId: number;
  city: string;
  district: string;
  activityMeetLocation: string;
  /** The address in detail. */
  activityMeetPoint: string;
  longitude: number;
  latitude: number;
  activityMeetTime: number;
  activityFinishTime: number;
  activitySizeType: number;
  isDissolved: boolean;
  /** Why it was called off. */
  dissolvedReason?: string;
  viewNum: number;
  /** When its begin was last changed: whoever ordered before that gets their money back until it begins. */
  movedAt?: number;
  /** By which the form knows it that has added it to a published activity. */
  formKey?: string;
  more?: Unknown;
}>;

/** One kind of ticket for a session. */
export type TicketKind = Readonly<{
  ticketId: number;
  activityId: number;
  ticketName: string;
  /** Money is kept in whole cents. */
  priceCents: number;
  ticketNum: number;
  /** The number on sale is unlimited. */
  ticketNumberLimit: boolean;
  /** How many one person may have. */
  ticketBuyLimit: number;
  /** Four digits that a buyer must know. */
  ticketCode?: string;
  isOnShelf: boolean;
  /** From the publishing on, when missing. */
  saleFrom?: number;
  /** Until the session ends, when missing. */
  saleUntil?: number;
  /** As an activity's. */
  formKey?: string;
  more?: Unknown;
}>;

/** A community that is asked to hold an activity jointly. It is a partner once it has agreed. */
export type JointInvite = Readonly<{
  applicationId: number;
  groupId: number;
  /** The invited community. */
  communityId: number;
  senderId: number;
  sentAt: number;
  /** An `ApplyStatus`. */
  messageStatus: number;
  /** The invited community has taken it out of its list. */
  isHidden?: boolean;
}>;

/** An activity that its community hasn't published yet, as its organiser's app sent it. */
export type Draft = Readonly<{
  draftId: number;
  communityId: number;
  /** Of the form that has saved it last. */
  formKey?: string;
  savedAt: number;
  record: ActivityParamModel;
}>;

export const PurchaseState = {
  UNPAID: OrderStatus.UNPAID,
  SETTLED: 2,
  CANCELLED: OrderStatus.CANCEL,
} as const;

/** What somebody signed up for at once: a number of tickets of one kind. */
export type Purchase = Readonly<{
  /** Its number as text. */
  joinGroupId: string;
  orderId: string;
  userId: number;
  activityId: number;
  ticketId: number;
  number: number;
  /** For one ticket. */
  priceCents: number;
  /** A `PurchaseState`; what became of a settled one stands on its tickets. */
  state: number;
  /** Made for a place in the queue, and still without a place in the activity. */
  isWaitUser: boolean;
  createOrderDate: number;
  /** When it was settled. Whoever waits has their place by it. */
  settledAt?: number;
  /** When whoever waited got their place. */
  placedAt?: number;
  /** Names the payment that was opened for it. */
  prepayid?: string;
  /** The partner through which the buyer came. */
  invitedByCommunityId: number;
  answers: CustomQuestion[];
  boughtInsuranceNum: number;
}>;

export const TicketState = {
  WAITING: OrderStatus.WAITING,
  TO_USE: OrderStatus.UNUSED,
  USED: OrderStatus.USED,
  GIVEN_UP: OrderStatus.QUIT,
} as const;

export type Ticket = Readonly<{
  rowId: number;
  joinGroupId: string;
  userId: number;
  activityId: number;
  ticketId: number;
  ticketNumber: string;
  qrCodeStr: string;
  /** A `TicketState`. One whose session is over has expired. */
  state: number;
  /** A `ParticipantType`. */
  participantType: number;
  checkedAt?: number;
  /** Which attempt to check it counted: its answer may have got lost. */
  attemptId?: string;
}>;

/** Money that came for a ticket, or went back for it. Only `money.ts` writes these rows and adds them up. */
export type MoneyEntry = Readonly<{
  /** What came or went at once has one number: three tickets are one payment. Lists go on from it. */
  transferId: number;
  /** The purchase that was paid, also when its money went back. */
  joinGroupId: string;
  /** Missing when the money came too late for a ticket. */
  ticketRowId?: number;
  activityId: number;
  /** The kind of ticket. */
  ticketId: number;
  /** Below zero when it went back. */
  cents: number;
  at: number;
}>;

/** Who has opened an activity's page. */
export type Viewer = Readonly<{
  activityId: number;
  userId: number;
  lastAt: number;
}>;

export type Question = Readonly<{
  questionId: number;
  activityId: number;
  userId: number;
  questionContent: string;
  createTime: number;
}>;

export type Answer = Readonly<{
  answerId: number;
  questionId: number;
  userId: number;
  answerContent: string;
  /** An `AnswerType`. */
  answerType: number;
}>;

export type Bulletin = Readonly<{
  rowId: number;
  activityId: number;
  activityBulletinContent: string;
  createTime: number;
}>;

/** A line in an activity's discussion. */
export type StoredLeaveMessage = Readonly<{
  messageId: number;
  activityId: number;
  userId: number;
  messageContent: string;
  /** A `DiscussionLine`. */
  messageType: number;
  /** What its writer's app calls it. */
  uuid?: string;
  createTime: number;
}>;

/** A place without a fee that the organiser offers somebody. */
export type FreeInvite = Readonly<{
  ticketId: number;
  activityId: number;
  userId: number;
  /** An `ApplyStatus`. */
  messageStatus: number;
  sentAt: number;
}>;

/** What somebody who was there says of an activity. */
export type Review = Readonly<{
  commentId: number;
  activityId: number;
  userId: number;
  communityId: number;
  /** Whether it was written yet. */
  commentStatus: boolean;
  commentStar: number;
  commentContent: string;
  commentPics: string[];
  committedAt: number;
  /** `replyType` is a `ReplyType`. */
  replies: { replyId: number; replyType: number; replyContent: string; userId: number }[];
}>;

/** Somebody asks for money back that the rules don't give by themselves. */
export type RefundApply = Readonly<{
  stateGroupId: number;
  activityId: number;
  userId: number;
  ticketRowIds: number[];
  reason: string;
  /** A `RefundStatus`. */
  status: number;
  answer: string;
  sentAt: number;
}>;

/** What a participant does after an activity to get a conditional deposit back. */
export type DepositTask = Readonly<{
  rowId: number;
  activityId: number;
  userId: number;
  /** A `TaskStep`. */
  step: number;
  /** A `TaskResult`. */
  status: number;
  /** Answers are taken until then. */
  until: number;
  submissions: {
    contentWord: string;
    contentImg: string[];
    reason: string;
    isRefused: boolean;
    sentAt: number;
  }[];
}>;

/** An activity in a user's collection. One that was taken out keeps its place, since pages go on from there. */
export type Interest = Readonly<{
  userId: number;
  activityId: number;
  isInterest: boolean;
}>;

export type Article = Readonly<{
  tweetsId: number;
  tweetsCover: string;
  tweetsTitle: string;
  /** Paragraphs, addresses of pictures and videos, activities and communities, in their order. */
  tweetsContent: (string | { activityId: number } | { communityId: number })[];
  pageViews: number;
}>;

export type ArticleLike = Readonly<{ tweetsId: number; userId: number }>;

export type StoredArticleComment = Readonly<{
  rowId: number;
  tweetsId: number;
  userId: number;
  text: string;
  mentionedIds: number[];
  /** The comment below which an answer stands, and the one that it answers; 0 for a top comment. */
  topId: number;
  parentId: number;
  createTime: number;
  isDeleted: boolean;
  /** What its writer's app calls it. */
  uuid?: string;
}>;

export type ArticleCommentLike = Readonly<{ rowId: number; tweetsId: number; userId: number }>;

export type Collection = Readonly<{
  collectionId: number;
  collectionName: string;
  activityIds: number[];
  hotLabels: Record<number, string>;
}>;

/** A message of one room, without what differs for each reader. */
export type StoredMessage = Readonly<
  Omit<ChatMessageInfo, 'isMe' | 'userNick' | 'userAvatarUrl' | 'share' | 'createTimeStr'> & {
    roomKey: string;
    /** The thing on a shared card. */
    shareId?: number;
  }
>;

/** When a user last wrote with another one. */
export type Contact = Readonly<{
  userId: number;
  otherId: number;
  lastAt: number;
}>;

/** A message that a reader's app has not confirmed yet. */
export type Undelivered = Readonly<{
  userId: number;
  /** The community for which a member of its staff reads. */
  communityId?: number;
  roomId: string;
  messageId: number;
  isRecalled?: boolean;
}>;

export type Post = Readonly<{
  postId: number;
  userId: number;
  /** 0 by a user, 1 in the community's name. */
  releaseType: number;
  communityId?: number;
  activityId?: number;
  /** A mention stands in it as "{id}", so that it always shows the user's present name. */
  postContent: string;
  mentionedIds: number[];
  files: PostFile[];
  postLocation: string;
  postLongitude: number;
  postLatitude: number;
  createTime: number;
  state: 'inReview' | 'shown' | 'rejected' | 'cancelled' | 'deleted';
  /** What its writer's app calls it. */
  uuid?: string;
}>;

export type Topic = Readonly<{
  id: number;
  topicName: string;
  topicUrl: string;
  isHot: boolean;
}>;

export type PostTopic = Readonly<{ postId: number; topicId: number }>;

/** It stays when the like is taken back: its author hears of the first one alone. */
export type PostLike = Readonly<{ postId: number; userId: number; isLiked: boolean }>;

export type StoredComment = Readonly<{
  rowId: number;
  postId: number;
  userId: number;
  commentContent: string;
  mentionedIds: number[];
  /** The comment below which a reply stands, and the one that it answers; 0 for a top comment. */
  topId: number;
  parentId: number;
  createTime: number;
  isDelete: boolean;
  /** What its writer's app calls it. */
  uuid?: string;
}>;

export type CommentLike = Readonly<{ commentId: number; userId: number }>;

/** Something that a user is told of. */
export type Notice = Readonly<{
  messageId: number;
  userId: number;
  /** The community for whose staff it is; none on the user side. */
  communityId?: number;
  kind: 'system' | 'comment' | 'like' | 'activity' | 'community' | 'ask' | 'newFan' | 'staffSystem';
  /** The activity or the community that an activity's or a community's notice belongs to. */
  roomId?: number;
  messageTitle: string;
  messageContent: string;
  /** Who caused it. */
  actorId?: number;
  /** The post that was commented or liked, and the comment. */
  postId?: number;
  commentId?: number;
  /** The answer to the user's question. */
  answerId?: number;
  /** The kind of ticket of which a place is offered for nothing. */
  ticketId?: number;
  /** The deposit task that was decided. */
  taskId?: number;
  createTime: number;
  isRead: boolean;
}>;

export type Report = Readonly<{
  userId: number;
  /** 0 an activity, 1 a post, 2 a community, 3 a user. */
  reportType: number;
  entityId: number;
  reportContentType: number;
  reportContent: string;
}>;

/** Something that happens by itself once its time has come. */
export type Due = Readonly<{
  kind: 'realName' | 'post' | 'unpaid' | 'closeQueue' | 'depositTask' | 'applyment' | 'bankCard';
  /** The row that it concerns. */
  id: number;
  at: number;
}>;

/** A friendship stands here twice, once for each of the two. */
export type Friendship = Readonly<{
  userId: number;
  friendId: number;
}>;

export type FollowedUser = Readonly<{
  userId: number;
  followedUserId: number;
}>;

export type Remark = Readonly<{
  userId: number;
  aboutId: number;
  remarkName: string;
}>;

/** The flags of somebody's notification settings that were ever set. */
export type NoticeSetting = Readonly<{
  userId: number;
  flags: Readonly<Record<string, boolean>>;
}>;

// Communities' own pages

/** A word that tells what a community is like. */
export type Tag = Readonly<{
  rowId: number;
  tagName: string;
  /** Whose own word it is; a hot tag is everybody's. */
  communityId?: number;
}>;

/** Somebody has come to a community, or left it. */
export type MemberMove = Readonly<{
  communityId: number;
  userId: number;
  isJoin: boolean;
  at: number;
}>;

/** How often a community's page was opened on one day. */
export type DayViews = Readonly<{
  communityId: number;
  /** The first of these views. */
  at: number;
  views: number;
}>;

/** When somebody last looked at a community's page. */
export type CommunityVisit = Readonly<{
  userId: number;
  communityId: number;
  lastAt: number;
}>;

/** When somebody last looked at a community's activities: what was there by then is no news. */
export type NewsSeen = Readonly<{
  userId: number;
  communityId: number;
  at: number;
}>;

// A community's way to its money

/** Somebody has shown that a number is theirs. */
export type PhoneProof = Readonly<{ userId: number; phone: string; provenAt: number }>;

/** The photo of an identity card or a licence, and who has handed it in. */
export type PrivatePicture = Readonly<{ name: string; userId: number }>;

/** A community's application to become a merchant of the payment platform. Its newest one counts. */
export type Applyment = Readonly<{
  rowId: number;
  communityId: number;
  applicantId: number;
  record: ApplymentRecord;
  applymentState: ApplymentState;
  auditDetail: ApplymentStatusInfo['auditDetail'];
  /** Names the page on which it is signed. */
  signKey: string;
  /** The applicant has seen the state that it has now. */
  isRead: boolean;
}>;

/** The bank card on which a community's money arrives. */
export type Settlement = Readonly<{
  communityId: number;
  accountBank: string;
  accountNumber: string;
  accountType: SettlementInfo['accountType'];
  principalName: string;
  /** The card that was asked for and is in review. */
  wanted?: { accountBank: string; accountNumber: string; bankAddress: string };
}>;

/** All that the back end remembers. */
export const emptyTables = () => ({
  users: new Table<User>(['userId', 'mobilePhone', 'unionId', 'appleId']),
  signIns: new Table<SignIn>(['id', 'userId']),
  tokens: new Table<Token>(['token']),
  smsCodes: new Table<SmsCode>(['phone']),
  wrongTries: new Table<WrongTries>([['about', 'by']]),
  weChatProofs: new Table<WeChatProof>(['unionId']),
  weChatOffers: new Table<WeChatOffer>(['offerId']),
  givenReplies: new Table<GivenReply>(['call']),
  friendships: new Table<Friendship>([['userId', 'friendId'], 'userId']),
  friendApplies: new Table<FriendApply>([['fromId', 'toId'], 'toId']),
  follows: new Table<FollowedUser>([['userId', 'followedUserId'], 'userId']),
  remarks: new Table<Remark>([['userId', 'aboutId'], 'userId']),
  communities: new Table<Community>(['communityId']),
  memberships: new Table<Membership>([['communityId', 'userId'], 'communityId', 'userId']),
  followApplies: new Table<FollowApply>(['msgId', ['communityId', 'userId'], 'communityId']),
  blackEntries: new Table<BlackEntry>([['communityId', 'userId'], 'communityId', 'userId']),
  activityGroups: new Table<ActivityGroup>(['groupId', 'communityId']),
  activities: new Table<Activity>(['activityId', 'groupId'], 'activityMeetTime'),
  ticketKinds: new Table<TicketKind>(['ticketId', 'activityId']),
  purchases: new Table<Purchase>([
    'joinGroupId',
    'orderId',
    'prepayid',
    ['ticketId', 'state'],
    ['userId', 'activityId'],
    'userId',
    'ticketId',
    'activityId',
  ]),
  tickets: new Table<Ticket>([
    'rowId',
    'qrCodeStr',
    'joinGroupId',
    ['userId', 'activityId'],
    ['ticketId', 'state'],
    'activityId',
    'userId',
    'ticketId',
  ]),
  money: new Table<MoneyEntry>(['ticketRowId', 'joinGroupId', 'ticketId', 'activityId']),
  jointInvites: new Table<JointInvite>([
    'applicationId',
    ['groupId', 'communityId'],
    ['communityId', 'messageStatus'],
    'groupId',
    'communityId',
  ]),
  drafts: new Table<Draft>(['draftId', 'communityId']),
  refundApplies: new Table<RefundApply>(['stateGroupId', ['userId', 'activityId'], 'activityId']),
  viewers: new Table<Viewer>([['activityId', 'userId'], 'activityId']),
  questions: new Table<Question>(['questionId', 'activityId']),
  answers: new Table<Answer>(['answerId', 'questionId']),
  bulletins: new Table<Bulletin>(['rowId', 'activityId']),
  leaveMessages: new Table<StoredLeaveMessage>(['activityId']),
  freeInvites: new Table<FreeInvite>([['ticketId', 'userId'], 'activityId']),
  reviews: new Table<Review>(['commentId', ['userId', 'activityId'], 'userId', 'communityId', 'activityId']),
  depositTasks: new Table<DepositTask>(['rowId', ['userId', 'activityId'], 'activityId']),
  interests: new Table<Interest>([['userId', 'activityId'], 'userId']),
  articles: new Table<Article>(['tweetsId']),
  collections: new Table<Collection>(['collectionId']),
  messages: new Table<StoredMessage>(['messageId', ['uuid', 'userId'], 'roomKey', 'shareId']),
  contacts: new Table<Contact>([['userId', 'otherId'], 'userId']),
  undelivered: new Table<Undelivered>([['userId', 'communityId']]),
  posts: new Table<Post>(['postId', 'userId', 'communityId'], 'createTime'),
  topics: new Table<Topic>(['id', 'topicName']),
  postTopics: new Table<PostTopic>(['postId', 'topicId']),
  postLikes: new Table<PostLike>([['postId', 'userId'], ['postId', 'isLiked'], 'userId']),
  postComments: new Table<StoredComment>(['rowId', ['postId', 'topId'], 'topId', 'postId', 'userId']),
  commentLikes: new Table<CommentLike>([['commentId', 'userId'], 'commentId']),
  notices: new Table<Notice>([
    ['userId', 'communityId', 'kind', 'actorId'],
    ['userId', 'communityId', 'kind'],
  ]),
  customerSettings: new Table<NoticeSetting>(['userId']),
  businessSettings: new Table<NoticeSetting>(['userId']),
  reports: new Table<Report>([]),
  dues: new Table<Due>([['kind', 'id']], 'at'),
  articleLikes: new Table<ArticleLike>([['tweetsId', 'userId'], 'tweetsId']),
  articleComments: new Table<StoredArticleComment>(['rowId', ['tweetsId', 'topId'], 'parentId', 'tweetsId']),
  articleCommentLikes: new Table<ArticleCommentLike>([['rowId', 'userId'], 'rowId', 'tweetsId']),
  captchaTickets: new Table<CaptchaTicket>(['ticket']),
  tags: new Table<Tag>(['rowId', 'communityId']),
  memberMoves: new Table<MemberMove>(['communityId']),
  dayViews: new Table<DayViews>(['communityId']),
  phoneProofs: new Table<PhoneProof>([['userId', 'phone']]),
  applyments: new Table<Applyment>(['rowId', 'communityId', 'signKey']),
  settlements: new Table<Settlement>(['communityId']),
  newsSeen: new Table<NewsSeen>([['userId', 'communityId']]),
  communityVisits: new Table<CommunityVisit>([['userId', 'communityId']]),
  privatePictures: new Table<PrivatePicture>(['name', 'userId']),
});

export type Tables = ReturnType<typeof emptyTables>;
