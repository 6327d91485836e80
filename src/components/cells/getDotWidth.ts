import { px } from '@/fe-design/px';

/** The width of a red badge that shows a count; above 99 it reads "99+". */
export function getDotWidth(count: number) {
  if (count > 99) return px(27);
  return count > 10 ? px(21) : px(15);
}
