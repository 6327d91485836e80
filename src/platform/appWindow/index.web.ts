import { Dimensions, UIManager } from 'react-native';
import type { AppWindow } from './types';

const { width: browserWidth, height } = Dimensions.get('window');
const page = document.documentElement;

/** The page is the app's column (see public/index.html); without one it is the browser's window. */
const width = Number.parseFloat(page.style.width) || browserWidth;

/** A browser's window can be of any height, and changes it with each bar that comes and goes. Only the width counts. */
export const appWindow: AppWindow = { width, height, scale: width / 375 };

const { measure, measureInWindow } = UIManager;
/** The app's window begins where its column does, so that what is placed by a measured point stands there. */
UIManager.measureInWindow = (view, report) =>
  measureInWindow(view, (left, top, ...size) =>
    report(left - page.getBoundingClientRect().left, top, ...size),
  );

/**
 * A browser takes a page that lies under another one out of its layout. As on phones its views keep the sizes they had, so
 * that nothing in it is drawn anew for having no size.
 */
UIManager.measure = (view, report) =>
  measure(view, (...place) => {
    if ((view as unknown as Element).getClientRects().length > 0) report(...place);
  });
