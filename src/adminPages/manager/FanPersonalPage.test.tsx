import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import FanPersonalPage from './FanPersonalPage';

const Stack = createNativeStackNavigator();

it("doesn't call a fan who didn't load one who has never paid", async () => {
  const data = { userId: 1, userNick: '林小满', countPayAmount: 386 };
  vi.spyOn(apiCatalogue, 'getCommunityFansInfo')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ errorCode: 10000, msg: '', data } as never);
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen
          name="FanPersonalPage"
          component={FanPersonalPage as ComponentType<object>}
          initialParams={{ userId: 1 }}
        />
      </Stack.Navigator>
    </ThemeProvider>,
  );
  expect(host.textContent).not.toContain('总计支付');
  await press('点击重试');
  expect(host.textContent).toContain('总计支付¥386');
  await unmount();
});
