const CENTRE = 8;
const OUTER = 7;
const INNER = 3.1;

/** The ten corners of a five-pointed star in a square of 16 units, clockwise from its top. */
const corners = Array.from({ length: 10 }, (_, corner) => {
  const radius = corner % 2 === 0 ? OUTER : INNER;
  const angle = (corner * Math.PI) / 5;
  const round = (value: number) => Number(value.toFixed(2));
  return [round(CENTRE + radius * Math.sin(angle)), round(CENTRE + 0.5 - radius * Math.cos(angle))];
});
const pathOf = (points: number[][]) => `M${points.map((point) => point.join(' ')).join('L')}Z`;

const star = pathOf(corners);
/** The top, the corners left of the middle, and the notch at the bottom. */
const leftHalf = pathOf([...corners.slice(5), ...corners.slice(0, 1)]);

/** A star in one colour with its left half in another. */
export const starDocument = (color: string, leftColor = color) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><path d="${star}" fill="${color}" stroke="${color}" stroke-linejoin="round"/><path d="${leftHalf}" fill="${leftColor}"/></svg>`;

/** A square with a hole in the shape of a star, through which one sees what lies behind. */
export const starHoleDocument = (color: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><path fill-rule="evenodd" d="M0 0H16V16H0Z${star}" fill="${color}"/></svg>`;
