import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { type FigureKit, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";

/** `spots` lie here and there on the top. */
export type RockColours = Readonly<{ south: number; rest: number; top: number; spots?: number }>;

/** From its middle to its sides in map units, and from which height to which one it reaches. */
export type RockSize = Readonly<{ halfX: number; halfZ: number; foot: number; top: number }>;

const SIDES = 7;
/** From the foot to the shoulder: shares of the rock's width and height. */
const OUTLINE = [
  [1, 0],
  [0.94, 0.55],
  [0.6, 0.88],
] as const;

/** A broken stone. No two are alike, and they are the same at every opening. */
export function addRock(
  kit: FigureKit,
  x: number,
  z: number,
  { halfX, halfZ, foot, top }: RockSize,
  colours: RockColours,
): void {
  const random = seededRandom(Math.round(997 * x + 7919 * z));
  const turn = random();
  const rings = OUTLINE.map(([width, height]) =>
    Array.from({ length: SIDES }, (_, side): Corner => {
      const angle = ((side + turn + 0.5 * random()) / SIDES) * 2 * Math.PI;
      const reach = width * (0.95 + 0.25 * random());
      const rise = height * (0.8 + 0.25 * random());
      return [
        x + Math.cos(angle) * reach * halfX,
        foot + rise * (top - foot),
        z + Math.sin(angle) * reach * halfZ,
      ];
    }),
  );
  const summit = Array<Corner>(SIDES).fill([
    x + 0.3 * (random() - 0.5) * halfX,
    top,
    z + 0.3 * (random() - 0.5) * halfZ,
  ]);
  for (const [index, ring] of rings.entries()) {
    const above = rings[index + 1] ?? summit;
    ring.forEach((corner, side) => {
      const nextSide = (side + 1) % SIDES;
      const [next = corner, aboveNext = corner, aboveThis = corner] = [
        ring[nextSide],
        above[nextSide],
        above[side],
      ];
      const isSouth = (corner[2] + next[2]) / 2 - z > 0.3 * halfZ;
      let colour = isSouth ? colours.south : colours.rest;
      if (above === summit) colour = (side % 2 === 0 && colours.spots) || colours.top;
      kit.quad(next, corner, aboveThis, aboveNext, solidSurface(colour));
    });
  }
  // Narrower than the rock, whose own sides would lie in the dark otherwise.
  kit.shade(x - 0.4 * halfX, z - 0.4 * halfZ, x + 0.4 * halfX, z + 0.4 * halfZ, top);
}
