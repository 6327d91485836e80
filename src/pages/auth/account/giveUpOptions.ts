import { useState } from 'react';

/** A point that the user confirms before an account goes. */
export interface GiveUpOption {
  id: number;
  title: string;
  content: string;
  selected: boolean;
  /** Ticked from the start, and not to be changed. */
  disabled: boolean;
}

export const open = (id: number, title: string, content: string): GiveUpOption => ({
  id,
  title,
  content,
  selected: false,
  disabled: false,
});

const fixed = (id: number, title: string, content: string): GiveUpOption => ({
  ...open(id, title, content),
  selected: true,
  disabled: true,
});

/** The two points that end every list: nobody can keep these. */
export const lastPoints = (firstId: number) => [
  fixed(firstId, '自动订阅服务', '订阅服务需手动关闭，请在支付宝设置/微信设置管理/iTunes商店内解约。'),
  fixed(
    firstId + 1,
    '信息资产',
    '账户注销后，无法找回或处理该账号任何内容以及信息，包括但不限于：身份信息、账号信息、头像、昵称、收藏、关注、活动订单、聊天等信息。',
  ),
];

export function useGiveUpOptions(points: GiveUpOption[]) {
  const [options, setOptions] = useState(points);
  const handleSelectOption = (id: number) =>
    setOptions((all) =>
      all.map((option) =>
        option.id === id && !option.disabled ? { ...option, selected: !option.selected } : option,
      ),
    );
  return { options, handleSelectOption, computedSelectAll: options.every((option) => option.selected) };
}
