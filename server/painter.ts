import { PNG } from 'pngjs';

export type Colour = readonly [red: number, green: number, blue: number];

/** How far a point lies outside a shape, in points; inside it is negative. */
export type Shape = (x: number, y: number) => number;

export const circle =
  (cx: number, cy: number, radius: number): Shape =>
  (x, y) =>
    Math.hypot(x - cx, y - cy) - radius;

export const ellipse =
  (cx: number, cy: number, rx: number, ry: number): Shape =>
  (x, y) =>
    (Math.hypot((x - cx) / rx, (y - cy) / ry) - 1) * Math.min(rx, ry);

export const box =
  (cx: number, cy: number, width: number, height: number, radius = 0, angle = 0): Shape =>
  (x, y) => {
    const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
    const [dx, dy] = [x - cx, y - cy];
    const qx = Math.abs(dx * cos + dy * sin) - width / 2 + radius;
    const qy = Math.abs(dy * cos - dx * sin) - height / 2 + radius;
    return Math.hypot(Math.max(qx, 0), Math.max(qy, 0)) + Math.min(Math.max(qx, qy), 0) - radius;
  };

/** Everything below a line. */
export const below =
  (line: (x: number) => number): Shape =>
  (x, y) =>
    line(x) - y;

export const both =
  (one: Shape, other: Shape): Shape =>
  (x, y) =>
    Math.max(one(x, y), other(x, y));

export const without =
  (one: Shape, hole: Shape): Shape =>
  (x, y) =>
    Math.max(one(x, y), -hole(x, y));

export const ring = (cx: number, cy: number, radius: number, line: number) =>
  without(circle(cx, cy, radius), circle(cx, cy, radius - line));

export const mix = (one: Colour, other: Colour, share: number): Colour => [
  one[0] + (other[0] - one[0]) * share,
  one[1] + (other[1] - one[1]) * share,
  one[2] + (other[2] - one[2]) * share,
];

const BLOCK = 16;
/** No shape's distance changes faster than this, in points a point. */
const STEEPEST = 2;

/** Draws shapes with soft edges on a canvas that is 100 points wide and high, whatever its size in pixels. */
export class Painter {
  private readonly png: PNG;

  constructor(private readonly size: number) {
    this.png = new PNG({ width: size, height: size });
  }

  background(top: Colour, bottom: Colour) {
    this.paint(
      () => -1,
      (_, y) => mix(top, bottom, y / 100),
    );
  }

  fill(shape: Shape, colour: Colour, opacity = 1) {
    this.paint(shape, () => colour, opacity);
  }

  private paint(shape: Shape, colourAt: (x: number, y: number) => Colour, opacity = 1) {
    const pixel = 100 / this.size;
    // One look at its middle tells that most blocks lie wholly outside or inside.
    const reach = BLOCK * pixel * STEEPEST;
    for (let top = 0; top < this.size; top += BLOCK)
      for (let left = 0; left < this.size; left += BLOCK) {
        const distance = shape((left + BLOCK / 2) * pixel, (top + BLOCK / 2) * pixel);
        if (distance < reach)
          this.paintBlock(left, top, distance < -reach ? undefined : shape, colourAt, opacity);
      }
  }

  /** Paints where the shape is; everywhere without one. */
  private paintBlock(
    left: number,
    top: number,
    shape: Shape | undefined,
    colourAt: (x: number, y: number) => Colour,
    opacity: number,
  ) {
    const { data } = this.png;
    const pixel = 100 / this.size;
    for (let row = top; row < Math.min(top + BLOCK, this.size); row++)
      for (let column = left; column < Math.min(left + BLOCK, this.size); column++) {
        const [x, y] = [(column + 0.5) * pixel, (row + 0.5) * pixel];
        const cover = shape ? Math.min(1, Math.max(0, 0.5 - shape(x, y) / pixel)) * opacity : opacity;
        if (cover === 0) continue;
        const colour = colourAt(x, y);
        const i = (row * this.size + column) * 4;
        for (let part = 0; part < 3; part++)
          data[i + part] = (data[i + part] ?? 0) * (1 - cover) + (colour[part] ?? 0) * cover;
        data[i + 3] = 255;
      }
  }

  toPng(): Buffer {
    return PNG.sync.write(this.png, { colorType: 2, filterType: 1 });
  }
}
