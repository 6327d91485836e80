import type { CommunityToB, UserMineVO } from '@/services/api/types';
import { Storage } from './Storage';

/** The identity of the signed-in user: running a community, or taking part. */
export const UserType = { MANAGE: 0, USER: 1 } as const;

export const StorageUser = {
  Token: 'Token',
  UserInfo: 'UserInfo',
  UserId: 'UserId',
  TokenTimeout: 'TokenTimeout',
  UserType: 'UserType',
  NoticePermission: 'NoticePermission',
  HomeNoticePermission: 'HomeNoticePermission',
  CurrentCommunityInfoB: 'CurrentCommunityInfoB',
  /** Present from a switch until its token is stored: till then the stored one is that of the former side. */
  AwaitsToken: 'AwaitsToken',
} as const;

/** Reads the stored sign-in. Every getter reads afresh, so a change is seen at once by everybody. */
export class SignInState extends Storage {
  get token(): string {
    return this.getString(StorageUser.Token);
  }

  get userInfo(): Partial<UserMineVO> {
    return this.getJson(StorageUser.UserInfo) ?? {};
  }

  get userId(): number {
    return this.getNumber(StorageUser.UserId) || -1;
  }

  get tokenTimeout(): number {
    return this.getNumber(StorageUser.TokenTimeout) || 0;
  }

  get userType(): number {
    return this.includes(StorageUser.UserType) ? this.getNumber(StorageUser.UserType) : UserType.USER;
  }

  get manualNoticePermission(): number {
    return this.getNumber(StorageUser.NoticePermission) || 0;
  }

  get manualHomeNoticePermission(): number {
    return this.getNumber(StorageUser.HomeNoticePermission) || 0;
  }

  get currentCommunityInfoToB(): Partial<CommunityToB> | null {
    return this.getJson(StorageUser.CurrentCommunityInfoB) ?? null;
  }
}

/** The stored sign-in for code below the API, which can't switch or end it. */
export const signInState = new SignInState();
