/** Read once, when the app starts: a window that changes later doesn't make half of the sizes jump. */
export interface AppWindow {
  width: number;
  height: number;
  /** How much larger things are drawn than on the design's canvas of 375 x 667 points. */
  scale: number;
}
