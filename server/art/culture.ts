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
  peaks,
  ring,
  type Scene,
  shape,
  sky,
  skyline,
  stars,
  times,
  tree,
  within,
} from './brush';

const spines = ['#e8604c', '#ffb33c', '#3fa7a0', '#5b7fd9', '#7a62c9', '#f4ecd8', '#2f3552', '#e3577a'];

const openBook = (x: number, y: number, size: number, cover: string) =>
  group(
    x,
    y,
    size,
    shape('M-30-12H30V14H-30Z', cover) +
      shape('M0-11Q-14-18-28-13V11Q-14 6 0 13Z', '#fffdf6') +
      shape('M0-11Q14-18 28-13V11Q14 6 0 13Z', '#f6efdf') +
      times(5, (i) => line(`M-24 ${-8 + i * 3.4}Q-14 ${-12 + i * 3.4}-4 ${-7.6 + i * 3.4}`, '#c9bfae', 0.8)) +
      times(5, (i) => line(`M24 ${-8 + i * 3.4}Q14 ${-12 + i * 3.4} 4 ${-7.6 + i * 3.4}`, '#c9bfae', 0.8)),
  );

const mug = (x: number, y: number, size: number, colour: string) =>
  group(
    x,
    y,
    size,
    ring(8, 0, 4, colour, 2) +
      shape('M-8-7H8V4Q8 8 4 8H-4Q-8 8-8 4Z', colour) +
      ellipse(0, -7, 8, 2.2, '#7c4e32') +
      line('M-3-12q2-3 0-6M3-12q2-3 0-6', '#ffffff', 1, 0.7),
  );

const shelves: Scene = (pick) => {
  const [wall, wood] = one(
    [
      ['#f7e3c4', '#b97a4e'],
      ['#d9e8e4', '#8a6748'],
      ['#efd8d0', '#9c6650'],
    ] as const,
    pick,
  );
  const shelf = (y: number) => {
    let x = 7;
    let row = '';
    while (x < 84) {
      const [width, height, colour] = [between(4, 7.4, pick), between(17, 25, pick), one(spines, pick)];
      if (pick() < 0.1) {
        row += group(x + 6, y, 0.55, shape('M-9 0L-7-14H7L9 0Z', '#ffffff') + circle(0, -28, 9, '#5fa36b'));
        x += 13;
        continue;
      }
      row +=
        box(x, y - height, width, height, colour, 0.7) +
        box(x + 1, y - height + 3, width - 2, 1.6, '#ffffff99');
      x += width + 0.6;
    }
    return row + box(3, y, 94, 3.4, wood, 0.8);
  };
  return sky(wall, wall) + [31, 62, 93].map(shelf).join('');
};

const steppe: Scene = (pick) =>
  sky('#8fd0ee', '#f4f7e2') +
  cloud(between(16, 34, pick), 18, 1.2) +
  peaks(50, 26, '#9fb9cf', pick) +
  hills(50, 4, '#c8d98a', pick) +
  hills(64, 3, '#a4c76e', pick) +
  [
    [20, 60, '#ffffff'],
    [34, 62, '#8a5a3c'],
    [80, 59, '#5a4234'],
  ]
    .map(([x, y, coat]) =>
      group(
        Number(x),
        Number(y),
        0.5,
        line('M-6 0V8M6 0V8M-4 0V8M4 0V8', `${coat}`, 1.8) +
          box(-8, -6, 16, 8, `${coat}`, 4) +
          line('M7-4L11-11L15-9', `${coat}`, 3.6) +
          line('M-8-4q-4 2-3 7', `${coat}`, 1.6),
      ),
    )
    .join('') +
  group(
    62,
    62,
    0.7,
    shape('M-14 0V-8Q0-22 14-8V0Z', '#ffffff') +
      shape('M-15-8Q0-23 15-8Z', '#e8604c') +
      box(-3, -8, 6, 8, '#b97a4e'),
  ) +
  hills(80, 2, '#86b35a', pick) +
  openBook(50, 84, 0.95, '#e8604c') +
  times(14, (i) =>
    circle(3 + i * 7.4, 95 + (i % 3) * 2, 1.1, ['#ffffff', '#ffd34d', '#ff9ec0'][i % 3] ?? ''),
  );

const writing: Scene = (pick) => {
  const [desk, cloth] = one(
    [
      ['#f0c79a', '#e9b582'],
      ['#b9d3cf', '#a6c5c0'],
      ['#d9c4e0', '#cbb2d4'],
    ] as const,
    pick,
  );
  return (
    sky(desk, desk) +
    times(5, (i) => box(0, i * 22, 100, 11, cloth)) +
    shape('M-5-5H40L-5 40Z', '#ffffff', 0.35) +
    group(
      46,
      54,
      1,
      box(-24, -30, 50, 64, '#00000018', 2) +
        box(-26, -32, 50, 64, '#fffdf6', 2) +
        times(9, (i) =>
          line(`M-18 ${-22 + i * 5.6}H${[15, 12, 17, 6, 16, 13, 16, 10, -4][i]}`, '#8fa0bd', 1),
        ) +
        times(8, (i) => circle(-26, -27 + i * 7.6, 1.3, '#3b4160')),
      -8,
    ) +
    group(
      66,
      66,
      1,
      line('M-14 14L10-10', '#2f3552', 3.6) +
        line('M-14 14l-3 3', '#ffb33c', 2) +
        line('M4-4L10-10', '#ffb33c', 3.6),
    ) +
    group(
      82,
      24,
      1,
      circle(1, 1.6, 12, '#000000', 0.12) +
        circle(0, 0, 12, '#ffffff') +
        circle(0, 0, 8.4, '#8a5a3c') +
        ellipse(-1, 0, 5, 3.4, '#e3b98e'),
    ) +
    group(
      14,
      82,
      1,
      times(5, (i) => group(0, 0, 1, shape('M0 0Q-5-9 0-17Q5-9 0 0Z', '#5fa36b'), -60 + i * 36)),
    )
  );
};

const cafe: Scene = (pick) => {
  const [wall, awning, door] = one(
    [
      ['#fbe3c3', '#e8604c', '#8a5a3c'],
      ['#dcebe4', '#3fa7a0', '#5a6a60'],
      ['#f6dcd6', '#5b7fd9', '#6d4c3a'],
    ] as const,
    pick,
  );
  return (
    sky(wall, wall) +
    box(8, 26, 50, 50, '#4d3a34', 2) +
    box(10.5, 28.5, 45, 45, '#ffe9b8', 1) +
    glow(33, 40, 24, '#ffffff', 0.9) +
    line('M24 28V37M42 28V37', '#4d3a34', 0.8) +
    [24, 42].map((x) => shape(`M${x - 5} 42a5 5.4 0 0 1 10 0Z`, awning)).join('') +
    box(10.5, 62, 45, 11.5, door) +
    times(4, (i) => box(14 + i * 10, 55, 5, 7, ['#ffffff', '#ffb33c', '#5fa36b', '#e3577a'][i] ?? '', 1)) +
    box(66, 32, 24, 54, door, 2) +
    box(69.5, 36, 17, 24, '#ffe9b8', 1) +
    circle(70.6, 67, 1.2, '#ffdf80') +
    times(9, (i) => shape(`M${4 + i * 10.4} 16h10.4v10a5.2 4.6 0 0 1-10.4 0Z`, i % 2 ? '#ffffff' : awning)) +
    box(0, 84, 100, 16, '#c9a887') +
    box(16, 70, 26, 2.4, '#3b4160', 1) +
    line('M29 72V88M22 88H36', '#3b4160', 1.6) +
    mug(26, 65, 0.62, '#ffffff') +
    openBook(37, 68, 0.16, awning) +
    tree(94, 86, 28, '#5fa36b')
  );
};

const poetry: Scene = (pick) =>
  sky('#ffe7b3', '#e9f2c4') +
  glow(28, 20, 40, '#ffffff', 0.9) +
  tree(78, 74, 62, '#6fb36a') +
  hills(68, 2, '#a5d07f', pick) +
  shape('M10 84L54 78L74 92L24 100Z', '#ffffff') +
  times(5, (i) =>
    line(`M${16 + i * 10} ${83.4 - i * 1.2}L${32 + i * 9.6} ${98 - i * 1.4}`, '#e8604c', 1.4, 0.7),
  ) +
  openBook(40, 86, 0.5, '#5b7fd9') +
  mug(60, 84, 0.5, '#ffb33c') +
  times(12, () =>
    shape(`M${between(20, 96, pick)} ${between(20, 66, pick)}q3-1.6 4 1q-2.4 1.6-4-1Z`, '#8fbf5a'),
  );

const camera: Scene = (pick) => {
  const [ground, trim, strap] = one(
    [
      ['#ffcf8a', '#f4efe4', '#b9664a'],
      ['#8fcac4', '#f4efe4', '#c98a52'],
      ['#e9a0a0', '#3b4160', '#ffd98a'],
      ['#a9b8e6', '#e8d9bf', '#7a5236'],
    ] as const,
    pick,
  );
  return (
    sky(ground, ground) +
    circle(50, 52, 44, '#ffffff', 0.18) +
    line('M16 44Q-6 76 22 92T62 96', strap, 2.6) +
    box(17, 34, 68, 44, '#00000020', 7) +
    box(16, 31, 68, 44, '#2f3040', 7) +
    box(16, 31, 68, 11, trim, 5) +
    box(38, 24, 24, 12, trim, 3) +
    box(43, 27, 14, 7, '#8fb8d6', 1.4) +
    circle(25, 30, 3.4, '#c9ccd6') +
    circle(74, 30, 4.4, '#c9ccd6') +
    circle(50, 55, 18, '#4b4d60') +
    circle(50, 55, 15, '#22242f') +
    circle(50, 55, 10, '#3d5f86') +
    circle(50, 55, 5.4, '#1c2740') +
    shape('M41 52a10 10 0 0 1 7-7l1 4a7 7 0 0 0-4 4Z', '#ffffff', 0.75) +
    circle(76, 48, 2.2, '#e8604c')
  );
};

const filmRoll: Scene = (pick) => {
  const [ground, can] = one(
    [
      ['#f4d9a8', '#ffb33c'],
      ['#b8d8d4', '#e8604c'],
      ['#d6cdea', '#3fa7a0'],
    ] as const,
    pick,
  );
  const still = (x: number, i: number) => {
    const [top, low, land] = one(
      [
        ['#ffb59a', '#ffe9c2', '#7a5a6c'],
        ['#8fd0ee', '#f2fbf3', '#5f9f78'],
        ['#3a4a80', '#c58aa8', '#232a50'],
      ] as const,
      pick,
    );
    return group(
      x,
      0,
      1,
      box(0, -13, 32, 26, top, 1.4) +
        box(0, -2, 32, 13, low) +
        circle(10 + i * 6, -3, 3.6, '#fffbe6') +
        shape('M0 13V4Q8-2 16 5T32 2V13Z', land),
    );
  };
  return (
    sky(ground, ground) +
    group(
      50,
      50,
      1,
      box(-80, -21, 160, 42, '#2b2a33') +
        times(
          22,
          (i) => box(-76 + i * 7, -19, 3.4, 3, ground, 0.8) + box(-76 + i * 7, 16, 3.4, 3, ground, 0.8),
        ) +
        [-54, -18, 18, 54].map(still).join(''),
      between(-20, -12, pick),
    ) +
    group(
      76,
      78,
      1,
      box(-11, -15, 22, 28, can, 2.6) +
        box(-11, -15, 22, 6, '#2b2a33', 2) +
        box(-11, 8, 22, 5, '#2b2a33', 2) +
        box(-3.4, -20, 6.8, 6, '#c9ccd6', 1) +
        box(-7, -5, 14, 8, '#ffffffcc', 1),
    )
  );
};

const street: Scene = (pick) => {
  const [top, leaf] = one(
    [
      ['#f7edd4', '#e0a04a'],
      ['#dfeef0', '#86b86a'],
    ] as const,
    pick,
  );
  const house = (x: number, colour: string, roof: string) =>
    box(x, 30, 26, 52, colour) +
    shape(`M${x - 2} 31L${x + 13} 18L${x + 28} 31Z`, roof) +
    times(
      6,
      (i) =>
        box(x + 4 + (i % 2) * 11, 36 + Math.floor(i / 2) * 12, 7, 8, '#5d6f80', 0.6) +
        line(`M${x + 7.5 + (i % 2) * 11} ${36 + Math.floor(i / 2) * 12}v8`, '#ffffff', 0.7),
    ) +
    box(x + 10, 72, 7, 10, '#7a5236');
  return (
    sky(top, top) +
    house(0, '#e3a184', '#a8584a') +
    house(37, '#f0d6a8', '#8a5a4c') +
    house(74, '#c9b3a4', '#6d5660') +
    box(0, 82, 100, 18, '#b9a99a') +
    line('M0 90H100', '#ffffff', 0.9, 0.5) +
    [16, 50, 84]
      .map(
        (x) =>
          line(`M${x} 86Q${x + 1} 60 ${x - 2} 40M${x} 62L${x + 9} 42M${x} 54L${x - 9} 36`, '#9c8f80', 2) +
          times(7, () =>
            circle(x + between(-15, 15, pick), between(12, 36, pick), between(6, 10, pick), leaf, 0.85),
          ),
      )
      .join('') +
    times(10, () => ellipse(pick() * 100, between(84, 98, pick), 1.6, 0.9, leaf))
  );
};

const bridge: Scene = (pick) => {
  const [top, low, steel, mist] = one(
    [
      ['#c9dbe3', '#f2efe6', '#5d7382', '#ffffff'],
      ['#f3c5b0', '#fcecd8', '#7a5a6c', '#fff6ea'],
    ] as const,
    pick,
  );
  return (
    sky(top, low) +
    circle(between(24, 40, pick), 28, 8, '#fffaf0', 0.9) +
    skyline(58, 34, `${steel}44`, pick) +
    box(0, 66, 100, 34, `${steel}55`) +
    line('M-4 62H104M-4 58H104', steel, 2.2) +
    line('M-2 58Q24 14 50 58Q76 14 102 58', steel, 2.4) +
    times(19, (i) => {
      const x = i * 5.5;
      return line(`M${x} 58V${58 - Math.abs(Math.sin((x / 50) * Math.PI)) * 22}`, steel, 0.8);
    }) +
    [50, 0, 100].map((x) => box(x - 4, 60, 8, 16, steel)).join('') +
    times(6, (i) => ellipse(i * 20, 74 + (i % 3) * 7, between(18, 30, pick), 4, mist, 0.5)) +
    birds(64, 24, steel)
  );
};

const neon: Scene = (pick) =>
  sky('#1d1a3a', '#4a2a5e', '#7a3a62') +
  box(0, 0, 30, 100, '#15122c') +
  box(70, 0, 30, 100, '#15122c') +
  glow(50, 62, 40, '#ff7aa8', 0.6) +
  skyline(70, 26, '#2a1f48', pick, '#ffd98a') +
  shape('M36 70H64L92 100H8Z', '#2a2448') +
  line('M50 72V76', '#ffd98a', 1) +
  [
    [8, 14, 12, 26, '#ff5f8a'],
    [16, 48, 13, 11, '#5fe0d0'],
    [78, 22, 13, 11, '#ffd34d'],
    [76, 42, 12, 28, '#8f7aff'],
  ]
    .map(([x, y, width, height, colour]) =>
      [
        glow(Number(x) + 6, Number(y) + Number(height) / 2, 20, `${colour}`, 0.45),
        `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="2" fill="none" stroke="${colour}" stroke-width="1.3"/>`,
        times(Math.floor(Number(height) / 6), (i) =>
          line(`M${Number(x) + 3.4} ${Number(y) + 5 + i * 6}h${Number(width) - 7}`, `${colour}`, 1.4),
        ),
      ].join(''),
    )
    .join('') +
  line('M30 10Q50 20 70 8M30 24Q50 32 70 20', '#0e0c20', 0.7) +
  times(5, (i) =>
    shape(`M${34 + i * 8} ${12 + Math.sin((i / 4) * 3) * 4}a2.6 3.2 0 0 1 0 6a2.6 3.2 0 0 1 0-6Z`, '#ff7a59'),
  ) +
  group(
    50,
    92,
    0.62,
    line('M-3-12V0M3-12V0', '#0e0c20', 4) +
      line('M0-24V-13', one(['#ffb33c', '#5fe0d0'], pick), 9) +
      circle(0, -33, 4.6, '#0e0c20'),
  );

const darkroom: Scene = (pick) =>
  sky('#3d0f14', '#6e1a1c') +
  glow(50, 10, 60, '#ff5a3c', 0.75) +
  shape('M42-2H58L62 10H38Z', '#1f0a0c') +
  ellipse(50, 10, 9, 2.4, '#ffb08a') +
  line('M-2 26Q50 34 102 26', '#1f0a0c', 0.8) +
  [14, 38, 62, 86]
    .map((x, i) =>
      group(
        x,
        29 + (i % 3 ? 2 : 0),
        1,
        box(-9, 0, 18, 23, '#f5c9b8', 0.8) +
          box(-7, 2, 14, 17, '#8f3a34') +
          (i % 2
            ? circle(0, 9, 3.6, '#f5c9b8') + shape('M-7 19V15Q0 9 7 15V19Z', '#5a1c1c')
            : shape('M-7 19L-1 8L3 14L5 11L7 14V19Z', '#f5c9b8', 0.8)) +
          box(-1, -2.4, 2, 5, '#ffdf80', 0.5),
        between(-4, 4, pick),
      ),
    )
    .join('') +
  box(0, 76, 100, 24, '#2a0c0f') +
  [8, 38, 68]
    .map(
      (x, i) =>
        box(x, 70, 25, 9, ['#a8382f', '#8a2e2c', '#a8382f'][i] ?? '', 1.4) +
        ellipse(x + 12.5, 71.6, 10.4, 1.6, '#ff9a7a', 0.6),
    )
    .join('');

const gallery: Scene = (pick) => {
  const [wall, floor] = one(
    [
      ['#f2ede2', '#cdb596'],
      ['#dfe7ea', '#a9b6bd'],
      ['#f0dfd6', '#c49a86'],
    ] as const,
    pick,
  );
  const frames = [
    [10, 22, 24, 30],
    [40, 18, 34, 24],
    [80, 24, 14, 18],
    [42, 47, 15, 12],
  ] as const;
  return (
    sky(wall, wall) +
    frames
      .map(([x, y, width, height], i) => {
        const [top, low, land] = one(
          [
            ['#ff9a7a', '#ffd98a', '#5a4a7a'],
            ['#8fd0ee', '#e9f6ee', '#4f8f78'],
            ['#f4c542', '#f7e3b0', '#e8604c'],
            ['#3a4a80', '#8f7ab8', '#1f2650'],
          ] as const,
          pick,
        );
        return (
          shape(`M${x + width / 2} 2L${x + width + 5} ${y + height + 6}H${x - 5}Z`, '#ffffff', 0.4) +
          box(x, y, width, height, '#3b3a44') +
          box(x + 1.4, y + 1.4, width - 2.8, height - 2.8, '#ffffff') +
          within(
            `<rect x="${x + 3}" y="${y + 3}" width="${width - 6}" height="${height - 6}"/>`,
            box(x, y, width, height, top) +
              circle(x + width * 0.6, y + height * 0.4, height * 0.18, low) +
              shape(
                i % 2
                  ? `M${x} ${y + height}V${y + height * 0.7}q${width / 4}-6 ${width / 2} 0t${width / 2} 0V${y + height}Z`
                  : `M${x} ${y + height}L${x + width * 0.4} ${y + height * 0.45}L${x + width} ${y + height}Z`,
                land,
              ),
          )
        );
      })
      .join('') +
    box(0, 76, 100, 24, floor) +
    box(0, 75, 100, 1.6, '#ffffff') +
    [
      [28, '#e8604c', '#33261f'],
      [37, '#3b4160', '#7a5236'],
      [70, '#ffb33c', '#2b2a33'],
    ]
      .map(([x, coat, hair]) =>
        group(
          Number(x),
          93,
          0.85,
          line('M-2-10V0M2-10V0', '#2f3552', 3) +
            shape('M-6-10Q-6-27 0-27T6-10Z', `${coat}`) +
            circle(0, -31, 4.2, `${hair}`),
        ),
      )
      .join('')
  );
};

const cinema: Scene = (pick) => {
  const [top, low, land] = one(
    [
      ['#ff9a7a', '#ffe0a0', '#6b3f6a'],
      ['#4fb0c9', '#d8f2ea', '#2b6a7c'],
      ['#2b3570', '#a86aa0', '#151a40'],
    ] as const,
    pick,
  );
  return (
    sky('#241a33', '#3a2440') +
    shape('M0 0H12V70L0 74ZM100 0H88V70L100 74Z', '#a8324a') +
    [3, 7, 93, 97].map((x) => line(`M${x} 0V70`, '#7c2338', 1.4)).join('') +
    within(
      '<rect x="16" y="12" width="68" height="42" rx="1.4"/>',
      box(16, 12, 68, 42, top) +
        glow(60, 36, 22, '#fffbe6', 0.9) +
        circle(60, 36, 7, low) +
        hills(46, 3, land, pick) +
        birds(30, 26, land),
    ) +
    shape('M16 54H84L100 100H0Z', '#ffffff', 0.07) +
    times(3, (row) =>
      times(8, (i) => {
        const [x, y] = [row * -6 + i * (14 + row), 68 + row * 11];
        const isTaken = pick() > 0.55;
        return (
          (isTaken ? circle(x + 5.4, y - 3, 3.6, '#1a1226') : '') +
          box(x, y, 11 + row, 14, row % 2 ? '#b03a50' : '#982f46', 3)
        );
      }),
    )
  );
};

const lantern = (x: number, y: number, size: number, colour: string) =>
  glow(x, y, 13 * size, '#ffcf70', 0.6) +
  group(
    x,
    y,
    size,
    line('M0-9V-5M0 5V10', '#ffdf80', 0.7) +
      ellipse(0, 0, 6, 5, colour) +
      box(-2.6, -6, 5.2, 1.6, '#ffdf80') +
      box(-2.6, 4.4, 5.2, 1.6, '#ffdf80'),
  );

const stall = (x: number, colour: string, goods: (i: number) => string) =>
  box(x + 1.5, 46, 1.6, 38, '#6b4630') +
  box(x + 26, 46, 1.6, 38, '#6b4630') +
  times(5, (i) => shape(`M${x - 1 + i * 6.2} 38h6.2v9a3.1 3 0 0 1-6.2 0Z`, i % 2 ? '#fff4e0' : colour)) +
  box(x, 66, 29, 18, '#a87048', 1) +
  box(x, 65, 29, 3, '#c98f60', 1) +
  times(4, goods);

const market: Scene = (pick) => {
  const [top, low] = one(
    [
      ['#2c2a5a', '#d9786a'],
      ['#1f3a5a', '#7a6aa0'],
      ['#f7b08a', '#ffe6bf'],
    ] as const,
    pick,
  );
  const wares = ['#ffffff', '#3fa7a0', '#ffb33c', '#e3577a'];
  return (
    sky(top, low) +
    stars(16, 26, pick) +
    skyline(70, 26, '#00000026', pick, '#ffe0a0') +
    box(0, 80, 100, 20, '#6b4a4a') +
    stall(4, '#e8604c', (i) => box(7 + i * 6, 59, 4, 6, wares[i] ?? '', 1.6)) +
    stall(37, '#3fa7a0', (i) => shape(`M${40 + i * 6} 60h5l-1 5h-3Z`, wares[3 - i] ?? '')) +
    stall(70, '#ffb33c', (i) => circle(75 + i * 6, 62, 2.7, wares[i] ?? '')) +
    line('M-2 14Q26 28 50 20T102 14', '#3b2a3a', 0.6) +
    [12, 34, 58, 82]
      .map((x, i) => lantern(x, 26 + (i % 2) * 3, 0.9, i % 2 ? '#ff9a3d' : '#e8604c'))
      .join('') +
    group(
      30,
      97,
      0.72,
      line('M-2-10V0M2-10V0', '#2f3552', 3) +
        shape('M-6-10Q-6-27 0-27T6-10Z', '#ffd98a') +
        circle(0, -31, 4.4, '#33261f'),
    ) +
    group(
      66,
      98,
      0.72,
      line('M-2-10V0M2-10V0', '#2f3552', 3) +
        shape('M-6-10Q-6-27 0-27T6-10Z', '#8fd0c4') +
        circle(0, -31, 4.4, '#6d4630'),
    )
  );
};

const fan = (x: number, pick: Pick) => {
  const [coat, height] = [one(['#1b1636', '#251d48', '#130f28'], pick), between(88, 94, pick)];
  return (
    circle(x, height, 5, coat) +
    shape(`M${x - 9} 106Q${x - 8} ${height + 4} ${x} ${height + 4}T${x + 9} 106Z`, coat) +
    (pick() > 0.5 ? line(`M${x + 6} ${height + 8}L${x + 9} ${height - 8}`, coat, 2.8) : '')
  );
};

const concert: Scene = (pick) => {
  const [top, low, first, second] = one(
    [
      ['#2a1a5a', '#c44a8a', '#ffd34d', '#5fe0d0'],
      ['#0f2a4a', '#2f8fa0', '#ff9a7a', '#ffe08a'],
      ['#3a1438', '#e0604c', '#ffd98a', '#8f9aff'],
    ] as const,
    pick,
  );
  return (
    sky(top, low) +
    shape('M16-4L-14 78H36Z', first, 0.28) +
    shape('M84-4L64 78H114Z', second, 0.28) +
    shape('M50-4L30 78H70Z', '#ffffff', 0.18) +
    box(0, 74, 100, 6, '#140f2a') +
    group(
      50,
      76,
      1.05,
      line('M-3-14L-5 0M3-14L6 0', '#1b1636', 4.4) +
        shape('M-7-13Q-7-31 0-31T7-13Z', '#ffb33c') +
        circle(0, -36, 4.8, '#f3c6a2') +
        shape('M-5-35a5 5.4 0 0 1 10 0q-3-3-5-3t-5 3Z', '#33261f') +
        group(
          1,
          -17,
          1,
          ellipse(-4, 3, 6, 5, '#b9663a') +
            ellipse(2, -1, 4.4, 4, '#b9663a') +
            circle(-2, 1.4, 1.8, '#4a2a1a') +
            line('M3-2L18-12', '#5a3a26', 1.8),
        ) +
        line('M-6-26L2-16M6-26L12-24', '#f3c6a2', 2.6),
    ) +
    line('M42 76V44l4-3', '#c9ccd6', 0.9) +
    circle(46.4, 40.6, 1.6, '#c9ccd6') +
    group(
      18,
      74,
      1,
      box(-8, -22, 16, 22, '#1b1636', 1.6) + circle(0, -7, 5, '#4b4468') + circle(0, -16, 3, '#4b4468'),
    ) +
    group(
      82,
      74,
      1,
      ellipse(0, -7, 9, 8, '#e8604c') +
        ellipse(0, -7, 6.6, 6, '#fff4e0') +
        line('M-14-18H-4M6-22H16', '#ffdf80', 1.4) +
        line('M-9-18V0M11-22V0', '#c9ccd6', 0.8),
    ) +
    times(9, (i) => fan(i * 12.6, pick))
  );
};

const vinyl: Scene = (pick) => {
  const [ground, deck, label] = one(
    [
      ['#ffcf8a', '#e8604c', '#fff1d6'],
      ['#a6d8d0', '#2f5f6b', '#ffb33c'],
      ['#cfc3ee', '#54468c', '#ff9ec0'],
    ] as const,
    pick,
  );
  return (
    sky(ground, ground) +
    box(13, 17, 78, 72, '#00000020', 6) +
    box(11, 14, 78, 72, deck, 6) +
    circle(44, 50, 30, '#1d1b26') +
    times(7, (i) => ring(44, 50, 27.4 - i * 2.3, '#3b3848', 0.5)) +
    shape('M44 50L66 29A30 30 0 0 1 73 42Z', '#ffffff', 0.13) +
    shape('M44 50L22 71A30 30 0 0 1 15 58Z', '#ffffff', 0.13) +
    circle(44, 50, 10.4, label) +
    circle(44, 50, 1.5, '#1d1b26') +
    circle(80, 25, 5, '#e4e6ee') +
    line('M80 25V58L68 68', '#e4e6ee', 2) +
    line('M69 67l-4 3.4', '#3b3848', 3.4) +
    circle(79, 77, 3, label)
  );
};

const guitar: Scene = (pick) => {
  const [ground, body] = one(
    [
      ['#f7d9b0', '#d9783c'],
      ['#bfe0d4', '#c9884a'],
      ['#e6c8d8', '#a85a3c'],
    ] as const,
    pick,
  );
  return (
    sky(ground, ground) +
    circle(56, 46, 42, '#ffffff', 0.25) +
    group(
      44,
      60,
      1.2,
      shape('M-2-14Q13-18 13-6Q12 0 14 5Q20 26-1 26T-16 5Q-13 0-14-6Q-14-17-2-14Z', '#00000022') +
        shape('M-1-16Q12-19 13-8Q12-2 14 3Q19 24 0 24T-14 3Q-12-2-13-8Q-12-19-1-16Z', body) +
        circle(0, 0, 5.2, '#4a2a1a') +
        box(-2, -46, 4, 44, '#5a3a26') +
        box(-3.4, -56, 6.8, 11, '#5a3a26', 1.4) +
        box(-6, 11, 12, 2.6, '#4a2a1a', 1) +
        times(4, (i) => line(`M${-1.4 + i * 0.95}-52V12`, '#fff4e0', 0.28)) +
        times(
          3,
          (i) => circle(-4.4, -53.6 + i * 3.4, 0.9, '#fff4e0') + circle(4.4, -53.6 + i * 3.4, 0.9, '#fff4e0'),
        ),
      32,
    ) +
    times(3, (i) =>
      group(
        18 + i * 9,
        24 + (i % 2) * 12,
        0.9,
        ellipse(-3, 6, 3, 2.2, '#3b4160') + line('M-0.4 6V-5l5 2', '#3b4160', 1.2),
      ),
    )
  );
};

export const culture = {
  shelves,
  steppe,
  writing,
  cafe,
  poetry,
  camera,
  filmRoll,
  street,
  bridge,
  neon,
  darkroom,
  gallery,
  cinema,
  market,
  concert,
  vinyl,
  guitar,
};
