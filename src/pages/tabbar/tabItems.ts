/** The user side's tabs, in their order. `icon` is drawn while the tab is focused, `selectIcon` while it isn't. */
export const tabItems = [
  { name: 'Home', label: '首页', icon: '$icon_home_select', selectIcon: '$icon_home_unselect' },
  { name: 'Find', label: '发现', icon: '$icon_find_select', selectIcon: '$icon_find_unselect' },
  { name: 'Message', label: '消息', icon: '$icon_msg_select', selectIcon: '$icon_msg_unselect' },
  { name: 'Mine', label: '我的', icon: '$icon_my_select', selectIcon: '$icon_my_unselect' },
] as const;
