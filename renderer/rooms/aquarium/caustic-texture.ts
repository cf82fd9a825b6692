import { DataTexture, LinearFilter, LinearMipmapLinearFilter, RepeatWrapping, RGBAFormat } from "three";
import { lehmerRandom } from "@/renderer/gpu/kit/seeded-random";

const SIZE = 256;
const CELLS = 7;
/** By how much red and blue lie beside green, in cells: light breaks into colours at the edges of the net. */
const FRINGE = 0.012 * CELLS;

type Point = readonly [x: number, y: number];

/** The net of light that waves throw on the ground. It repeats both ways, and is the same every time. */
export function createCausticTexture(): DataTexture {
  const points = scatterPoints();
  const pixels = new Uint8Array(4 * SIZE * SIZE);
  for (let row = 0; row < SIZE; row++) {
    for (let column = 0; column < SIZE; column++) {
      const [x, y] = [(column / SIZE) * CELLS, (row / SIZE) * CELLS];
      const at = 4 * (row * SIZE + column);
      pixels[at] = Math.round(255 * netAt(points, x + FRINGE, y + FRINGE / 2));
      pixels[at + 1] = Math.round(255 * netAt(points, x, y));
      pixels[at + 2] = Math.round(255 * netAt(points, x - FRINGE, y - FRINGE / 2));
      pixels[at + 3] = 255;
    }
  }
  const texture = new DataTexture(pixels, SIZE, SIZE, RGBAFormat);
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.magFilter = LinearFilter;
  texture.minFilter = LinearMipmapLinearFilter;
  texture.generateMipmaps = true;
  texture.needsUpdate = true;
  return texture;
}

/** One in each cell, row by row. */
function scatterPoints(): readonly Point[] {
  const random = lehmerRandom(7);
  return Array.from({ length: CELLS * CELLS }, (_, index) => {
    const x = (index % CELLS) + 0.15 + 0.7 * random();
    return [x, Math.floor(index / CELLS) + 0.15 + 0.7 * random()];
  });
}

/** Brightest where two points are equally near. Only squares are compared, which halves the time. */
function netAt(points: readonly Point[], x: number, y: number): number {
  let nearest = Number.POSITIVE_INFINITY;
  let second = Number.POSITIVE_INFINITY;
  for (let row = Math.floor(y) - 1; row <= Math.floor(y) + 1; row++) {
    for (let column = Math.floor(x) - 1; column <= Math.floor(x) + 1; column++) {
      const wrappedColumn = (column + CELLS) % CELLS;
      const wrappedRow = (row + CELLS) % CELLS;
      const [pointX, pointY] = points[wrappedRow * CELLS + wrappedColumn] as Point;
      const away = (pointX + column - wrappedColumn - x) ** 2 + (pointY + row - wrappedRow - y) ** 2;
      second = Math.min(second, Math.max(nearest, away));
      nearest = Math.min(nearest, away);
    }
  }
  const edge = Math.sqrt(second) - Math.sqrt(nearest);
  return 0.85 * Math.exp(-9 * edge) + 0.15 * Math.exp(-2.6 * edge);
}
