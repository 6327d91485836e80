import type { Page } from '@playwright/test';
import { Who } from '../server/seed/names';
import { expect, test } from './fixtures';
import { chooseFile, press, search } from './screen';

const { LIN, XIN } = Who;
const NEW_NAME = '小满爱爬山🎈';

async function openFromMenu(page: Page, entry: string) {
  await page.getByRole('tab', { name: '我的' }).click();
  await press(page, '菜单');
  await press(page, entry);
}

test('a stranger meets somebody by their new name, becomes a friend, gives a remark and parts again', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, LIN);
  await openFromMenu(page, '编辑资料');
  await press(page, '昵称');
  const name = page.getByRole('textbox');
  await name.fill(' ');
  await expect(page.getByRole('button', { name: '完成' })).toBeDisabled();
  await name.fill(NEW_NAME);
  await backEnd.control('fault', { function: 'updatePersonalInformation', errorCode: 10001, times: 1 });
  await press(page, '完成');
  await expect(page.getByText('服务繁忙，请稍后再试')).toBeVisible();
  await expect(name).toHaveValue(NEW_NAME);
  await press(page, '完成');
  await press(page, '生日');
  await page.getByRole('radio', { name: '展示我的星座' }).click();
  await press(page, '完成');
  await expect(page.getByRole('button', { name: '昵称' })).toContainText(NEW_NAME);

  const xin = await anotherPhone(XIN);
  await search(xin, NEW_NAME);
  await xin.getByRole('button', { name: NEW_NAME }).filter({ visible: true }).first().click();
  await press(xin, '加好友');
  await expect(xin.getByText('金牛座').last()).toBeVisible();
  await expect(xin.getByRole('button', { name: '等待验证' })).toBeDisabled();

  await backEnd.as(LIN, 'agreeFriendShipApply', { userId: XIN, followedFlag: true, delFlag: false });
  // The open page follows.
  await press(xin, '给TA备注');
  await xin.getByPlaceholder('请输入备注名').fill('山友小满');
  await press(xin, '完成');
  await expect(xin.getByRole('heading', { name: '山友小满' })).toBeVisible();
  await expect(xin.getByText(`昵称:${NEW_NAME}`)).toBeVisible();
  await press(xin, '更多');
  await press(xin, '删除好友');
  await press(xin, '确定');
  await expect(xin.getByText('是否不再关注ta的动态?')).toBeVisible();
  await press(xin, '确定');
  await expect(xin.getByRole('button', { name: '加好友' })).toBeVisible();
});

async function upload(page: Page, side: string) {
  await press(page, `上传${side}`);
  await press(page, '从相册选取');
  await chooseFile(page);
  await page.getByRole('button', { name: '确定(1)' }).click();
}

test('a real name is refused, handed in again though an answer gets lost, and passes', async ({
  page,
  backEnd,
}) => {
  const decide = (pass: boolean, reason?: string) =>
    backEnd.control('review', { kind: 'realName', id: XIN, pass, reason });
  const submit = page.getByRole('button', { name: '提交', exact: true });
  await backEnd.control('hold', { kind: 'realName', on: true });
  await backEnd.signIn(page, XIN);
  await openFromMenu(page, '实名认证');
  await press(page, '确定');
  await upload(page, '人像面');
  await expect(submit).toBeDisabled();
  await upload(page, '国徽面');
  await submit.click();
  await expect(page.getByText('审核中')).toBeVisible();
  await decide(false, '照片不清晰');
  await page.getByRole('button', { name: '返回' }).last().click();

  await openFromMenu(page, '实名认证');
  await expect(page.getByText('照片不清晰')).toBeVisible();
  await press(page, '重新提交');
  await upload(page, '国徽面');
  await upload(page, '人像面');
  await backEnd.control('fault', { function: 'certification', drop: true, times: 1 });
  await submit.click();
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();
  await expect(page.getByText('网络异常，请稍后重试')).toBeHidden();
  await submit.click();
  await expect(page.getByText('审核中')).toBeVisible();
  await decide(true);
  await page.getByRole('button', { name: '返回' }).last().click();

  await openFromMenu(page, '实名认证');
  await expect(page.getByText('4403**********0021')).toBeVisible();
});
