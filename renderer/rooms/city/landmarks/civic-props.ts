/*
 * Lists the plants, lamps, people and lanterns around the civic landmarks as flat placements of a
 * sprite key and a map position. Props inside a quad are written as shares of its sides and turned
 * into map points, and those along a street as shares of the way between its ends. Moving a place
 * therefore takes its props along.
 */
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { PropPlacement } from "@/renderer/rooms/city/sprites/place-props";
import { type Quad, quadPoint } from "@/renderer/rooms/city/sprites/quads";
import { CIVIC_PLAZA, LANTERN_STREET, PALM_ROW, PARK, SQUARE } from "./civic-places";

type Prop = PropPlacement[0];

/**
 * Takes the quad first and returns a mapper, so that one list of entries can go through `map`. An
 * entry without a fourth value leaves the mirroring undefined.
 */
const inQuad =
  (quad: Quad) =>
  ([key, u, v, isMirrored]: readonly [Prop, number, number, boolean?]): PropPlacement => {
    const { x, z } = quadPoint(quad, u, v);
    return [key, x, z, isMirrored];
  };

const between = ({ from, to }: Readonly<{ from: CityPoint; to: CityPoint }>, share: number): CityPoint => ({
  x: from.x + (to.x - from.x) * share,
  z: from.z + (to.z - from.z) * share,
});

/**
 * Has to be at least two, since the spacing divides by one less.
 */
const PALMS = 9;

/** The trees, lamps and people of the plaza, the square, the park and two streets. */
export const CIVIC_PROPS: readonly PropPlacement[] = [
  ...[0.06, 0.96]
    .flatMap((v) => [0.1, 0.35, 0.65, 0.9].map((u) => ["plane", u, v] as const))
    .map(inQuad(CIVIC_PLAZA)),
  inQuad(CIVIC_PLAZA)(["lamp", 0.48, 0.5]),
  ...(
    [
      ["palm", 0.05, 0.1],
      ["palm", 0.95, 0.1],
      ["palm", 0.05, 0.95],
      ["palm", 0.95, 0.95],
      ["umbrella", 0.85, 0.5],
      ["standerPink", 0.3, 0.6],
    ] as const
  ).map(inQuad(SQUARE)),
  ...Array.from({ length: PALMS }, (_, palm): PropPlacement => {
    // Nine palms leave eight gaps, so the shares run from 0 to 1 and both ends of the row get a
    // palm, about 0.37 map units apart.
    const { x, z } = between(PALM_ROW, palm / (PALMS - 1));
    return ["palm", x, z];
  }),
  ...(
    [
      ["palm", 0.05, 0.05],
      ["palm", 0.05, 0.5],
      ["palm", 0.95, 0.55],
      ["cypress", 0.08, 0.95],
      ["blanketRed", 0.25, 0.55],
      ["blanketBlue", 0.45, 0.62],
      ["blanketYellow", 0.65, 0.55],
      ["lounger", 0.35, 0.7, true],
      ["sitter", 0.55, 0.48],
      ["sitterBlue", 0.75, 0.68],
      ["stander", 0.3, 0.42],
      ["standerGreen", 0.6, 0.78],
      ["dog", 0.5, 0.36],
    ] as const
  ).map(inQuad(PARK)),
  ...[0.15, 0.35, 0.55, 0.75, 0.95].flatMap((share) => {
    const { x, z } = between(LANTERN_STREET, share);
    // Three lanterns side by side at each share, spread along x alone. That crosses the street
    // because it runs nearly along z.
    return [-0.05, 0, 0.05].map((aside): PropPlacement => ["lantern", x + aside, z, false, 6]);
  }),
];
