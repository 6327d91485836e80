import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { mount } from '@/testing/render';
import { emptyForm, VerifyTypeCellType } from './form';
import { recordOf } from './record';
import { Step, useOfficialApply } from './useOfficialApply';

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
  const load = () => act(async () => page.current.getLastApplyInfo());

  await load();
  await act(async () => findPlace());
  expect([introduction(), page.current.form.userInfoData.city]).toEqual(['上次的介绍', ['广东省', '深圳市']]);
  expect(page.current.isWritten()).toBe(false);

  await load();
  await act(async () => page.current.handleCheckAgreement());
  await act(async () => page.current.handleToNext(vi.fn(), vi.fn()));
  expect(page.current.stepType).toBe(Step.FORM);
  await act(async () => page.current.handleIntroChange({ circleIntroduction: '新的介绍' }));
  await act(async () => findPlace());
  expect([introduction(), page.current.isWritten()]).toEqual(['新的介绍', true]);
  await page.unmount();
});
