/*
 * Lays out the island's buildings and lamps from the bounds of its outline, so they move with the
 * shore. The landmarks hang on the south-western corner, and rows of housing fill the land north
 * and east of them. One height, taken near that corner, serves all the buildings. A seeded random
 * sequence decides the gaps, colours and lamps, so the order of the draws is part of the result.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type CityKit, Finish, type KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import type { IslandOutline } from "./island-outline";
import { pickColour, STEP, snap } from "./shores-grid";

/** Its shores run aslant, so whatever stands in rows along them keeps this far from the corners of its box. */
const SHORE_ROOM = 0.5;

const STONE: KitStyle = { colour: "#E8DDC4", finish: Finish.Windows, storey: 2, bay: 2 };
const HANGAR_WALLS: KitStyle = { colour: "#D8CFBA" };
const HANGAR_ROOF: KitStyle = { colour: "#8C8578" };
const HANGAR_DOOR: KitStyle = { colour: "#5C6670" };
const TOWERS: KitStyle = { colour: "#DDE3E2", finish: Finish.Glass, storey: 3, bay: 2 };
const TOWER_CAPS: KitStyle = { colour: "#B9BEC2" };
const HOUSING = ["#E9E2D2", "#DCCFB6", "#C8D0CC", "#E4C8AC"];
const HOUSING_ROOF: KitStyle = { colour: "#A0836C" };

/** The flat island of the old fair and the naval station. A causeway joins it to its neighbour. */
export function buildTreasureIsland(
  kit: CityKit,
  strands: StrandKit,
  plan: CityPlan,
  island: IslandOutline,
  neighbour: IslandOutline,
): void {
  // A fixed seed gives the same island each time. One draw more or less changes all that is drawn
  // after it.
  const random = seededRandom(hashText("treasure island"));
  const west = snap(island.x0) + SHORE_ROOM;
  const south = snap(island.z1) - SHORE_ROOM;
  // Never below 1, so the floor one lower, from which the walls start, is never below 0.
  const ground = Math.max(1, Math.round(plan.heightAt(west + 1, south - 1)));
  const floor = ground - 1;

  buildAdministration(kit, west + 0.5, south - 1.25, ground);
  // Two hangars, each 1.25 wide. The first ends at 3.125 from `west` and the next begins at 3.5,
  // which leaves a gap of 0.375.
  for (const x0 of [west + 1.875, west + 3.5]) {
    const [x1, z0, z1] = [x0 + 1.25, south - 1.75, south - 0.5];
    kit
      .box(x0, z0, floor, x1, z1, ground + 6, HANGAR_WALLS)
      .gable(x0, z0, ground + 6, x1, z1, ground + 8, "z", HANGAR_ROOF, HANGAR_WALLS)
      .box(x0 + 2 * STEP, z1, ground, x1 - 2 * STEP, z1 + 0.01, ground + 5, HANGAR_DOOR, false);
  }

  // Halfway up the island, counted from the inset southern edge.
  const middle = south - (island.z1 - island.z0) / 2;
  for (const [x, z, height] of [
    [west + 0.5, snap(middle), 16],
    [west + 1.25, snap(middle + 0.25), 11],
    [west + 0.5, south - 2.5, 9],
  ] as const) {
    const top = ground + height;
    kit.box(x, z, floor, x + 0.5, z + 0.5, top, TOWERS).box(x, z, top, x + 0.5, z + 0.5, top + 1, TOWER_CAPS);
  }

  // A row is 0.5 deep and starts north of `south` - 3.75, so it ends at least 1.5 short of the
  // hangars.
  for (let z = snap(island.z0 + 1); z < south - 3.75; z += 1.25) {
    // The towers reach to `west` + 1.75, so this leaves 0.25 between them and the first house.
    for (let x = west + 2; x < snap(island.x1) - 0.75; x += 1.5) {
      // Leaves about a quarter of the lots empty.
      if (random() < 0.25) continue;
      const colour = pickColour(HOUSING, random(), "#E9E2D2");
      // Tested after the colour is drawn, so a lot in the water uses up its number too and the
      // later ones keep theirs.
      if (!plan.isLand(x + 1, z) || !plan.isLand(x + 1, z + 0.5)) continue;
      kit
        .box(x, z, floor, x + 1, z + 0.5, ground + 3, { colour, finish: Finish.Windows, storey: 3, bay: 2 })
        .box(x, z, ground + 3, x + 1, z + 0.5, ground + 4, HOUSING_ROOF);
    }
  }

  const causeway = snap(neighbour.x0 + 0.75);
  // Runs half a unit past the neighbour's northern edge, so the road meets land. It takes the
  // neighbour to lie to the south.
  const causewayEnd = snap(neighbour.z0) + 0.5;
  kit.box(causeway, south - 0.25, -1, causeway + 3 * STEP, causewayEnd, 1, { colour: "#8E8A80" });

  // A line of lamps 0.125 west of the nearest buildings and 2 above the ground.
  for (let z = island.z0 + 1; z < south - 0.5; z += 0.75) {
    strands.light([west + 0.375, ground + 2, z], LampKind.Warm, 0xffdca0, random());
  }
}

/** It was to be the terminal of an airport, and has its control tower. */
function buildAdministration(kit: CityKit, x0: number, z0: number, ground: number): void {
  // The upper storey is set in by 3 steps at both sides and 1 at the back but is flush in front.
  // Its window stands 0.004 proud of that wall, since two faces in one plane would flicker.
  const [x1, z1] = [x0 + 1, z0 + 0.5];
  const [upperX0, upperX1] = [x0 + 3 * STEP, x1 - 3 * STEP];
  kit
    .box(x0, z0, ground - 1, x1, z1, ground + 4, STONE)
    .box(upperX0, z0 + STEP, ground + 4, upperX1, z1, ground + 8, STONE)
    .box(upperX0, z1, ground + 5, upperX1, z1 + 0.004, ground + 7, { colour: "#8E9AA6" }, false);
}
