import { apiCatalogue, isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { CommunityToB, TokenInfo } from '@/shared/api/types';
import { appGlobals } from './appGlobals';
import { type Side, SignInState, StorageUser, UserType } from './signInState';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The token of another side or community is stored; without one, the switch failed and the old token stays. */
    switchingIdentitiesUpdateToken: Partial<{ token: string; tokenTimeout: number }>;
  }
}

const signInKeys = [
  StorageUser.UserInfo,
  StorageUser.Token,
  StorageUser.TokenTimeout,
  StorageUser.UserId,
  StorageUser.UserType,
  StorageUser.CurrentCommunityInfoB,
  StorageUser.AwaitsToken,
  StorageUser.Unsent,
];

const NEXT_TRY_MS = 10_000;

/** The stored sign-in, with what follows from changing it: each side and each community has a token of its own. */
class StorageService extends SignInState {
  private lastSwitch = 0;
  private running?: Promise<void>;
  private nextTry?: ReturnType<typeof setTimeout>;

  async setCurrentCommunityInfoToB(info: Partial<CommunityToB> | null) {
    // The communities can still be shown while the user side waits for its token; a tap there comes too late.
    if (info?.communityId && this.userType === UserType.USER) return this.running;
    const { shownSide, communityId: formerId } = this;
    this.set(StorageUser.CurrentCommunityInfoB, JSON.stringify(info));
    if (this.lacksCommunity) this.endSwitch();
    else if (this.communityId !== formerId) this.changeToken(shownSide);
    // Choosing a community again helps when its token didn't come.
    else this.resumeSwitch();
    // A second tap on the same community waits for the first one's token.
    await this.running;
  }

  async updateUserType(type: number) {
    const { shownSide } = this;
    this.updateStorage(StorageUser.UserType, type);
    if (type === UserType.USER) {
      this.deleteStorage(StorageUser.CurrentCommunityInfoB);
      this.changeToken(shownSide);
      await this.running;
    } else if (this.lacksCommunity) {
      this.endSwitch();
    }
  }

  /** Whether the pages still show the former side, because the token of the new one is on its way. */
  get isSwitching(): boolean {
    return this.running !== undefined;
  }

  /** Asks again for the token that the last switch didn't get; false when there is none to ask for. */
  resumeSwitch(): boolean {
    const isDue = this.token !== '' && !this.lacksCommunity && this.includes(StorageUser.AwaitsToken);
    if (!isDue || this.running) return false;
    this.changeToken(this.shownSide);
    return true;
  }

  /** The token for a community, or for the user side; null when the server gives none. */
  async switchingToken(communityId?: number): Promise<TokenInfo | null> {
    const clientType = communityId === undefined ? 'APP' : 'APP_BUSINESS';
    const reply = await apiCatalogue.switchToken({ clientType, communityId });
    return isOk(reply) ? reply.data : null;
  }

  signOut() {
    this.endSwitch();
    for (const key of signInKeys) this.deleteStorage(key);
    appGlobals.socket = null;
  }

  /** Without a community, or signed out, there is nothing to connect for; a token still on its way isn't taken. */
  private endSwitch() {
    this.lastSwitch++;
    this.running = undefined;
    clearTimeout(this.nextTry);
    this.showSide(undefined);
    appGlobals.socket?.disconnectWS();
  }

  private changeToken(shownSide: Side) {
    clearTimeout(this.nextTry);
    this.showSide(shownSide);
    const change = this.fetchToken().finally(() => {
      if (this.running === change) this.running = undefined;
    });
    this.running = change;
  }

  private async fetchToken() {
    const thisSwitch = ++this.lastSwitch;
    this.set(StorageUser.AwaitsToken, '1');
    // What still arrives for the former side would be filed under the new one.
    appGlobals.socket?.disconnectWS();
    const record = await this.switchingToken(this.communityId);
    // After two quick switches the first one's token may arrive last.
    if (thisSwitch !== this.lastSwitch) return;
    this.showSide(undefined);
    if (record) {
      this.updateStorage(StorageUser.Token, record.token);
      this.updateStorage(StorageUser.TokenTimeout, record.tokenActivityTimeout);
      this.deleteStorage(StorageUser.AwaitsToken);
    } else {
      // Nothing connects until the token is there.
      this.nextTry = setTimeout(() => this.resumeSwitch(), NEXT_TRY_MS);
    }
    eventBus.emit('switchingIdentitiesUpdateToken', {
      token: record?.token,
      tokenTimeout: record?.tokenActivityTimeout,
    });
  }
}

export const storageService = new StorageService();
