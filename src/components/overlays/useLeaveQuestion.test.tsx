import { act, type ComponentType } from 'react';
import { expect, it, vi } from 'vitest';
import ActivityDisslove from '@/adminPages/acitivityManagement/ActivityDisslove';
import ApproveRefuse from '@/adminPages/acitivityManagement/ApproveRefuse';
import FollowRejectPage from '@/adminPages/acitivityManagement/FollowRejectPage';
import PublishNotice from '@/adminPages/acitivityManagement/PublishNotice';
import CommunityDissolvePage from '@/adminPages/manager/CommunityDissolvePage';
import CommunityPermissionPage from '@/adminPages/manager/CommunityPermissionPage';
import BankCardEdit from '@/adminPages/verify/BankCardEdit';
import AvtiveQuestionPage from '@/pages/activity/activityHome/AvtiveQuestionPage';
import CommentDetail from '@/pages/community/CommentDetail';
import Report from '@/pages/community/report/Report';
import EditSloganPage from '@/pages/tabbar/mine/EditSloganPage';
import FriendRemark from '@/pages/tabbar/mine/FriendRemark';
import { openPage } from '@/testing/openPage';
import { enter, press } from '@/testing/render';

// Its movement outlives the page.
vi.mock('@/components/form/Rating/TapRating', () => ({ TapRating: () => null }));

const textField = () => document.querySelector('textarea, input');
const question = () => document.querySelector('[role=dialog]')?.textContent ?? '';

it.each<[string, ComponentType<never>, object, toField?: string]>([
  ["a friend's remark", FriendRemark, { userInfoObj: '{"userId":2,"remarkName":""}' }],
  ['a text of the profile', EditSloganPage, { userInfoObj: '{"slogan":""}' }],
  ['a review', CommentDetail, { commentId: 1 }],
  ['a question', AvtiveQuestionPage, {}],
  ['a report', Report, { type: 1, id: 1 }, '其他'],
  ['a bulletin', PublishNotice, {}],
  ['the refusal of a follower', FollowRejectPage, {}],
  ['the refusal of a refund', ApproveRefuse, { refundType: 0, refundInfo: {} }],
  ['why an activity is called off', ActivityDisslove, { activityInfo: {} }, '其它原因'],
  ['why a community ends', CommunityDissolvePage, {}],
  ['what followers are asked', CommunityPermissionPage, {}, '回答问题后需审核'],
  ['a bank card', BankCardEdit, { principalName: '周野' }],
])(
  '%s is lost only after a question, and an untouched page goes at once',
  async (...[, Page, params, toField]) => {
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));

    const untouched = await openPage(Page, params);
    await act(async () => untouched.container.goBack());
    expect(untouched.isOpen()).toBe(false);
    await untouched.unmount();

    const page = await openPage(Page, params);
    if (toField) await press(toField);
    await enter(textField(), '6222');
    await act(async () => page.host.querySelector<HTMLElement>('[aria-label=返回]')?.click());
    expect([page.isOpen(), question()]).toEqual([true, expect.stringMatching(/退出|不保留/)]);
    await press(question().includes('退出') ? '取消' : '不保留');
    await page.unmount();
  },
);
