/*
 * Builds the town in three parts, the hillside, the marina and the houseboats, at places tried one
 * after another and dropped where land or water doesn't suit. All three draw from one seeded
 * sequence in a fixed order, so the town comes out the same each time. One draw more or less
 * changes everything that is built after it.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { pickColour, placeHouse, STEP, snap } from "./shores-grid";

const WALLS = ["#F4EFE4", "#E9D9BC", "#C9A884", "#D8C4C0", "#B9C7BE", "#A88464"];
const ROOFS = ["#8E4A3A", "#6E5A4C", "#7A7E84", "#A0614A"];

/** A town on a steep shore, with its marina and its houseboats. */
export function buildSausalito(kit: CityKit, strands: StrandKit, plan: CityPlan): void {
  const random = seededRandom(hashText("sausalito"));
  buildHillside(kit, plan, random);
  buildMarina(kit, strands, plan, random);
  buildHouseboats(kit, strands, plan, random);
}

const HILLSIDE: CityBox = { x0: 52.5, z0: 41, x1: 59.5, z1: 50.5 };
/** In map units, to the water in the east. */
const DISTANCES = { from: 0.375, to: 4.5, unknown: 6 } as const;
/** In art pixels. */
const HEIGHTS = { from: 1.5, to: 42 } as const;

function buildHillside(kit: CityKit, plan: CityPlan, random: () => number): void {
  const { x0, z0, x1, z1 } = HILLSIDE;
  for (let row = z0; row < z1; row += 3 * STEP) {
    for (let column = x0; column < x1; column += 3 * STEP) {
      // Shifts the house by up to one step either way, then back onto the grid, so the rows look
      // less regular.
      const x = snap(column + (random() - 0.5) * 2 * STEP);
      const z = snap(row + (random() - 0.5) * 2 * STEP);
      // Decides twice: whether the place lies in the town's belt, and how likely it is to be built
      // on. One unit from the water 8 in 10 places stay, four units from it 5 in 10.
      const distance = distanceToWater(plan, x, z);
      if (distance < DISTANCES.from || distance > DISTANCES.to) continue;
      // The further up from the water, the fewer.
      if (random() > 0.9 - distance * 0.1) continue;
      const height = plan.heightAt(x, z);
      // Leaves out ground that is almost at the water and the high slopes.
      if (height < HEIGHTS.from || height > HEIGHTS.to) continue;
      const width = (random() < 0.4 ? 3 : 2) * STEP;
      const depth = (random() < 0.3 ? 3 : 2) * STEP;
      // Used as the wall height in art pixels, so a house has walls of 3 or 4 under a roof of 2.
      const storeys = random() < 0.3 ? 4 : 3;
      const wall = { colour: pickColour(WALLS, random(), "#F4EFE4") };
      const roof = { colour: pickColour(ROOFS, random(), "#8E4A3A") };
      placeHouse(kit, plan, { x0: x, z0: z, x1: x + width, z1: z + depth }, [storeys, 2], wall, roof);
    }
  }
}

/** Eastwards, in map units. */
function distanceToWater(plan: CityPlan, x: number, z: number): number {
  // 48 steps reach just short of 6 units. Beyond that the answer is the unknown distance, which is
  // over the town's limit, so such places stay empty. A place in the water itself gives 0.
  for (let step = 0; step < 48; step++) {
    if (!plan.isLand(x + step * STEP, z)) return step * STEP;
  }
  return DISTANCES.unknown;
}

const MARINA: CityBox = { x0: 56.5, z0: 42.25, x1: 59.75, z1: 44.25 };
const PIER: KitStyle = { colour: "#A89C88" };
const BOAT: KitStyle = { colour: "#F6F4EE" };
const MAST = "#E6E2D8";

function buildMarina(kit: CityKit, strands: StrandKit, plan: CityPlan, random: () => number): void {
  const isWater = (x: number, z: number, aside: number): boolean =>
    !plan.isLand(x, z) && !plan.isLand(x, z + aside);
  // Rows lie 0.75 apart, which makes three piers, at 42.25, 43 and 43.75.
  for (let row = MARINA.z0; row < MARINA.z1; row += 6 * STEP) {
    let start: number | undefined;
    for (let x = MARINA.x0; x < MARINA.x1; x += STEP) {
      if (!isWater(x, row, STEP)) continue;
      // The pier starts at the first water from the west and keeps that start for the rest of its
      // row.
      start ??= x;
      // Keeps the shore end free. The third step is the first to pass but is odd, so boats begin
      // at the fourth, half a unit out.
      if (x + STEP < start + 0.4) continue;
      const isOdd = Math.round((x - start) / STEP) % 2 === 1;
      // One berth on each side of the pier, the northern one a step away from it.
      for (const z of [row - 2 * STEP, row + STEP]) {
        // The draw comes first and is taken for odd steps too. Moving it behind the other checks
        // would change all later boats and houseboats.
        if (random() < 0.45 || isOdd || !isWater(x, z, 2 * STEP)) continue;
        const hull = random() < 0.2 ? { colour: "#3A6EA5" } : BOAT;
        kit.box(x, z, -1, x + STEP, z + STEP, 1, hull, false);
        const [mastX, mastZ] = [x + STEP / 2, z + STEP / 2];
        strands.line([mastX, 1, mastZ], [mastX, 4 + Math.floor(random() * 3), mastZ], MAST);
        // Masts end at 4, 5 or 6, so a light at 7 clears the tallest.
        if (random() < 0.25) strands.light([mastX, 7, mastZ], LampKind.White, 0xf4f0ff, random());
      }
    }
    // Laid after its boats, since the row has to be walked to learn where the water starts.
    if (start !== undefined) kit.box(start, row, -1, MARINA.x1, row + STEP, 0.5, PIER, false);
  }
}

const HOUSEBOATS = { x0: 56, x1: 59.5, z: 41 } as const;
const GABLES = ["#E8B04A", "#6FA8B8", "#D86A5A", "#9AC08A"];

function buildHouseboats(kit: CityKit, strands: StrandKit, plan: CityPlan, random: () => number): void {
  let isFirst = true;
  for (let x = HOUSEBOATS.x0; x < HOUSEBOATS.x1; x += 3 * STEP) {
    // Places are three steps apart, so odd and even take turns and every second boat lies one step
    // further south.
    const z = HOUSEBOATS.z + (Math.round(x / STEP) % 2 === 1 ? STEP : 0);
    // Tests two opposite corners of the hull.
    if (plan.isLand(x, z) || plan.isLand(x + 0.25, z + 0.25)) continue;
    const [x1, z1] = [x + 2 * STEP, z + 2 * STEP];
    kit.box(x, z, -1, x1, z1, 2, { colour: pickColour(WALLS, random(), "#F4EFE4") });
    // The first boat that finds water gets the terrace, wherever that is. It has taken its wall
    // colour by then but draws none for a roof or gable.
    if (isFirst) {
      isFirst = false;
      buildRoofTerrace(kit, strands, x, z);
      continue;
    }
    const roof = { colour: pickColour(ROOFS, random(), "#8E4A3A") };
    const gable = { colour: pickColour(GABLES, random(), "#E8B04A") };
    kit.gable(x, z, 2, x1, z1, 3, "z", roof, gable);
    strands.light([x + STEP, 1.5, z1 + 0.01], LampKind.Warm, 0xffd890, random());
  }
}

/** One houseboat has a flat roof, with a hot tub and somebody in it. */
function buildRoofTerrace(kit: CityKit, strands: StrandKit, x: number, z: number): void {
  const [x1, z1] = [x + 2 * STEP, z + 2 * STEP];
  // The middle of the tub, which fills the south-east quarter of the roof. The figure's line
  // stands over it from 4 to 5.
  const [tubX, tubZ] = [x + 1.5 * STEP, z + 1.5 * STEP];
  kit
    .box(x, z, 2, x1, z1, 3, { colour: "#9C7A56" })
    .box(x + STEP, z + STEP, 3, x1, z1, 3.5, { colour: "#4FC3CC" }, false);
  strands.line([tubX, 4, tubZ], [tubX, 5, tubZ], "#F4F4F0");
  strands.light([x + STEP / 2, 3.5, z1 + 0.01], LampKind.Warm, 0xffc870, 0.1);
}
