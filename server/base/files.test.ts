/*
 * Runs a test back end over HTTP and checks what it stores, hands out and draws. Signed forms are
 * uploaded to buckets and read back, photos of identity cards are opened by addresses whose pass
 * runs out, pictures are drawn on request, and a built app is served from a temporary folder. The
 * tests share one back end, so a key stored by one of them stays taken for the others.
 */
import { createHmac } from 'node:crypto';
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it, onTestFinished, vi } from 'vitest';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';
import { absolutePrivate, withoutPass } from './privateUrls';
import { tables } from './store';
import { callerOrigin } from './urls';

const backEnd = await BackEnd.forTests();

/**
 * Sixteen bytes, just the start of a PNG, which is enough where a test only compares bytes and
 * types.
 */
const PNG = Buffer.from('89504e470d0a1a0a0000000d49484452', 'hex');
const HOUR_MS = 3_600_000;

/** An upload form as the app signs it. */
function formOf({ key = 'a.png', lifeMs = HOUR_MS, secret = 'local', content = PNG as Buffer }) {
  const expiration = new Date(Date.now() + lifeMs).toISOString();
  const policy = btoa(JSON.stringify({ expiration, conditions: [['content-length-range', 0, 104857600]] }));
  const form = new FormData();
  const fields = { key, name: 'x', policy, OSSAccessKeyId: 'local', success_action_status: '200' };
  for (const [name, value] of Object.entries(fields)) form.set(name, value);
  // The signature covers the base64 text of the policy, not its JSON, so the form must carry
  // exactly the text that was signed.
  form.set('signature', createHmac('sha1', secret).update(policy).digest('base64'));
  // The file goes in last, so that the other fields stand before it in the body; the test of a
  // broken upload cuts the body within the file.
  form.set('file', new Blob([new Uint8Array(content)]), 'photo.jpg');
  return form;
}

describe('an upload', () => {
  const upload = (bucket: string, form: FormData) =>
    fetch(`${backEnd.url}/bucket/https/${bucket}/`, { method: 'POST', body: form });

  // The refusals share the status 403, whatever their cause. A folder in the key isn't wrong as
  // such: unchecked_media passes, pages doesn't.
  it.each<[string, Parameters<typeof formOf>[0], number]>([
    ['in order', { key: '17012-1.png' }, 200],
    ['of a video', { key: 'unchecked_media/17012.mp4' }, 200],
    ['with a wrong signature', { key: 'b.png', secret: 'guessed' }, 403],
    ['whose policy has run out', { key: 'c.png', lifeMs: -1000 }, 403],
    ['that climbs out of the bucket', { key: '../d.png' }, 403],
    ['into a folder of its own', { key: 'pages/e.png' }, 403],
    ['of a page', { key: 'f.html' }, 403],
  ])('%s', async (_name, form, status) => {
    expect((await upload('picture', formOf(form))).status).toBe(status);
  });

  it('never replaces what is stored', async () => {
    await upload('picture', formOf({ key: 'once.png' }));
    const other = Buffer.concat([PNG, PNG]);
    expect((await upload('picture', formOf({ key: 'once.png', content: other }))).status).toBe(403);
    // The style in the query must leave the bytes as they are, so the first upload comes back
    // unchanged.
    const stored = await fetch(`${backEnd.url}/bucket/https/picture/once.png?x-oss-process=style/compress41`);
    expect(Buffer.from(await stored.arrayBuffer())).toEqual(PNG);
    expect(stored.headers.get('content-type')).toBe('image/png');
  });

  it('is refused by its announced size, before it is read', async () => {
    const status = await new Promise((resolve, reject) => {
      // The announced 104,900,000 bytes are just above the 104,857,600 that the forms' policy
      // allows. Only three bytes are sent, so a back end that waited for the whole body would
      // never answer.
      const headers = { 'content-type': 'multipart/form-data; boundary=x', 'content-length': 104_900_000 };
      const sent = request(`${backEnd.url}/bucket/https/picture/`, { method: 'POST', headers });
      sent.on('response', (reply) => resolve(reply.statusCode)).on('error', reject);
      sent.write('--x');
    });
    expect(status).toBe(403);
  });

  it('that poses as a picture is handed out as a mere file', async () => {
    await upload('picture', formOf({ key: 'page.png', content: Buffer.from('<script>alert(1)</script>') }));
    const { headers } = await fetch(`${backEnd.url}/bucket/https/picture/page.png`);
    // By its key this would be a picture. A neutral type and a forced download keep a browser from
    // opening it as a page and running its script.
    expect(headers.get('content-type')).toBe('application/octet-stream');
    expect(headers.get('content-disposition')).toBe('attachment');
  });

  it('that breaks off leaves nothing in the way of the next attempt', async () => {
    const video = { key: 'unchecked_media/broken.mp4', content: Buffer.alloc(300_000, PNG) };
    // A Response turns the form into its exact multipart bytes. They begin with two dashes and the
    // boundary, so the boundary is read from offset 2 to the end of the first line.
    const whole = Buffer.from(await new Response(formOf(video)).arrayBuffer());
    const boundary = whole.subarray(2, whole.indexOf('\r\n')).toString();
    const headers = {
      'content-type': `multipart/form-data; boundary=${boundary}`,
      'content-length': whole.length,
    };
    const sent = request(`${backEnd.url}/bucket/https/video/`, { method: 'POST', headers });
    sent.on('error', () => {});
    // The content alone is 300,000 bytes, so stopping after 200,000 breaks off within the file.
    await new Promise((resolve) => sent.write(whole.subarray(0, 200_000), resolve));
    sent.destroy();
    // The same key must be accepted here, although a finished upload would block it.
    expect((await upload('video', formOf(video))).status).toBe(200);
    const stored = await fetch(`${backEnd.url}/bucket/https/video/${video.key}`);
    expect(Buffer.from(await stored.arrayBuffer()).equals(video.content)).toBe(true);
  });

  it('can be read from the middle, as players do', async () => {
    await upload('video', formOf({ key: 'unchecked_media/film.mp4' }));
    const film = `${backEnd.url}/bucket/https/video/unchecked_media/film.mp4`;
    // Both ends of a range are included, so 1-3 means three bytes.
    const piece = await fetch(film, { headers: { range: 'bytes=1-3' } });
    expect([piece.status, await piece.text(), piece.headers.get('content-range')]).toEqual([
      206,
      'PNG',
      'bytes 1-3/16',
    ]);
  });
});

describe('the photo of an identity card', () => {
  const send = async (token: string) => {
    const init = { method: 'POST', body: formOf({}), headers: { 'fenlo-token': token } };
    return (await fetch(`${backEnd.url}/app/fileUpload/uploadPicWithMediaId`, init)).json();
  };
  const statusOf = async (address: string) => (await fetch(address)).status;

  it('is taken from those who are signed in', async () => {
    expect((await send('unknown')).errorCode).toBe(10042);
  });

  it('opens for a while, by an address that its owner was given, and by no other', async () => {
    const { privateUrl: address } = (await send(await backEnd.tokenOf(Who.LIN))).data;
    // The form has the same key as before, yet the second upload must get a pass that doesn't open
    // the first photo.
    const { privateUrl: other } = (await send(await backEnd.tokenOf(Who.LIN))).data;
    // Cuts at the slash after "private" and at the last slash: ".../private/P/N" becomes
    // ".../private", "P" and "N".
    const [start, pass, name] = address.split(/(?<=private)\/|\/(?=[^/]+$)/);
    const [, otherPass] = other.split(/(?<=private)\/|\/(?=[^/]+$)/);
    expect(await statusOf(address)).toBe(200);
    expect(await statusOf(`${start}/${name}`)).not.toBe(200);
    expect(await statusOf(`${start}/${otherPass}/${name}`)).toBe(403);
    // Even one digit put in front makes the pass invalid.
    expect(await statusOf(`${start}/9${pass}/${name}`)).toBe(403);

    // Moves the clock three hours on. Only Date is faked, because the requests still need real
    // timers.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3 * HOUR_MS });
    onTestFinished(() => void vi.useRealTimers());
    expect(await statusOf(address)).toBe(403);
    // Sent back with a form and shown again later, it has a new pass.
    const again = callerOrigin.run(backEnd.url, () => absolutePrivate(withoutPass(address)));
    expect(await statusOf(again)).toBe(200);
  });

  it('gets a new address for nobody who merely names it in a form', async () => {
    const { privateUrl: address } = (await send(await backEnd.tokenOf(Who.SU))).data;
    // An existing application serves as the filled-in form; only the club and the address of the
    // photo are exchanged.
    const { record } = tables.applyments.get({ communityId: Club.GAME });
    const apply = async (userId: number, communityId: number) => {
      const idCardInfo = { ...record.idCardInfo, idCardUrl: address };
      return (await backEnd.as(userId, 'applyments', { ...record, communityId, idCardInfo })).msg;
    };
    expect(await apply(Who.AWKWARD, Club.GAME)).toBe('图片已失效，请重新上传');
    // The owner is refused with another message, about the phone number, which shows that the
    // photo wasn't the obstacle.
    expect(await apply(Who.SU, Club.READ)).toBe('请重新验证手机号码');
  });

  it("is gone with its owner's account", async () => {
    const { privateUrl: address } = (await send(await backEnd.tokenOf(Who.SU))).data;
    const phoneNum = '13900000005';
    await backEnd.as(Who.SU, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
    await backEnd.as(Who.SU, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum) });
    // The status is 404 rather than the 403 of a bad pass: the photo itself is gone.
    expect(await statusOf(address)).toBe(404);
  });
});

// The address after qr/ is encoded, so that its slashes don't split the path.
it.each(['outdoor/1001', 'waterfall/wide_750x560', 'avatar/5', 'qr/https%3A%2F%2Ffenlo'])(
  'draws the picture %s',
  async (name) => {
    const picture = await fetch(
      `${backEnd.url}/picture/${name}.png?x-oss-process=image/resize,m_fill,h_60,w_60`,
    );
    expect([picture.status, picture.headers.get('content-type')]).toEqual([200, 'image/png']);
  },
);

it('draws nothing of a scene that nobody has drawn, and says so', async () => {
  // Keeps the expected error out of the test output while still recording it.
  const log = vi.spyOn(console, 'error').mockReturnValue();
  expect((await fetch(`${backEnd.url}/picture/lantern/1.png`)).status).toBe(404);
  expect(log).toHaveBeenCalledWith(expect.stringContaining('lantern'));
  log.mockRestore();
});

it('draws no picture of a shape that would fill the memory', async () => {
  const picture = await fetch(
    `${backEnd.url}/picture/mountains/z_1x9999.png?x-oss-process=image/resize,w_60`,
  );
  const png = Buffer.from(await picture.arrayBuffer());
  // A PNG holds its width at byte 16 and its height at byte 20. At 60 wide, a shape of 1 by 9999
  // would be 599,940 high; the height must stop at 240, four times the width.
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([60, 240]);
});

describe('the built app', () => {
  const folder = process.cwd();
  // The 32 hex digits mark the name as made from the content, which earns the long cache time.
  const script = '_expo/static/js/web/index-0123456789abcdef0123456789abcdef.js';
  beforeAll(() => {
    const built = mkdtempSync(join(tmpdir(), 'fenlo-built-'));
    mkdirSync(join(built, 'dist', script, '..'), { recursive: true });
    writeFileSync(join(built, 'dist/index.html'), '<title>芬洛</title>');
    writeFileSync(join(built, 'dist', script), 'app()');
    // Lies beside dist, so that a path leading out of the build folder would find something.
    writeFileSync(join(built, 'secret.txt'), 'secret');
    // The build folder is found from the working directory, so the whole process has to move, and
    // to move back afterwards.
    process.chdir(built);
  });
  afterAll(() => process.chdir(folder));

  const page = { accept: 'text/html' };
  // The missing script is requested without accepting HTML, so it gets a 404 where some/page gets
  // the index page.
  it.each<[string, string, Record<string, string>, (string | number | null)[]]>([
    ['the page', '', page, [200, '<title>芬洛</title>', 'no-cache']],
    ['the page again for an address within it', 'some/page', page, [200, '<title>芬洛</title>', 'no-cache']],
    ['its script, for good', script, {}, [200, 'app()', 'public, max-age=31536000, immutable']],
    ['no page in place of a missing script', 'missing.js', {}, [404, '404 Not Found', null]],
    ['nothing beside the build', '..%2fsecret.txt', {}, [404, '404 Not Found', null]],
  ])('serves %s', async (_name, path, headers, expected) => {
    const reply = await fetch(`${backEnd.url}/${path}`, { headers });
    expect([reply.status, await reply.text(), reply.headers.get('cache-control')]).toEqual(expected);
  });
});
