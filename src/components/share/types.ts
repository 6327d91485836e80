import type { UserRow } from '@/shared/api/types';

/** What can be done with a shared thing. The board offers what it finds here. */
export interface ShareBoardActions {
  toWXSession?: () => void;
  toWXTimeLine?: () => void;
  toQQ?: () => void;
  toQQZone?: () => void;
  createPoster?: () => void;
  copyLink?: () => void;
  saveImage?: () => void;
  report?: () => void;
  reportText?: string;
  /** Sends it to one person, with a text or without. */
  toFriend?: (contact: UserRow, messageContent?: string) => void;
  onShow?: () => void;
  onHide?: () => void;
  height?: number;
}
