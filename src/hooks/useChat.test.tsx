import { expect, it, vi } from 'vitest';
import { storageService } from '@/services/storage/storageService';
import type { UserCard } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useChat } from './useChat';

const dispatch = vi.fn();
vi.mock('@react-navigation/native', async (original) => ({
  ...(await original<object>()),
  useNavigation: () => ({ dispatch }),
}));

const friend = { userId: 9, strangerMessage: 0 } as UserCard;
const opened = () => dispatch.mock.lastCall?.[0].payload.params.roomId;

it('opens chats for what the app holds of the user and of the community', async () => {
  storageService.updateStorage('Token', 't');
  storageService.updateStorage('UserId', 7);
  const page = await mount(useChat);
  const club = {
    communityId: 3,
    communityName: '',
    communityProfilePictureUrl: '',
    officalCommunityFlag: true,
  };
  page.current.jumpToChatCToB({}, club);
  expect(opened()).toBe('room_0_3_7_B');
  page.current.jumpToChatBToC(friend, club);
  expect(opened()).toBe('room_0_3_9_B');
  dispatch.mockClear();
  page.current.jumpToChatBToC(friend, { communityId: 0 });
  expect(dispatch).not.toHaveBeenCalled();
  await page.unmount();
});

it('sends a card once for two taps, and again with another text', async () => {
  const texts: string[] = [];
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    const { uuid, messageContent } = JSON.parse(body);
    texts.push(messageContent);
    const data = { uuid, messageId: texts.length, createTime: Date.now() };
    return new Response(JSON.stringify({ errorCode: 10000, msg: '', data }));
  });
  storageService.updateStorage('TokenTimeout', Date.now() + 3_600_000);
  const page = await mount(useChat);
  const tweets = { id: 1, tweetsTitle: '清单', tweetsCoverUrl: '', tweetsContent: '' };
  const share = (messageContent: string) =>
    page.current.shareActivityArticle({ userInfo: friend, chatType: 0, messageContent, tweets });
  await Promise.all([share('看看'), share('看看'), share('带上这些')]);
  expect(texts.sort()).toEqual(['[活动推文]清单', '[活动推文]清单', '看看', '带上这些'].sort());
  await page.unmount();
  vi.unstubAllGlobals();
});
