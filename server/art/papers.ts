import { box, circle, group, line, one, type Pick, ring, type Scene, shape, sky, times } from './brush';

// What somebody hands in who wants to be paid, and what a bank shows of itself. All of it is invented.

const inks = ['#c8493f', '#2f6fb5', '#1f8a70', '#b5792a', '#7a4fa3', '#2f3f73', '#d2691e', '#17808c'];
const cards = [
  ['#e8706a', '#b93c46'],
  ['#3fb08f', '#1c7a6b'],
  ['#5b8fd9', '#2c549f'],
  ['#f0a35a', '#cf6a31'],
] as const;

/** Lines that stand for a text. */
const lines = (x: number, y: number, ...widths: number[]) =>
  widths.map((width, i) => box(x, y + i * 6, width, 2.4, '#9fb2c2', 1.2)).join('');

/** A bank's sign is a plain figure in one colour. */
const signs: ((ink: string) => string)[] = [
  // A coin with a square hole.
  (ink) => circle(50, 50, 28, ink) + box(41, 41, 18, 18, '#ffffff', 2),
  // Columns under a roof.
  (ink) =>
    shape('M50 20L80 40H20Z', ink) +
    times(4, (i) => box(26 + i * 14, 45, 7, 24, ink)) +
    box(20, 73, 60, 7, ink),
  // Two sheets that lean on each other.
  (ink) => shape('M24 74V36L50 22V60Z', ink) + shape('M76 74V36L50 22V60Z', ink, 0.6),
  // A ring around a diamond.
  (ink) => ring(50, 50, 27, ink, 6) + group(50, 50, 1, box(-10, -10, 20, 20, ink, 2), 45),
  // Waves.
  (ink) => times(3, (i) => line(`M22 ${36 + i * 14}q14 -14 28 0t28 0`, ink, 7)),
];

export const papers = {
  idCard: () =>
    sky('#e9f2f7', '#cfe0ea') +
    box(14, 24, 72, 52, '#f7fbfd', 4) +
    lines(21, 34, 20, 26, 16, 30) +
    box(59, 32, 20, 26, '#dbe7ee', 2) +
    circle(69, 42, 5, '#8aa2b5') +
    shape('M60 58Q60 49 69 49T78 58Z', '#8aa2b5') +
    lines(21, 64, 46),
  idCardBack: () =>
    sky('#e9f2f7', '#cfe0ea') +
    box(14, 24, 72, 52, '#f7fbfd', 4) +
    ring(27, 39, 6, '#d2574c', 2) +
    circle(27, 39, 2.4, '#d2574c') +
    lines(40, 35, 36, 26) +
    lines(33, 58, 40, 30),
  licence: () =>
    sky('#f3ead6', '#e6d6b4') +
    box(16, 22, 68, 56, '#fffdf6', 2) +
    line('M20 26H80V74H20Z', '#c9a45c', 1) +
    box(34, 32, 32, 5, '#b5493f', 1) +
    lines(28, 44, 40, 44, 30) +
    ring(68, 66, 6, '#d2574c', 1.6),
  bankLogo: (pick: Pick) => sky('#ffffff', '#ffffff') + one(signs, pick)(one(inks, pick)),
  bankCard: (pick: Pick) => {
    const [light, deep] = one(cards, pick);
    return (
      sky(light, deep) +
      circle(92, 34, 30, '#ffffff', 0.08) +
      circle(80, 78, 22, '#ffffff', 0.08) +
      line('M0 68Q30 52 60 66T100 60', '#ffffff', 0.5, 0.25)
    );
  },
} satisfies Record<string, Scene>;
