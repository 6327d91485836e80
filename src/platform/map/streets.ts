/** A point of the map in pixels at the map's one zoom. */
export interface MapPoint {
  x: number;
  y: number;
}

const BLOCK = 260;
/** Streets rarely run exactly north. */
const TILT = 0.22;
const colors = { ground: '#F6F4EF', park: '#DCEBCB', building: '#EBE7DE', edge: '#E2DDD1', road: '#FFFFFF' };

/** A number from 0 to 1 that is always the same for the same place. */
function chance(i: number, j: number, kind: number) {
  const value = Math.sin(i * 127.1 + j * 311.7 + kind * 74.7) * 43758.5453;
  return value - Math.floor(value);
}

/** Where the street with this number lies. */
const street = (index: number, kind: number) => (index + (chance(index, 0, kind) - 0.5) * 0.4) * BLOCK;

function paintBuildings(
  pen: CanvasRenderingContext2D,
  corner: MapPoint,
  end: MapPoint,
  i: number,
  j: number,
) {
  pen.fillStyle = colors.building;
  const [columns, rows] = [2 + Math.floor(chance(i, j, 5) * 2), 2 + Math.floor(chance(i, j, 6) * 2)];
  const [width, height] = [(end.x - corner.x) / columns, (end.y - corner.y) / rows];
  for (let column = 0; column < columns; column++)
    for (let row = 0; row < rows; row++) {
      const size = 0.5 + chance(i * 9 + column, j * 9 + row, 7) * 0.3;
      pen.fillRect(
        corner.x + (column + (1 - size) / 2) * width,
        corner.y + (row + (1 - size) / 2) * height,
        size * width,
        size * height,
      );
    }
}

/** Draws invented streets, houses and parks around a point: the same ones each time. */
export function paintStreets(pen: CanvasRenderingContext2D, center: MapPoint, width: number, height: number) {
  pen.fillStyle = colors.ground;
  pen.fillRect(0, 0, width, height);
  pen.save();
  pen.translate(width / 2, height / 2);
  pen.rotate(TILT);
  // The middle of the view on the streets' own grid.
  const x = center.x * Math.cos(TILT) + center.y * Math.sin(TILT);
  const y = center.y * Math.cos(TILT) - center.x * Math.sin(TILT);
  const reach = Math.hypot(width, height) / 2;
  const first = { i: Math.floor((x - reach) / BLOCK) - 1, j: Math.floor((y - reach) / BLOCK) - 1 };
  const last = { i: Math.ceil((x + reach) / BLOCK) + 1, j: Math.ceil((y + reach) / BLOCK) + 1 };

  for (let i = first.i; i < last.i; i++)
    for (let j = first.j; j < last.j; j++) {
      const corner = { x: street(i, 1) - x, y: street(j, 2) - y };
      const end = { x: street(i + 1, 1) - x, y: street(j + 1, 2) - y };
      if (chance(i, j, 3) < 0.14) {
        pen.fillStyle = colors.park;
        pen.fillRect(corner.x, corner.y, end.x - corner.x, end.y - corner.y);
      } else paintBuildings(pen, corner, end, i, j);
    }

  for (const isEdge of [true, false]) {
    pen.fillStyle = isEdge ? colors.edge : colors.road;
    const widthOf = (index: number) => (index % 3 === 0 ? 18 : 9) + (isEdge ? 2 : 0);
    for (let i = first.i; i <= last.i; i++)
      pen.fillRect(street(i, 1) - x - widthOf(i) / 2, -reach, widthOf(i), 2 * reach);
    for (let j = first.j; j <= last.j; j++)
      pen.fillRect(-reach, street(j, 2) - y - widthOf(j) / 2, 2 * reach, widthOf(j));
  }
  pen.restore();
}
