import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PageViewHandle {
  /** Sends one JSON message to the page. */
  post(message: unknown): void;
  reload(): void;
}

/** `WebPage` among the components draws one, and says when it doesn't come. */
export interface PageViewProps {
  uri: string;
  title: string;
  /** Hears what the page posts; anything but JSON is dropped. */
  onMessage?: (message: unknown) => void;
  onLoad?: () => void;
  /** The page didn't come, or an error stands in its place. */
  onError?: () => void;
  /** Runs in the page once it has loaded. Phones only: a browser doesn't let one page change another. */
  injectedScript?: string;
  /** The page is laid out to its view: nothing but its own parts scrolls, and iOS adds no bar to the keyboard. */
  isFixed?: boolean;
  /** In a browser, the page reaches nothing of the app's own: neither its store nor its answers. */
  isSandboxed?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PageViewHandle>;
}
