import { chatListSocketListener as useChats } from './chatListSocketListener';
import { noticeListSocketListener as useNotices } from './noticeListSocketListener';
import { useChangeListener } from './useChangeListener';
import { useDynamicReviewListener } from './useDynamicReviewListener';

/** What must be heard whatever page is shown; mounted once, before any page. */
function useSocketListener() {
  useChats();
  useNotices();
  useDynamicReviewListener();
  useChangeListener();
}

export { useSocketListener as socketListener };
