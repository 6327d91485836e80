import { screenWidth } from '@/fe-design/screen';

/** Where a pan has got to, as the gesture reports it: in points and points per second, negative upwards and leftwards. */
export interface Pan {
  absoluteX: number;
  absoluteY: number;
  translationX: number;
  translationY: number;
  velocityX: number;
  velocityY: number;
}

const GRAB_BAND = 50;
const SHEET_FLING = 1000;
const SHEET_DRAG = 100;
const PAGE_FLING = 800;
const PAGE_DRAG = screenWidth / 6;
/** The tab pages lie side by side; there are three. */
const LAST_PAGE = -2 * screenWidth;

/** How steep a pan sets out, from -90 to 90 degrees; nothing while it hasn't moved. */
export function angleOf({ velocityX, velocityY, translationX, translationY }: Pan) {
  'worklet';
  const hasSpeed = velocityX !== 0 || velocityY !== 0;
  const [across, down] = hasSpeed ? [velocityX, velocityY] : [translationX, translationY];
  if (across === 0) return down === 0 ? undefined : 90;
  return (Math.atan(down / across) * 180) / Math.PI;
}

interface Heights {
  alwaysOpen: number;
  modalHeight: number;
}

/** Whether a touch at this height of the screen grabs the sheet by its upper edge, at either place of rest. */
export function isInGrabBand(y: number, { alwaysOpen, modalHeight }: Heights, screenHeight: number) {
  'worklet';
  return [modalHeight, alwaysOpen].some((height) => {
    const edge = screenHeight - height;
    return y > edge && y < edge + GRAB_BAND;
  });
}

/** Where a sheet that was let go comes to rest: a fast movement decides, else the distance. */
export function sheetRest(pan: Pan, translateY: number, { alwaysOpen, modalHeight }: Heights) {
  'worklet';
  const [low, full] = [-alwaysOpen, -modalHeight];
  if (pan.velocityY < -SHEET_FLING) return full;
  if (pan.velocityY > SHEET_FLING) return low;
  if (pan.translationY < 0) return translateY - low < -SHEET_DRAG ? full : low;
  if (pan.translationY > 0) return translateY - full > SHEET_DRAG ? low : full;
  return full;
}

/** The offset of the tab page at which a sideways pan ends; nothing when it didn't move. */
export function pageRest(pan: Pan, start: number) {
  'worklet';
  const next = Math.max(LAST_PAGE, start - screenWidth);
  const previous = Math.min(0, start + screenWidth);
  if (pan.velocityX < -PAGE_FLING) return next;
  if (pan.velocityX > PAGE_FLING) return previous;
  if (pan.translationX < 0) return pan.translationX < -PAGE_DRAG ? next : start;
  if (pan.translationX > 0) return pan.absoluteX > PAGE_DRAG ? previous : start;
  return undefined;
}
