import type { UseMouseScroll } from './types';

export const useMouseScroll: UseMouseScroll = () => {};
