/*
 * Checks that ApproveDetail keeps a failed load apart from an empty history. It renders the page
 * in a real stack with a faked service, then presses the retry and expects the answer that arrives
 * the second time.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import ApproveDetail from './ApproveDetail';

const Stack = createNativeStackNavigator();

it("doesn't say that nothing was handed in when it only didn't load", async () => {
  // The first call resolves to undefined, which stands for a load without an answer; every later
  // one gives a single entry, so the retry succeeds.
  vi.spyOn(apiCatalogue, 'getHistoryInfo')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({
      errorCode: 10000,
      msg: '',
      data: [{ committedNum: 1, contentWord: '五天都走完了', contentImg: [], reason: '' }],
    });
  const userInfo = { userNick: '苏晴', userAvatarUrl: '', verified: false, fenloCode: 'FL100005' };
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen
          name="ApproveDetail"
          component={ApproveDetail as unknown as ComponentType<object>}
          initialParams={{ approveId: 1, userInfo }}
        />
      </Stack.Navigator>
    </ThemeProvider>,
  );
  // Has to come before the press: once an entry has loaded, this text would be absent anyway and
  // the check would prove nothing.
  expect(host.textContent).not.toContain('暂未提交审批内容');
  await press('点击重试');
  expect(host.textContent).toContain('五天都走完了');
  await unmount();
});
