import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { createReadStream, mkdtempSync } from 'node:fs';
import { open, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import type { Context, Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { Code, Refusal } from './refusal';
import { callerOf } from './sessions';
import { settings } from './settings';
import { absolute } from './urls';

const MOST_BYTES = 104_857_600;
/** The other fields of the form. */
const MOST_FIELD_BYTES = 16 * 1024;
const UNKNOWN_TYPE = 'application/octet-stream';
/** The only names a file can get: nothing in them leads out of the folder. */
const KEY = /^(?:unchecked_media\/)?[\w-]+\.(?:png|mp4)$/;

const folder = mkdtempSync(join(tmpdir(), 'fenlo-files-'));
const pathOf = (bucket: string, key: string) =>
  join(folder, createHash('sha256').update(`${bucket}/${key}`).digest('hex'));

function isSigned(policy: string, signature: string) {
  const expected = createHmac('sha1', settings.uploadKeySecret).update(policy).digest();
  const given = Buffer.from(signature, 'base64');
  return given.length === expected.length && timingSafeEqual(given, expected);
}

/** The file of an upload form; nothing when its signature, age, size or name is wrong. */
async function uploaded(c: Context): Promise<{ key: string; content: Buffer } | undefined> {
  const form = await c.req.parseBody();
  const { key, policy, signature, OSSAccessKeyId, file } = form;
  if (typeof key !== 'string' || typeof policy !== 'string' || typeof signature !== 'string')
    return undefined;
  if (!(file instanceof File) || file.size > MOST_BYTES || !KEY.test(key)) return undefined;
  if (OSSAccessKeyId !== settings.uploadKeyId || !isSigned(policy, signature)) return undefined;
  const { expiration } = JSON.parse(Buffer.from(policy, 'base64').toString()) as { expiration: string };
  if (!(Date.parse(expiration) > Date.now())) return undefined;
  return { key, content: Buffer.from(await file.arrayBuffer()) };
}

/** So many tell what a file is. */
const HEAD_BYTES = 12;

function typeOf(content: Buffer): string {
  if (content.length < HEAD_BYTES) return UNKNOWN_TYPE;
  if (content.subarray(1, 4).toString() === 'PNG') return 'image/png';
  if (content[0] === 0xff && content[1] === 0xd8) return 'image/jpeg';
  if (content.subarray(8, 12).toString() === 'WEBP') return 'image/webp';
  if (content.subarray(0, 4).toString() === 'GIF8') return 'image/gif';
  if (content.subarray(4, 8).toString() === 'ftyp') return 'video/mp4';
  if (content.readUInt32BE(0) === 0x1a45dfa3) return 'video/webm';
  return UNKNOWN_TYPE;
}

/** How long a file is, and what it is by its first bytes. */
async function lookAt(path: string | URL) {
  const file = await open(path);
  try {
    const { buffer, bytesRead } = await file.read(Buffer.alloc(HEAD_BYTES), 0, HEAD_BYTES, 0);
    return { type: typeOf(buffer.subarray(0, bytesRead)), size: (await file.stat()).size };
  } finally {
    await file.close();
  }
}

/** A file, or the piece of it that a player asks for when its user jumps ahead: no more of it is read. */
async function handOut(c: Context, path: string | URL) {
  const found = await lookAt(path).catch(() => undefined);
  if (!found) return c.body(null, 404);
  const { type, size } = found;
  const headers: Record<string, string> = {
    'Content-Type': type,
    'X-Content-Type-Options': 'nosniff',
    'Accept-Ranges': 'bytes',
    // What is neither picture nor video must not open as a page.
    ...(type === UNKNOWN_TYPE && { 'Content-Disposition': 'attachment' }),
  };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header('range') ?? '') ?? [];
  const piece = (start: number, end: number) =>
    Readable.toWeb(createReadStream(path, { start, end })) as ReadableStream;
  if (from === undefined)
    return new Response(piece(0, size), { headers: { ...headers, 'Content-Length': String(size) } });
  const [start, end] = [Number(from), Math.min(to ? Number(to) : Infinity, size - 1)];
  if (start > end) return c.body(null, 416, { 'Content-Range': `bytes */${size}` });
  return new Response(piece(start, end), {
    status: 206,
    headers: {
      ...headers,
      'Content-Length': String(end - start + 1),
      'Content-Range': `bytes ${start}-${end}/${size}`,
    },
  });
}

const stored = (c: Context, bucket: string, key: string) => handOut(c, pathOf(bucket, key));

const store = (bucket: string, key: string, content: Buffer) =>
  // What is stored is never replaced.
  writeFile(pathOf(bucket, key), content, { flag: 'wx' });

/** Object storage as the app knows it, and the private pictures that go through the API. */
export function addFiles(app: Hono) {
  const limit = bodyLimit({
    maxSize: MOST_BYTES + MOST_FIELD_BYTES,
    onError: (c) => c.body(null, 403),
  });
  app.post('/bucket/https/:bucket{picture|video}/', limit, async (c) => {
    const file = await uploaded(c).catch(() => undefined);
    if (!file) return c.body(null, 403);
    return store(c.req.param('bucket'), file.key, file.content).then(
      () => c.body(null, 200),
      () => c.body(null, 403),
    );
  });
  app.get('/bucket/https/:bucket{picture|video}/:key{.+}', (c) =>
    stored(c, c.req.param('bucket'), c.req.param('key')),
  );

  app.post('/app/fileUpload/uploadPicWithMediaId', limit, async (c) => {
    try {
      callerOf(c.req.header('fenlo-token'));
      const file = await uploaded(c).catch(() => undefined);
      if (!file) throw new Refusal('图片上传失败，请重试');
      // An identity card: nobody finds it who wasn't told its name.
      const name = `${randomBytes(16).toString('hex')}.png`;
      await store('private', name, file.content);
      const data = { privateUrl: absolute(`/private/${name}`), mediaId: name };
      return c.json({ errorCode: Code.SUCCESS, msg: '', data });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return c.json({ errorCode: error.code, msg: error.message });
    }
  });
  // The film of the seed.
  app.get('/video/sunrise.mp4', (c) => handOut(c, new URL('../assets/sunrise.mp4', import.meta.url)));
  app.get('/private/:name', (c) => stored(c, 'private', c.req.param('name')));
}
