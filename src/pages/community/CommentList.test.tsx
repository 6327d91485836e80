import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import CommentList from './CommentList';
import { RatingSummary } from './ratings/RatingSummary';

// A list draws its rows, of which the summary is the first, only where there is room.
vi.mock('./ratings/RatingList', () => ({ RatingList: () => <RatingSummary /> }));

const Stack = createNativeStackNavigator();

it("doesn't count the ratings as none when their summary didn't load", async () => {
  const answer = (data: unknown) => ({ errorCode: 10000, msg: '', data }) as never;
  vi.spyOn(apiCatalogue, 'getCommunityCommentInfo')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue(answer({ commentScoreStr: '4.5', commentsNumber: 13 }));
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen
          name="CommentList"
          component={CommentList as ComponentType<object>}
          initialParams={{ communityId: 1 }}
        />
      </Stack.Navigator>
    </ThemeProvider>,
  );
  expect(host.textContent).not.toContain('个评分');
  await press('点击重试');
  expect(host.textContent).toContain('13个评分');
  await unmount();
});
