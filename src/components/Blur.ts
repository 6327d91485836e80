export { Blur } from '@/platform/blur';
