import type { SignInReply, TokenInfo, UserMineVO } from './records';

export interface UserJurisdiction {
  userMobile: string;
  wxBinding: boolean;
  showFollowing: number;
  showLike: number;
  showActivity: number;
}

/** An account that uses the WeChat identity which somebody wants to bind. */
export interface WeChatAccountOffer {
  headImgUrl: string;
  userNick: string;
  /** "当前账号" or "使用过的账号". */
  message: string;
  offerId: string;
}

export interface RegisterBody {
  mobilePhone: string;
  userAvatarUrl: string;
  userBirthday: string;
  userNick: string;
  userSex: string;
  userConstellation: string;
  smsCode: string;
  appOpenid?: string;
  wxUnionid?: string;
  appleId?: string;
}

export interface AccountReplies {
  login: SignInReply;
  appleLogin: SignInReply;
  userRegister: SignInReply;
  refreshToken: TokenInfo;
  switchToken: TokenInfo;
  appleAuthorize: string;
  /** Who the user is for WeChat, in exchange for the code that WeChat gave the phone. */
  wechatAuthorize: { accessToken: string; appOpenid: string; unionId: string };
  verifyPictureAndSendSms: undefined;
  sendPhoneSmsCode: undefined;
  loginGetWeChatUserInfo: { headImgUrl: string; userNick: string };
  wxLoginVerifySmsCode: { headImgUrl: string; userNick: string };
  appleLoginVerifySmsCode: undefined;
  phoneNumberIsRegistered: boolean;
  nickAndImgCheck: undefined;
  isBeReplaced: boolean;
  getUserJurisdiction: UserJurisdiction;
  updateJurisdiction: undefined;
  /** With `IDENTITY_IN_USE`, the accounts that use the identity already. */
  checkWechatAuthorize: WeChatAccountOffer[] | undefined;
  weChatBinding: undefined;
  verifySmsJurisdictionPhone: undefined;
  logoffUser: undefined;
  verifySmsCodeV2: undefined;
  getUserMineVO: UserMineVO;
  /** Whether the person was verified; no page asks. */
  verifyIDCard: boolean;
}

export interface AccountBodies {
  userRegister: RegisterBody;
}
