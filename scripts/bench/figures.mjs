export const median = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];

const SLOW_FRAME_MS = 33;
const slowShare = (frames) => (100 * frames.filter((ms) => ms > SLOW_FRAME_MS).length) / frames.length;

/** One line of the table. A limit is the highest good value. */
export const figure = (name, value, unit, limit, digits = 0) => ({ name, value, unit, limit, digits });

export const frameFigures = (name, frames, { share = 1, longest = 100 } = {}) => [
  figure(`${name}: frames over ${SLOW_FRAME_MS} ms`, slowShare(frames), '%', share, 1),
  figure(`${name}: longest frame`, Math.max(...frames), 'ms', longest),
];

/** As wide as the longest name. */
const NAME_WIDTH = 62;
const row = (name, ...cells) => name.padEnd(NAME_WIDTH) + cells.map((cell) => cell.padStart(10)).join('');

export const printHead = () => console.log(`\n${row('', 'measured', 'limit')}`);

export function print(line) {
  const text = (value) => (value === undefined ? '' : `${value.toFixed(line.digits)} ${line.unit}`);
  // As it is printed: 1.04 % is no more than 1.0 %.
  const isOver = line.limit !== undefined && Number(line.value.toFixed(line.digits)) > line.limit;
  // A busy machine makes times worse, but not sizes.
  if (isOver && line.unit === 'kB') process.exitCode = 1;
  console.log(`${row(line.name, text(line.value), text(line.limit))}${isOver ? '  over' : ''}`);
}
