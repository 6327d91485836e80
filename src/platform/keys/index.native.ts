import type { OnKeys } from './types';

export const onKeys: OnKeys = () => ({});
