import { gradients } from '@/fe-design/colors';

/** The face of the buttons and badges that belong to the official verification: `<Button linearGradientProps={goldFace} />`. */
export const goldFace = { colors: gradients.gold, start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };
