import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { LazyOverlay } from './LazyOverlay';

it('leaves the page standing when its code does not come, and tries again at the next opening', async () => {
  const load = vi.fn(async () => ({ default: () => <Text>图片</Text> }));
  load.mockRejectedValueOnce(new Error('no network'));
  const close = vi.fn();
  const open = () =>
    render(
      <LazyOverlay load={load} onLoadFailed={close}>
        {(Picture) => <Picture />}
      </LazyOverlay>,
    );

  const first = await open();
  expect(close).toHaveBeenCalledOnce();
  await first.unmount();
  const second = await open();
  expect(second.host.textContent).toContain('图片');
  await second.unmount();
});
