/*
 * Loads the real city file once, plans the city from it, and checks the park's layout against that
 * plan. Each building, the lake and the paddock become a box in map units, and each box is sampled
 * on a fine grid.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityBox } from "@/renderer/rooms/city/city-places";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { District } from "@/renderer/rooms/city/ground-kinds";
import {
  ACADEMY_PLACEMENT,
  ACADEMY_RECT,
  CONSERVATORY_PLACEMENT,
  FIRST_MILL_PLACEMENT,
  GALLERY_PLACEMENT,
  GALLERY_RECT,
  LAKE,
  LAKE_SIZE,
  PADDOCK,
  PAGODA_PLACEMENT,
  SECOND_MILL_PLACEMENT,
} from "./park-places";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * Copying into a new array gives a buffer that holds just the file's bytes; a Node buffer may be a
 * view into a larger shared one.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));

test("nothing of the park stands in a road or outside the park", () => {
  const boxes: Record<string, CityBox> = {
    conservatory: CONSERVATORY_PLACEMENT.rect(-1.1, -0.25, 1.1, 0.25),
    gallery: GALLERY_PLACEMENT.rect(...GALLERY_RECT),
    academy: ACADEMY_PLACEMENT.rect(...ACADEMY_RECT),
    pagoda: PAGODA_PLACEMENT.rect(-0.3, -0.3, 0.3, 0.3),
    "first mill": FIRST_MILL_PLACEMENT.rect(-0.45, -0.45, 0.45, 0.45),
    "second mill": SECOND_MILL_PLACEMENT.rect(-0.45, -0.45, 0.45, 0.45),
    lake: around(LAKE, LAKE_SIZE.x, LAKE_SIZE.z),
    paddock: around(PADDOCK, PADDOCK.rx, PADDOCK.rz),
  };
  // Keeps the boxes that fail. One bad sample is enough, so the search of a box stops there.
  const misplaced = Object.entries(boxes).filter(([, { x0, z0, x1, z1 }]) => {
    for (let x = x0; x <= x1; x += 0.05) {
      for (let z = z0; z <= z1; z += 0.05) {
        if (plan.streetAt(x, z) !== undefined || plan.districtAt(x, z) !== District.Park) return true;
      }
    }
    return false;
  });
  // Comparing names instead of a count makes a failure say which places are wrong.
  expect(misplaced.map(([name]) => name)).toEqual([]);
});

const around = ({ x, z }: Readonly<{ x: number; z: number }>, rx: number, rz: number): CityBox => ({
  x0: x - rx,
  z0: z - rz,
  x1: x + rx,
  z1: z + rz,
});
