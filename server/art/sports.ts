/*
 * Draws scenes of people running, riding, climbing and swimming, as strings of SVG elements on a
 * square of 100 by 100 points. Many begin by picking a whole row of colours that go together, then
 * join their layers from back to front. The terms are evaluated from left to right, so their order
 * is both the painting order and the order in which pick is asked: moving one can change the
 * choices after it. For a name that ends in a shape, pictures.ts shows only the middle of the
 * square that fits it, so what matters stays away from the edges.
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
  hills,
  line,
  one,
  type Pick,
  ring,
  runner,
  type Scene,
  shape,
  sky,
  skyline,
  stars,
  times,
  tree,
  within,
} from './brush';

const nightRun: Scene = (pick) => {
  const [top, low, water, path] = one(
    [
      ['#1a2050', '#5a4a8f', '#2c3a78', '#3d4a86'],
      ['#123a52', '#3f7a8c', '#1d5468', '#2b6a7c'],
    ] as const,
    pick,
  );
  // The path starts at 73 while the water reaches to 74, so no gap shows between them. The lights
  // on the water lie at 61, 65 and 69 in turn, which keeps them inside it. Each lamp's glow sits
  // at the end of its arm, 8 points right of the post.
  return (
    sky(top, low, low) +
    stars(24, 30, pick) +
    circle(between(70, 84, pick), 18, 6, '#fff0cf') +
    skyline(58, 30, '#00000040', pick, '#ffd98a') +
    box(0, 58, 100, 16, water) +
    times(8, (i) => line(`M${6 + i * 12} ${61 + (i % 3) * 4}h${between(3, 8, pick)}`, '#ffd98a', 0.8, 0.6)) +
    box(0, 73, 100, 27, path) +
    line('M0 74H100', '#ffffff', 0.9, 0.5) +
    times(6, (i) => line(`M${4 + i * 18} 92h9`, '#ffffff', 1, 0.6)) +
    [14, 84].map((x) => line(`M${x} 78V36h7`, '#e9e6ff', 1) + glow(x + 8, 38, 16, '#ffe6a0', 0.9)).join('') +
    runner(between(30, 36, pick), 87, 0.95, pick) +
    runner(between(58, 66, pick), 85, 0.85, pick)
  );
};

const track: Scene = (pick) => {
  const [ground, grass] = one(
    [
      ['#e0694f', '#7fc06d'],
      ['#4a86c5', '#8ccf86'],
      ['#d9784a', '#5fae8c'],
    ] as const,
    pick,
  );
  // The track is one thick stroke: radius 76 and width 54 cover the radii from 49 to 103. Seven
  // rings, 9 apart from 49 to 103, then bound six lanes. Whoever changes the radius or the width
  // must change the rings too.
  return (
    box(0, 0, 100, 100, grass) +
    times(5, (i) => box(i * 22, 0, 11, 100, '#ffffff14')) +
    `<circle cx="112" cy="118" r="76" fill="none" stroke="${ground}" stroke-width="54"/>` +
    times(7, (i) => ring(112, 118, 49 + i * 9, '#ffffff', 0.8)) +
    line('M18 72L70 92', '#ffffff', 1.4) +
    runner(46, 58, 0.75, pick) +
    runner(67, 47, 0.75, pick) +
    runner(30, 78, 0.8, pick)
  );
};

/**
 * The trees come between the two layers of hills, so the front layer can cover their feet.
 */
const morningRun: Scene = (pick) =>
  sky('#ffcf9a', '#fff1d6', '#fff8ea') +
  glow(74, 34, 34, '#ffffff', 0.9) +
  circle(74, 34, 9, '#ffe28a') +
  cloud(24, 22, 0.9) +
  hills(62, 4, '#b9dd98', pick) +
  tree(12, 72, 34, '#69b06d') +
  tree(88, 70, 26, '#82c07a') +
  hills(72, 1, '#8fce86', pick) +
  shape('M0 80H100V95H0Z', '#f4dfb8') +
  runner(between(28, 34, pick), 91, 1.05, pick) +
  runner(between(60, 68, pick), 89, 0.95, pick);

const stairs: Scene = (pick) => {
  const [wall, step, edge] = one(
    [
      ['#ffe0b8', '#f09a5b', '#ffc48a'],
      ['#d7ecee', '#4f98a8', '#8cc7d0'],
    ] as const,
    pick,
  );
  // Step i starts at 13i and its top lies at 88 - 9i; its height of 12 + 9i always brings it down
  // to 100. Step 3, for instance, starts at 39, 61 and is 39 high. Each step covers the one before
  // except for 13 points of tread. The handrail rises 72 over 104, the same slope as 9 over 13,
  // and the runners' feet are set just above steps 3 and 1.
  return (
    sky(wall, '#ffffff') +
    circle(22, 24, 10, edge, 0.7) +
    times(8, (i) => box(i * 13, 88 - i * 9, 100, 12 + i * 9, step) + box(i * 13, 88 - i * 9, 14, 2.6, edge)) +
    line('M-4 62L100-10', '#3b4160', 1.6) +
    times(5, (i) => line(`M${10 + i * 20} ${52 - i * 14}v${24}`, '#3b4160', 1)) +
    runner(45, 60, 1.05, pick) +
    runner(19, 78, 1, pick)
  );
};

/**
 * The point 0, 0 is on the ground midway between the wheels, and up is negative. The wheels'
 * centres are 10 up with a radius of 9.4, so with their stroke they just touch the ground. The
 * spokes are one radian apart, about 57 degrees, so the last gap is a little wider.
 */
const bicycle = (x: number, ground: number, size: number, colour: string) =>
  group(
    x,
    ground,
    size,
    [-14, 14]
      .map(
        (at) =>
          ring(at, -10, 9.4, '#2f3552', 1.5) +
          times(6, (i) =>
            line(`M${at}-10L${at + Math.cos(i) * 8.8} ${-10 + Math.sin(i) * 8.8}`, '#2f3552', 0.25, 0.6),
          ),
      )
      .join('') +
      line('M-14-10L-5-23H9L0-9.4L-5-23M0-9.4H-14M14-10L8.4-26', colour, 1.9) +
      line('M-8-26h6M8.4-26h-3M8.4-26q5-2 6 1.4', '#2f3552', 1.8) +
      circle(0, -9.4, 2.2, '#2f3552'),
  );

/**
 * Bicycle and body are two groups with the same place and size, because the body's coordinates are
 * the bicycle's: the foot ends at the crank, and the hand at the handlebar. Moving or scaling only
 * one would pull them apart.
 */
const rider = (x: number, ground: number, size: number, pick: Pick) => {
  const shirt = one(['#ff7a59', '#ffb33c', '#e3577a', '#ffffff'], pick);
  return (
    bicycle(x, ground, size, one(['#e8604c', '#2f8fa0', '#ffb33c'], pick)) +
    group(
      x,
      ground,
      size,
      line('M-4-28L3-19L0-9', '#f3c6a2', 3) +
        line('M-4.6-28L1-22', '#2f3552', 4.4) +
        line('M-4-30L4-38', shirt, 6.4) +
        line('M4-37L9-30L12-26.4', '#f3c6a2', 2.4) +
        circle(8.4, -43, 3.9, '#f3c6a2') +
        shape('M3.6-43.4a5 4.8 0 0 1 9.8-0.8Z', shirt),
    )
  );
};

const sunsetRide: Scene = (pick) => {
  // The last colour must keep six hex digits, as the skyline appends 66 to it for an opacity of
  // 0.4.
  const [top, low, water, bank] = one(
    [
      ['#f2786a', '#ffd08a', '#d98a86', '#6b4a6a'],
      ['#7a6bc0', '#ffb59a', '#9a7fb5', '#463c6e'],
    ] as const,
    pick,
  );
  // Picked once and kept, so that the glow, the disc and the reflection share one middle. Each bar
  // of the reflection starts 1.6 further right and is 3.2 narrower, which keeps it centred while
  // the widths go from 24 down to 8.
  const sun = between(56, 76, pick);
  return (
    sky(top, low, low) +
    glow(sun, 46, 32, '#fff3cf', 0.8) +
    circle(sun, 46, 11, '#fff6dc') +
    skyline(56, 20, `${bank}66`, pick) +
    box(0, 56, 100, 22, water) +
    times(6, (i) => box(sun - 12 + i * 1.6, 58 + i * 3, 24 - i * 3.2, 1, '#fff3cf', 0.5)) +
    line('M-4 46Q24 26 50 46T104 46', bank, 1.2) +
    times(9, (i) => line(`M${i * 12} 56V${38 + Math.abs(Math.sin(i * 0.9)) * 8}`, bank, 0.7)) +
    line('M0 56H100', bank, 1.6) +
    box(0, 77, 100, 23, bank) +
    line('M0 80H100', '#ffffff', 0.7, 0.5) +
    rider(between(34, 42, pick), 93, 0.95, pick)
  );
};

const hillRide: Scene = (pick) =>
  sky('#9adcf0', '#f3fbf0') +
  cloud(between(18, 30, pick), 18, 1.1) +
  cloud(80, 28, 0.8, 0.7) +
  hills(52, 6, '#b4dd9a', pick) +
  hills(66, 5, '#86c67c', pick) +
  shape('M0 78Q34 70 60 74T100 66V80Q70 88 40 86T0 94Z', '#5f6a80') +
  line('M0 86Q34 78 60 81T100 73', '#ffffff', 0.9, 0.8) +
  tree(84, 66, 24, '#4f9a5f') +
  tree(94, 67, 18, '#69b06d') +
  rider(between(28, 36, pick), 84, 0.8, pick) +
  rider(between(62, 68, pick), 80, 0.7, pick) +
  birds(52, 30, '#5b7a8a');

/**
 * The flags hang on a sine: the outer ones at 8, the middle one at 16. The runners have fixed
 * places because the yellow line between them, from 39 to 47, is fixed as well.
 */
const relay: Scene = (pick) =>
  sky('#8ad4e8', '#e8f7ee') +
  skyline(48, 26, '#a9c9d6', pick) +
  box(0, 48, 100, 18, '#5fb7c9') +
  times(6, (i) => line(`M${i * 17} ${53 + (i % 2) * 6}h9`, '#ffffff', 0.8, 0.6)) +
  shape('M0 64Q50 58 100 64V100H0Z', '#7fc57a') +
  shape('M0 76Q50 70 100 76V92Q50 86 0 92Z', '#e0694f') +
  line('M0 84Q50 78 100 84', '#ffffff', 0.9) +
  times(11, (i) =>
    shape(
      `M${i * 10} ${8 + Math.sin((i / 10) * Math.PI) * 8}h7l-3.5 8Z`,
      ['#ff7a59', '#ffd34d', '#5b7fd9'][i % 3] ?? '',
    ),
  ) +
  runner(28, 87, 0.95, pick) +
  runner(64, 85, 0.95, pick) +
  line('M39 69l8-1', '#ffd34d', 2);

const court: Scene = (pick) => {
  const [floor, lineColour] = one(
    [
      ['#3f9a86', '#ffffff'],
      ['#d9784a', '#fff1dc'],
      ['#4a78c0', '#ffffff'],
    ] as const,
    pick,
  );
  // The strings of the racket are straight lines that reach beyond its oval, so they are clipped
  // by the same ellipse that fills and outlines it. An ellipse without a centre lies around 0, 0,
  // which is why all three fit inside the group.
  return (
    box(0, 0, 100, 100, floor) +
    line('M12-5V105M88-5V105M12 40H88M50 40V105M22-5V105M78-5V105', lineColour, 1.2, 0.8) +
    group(
      40,
      60,
      1.1,
      line('M0 16V34', '#2f3552', 3.4) +
        ellipse(0, 0, 13, 16, '#ffffff', 0.28) +
        within(
          '<ellipse rx="13" ry="16"/>',
          times(7, (i) => line(`M${-12 + i * 4}-16V16M-13 ${-12 + i * 4}H13`, '#ffffff', 0.4)),
        ) +
        `<ellipse rx="13" ry="16" fill="none" stroke="#ffb33c" stroke-width="2.4"/>`,
      -28,
    ) +
    group(
      between(66, 72, pick),
      34,
      1.1,
      shape('M-4 0L-8-13H8L4 0Z', '#ffffff') +
        line('M-4-13L-2 0M4-13L2 0M0-13V0', '#c9d3e0', 0.6) +
        ellipse(0, 1, 4.4, 3.6, '#e8604c'),
      35,
    )
  );
};

const climbing: Scene = (pick) => {
  const [wall, shade] = one(
    [
      ['#6b6fb5', '#5a5ea0'],
      ['#e79a6a', '#d58657'],
      ['#5fa8a0', '#4f958d'],
    ] as const,
    pick,
  );
  // The holds fill rows of five, 21 apart across and 20 down; the last row has only two. Shifts of
  // at most 5 and 4 points break up the grid without letting holds change places. Each hold asks
  // pick for its place, size, colour and turn.
  return (
    sky(wall, wall) +
    shape('M0 0H46L30 100H0Z', shade) +
    shape('M100 20L70 100H100Z', '#ffffff', 0.1) +
    times(22, (i) =>
      group(
        8 + (i % 5) * 21 + between(-5, 5, pick),
        8 + Math.floor(i / 5) * 20 + between(-4, 4, pick),
        between(0.7, 1.2, pick),
        shape(
          'M-4 0q0-5 5-4t4 5-5 3-4-4Z',
          one(['#ffd34d', '#ff7a59', '#8fe0c0', '#ffffff', '#ff9ec0'], pick),
        ),
        pick() * 90,
      ),
    ) +
    line('M57-5V44', '#ffffff', 0.8) +
    group(
      55,
      62,
      1.1,
      line('M2-14L-9-24M3-14L12-28', '#f3c6a2', 3) +
        line('M0-2L-10 6L-9 15M2-2L11 2L12 13', '#2f3552', 4) +
        line('M2-13L1-3', '#ffb33c', 8) +
        circle(3, -22, 4.2, '#33261f') +
        line('M-3-3H5', '#ffffff', 1.4),
    )
  );
};

/**
 * The ropes lie at 22, 50 and 78, and the swimmers at 36 and 64, midway between them. The floats
 * change colour in pairs, by i % 4.
 */
const swimming: Scene = (pick) =>
  box(0, 0, 100, 100, '#3fb3cf') +
  times(18, (i) => line(`M${pick() * 90} ${3 + i * 5.6}q4-3 8 0t8 0`, '#ffffff', 0.8, 0.4)) +
  [22, 50, 78]
    .map((y) => times(17, (i) => circle(i * 6.4, y, 1.9, i % 4 < 2 ? '#ff7a59' : '#ffffff')))
    .join('') +
  [36, 64]
    .map((y, i) =>
      group(
        [58, 34][i] ?? 0,
        y,
        1.1,
        ellipse(-8, 1, 14, 4, '#ffffff', 0.5) +
          line('M-12 0H0', '#f3c6a2', 5.6) +
          line('M0-1L8-6L15-2', '#f3c6a2', 3) +
          circle(5, 1, 4, one(['#e8604c', '#ffd34d', '#7a62c9'], pick)) +
          line('M-13-1l-8-2M-13 1l-8 2', '#f3c6a2', 2.4),
      ),
    )
    .join('');

/**
 * The scenes are not exported one by one, so one that is missing here cannot be reached from
 * outside.
 */
export const sports = {
  nightRun,
  track,
  morningRun,
  stairs,
  sunsetRide,
  hillRide,
  relay,
  court,
  climbing,
  swimming,
};
