/*
 * Puts the island's buildings together from boxes, cylinders, lines and lamps. Each exported
 * function appends its shapes to the `CityKit` handed in, and its thin lines and lights to the
 * `StrandKit`, so all of them have to run before those kits are built. Places are in map units,
 * laid out in blocks, and heights in art pixels. Buildings up on the rock take their ground from
 * `islandHeight` or stand on a footing, while the landing has fixed heights above the sea.
 */
import type { CityBox } from "@/renderer/rooms/city/city-places";
import { type CityKit, Finish, type KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { measureFooting } from "@/renderer/rooms/city/kit/footing";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { BLOCK, islandHeight, YARD } from "./alcatraz-rock";

/** The lighthouse's north-western corner. */
const LIGHTHOUSE = { x: 83.375, z: 54.625 } as const;
/**
 * The lamp room reaches from 25 up to here, and its cap from here to 28, counted from the sea and
 * not from the rock.
 */
const LANTERN_TOP = 27;
/** The middle of its light, with the height in art pixels. */
export const LANTERN = { x: LIGHTHOUSE.x + BLOCK, z: LIGHTHOUSE.z + BLOCK, height: LANTERN_TOP } as const;

const LIGHTHOUSE_WALL: KitStyle = { colour: "#F0ECDF" };
const WALL: KitStyle = { colour: "#C9BFA8" };
const ROOF: KitStyle = { colour: "#9A9284" };
const QUAY: KitStyle = { colour: "#B5AC98" };
const LAMP_COLOUR = "#FFF4D0";

/** The long prison on the summit, with skylights along its roof. */
export function addPrison(kit: CityKit): void {
  const [x0, z0, x1, z1] = [81.875, 54.25, 83.125, 54.75];
  // One block speaks for the whole prison, as the rock under it is level at digit `a`, which is
  // 10. The walls run from 9, a pixel inside the rock, to 16, the roof to 17 and the skylights to
  // 18.
  const ground = islandHeight(x0, z0);
  const wall: KitStyle = { colour: "#EBDFC6", finish: Finish.Windows, storey: 3, bay: 2 };
  kit
    .box(x0, z0, ground - 1, x1, z1, ground + 6, wall)
    .box(x0, z0, ground + 6, x1, z1, ground + 7, ROOF)
    .box(x0 + BLOCK, z0 + BLOCK, ground + 7, x1 - BLOCK, z1 - BLOCK, ground + 8, { colour: "#7E97A6" });
}

export function addLighthouse(kit: CityKit, strands: StrandKit): void {
  const { x, z } = LIGHTHOUSE;
  const [x1, z1] = [x + 2 * BLOCK, z + 2 * BLOCK];
  const rim = BLOCK / 2;
  const around: CityBox = { x0: x - rim, z0: z - rim, x1: x1 + rim, z1: z1 + rim };
  // Only the foot follows the rock. The parts above are fixed, so `foot` has to stay below 24.
  const foot = addFooting(kit, around, 2, LIGHTHOUSE_WALL);
  kit
    .box(x, z, foot, x1, z1, 24, LIGHTHOUSE_WALL)
    .box(around.x0, around.z0, 24, around.x1, around.z1, 25, { colour: "#5A5A60" })
    .box(x, z, 25, x1, z1, LANTERN_TOP, { colour: "#FFE9AE", finish: Finish.Lamp })
    .box(x, z, LANTERN_TOP, x1, z1, 28, { colour: "#3E3E44" });
  // Halfway up the lamp room, and 0.02 outside its southern and eastern faces, or the box would
  // hide them.
  strands
    .light([x + BLOCK, 26, z1 + 0.02], LampKind.Lighthouse, LAMP_COLOUR)
    .light([x1 + 0.02, 26, z + BLOCK], LampKind.Lighthouse, LAMP_COLOUR);
}

export function addYard(kit: CityKit): void {
  const { x0, z0, x1, z1 } = YARD;
  // `forEachBlock` leaves the yard's rock one pixel lower than its digit. The digit is 8 here, so
  // the rock ends at 7 and the floor from 7 to 8 fills the gap.
  const ground = islandHeight((x0 + x1) / 2, z0 + BLOCK);
  kit
    .box(x0, z0, ground - 1, x1, z1, ground, { colour: "#5E5A4E" })
    .box(x0, z0, ground, x1, z0 + BLOCK, ground + 4, WALL)
    .box(x0, z1 - BLOCK, ground, x1, z1, ground + 3, WALL)
    .box(x0, z0, ground, x0 + BLOCK, z1, ground + 4, WALL)
    .box(x1 - BLOCK, z0, ground, x1, z1, ground + 2, WALL);
}

export function addWaterTower(kit: CityKit, strands: StrandKit): void {
  const [x, z] = [80.75, 54.625];
  const [middleX, middleZ] = [x + 2 * BLOCK, z + 2 * BLOCK];
  const ground = islandHeight(middleX, middleZ);
  const tank = ground + 11;
  const [near, far] = [BLOCK / 2, 3.5 * BLOCK];
  // Each leg starts on the rock under its own foot, and all end at the tank's underside, here 7 +
  // 11 = 18.
  for (const legX of [x + near, x + far]) {
    for (const legZ of [z + near, z + far]) {
      strands.line([legX, islandHeight(legX, legZ), legZ], [legX, tank, legZ], "#5E554E");
    }
  }
  const front = z + far + 0.01;
  strands
    .line([x + near, ground + 3, front], [x + far, tank - 1, front], "#5E554E")
    .line([x + far, ground + 3, front], [x + near, tank - 1, front], "#5E554E");
  kit
    .cylinder(middleX, middleZ, 0.22, tank, tank + 5, { colour: "#E6E0D0" }, { sides: 10 })
    .cylinder(middleX, middleZ, 0.22, tank + 5, tank + 7, { colour: "#A9A190" }, { sides: 10, top: 0.2 });
  // What those who held the island painted on it.
  for (const [right, up, south] of [
    [-0.16, 3, 0.16],
    [-0.21, 3, 0.04],
    [-0.12, 2, 0.2],
    [-0.21, 2, -0.06],
  ] as const) {
    strands.light([middleX + right, tank + up, middleZ + south], LampKind.Paint, "#B8392E");
  }
}

export function addSmokestack(kit: CityKit): void {
  const foot = addFooting(kit, { x0: 81.375, z0: 54, x1: 81.875, z1: 54.375 }, 4, { colour: "#C2AE8E" });
  kit
    .box(81.5, 54.125, foot, 81.625, 54.25, foot + 9, { colour: "#B08A6C" })
    .box(81.5, 54.125, foot + 9, 81.625, 54.25, foot + 10, { colour: "#4C5058" });
}

/** The barracks at the landing: whoever arrives reads its sign first. */
export function addLanding(kit: CityKit, strands: StrandKit): void {
  const [x0, z0, x1, z1] = [82.25, 55.375, 83.25, 55.625];
  kit
    .box(x0, z0, -1, x1, z1, 6, { colour: "#E8DFC8", finish: Finish.Windows, storey: 3, bay: 2 })
    .box(x0, z0, 6, x1, z1, 7, ROOF)
    .box(x0 + BLOCK, z1, 4, x1 - BLOCK, z1 + 0.004, 5, { colour: "#F6F2E6" }, false);

  const sign = z1 + 0.007;
  const stroke = (from: number, to: number, height: number, colour: string): void =>
    void strands.line([x0 + from * BLOCK, height, sign], [x0 + to * BLOCK, height, sign], colour);
  // Each letter is a dash half a block long: letter 1 runs from 1.25 to 1.75 blocks. Leaving out 3
  // makes the gap between two words.
  for (const letter of [1, 2, 4, 5, 6]) stroke(letter + 0.25, letter + 0.75, 4.5, "#24242A");
  stroke(2.25, 3.75, 5.5, "#C0392B");
  stroke(4.25, 5.75, 5.5, "#C0392B");

  const quay = z1 + 2 * BLOCK;
  kit.box(x0 - 2 * BLOCK, z1, -1, x1 + 2 * BLOCK, quay, 1, QUAY);
  addGuardTower(kit, strands, x0 - 2 * BLOCK, z1);
  for (const [x, seed] of [
    [x0, 0.2],
    [x0 + 4 * BLOCK, 0.6],
    [x1 + BLOCK, 0.9],
  ] as const) {
    // The seeds spread the moments at which the lamps come on: 0.6 at a night of about 0.333, 0.9
    // at 0.375 and 0.2 at 0.378.
    strands.light([x, 2, quay], LampKind.Warm, "#FFE0A0", seed);
  }
}

/**
 * The posts start at 1, the top of the quay. Nothing here measures the ground, so the tower needs
 * a floor of that height.
 */
function addGuardTower(kit: CityKit, strands: StrandKit, x: number, z: number): void {
  const [x1, z1] = [x + 2 * BLOCK, z + 2 * BLOCK];
  for (const postX of [x + BLOCK / 2, x + 1.5 * BLOCK]) {
    for (const postZ of [z + BLOCK / 2, z + 1.5 * BLOCK]) {
      strands.line([postX, 1, postZ], [postX, 7, postZ], "#5C5248");
    }
  }
  kit
    .box(x, z, 7, x1, z1, 10, { colour: "#D9D0BC", finish: Finish.Windows, storey: 3, bay: 2 })
    .box(x, z, 10, x1, z1, 11, ROOF);
}

/** A level block on uneven rock. Returns its top, `rise` above the highest rock. */
function addFooting(kit: CityKit, { x0, z0, x1, z1 }: CityBox, rise: number, style: KitStyle): number {
  const top = measureFooting({ heightAt: islandHeight }, x0, z0, x1, z1).floor + rise;
  // Starts at sea level and not at the rock, so that no gap opens where the rock falls away.
  kit.box(x0, z0, 0, x1, z1, top, style);
  return top;
}
