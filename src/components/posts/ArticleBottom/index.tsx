import { useLatest } from 'ahooks';
import { memo, type Ref, useMemo } from 'react';
import type { TextInputProps } from 'react-native';
import type { AtUser } from '@/components/cells/AtUserItem';
import { ArticleInputView } from './ArticleInputView';

export { ArticleText, NoMoreView, SplitView } from './parts';

export interface ArticleBottomHandle {
  /** Brings the bar up, with its field focused. */
  handleFocus(): void;
  /** Puts a bar that is always shown to rest. */
  handleBlur(): void;
  handleBlurHidden(): void;
}

export interface ArticleBottomData {
  /** Otherwise the bar is there only from `handleFocus` on, until it is left. */
  alwaysShow?: boolean;
  /** Leaves out the "@" button. */
  isAt?: boolean;
  placeholderText?: string;
  /** What is written here is kept under this name until it is sent, also for whoever leaves the page. */
  keptAs?: ['postComment' | 'articleComment', id: number];
  /** The comment that is answered. */
  commentObj?: { userNick?: string } | null;
  likeStatus?: boolean;
  tweetsCommentLikeNum?: number;
  tweetsCommentNum?: number;
}

export interface ArticleBottomEvents {
  /** The text, which came by `onChangeText`, is sent. Resolved with false, it comes back: it wasn't stored. */
  onConfirm?: (atUser: AtUser[]) => Promise<boolean> | undefined;
  onChangeText?: (text: string) => void;
  onChange?: TextInputProps['onChange'];
  onLike?: () => void;
  /** `empty`: nothing was typed and nobody picked, so that an answer's target can be given up. */
  onBlur?: (empty: boolean) => void;
  /** The bar holds again what was kept or couldn't be sent, which answers this `commentObj`. */
  onRestore?: (commentObj?: object | null) => void;
  /** Accepted for its callers; the bar tells nobody of the focus. */
  onFocus?: () => void;
}

interface Props extends ArticleBottomData, ArticleBottomEvents {
  ref?: Ref<ArticleBottomHandle>;
}

/** Its callers draw often, each time with new callbacks; only other data draws the bar anew. */
const Bar = memo(ArticleInputView, (before, after) => JSON.stringify(before) === JSON.stringify(after));

/** The bar at the foot of a page, where comments and answers are written. */
export function ArticleBottom({
  ref,
  onConfirm,
  onChangeText,
  onChange,
  onLike,
  onBlur,
  onRestore,
  onFocus: _,
  ...data
}: Props) {
  const latest = useLatest({ onConfirm, onChangeText, onChange, onLike, onBlur, onRestore });
  const events = useMemo(
    (): ArticleBottomEvents => ({
      onConfirm: (atUser) => latest.current.onConfirm?.(atUser),
      onChangeText: (text) => latest.current.onChangeText?.(text),
      onChange: (event) => latest.current.onChange?.(event),
      onLike: () => latest.current.onLike?.(),
      onBlur: (empty) => latest.current.onBlur?.(empty),
      onRestore: (commentObj) => latest.current.onRestore?.(commentObj),
    }),
    [latest],
  );
  return <Bar {...data} {...events} handle={ref} />;
}
