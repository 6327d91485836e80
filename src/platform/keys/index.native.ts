import type { OnKeys, WithoutPresses } from './types';

export const onKeys: OnKeys = () => ({});

export const withoutPresses: WithoutPresses = {};
