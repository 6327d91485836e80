export interface TextStyle {
  fontSize: number;
  lineHeight?: number;
  fontWeight?: string;
  /** The width at which lines break; the screen's when missing. */
  width?: number;
}
export interface TextSize {
  height: number;
  numberofLine: number;
}
/** How high a text is drawn; nothing when the platform can't tell. */
export type MeasureText = (text: string, style: TextStyle) => Promise<TextSize | undefined>;
