export { px } from '@/platform/px';
