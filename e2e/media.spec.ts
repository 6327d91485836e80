import { Who } from '../server/seed/names';
import { expect, test } from './fixtures';
import { press } from './screen';
import { bindPhone, enterCode, openAndAgree, sendCode } from './signInSteps';

const PHONE = '13800998877';

test('a new avatar comes from a readable picture or from the camera', async ({ page, context, backEnd }) => {
  await openAndAgree(page);
  await bindPhone(page, '微信登录');
  await sendCode(page, PHONE);
  await enterCode(page, await backEnd.smsCode(PHONE));
  const avatar = page.getByRole('button', { name: '选择头像' });

  await avatar.click();
  await page.getByText('从相册选取').click();
  const [files] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: '选择文件' }).click(),
  ]);
  await files.setFiles({ name: '简历.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no picture') });
  await expect(page.getByText('1个文件无法使用，请选择图片')).toBeVisible();
  await page.getByRole('button', { name: '关闭', exact: true }).click();

  await context.clearPermissions();
  await page.getByText('拍照').click();
  await expect(page.getByText('没有可用的相机，请检查设备和权限')).toBeVisible();
  await page.getByRole('button', { name: '关闭相机' }).click();

  await context.grantPermissions(['camera']);
  const shoot = async () => {
    await page.getByText('拍照').click();
    await expect
      .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.videoWidth))
      .toBe(640);
    await page.getByRole('button', { name: '拍摄' }).click();
  };
  const upload = /\/bucket\/https\/picture\/$/;
  await page.route(upload, (route) => route.abort());
  await shoot();
  await page.getByText('保存', { exact: true }).click();
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();

  await page.unroute(upload);
  await expect(page.getByText('拍照')).toHaveCount(0);
  await avatar.click();
  await shoot();
  const [stored] = await Promise.all([
    page.waitForRequest(upload),
    page.getByText('保存', { exact: true }).click(),
  ]);
  expect((await stored.response())?.status()).toBe(200);
  const [check] = await Promise.all([
    page.waitForRequest(/nickAndImgCheck/),
    page.getByRole('button', { name: '下一步' }).click(),
  ]);
  expect(check.url()).toContain('bucket');
});

test('a video that is closed while it still loads leaves no error behind', async ({ page, backEnd }) => {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await page.route(/\.mp4/, () => {});
  await backEnd.signIn(page, Who.LIN);
  await page.getByRole('link', { name: /第一次徒步要带什么/ }).click();
  await press(page, '播放视频');
  const player = page.getByRole('dialog', { name: '视频' });
  await player.getByRole('button', { name: '关闭' }).click();
  await expect(player).toBeHidden();
  expect(errors).toEqual([]);
});
