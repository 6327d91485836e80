import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { uploadSettings } from './config';
import {
  getImageURI_compress,
  ossImageUrlCompress,
  type UploadResult,
  uploadFiles,
  uploadImage,
} from './upload';

const file = (name: string) => ({ uri: `data:text/plain,${name}`, type: 'image/png', fileName: name });

/** Answers each upload only when told to; `running` holds the names of the files under way. */
function bucket() {
  const running: { name: string; answer: (status: number) => void }[] = [];
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => {
    if (!init) return Promise.resolve(new Response(url));
    const name = ((init.body as FormData).get('file') as File).name;
    return new Promise<Response>((resolve) =>
      running.push({ name, answer: (status) => resolve(new Response(null, { status })) }),
    );
  });
  const names = () => running.map(({ name }) => name);
  const answer = async (name: string, status: number) => {
    await vi.waitFor(() => expect(names()).toContain(name));
    running.splice(names().indexOf(name), 1)[0]?.answer(status);
    await new Promise((resolve) => setTimeout(resolve, 5));
  };
  return { names, answer };
}

beforeEach(() => vi.useRealTimers());
afterEach(() => vi.unstubAllGlobals());

it('uploads three at a time and reports the results in the order of the files', async () => {
  const { names, answer } = bucket();
  const seen: [number, boolean, number[]][] = [];
  new uploadFiles(['a', 'b', 'c', 'd'].map(file), (result: UploadResult, isAllDone, results) =>
    seen.push([result.index, isAllDone, results.map(({ index }) => index)]),
  );
  await vi.waitFor(() => expect(names()).toEqual(['a', 'b', 'c']));
  await answer('c', 200);
  await vi.waitFor(() => expect(names()).toEqual(['a', 'b', 'd']));
  for (const name of ['d', 'b', 'a']) await answer(name, 200);
  expect(seen).toEqual([
    [2, false, [2]],
    [3, false, [2, 3]],
    [1, false, [1, 2, 3]],
    [0, true, [0, 1, 2, 3]],
  ]);
});

it('tries a file six times, reports it once and frees its place', async () => {
  const { names, answer } = bucket();
  const done = vi.fn();
  const failed = vi.fn();
  new uploadFiles(['a', 'b'].map(file), done, failed, 1);
  for (let i = 0; i < 6; i++) {
    expect(failed).not.toHaveBeenCalled();
    await answer('a', 403);
  }
  expect(failed.mock.calls).toEqual([[0]]);
  await answer('b', 200);
  expect(done).toHaveBeenCalledTimes(1);
  expect(done.mock.calls[0]?.[1]).toBe(false);
  expect(names()).toEqual([]);
});

it.each([
  ['image/png', 'image/jpeg', uploadSettings.uploadImageUrl, /^\d+\.png$/],
  ['png', 'image/jpeg', uploadSettings.uploadImageUrl, /^\d+\.png$/],
  ['video/quicktime', 'video/mp4', uploadSettings.uploadVideoUrl, /^unchecked_media\/\d+\.mp4$/],
])('stores a file of the type %s as %s', async (type, sentType, endpoint, keyForm) => {
  const forms: [string, FormData][] = [];
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init) forms.push([url, init.body as FormData]);
    return new Response(null, { status: 200 });
  });
  const url = await uploadImage({ file: { ...file('a'), type } });
  const [target, form] = forms[0] as [string, FormData];
  expect([...form.keys()].join()).toBe('key,name,policy,OSSAccessKeyId,success_action_status,signature,file');
  expect((form.get('file') as File).type).toBe(sentType);
  expect(form.get('key')).toMatch(keyForm);
  expect([target, url]).toEqual([endpoint, endpoint + form.get('key')]);
});

it('changes the addresses of stored pictures only', () => {
  const stored = `${uploadSettings.uploadImageUrl}1.png`;
  expect(ossImageUrlCompress(`${stored}?a=1`, '?b')).toBe(`${stored}?b`);
  expect(ossImageUrlCompress('https://elsewhere.example/1.png?a=1', '?b')).toBe(
    'https://elsewhere.example/1.png?a=1',
  );
  expect(getImageURI_compress(`${stored}?a=1`)).toBe(`${stored}?x-oss-process=style/compress41`);
  expect([getImageURI_compress(''), getImageURI_compress(null)]).toEqual([undefined, undefined]);
});
