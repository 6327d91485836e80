import { apiCatalogue, isOk } from '@/services/api';
import type { CommunityToB, TokenInfo } from '@/services/api/types';
import { eventBus } from '@/services/eventBus';
import { appGlobals } from './appGlobals';
import { SignInState, StorageUser, UserType } from './signInState';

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
];

/** The stored sign-in, with what follows from changing it: each side and each community has a token of its own. */
class StorageService extends SignInState {
  private lastSwitch = 0;
  private running?: Promise<void>;

  async setCurrentCommunityInfoToB(info: Partial<CommunityToB> | null) {
    const formerId = this.currentCommunityInfoToB?.communityId;
    this.set(StorageUser.CurrentCommunityInfoB, JSON.stringify(info));
    const communityId = info?.communityId;
    if (typeof communityId !== 'number') return;
    if (communityId !== formerId) this.changeToken(communityId);
    // Choosing a community again helps when its token didn't come.
    else this.resumeSwitch();
    // A second tap on the same community waits for the first one's token.
    await this.running;
  }

  async updateUserType(type: number) {
    this.updateStorage(StorageUser.UserType, type);
    if (type === UserType.USER) {
      this.deleteStorage(StorageUser.CurrentCommunityInfoB);
      this.changeToken();
      await this.running;
    } else if (type === UserType.MANAGE) {
      // A token of the user side that is still on its way would open a connection here.
      this.lastSwitch++;
      appGlobals.socket?.disconnectWS();
    }
  }

  /** The business side has no token of its own until a community is chosen; what came for the user side would be lost there. */
  get lacksCommunity(): boolean {
    return this.userType === UserType.MANAGE && typeof this.currentCommunityInfoToB?.communityId !== 'number';
  }

  /** Asks again for the token that the last switch didn't get; false when there is none to ask for. */
  resumeSwitch(): boolean {
    const isDue = this.token !== '' && !this.lacksCommunity && this.includes(StorageUser.AwaitsToken);
    if (!isDue || this.running) return false;
    this.changeToken(this.currentCommunityInfoToB?.communityId);
    return true;
  }

  /** The token for a community, or for the user side; null when the server gives none. */
  async switchingToken(communityId?: number): Promise<TokenInfo | null> {
    const clientType = typeof communityId === 'number' ? 'APP_BUSINESS' : 'APP';
    const reply = await apiCatalogue.switchToken({ clientType, communityId });
    return isOk(reply) ? reply.data : null;
  }

  signOut() {
    // A switch that still waits for its token must not sign the user in again.
    this.lastSwitch++;
    for (const key of signInKeys) this.deleteStorage(key);
    appGlobals.socket?.disconnectWS();
    appGlobals.socket = null;
  }

  private changeToken(communityId?: number) {
    const change = this.fetchToken(communityId).finally(() => {
      if (this.running === change) this.running = undefined;
    });
    this.running = change;
  }

  private async fetchToken(communityId?: number) {
    const thisSwitch = ++this.lastSwitch;
    // There is no token for the 0 that stands for no community.
    if (communityId !== 0) this.set(StorageUser.AwaitsToken, '1');
    // What still arrives for the former side would be filed under the new one.
    appGlobals.socket?.disconnectWS();
    const record = await this.switchingToken(communityId);
    // After two quick switches the first one's token may arrive last.
    if (thisSwitch !== this.lastSwitch) return;
    if (record) {
      this.updateStorage(StorageUser.Token, record.token);
      this.updateStorage(StorageUser.TokenTimeout, record.tokenActivityTimeout);
      this.deleteStorage(StorageUser.AwaitsToken);
    }
    eventBus.emit('switchingIdentitiesUpdateToken', {
      token: record?.token,
      tokenTimeout: record?.tokenActivityTimeout,
    });
  }
}

export const storageService = new StorageService();
