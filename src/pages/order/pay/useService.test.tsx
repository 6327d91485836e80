import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { storageService } from '@/services/storage/storageService';
import { QuestionType } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useService } from './useService';

vi.mock('@/services/upload', async (original) => ({
  ...(await original<object>()),
  uploadAll: async () => ['https://bucket/bowl.png'],
}));

it('has a picture still after a reload, before anything was sent', async () => {
  storageService.updateStorage('UserId', 7);
  const form = [{ id: 3, type: QuestionType.PICTURES, title: '作品', option: [] }];
  vi.spyOn(apiCatalogue, 'getActivityCustomQuestion').mockResolvedValue({
    errorCode: 10000,
    msg: '',
    data: form,
  });
  vi.spyOn(apiCatalogue, 'getActivityInfo').mockResolvedValue(undefined);
  vi.spyOn(apiCatalogue, 'geetOrderInfo').mockResolvedValue(undefined);
  const open = () => mount(() => useService({ activityId: 1, joinGroupId: '1' }));
  const page = await open();
  const bowl = { uri: 'blob:1', filename: 'bowl.png', width: 1, height: 1 };
  await act(async () => page.current.choosePictures(3, [bowl]));
  await page.unmount();
  const again = await open();
  expect(again.current.customQuestions[0]?.option).toMatchObject([{ content: 'https://bucket/bowl.png' }]);
  await again.unmount();
});
