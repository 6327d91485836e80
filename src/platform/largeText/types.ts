export interface LargeText {
  /** For a text that is there to be read at length: it is drawn as large as the user wants it. */
  growsFreely: { maxFontSizeMultiplier?: number };
  /** How much larger than designed the other texts are drawn. */
  textScale(): number;
  /** Keeps every text from growing out of its place. To be called before the first one is drawn. */
  limitTextSize(): void;
}
