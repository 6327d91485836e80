/** How a sign-in began. */
export const SignInType = {
  phone: 'PHONE',
  password: 'PASSWORD',
  wxLogin: 'WXLOGIN',
  appleLogin: 'APPLELOGIN',
} as const;

export type SignInKind = (typeof SignInType)[keyof typeof SignInType];

/** The WeChat identity that travels from page to page until it is bound to an account. */
export interface WeChatParams {
  unionId?: string;
  accessToken?: string;
  openId?: string;
}
