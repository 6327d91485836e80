/*
 * Renders a community found by two words and checks that each match is visible in the text of the
 * page.
 */
import { expect, it } from 'vitest';
import { type CommunityRow, SEARCH_TYPE } from '@/shared/api/types';
import { render } from '@/testing/render';
import { SearchResultItem } from './SearchResultItem';

it('marks each word where it was found, whatever spaces the keyboard has put around them', async () => {
  const nothing = () => {};
  // The name contains 徒步 but not 周六, so one row covers both a match in the name and a word that
  // needs its own line. The search word ends with a space on purpose.
  const page = await render(
    <SearchResultItem
      type={SEARCH_TYPE.Community}
      data={{ communityId: 1, communityName: '山野徒步社', orderNumber: 3 } as CommunityRow}
      searchWord="周六 徒步 "
      toActivity={nothing}
      collect={nothing}
      share={nothing}
    />,
  );
  // Collects the text of every element, so '徒步' passes only if it stands in an element of its own
  // and not merely inside the full name. Order and further texts don't matter.
  const texts = [...page.host.querySelectorAll('*')].map(({ textContent }) => textContent);
  expect(texts).toEqual(expect.arrayContaining(['徒步', '圈子Slogan包含: 周六']));
  await page.unmount();
});
