import { lehmerRandom } from "@/renderer/gpu/kit/seeded-random";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { POOL, POOL_SQUARE } from "./waterfront-places";

const PAVING = [0xb9684c, 0xc2745a, 0xb0614a, 0xcb8266, 0xbf7052];
const WATER = 0x6fa8c8;
const RIM = 0xe2dccc;
const RIM_WIDTH = 0.05;

/** Bricks, and a round pool. The colours are drawn anew for each map that is painted. */
export function paintPoolSquare({ texels, put }: GroundPainter): void {
  const draw = lehmerRandom(11);
  const { x0, z0, x1, z1 } = POOL_SQUARE;
  for (let row = Math.floor(z0 * texels); row < z1 * texels; row++) {
    for (let column = Math.floor(x0 * texels); column < x1 * texels; column++) {
      // Under the pool too, so that the pool's shape doesn't change the pattern beside it.
      const brick = PAVING[Math.floor(draw() * PAVING.length)] ?? RIM;
      const reach = Math.hypot((column + 0.5) / texels - POOL.x, (row + 0.5) / texels - POOL.z);
      const pool = reach > POOL.radius - RIM_WIDTH ? RIM : WATER;
      put(column, row, reach <= POOL.radius ? pool : brick);
    }
  }
}
