/*
 * Builds a ball-shaped mesh whose radius may differ at each corner, and can leave cells out. It
 * first places the corners row by row, then derives normals from the finished positions, and last
 * asks hasCell which cells get triangles. Corners of cells left out stay in the buffers, so
 * numbering and normals don't depend on the test.
 */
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
  // The meridian at 180 degrees has its corners twice, so that the texture can end at 1 there and
  // start again at 0. A grid of 24 by 12 has 25 * 13 = 325 corners.
  const across = columns + 1;
  const count = across * (rows + 1);
  const positions = new Float32Array(3 * count);
  const offsets = new Float32Array(count);
  const grid = new Float32Array(2 * count);
  const point = new Vector3();
  for (let row = 0, index = 0; row <= rows; row++) {
    for (let column = 0; column < across; column++, index++) {
      placeVector(-90 + (180 * row) / rows, -180 + (360 * column) / columns, point);
      // `point` is used again for the next corner, so radiusAt must neither keep nor change it.
      const radius = radiusAt(point);
      offsets[index] = radius - 1;
      positions[3 * index] = point.x * radius;
      positions[3 * index + 1] = point.y * radius;
      positions[3 * index + 2] = point.z * radius;
      grid[2 * index] = column / columns;
      grid[2 * index + 1] = row / rows;
    }
  }

  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(positions, 3));
  geometry.setAttribute("normal", new BufferAttribute(normalsOf(positions, columns, rows), 3));
  geometry.setAttribute("uv", new BufferAttribute(grid, 2));

  // Room for every cell, at two triangles each. Only the part in use goes into the index.
  const corners = new Uint32Array(6 * columns * rows);
  let used = 0;
  const offsetAt = (index: number) => offsets[index] ?? 0;
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const southWest = row * across + column;
      const southEast = southWest + 1;
      const northWest = southWest + across;
      const northEast = northWest + 1;
      if (!hasCell(offsetAt(southWest), offsetAt(southEast), offsetAt(northEast), offsetAt(northWest))) {
        continue;
      }
      // Both triangles run counterclockwise seen from outside. At a pole two corners of the cell
      // coincide, so one of its triangles has no area.
      corners[used++] = southWest;
      corners[used++] = southEast;
      corners[used++] = northEast;
      corners[used++] = southWest;
      corners[used++] = northEast;
      corners[used++] = northWest;
    }
  }
  geometry.setIndex(new BufferAttribute(corners.slice(0, used), 1));
  return geometry;
}

/**
 * Takes the normal from the lines between a corner's neighbours, west to east and south to north,
 * so hills tilt it. East cross north points outward; the other order would turn the light inside
 * out.
 */
function normalsOf(positions: Float32Array, columns: number, rows: number): Float32Array {
  const across = columns + 1;
  const normals = new Float32Array(positions.length);
  const east = new Vector3();
  const north = new Vector3();
  /** From one corner to another. */
  const between = (out: Vector3, from: number, to: number) =>
    out.set(
      (positions[3 * to] ?? 0) - (positions[3 * from] ?? 0),
      (positions[3 * to + 1] ?? 0) - (positions[3 * from + 1] ?? 0),
      (positions[3 * to + 2] ?? 0) - (positions[3 * from + 2] ?? 0),
    );
  for (let row = 0; row <= rows; row++) {
    for (let column = 0; column < across; column++) {
      const here = row * across + column;
      // At a pole the corners of the row share one direction, so there is no line from west to
      // east to measure. Straight down or up is used instead.
      if (row === 0 || row === rows) {
        east.set(0, row === 0 ? -1 : 1, 0);
      } else {
        // The last column is the first one again.
        const west = column === 0 ? here + columns - 1 : here - 1;
        // With 24 columns, column 0 looks west to column 23 and column 24 looks east to column 1.
        // Both copies of a seam corner thus get the same normal, and no edge shows in the light.
        between(east, west, column === columns ? here - columns + 1 : here + 1);
        between(north, here - across, here + across);
        east.cross(north).normalize();
      }
      normals[3 * here] = east.x;
      normals[3 * here + 1] = east.y;
      normals[3 * here + 2] = east.z;
    }
  }
  return normals;
}
