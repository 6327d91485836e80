/*
 * Draws things on and around a table, such as games, crafts, food, pets and flowers, as strings of
 * SVG elements on a square of 100 by 100 points. Small helpers draw one object around its own 0, 0
 * and leave it to a group to place, scale and turn it; the scenes combine them from back to front.
 * Colours that must go together are picked as one row, and the remaining chances come from the
 * same pick, so the order of the terms decides both what covers what and which choice each one
 * gets. No state outlives a call.
 */
import {
  between,
  box,
  circle,
  ellipse,
  glow,
  group,
  hills,
  line,
  one,
  type Pick,
  ring,
  type Scene,
  shape,
  sky,
  stars,
  times,
  within,
} from './brush';

/**
 * Only the sides 1, 3 and 5 exist here. The type accepts every number, but a die with another one,
 * such as 2, is drawn without dots.
 */
const pips: Record<number, readonly (readonly [number, number])[]> = {
  1: [[0, 0]],
  3: [
    [-4, -4],
    [0, 0],
    [4, 4],
  ],
  5: [
    [-4, -4],
    [4, -4],
    [0, 0],
    [-4, 4],
    [4, 4],
  ],
};
/**
 * At size 1 a die is 16 points wide, and x and y are its middle. The first box is its shadow, one
 * point to the right and two down; it is in the same group, so it turns along with the die. The
 * dots lie at most 4 from the middle, within the half width of 8.
 */
const die = (
  x: number,
  y: number,
  size: number,
  turn: number,
  number: number,
  colour = '#ffffff',
  dots = '#2f3552',
) =>
  group(
    x,
    y,
    size,
    box(-7, -6, 16, 16, '#00000026', 4) +
      box(-8, -8, 16, 16, colour, 4) +
      (pips[number] ?? []).map(([dx, dy]) => circle(dx, dy, 1.5, dots)).join(''),
    turn,
  );

/**
 * Here y is not the foot but a point in the body: the foot is 8 sizes below it and the top of the
 * head 11 above. A pawn at 76 with size 1.2 thus stands at 85.6 and reaches up to 62.8.
 */
const pawn = (x: number, y: number, size: number, colour: string) =>
  group(
    x,
    y,
    size,
    ellipse(1, 8, 7, 2, '#000000', 0.2) +
      shape('M-6 8Q-6 4-2.6 1Q-1.6-2-1.6-4H1.6Q1.6-2 2.6 1Q6 4 6 8Z', colour) +
      circle(0, -7, 4, colour) +
      circle(-1.3, -8.2, 1.1, '#ffffff', 0.55),
  );

/**
 * The rows of 3, 4, 5, 4 and 3 make 19 fields. The whole island is one group, turned by -8, so
 * that fields, tokens and houses stay together while the two dice keep their own angles. The house
 * rows mix numbers and text, hence Number and the template string, which give the helpers the
 * types they need.
 */
const islands: Scene = (pick) => {
  const lands = ['#f4c95a', '#7fb85f', '#d9784a', '#a3adb8', '#4f8f5b', '#ecd9a4'];
  const hexagon = 'M0-9L7.8-4.5V4.5L0 9L-7.8 4.5V-4.5Z';
  return (
    sky('#5fb7cc', '#3f98b4') +
    times(7, (i) => line(`M${pick() * 90} ${6 + i * 15}q3-2 6 0t6 0`, '#ffffff', 0.8, 0.5)) +
    group(
      50,
      50,
      1.05,
      [3, 4, 5, 4, 3]
        .map((count, row) =>
          times(count, (column) => {
            // Counting from the middle of the row centres it, whatever its length: three fields
            // lie at -16.4, 0 and 16.4, four at -24.6, -8.2, 8.2 and 24.6. That shifts
            // neighbouring rows by half a field, as hexagons need. A hexagon is 15.6 wide, so a
            // narrow gap remains.
            const [x, y] = [(column - (count - 1) / 2) * 16.4, (row - 2) * 14.2];
            // Decides about the token and its colour at once, and is asked before the land is
            // picked. At 0.2 there is no token, at 0.5 one with a dark mark, at 0.9 one with a red
            // mark.
            const number = pick();
            // The pale hexagon below is slightly larger and lies a little lower, so it shows as a
            // beach around the land.
            return (
              group(x + 0.4, y + 1.6, 1, shape(hexagon, '#f7e6bd')) +
              group(x, y, 0.97, shape(hexagon, one(lands, pick))) +
              (number > 0.3
                ? circle(x, y, 3.2, '#fffaf0') +
                  box(x - 1.2, y - 1.4, 2.4, 2.6, number > 0.8 ? '#e8604c' : '#3b4160', 0.8)
                : '')
            );
          }),
        )
        .join('') +
        [
          [-8, -12, '#e8604c'],
          [16, 3, '#ffffff'],
          [-16, 19, '#5b7fd9'],
        ]
          .map(([x, y, colour]) => group(Number(x), Number(y), 1, shape('M-3 3V-1L0-4L3-1V3Z', `${colour}`)))
          .join(''),
      -8,
    ) +
    die(84, 84, 0.75, 14, 5) +
    die(70, 92, 0.65, -18, 3, '#e8604c', '#ffffff')
  );
};

const dice: Scene = (pick) => {
  const [cloth, other] = one(
    [
      ['#3f9a86', '#ffb33c'],
      ['#7a62c9', '#ffd34d'],
      ['#e07a5f', '#3fa7a0'],
    ] as const,
    pick,
  );
  // The two dice turn within ranges on either side of zero, so they always lean different ways and
  // neither lies straight. The second colour of the row goes to the smaller die, whose dots are
  // white to stand out on it.
  return (
    sky(cloth, cloth) +
    circle(50, 50, 46, '#ffffff', 0.1) +
    die(38, 40, 2, between(-24, -8, pick), 5) +
    die(66, 62, 1.6, between(12, 28, pick), 3, other, '#ffffff') +
    pawn(26, 76, 1.2, '#e8604c') +
    pawn(44, 84, 1.1, '#ffd98a') +
    pawn(78, 28, 1.1, '#5b7fd9')
  );
};

/**
 * The face is drawn last and turns with the card, so it has to be centred on 0, 0. It should fit
 * the coloured field of 22 by 34, which leaves a border of 2 points on each side; nothing clips
 * it.
 */
const card = (x: number, y: number, turn: number, back: string, face: string) =>
  group(
    x,
    y,
    1,
    box(-12, -17, 26, 38, '#00000026', 3) +
      box(-13, -19, 26, 38, '#fffaf0', 3) +
      box(-11, -17, 22, 34, back, 2) +
      face,
    turn,
  );

const knights: Scene = (pick) => {
  const crown = shape('M-7 5V-4L-3.4 0L0-7L3.4 0L7-4V5Z', '#ffd34d') + circle(0, 2, 1.4, '#e8604c');
  const sword = line('M0-11V6M-4.4 3H4.4M0 6V10', '#ffffff', 1.7);
  const mask =
    shape('M-7-4Q0-8 7-4Q7 5 2 5L0 2L-2 5Q-7 5-7-4Z', '#ffffff') +
    circle(-3, -1, 1.4, '#2f3552') +
    circle(3, -1, 1.4, '#2f3552');
  // The middle card comes after the outer two, so it lies on top of them. The ranges of the turns
  // do not meet, which keeps the three spread like a fan for every pick. Of the five counters the
  // first three are blue and the others red.
  return (
    sky('#5a3a4a', '#3a2540') +
    glow(50, 44, 54, '#ffcf8a', 0.45) +
    circle(50, 56, 42, '#8a5a3c') +
    circle(50, 56, 38, '#a87048') +
    card(26, 56, between(-22, -14, pick), '#5b7fd9', sword) +
    card(74, 56, between(14, 22, pick), '#e8604c', mask) +
    card(50, 50, between(-3, 3, pick), '#2f6b5b', crown) +
    times(
      5,
      (i) =>
        circle(30 + i * 10, 86, 3.6, i < 3 ? '#5b7fd9' : '#e8604c') +
        circle(30 + i * 10, 86, 2.2, '#ffffff', 0.3),
    )
  );
};

const gameNight: Scene = (pick) => {
  const seats = ['#ff7a59', '#3fa7a0', '#ffb33c', '#7a62c9', '#e3577a', '#5b7fd9'];
  return (
    sky('#2f3562', '#454a7e') +
    times(6, (i) => {
      // Six places, 60 degrees apart, on a circle of radius 42 around the middle: place 0 is at
      // 92, 50 and place 3 at 8, 50.
      const [x, y] = [50 + Math.cos((i * Math.PI) / 3) * 42, 50 + Math.sin((i * Math.PI) / 3) * 42];
      // The head is 2.4 to the left of the shoulders, which at place 0 is towards the table.
      // Turning by the same 60 degrees a place keeps every head on the inner side. Shoulders reach
      // in to 31 and the table, drawn later, out to 33, so its rim covers their edge.
      return group(
        x,
        y,
        1,
        ellipse(0, 0, 11, 8, seats[i] ?? '') +
          circle(-2.4, 0, 5.4, one(['#33261f', '#6d4630', '#2b2a33'], pick)),
        i * 60,
      );
    }) +
    circle(50, 51.5, 34, '#000000', 0.22) +
    circle(50, 50, 33, '#d99a62') +
    circle(50, 50, 30, '#e8b07a') +
    box(36, 38, 28, 24, '#fffaf0', 2) +
    times(12, (i) =>
      box(
        37.4 + (i % 4) * 6.4,
        39.6 + Math.floor(i / 4) * 7.2,
        5.8,
        6.4,
        one(['#8fd0c4', '#ffd98a', '#ff9a7a', '#b9c6ee'], pick),
        0.8,
      ),
    ) +
    die(32, 31, 0.45, 12, 3) +
    pawn(69, 32, 0.6, '#e8604c') +
    pawn(46, 51, 0.5, '#5b7fd9') +
    [
      [29, 64],
      [70, 68],
    ]
      .map(([x = 0, y = 0]) => circle(x, y, 4, '#ffffff') + circle(x, y, 2.9, '#b9663a'))
      .join('') +
    times(4, (i) => group(50, 73, 1, box(-3, -4, 6, 8, i % 2 ? '#ffffff' : '#e8604c', 1), -24 + i * 16))
  );
};

const wheel: Scene = (pick) => {
  const [wall, apron, clay] = one(
    [
      ['#f4e0c8', '#3fa7a0', '#c9784f'],
      ['#dbe5dc', '#e07a5f', '#b9886a'],
      ['#eadcea', '#5b7fd9', '#c98a62'],
    ] as const,
    pick,
  );
  // The order makes the hands hold the clay: arms, then the pot, then the hands over it. The wheel
  // is drawn after the pot and would cover its foot, so the last clay shape draws that foot again
  // on top of the wheel. The pots on the shelf leave the middle free for the potter.
  return (
    sky(wall, wall) +
    box(0, 22, 100, 2.4, '#b98a62') +
    [12, 28, 74, 90]
      .map((x, i) =>
        shape(`M${x - 4} 22q-3-8 1-12h6q4 4 1 12Z`, ['#e8d9bf', '#8fb8b0', '#e3a184', '#c9c2d9'][i] ?? ''),
      )
      .join('') +
    shape('M14 100Q14 44 50 42T86 100Z', apron) +
    line('M24 60Q22 78 40 72M76 60Q78 78 60 72', '#f3c6a2', 8.4) +
    shape('M37 82Q32 60 44 58Q43 53 45 50H55Q57 53 56 58Q68 60 63 82Z', clay) +
    ellipse(50, 50, 5.4, 1.7, '#7a4a34') +
    times(4, (i) =>
      line(
        `M${39 + (i % 2)} ${64 + i * 4}Q50 ${67 + i * 4} ${61 - (i % 2)} ${64 + i * 4}`,
        '#ffffff',
        0.8,
        0.4,
      ),
    ) +
    line('M38 73q2-4 5-5M62 73q-2-4-5-5', '#f3c6a2', 4) +
    ellipse(50, 83, 28, 6, '#6b5a58') +
    ellipse(50, 81.6, 28, 5.4, '#8f7c78') +
    shape('M37 82a13 2.6 0 0 0 26 0l-1-4H38Z', clay) +
    times(5, (i) => circle(26 + i * 12, 94 + (i % 2) * 3, 1.2, clay))
  );
};

const pottery: Scene = (pick) => {
  const [wall, wood] = one(
    [
      ['#f6ead8', '#c4946a'],
      ['#dfe9e6', '#9c7a5c'],
      ['#f3e0d8', '#b5856a'],
    ] as const,
    pick,
  );
  const glazes = ['#7fa8a4', '#e3a184', '#f4efe4', '#c98a62', '#5f7f96', '#d9c07a', '#b5a3c9'];
  // Every outline stands on 0 and rises into the negative, so a pot needs only the height of its
  // shelf. None is higher than 18, which the glaze of 20 by 20 points covers. The second must
  // remain the only one that starts with M-3, because that is how the scene recognises the vase
  // that can hold twigs.
  const pots = [
    'M-8-9H8Q8 0 4 0H-4Q-8 0-8-9Z',
    'M-3-18H3L3.4-14Q9-10 8-4Q7 0 4 0H-4Q-7 0-8-4Q-9-10-3.4-14Z',
    'M-6-12H6L5 0H-5Z',
    'M-9-5H9Q7 0 3 0H-3Q-7 0-9-5Z',
  ];
  return (
    sky(wall, wall) +
    shape('M60-5H110V40Z', '#ffffff', 0.5) +
    [30, 60, 90]
      .map(
        (y) =>
          times(4, (i) => {
            // The glaze is picked before the pot. Only the vase asks pick once more, for its
            // twigs, so the shapes also influence the choices that follow.
            const [glaze, pot] = [one(glazes, pick), one(pots, pick)];
            // Glaze, band and shade are plain boxes that the outline cuts to the shape of the pot.
            // The twigs are added outside the clipping, since they rise above the neck at -18 and
            // would be cut off. The board is drawn after its pots, with its top at their feet.
            return group(
              15 + i * 23,
              y,
              1.05,
              within(
                `<path d="${pot}"/>`,
                box(-10, -20, 20, 20, glaze) +
                  box(-10, -7, 20, 2, '#ffffff88') +
                  box(2, -20, 9, 20, '#00000014'),
              ) +
                (pot.startsWith('M-3') && pick() > 0.3
                  ? line('M0-18Q-2-24-5-26M0-18Q1-25 4-27', '#7a9a5f', 0.9) +
                    circle(-5, -26, 1.6, '#e8604c') +
                    circle(4, -27, 1.6, '#ffb33c')
                  : ''),
            );
          }) +
          box(3, y, 94, 3, wood, 0.8) +
          box(3, y + 3, 94, 1.4, '#00000012'),
      )
      .join('')
  );
};

const yarn: Scene = (pick) => {
  const [ground, wool, other] = one(
    [
      ['#f7dcc4', '#e3577a', '#3fa7a0'],
      ['#d4e6e2', '#ffb33c', '#7a62c9'],
    ] as const,
    pick,
  );
  // Nothing clips the strands, so all their points, the control points too, lie within 15 of the
  // middle. Whoever adds strands or changes the steps has to keep to that, or they stick out of
  // the ball.
  const ball = (x: number, y: number, size: number, colour: string) =>
    group(
      x,
      y,
      size,
      circle(1, 2, 15, '#000000', 0.14) +
        circle(0, 0, 15, colour) +
        times(5, (i) =>
          line(`M${-12 + i * 2} ${-8 + i * 4}Q0 ${-14 + i * 6} ${12 - i} ${-6 + i * 3}`, '#ffffff', 0.9, 0.5),
        ) +
        times(3, (i) => line(`M${-8 + i * 5}-12Q${-13 + i * 6} 0 ${-5 + i * 4} 13`, '#ffffff', 0.9, 0.35)),
    );
  // The loose thread is drawn before the balls, so its beginning at 34, 64 disappears behind the
  // first one, which reaches down to about 72. The needles come later and lie on top. In the
  // knitted patch the rows take the two wools in turn, and a stitch is 7 high with rows 6 apart,
  // so they interlock.
  return (
    sky(ground, ground) +
    line('M34 64Q12 92 40 92T78 94T102 84', wool, 1.5) +
    ball(34, 52, 1.35, wool) +
    ball(70, 66, 1.1, other) +
    line('M20 22L52 76M58 18L22 78', '#b98a62', 2.2) +
    circle(20, 22, 2.6, '#8a5a3c') +
    circle(58, 18, 2.6, '#8a5a3c') +
    group(
      74,
      28,
      1,
      times(4, (row) =>
        times(6, (i) =>
          shape(`M${-15 + i * 5} ${-12 + row * 6}l2.5 4 2.5-4v3l-2.5 4-2.5-4Z`, row % 2 ? wool : other),
        ),
      ),
    )
  );
};

/**
 * The given x is the middle of three wisps, 8 apart, and each rises 16 from y. From 30 they reach
 * up to 14.
 */
const steam = (x: number, y: number) =>
  times(3, (i) => line(`M${x - 8 + i * 8} ${y}q-3-4 0-8t0-8`, '#ffffff', 1.5, 0.75));

const noodles: Scene = (pick) => {
  const [ground, bowl] = one(
    [
      ['#ffcf8a', '#e8604c'],
      ['#b8ded6', '#2f5f6b'],
      ['#f4c0b0', '#3b4160'],
    ] as const,
    pick,
  );
  // The bowl is drawn in two parts. First its inside with the soup and all that floats in it, then
  // the front, whose upper edge follows the lower half of the rim. That hides whatever hangs over
  // the near side and leaves the far side open.
  return (
    sky(ground, ground) +
    circle(50, 44, 38, '#ffffff', 0.25) +
    steam(50, 30) +
    ellipse(50, 86, 26, 3.4, '#000000', 0.14) +
    ellipse(50, 50, 36, 9, '#fff6e4') +
    ellipse(50, 50.6, 32, 7.2, '#e9a04a') +
    times(7, (i) => line(`M${26 + i * 6} 52q4-6 9 0t8 1`, '#ffe2a0', 1.7)) +
    group(62, 48, 1, ellipse(0, 0, 7, 4, '#ffffff') + ellipse(0, 0, 3.6, 2.1, '#ff9a2f')) +
    group(36, 47, 1, ellipse(0, 0, 7.4, 3.4, '#c96a4a') + ellipse(0, -0.4, 5, 2, '#f0a98c')) +
    times(6, (i) => circle(44 + i * 2.6, 46 + (i % 3) * 2, 0.9, '#5fa36b')) +
    shape('M14 51A36 9 0 0 0 86 51Q84 78 62 84H38Q16 78 14 51Z', bowl) +
    line('M19 64Q50 76 81 64', '#ffffff', 1.6, 0.7) +
    line('M60 42L94 12M66 44L98 18', '#8a5a3c', 1.7)
  );
};

/**
 * The content is drawn for a plate of radius 14 and scaled to the real one: on a radius of 21
 * everything becomes 1.5 times as large. The inner ring is at 0.8 of the radius, so content that
 * stays within about 11 of its middle does not cross it on a plate of any size.
 */
const dish = (x: number, y: number, radius: number, content: string, plate = '#ffffff') =>
  circle(x + 0.8, y + 1.4, radius, '#000000', 0.16) +
  circle(x, y, radius, plate) +
  ring(x, y, radius * 0.8, '#00000012', 0.7) +
  group(x, y, radius / 14, content);

const feast: Scene = (pick) => {
  const cloth = one(['#b5523f', '#2f6b68', '#8a5a3c'], pick);
  // Eight leaves, 45 degrees apart, with their stems in the middle and their tips 9 away from it.
  // The two greens take turns.
  const greens = times(8, (i) =>
    group(0, 0, 1, shape('M0 0Q-3-5 0-9Q3-5 0 0Z', i % 2 ? '#6fb36a' : '#4f9a5b'), i * 45),
  );
  const fish =
    shape('M-9 0Q-2-6 6 0L10-4V4L6 0Q-2 6-9 0Z', '#e9905a') +
    circle(-5, -0.8, 0.8, '#3b2a2a') +
    line('M-1-2v4M2-1.6v3.2', '#ffffff', 0.6, 0.7);
  // Steps of 1.26 radians are about a fifth of a circle, so the five lie evenly around the middle.
  const prawns = times(5, (i) =>
    group(
      Math.cos(i * 1.26) * 5,
      Math.sin(i * 1.26) * 5,
      1,
      line('M-2 1a2.6 2.6 0 1 1 4 1.4', '#ff7a59', 1.9),
      i * 60,
    ),
  );
  // Seven pieces in rows of three leave two places free in the last row, and the red dot lies
  // there.
  const tofu =
    times(7, (i) => box(-7 + (i % 3) * 5, -7 + Math.floor(i / 3) * 5, 4, 4, '#fff0c9', 0.8)) +
    circle(4, 4, 1.4, '#e8604c');
  const rice =
    circle(0, 0, 8.4, '#fffdf4') + times(5, (i) => circle(-3 + i * 1.5, -1 + (i % 2) * 2, 0.6, '#2f3552'));
  // Only the cloth differs from picture to picture. In the large dish each piece lies 2.4 radians
  // further round and 0.8 further out than the one before, which scatters them in a spiral; the
  // last is 8.4 from the middle and so still inside the broth of 10.6. The same rice serves two
  // bowls, scaled to 12 and to 10.
  return (
    sky(cloth, cloth) +
    times(6, (i) => line(`M${i * 20} 0V100M0 ${i * 20}H100`, '#ffffff', 0.7, 0.12)) +
    dish(
      50,
      48,
      21,
      `${circle(0, 0, 10.6, '#e8502f')}${times(9, (i) => circle(Math.cos(i * 2.4) * (2 + i * 0.8), Math.sin(i * 2.4) * (2 + i * 0.8), 1.4, i % 3 ? '#ffb33c' : '#6fb36a'))}`,
      '#3b3a44',
    ) +
    dish(17, 25, 14, greens) +
    dish(83, 23, 14, fish, '#dbeaf0') +
    dish(15, 70, 13, prawns, '#dbeaf0') +
    dish(85, 68, 14, tofu) +
    dish(50, 88, 12, rice, '#f4d9a8') +
    dish(50, 9, 10, rice, '#f4d9a8') +
    line('M66 82L80 100M70 81L84 98', '#f0cf9a', 1.3) +
    line('M30 100L36 84', '#f0cf9a', 1.3)
  );
};

const roast: Scene = (pick) => {
  const ground = one(['#ffdca6', '#cfe6dc', '#f6cfc0'], pick);
  // The leaves are drawn before the roast, so they look out from under it. The bone's two circles
  // come after the leg because they sit on its end. The lemons are last and lie on the rim of the
  // plate, in front of everything.
  return (
    sky(ground, ground) +
    circle(50, 48, 42, '#ffffff', 0.25) +
    steam(50, 26) +
    ellipse(50, 80, 44, 8, '#000000', 0.12) +
    ellipse(50, 76, 43, 10, '#ffffff') +
    ellipse(50, 74, 36, 7, '#eef1f2') +
    times(9, (i) =>
      group(18 + i * 8, 75, 1, shape('M0 0Q-6-5-2-11Q0-7 2-11Q6-5 0 0Z', i % 2 ? '#6fb36a' : '#4f9a5b')),
    ) +
    shape('M24 68Q20 44 46 40Q74 36 78 58Q79 74 54 75Q28 76 24 68Z', '#c96a34') +
    shape('M30 60Q32 46 48 44Q62 42 68 50Q50 46 30 60Z', '#ffffff', 0.25) +
    shape('M56 70Q50 54 66 54Q78 56 86 46L89 49Q82 66 68 70Q60 73 56 70Z', '#b5562a') +
    circle(88, 45, 2.8, '#fff4e0') +
    circle(91, 49, 2.8, '#fff4e0') +
    shape('M34 68Q36 56 48 60Q54 66 46 71Q38 73 34 68Z', '#b5562a') +
    [20, 80]
      .map(
        (x) =>
          circle(x, 76, 5, '#ffd34d') +
          circle(x, 76, 3.6, '#fff1a8') +
          line(`M${x - 3} 76h6M${x} 73v6`, '#ffd34d', 0.6),
      )
      .join('')
  );
};

const coffee: Scene = (pick) => {
  const [desk, plate] = one(
    [
      ['#d9a679', '#ffffff'],
      ['#8fb8b0', '#fff6e4'],
      ['#e3a9a0', '#ffffff'],
    ] as const,
    pick,
  );
  // The handle comes before the cup, which covers the place where they meet. The pattern in the
  // milk is four shapes inside one another: each has its lower tip 4 higher and is narrower than
  // the last. The even ones are pale and the odd ones have the colour of the coffee, so the odd
  // ones look like gaps.
  return (
    sky(desk, desk) +
    shape('M-5 60L60-5H104V8L8 104H-5Z', '#ffffff', 0.13) +
    circle(49, 54, 36, '#000000', 0.13) +
    circle(47, 51, 36, plate) +
    circle(47, 51, 29, '#00000008') +
    ring(76, 36, 7, plate, 4.4) +
    circle(47, 51, 24, '#ffffff') +
    circle(47, 51, 20.4, '#8a5230') +
    circle(47, 51, 17.6, '#a96a3f') +
    group(
      47,
      52,
      1,
      times(4, (i) =>
        shape(
          `M0 ${12 - i * 4}Q${-13 + i * 2} ${4 - i * 5} ${-7 + i * 1.2} ${-6 - i * 2}Q${-3 + i * 0.4} ${-8 - i * 2} 0 ${-3 - i * 2}Q${3 - i * 0.4} ${-8 - i * 2} ${7 - i * 1.2} ${-6 - i * 2}Q${13 - i * 2} ${4 - i * 5} 0 ${12 - i * 4}Z`,
          i % 2 ? '#a96a3f' : '#ffeed6',
        ),
      ),
    ) +
    group(86, 80, 1, line('M-14 12L4-8', '#c9ccd6', 2) + ellipse(6, -10, 4.4, 3, '#c9ccd6')) +
    group(
      16,
      88,
      1,
      shape('M-9 0a9 8 0 0 1 18 0Q4 5 0 2Q-4 5-9 0Z', '#e3a35a') +
        line('M-4-4Q-3-1-4 1M0-6V0M4-4Q3-1 4 1', '#b9763a', 0.9),
    )
  );
};

const breakfast: Scene = (pick) => {
  const ground = one(['#bfe0d8', '#ffd9a6', '#d9d0ee'], pick);
  // The buns reach at most 14 from the middle of the basket, so they stay inside its floor of 16.
  // Five folds, a fifth of a circle apart, run 4 points out from each bun's middle.
  const basket = (x: number, y: number) =>
    circle(x + 1, y + 1.6, 19, '#000000', 0.14) +
    circle(x, y, 19, '#d9a660') +
    circle(x, y, 16, '#f4dba8') +
    [
      [-6, -5],
      [6, -5],
      [0, 6],
    ]
      .map(
        ([dx = 0, dy = 0]) =>
          circle(x + dx, y + dy, 6, '#fffdf6') +
          times(5, (i) =>
            line(`M${x + dx} ${y + dy}l${Math.cos(i * 1.26) * 4} ${Math.sin(i * 1.26) * 4}`, '#d9cdb8', 0.7),
          ),
      )
      .join('');
  return (
    sky(ground, ground) +
    basket(30, 34) +
    basket(66, 66) +
    dish(74, 25, 13, ellipse(0, 0, 8, 7, '#ffffff') + circle(1, 0, 3.6, '#ffb33c'), '#f4efe4') +
    dish(
      25,
      76,
      15,
      circle(0, 0, 10.4, '#fff6e0') +
        times(6, (i) => circle(Math.cos(i) * 5, Math.sin(i) * 5, 0.9, i % 2 ? '#6fb36a' : '#e8604c')),
      '#5b8e9c',
    ) +
    group(50, 50, 1, line('M-18 44L-2 16M-14 46L2 18', '#8a5a3c', 1.4))
  );
};

const cake: Scene = (pick) => {
  const [ground, cream] = one(
    [
      ['#ffd0c4', '#ff9ec0'],
      ['#cfe6ee', '#fff1d6'],
      ['#f7e6b8', '#ff9a7a'],
    ] as const,
    pick,
  );
  // The confetti comes first, so the cake hides what falls behind it; each piece asks pick for its
  // place, colour and turn. The cream is drawn over the upper edge of the cake, and the candles
  // after it, since they end at 48, just below the cream's top at 47. The cherries lie between and
  // beside the candles.
  return (
    sky(ground, ground) +
    times(16, () =>
      group(
        pick() * 100,
        pick() * 60,
        1,
        box(-1, -2, 2, 4, one(['#ff7a59', '#ffd34d', '#5b7fd9', '#3fa7a0'], pick), 0.6),
        pick() * 180,
      ),
    ) +
    ellipse(50, 88, 38, 5, '#000000', 0.1) +
    ellipse(50, 84, 36, 5, '#ffffff') +
    box(22, 56, 56, 27, '#e0a66a', 3) +
    box(22, 67, 56, 4, '#fff6e4') +
    shape(
      'M20 58Q20 47 30 47H70Q80 47 80 58Q78 66 74 60Q70 70 65 61Q60 68 55 61Q50 71 45 61Q40 67 36 61Q30 69 26 60Q22 65 20 58Z',
      cream,
    ) +
    [34, 50, 66]
      .map(
        (x, i) =>
          box(x - 1.4, 32, 2.8, 16, ['#5b7fd9', '#ffd34d', '#3fa7a0'][i] ?? '', 1) +
          glow(x, 27, 8, '#fff1a8', 0.9) +
          shape(`M${x} 22q3.4 5 0 8q-3.4-3 0-8Z`, '#ff9a2f'),
      )
      .join('') +
    [26, 42, 58, 74]
      .map((x) => circle(x, 48, 3.2, '#e8404c') + circle(x - 1, 47, 0.9, '#ffffff', 0.7))
      .join('')
  );
};

/**
 * The orange one is also written out in the drawing of the head, which gives only that fur
 * stripes. Change it in both places.
 */
const furs = ['#f2a65a', '#6b6f80', '#f4efe4', '#8a6248', '#2f2d3a'] as const;

/**
 * One pick decides about both eyes: above 0.35 they are open, otherwise two arcs show them shut.
 * Ears come before the head, so that it covers their roots.
 */
const catHead = (x: number, y: number, size: number, fur: string, pick: Pick) =>
  group(
    x,
    y,
    size,
    shape('M-16-6L-15-22L-4-14ZM16-6L15-22L4-14Z', fur) +
      shape('M-13-10L-12.4-17L-7-13ZM13-10L12.4-17L7-13Z', '#ffb5a8') +
      ellipse(0, 0, 17, 14.4, fur) +
      (fur === '#f2a65a' ? line('M-3-13V-8M0-14V-7M3-13V-8', '#d9843a', 1.6) : '') +
      ellipse(0, 6, 7, 4.6, '#ffffff', 0.85) +
      (pick() > 0.35
        ? ellipse(-7, -1, 2.5, 3, '#ffd95e') +
          ellipse(7, -1, 2.5, 3, '#ffd95e') +
          ellipse(-7, -1, 1, 2.6, '#1d1b26') +
          ellipse(7, -1, 1, 2.6, '#1d1b26')
        : line('M-9.4-1q2.4 2.6 4.8 0M4.6-1q2.4 2.6 4.8 0', '#1d1b26', 1.1)) +
      shape('M-1.8 3H1.8L0 5Z', '#e8707a') +
      line('M0 5Q-2 8-4 6.4M0 5Q2 8 4 6.4', '#5a4a4a', 0.7) +
      line('M-11 4L-19 3M-11 6L-18 8M11 4L19 3M11 6L18 8', '#ffffff', 0.5, 0.9),
  );

const cat: Scene = (pick) => {
  const fur = one(furs, pick);
  const [ground, rug] = one(
    [
      ['#bfe0d8', '#e8604c'],
      ['#ffd9a6', '#5b8e9c'],
      ['#d9d0ee', '#ffb33c'],
    ] as const,
    pick,
  );
  // The tail comes before the body, so it seems to grow from behind it. The head is last: at size
  // 1.25 it reaches down to 60, and the body starts at 52, so the overlap makes a neck
  // unnecessary.
  return (
    sky(ground, ground) +
    circle(50, 46, 40, '#ffffff', 0.28) +
    ellipse(50, 92, 44, 8, rug) +
    line('M68 84Q90 86 84 66', fur, 6) +
    shape('M28 92Q26 54 50 52T72 92Z', fur) +
    ellipse(50, 78, 10, 13, '#ffffff', 0.7) +
    ellipse(41, 92, 6, 3.6, fur) +
    ellipse(59, 92, 6, 3.6, fur) +
    catHead(50, 42, 1.25, fur, pick)
  );
};

const catAtWindow: Scene = (pick) => {
  const fur = one(furs, pick);
  // The view outside is a small scene of its own, cut to the pane, which leaves 4 points of frame
  // on each side. The bar across the pane must come after it. The cat is seen from behind, so it
  // has no face, and its tail is drawn after the sill to hang over it. The plant's five leaves fan
  // out from the pot's rim, from -50 to 50 degrees.
  return (
    sky('#e9c9a8', '#dcb692') +
    box(12, 8, 76, 66, '#ffffff', 2) +
    within(
      '<rect x="16" y="12" width="68" height="58"/>',
      sky('#27305f', '#8f6fae', '#f7a98a') +
        stars(20, 40, pick) +
        circle(66, 26, 6, '#fff0cf') +
        hills(62, 4, '#3d3a6b', pick),
    ) +
    box(48.6, 12, 2.8, 58, '#ffffff') +
    box(6, 72, 88, 7, '#b98a62', 1.4) +
    line('M40 70Q58 84 52 92', fur, 4.4) +
    shape('M22 72Q20 42 36 42T50 72Z', fur) +
    shape('M26 42L25 28L33 34H39L47 28L46 42Q46 48 36 48T26 42Z', fur) +
    group(
      74,
      72,
      0.8,
      shape('M-8-12H8L6 0H-6Z', '#e07a5f') +
        times(5, (i) => group(0, -12, 1, shape('M0 0Q-4-9 0-18Q4-9 0 0Z', '#5fa36b'), -50 + i * 25)),
    )
  );
};

const dog: Scene = (pick) => {
  const [fur, ear] = one(
    [
      ['#f0c08a', '#c98a52'],
      ['#ffffff', '#8a6248'],
      ['#c98a52', '#7a4a2c'],
    ] as const,
    pick,
  );
  // The collar starts at 66, just where the head ends, and is drawn between body and head. The
  // tongue comes before the line of the mouth, which then closes its upper edge.
  return (
    sky('#9adcf0', '#eef9ee') +
    hills(70, 4, '#9fd487', pick) +
    circle(84, 82, 7, '#e8604c') +
    line('M78 80q6 4 12 1', '#ffffff', 1.2) +
    shape('M26 102Q26 66 50 64T74 102Z', fur) +
    box(35, 66, 30, 5.6, '#e8604c', 2.8) +
    circle(50, 73, 3, '#ffd34d') +
    ellipse(50, 44, 23, 22, fur) +
    shape('M30 30Q14 30 18 54Q26 62 31 46ZM70 30Q86 30 82 54Q74 62 69 46Z', ear) +
    ellipse(50, 53, 12, 9.4, '#ffffff', 0.8) +
    circle(41, 41, 2.7, '#1d1b26') +
    circle(59, 41, 2.7, '#1d1b26') +
    ellipse(50, 48.4, 4, 2.9, '#1d1b26') +
    shape('M46 56h8v5a4 4 0 0 1-8 0Z', '#ff8a8a') +
    line('M50 51V55M43 55q3.6 3 7 0q3.4 3 7 0', '#1d1b26', 1)
  );
};

const flowers: Scene = (pick) => {
  const [ground, vase] = one(
    [
      ['#f7ddd0', '#5b8e9c'],
      ['#d8e8e0', '#e07a5f'],
      ['#e4dcf2', '#ffb33c'],
    ] as const,
    pick,
  );
  return (
    sky(ground, ground) +
    glow(74, 16, 40, '#ffffff', 0.8) +
    box(0, 82, 100, 18, '#ffffff66') +
    times(7, (i) => {
      // The flowers form an arch: the middle one is at about 24 and the outer ones at about 39,
      // each up to 4 higher or lower.
      const [x, y] = [20 + i * 10, 24 + Math.abs(i - 3) * 5 + between(-4, 4, pick)];
      // Picked once for each flower, so that its six petals match.
      const colour = one(['#ff7a8a', '#ffb33c', '#ffffff', '#b58fe0', '#ff9a7a'], pick);
      // The stem starts at 50, 66, inside the vase that is drawn later and hides its end.
      // Neighbouring petals are about 4.4 apart with a radius of 3.6, so they overlap and leave no
      // gaps, and the yellow middle covers the place where they meet.
      return (
        line(`M50 66Q${(x + 50) / 2} 50 ${x} ${y}`, '#6fa36a', 1.4) +
        times(6, (n) => circle(x + Math.cos(n * 1.05) * 4.4, y + Math.sin(n * 1.05) * 4.4, 3.6, colour)) +
        circle(x, y, 2.8, '#ffdf80')
      );
    }) +
    shape('M30 60Q40 56 46 66Q36 68 30 60ZM70 58Q60 54 54 66Q64 68 70 58Z', '#6fa36a') +
    shape('M42 64H58Q56 70 62 76Q66 88 58 92H42Q34 88 38 76Q44 70 42 64Z', vase) +
    shape('M41 76Q38 86 43 90Q42 82 45 74Z', '#ffffff', 0.4)
  );
};

/**
 * Only whole scenes are handed out; the helpers that draw a die, a card or a dish stay private, so
 * their measures can change together with the scenes here.
 */
export const table = {
  islands,
  dice,
  knights,
  gameNight,
  wheel,
  pottery,
  yarn,
  noodles,
  feast,
  roast,
  coffee,
  breakfast,
  cake,
  cat,
  catAtWindow,
  dog,
  flowers,
};
