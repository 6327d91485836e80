// The kit under one name. Pages that open first import its modules directly, so that they load no more than they draw.
export {
  createUpdateEffect,
  useCreation,
  useLatest,
  useMemoizedFn,
  useMount,
  useSafeState,
  useUnmount,
  useUnmountedRef,
  useUpdateEffect,
} from 'ahooks';
export { colors, gradients } from './colors';
export { helpers } from './helpers';
export { NoticeBar } from './notice-bar/NoticeBar';
export { Portal } from './Portal';
export { PullToRefresh } from './pull-to-refresh/PullToRefresh';
export { textStyles } from './textStyles';
export { Box, Text, ThemeProvider, theme } from './theme';
export { Toast } from './toast/Toast';
