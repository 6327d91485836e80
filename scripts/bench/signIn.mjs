import { openPage } from './browser.mjs';

export const OWNER_ID = 2;
export const COMMUNITY_ID = 1;

/** What the app keeps of somebody who has signed in, on the user side or for a community. */
export async function signIn(control, userId, communityId) {
  const { token, tokenActivityTimeout } = await control('token', { userId, communityId });
  const isUser = communityId === undefined;
  return {
    Token: token,
    TokenTimeout: String(tokenActivityTimeout),
    UserId: String(userId),
    UserType: isUser ? '1' : '0',
    PRIVACY_PERMISSION: '1',
    ...(!isUser && { CurrentCommunityInfoB: JSON.stringify({ communityId }) }),
  };
}

/** Opens the business side as the owner of a community, up to a text of its first page. */
export async function openBusinessSide({ browser, url, control }, text) {
  const stored = await signIn(control, OWNER_ID, COMMUNITY_ID);
  const view = await openPage(browser, url, { text, stored });
  await view.timeOf();
  await view.settle();
  return view;
}
