import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintBox } from "@/renderer/rooms/city/ground/paint-box";
import { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";

/** The open field by the shore, next to the real palace's crowded block. The lagoon's middle is the design's origin. */
export const PALACE_PLACEMENT = new DesignPlacement({ x: 0, z: 0 }, { x: 68.4, z: 68.1 }, 0.35);

export const LAGOON = { x: 0, z: 0, rx: 1.25, rz: 1.02 } as const;
export const LAGOON_COLOUR = 0x4f8fa6;

/** The shore, a little uneven. */
export const lagoonOutline: readonly (readonly [x: number, z: number])[] = Array.from(
  { length: 28 },
  (_, point) => {
    const angle = (2 * Math.PI * point) / 28;
    const reach = 0.99 + 0.03 * Math.sin(3 * angle + 1);
    return [LAGOON.x + Math.cos(angle) * LAGOON.rx * reach, LAGOON.z + Math.sin(angle) * LAGOON.rz * reach];
  },
);

/** How far the walk under the colonnade runs from the lagoon's middle. */
export const WALK_RING = 2;

/** What the design paints, from corner to corner. */
const LAGOON_PAINT_BOX = [-2.45, -2.45, 2.45, 2.45] as const;

export const PALACE_SITE = PALACE_PLACEMENT.rect(...LAGOON_PAINT_BOX);

/** In design heights: level, and nowhere below the shore. */
export const lagoonLevel = (plan: Pick<CityPlan, "heightAt">): number =>
  Math.ceil(Math.max(...lagoonOutline.map(([x, z]) => PALACE_PLACEMENT.ground(plan, x, z)))) + 0.25;

/** The lagoon among its reeds, the path round it and the colonnade's walk. */
export function paintPalaceGrounds(painter: GroundPainter): void {
  paintBox(painter, PALACE_SITE, (x, z, column, row) => {
    const place = PALACE_PLACEMENT.design(x, z);
    return groundColour(place.x - LAGOON.x, place.z - LAGOON.z, column + row);
  });
}

function groundColour(dx: number, dz: number, texel: number): number | undefined {
  const shores = Math.hypot(dx / LAGOON.rx, dz / LAGOON.rz);
  if (shores < 1.02) return LAGOON_COLOUR;
  if (shores < 1.3) return texel % 3 === 0 ? 0x5a8a3e : 0x6e9a48;
  if (shores < 1.6) return 0xd8c8a0;
  const isWalk = shores < 3 && Math.abs(Math.hypot(dx, dz) - WALK_RING) < 0.4;
  return isWalk ? 0xd4c6a6 : undefined;
}
