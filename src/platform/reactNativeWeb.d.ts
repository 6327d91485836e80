import type { ReactElement } from 'react';

declare module 'react-native' {
  /** react-native-web only: a page element that takes the styles of a view. */
  export function unstable_createElement(type: string, props: object): ReactElement;
}
