import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import type { ReplyOf } from '@/shared/api/types';
import { useGetUserInfo } from './useGetUserInfo';

it('gives everybody who asks the newest profile, though an older one comes later', async () => {
  appStore.set(globalAtoms.UserId, 7);
  const answers: ((userNick: string) => void)[] = [];
  vi.spyOn(apiCatalogue, 'getUserMineVO').mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push((userNick) => {
          const data = { userId: 7, userNick } as ReplyOf<'getUserMineVO'>;
          resolve({ errorCode: 10000, msg: '', data });
        });
      }),
  );
  const { getUserInfo } = useGetUserInfo();
  const replies = [getUserInfo(), getUserInfo()];
  answers[1]?.('新名字');
  answers[0]?.('旧名字');
  expect((await Promise.all(replies)).map((reply) => reply?.data?.userNick)).toEqual(['新名字', '新名字']);
  expect(appStore.get(globalAtoms.UserInfo)?.userNick).toBe('新名字');
});
