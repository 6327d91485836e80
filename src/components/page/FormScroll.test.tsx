/*
 * Opens a page around the form's scroll view and watches, through a spy, when the window's panning
 * is asked for and when it ends.
 */
import { StackActions } from '@react-navigation/native';
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { keyboard } from '@/platform/keyboard';
import { openPage } from '@/testing/openPage';
import { FormScroll } from './FormScroll';

it('has the window moved for the keyboard while its page is in front', async () => {
  // Stands for the cleanup that the focus effect runs on blur.
  const end = vi.fn();
  const letPan = vi.spyOn(keyboard, 'letPan').mockReturnValue(end);
  const { container, unmount } = await openPage(() => <FormScroll />);
  expect(letPan).toHaveBeenCalledOnce();
  expect(end).not.toHaveBeenCalled();
  await act(async () => container.dispatch(StackActions.push('Before')));
  expect(end).toHaveBeenCalledOnce();
  await unmount();
});
