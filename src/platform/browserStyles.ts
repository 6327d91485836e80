import type { TextStyle, ViewStyle } from 'react-native';
import { isWeb } from './device';

const inBrowser = <Style extends ViewStyle | TextStyle>(style: object) => (isWeb ? style : {}) as Style;

/** Styles that only a browser knows. Phones do the same without being told, or have no need of it. */
export const browserStyles = {
  /** Fingers scroll it up and down; sideways movements belong to what can be swiped in it or around it. */
  scrollsUpright: inBrowser<ViewStyle>({ touchAction: 'pan-y' }),
  scrollsSideways: inBrowser<ViewStyle>({ touchAction: 'pan-x' }),
  /** The list itself keeps what is read in its place. */
  keepsItsPlace: inBrowser<ViewStyle>({ overflowAnchor: 'none' }),
  /** Its size and place are fixed: what changes inside leaves the rest of the page alone. */
  isContained: inBrowser<ViewStyle>({ contain: 'size layout style' }),
  /** Out of sight, and out of the keyboard's reach. */
  isCovered: inBrowser<ViewStyle>({ visibility: 'hidden' }),
  /** A page within the page, which costs each frame as long as it is drawn, be it seen or not. */
  restsUnseen: inBrowser<ViewStyle>({ display: 'none' }),
  /** Holding it opens a menu of the page, not the browser's. */
  canBeHeld: inBrowser<ViewStyle>({ userSelect: 'none', cursor: 'auto', WebkitTouchCallout: 'none' }),
  /** A long name fills its lines, whatever language it is in. */
  breaksAnywhere: inBrowser<TextStyle>({ wordBreak: 'break-all' }),
  /** Digits stand in the middle of their line, wherever the browser's font has them. */
  digitsCentered: inBrowser<TextStyle>({ textBox: 'trim-both cap alphabetic' }),
};
