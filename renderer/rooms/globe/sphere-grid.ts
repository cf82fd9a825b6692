import { BufferAttribute, BufferGeometry, Vector3 } from "three";
import { placeVector } from "./planet-places";

/** Whether a cell is there, by how far its corners lie from the radius 1. */
type CellTest = (southWest: number, southEast: number, northEast: number, northWest: number) => boolean;

/** A ball over a grid of longitudes and latitudes, from the south pole up. Its texture coordinates are the grid's. */
export function sphereGrid(
  columns: number,
  rows: number,
  radiusAt: (direction: Vector3) => number,
  hasCell: CellTest = () => true,
): BufferGeometry {
  const across = columns + 1;
  const count = across * (rows + 1);
  const positions = new Float32Array(3 * count);
  const offsets = new Float32Array(count);
  const grid = new Float32Array(2 * count);
  const point = new Vector3();
  for (let row = 0, index = 0; row <= rows; row++) {
    for (let column = 0; column < across; column++, index++) {
      placeVector(-90 + (180 * row) / rows, -180 + (360 * column) / columns, point);
      const radius = radiusAt(point);
      offsets[index] = radius - 1;
      point.multiplyScalar(radius).toArray(positions, 3 * index);
      grid[2 * index] = column / columns;
      grid[2 * index + 1] = row / rows;
    }
  }

  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(positions, 3));
  geometry.setAttribute("normal", new BufferAttribute(normalsOf(positions, columns, rows), 3));
  geometry.setAttribute("uv", new BufferAttribute(grid, 2));

  const corners: number[] = [];
  const offsetAt = (index: number) => offsets[index] ?? 0;
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const southWest = row * across + column;
      const [southEast, northEast, northWest] = [southWest + 1, southWest + across + 1, southWest + across];
      if (hasCell(offsetAt(southWest), offsetAt(southEast), offsetAt(northEast), offsetAt(northWest))) {
        corners.push(southWest, southEast, northEast, southWest, northEast, northWest);
      }
    }
  }
  geometry.setIndex(new BufferAttribute(Uint32Array.from(corners), 1));
  return geometry;
}

function normalsOf(positions: Float32Array, columns: number, rows: number): Float32Array {
  const across = columns + 1;
  const normals = new Float32Array(positions.length);
  const [east, north, other] = [new Vector3(), new Vector3(), new Vector3()];
  const read = (out: Vector3, column: number, row: number) =>
    // The last column is the first one again.
    out.fromArray(positions, 3 * (row * across + ((column + columns) % columns)));
  for (let row = 0; row <= rows; row++) {
    for (let column = 0; column < across; column++) {
      if (row === 0 || row === rows) {
        east.set(0, row === 0 ? -1 : 1, 0);
      } else {
        read(east, column + 1, row).sub(read(other, column - 1, row));
        read(north, column, row + 1).sub(read(other, column, row - 1));
        east.cross(north).normalize();
      }
      east.toArray(normals, 3 * (row * across + column));
    }
  }
  return normals;
}
