import { PermissionType } from '@/shared/api/types';

/** Who may follow a community, in words. */
export const permissionTexts: Record<number, string> = {
  [PermissionType.ALL]: '所有人均可关注',
  [PermissionType.ANSWER]: '正确回答问题后自动加入',
  [PermissionType.AUDIT]: '回答问题后需审核',
};
