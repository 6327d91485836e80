/** Numbers from 0 to 1, the same for each picture at every start. */
export type Pick = () => number;
/** Draws on a canvas that is 100 points wide and high. What lies outside the middle is cut off in wide and high pictures. */
export type Scene = (pick: Pick) => string;

export const one = <Item>(items: readonly Item[], pick: Pick) =>
  items[Math.floor(pick() * items.length)] as Item;
export const between = (least: number, most: number, pick: Pick) => least + pick() * (most - least);
export const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

let lastId = 0;
const stops = (colours: readonly string[]) =>
  colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('');

/** The whole canvas, from the top colour to the bottom one. */
export function sky(...colours: string[]) {
  const id = `g${++lastId}`;
  return `<linearGradient id="${id}" x2="0" y2="1">${stops(colours)}</linearGradient><rect width="100" height="100" fill="url(#${id})"/>`;
}

/** Light that fades away from its middle. */
export function glow(x: number, y: number, radius: number, colour: string, opacity = 0.7) {
  const id = `g${++lastId}`;
  return `<radialGradient id="${id}"><stop stop-color="${colour}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;
}

/** What is drawn inside a shape only. */
export function within(shape: string, content: string) {
  const id = `g${++lastId}`;
  return `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${content}</g>`;
}

export const group = (x: number, y: number, size: number, content: string, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${content}</g>`;

export const circle = (x: number, y: number, radius: number, colour: string, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" fill-opacity="${opacity}"/>`;
export const ellipse = (x: number, y: number, rx: number, ry: number, colour: string, opacity = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${colour}" fill-opacity="${opacity}"/>`;
export const ring = (x: number, y: number, radius: number, colour: string, width: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
export const box = (x: number, y: number, width: number, height: number, colour: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${colour}"/>`;
export const shape = (path: string, colour: string, opacity = 1) =>
  `<path d="${path}" fill="${colour}" fill-opacity="${opacity}"/>`;
export const line = (path: string, colour: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-opacity="${opacity}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** Soft hills across the canvas, filled down to its edge. */
export function hills(height: number, wave: number, colour: string, pick: Pick) {
  const phase = pick() * 6;
  const at = (x: number) =>
    height + Math.sin(x / 17 + phase) * wave + Math.sin(x / 7 + phase * 2) * wave * 0.2;
  return shape(`M0 100${times(26, (i) => `L${i * 4} ${at(i * 4).toFixed(1)}`)}V100Z`, colour);
}

/** A chain of mountains with their lit sides. */
export function peaks(height: number, rise: number, colour: string, pick: Pick, light = '#ffffff') {
  const tops = Array.from({ length: 5 }, (_, i) => [
    i * 25 + between(-6, 6, pick),
    height - rise * between(0.5, 1, pick),
  ]);
  return (
    shape(
      `M-20 100V${height}${tops.map(([x, y]) => `L${x} ${y}L${x! + 12} ${height}`).join('')}V100Z`,
      colour,
    ) +
    tops.map(([x, y]) => shape(`M${x} ${y}L${x! + 12} ${height}L${x! + 2} ${height}Z`, light, 0.13)).join('')
  );
}

export const pine = (x: number, foot: number, height: number, colour: string) =>
  shape(
    `M${x} ${foot - height}l${height * 0.2} ${height * 0.42}h-${height * 0.08}l${height * 0.16} ${height * 0.46}h-${height * 0.56}l${height * 0.16}-${height * 0.46}h-${height * 0.08}Z`,
    colour,
  ) + box(x - height * 0.03, foot - height * 0.13, height * 0.06, height * 0.16, colour);

export const tree = (x: number, foot: number, height: number, leaves: string, trunk = '#7a5236') =>
  line(`M${x} ${foot}V${foot - height * 0.6}`, trunk, height * 0.07) +
  circle(x, foot - height * 0.68, height * 0.3, leaves) +
  circle(x - height * 0.19, foot - height * 0.52, height * 0.2, leaves) +
  circle(x + height * 0.2, foot - height * 0.54, height * 0.21, leaves) +
  circle(x - height * 0.08, foot - height * 0.78, height * 0.12, '#ffffff', 0.14);

export const stars = (count: number, lowest: number, pick: Pick) =>
  times(count, () =>
    circle(pick() * 100, pick() * lowest, between(0.2, 0.6, pick), '#ffffff', between(0.4, 1, pick)),
  );

export const cloud = (x: number, y: number, size: number, opacity = 0.85) =>
  group(
    x,
    y,
    size,
    `<path d="M-9 3a4 4 0 0 1 1-7.6A6 6 0 0 1 3.4-6.6 4.6 4.6 0 0 1 9.4-1 2.2 2.2 0 0 1 9 3Z" fill="#ffffff" fill-opacity="${opacity}"/>`,
  );

export const birds = (x: number, y: number, colour: string) =>
  [
    [0, 0, 1],
    [8, -4, 0.8],
    [13, 2, 0.6],
  ]
    .map(([dx = 0, dy = 0, size = 1]) =>
      group(x + dx, y + dy, size, line('M-3-1Q-1.4-2.4 0 0Q1.4-2.4 3-1', colour, 0.7)),
    )
    .join('');

/** Houses along a street or a shore, some of their windows lit. */
export const skyline = (foot: number, highest: number, colour: string, pick: Pick, windows = '') =>
  times(13, (i) => {
    const height = between(0.35, 1, pick) * highest;
    const x = i * 8 - 2;
    return (
      box(x, foot - height, 7.4, height + 1, colour) +
      times(windows ? Math.floor(height / 4) : 0, (floor) =>
        pick() > 0.45
          ? box(
              x + 1.4 + Math.floor(pick() * 2) * 2.6,
              foot - height + 1.6 + floor * 4,
              1.6,
              1.8,
              windows,
              0.2,
            )
          : '',
      )
    );
  });

const skin = ['#ffdcc0', '#f3c6a2', '#e0ab84'];
const clothes = ['#ff7a59', '#ffb33c', '#3fa7a0', '#5b7fd9', '#e3577a', '#7a62c9'];

/** Somebody who runs to the right; the feet stand at the given point. */
export function runner(x: number, foot: number, size: number, pick: Pick) {
  const [face, shirt, shorts] = [one(skin, pick), one(clothes, pick), '#2f3552'];
  return group(
    x,
    foot,
    size,
    line('M2-24L-5-20L-8-14', face, 2.6) +
      line('M-1-13L-5-6L-13-6', face, 3) +
      line('M-13-6.4l-1 2.4', '#ffffff', 2.4) +
      line('M-1-13L6-9L5-1', face, 3) +
      line('M5-0.6h3', '#ffffff', 2.4) +
      line('M-1-13.4L-3.6-9M-1-13.4L4-10.4', shorts, 4.4) +
      line('M3-23L-0.6-14', shirt, 6.4) +
      line('M3-23L8-18L13-21', face, 2.6) +
      circle(6, -30.5, 3.9, face) +
      shape('M2.2-30.4a4 4 0 0 1 7-2.8Q6.4-31.6 5-29.4Q3.4-28.2 2.2-30.4Z', '#33261f'),
  );
}

/** Somebody on the way with a rucksack and a stick. */
export function hiker(x: number, foot: number, size: number, pick: Pick) {
  const [face, shirt, sack] = [one(skin, pick), one(clothes, pick), one(clothes, pick)];
  return group(
    x,
    foot,
    size,
    line('M0-13L-3-6L-6-0.6M0-13L4-7L3.6-0.6', '#3b4160', 3.4) +
      box(-9, -25, 7, 12, sack, 2.6) +
      line('M1-23L0-14', shirt, 6.4) +
      line('M1.4-22L5-17L9-18.4', shirt, 2.4) +
      line('M9.4-21L11.4-0.4', '#8a6748', 0.9) +
      circle(2.4, -30, 3.8, face) +
      shape('M-1.6-30.6a4 4 0 0 1 7.8-1l2 0.4v0.9Z', sack),
  );
}
