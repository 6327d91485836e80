/** The days' short names, at the numbers that `getDay` gives them. */
export const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];
