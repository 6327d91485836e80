/*
 * Draws the faces that stand for people, as strings of SVG elements on a square of 100 by 100
 * points. One function binds a list of hairstyles and whether beards can occur, and gives back a
 * scene, which takes its choices from the pick that pictures.ts makes from a picture's kind and
 * name. A hairstyle yields two layers, and the head is drawn between them. Nothing here keeps
 * state, but the order of the choices and the order of the layers both count.
 */
import {
  box,
  circle,
  ellipse,
  group,
  line,
  one,
  type Pick,
  ring,
  type Scene,
  shape,
  sky,
  times,
} from './brush';

const skins = ['#ffe0c8', '#fbd3b4', '#f0bf98', '#e3a97e'];
/**
 * The chosen colour also serves the eyebrows and the beard, so that they match the hair.
 */
const hairs = ['#2b2330', '#3f2c26', '#5f4030', '#1f2233', '#8a5a3c'];
const grounds = [
  ['#ffe0b0', '#ffbe7a'],
  ['#cdeee6', '#8fd0c4'],
  ['#ffd3cc', '#ff9f94'],
  ['#d6e2fb', '#9db8ee'],
  ['#e6d9f7', '#bda2e3'],
  ['#e3f2c4', '#a9d48a'],
  ['#fdeec0', '#f3c95f'],
] as const;
const clothes = ['#ff7a59', '#ffb33c', '#3fa7a0', '#5b7fd9', '#e3577a', '#7a62c9', '#f4efe4', '#3b4160'];

type Hair = (colour: string) => [behind: string, inFront: string];

/**
 * The curls behind the head start left at about 29, 55 and go clockwise over the top in steps of
 * 0.42 radians. The five in front form an arch: their heights are 31, 29.5, 28, 29.5 and 31.
 */
const womensHair: Hair[] = [
  // A bob with a fringe.
  (colour) => [
    box(25, 22, 50, 48, colour, 22),
    shape('M30 46Q28 24 50 24T70 46Q66 36 58 36Q50 42 38 38Q32 40 30 46Z', colour),
  ],
  // Long, parted in the middle.
  (colour) => [
    shape('M24 92Q22 22 50 21T76 92Z', colour),
    shape('M30 50Q28 26 50 24Q72 26 70 50Q68 36 50 29Q32 36 30 50Z', colour),
  ],
  // A bun.
  (colour) => [
    circle(50, 16, 10, colour) + ellipse(50, 42, 23, 21, colour),
    shape('M30 46Q28 25 50 25T70 46Q64 34 50 33T30 46Z', colour),
  ],
  // A ponytail to the side.
  (colour) => [
    ellipse(50, 42, 23, 21, colour) + shape('M66 36Q88 40 82 78Q72 74 70 52Z', colour),
    shape('M30 48Q27 24 50 24T70 46Q60 40 54 31Q44 42 30 48Z', colour),
  ],
  // Curls.
  (colour) => [
    times(13, (i) =>
      circle(50 + Math.cos(i * 0.42 + 2.7) * 23, 46 + Math.sin(i * 0.42 + 2.7) * 22, 9, colour),
    ),
    times(5, (i) => circle(33 + i * 8.4, 31 - Math.abs(Math.abs(i - 2) - 2) * 1.5, 6, colour)),
  ],
];

const mensHair: Hair[] = [
  // Short, to one side.
  (colour) => [
    '',
    shape('M29 47Q26 22 50 22Q74 22 71 47L67 40Q66 33 58 33Q44 36 36 32Q32 38 29 47Z', colour),
  ],
  // Short and upright.
  (colour) => [
    '',
    shape(
      'M29 45Q28 34 32 28L36 21L41 24L47 17L52 22L59 17L62 24L68 24Q73 34 71 45L67 36Q50 30 33 36Z',
      colour,
    ),
  ],
  // With a fringe.
  (colour) => [
    ellipse(50, 40, 23, 20, colour),
    shape('M29 48Q26 22 50 22T71 48Q69 40 64 38L60 41L54 37L48 41L41 37L36 42Q31 42 29 48Z', colour),
  ],
  // A cap.
  (colour) => [
    ellipse(50, 44, 22, 19, colour),
    shape('M28 38Q28 19 50 19T72 38Z', '#e8604c') + shape('M46 38Q66 32 86 40Q66 43 46 40Z', '#c94a3c'),
  ],
  // Cropped.
  (colour) => ['', shape('M30 42Q30 24 50 24T70 42Q64 31 50 31T30 42Z', colour)],
];

const portrait =
  (styles: Hair[], canHaveBeard: boolean): Scene =>
  (pick: Pick) => {
    // Skin, hair colour and shirt are picked in this order, then the hairstyle. Another order
    // would give the same name another face.
    const [face, colour, shirt] = [one(skins, pick), one(hairs, pick), one(clothes, pick)];
    const [behind, inFront] = one(styles, pick)(colour);
    // Without beards the middle pick is not even asked for. After 0.8, 0.9 and 0.5 a man has
    // glasses, a beard and a smile; a woman has glasses, and her smile comes from the 0.9.
    const [hasGlasses, hasBeard, smiles] = [pick() > 0.76, canHaveBeard && pick() > 0.88, pick() > 0.4];
    // Later layers cover earlier ones: the mouth comes after the beard and the brows after the
    // front hair, so both stay visible. The ground is painted first but picked last.
    return (
      sky(...one(grounds, pick)) +
      behind +
      shape('M12 104Q12 80 40 77H60Q88 80 88 104Z', shirt) +
      shape('M42 62H58V77Q50 87 42 77Z', face) +
      shape('M42 66Q50 74 58 66V70Q50 78 42 70Z', '#000000', 0.08) +
      ellipse(30.4, 50, 3.6, 4.6, face) +
      ellipse(69.6, 50, 3.6, 4.6, face) +
      shape('M30 44Q30 26 50 26T70 44Q70 70 50 71T30 44Z', face) +
      (hasBeard ? shape('M31 52Q33 72 50 73T69 52Q66 60 58 59Q50 56 42 59Q34 60 31 52Z', colour, 0.9) : '') +
      inFront +
      [41, 59]
        .map(
          (x) =>
            circle(x, 50, 2.1, '#2b2330') +
            circle(x + 0.7, 49.2, 0.6, '#ffffff') +
            line(`M${x - 3} 44.6Q${x} 43 ${x + 3} 44.6`, colour, 1.2),
        )
        .join('') +
      [36, 64].map((x) => ellipse(x, 56.4, 3.4, 2, '#ff8a7a', 0.35)).join('') +
      (smiles
        ? shape('M45 60.4Q50 62 55 60.4Q54 66 50 66T45 60.4Z', '#c4504a')
        : line('M46 61.6Q50 64.6 54 61.6', '#b5564a', 1.3)) +
      (hasGlasses
        ? ring(41, 50, 6.4, '#3b3a44', 1.2) +
          ring(59, 50, 6.4, '#3b3a44', 1.2) +
          line('M47.4 50H52.6', '#3b3a44', 1.2)
        : '')
    );
  };

/** The grey head of somebody without a picture, or without an account any more. */
const nobody: Scene = () =>
  sky('#ededf0', '#dcdce1') +
  group(50, 50, 1, circle(0, -9, 17, '#b9bac2') + shape('M-34 52Q-34 14 0 14T34 52Z', '#b9bac2'));

/**
 * The last one takes no pick, so its drawing is the same for every name.
 */
export const portraits = { woman: portrait(womensHair, false), man: portrait(mensHair, true), nobody };
