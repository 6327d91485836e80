import { measureText } from '@/platform/textSize';
import type { TextStyle } from '@/platform/textSize/types';
import { Storage } from './Storage';

export const StorageCommon = {
  TextLayout: 'TEXT_LAYOUT',
  PrivacyPermission: 'PRIVACY_PERMISSION',
  PersonalRecommand: 'PERSONAL_RECOMMAND',
} as const;

const PrivacyPermission = { agree: 1, disAgree: 0 } as const;
const PersonalRecommand = { open: 0, closed: 1 } as const;

export interface TextLayout {
  height: number;
  numberofLine: number;
}

/** Settings of the device; they stay when a user signs out. */
class CommonService extends Storage {
  getTextLayout(): Record<string, TextLayout> {
    return this.getJson(StorageCommon.TextLayout) ?? {};
  }

  /** Remembers how high a sample text is drawn; without a height the text is measured. */
  async setTextLayout(key: string, text: string, height: number, numberofLine: number, style: TextStyle) {
    const layout = height > 0 ? { height, numberofLine } : await measureText(text, style);
    if (!layout) return;
    // Read after the wait, so that entries stored meanwhile stay.
    this.set(StorageCommon.TextLayout, JSON.stringify({ ...this.getTextLayout(), [key]: layout }));
  }

  getPrivacyPermissionStatus(): boolean {
    return this.getNumber(StorageCommon.PrivacyPermission) === PrivacyPermission.agree;
  }

  updatePrivacyPermissionStatus(agree: boolean) {
    this.updateStorage(StorageCommon.PrivacyPermission, PrivacyPermission[agree ? 'agree' : 'disAgree']);
  }

  getPersonalRecommandStatus(): boolean {
    const key = StorageCommon.PersonalRecommand;
    return !this.includes(key) || this.getNumber(key) === PersonalRecommand.open;
  }

  updatePersonalRecommandStatus(open: boolean) {
    this.updateStorage(StorageCommon.PersonalRecommand, PersonalRecommand[open ? 'open' : 'closed']);
  }
}

export const commonService = new CommonService();
