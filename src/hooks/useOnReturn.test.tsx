/*
 * Checks when a page loads anew and which answers it may show, with a navigator faked by hand. The
 * tests set `isFocused`, emit on the event bus and call `comeBack` where a real navigator would
 * send its focus event. `Page` runs the bare hook, while `Likes` runs it inside `useRecord`, where
 * answers can be late or refused.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, type ReactElement } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { ApiResult } from '@/shared/api/types';
import { render } from '@/testing/render';
import { useOnReturn } from './useOnReturn';
import { useRecord } from './useRecord';

function Page({ renew }: { renew: () => void }) {
  const noteLoad = useOnReturn(() => {
    // Notes the present count of changes before loading. Without it the page would stay marked as
    // outdated, and every return would load again.
    noteLoad();
    renew();
  }, 'UpdateOrderList');
  return null;
}

type Answer = ApiResult<string>;
const Likes = ({ ask, say }: { ask: () => Promise<Answer>; say?: (reason: string) => void }) =>
  useRecord(ask, say).data;

/** A page in a navigator, which the user can leave and come back to. */
async function openPage(content: ReactElement) {
  const page = { isFocused: true, comeBack: () => {} };
  const navigation = {
    isFocused: () => page.isFocused,
    addListener: (_event: string, listener: () => void) => {
      // The hook registers a single listener, so keeping the latest one is enough, whatever the
      // event's name.
      page.comeBack = listener;
      return () => {};
    },
  };
  const rendered = await render(
    <NavigationContext.Provider value={navigation as never}>{content}</NavigationContext.Provider>,
  );
  return Object.assign(page, rendered);
}

it.each(['changedByOthers', 'UpdateOrderList'] as const)(
  'follows %s: at once in sight, and otherwise when the user comes back',
  async (event) => {
    const renew = vi.fn();
    const page = await openPage(<Page renew={renew} />);
    await act(async () => eventBus.emit(event));
    expect(renew).toHaveBeenCalledTimes(1);
    // The load in sight has already taken the change in, so the return finds nothing new.
    page.comeBack();
    expect(renew).toHaveBeenCalledTimes(1);

    page.isFocused = false;
    // Out of sight a change only marks the page, so two of them still cost one load on return: the
    // count goes from 1 to 2, not to 3.
    await act(async () => eventBus.emit(event));
    await act(async () => eventBus.emit(event));
    expect(renew).toHaveBeenCalledTimes(1);
    page.comeBack();
    expect(renew).toHaveBeenCalledTimes(2);
    await page.unmount();
  },
);

it('shows no answer that the user has overtaken, and asks once more', async () => {
  vi.stubGlobal('fetch', vi.fn().mockResolvedValue(Response.json({ errorCode: 10000 })));
  // Holds one resolver for each time the record is asked for, so that the test decides when an
  // answer arrives.
  const answers: ((data: string) => void)[] = [];
  const ask = () =>
    new Promise<Answer>((resolve) => {
      answers.push((data) => resolve({ errorCode: 10000, msg: '', data }));
    });
  const page = await openPage(<Likes ask={ask} />);
  await act(async () => answers[0]?.('no like'));
  await act(async () => eventBus.emit('changedByOthers'));
  // The like is sent while the second answer is still pending. That answer is therefore dropped
  // when it comes, the record is asked for a third time, and only `answers[2]` reaches the screen.
  await apiCatalogue.dynamicLike({ postId: 1, likeStatus: true });
  await act(async () => answers[1]?.('still no like'));
  expect(page.host.textContent).toBe('no like');
  await act(async () => answers[2]?.('one like'));
  expect(page.host.textContent).toBe('one like');
  await page.unmount();
});

it('says why a record was refused to whoever has asked for it, and nothing when it only asks anew', async () => {
  const refusal: Answer = { errorCode: 50000, msg: '该动态已删除' };
  const ask = vi.fn<() => Promise<Answer>>().mockResolvedValue(refusal);
  const say = vi.fn();
  const page = await openPage(<Likes ask={ask} say={say} />);
  expect(say).toHaveBeenCalledExactlyOnceWith('该动态已删除');

  // Nothing is there yet after the refusal, so the first event asks aloud, and succeeds. The
  // second event asks quietly and meets the standing refusal again: the text stays and `say` isn't
  // called a second time.
  ask.mockResolvedValueOnce({ errorCode: 10000, msg: '', data: 'one like' });
  await act(async () => eventBus.emit('changedByOthers'));
  await act(async () => eventBus.emit('changedByOthers'));
  expect(page.host.textContent).toBe('one like');
  expect(say).toHaveBeenCalledTimes(1);
  await page.unmount();
});
