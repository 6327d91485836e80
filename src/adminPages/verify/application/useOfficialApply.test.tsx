import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { mount } from '@/testing/render';
import { completeForm } from './completeForm';
import { emptyForm, VerifyTypeCellType } from './form';
import { recordOf } from './record';
import { Step, useOfficialApply } from './useOfficialApply';

vi.mock('@/hooks/useCurrentCommunity', () => ({
  useCurrentCommunity: () => ({ communityId: 3, community: { communityId: 3, communityName: '周末读书会' } }),
}));

const { PERSONAL } = VerifyTypeCellType;
afterEach(() => vi.restoreAllMocks());

const answer = <Data,>(data: Data) => ({ errorCode: 10000, msg: '', data });

it('fills an untouched form from the last application, but nothing that somebody has begun to write', async () => {
  const communityIntro = { circleIntroduction: '上次的介绍', mediaAccount: '' };
  const record = recordOf({ ...emptyForm, communityIntro }, PERSONAL, {});
  let findPlace = () => {};
  vi.spyOn(apiCatalogue, 'queryRecentApplymentRecord').mockResolvedValue(answer(record));
  vi.spyOn(apiCatalogue, 'asyncCacheApplyInfoEcho').mockResolvedValue(undefined);
  vi.spyOn(apiCatalogue, 'queryBankAddressCode').mockImplementation(
    () =>
      new Promise((resolve) => {
        findPlace = () => resolve(answer('广东省-深圳市'));
      }),
  );
  const page = await mount(() => useOfficialApply(PERSONAL));
  const introduction = () => page.current.form.communityIntro.circleIntroduction;
  const load = () => act(async () => void page.current.getLastApplyInfo());

  // Whoever is quicker than the answer finds the form open, and still empty.
  await load();
  await act(async () => page.current.handleCheckAgreement());
  await act(async () => page.current.handleToNext(vi.fn(), vi.fn()));
  expect(page.current.stepType).toBe(Step.FORM);
  await act(async () => findPlace());
  expect([introduction(), page.current.form.userInfoData.city]).toEqual(['上次的介绍', ['广东省', '深圳市']]);
  expect(page.current.isWritten()).toBe(false);

  await load();
  await act(async () => page.current.handleIntroChange({ circleIntroduction: '新的介绍' }));
  await act(async () => findPlace());
  expect([introduction(), page.current.isWritten()]).toEqual(['新的介绍', true]);
  await page.unmount();
});

it('says why a code was refused as long as that one stands there', async () => {
  vi.spyOn(apiCatalogue, 'verifySmsCodeV2').mockResolvedValue({ errorCode: 50000, msg: '验证码错误' });
  const page = await mount(() => useOfficialApply(PERSONAL));
  const goOn = () => act(async () => page.current.handleToNext(vi.fn(), vi.fn()));
  await act(async () => page.current.handleCheckAgreement());
  await goOn();
  await act(async () => {
    page.current.handleUserFormChange(completeForm.userInfoData);
    page.current.handleIntroChange(completeForm.communityIntro);
    page.current.handleContactChange({ ...completeForm.contactData, smsFlag: false });
  });
  await act(async () => page.current.handleCodeChange('1234'));
  const said = () => document.body.textContent;
  for (let i = 0; i < 2; i++) {
    await goOn();
    expect(said()).toContain('验证码错误');
  }
  expect([page.current.stepType, vi.mocked(apiCatalogue.verifySmsCodeV2).mock.calls.length]).toEqual([
    Step.FORM,
    1,
  ]);
  await page.unmount();
});
