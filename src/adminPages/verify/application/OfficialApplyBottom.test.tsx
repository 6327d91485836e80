/*
 * Renders the bottom bar at the form step and then at the check step, with fake timers standing in
 * for the pause between the two taps.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { press, render } from '@/testing/render';
import { OfficialApplyBottom } from './OfficialApplyBottom';
import { Step } from './useOfficialApply';

it("doesn't hand in, by a double tap, what nobody has looked over", async () => {
  vi.useFakeTimers();
  const onNext = vi.fn();
  const common = { checkAgreement: true, disabledButton: false, onCheckAgreement: vi.fn(), onBack: vi.fn() };
  const at = (stepType: number) => <OfficialApplyBottom {...common} stepType={stepType} onNext={onNext} />;
  const { draw, unmount } = await render(at(Step.FORM));
  await press('下一步');
  await draw(at(Step.CHECK));
  // Lands before the pause has run out, so the button is still disabled and the count stays at
  // one.
  await press('提交认证信息');
  expect(onNext).toHaveBeenCalledOnce();
  await act(() => vi.runAllTimersAsync());
  await press('提交认证信息');
  expect(onNext).toHaveBeenCalledTimes(2);
  await unmount();
  vi.useRealTimers();
});
