import type { Hono } from 'hono';
import QRCode from 'qrcode';
import { random } from '../seed/random';
import { scenesOf } from './';
import { one } from './brush';
import { paint } from './paint';

/** Sharp on the whole width of today's phones. */
const FULL_WIDTH = 1080;
/** What the picture store's own styles, such as "style/compress41", make of it. */
const COMPRESSED_WIDTH = 600;
const SMALLEST = 8;
/** How many times as long as wide a picture can be, or the other way round: a name alone must not fill the memory. */
const LONGEST_SHAPE = 4;
const MOST_KEPT = 500;
const drawn = new Map<string, Promise<Buffer>>();

/** The width that an address asks for with the picture store's processing, such as "image/resize,m_fill,h_60,w_60". */
function askedWidth(processings: readonly string[] = []) {
  if (processings.some((processing) => /^\/?style\//.test(processing))) return COMPRESSED_WIDTH;
  const width = Number(/^image\/resize\b.*\bw_(\d+)/.exec(processings[0] ?? '')?.[1]) || FULL_WIDTH;
  return Math.max(SMALLEST, Math.min(width, FULL_WIDTH));
}

/** The part of a scene that fits a name such as "sunrise_750x560"; all of it without a shape. */
function viewBox(name: string) {
  const [, width = 1, height = 1] = /_(\d+)x(\d+)$/.exec(name)?.map(Number) ?? [];
  const shape = Math.max(1 / LONGEST_SHAPE, Math.min(width / height || 1, LONGEST_SHAPE));
  const [across, down] = [Math.min(100, 100 * shape), Math.min(100, 100 / shape)];
  return `${(100 - across) / 2} ${(100 - down) / 2} ${across} ${down}`;
}

function draw(kind: string, name: string, width: number) {
  const pick = random(`${kind}/${name}`);
  const scene = one(scenesOf(kind), pick)(pick);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox(name)}">${scene}</svg>`;
  return paint(svg, width);
}

function picture(kind: string, name: string, width: number) {
  const key = `${kind}/${name}/${width}`;
  const png = drawn.get(key) ?? draw(kind, name, width);
  drawn.set(key, png);
  // One that failed is drawn anew when it is asked for again.
  png.catch(() => drawn.delete(key));
  const [oldest = ''] = drawn.keys();
  if (drawn.size > MOST_KEPT) drawn.delete(oldest);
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
  app.get('/picture/:kind/:name{.+\\.png}', async (c) => {
    const { kind } = c.req.param();
    const name = c.req.param('name').replace(/\.png$/, '');
    if (scenesOf(kind).length === 0) {
      console.error(`No picture of "${kind}": server/art has no such scene.`);
      return c.notFound();
    }
    return asPng(await picture(kind, name, askedWidth(c.req.queries('x-oss-process'))));
  });
}
