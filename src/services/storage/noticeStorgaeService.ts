import type { NoticeListItem } from '@/shared/api/types';
import { Storage } from './Storage';
import { signInState } from './signInState';

export const NoticeStorage = { NoticeLists: 'NoticeLists' } as const;

/** The notice list of each user of this device. */
class NoticeStorgaeService extends Storage {
  private get key() {
    return `${signInState.userId}_${NoticeStorage.NoticeLists}`;
  }

  get getNoticeLists(): NoticeListItem[] {
    return this.getJson(this.key) ?? [];
  }

  setNoticeLists(list: NoticeListItem[]) {
    this.set(this.key, JSON.stringify(list));
  }
}

export const noticeStorgaeService = new NoticeStorgaeService();
