import { Toast } from '@/fe-design/toast/Toast';

/** Says so when WeChat doesn't open. What becomes of it there, WeChat tells the user itself. */
export const goToWeChat = (opening: Promise<void>) =>
  void opening
    .catch(() => Toast.middle({ content: '无法打开微信，请检查是否已安装', type: 'error' }))
    .catch(() => {});
