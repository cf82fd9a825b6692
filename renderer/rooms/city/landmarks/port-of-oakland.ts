/*
 * Builds the wharves with their containers and cranes, then the moored ship, then the towers. All
 * of them draw from one random sequence in that order, so one more or one fewer draw in an early
 * step changes the look of all that comes after it.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type CityKit, Finish, type KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { buildCrane, WHARF_HEIGHT } from "./port-crane";
import { BERTHS, type Berth, CRANE_STYLE, MOORED_SHIP, OAKLAND_TOWERS } from "./port-places";
import { groundSpan, pickColour, STEP, snap } from "./shores-grid";

/** The container port across the bay, with a ship at its wharf and the towers of the town behind it. */
export function buildPort(kit: CityKit, strands: StrandKit, plan: CityPlan): void {
  // The seed is a fixed text, so the port looks the same at each build.
  const random = seededRandom(hashText("port of oakland"));
  for (const berth of BERTHS) buildBerth(kit, strands, plan, berth, random);
  buildShip(kit, strands, random);
  buildTowers(kit, plan, random);
}

const WHARF: KitStyle = { colour: "#8F8A80" };
const CONTAINERS = ["#A8432F", "#3F7FB0", "#D9A03C", "#4E8A5A", "#C9C4B8", "#7A4E8C", "#D66A3A", "#2F5468"];
/** How deep a wharf may reach inland, in map units, before the land is as high as its deck. */
const WHARF_DEPTH = [2, 6] as const;

function buildBerth(
  kit: CityKit,
  strands: StrandKit,
  plan: CityPlan,
  { edge, z0, z1, cranes }: Berth,
  random: () => number,
): void {
  // Goes inland from 2 units behind the edge until the land, measured at the middle of the berth,
  // is as high as the deck, or until 6 units are reached. For an edge at 112.125 the search runs
  // from 114.125 to about 118.125.
  let inland = edge + WHARF_DEPTH[0];
  while (inland < edge + WHARF_DEPTH[1] && plan.heightAt(inland, (z0 + z1) / 2) < WHARF_HEIGHT) {
    inland += STEP;
  }
  // The extra 0.5 pushes the deck on into the land where the search ended, and the box starts
  // below zero so that its side goes down under the water.
  kit.box(edge, z0, -2, inland + 0.5, z1, WHARF_HEIGHT, WHARF);

  // The step number grows by 2 from row to row, so its remainder by 6 comes round again after
  // three rows, and lanes are spaced evenly.
  for (let row = z0 + 0.25; row < z1 - 0.25; row += 2 * STEP) {
    // A lane for the lorries.
    if (Math.round((row - z0) / STEP) % 6 === 4) continue;
    // Containers are three steps long and start four steps apart, which leaves a gap of one step.
    for (let stack = edge + 1; stack < inland - 0.25; stack += 4 * STEP) {
      // One to three containers: a draw of 0.7 gives 1 + floor(2.1) = 3. Each level then draws its
      // own colour.
      const containers = 1 + Math.floor(random() * 3);
      for (let level = 0; level < containers; level++) {
        const colour = pickColour(CONTAINERS, random(), "#A8432F");
        const floor = WHARF_HEIGHT + level;
        kit.box(stack, row, floor, stack + 3 * STEP, row + STEP, floor + 1, { colour });
      }
    }
  }
  for (const [z, isBoomDown] of cranes) buildCrane(kit, strands, { x: edge, z, isBoomDown }, CRANE_STYLE);
}

function buildShip(kit: CityKit, strands: StrandKit, random: () => number): void {
  const { x0, z0, x1, z1 } = MOORED_SHIP;
  const hull: KitStyle = { colour: "#26303C" };
  // The painted band is 0.004 larger than the hull on each side, because faces in the same plane
  // would flicker through each other. The last box raises the ship's end by one pixel.
  kit
    .box(x0, z0, -2, x1, z1, 2, hull)
    .box(x0 - 0.004, z0 - 0.004, 0, x1 + 0.004, z1 + 0.004, 1, { colour: "#8E2E28" }, false)
    .box(x0, z1 - 0.25, -2, x1, z1, 3, hull);
  // The rows stop 0.875 short of the ship's end to leave room for the bridge. Here a whole stack
  // is one box of one colour, with its top at 3, 4 or 5.
  for (let row = z0 + 0.25; row < z1 - 0.875; row += 2 * STEP) {
    for (let stack = x0 + STEP; stack < x1 - STEP; stack += 3 * STEP) {
      const top = 3 + Math.floor(random() * 3);
      const colour = pickColour(CONTAINERS, random(), "#3F7FB0");
      kit.box(stack, row, 2, stack + 3 * STEP, row + STEP, top, { colour });
    }
  }
  const bridge: KitStyle = { colour: "#F0EEE8", finish: Finish.Windows, storey: 2, bay: 2 };
  kit
    .box(x0 + STEP, z1 - 0.75, 2, x1 - STEP, z1 - 0.375, 8, bridge)
    .box(x0 + 3 * STEP, z1 - 0.625, 8, x0 + 4 * STEP, z1 - 0.5, 10, { colour: "#C83A2E" });
  strands.light([x0 + STEP, 9, z1 - 0.375], LampKind.White, 0xffffff, 0.3);
}

const TOWERS = ["#B9B4A8", "#A8B4BC", "#C8BCA4", "#9AA6A0", "#8C9CAE"];

function buildTowers(kit: CityKit, plan: CityPlan, random: () => number): void {
  const { x: middleX, z: middleZ } = OAKLAND_TOWERS;
  for (let tower = 0; tower < 9; tower++) {
    const x = snap(middleX - 1.5 + random() * 3.5);
    const z = snap(middleZ - 1 + random() * 3);
    const side = (2 + Math.floor(random() * 3)) * STEP;
    // On a slope, the walls start below the lowest ground so that no gap shows, while the roof is
    // measured from the highest, 12 to 33 pixels above it.
    const { low, high } = groundSpan(plan, { x0: x, z0: z, x1: x + side, z1: z + side });
    const top = high + 12 + Math.floor(random() * 22);
    const colour = pickColour(TOWERS, random(), "#B9B4A8");
    const finish = random() < 0.5 ? Finish.Windows : Finish.Glass;
    kit.box(x, z, low - 1, x + side, z + side, top, { colour, finish, storey: 3, bay: 2 });
  }

  // This tower has a fixed place and takes no random draws. Its shaft, lit band and pointed roof
  // must meet at `high + 20` and `high + 22`.
  const [x0, z0] = [snap(middleX + 0.5), snap(middleZ + 1.25)];
  const [x1, z1] = [x0 + 2 * STEP, z0 + 2 * STEP];
  const { low, high } = groundSpan(plan, { x0, z0, x1, z1 });
  kit
    .box(x0, z0, low - 1, x1, z1, high + 20, {
      colour: "#A4503E",
      finish: Finish.Windows,
      storey: 3,
      bay: 2,
    })
    .box(x0, z0, high + 20, x1, z1, high + 22, { colour: "#F2EEDF", finish: Finish.Lamp })
    .pyramid(x0, z0, high + 22, x1, z1, high + 26, { colour: "#6E9A86" });
}
