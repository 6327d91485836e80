import type { Hono } from 'hono';
import QRCode from 'qrcode';
import { Painter } from './painter';
import { scenes } from './scenes';
import { random } from './seed/random';

const SIZE = 480;
const AVATAR_SIZE = 160;
const drawn = new Map<string, Buffer>();

const SMALLEST = 8;

/** The width that an address asks for with the picture store's processing, such as "image/resize,m_fill,h_60,w_60". */
const askedWidth = (processing = '') => Number(/^image\/resize\b.*\bw_(\d+)/.exec(processing)?.[1]) || SIZE;

function picture(kind: string, seed: string, width: number): Buffer {
  const size = Math.max(SMALLEST, Math.min(width, kind === 'avatar' ? AVATAR_SIZE : SIZE));
  const name = `${kind}/${seed}`;
  const key = `${name}/${size}`;
  const known = drawn.get(key);
  if (known) return known;
  const painter = new Painter(size);
  const pick = random(name);
  const choices = scenes[seed] ?? scenes[kind] ?? Object.values(scenes).flat();
  choices[Math.floor(pick() * choices.length)]?.(painter, pick);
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
