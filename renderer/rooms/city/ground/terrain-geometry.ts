import { BufferAttribute, BufferGeometry } from "three";
import type { StagedWork } from "@/renderer/rooms/city/build-stages";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";

/** Heights in art pixels on a square grid: `side` of them each way, `step` per map unit. */
export type HeightGrid = Readonly<{ heights: Float32Array; side: number; step: number }>;

/** How far the surface may lie off the grid's heights, in art pixels. */
const TOLERANCE = 0.12;

/**
 * A surface through the grid's heights, with few triangles where the land is even and all of them at a shore. The sea's
 * floor, below 0, is left out.
 *
 * Square tiles are cut along a diagonal, and a triangle is cut in two, from its right angle to the middle of its long side,
 * for as long as that side passes too far from the ground. Both neighbours of a side decide alike, so no gap opens.
 */
export function* terrainGeometry({ heights, side, step }: HeightGrid): StagedWork<BufferGeometry> {
  // The largest power of two that the grid's cells can be shared out in.
  const tile = (side - 1) & -(side - 1);
  const faults = yield* measureFaults(heights, side, tile);
  const corners: number[] = [];
  const triangles: number[] = [];
  /** Each place's vertex + 1. */
  const vertices = new Uint32Array(side * side);

  const vertexAt = (place: number): number => {
    const known = vertices[place] ?? 0;
    if (known > 0) return known - 1;
    const vertex = corners.length / 3;
    corners.push((place % side) / step, worldHeight(heights[place] ?? 0), Math.floor(place / side) / step);
    vertices[place] = vertex + 1;
    return vertex;
  };
  /** `a` and `b` end the long side. */
  const cover = (a: number, b: number, c: number, cuts: number): void => {
    const middle = (a + b) / 2;
    if (cuts > 0 && (faults[middle] ?? 0) > TOLERANCE) {
      cover(c, a, middle, cuts - 1);
      cover(b, c, middle, cuts - 1);
    } else if (Math.max(heights[a] ?? 0, heights[b] ?? 0, heights[c] ?? 0) > 0) {
      triangles.push(vertexAt(a), vertexAt(b), vertexAt(c));
    }
  };

  const cuts = 2 * Math.log2(tile);
  for (let row = 0; row < side - 1; row += tile) {
    for (let column = 0; column < side - 1; column += tile) {
      const northWest = row * side + column;
      const [northEast, southWest] = [northWest + tile, northWest + tile * side];
      const southEast = southWest + tile;
      if (isEven(column, row, tile)) {
        cover(northWest, southEast, northEast, cuts);
        cover(southEast, northWest, southWest, cuts);
      } else {
        cover(southWest, northEast, northWest, cuts);
        cover(northEast, southWest, southEast, cuts);
      }
      yield;
    }
  }
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(new Float32Array(corners), 3));
  geometry.setIndex(new BufferAttribute(new Uint32Array(triangles), 1));
  return geometry;
}

/**
 * How far off the ground a long side passes at its middle, or any side that could only be cut after it. Each place of the
 * grid is the middle of one long side. At the grid's edge this also reads faults from the far side, which is harmless: it
 * can only add a triangle.
 */
function* measureFaults(heights: Float32Array, side: number, tile: number): StagedWork<Float32Array> {
  const faults = new Float32Array(heights.length);
  const measure = (place: number, toEnd: number): number =>
    Math.abs(((heights[place - toEnd] ?? 0) + (heights[place + toEnd] ?? 0)) / 2 - (heights[place] ?? 0));
  /** The largest fault at four places around: one to each side, or two above and two below. */
  const around = (place: number, one: number, other: number): number =>
    Math.max(
      faults[place - one] ?? 0,
      faults[place + one] ?? 0,
      faults[place - other] ?? 0,
      faults[place + other] ?? 0,
    );

  /** Sides that run along the grid. */
  const measureStraight = (row: number, half: number): void => {
    const quarter = half / 2;
    const runsDown = (row / half) % 2 === 1;
    const toEnd = runsDown ? half * side : half;
    for (let column = runsDown ? 0 : half; column < side; column += 2 * half) {
      const place = row * side + column;
      const next = half === 1 ? 0 : around(place, quarter * side + quarter, quarter * side - quarter);
      faults[place] = Math.max(measure(place, toEnd), next);
    }
  };
  /** The diagonals of the squares between them. */
  const measureSlanted = (row: number, half: number): void => {
    for (let column = half; column < side; column += 2 * half) {
      const place = row * side + column;
      const toEnd = isEven(column - half, row - half, 2 * half) ? half * side + half : half * side - half;
      faults[place] = Math.max(measure(place, toEnd), around(place, half, half * side));
    }
  };

  for (let half = 1; half < tile; half *= 2) {
    for (let row = 0; row < side; row += half) {
      measureStraight(row, half);
      yield;
    }
    for (let row = half; row < side; row += 2 * half) {
      measureSlanted(row, half);
      yield;
    }
  }
  return faults;
}

/** Whether a square's diagonal runs from its north-western corner: squares of one size take turns. */
const isEven = (column: number, row: number, size: number): boolean => ((column + row) / size) % 2 === 0;
