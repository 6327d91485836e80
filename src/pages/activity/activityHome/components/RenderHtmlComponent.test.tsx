/*
 * Fires an error at a drawn picture and checks that a notice takes its place while the text before
 * it stays.
 */
import { act } from 'react';
import { expect, it } from 'vitest';
import { render } from '@/testing/render';
import { RenderHtmlComponent } from './RenderHtmlComponent';

it('says where a picture of the text could not be loaded', async () => {
  const { host } = await render(<RenderHtmlComponent html='<p>前</p><img src="https://a.example/1.png">' />);
  const picture = host.querySelector('img[src="https://a.example/1.png"]');
  await act(async () => picture?.dispatchEvent(new Event('error')));
  // Exact equality also rules out the unfold button.
  expect(host.textContent).toBe('前加载失败');
});
