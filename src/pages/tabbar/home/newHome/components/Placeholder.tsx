import { Placeholder, shape } from '@/components/list/Placeholder';
import { px } from '@/fe-design/px';

const cardShapes = [
  shape(0, 0, 294, 21, 4),
  shape(0, 39, 345, 172, 0),
  shape(0, 231, 146, 12, 6),
  shape(0, 253, 294, 21, 10),
  shape(0, 284, 117, 12, 6),
  shape(0, 343, 110, 110, 0),
  shape(123, 343, 146, 12, 6),
  shape(123, 368, 207, 21, 10),
];

/** Stands for one card of the feed. */
export const APlaceholder = () => <Placeholder width={px(345)} height={px(519)} shapes={cardShapes} />;
