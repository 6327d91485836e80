import { act } from 'react';
import { expect, it, vi } from 'vitest';
import type { ActionSheetOptions } from '@/components/overlays/ActionSheet';
import { mount } from '@/testing/render';
import { useAvatarPicker } from './useAvatarPicker';
import { usePictureUpload } from './usePictureUpload';

const said = vi.fn();
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toast: said, toastError: said }) }));
const overlay = { loadingShow: vi.fn(), loadingHide: vi.fn() };
vi.mock('@/components/overlays/useLoading', () => ({ useLoading: () => overlay }));
const sheet = { actionSheetShow: vi.fn<(options: ActionSheetOptions) => void>(), actionSheetHide: vi.fn() };
vi.mock('@/components/overlays/useActionSheet', () => ({ useActionSheet: () => sheet }));
const picked = { filename: 'cover.jpg' };
vi.mock('@/components/media/MediaPicker', () => ({
  open: async () => ({ data: [{ uri: 'file:cover.jpg', width: 10, height: 10, ...picked }] }),
}));
vi.mock('@/services/upload', async (original) => ({
  ...(await original<typeof import('@/services/upload')>()),
  uploadAll: async () => ['https://bucket/cover.png'],
}));

/** Chooses a picture and lets the test say how its upload ends. */
async function choosePicture() {
  const upload = { resolve: (_url: string) => {}, reject: (_reason?: string) => {} };
  const store = () =>
    new Promise<string>((resolve, reject) => {
      Object.assign(upload, { resolve, reject });
    });
  const page = await mount(() => usePictureUpload(store));
  const onStored = vi.fn();
  await act(async () => page.current.offerPictures(onStored));
  await act(async () => sheet.actionSheetShow.mock.lastCall?.[0].actionItems[1]?.onPress?.());
  vi.clearAllMocks();
  return { page, onStored, upload };
}

it.each([
  ['what the store refuses, in its words', '图片大小不能超过2M', '图片大小不能超过2M'],
  ['that nothing arrived', undefined, '网络异常，请稍后重试'],
])('tells %s, and frees the page', async (_name, reason, text) => {
  const { page, onStored, upload } = await choosePicture();
  await act(async () => upload.reject(reason));
  expect([said.mock.calls, onStored.mock.calls]).toEqual([[[text]], []]);
  expect(overlay.loadingHide).toHaveBeenCalled();
  await page.unmount();
});

it.each([
  ['anim.gif', true],
  ['IMG_1.GIF', true],
  ['gift.png', false],
])('as an avatar, refuses %s: %s', async (filename, isRefused) => {
  picked.filename = filename;
  said.mockClear();
  const onStored = vi.fn();
  const page = await mount(() => useAvatarPicker(onStored));
  await act(async () => page.current());
  await act(async () => sheet.actionSheetShow.mock.lastCall?.[0].actionItems[1]?.onPress?.());
  expect(said.mock.calls).toEqual(isRefused ? [['不支持上传gif']] : []);
  expect(onStored).toHaveBeenCalledTimes(isRefused ? 0 : 1);
  await page.unmount();
});

it('takes its overlay along when the page goes, and reports no picture to it any more', async () => {
  const { page, onStored, upload } = await choosePicture();
  await page.unmount();
  expect(overlay.loadingHide).toHaveBeenCalled();
  await act(async () => upload.resolve('https://bucket/cover.png'));
  expect(onStored).not.toHaveBeenCalled();
});
