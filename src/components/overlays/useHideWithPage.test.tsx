import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act } from 'react';
import { expect, it } from 'vitest';
import { Portal } from '@/fe-design/Portal';
import { render } from '@/testing/render';
import { useActionSheet } from './useActionSheet';
import { useDialog } from './useDialog';

type Pages = Record<string, undefined>;
const Stack = createNativeStackNavigator<Pages>();
let page: NavigationProp<Pages> & ReturnType<typeof useDialog> & ReturnType<typeof useActionSheet>;

function Page() {
  page = { ...useNavigation<NavigationProp<Pages>>(), ...useDialog(), ...useActionSheet() };
  return null;
}
const Nothing = () => null;
const side = (firstPage: string) => (
  <Portal.Host>
    <Stack.Navigator key={firstPage}>
      <Stack.Screen name={firstPage} component={Page} />
      <Stack.Screen name="消息" component={Nothing} />
    </Stack.Navigator>
  </Portal.Host>
);

it.each([
  ['a notification opens another page', () => page.navigate('消息'), '我的'],
  ['the sign-in ends', () => {}, '登录'],
])('takes questions and sheets away when %s', async (_name, leave, firstPage) => {
  const { draw, unmount } = await render(side('我的'));
  const count = () => document.querySelectorAll('[role="dialog"]').length;
  await act(async () => {
    page.dialogShow({ title: '删除？' });
    page.actionSheetShow({ actionItems: [], onCancel: page.actionSheetHide });
  });
  expect(count()).toBe(2);
  await act(async () => leave());
  await draw(side(firstPage));
  expect(count()).toBe(0);
  await unmount();
});
