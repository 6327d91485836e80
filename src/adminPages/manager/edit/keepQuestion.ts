/** What the pages of a community's single fields ask whoever leaves them changed. */
export const keepQuestion = {
  title: '是否保留刚刚修改的内容？',
  confirmText: '保留',
  cancelText: '不保留',
} as const;
