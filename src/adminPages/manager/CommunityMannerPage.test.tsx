/*
 * Opens the tags page with a tag query that fails once, and checks that saving becomes possible
 * only after a retry has loaded the community's own tags.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, type ComponentType } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import CommunityMannerPage from './CommunityMannerPage';

/**
 * The page needs a route and a navigation object, so it is drawn inside a real navigator.
 */
const Stack = createNativeStackNavigator();

it("can't save away a community's words that didn't load", async () => {
  const communityTags = [{ rowId: 1, tagName: '徒步' }];
  vi.spyOn(apiCatalogue, 'getCommunityTagAndHotTag')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ errorCode: 10000, msg: '', data: { communityTags, hotTag: [] } });
  const save = vi.spyOn(apiCatalogue, 'saveOrUpdateTags').mockResolvedValue({ errorCode: 10000, msg: '' });
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen
          name="CommunityMannerPage"
          component={CommunityMannerPage as ComponentType<object>}
          initialParams={{ communityId: 1 }}
        />
      </Stack.Navigator>
    </ThemeProvider>,
  );
  // 完成 is the save button. If it were there now, a press could replace tags that were never
  // loaded.
  expect(host.textContent).not.toContain('完成');
  await press('点击重试');
  await act(() => press('完成'));
  // The single loaded tag has rowId 1, so an untouched save must send [1], not an empty list.
  expect(save).toHaveBeenCalledWith({ communityId: 1, communityTagIdList: [1] });
  await unmount();
});
