/*
 * Tests how raw map records become buildings: their angles, heights, colours, gables, floors on
 * sloping ground and marks in the height map. Most tests build a tiny plan with planOf, derive a
 * set from it and read the set's parallel arrays by building index. The last one runs the same
 * steps on the shipped map, to see that real data still gives towers and gabled rows.
 */
import { readFileSync } from "node:fs";
import { describe, expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { type CityPlan, planCity } from "@/renderer/rooms/city/city-plan";
import { District } from "@/renderer/rooms/city/ground-kinds";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { BUILDING_PALETTE, districtStyle, TOWER_STYLE } from "./building-styles";
import {
  artHeight,
  buildingHash,
  buildingTop,
  deriveBuildings,
  isTower,
  snapAngle,
  stampBuildings,
} from "./derive-buildings";

/**
 * Stored steps per map unit. A place of 80 is kept as 32000, which fits the 16 bits of a field;
 * 164 would not.
 */
const UNIT = 400;

type Building = Readonly<{
  x?: number;
  z?: number;
  halfWidth?: number;
  halfDepth?: number;
  degrees?: number;
  metres?: number;
}>;

/** A plan of nothing but these buildings, on ground that rises eastwards. */
function planOf(buildings: readonly Building[], district: District, slope = 0): CityPlan {
  // A building takes six fields. Half a turn fills the angle's 16 bits, so 90 degrees is stored as
  // 32768, and heights are in tenths of a metre.
  const fields = buildings.flatMap(
    ({ x = 80, z = 80, halfWidth = 0.04, halfDepth = 0.08, degrees = 0, metres = 10 }) => [
      Math.round(x * UNIT),
      Math.round(z * UNIT),
      Math.round(halfWidth * UNIT),
      Math.round(halfDepth * UNIT),
      Math.round((degrees / 180) * 65535),
      metres * 10,
    ],
  );
  const plan = {
    data: { buildings: Uint16Array.from(fields), unit: UNIT },
    // With a slope of 4 the ground is 10 at x 80, 8 at 79.5 and 12 at 80.5.
    heightAt: (x: number) => 10 + (x - 80) * slope,
    districtAt: () => district,
  };
  // The cast goes through unknown because the object has only the parts of a plan that these tests
  // need.
  return plan as unknown as CityPlan;
}

test("walls snap to the axes and to the diagonals", () => {
  const snapped = [10, 30, 40, 80, 100, 170].map(
    (degrees) => (snapAngle((degrees / 180) * Math.PI) * 180) / Math.PI,
  );
  // An angle 10 degrees off an axis or 5 off a diagonal snaps, while 30 is too far from both and
  // stays.
  expect(snapped.map(Math.round)).toEqual([0, 30, 45, 90, 90, 180]);
});

test("heights grow faster over the houses' roofs, and hashes stay as they are", () => {
  // Per metre this grows by 0.05 up to 10 metres, by about 0.17 up to 45 and by 0.3 from there to
  // 100.
  expect([0, 10, 45, 100].map(artHeight)).toEqual([0.5, 1, 7, 23.5]);
  expect(buildingHash(1, 2, 3)).toBe(2467149693);
});

test("a tall building is a tower downtown only", () => {
  const towers = [District.Downtown, District.Mission].map((district) => {
    const set = deriveBuildings(planOf([{ metres: 46 }], district), []);
    // Colour slot 2 of a building's four is the trim, so this also checks that a tower wears the
    // tower style.
    return [isTower(set, 0), TOWER_STYLE.trim === BUILDING_PALETTE[set.colours[2] ?? 0]];
  });
  expect(towers).toEqual([
    [true, true],
    [false, false],
  ]);
});

test("a site keeps the buildings out whose middle it holds, its edge included", () => {
  const plan = planOf([{ x: 79 }, { x: 80 }, { x: 81 }], District.Victorian);
  // The middle one lies exactly on the site's edge at x 80 and is left out.
  const set = deriveBuildings(plan, [{ x0: 80, z0: 79, x1: 80.5, z1: 81 }]);
  expect([...set.x]).toEqual([79, 81]);
  // Two buildings remain with four colours each, so the array holds nothing for the one left out.
  expect(set.colours).toHaveLength(8);
});

describe("a gabled house", () => {
  /** Enough places for some to draw a gable. */
  const row = Array.from({ length: 20 }, (_, index) => ({
    x: 80 + index / 4,
    halfWidth: 0.08,
    halfDepth: 0.04,
  }));

  test("has its ridge along its long side, on the same footprint", () => {
    const set = deriveBuildings(planOf(row, District.Victorian), []);
    // The Victorian gable chance is 0.8, so about 16 of the 20 are expected; asking for more than
    // 10 leaves room for the draw.
    const houses = [...set.rise.keys()].filter((index) => (set.rise[index] ?? 0) > 0);
    expect(houses.length).toBeGreaterThan(10);
    for (const index of houses) {
      // These were given as 0.16 wide and 0.08 deep. Swapping the sides and adding a quarter turn
      // covers the same ground with the ridge along the long side.
      expect([set.width[index], set.depth[index], set.angle[index]]).toEqual([0.08, 0.16, Math.PI / 2]);
      expect(set.rise[index]).toBe(0.5);
    }
  });

  test("is low and narrow, and not downtown", () => {
    // Takes the highest rise in the row, so a single gable among the 20 is enough to fail a test
    // for 0.
    const rises = (changed: Building, district: District): number =>
      Math.max(
        ...deriveBuildings(
          planOf(
            row.map((each) => ({ ...each, ...changed })),
            district,
          ),
          [],
        ).rise,
      );
    expect(rises({ metres: 17 }, District.Victorian)).toBe(0);
    expect(rises({ halfDepth: 0.05 }, District.Victorian)).toBe(0);
    expect(rises({}, District.Downtown)).toBe(0);
    // The chance itself is 0, so the line above does not depend on what the hashes draw.
    expect(districtStyle(District.Downtown).gables).toBe(0);
  });
});

test("on a slope the floor lies under the lowest corner, and the street is measured at the walls in view", () => {
  // The viewer looks from the south-west: the wall across the width in view is the low one.
  const set = deriveBuildings(planOf([{ halfWidth: 0.5, halfDepth: 0.5 }], District.Soma, 4), []);
  // The ground runs from 8 to 12 under this building, so the floor is at 7. The western wall meets
  // the street at 8, which is 1 above the floor, and the middle of the southern wall at 10, which
  // is 3.
  expect([set.base[0], set.streetX[0], set.streetZ[0]]).toEqual([7, 1, 3]);
  // The floor at 7, the step of 1 under the ground and a height of 1 for 10 metres add up to 9.
  expect(buildingTop(set, 0)).toEqual({ x: 80, z: 80, top: 9 });
});

test("buildings raise the height map under their turned footprints, and never lower it", () => {
  const plan = planOf(
    [
      { halfWidth: 1, halfDepth: 0.25, degrees: 45, metres: 100 },
      { x: 90, metres: 12 },
    ],
    District.Soma,
  );
  const heights = new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE);
  const cell = (x: number, z: number): number => Math.floor(z * 8) * HEIGHT_MAP_SIDE + Math.floor(x * 8);
  // Higher than either roof, to show that stamping keeps the greater value.
  heights[cell(80.2, 80.2)] = 200;
  stampBuildings(heights, deriveBuildings(plan, []));
  const at = [
    [80, 80],
    [80.2, 80.2],
    [80.5, 80.5],
    [80.5, 79.5],
    [90, 80],
  ].map(([x = 0, z = 0]) => heights[cell(x, z)]);
  // Ground of 10 and a height of 23.5 make 33.5, stored as 34. The third point lies along the
  // turned building; the fourth is about 0.7 off its long axis, beyond the half depth of 0.25, and
  // stays 0.
  expect(at).toEqual([34, 200, 34, 0, 11]);
});

test("the shipped map has gabled rows west of downtown's towers", () => {
  const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
  // Copying the bytes gives a buffer with just the file in it, as a Node buffer can be a view into
  // a larger one.
  const set = deriveBuildings(planCity(decodeCityData(new Uint8Array(bytes).buffer)), []);
  const count = (latitude: number, longitude: number, isCounted: (index: number) => boolean): number => {
    const { x, z } = cityPoint(latitude, longitude);
    return [...set.x.keys()].filter(
      (index) => Math.hypot((set.x[index] ?? 0) - x, (set.z[index] ?? 0) - z) < 2 && isCounted(index),
    ).length;
  };
  expect(count(37.792, -122.3995, (index) => isTower(set, index))).toBeGreaterThan(40);
  expect(count(37.773, -122.435, (index) => (set.rise[index] ?? 0) > 0)).toBeGreaterThan(400);
});
