export interface WeChatAuthorization {
  accessToken: string;
  appOpenid: string;
  unionId: string;
}

/** Why a payment didn't happen; -2 when the user cancelled it. */
export interface PaymentFailure {
  code: number;
}

export interface MiniProgramCard {
  webPageUrl: string;
  userName: string;
  /** 0 the released edition. */
  miniProgramType: number;
  title: string;
  description: string;
  thumbImageUrl: string;
  path: string;
  scene: string;
}

export interface WeChat {
  registerWeChat(appId: string, universalLink: string): Promise<void>;
  /** Asks WeChat who the user is; false when no authorisation was given. A phone gets a code, to be exchanged for it. */
  wxLogin(
    exchange: (code: string) => Promise<WeChatAuthorization | false>,
  ): Promise<WeChatAuthorization | false>;
  /** Pays with the parameters exactly as the server gave them; rejects with a `PaymentFailure`. */
  wxPay(parameters: Record<string, unknown>): Promise<void>;
  /** Sends a card that opens a mini program to a chat of the user's choice. */
  shareMiniProgram(card: MiniProgramCard): Promise<void>;
  /** Sends the picture at an address to a chat of the user's choice. */
  shareImage(url: string): Promise<void>;
  /** A preview is the edition that the mini program's makers try out. */
  openMiniProgram(userName: string, path: string, options?: { isPreview?: boolean }): Promise<void>;
}
