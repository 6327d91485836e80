import { expect, it } from 'vitest';
import type { CommunityRow } from '@/services/api/types';
import { render } from '@/testing/render';
import { SearchResultItem } from './SearchResultItem';
import { SEARCH_TYPE } from './search';

it('marks the word in what was found, also when the keyboard has put a space behind it', async () => {
  const nothing = () => {};
  const page = await render(
    <SearchResultItem
      type={SEARCH_TYPE.Community}
      data={{ communityId: 1, communityName: '山野徒步社' } as CommunityRow}
      searchWord="徒步 "
      toActivity={nothing}
      collect={nothing}
      share={nothing}
    />,
  );
  const marked = [...page.host.querySelectorAll('*')].filter(({ textContent }) => textContent === '徒步');
  expect(marked).toHaveLength(1);
  await page.unmount();
});
