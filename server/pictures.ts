import type { Hono } from 'hono';
import QRCode from 'qrcode';
import { below, both, box, type Colour, circle, ellipse, mix, Painter, ring, without } from './painter';
import { random } from './seed/random';

type Draw = (painter: Painter, pick: () => number) => void;

const white: Colour = [255, 255, 255];
const ink: Colour = [45, 42, 56];

const skies: [Colour, Colour][] = [
  [
    [255, 183, 94],
    [237, 143, 3],
  ],
  [
    [137, 216, 211],
    [3, 128, 133],
  ],
  [
    [255, 154, 139],
    [255, 106, 136],
  ],
  [
    [161, 196, 253],
    [74, 122, 214],
  ],
  [
    [212, 252, 121],
    [80, 190, 129],
  ],
  [
    [251, 194, 235],
    [150, 120, 210],
  ],
  [
    [250, 226, 156],
    [240, 120, 90],
  ],
  [
    [120, 140, 190],
    [40, 50, 90],
  ],
];

const skin: Colour[] = [
  [255, 224, 196],
  [247, 206, 170],
  [232, 184, 146],
];
const hair: Colour[] = [
  [44, 36, 40],
  [82, 54, 42],
  [30, 30, 46],
  [120, 80, 52],
];

const one = <Item>(items: readonly Item[], pick: () => number) =>
  items[Math.floor(pick() * items.length)] as Item;

const hills: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(top, mix(bottom, white, 0.45));
  painter.fill(circle(25 + pick() * 50, 26 + pick() * 12, 9), white, 0.85);
  for (let layer = 0; layer < 4; layer++) {
    const [height, phase, wave] = [48 + layer * 12, pick() * 9, 5 + pick() * 5];
    painter.fill(
      below((x) => height + Math.sin(x / (9 + wave) + phase) * wave + Math.sin(x / 5 + phase * 2) * 1.5),
      mix(bottom, ink, 0.15 + layer * 0.18),
    );
  }
};

const track: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, ink, 0.35), mix(bottom, ink, 0.1));
  for (let lane = 6; lane >= 0; lane--)
    painter.fill(circle(120, 130, 45 + lane * 13), mix(bottom, lane % 2 ? white : ink, 0.22));
  for (let lane = 0; lane < 7; lane++) painter.fill(ring(120, 130, 45 + lane * 13, 0.7), white, 0.8);
  painter.fill(circle(24 + pick() * 12, 24, 7), [255, 236, 170]);
};

const books: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.5), mix(top, white, 0.2));
  let x = 12;
  while (x < 84) {
    const [width, height] = [6 + pick() * 6, 34 + pick() * 20];
    const colour = one(skies, pick)[1];
    painter.fill(box(x + width / 2, 78 - height / 2, width, height, 0.8), mix(colour, ink, 0.12));
    painter.fill(box(x + width / 2, 78 - height + 8, width * 0.55, 2), white, 0.8);
    x += width + 0.8;
  }
  painter.fill(box(50, 81, 92, 6, 1), mix(bottom, ink, 0.5));
};

const lens: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(top, bottom);
  painter.fill(box(50, 54, 68, 44, 8), ink);
  painter.fill(box(50, 32, 24, 12, 3), ink);
  painter.fill(circle(50, 54, 18), mix(ink, white, 0.25));
  painter.fill(circle(50, 54, 14), mix(bottom, ink, 0.35));
  painter.fill(circle(50, 54, 8), mix(top, ink, 0.6));
  painter.fill(circle(45, 49, 3), white, 0.85);
  painter.fill(circle(76, 39, 2.4), [255, 120, 90]);
};

const dice: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, ink, 0.2), mix(bottom, ink, 0.35));
  const angle = pick() * 0.5 - 0.25;
  for (const [cx, cy, size, turn] of [
    [36, 58, 34, angle],
    [68, 42, 24, angle + 0.4],
  ] as const) {
    painter.fill(box(cx + 1.5, cy + 2.5, size, size, 6, turn), ink, 0.3);
    painter.fill(box(cx, cy, size, size, 6, turn), white);
    for (const [dx, dy] of [
      [-1, -1],
      [1, 1],
      [0, 0],
      [1, -1],
      [-1, 1],
    ] as const) {
      const [x, y] = [dx * size * 0.25, dy * size * 0.25];
      const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
      painter.fill(circle(cx + x * cos - y * sin, cy + x * sin + y * cos, size * 0.075), bottom);
    }
  }
};

const vase: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.55), mix(bottom, white, 0.45));
  painter.fill(
    below(() => 82),
    mix(bottom, ink, 0.25),
  );
  painter.fill(ellipse(50, 62, 21, 22), mix(bottom, ink, 0.1));
  painter.fill(box(50, 40, 15, 14, 2), mix(bottom, ink, 0.1));
  painter.fill(box(50, 34, 21, 4, 2), mix(bottom, ink, 0.25));
  painter.fill(both(ellipse(50, 62, 21, 22), box(50, 60, 60, 5)), white, 0.55);
  for (let leaf = 0; leaf < 5; leaf++)
    painter.fill(ellipse(34 + leaf * 8, 22 - Math.abs(2 - leaf) * -3, 4, 8), [86, 150, 110], 0.9);
};

const waves: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(bottom, ink, 0.6), mix(top, ink, 0.2));
  const phase = pick() * 6;
  for (let bar = 0; bar < 17; bar++) {
    const height = 12 + Math.abs(Math.sin(bar * 0.7 + phase) + Math.sin(bar * 1.9)) * 22;
    painter.fill(box(10 + bar * 5, 50, 2.6, height, 1.3), mix(top, white, 0.35 + (bar % 3) * 0.2));
  }
};

const cups: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.35), mix(bottom, white, 0.2));
  painter.fill(ellipse(50, 76, 36, 8), white);
  painter.fill(ring(73, 54, 11, 4), white);
  painter.fill(without(ellipse(50, 52, 24, 26), box(50, 26, 60, 24)), white);
  painter.fill(ellipse(50, 39, 21, 5), [124, 78, 50]);
  painter.fill(ellipse(47, 38.5, 8, 1.8), [214, 170, 130]);
};

const face: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.35), mix(bottom, white, 0.25));
  const [skinColour, hairColour, isLong] = [one(skin, pick), one(hair, pick), pick() > 0.5];
  painter.fill(ellipse(50, 104, 36, 28), one(skies, pick)[1]);
  if (isLong) painter.fill(box(50, 56, 50, 50, 22), hairColour);
  painter.fill(box(50, 74, 14, 16, 5), mix(skinColour, ink, 0.1));
  painter.fill(ellipse(50, 52, 20, 23), skinColour);
  painter.fill(
    both(ellipse(50, 46, 23, 24), (x, y) => y - 42 - Math.sin(x / 8) * 3),
    hairColour,
  );
  for (const x of [42, 58]) painter.fill(circle(x, 54, 1.9), ink);
  painter.fill(
    both(
      ring(50, 60, 6, 1.3),
      below(() => 62),
    ),
    [196, 92, 84],
  );
  if (pick() > 0.75) for (const x of [42, 58]) painter.fill(ring(x, 54, 6.5, 1), ink);
};

const nobody: Draw = (painter) => {
  painter.background([236, 236, 236], [220, 220, 220]);
  painter.fill(circle(50, 42, 17), [190, 190, 190]);
  painter.fill(ellipse(50, 96, 33, 31), [190, 190, 190]);
};

const kinds: Record<string, Draw> = {
  outdoor: hills,
  sport: track,
  read: books,
  photo: lens,
  game: dice,
  craft: vase,
  music: waves,
  food: cups,
  avatar: face,
};

const SIZE = 480;
const AVATAR_SIZE = 160;
const drawn = new Map<string, Buffer>();

const SMALLEST = 8;

/** The width that an address asks for with the picture store's processing, such as "image/resize,m_fill,h_60,w_60". */
const askedWidth = (processing = '') => Number(/^image\/resize\b.*\bw_(\d+)/.exec(processing)?.[1]) || SIZE;

function picture(kind: string, seed: string, width: number): Buffer {
  const draw = seed === 'deleted' ? nobody : (kinds[kind] ?? hills);
  const size = Math.max(SMALLEST, Math.min(width, kind === 'avatar' ? AVATAR_SIZE : SIZE));
  const name = `${kind}/${seed}`;
  const key = `${name}/${size}`;
  const known = drawn.get(key);
  if (known) return known;
  const painter = new Painter(size);
  draw(painter, random(name));
  const png = painter.toPng();
  drawn.set(key, png);
  return png;
}

const asPng = (content: Buffer) =>
  new Response(new Uint8Array(content), {
    headers: { 'Content-Type': 'image/png', 'Cache-Control': 'public, max-age=86400' },
  });

/** The seed's pictures, drawn from their names, at the width that an address asks for. */
export function addPictures(app: Hono) {
  app.get('/picture/qr/:text{.+\\.png}', async (c) =>
    asPng(await QRCode.toBuffer(c.req.param('text').replace(/\.png$/, ''), { width: 360, margin: 2 })),
  );
  app.get('/picture/:kind/:name{.+\\.png}', (c) => {
    const name = c.req.param('name').replace(/\.png$/, '');
    return asPng(picture(c.req.param('kind'), name, askedWidth(c.req.query('x-oss-process'))));
  });
}
