export interface KeyboardState {
  isOpen: boolean;
  /** How much of the screen it covers, in layout points; 0 once it has gone. */
  height: number;
}

export interface KeyboardAdapter {
  /** Reports each opening and closing; returns the end of the reports. */
  watch(listener: (state: KeyboardState) => void): () => void;
  /** From now on the window neither shrinks nor moves for the keyboard: pages make room themselves. Returns the end of it. */
  letOverlap(): () => void;
  /** From now on Android moves the whole window up instead of shrinking it. Returns the end of it. */
  letPan(): () => void;
  /** How long a panel takes that slides in or out in its place. */
  slideMs: number;
  /** It lies over the end of a full-screen sheet, which keeps its size. */
  coversSheets: boolean;
  /** For a view with buttons that belong to a text field: pressing them leaves the field its focus. */
  barProps: object;
}
