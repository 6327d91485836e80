/*
 * Plays one refused answer through the real `CommunityJoinSheet`, with the API and the drawn sheet
 * mocked. The mock draws nothing but records its props, through which the test types, confirms and
 * reads what the user would see.
 */
import { act, createRef } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { render } from '@/testing/render';
import { CommunityJoinSheet, type CommunityJoinSheetHandle } from '.';
import type JoinSheet from './JoinSheet';

type Sheet = Parameters<typeof JoinSheet>[0];
/**
 * `vi.mock` is lifted above the other statements, so the function that it hands out has to be
 * hoisted too.
 */
const drawn = vi.hoisted(() => vi.fn<(sheet: Sheet) => null>(() => null));
vi.mock('./JoinSheet', () => ({ default: drawn }));

it('sends an answer with its question, and puts the one that took its place above it to whoever was refused', async () => {
  // This reply counts as a refusal, which makes the component ask for the community's current
  // question.
  const follow = vi
    .spyOn(apiCatalogue, 'followingCommunity')
    .mockResolvedValue({ errorCode: 50000, msg: '' });
  const rule = { canJoin: false, question: '周日几点到？', joinTips: '', communityApprovalTypeId: 1 };
  vi.spyOn(apiCatalogue, 'checkCanJoinCommunity').mockResolvedValue({
    errorCode: 10000,
    msg: '',
    data: rule,
  });
  const handle = createRef<CommunityJoinSheetHandle>();
  const page = await render(
    <ThemeProvider theme={lightTheme}>
      <CommunityJoinSheet ref={handle} communityInfo={{ communityId: 1 }} />
    </ThemeProvider>,
  );
  await act(async () => handle.current?.open('最近读了什么书？'));
  // The sheet comes through a dynamic import, so it may be drawn later than `open` returns.
  await vi.waitFor(() => expect(drawn).toHaveBeenCalled());
  // Reads the newest props at each call: an `onConfirm` from before the typing would still hold
  // the empty answer.
  const sheet = () => drawn.mock.lastCall?.[0];
  await act(async () => sheet()?.onAnswer('《活着》'));
  await act(async () => sheet()?.onConfirm());
  expect(follow.mock.lastCall?.[0]).toMatchObject({ question: '最近读了什么书？', answer: '《活着》' });
  expect(sheet()).toMatchObject({ question: '周日几点到？', answer: '《活着》' });
  await page.unmount();
});
