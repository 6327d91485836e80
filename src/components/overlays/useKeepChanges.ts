import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn, useUnmountedRef } from 'ahooks';
import { useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';
import { useReloadQuestion } from '@/platform/reload';
import { useDialog } from './useDialog';

interface Options {
  /** Whether there is something to ask about; a function where the page isn't drawn at each change. */
  hasChanges: boolean | (() => boolean);
  /** Whether it makes sense to ask. Until it is known, nothing happens. */
  isWorthAsking?(): Promise<boolean>;
  /** What a reload would lose, where the way back always asks. */
  isAtStake?(): boolean;
  /** There is nothing to ask about yet, so that the page can still be swiped away. */
  isUntouched?: boolean;
  /** Keeps the changes, and leaves the page if that succeeds. */
  save?(): void;
  title?: string;
  decText?: string;
  confirmText?: string;
  cancelText?: string;
  /** When the changes can't be kept, or not yet, the question is only whether to leave all the same. */
  canSave?: boolean;
  /** Where the way back leads; unless told otherwise, one step back. */
  goBack?(): void;
  /** Whether a press outside the question closes it, and the page stays. */
  overlayClose?: boolean;
}

/**
 * Asks whoever leaves a changed page whether to keep the changes, whatever the way: the page's own, the browser's, the
 * phone's button, a swipe or an opened notification. What pages themselves ask for, such as a new stack after saving,
 * goes through. Before a reload the browser asks in its own words.
 *
 * ```
 * const { leave } = useKeepChanges({ hasChanges: () => text !== saved, save });
 * <Header goBack={leave} />
 * ```
 */
export function useKeepChanges({
  hasChanges,
  isWorthAsking,
  isAtStake,
  isUntouched = hasChanges === false,
  save,
  title = '是否保存修改的内容？',
  decText,
  confirmText = '保存',
  cancelText = '不保存',
  canSave = !!save,
  overlayClose = false,
  ...options
}: Options) {
  const navigation = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const isGone = useUnmountedRef();
  const isLeaving = useRef(false);
  const isChanged = () => (typeof hasChanges === 'function' ? hasChanges() : hasChanges);
  useReloadQuestion(isAtStake ?? isChanged);

  const goBack = () => {
    if (options.goBack) options.goBack();
    else if (navigation.canGoBack()) navigation.goBack();
  };

  const leave = useMemoizedFn(async (goOn = goBack) => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    Keyboard.dismiss();
    const asks = isChanged() && ((await isWorthAsking?.()) ?? true);
    isLeaving.current = false;
    if (isGone.current) return;
    if (!asks) return goOn();
    dialogShow({
      title,
      decText,
      confirmText,
      cancelText,
      overlayClose,
      comfirm: () => {
        dialogHide();
        if (canSave) save?.();
        else goOn();
      },
      onCancel: canSave ? goOn : undefined,
    });
  });

  useEffect(() => {
    // The system would take the page away before anybody could ask.
    navigation.setOptions({ gestureEnabled: isUntouched });
  }, [navigation, isUntouched]);
  useEffect(() => {
    return navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data;
      const isNotification = action.type === 'NAVIGATE';
      // An action without a source comes from the system, not from a page.
      if (action.source || !(isNotification || action.type === 'GO_BACK' || action.type === 'POP')) return;
      event.preventDefault();
      // Still without a source, so that changed pages below ask as well.
      void leave(isNotification ? () => navigation.dispatch({ ...action, source: undefined }) : undefined);
    });
  }, [navigation, leave]);

  return { leave: useMemoizedFn(() => void leave()) };
}
