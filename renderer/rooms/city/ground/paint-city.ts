/*
 * Paints the whole city's map once, one colour number for each texel, pausing after every row so
 * that the work can be spread out. A land texel takes its street's colour if the plan has a street
 * there, or else that of the shore or the open ground. The random shares are seeded, so the same
 * plan gives the same picture each time.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { StagedWork } from "@/renderer/rooms/city/build-stages";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { GroundKind, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { baseColour, GROUND_COLOURS, packColour, pick, STREET_ALPHA, shoreColour } from "./ground-colours";
import type { GroundPalette } from "./ground-palette";
import { districtBeside, type LandMask, MAP_SIDE, MAP_TEXELS } from "./land-mask";

/** The whole city from afar, row by row in colour numbers. Streets are plain bands, and water stays empty. */
export function* paintCity(
  plan: CityPlan,
  isLand: LandMask,
  palette: GroundPalette,
): StagedWork<Uint8Array<ArrayBuffer>> {
  const numbers = new Uint8Array(MAP_SIDE * MAP_SIDE);
  const random = seededRandom(hashText("san francisco ground"));
  const paintRow = (row: number): void => {
    for (let column = 0; column < MAP_SIDE; column++) {
      if (!isLand(column, row)) continue;
      const index = row * MAP_SIDE + column;
      // Drawn for land only and in reading order, so a change to the coast or to this loop's order
      // shifts the shares of all texels after it.
      const share = random();
      // Holds the street's kind + 1, and 0 where there is no street.
      const street = plan.streets[index] ?? 0;
      const colour =
        street > 0
          ? packColour(
              streetColour((street - 1) as StreetKind, column + row, share),
              STREET_ALPHA[street - 1],
            )
          : packColour(openColour(plan, isLand, column, row, share));
      numbers[index] = palette.index(colour);
    }
  };
  for (let row = 0; row < MAP_SIDE; row++) {
    paintRow(row);
    yield;
  }
  return numbers;
}

/** Beside the streets. */
function openColour(plan: CityPlan, isLand: LandMask, column: number, row: number, share: number): number {
  const x = (column + 0.5) / MAP_TEXELS;
  const z = (row + 0.5) / MAP_TEXELS;
  const isShore =
    !isLand(column + 1, row) ||
    !isLand(column - 1, row) ||
    !isLand(column, row + 1) ||
    !isLand(column, row - 1);
  if (isShore) return shoreColour(districtBeside(plan, x, z), x, share);
  const kind = plan.groundAt(x, z);
  // The height is looked up for scrub alone; other kinds get 0.
  const height = kind === GroundKind.Scrub ? plan.heightAt(x, z) : 0;
  return baseColour(kind, plan.districtAt(x, z), height, share);
}

/** `diagonal` counts the texels along lines that cross the street whichever way it runs. */
function streetColour(kind: StreetKind, diagonal: number, share: number): number {
  switch (kind) {
    case StreetKind.Freeway:
      // On a street along a row or a column, every sixth texel can carry the line, and a share of
      // 0.6 or more leaves it out.
      return diagonal % 6 === 0 && share < 0.6 ? GROUND_COLOURS.freewayLine[0] : GROUND_COLOURS.freeway[0];
    case StreetKind.Ramp:
      return GROUND_COLOURS.ramp[0];
    case StreetKind.Major:
      return pick(GROUND_COLOURS.major, share);
    case StreetKind.Collector:
      return GROUND_COLOURS.collector[0];
    case StreetKind.Street:
      return pick(GROUND_COLOURS.street, share);
    case StreetKind.Footpath:
      // Every other texel shows the yard beneath, which makes a dotted line.
      return diagonal % 2 === 0 ? GROUND_COLOURS.footpath[0] : pick(GROUND_COLOURS.yard, share);
    case StreetKind.ParkRoad:
      return GROUND_COLOURS.parkRoad[0];
  }
}
