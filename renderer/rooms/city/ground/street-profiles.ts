import { metresToUnits } from "@/renderer/rooms/city/city-places";
import { STREET_LAYOUT, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import { FINE_TEXELS } from "./fine-grid";

export const metresToTexels = (metres: number): number => metresToUnits(metres) * FINE_TEXELS;

/** A street's cross-section in fine texels, from its middle to one side. */
export type StreetProfile = Readonly<{
  /** Where the road ends. */
  half: number;
  /** Where the sidewalk ends. */
  outer: number;
  /** How wide the line or strip in the middle is. */
  middle: number;
  /** Where the dashed lines between lanes lie. */
  lanes: readonly number[];
}>;

/** By `StreetKind`. */
export const STREET_PROFILES: readonly StreetProfile[] = STREET_LAYOUT.map(({ road, sidewalk }, kind) => {
  const half = metresToTexels(road) / 2;
  const walk = metresToTexels(sidewalk);
  const middle = kind === StreetKind.Major || kind === StreetKind.Freeway ? 0.5 : 0;
  // A lane needs two texels, or its lines would cover it.
  const lanes = Math.floor((half - middle + 1) / 2);
  const widthOf = (): number => {
    if (road === 0) return Math.max(walk / 2, 0.5);
    return half + (walk > 0 ? Math.max(walk, 1) : 0);
  };
  return {
    half,
    outer: widthOf(),
    middle,
    lanes: Array.from(
      { length: Math.max(0, lanes - 1) },
      (_, index) => middle + ((half - middle) * (index + 1)) / lanes,
    ),
  };
});
