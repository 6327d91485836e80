import {
  below,
  both,
  box,
  type Colour,
  circle,
  ellipse,
  mix,
  type Painter,
  ring,
  type Shape,
  without,
} from './painter';

type Draw = (painter: Painter, pick: () => number) => void;

const hex = (text: string): Colour => [
  Number.parseInt(text.slice(1, 3), 16),
  Number.parseInt(text.slice(3, 5), 16),
  Number.parseInt(text.slice(5, 7), 16),
];

const white = hex('#ffffff');
const ink = hex('#2d2a38');
const gold = hex('#ffecaa');

const skies = [
  ['#ffb75e', '#ed8f03'],
  ['#89d8d3', '#038085'],
  ['#ff9a8b', '#ff6a88'],
  ['#a1c4fd', '#4a7ad6'],
  ['#c9ec8f', '#50be81'],
  ['#fbc2eb', '#9678d2'],
  ['#fae29c', '#f0785a'],
  ['#788cbe', '#28325a'],
].map(([top = '', bottom = '']) => [hex(top), hex(bottom)] as const);

const skin = ['#ffe0c4', '#f7ceaa', '#e8b892'].map(hex);
const hair = ['#2c2428', '#52362a', '#1e1e2e', '#785034'].map(hex);

const one = <Item>(items: readonly Item[], pick: () => number) =>
  items[Math.floor(pick() * items.length)] as Item;

/** Everything to the right of the way from one point to another. */
const rightOf = (x1: number, y1: number, x2: number, y2: number): Shape => {
  const length = Math.hypot(x2 - x1, y2 - y1);
  return (x, y) => ((x - x1) * (y2 - y1) - (y - y1) * (x2 - x1)) / length;
};

/** Its corners go round clockwise. */
const triangle = (x1: number, y1: number, x2: number, y2: number, x3: number, y3: number) =>
  both(both(rightOf(x1, y1, x2, y2), rightOf(x2, y2, x3, y3)), rightOf(x3, y3, x1, y1));

const line = (x1: number, y1: number, x2: number, y2: number, width: number) =>
  box(
    (x1 + x2) / 2,
    (y1 + y2) / 2,
    Math.hypot(x2 - x1, y2 - y1) + width,
    width,
    width / 2,
    Math.atan2(y2 - y1, x2 - x1),
  );

const ground = (height: number) => below(() => height);

const hills: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(top, mix(bottom, white, 0.45));
  painter.fill(circle(25 + pick() * 50, 26 + pick() * 12, 9), white, 0.85);
  for (let layer = 0; layer < 4; layer++) {
    const [height, phase, wave] = [48 + layer * 12, pick() * 9, 5 + pick() * 5];
    painter.fill(
      below((x) => height + Math.sin(x / (9 + wave) + phase) * wave + Math.sin(x / 5 + phase * 2) * 1.5),
      mix(mix(top, bottom, 0.5 + layer * 0.17), ink, 0.05 + layer * 0.16),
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

const tent: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(bottom, ink, 0.75), mix(top, ink, 0.25));
  for (let star = 0; star < 26; star++)
    painter.fill(circle(pick() * 100, pick() * 55, 0.3 + pick() * 0.5), white, 0.5 + pick() * 0.5);
  painter.fill(circle(76, 20, 8), gold);
  painter.fill(circle(80, 18, 8), mix(mix(bottom, ink, 0.75), mix(top, ink, 0.25), 0.2));
  for (let tree = 0; tree < 11; tree++) {
    const [x, height] = [tree * 10 + pick() * 6 - 3, 16 + pick() * 18];
    painter.fill(triangle(x, 78 - height, x + 6, 78, x - 6, 78), mix(bottom, ink, 0.85));
  }
  painter.fill(ground(76), mix(bottom, ink, 0.7));
  painter.fill(triangle(46, 46, 76, 84, 16, 84), [255, 190, 92]);
  painter.fill(triangle(46, 46, 76, 84, 46, 84), [236, 150, 60]);
  painter.fill(triangle(46, 56, 55, 84, 37, 84), [255, 240, 190]);
};

const sea: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.25), mix(bottom, white, 0.3));
  const x = 30 + pick() * 40;
  painter.fill(circle(x, 44, 13), [255, 250, 226]);
  painter.fill(ground(48), mix(bottom, ink, 0.15));
  for (let row = 0; row < 9; row++)
    painter.fill(
      box(x + (pick() - 0.5) * 12, 52 + row * 3.6, 30 - row * 1.5 - pick() * 10, 1.1, 0.5),
      white,
      0.6,
    );
  for (let wave = 0; wave < 3; wave++) {
    const phase = pick() * 6;
    painter.fill(
      below((at) => 82 + wave * 6 + Math.sin(at / 8 + phase) * 2),
      mix([250, 226, 178], bottom, wave === 0 ? 0.5 : 0.12 - wave * 0.04),
    );
  }
};

const bicycle: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.35), mix(bottom, white, 0.25));
  for (let house = 0; house < 12; house++) {
    const height = 14 + pick() * 30;
    painter.fill(box(house * 9, 76 - height / 2, 8.4, height), mix(bottom, white, 0.15), 0.55);
  }
  painter.fill(ground(76), mix(bottom, ink, 0.35));
  for (const x of [29, 71]) {
    painter.fill(ring(x, 64, 15, 2), ink);
    painter.fill(circle(x, 64, 2), ink);
  }
  const frame = mix(one(skies, pick)[1], ink, 0.1);
  for (const [x1, y1, x2, y2] of [
    [29, 64, 42, 44],
    [42, 44, 63, 44],
    [63, 44, 50, 65],
    [50, 65, 42, 44],
    [50, 65, 29, 64],
    [71, 64, 61, 37],
  ] as const)
    painter.fill(line(x1, y1, x2, y2, 2.4), frame);
  painter.fill(line(38, 40, 46, 40, 3), ink);
  painter.fill(line(61, 37, 67, 35, 2.4), ink);
};

const openBook: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(bottom, ink, 0.55), mix(bottom, ink, 0.25));
  painter.fill(triangle(50, 6, 92, 84, 8, 84), [255, 226, 150], 0.22);
  painter.fill(triangle(50, 8, 64, 24, 36, 24), mix(top, white, 0.2));
  painter.fill(ground(82), mix(bottom, ink, 0.72));
  for (const side of [-1, 1]) {
    painter.fill(box(50 + side * 18, 70, 36, 24, 2, side * 0.1), white);
    for (let row = 0; row < 4; row++)
      painter.fill(box(50 + side * 18, 63 + row * 4.6, 25 - (row % 2) * 6, 1.2, 0.6, side * 0.1), ink, 0.3);
  }
  painter.fill(box(60, 62, 3, 16, 0, 0.1), one(skies, pick)[1]);
};

const film: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.45), mix(bottom, white, 0.35));
  const angle = pick() * 0.3 - 0.15;
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
  const at = (x: number, y: number) => [50 + x * cos - y * sin, 50 + x * sin + y * cos] as const;
  painter.fill(box(...at(0, 0), 150, 44, 0, angle), ink);
  for (let hole = -12; hole <= 12; hole++)
    for (const y of [-18.5, 18.5]) painter.fill(box(...at(hole * 6, y), 3, 2.6, 0.8, angle), white, 0.85);
  for (const x of [-38, 0, 38]) {
    const [sky, land] = one(skies, pick);
    painter.fill(box(...at(x, 0), 34, 28, 1.5, angle), sky);
    painter.fill(circle(...at(x + pick() * 16 - 8, -5), 3.5), white, 0.9);
    painter.fill(both(box(...at(x, 0), 34, 28, 1.5, angle), ground(52 + x * sin + pick() * 5)), land);
  }
};

const tiles: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, ink, 0.1), mix(bottom, ink, 0.3));
  const hexagon =
    (cx: number, cy: number, radius: number): Shape =>
    (x, y) => {
      const [dx, dy] = [Math.abs(x - cx), Math.abs(y - cy)];
      return Math.max(dx, dx / 2 + dy * 0.866) - radius;
    };
  const lands = ['#e7c34f', '#7fb069', '#c8704d', '#9aa5b1', '#4f8a5b', '#e6d6a8'].map(hex);
  for (const [row, count] of [3, 4, 5, 4, 3].entries())
    for (let column = 0; column < count; column++) {
      const [x, y] = [50 + (column - (count - 1) / 2) * 17.4, 20 + row * 15];
      painter.fill(hexagon(x + 0.6, y + 1.4, 8.4), ink, 0.3);
      painter.fill(hexagon(x, y, 8.2), one(lands, pick));
      if (pick() > 0.35) painter.fill(circle(x, y, 3.2), [255, 248, 226]);
    }
};

const bowls: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.6), mix(bottom, white, 0.55));
  for (const shelf of [40, 76]) {
    for (const x of [22, 50, 78]) {
      const [colour, size] = [one(skies, pick)[1], 9 + pick() * 4];
      painter.fill(both(ellipse(x, shelf - size, size, size), ground(shelf - size)), mix(colour, white, 0.1));
      painter.fill(ellipse(x, shelf - size, size, 2.2), mix(colour, ink, 0.25));
      painter.fill(
        both(ellipse(x, shelf - size, size, size), box(x, shelf - size * 0.5, 40, 1.6)),
        white,
        0.6,
      );
    }
    painter.fill(box(50, shelf + 2, 88, 4, 1), mix(bottom, ink, 0.45));
  }
};

const vinyl: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.2), bottom);
  painter.fill(box(50, 52, 80, 74, 6), mix(bottom, ink, 0.6));
  painter.fill(circle(43, 52, 30), ink);
  for (let groove = 0; groove < 6; groove++) painter.fill(ring(43, 52, 28 - groove * 3, 0.4), white, 0.25);
  painter.fill(circle(43, 52, 10), mix(one(skies, pick)[0], white, 0.1));
  painter.fill(circle(43, 52, 1.4), ink);
  painter.fill(circle(81, 26, 5), mix(white, ink, 0.2));
  painter.fill(line(81, 26, 78, 58, 1.8), white);
  painter.fill(line(78, 58, 66, 68, 2.6), white);
};

const noodles: Draw = (painter, pick) => {
  const [top, bottom] = one(skies, pick);
  painter.background(mix(top, white, 0.4), mix(bottom, white, 0.15));
  painter.fill(ground(84), mix(bottom, ink, 0.4));
  for (let steam = 0; steam < 3; steam++)
    for (let part = 0; part < 9; part++)
      painter.fill(
        circle(38 + steam * 12 + Math.sin(part * 0.9 + steam) * 2.4, 10 + part * 3, 1.5),
        white,
        0.5,
      );
  painter.fill(ellipse(50, 50, 34, 8), [255, 236, 190]);
  for (let noodle = 0; noodle < 6; noodle++) painter.fill(ring(32 + noodle * 7, 50, 6, 1.2), [240, 190, 96]);
  painter.fill(ellipse(62, 49, 7, 4), white);
  painter.fill(ellipse(62, 49, 3.4, 2.2), [255, 160, 50]);
  painter.fill(both(ellipse(50, 50, 36, 34), ground(51)), mix(one(skies, pick)[1], ink, 0.1));
  painter.fill(both(ellipse(50, 50, 36, 34), box(50, 62, 90, 3)), white, 0.7);
  for (const shift of [0, 5]) painter.fill(line(58 + shift, 46, 92, 14 + shift * 1.6, 1.6), [150, 84, 48]);
};

/** What a picture of each kind can show. */
export const scenes: Record<string, Draw[]> = {
  outdoor: [hills, tent, hills, sea],
  sport: [track, bicycle],
  read: [books, openBook],
  photo: [lens, film],
  game: [dice, tiles],
  craft: [vase, bowls],
  music: [waves, vinyl],
  food: [cups, noodles],
  avatar: [face],
  deleted: [nobody],
};
