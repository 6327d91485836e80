/*
 * Builds pictures as strings of SVG markup, each from a function that is handed pick as its source
 * of variation. Scenes with several moods first choose a palette, then place shapes and join them
 * from back to front, since SVG paints later markup over earlier markup. Coordinates assume a
 * field of roughly 100 by 100 with y growing downwards. Parts placed through group are drawn
 * around their own origin and then moved. The functions share no mutable state, but calls to pick
 * run in source order, so adding or moving one changes which call supplies each later value.
 */
import {
  between,
  birds,
  box,
  circle,
  cloud,
  ellipse,
  glow,
  group,
  hiker,
  hills,
  line,
  one,
  peaks,
  pine,
  type Scene,
  shape,
  sky,
  skyline,
  stars,
  times,
  tree,
  within,
} from './brush';

const sunrise: Scene = (pick) => {
  // The four colours are chosen as one row, so a sky is not paired with land from another mood.
  // The as const keeps each row a fixed-length tuple, which types the destructured names by
  // position.
  const [top, middle, low, land] = one(
    [
      ['#5b6fb5', '#f7a68b', '#ffe0a3', '#4b4a7a'],
      ['#f58f6c', '#ffc07a', '#fff0c2', '#8a4b5c'],
      ['#3f7f9c', '#f3bd8d', '#ffe9bd', '#2f5068'],
    ] as const,
    pick,
  );
  // Kept in a variable because the glow, the disc and the birds all hang on it: at 40 the birds
  // start from x 12. The two hikers draw from separate ranges, 20 to 34 and 42 to 52, so they stay
  // at least 8 units apart.
  const sun = between(34, 66, pick);
  return (
    sky(top, middle, low, low) +
    glow(sun, 50, 40, '#fff3cf', 0.9) +
    circle(sun, 50, 10, '#fffaea') +
    birds(sun - 28, 28, land) +
    `<g opacity="0.35">${peaks(64, 16, land, pick)}</g><g opacity="0.6">${peaks(76, 16, land, pick)}</g>` +
    hills(86, 4, land, pick) +
    hiker(between(20, 34, pick), 84, 0.55, pick) +
    hiker(between(42, 52, pick), 86, 0.5, pick)
  );
};

const mountains: Scene = (pick) => {
  const [top, low, far, near, wood] = one(
    [
      ['#7cc4e8', '#e9f6f7', '#7e9fc4', '#5a7ea8', '#2f6b5b'],
      ['#9ad0c9', '#f6f2dc', '#8fb0a8', '#5e8f86', '#2d5a4a'],
      ['#f6c79a', '#fdf0dc', '#c78f86', '#9c6670', '#54435c'],
    ] as const,
    pick,
  );
  // The far range comes before the near one, and the pines come last so that they stand in front.
  // Each pine has a slot 12 wide with a shift of up to 6, so neighbours cannot swap places: i = 4
  // gives x from 48 to 54 and y 96.
  return (
    sky(top, low, low) +
    cloud(between(14, 40, pick), 22, 1) +
    cloud(between(60, 88, pick), 32, 0.8, 0.7) +
    peaks(70, 38, far, pick) +
    peaks(80, 26, near, pick) +
    hills(80, 3, wood, pick) +
    times(9, (i) =>
      pine(i * 12 + between(0, 6, pick), 92 + (i % 3) * 4, between(14, 24, pick), i % 2 ? wood : near),
    )
  );
};

const waterfall: Scene = (pick) => {
  const [rock, dark, leaf] = one(
    [
      ['#6f8a86', '#4d6a68', '#5fa36b'],
      ['#8d8377', '#665e58', '#7ea65a'],
    ] as const,
    pick,
  );
  // Centre of the falling water. The streaks and the foam are computed from it and move along,
  // while the cliffs and the pool are fixed, which is why the range is as narrow as 44 to 56.
  const x = between(44, 56, pick);
  // The pool is painted after the water so that it covers the lower edge of the fall at y 82, and
  // the foam then hides the seam. Foam circles step by 5 from x - 15, so i = 3 sits on the centre
  // line. The leaf clumps split at i = 5: i = 4 lands at x 24 on the left bank, i = 5 at x 87 on
  // the right.
  return (
    sky('#bfe6e3', '#eef8ee') +
    shape('M0 18Q16 12 30 20L40 18V100H0Z', dark) +
    shape(`M100 12Q84 10 72 20L60 18V100H100Z`, dark) +
    shape('M0 34Q14 28 26 36L34 60L30 100H0ZM100 30Q86 26 76 36L68 62L72 100H100Z', rock) +
    shape(`M${x - 10} 17Q${x} 13 ${x + 10} 17L${x + 13} 82H${x - 13}Z`, '#dff4f7') +
    times(7, (i) =>
      line(
        `M${x - 8 + i * 2.7} ${20 + (i % 3) * 7}V${62 + (i % 4) * 5}`,
        i % 2 ? '#ffffff' : '#a9dbe6',
        1.1,
        0.9,
      ),
    ) +
    ellipse(50, 92, 60, 13, '#5fb7c2') +
    ellipse(50, 95, 46, 8, '#86cfd4', 0.8) +
    times(7, (i) => circle(x - 15 + i * 5, 82 + (i % 2) * 1.6, between(3, 4.6, pick), '#ffffff', 0.85)) +
    times(9, (i) =>
      circle(i < 5 ? i * 6 : 64 + i * 4.6, i < 5 ? 20 + i * 2.4 : 40 - i * 3, between(4, 7, pick), leaf),
    ) +
    ellipse(20, 92, 9, 4, dark) +
    ellipse(80, 95, 11, 5, dark)
  );
};

const nightHike: Scene = (pick) =>
  sky('#141b40', '#2e3a73', '#6d5a8f') +
  stars(40, 46, pick) +
  glow(50, 68, 50, '#ffb35c', 0.55) +
  skyline(74, 22, '#232b57', pick, '#ffd27a') +
  hills(74, 5, '#1b2148', pick) +
  hills(84, 4, '#10142f', pick) +
  times(4, (i) => {
    // Each further hiker stands 17 to the right and 1.6 higher: i = 1 gives x 39 and foot 88.4.
    // The beam and the lamp use offsets of about 3 across and 17 up, which fit a hiker of size
    // 0.55, so a change of that size needs new offsets.
    const [x, foot] = [22 + i * 17, 90 - i * 1.6];
    return (
      shape(`M${x + 3} ${foot - 17}l15 4v7Z`, '#ffe9a8', 0.35) +
      hiker(x, foot, 0.55, pick) +
      circle(x + 3.2, foot - 17, 0.9, '#fff6d0')
    );
  });

const forest: Scene = (pick) => {
  const [light, mist, trunk, moss] = one(
    [
      ['#f4f2c4', '#a9cf9a', '#4f6b4a', '#76a85a'],
      ['#fff0cd', '#e3b877', '#6d4c3a', '#c98b42'],
    ] as const,
    pick,
  );
  // The far trunks get their colour by appending 88 as an alpha byte, about 53% opaque, so trunk
  // has to stay a six-digit hex colour. They are painted before the hill and the path, while the
  // four solid trunks come afterwards and stand in front of both.
  return (
    sky(light, mist, moss) +
    times(3, (i) => shape(`M${62 + i * 14}-5l8 0L${20 + i * 22} 100H${2 + i * 22}Z`, '#ffffff', 0.22)) +
    times(7, (i) => box(i * 15 + between(0, 8, pick), -2, between(2, 3.4, pick), 84, `${trunk}88`)) +
    hills(78, 3, moss, pick) +
    shape('M44 79Q58 84 40 90Q24 96 30 101H72Q60 94 64 88Q66 82 50 79Z', '#f1dfb5') +
    [6, 24, 80, 94].map((x) => box(x - 3, -2, 6, 92, trunk, 1)).join('') +
    times(8, (i) => circle(i * 14 + between(-3, 3, pick), between(-2, 8, pick), between(8, 12, pick), moss)) +
    group(
      16,
      93,
      1,
      `${box(-1, -5, 2, 6, '#fff4e0', 1)}${shape('M-5-4a5 4.6 0 0 1 10 0Z', '#e8604c')}${circle(-2, -6, 0.7, '#fff')}${circle(1.6, -5.4, 0.8, '#fff')}`,
    ) +
    group(84, 92, 1, line('M0 2Q-1-6-6-9M0 2Q1-7 6-10M0 2V-11', '#3f7d4f', 1.6))
  );
};

const trail: Scene = (pick) => {
  const [top, low, far, near] = one(
    [
      ['#8fd0ee', '#f2fbf3', '#9fce8b', '#6db06a'],
      ['#ffd7a1', '#fff6e2', '#d9bf6a', '#b3964a'],
    ] as const,
    pick,
  );
  // The tree takes its foliage from the palette by comparing near with a literal from the first
  // row. If that row's near colour is edited, the literal has to change too, or the green mood
  // gets the orange tree.
  return (
    sky(top, low) +
    cloud(between(20, 34, pick), 20, 1.1) +
    peaks(58, 22, '#a7c3d1', pick) +
    hills(56, 5, far, pick) +
    hills(72, 4, near, pick) +
    shape('M56 60Q44 66 58 72Q78 80 50 88Q28 94 34 101H70Q62 94 76 88Q92 78 66 71Q52 66 60 60Z', '#fbeecb') +
    group(
      22,
      84,
      1,
      `${box(-1, -20, 2, 22, '#8a6748')}${shape('M-8-20h14l4 3-4 3h-14Z', '#ff9a3d')}${shape('M8-12h-13l-4 2.6 4 2.6h13Z', '#ffffff')}`,
    ) +
    hiker(between(58, 64, pick), 84, 0.62, pick) +
    tree(90, 78, 26, near === '#6db06a' ? '#3f8a5a' : '#d07a3a')
  );
};

/**
 * Drawn with the middle of its ground line at the origin, 24 high and 44 wide, so foot is the y
 * where it stands. The shade is laid over the right-hand side of the finished colour, so it should
 * be translucent: the caller passes black at about 15%.
 */
const tent = (x: number, foot: number, size: number, colour: string, shade: string) =>
  group(
    x,
    foot,
    size,
    shape('M0-24L22 0H-22Z', colour) +
      shape('M0-24L22 0H6Z', shade) +
      shape('M0-16L7 0H-7Z', '#fff1c4') +
      line('M0-24L-2-27M0-24L2-27M-22 0l-4 2M22 0l4 2', '#6b4a3a', 0.7),
  );

const camp: Scene = (pick) => {
  const [top, low, water, sand] = one(
    [
      ['#27305f', '#f29a7a', '#4a5a8f', '#e9c497'],
      ['#2a5673', '#f7cf98', '#4d8a99', '#f1dcb2'],
    ] as const,
    pick,
  );
  // The water is painted after the low disc and covers the part below y 55. The bars of its
  // reflection narrow as they come nearer: 16 wide at i = 0 and 6 wide at i = 5, where y is 70 and
  // still on the water, which ends at 75. The lamps follow a sine wave that is separate from the
  // wire's path, so moving one means moving the other.
  return (
    sky(top, low, low) +
    stars(22, 34, pick) +
    circle(76, 50, 7, '#fff0cf') +
    box(0, 55, 100, 20, water) +
    times(6, (i) => box(76 - 8 + i * 0.9 + (i % 2) * 2, 57 + i * 2.6, 16 - i * 2, 0.8, '#fff0cf', 0.4)) +
    hills(73, 1.4, sand, pick) +
    glow(38, 80, 26, '#ffcf70', 0.6) +
    tent(38, 87, 1.05, one(['#ff8f4c', '#3fa7a0', '#e3577a'], pick), '#00000026') +
    line('M8 52Q28 64 46 56T92 50', '#4a3a44', 0.4) +
    times(8, (i) => circle(12 + i * 10, 55 + Math.sin(i * 1.1) * 2.6, 1.3, '#ffe28a')) +
    glow(76, 90, 12, '#ffb14a', 0.9) +
    shape('M76 80q5 6 1 11h-4q-4-5 3-11Z', '#ff8a3a') +
    line('M70 92l12-2M70 90l12 2', '#7a5236', 1.8)
  );
};

const coast: Scene = (pick) => {
  const [top, low, water, deep, rock] = one(
    [
      ['#8fd3f0', '#eefaf6', '#42a7bf', '#2b7f9c', '#7d6a62'],
      ['#ffc59a', '#fff0d2', '#5fa6a8', '#3c7d88', '#8c5f57'],
    ] as const,
    pick,
  );
  // Waves are drawn across the sea first and the cliff is painted over them, so they need not stop
  // at its edge. The foam ellipses climb along the slanting foot of the rock, from 48, 92 at i = 0
  // to 60, 71 at i = 3, and have to be moved with that outline.
  return (
    sky(top, low) +
    circle(between(20, 36, pick), 24, 7, '#fffbe6') +
    cloud(58, 18, 0.9) +
    box(0, 48, 100, 52, water) +
    times(5, (i) => line(`M${-4 + i * 5} ${56 + i * 9}q6-3 12 0t12 0 12 0 12 0`, '#ffffff', 0.9, 0.5)) +
    hills(88, 2, deep, pick) +
    shape('M100 34L82 36L74 50L66 54L62 70L52 78L48 100H100Z', rock) +
    shape('M100 34L82 36L76 47L88 44L100 46Z', '#7fb069') +
    shape('M62 70L52 78L48 100H64L68 84Z', '#00000018') +
    group(
      89,
      36,
      0.9,
      `${shape('M-4-24h8l2 24h-12Z', '#ffffff')}${box(-5, -14, 10, 5, '#e8604c')}${box(-3.4, -30, 6.8, 6, '#ffdf80')}${shape('M-5-30L0-35L5-30Z', '#e8604c')}`,
    ) +
    times(4, (i) => ellipse(48 + i * 4, 92 - i * 7, 5, 1.6, '#ffffff', 0.85)) +
    birds(28, 40, '#3c5a6a')
  );
};

const treasure: Scene = (pick) => {
  const [desk, paper] = one(
    [
      ['#4f8a78', '#f7e6bd'],
      ['#c98158', '#fbeccb'],
      ['#54709c', '#f7e6bd'],
    ] as const,
    pick,
  );
  // Passing the same colour twice gives a plain desk instead of a gradient. The map's shadow is
  // its own outline shifted 3 down in faint black, so both paths must change together. The route
  // is written as raw markup because it needs a dash pattern, which no call to line here supplies.
  return (
    sky(desk, desk) +
    group(
      50,
      50,
      1,
      shape('M-44-28L-15-34L15-28L44-34V28L15 34L-15 28L-44 34Z', '#00000022') +
        shape('M-44-31L-15-37L15-31L44-37V25L15 31L-15 25L-44 31Z', paper) +
        shape('M-15-37L15-31V31L-15 25Z', '#00000010') +
        shape('M-44 4Q-30-6-15 2T10 8 44-4V25L15 31L-15 25L-44 31Z', '#8ecf9a', 0.8) +
        shape('M-38-20q9-7 18 0t3 12q-10 5-18 0t-3-12Z', '#8fc7dd', 0.9) +
        `<path d="M-32 18Q-18 2-6 10T14-4Q20-14 30-18" fill="none" stroke="#e8604c" stroke-width="1.5" stroke-dasharray="3 2.6"/>` +
        line('M27-21l6 6M33-21l-6 6', '#e8604c', 1.8),
      -6,
    ) +
    group(
      between(26, 32, pick),
      72,
      1,
      circle(1, 1.6, 14, '#000000', 0.2) +
        circle(0, 0, 14, '#e2b04a') +
        circle(0, 0, 11, '#fffdf4') +
        shape('M0-9L3 0H-3Z', '#e8604c') +
        shape('M0 9L3 0H-3Z', '#3b4160') +
        circle(0, 0, 1.2, '#e2b04a'),
      between(10, 50, pick),
    )
  );
};

/**
 * The two pale bands are tilted about 50, 40, their own centre, so the turn does not displace
 * them. Their half-lengths of 74 and 66 still reach about 63 and 56 sideways after a turn of 32
 * degrees, which puts the rounded ends outside the picture.
 */
const starGazing: Scene = (pick) =>
  sky('#0e1333', '#27306b', '#6a5a9c') +
  `<g transform="rotate(-32 50 40)">${ellipse(50, 40, 74, 13, '#b7a5ee', 0.2)}${ellipse(50, 40, 66, 6, '#e6dcff', 0.25)}</g>` +
  stars(110, 80, pick) +
  line(`M${between(60, 74, pick)} 12l14 8`, '#ffffff', 0.7, 0.9) +
  peaks(84, 16, '#1a1f47', pick) +
  hills(88, 2.6, '#0c1029', pick) +
  group(
    62,
    90,
    1,
    line('M0-9L-5 2M0-9L5 2M0-9V2', '#e9e2ff', 1) +
      line('M-7-7L8-16', '#ffb35c', 4) +
      line('M8-16l2-1.2', '#ffffff', 4.6),
  ) +
  hiker(48, 91, 0.62, pick);

const lake: Scene = (pick) => {
  const [top, low, far, water] = one(
    [
      ['#a6dcef', '#f8f6e4', '#6f9fb5', '#8cc9d6'],
      ['#f9b49a', '#fff1d8', '#a9748c', '#e8b9a6'],
    ] as const,
    pick,
  );
  // Built once and used twice. The shape depends on pick, so a second call for the reflection
  // could give mountains that do not match those above the water.
  const range = peaks(56, 26, far, pick);
  // The matrix mirrors the range and squeezes it to 80%: y becomes 101 - 0.8y. The shore at 56
  // lands on 56.2, so image and reflection meet there, and a summit at 30 appears at 77. The
  // rectangle passed to within starts at y 56, the same line as the water.
  return (
    sky(top, low, low) +
    range +
    within(
      '<rect y="56" width="100" height="44"/>',
      `${box(0, 56, 100, 44, water)}<g transform="matrix(1 0 0 -0.8 0 101)" opacity="0.35">${range}</g>`,
    ) +
    times(7, (i) =>
      line(`M${between(4, 70, pick)} ${62 + i * 5}h${between(8, 24, pick)}`, '#ffffff', 0.7, 0.55),
    ) +
    group(
      between(40, 62, pick),
      78,
      1,
      shape('M-14-2Q0 3 14-2L10 5H-10Z', '#d9623f') +
        line('M-3-1v-7', '#ffb33c', 4) +
        circle(-3, -13, 2.8, '#ffdcc0') +
        shape('M-7-13.4a4 4 0 0 1 8 0Z', '#e8604c') +
        line('M-2-7L8-4L13 6', '#8a6748', 0.9),
    ) +
    times(6, (i) =>
      line(
        `M${4 + i * 2.4} 101Q${5 + i * 2} ${84 - (i % 3) * 4} ${2 + i * 3.4} ${78 - (i % 3) * 5}`,
        '#4f7f5b',
        1,
      ),
    )
  );
};

const kites: Scene = (pick) =>
  sky('#6cc3ee', '#d8f2f4') +
  cloud(22, 34, 1.3) +
  cloud(78, 52, 1, 0.7) +
  hills(80, 4, '#9bd07a', pick) +
  hills(90, 3, '#74b862', pick) +
  [
    [30, 22, '#ff7a59', '#ffd34d', -20],
    [68, 30, '#7a62c9', '#ff9ec0', 15],
    [48, 48, '#ffb33c', '#3fa7a0', 35],
  ]
    .map(([x, y, colour, other, turn]) => {
      // One draw serves both axes, so a kite slides along a diagonal: a shift of 5 moves the first
      // from 30, 22 to 35, 17. Each string ends at 52, 84 regardless, a point that belongs to the
      // hiker at 50, 92.
      const shift = between(-5, 5, pick);
      // The rows mix numbers and strings, so every element is typed as either. Number and the
      // template strings below narrow them again without changing a value.
      const [left, top] = [Number(x) + shift, Number(y) - shift];
      return (
        line(`M${left} ${top}Q${left + 4} ${top + 30} 52 84`, '#ffffff', 0.35, 0.9) +
        group(
          left,
          top,
          1,
          shape('M0-11L8 0H-8Z', `${colour}`) +
            shape('M-8 0H8L0 13Z', `${other}`) +
            line('M0 13q4 4 0 8t1 8', `${colour}`, 0.9),
          Number(turn),
        )
      );
    })
    .join('') +
  hiker(50, 92, 0.5, pick);

const rain: Scene = (pick) => {
  const [top, low, street] = one(
    [
      ['#6c7fa6', '#b9c7d9', '#566586'],
      ['#5d8a94', '#bfd6d2', '#44707a'],
    ] as const,
    pick,
  );
  // The rain is painted before the figure, so streaks pass behind the umbrella. Its canopy is 48
  // wide, closed by six scallops of 8, and centred on x 8, where the handle is; changing one of
  // these means adjusting the others.
  return (
    sky(top, low) +
    skyline(72, 44, `${street}66`, pick, '#ffe3a0') +
    box(0, 72, 100, 28, street) +
    times(22, () => {
      // The range runs past the right edge because a streak leans 2 to the left: one starting at
      // 102 ends at 100, so that edge gets rain as well.
      const [x, y] = [pick() * 104, pick() * 88];
      return line(`M${x} ${y}l-2 6`, '#ffffff', 0.5, 0.55);
    }) +
    ellipse(50, 91, 26, 4, '#ffffff', 0.18) +
    group(
      50,
      90,
      1,
      line('M-3-14V0M3-14V0', '#2f3552', 3.6) +
        box(-6, -32, 12, 20, '#ffd34d', 5) +
        line('M5-28L8-36V-46', '#ffdcc0', 2.2) +
        circle(0, -36, 4.4, '#ffdcc0') +
        shape('M-4.6-33.4a4.8 4.8 0 1 1 8.6-4.6Q0-39-1.4-35Q-2-33-4.6-33.4Z', '#33261f') +
        line('M8-34V-56', '#3b4160', 0.9) +
        shape(
          'M-16-44a24 19 0 0 1 48 0q-4-4-8 0q-4-4-8 0q-4-4-8 0q-4-4-8 0q-4-4-8 0q-4-4-8 0Z',
          one(['#ff7a59', '#e3577a', '#ffb33c'], pick),
        ),
    )
  );
};

const campfire: Scene = (pick) =>
  sky('#3a2f5b', '#a05a6e', '#f0a070') +
  stars(20, 30, pick) +
  times(8, (i) => pine(i * 14 + between(-4, 4, pick), 76, between(24, 38, pick), '#2b2647')) +
  hills(68, 1.5, '#3d3358', pick) +
  glow(50, 76, 42, '#ffb14a', 0.75) +
  [18, 34, 66, 82]
    .map((x, i) => {
      // Drawn anew for each figure, so two may wear the same colour. The hair instead alternates
      // by index.
      const shirt = one(['#3fa7a0', '#5b7fd9', '#e3577a', '#ffb33c'], pick);
      // A body spans 8 to either side of x, so the figures at 18 and 34 just touch at 26. The gap
      // from 42 to 58 is left for the fire, which is painted last.
      return (
        shape(`M${x - 8} 88q0-17 8-17t8 17Z`, shirt) +
        circle(x, 66, 4.6, '#f3c6a2') +
        shape(`M${x - 5} 66a5 5 0 0 1 10 0q-5-4-10 0Z`, i % 2 ? '#33261f' : '#6d4630')
      );
    })
    .join('') +
  shape('M50 60q12 14 5 26h-11q-9-10 6-26Z', '#ff7a3a') +
  shape('M50 70q6 8 2 16h-5q-4-6 3-16Z', '#ffdf80') +
  line('M38 89l24-4M38 85l24 4', '#6b4630', 3);

/**
 * The clouds are spelled out here so that each can have its own dark tint. The bolt follows them
 * to lie on top, and the sea then comes over the sky. Waves start every 30 units but are 34 wide,
 * so neighbours overlap and leave no gap at the base.
 */
const storm: Scene = (pick) =>
  sky('#4d5b78', '#8e9db3', '#b9c3cd') +
  times(5, (i) =>
    group(
      12 + i * 20,
      16 + (i % 2) * 9,
      between(2, 2.8, pick),
      shape(
        'M-9 3a4 4 0 0 1 1-7.6A6 6 0 0 1 3.4-6.6 4.6 4.6 0 0 1 9.4-1 2.2 2.2 0 0 1 9 3Z',
        i % 2 ? '#6b7892' : '#5b6884',
      ),
    ),
  ) +
  shape('M58 30L48 50H56L50 68L68 44H59L66 30Z', '#ffd95e') +
  box(0, 70, 100, 30, '#4c7386') +
  times(4, (i) =>
    shape(`M${-10 + i * 30} 84q8-18 22-10q-8 0-6 8q8 6 16 2v18h-34Z`, i % 2 ? '#7fb0bd' : '#5f93a4'),
  ) +
  times(14, () => line(`M${pick() * 110} ${30 + pick() * 50}l-7 4`, '#ffffff', 0.5, 0.5));

const bonsai: Scene = (pick) =>
  sky('#f7e9d4', '#f3d9bd') +
  glow(76, 20, 36, '#fffbe6', 0.9) +
  times(4, (i) => line(`M${8 + i * 28} 0V74`, '#e3c6a2', 1.4)) +
  box(0, 74, 100, 26, '#c9976b') +
  [22, 50, 78]
    .map((x, i) => {
      const [pot, leaf] = [
        one(['#e07a5f', '#5b8e9c', '#f2f0e6'], pick),
        one(['#4f9a6b', '#77b255', '#2f7f6a'], pick),
      ];
      const leaves = i === 1 ? 9 : 6;
      return (
        times(leaves, (n) => {
          // Spreads the leaves evenly around upright. Nine leaves are about 14.4 degrees apart and
          // run from -57.8 to 57.8; six are about 21.7 apart and run from -54.2 to 54.2.
          const turn = (n - (leaves - 1) / 2) * (130 / leaves);
          // A leaf grows upwards from the origin, so turning it swings the tip while the root
          // stays at y 62. The pot is painted afterwards from y 58 and hides the roots.
          // Alternating opacity keeps overlapping leaves distinguishable.
          return group(x, 62, 1, shape('M0 0Q-6-14 0-28Q6-14 0 0Z', leaf, 0.75 + (n % 2) * 0.25), turn);
        }) +
        shape(`M${x - 9} 60h18l-2.6 18h-12.8Z`, pot) +
        box(x - 10, 58, 20, 4, pot, 1)
      );
    })
    .join('');

/**
 * The keys are the public scene names: the index derives SceneName from them and looks pictures up
 * by them, so renaming one also affects the subject lists there. This object is spread first, so a
 * scene of the same name in a later group would replace the one here.
 */
export const outdoors = {
  sunrise,
  mountains,
  waterfall,
  nightHike,
  forest,
  trail,
  camp,
  coast,
  treasure,
  starGazing,
  lake,
  kites,
  rain,
  campfire,
  storm,
  bonsai,
};
