import type { CommunityToB, UserMineVO } from '@/shared/api/types';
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
  Unsent: 'Unsent',
} as const;

/** A side of the app, on the business side with the community that it works for. */
export interface Side {
  userType: number;
  communityId: number | undefined;
}

const followers: { keys: string[]; follow: () => void }[] = [];
let leftSide: Side | undefined;

/** Calls `follow` whenever a value is stored under one of these keys while somebody is signed in. */
export const followStored = (keys: string[], follow: () => void) => followers.push({ keys, follow });

/** The stored sign-in. Every getter reads afresh, so a change is seen at once by everybody. */
export class SignInState extends Storage {
  override set(key: string, value: string | number | boolean) {
    const isStored = super.set(key, value);
    this.tellOf(key);
    return isStored;
  }

  override deleteStorage(key: string) {
    super.deleteStorage(key);
    this.tellOf(key);
  }

  /** After a sign-out the pages that are closing keep what they show. */
  tellOf(key: string) {
    if (this.token === '' && key !== StorageUser.Token) return;
    for (const { keys, follow } of followers) if (keys.includes(key)) follow();
  }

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

  /** The business side's community. The id 0 stands for none. */
  get communityId(): number | undefined {
    return this.currentCommunityInfoToB?.communityId || undefined;
  }

  /** Until a community is chosen, the business side has no token of its own. */
  get lacksCommunity(): boolean {
    return this.userType === UserType.MANAGE && this.communityId === undefined;
  }

  /** Whether the token belongs to this side. With another one, the connection would bring the messages of a former side. */
  get hasFittingToken(): boolean {
    return this.token !== '' && !this.lacksCommunity && !this.includes(StorageUser.AwaitsToken);
  }

  /** The side whose pages show. While a change of sides waits for its token, what is stored is ahead of them. */
  get shownSide(): Side {
    return leftSide ?? { userType: this.userType, communityId: this.communityId };
  }

  protected showSide(side: Side | undefined) {
    leftSide = side;
  }
}

/** The stored sign-in for code below the API, which can't switch or end it. */
export const signInState = new SignInState();
