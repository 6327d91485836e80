import { createHash, createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import { createReadStream, createWriteStream, rmSync } from 'node:fs';
import { link, open, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';
import { Busboy } from '@fastify/busboy';
import type { Context, Hono, MiddlewareHandler } from 'hono';
import { SUCCESS } from '../../src/shared/api/types';
import { onSuccess } from './atomic';
import { openOwnFolder } from './ownFolder';
import { absolutePrivate, isPassFor } from './privateUrls';
import { Refusal } from './refusal';
import { callerOf } from './sessions';
import { settings } from './settings';
import { tables } from './store';

const MOST_BYTES = 104_857_600;
/** The other fields of the form. */
const MOST_FIELD_BYTES = 16 * 1024;
const UNKNOWN_TYPE = 'application/octet-stream';
/** The only names a file can get: nothing in them leads out of the folder. */
const KEY = /^(?:unchecked_media\/)?[\w-]+\.(?:png|mp4)$/;

const folder = openOwnFolder();
const pathOf = (bucket: string, key: string) =>
  join(folder, createHash('sha256').update(`${bucket}/${key}`).digest('hex'));

function isSigned(policy: string, signature: string) {
  const expected = createHmac('sha1', settings.uploadKeySecret).update(policy).digest();
  const given = Buffer.from(signature, 'base64');
  return given.length === expected.length && timingSafeEqual(given, expected);
}

const isInOrder = ({ key = '', policy = '', signature = '', OSSAccessKeyId }: Record<string, string>) => {
  if (!KEY.test(key) || OSSAccessKeyId !== settings.uploadKeyId || !isSigned(policy, signature)) return false;
  const { expiration } = JSON.parse(Buffer.from(policy, 'base64').toString()) as { expiration: string };
  return Date.parse(expiration) > Date.now();
};

/** Stores a file while it comes in. */
async function store(bucket: string, key: string, content: Readable) {
  const path = pathOf(bucket, key);
  const arriving = `${path}.${randomUUID()}`;
  try {
    await pipeline(content, createWriteStream(arriving));
    // Fails when there is one: what is stored is never replaced.
    await link(arriving, path);
  } finally {
    await rm(arriving, { force: true });
  }
}

/**
 * Stores the file of an upload form, under its own key or the given one. Fails when the form's signature, age, size or
 * key is wrong; these fields come before the file.
 */
async function upload(c: Context, bucket: string, givenKey?: string) {
  const headers = { 'content-type': c.req.header('content-type') ?? '' };
  const form = new Busboy({
    headers,
    limits: { files: 1, fileSize: MOST_BYTES, fieldSize: MOST_FIELD_BYTES },
  });
  const fields: Record<string, string> = {};
  let storing: Promise<void> | undefined;
  form.on('field', (name, value) => {
    fields[name] = value;
  });
  form.on('file', (_, content) => {
    if (!isInOrder(fields)) return form.destroy(new Error('The form is not in order.'));
    storing = store(bucket, givenKey ?? (fields.key as string), content);
    // Either one that fails ends the other.
    storing.catch((error) => form.destroy(error));
    form.on('error', (error) => content.destroy(error as Error));
    content.on('limit', () => content.destroy(new Error('The file is too large.')));
  });
  await pipeline(Readable.fromWeb(c.req.raw.body as ReadableStream), form);
  if (!storing) throw new Error('The form has no file.');
  await storing;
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
    Readable.toWeb(createReadStream(path, { start, end })) as globalThis.ReadableStream;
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

/** Removes the photos by which somebody has proven who they are. */
export function removePrivatePictures(userId: number) {
  for (const { name } of tables.privatePictures.where({ userId }))
    onSuccess(() => rmSync(pathOf('private', name), { force: true }));
  tables.privatePictures.removeWhere({ userId });
}

/** Object storage as the app knows it, and the private pictures that go through the API. */
export function addFiles(app: Hono) {
  // A form that says so is turned away before it is read.
  const limit: MiddlewareHandler = async (c, next) =>
    Number(c.req.header('content-length')) > MOST_BYTES + MOST_FIELD_BYTES ? c.body(null, 403) : next();
  app.post('/bucket/https/:bucket{picture|video}/', limit, (c) =>
    upload(c, c.req.param('bucket')).then(
      () => c.body(null, 200),
      () => c.body(null, 403),
    ),
  );
  app.get('/bucket/https/:bucket{picture|video}/:key{.+}', (c) =>
    stored(c, c.req.param('bucket'), c.req.param('key')),
  );

  app.post('/app/fileUpload/uploadPicWithMediaId', limit, async (c) => {
    try {
      const { user } = callerOf(c.req.header('fenlo-token'));
      const name = `${randomBytes(16).toString('hex')}.png`;
      await upload(c, 'private', name).catch(() => {
        throw new Refusal('图片上传失败，请重试');
      });
      tables.privatePictures.insert({ name, userId: user.userId });
      const data = { privateUrl: absolutePrivate(`/private/${name}`), mediaId: name };
      return c.json({ errorCode: SUCCESS, msg: '', data });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return c.json({ errorCode: error.code, msg: error.message });
    }
  });
  // The film of the seed.
  app.get('/video/sunrise.mp4', (c) => handOut(c, new URL('../assets/sunrise.mp4', import.meta.url)));
  // Identity cards.
  app.get('/private/:pass/:name', (c) => {
    const { pass, name } = c.req.param();
    return isPassFor(name, pass) ? stored(c, 'private', name) : c.body(null, 403);
  });
}
