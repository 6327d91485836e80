// What 'ahooks' stands for in the app (see tsconfig.json): the library's own index loads all its hooks, and with them a
// tenth of what the first page needs.
export { default as createUpdateEffect } from 'ahooks/es/createUpdateEffect';
export { default as useCreation } from 'ahooks/es/useCreation';
export { default as useLatest } from 'ahooks/es/useLatest';
export { default as useMemoizedFn } from 'ahooks/es/useMemoizedFn';
export { default as useMount } from 'ahooks/es/useMount';
export { default as useSafeState } from 'ahooks/es/useSafeState';
export { default as useUnmount } from 'ahooks/es/useUnmount';
export { default as useUnmountedRef } from 'ahooks/es/useUnmountedRef';
export { default as useUpdateEffect } from 'ahooks/es/useUpdateEffect';
