import type { OnKeys, WithoutKeyPresses } from './types';

export const onKeys: OnKeys = () => ({});

export const withoutKeyPresses: WithoutKeyPresses = {};
