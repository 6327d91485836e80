import { useKeepChanges } from './useKeepChanges';

/** For a page whose text is lost with it: whoever leaves after writing something is asked first. */
export const useLeaveQuestion = (isWritten: boolean, canSwipeBack = !isWritten) =>
  useKeepChanges({
    hasChanges: isWritten,
    isUntouched: canSwipeBack,
    title: '确认退出么',
    decText: '写好的内容不会保存',
    confirmText: '退出',
    cancelText: '取消',
  });
