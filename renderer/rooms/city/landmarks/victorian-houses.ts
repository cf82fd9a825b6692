/*
 * Builds a terrace of houses that share walls and differ in colours. All footings are measured
 * first, because a house's floor depends on the one below it. Then each house adds its body, roof,
 * chimney, bay and stairs at heights counted from that floor. Places along x and z are in the
 * row's own placement, and the ground is asked for through the kit.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";
import { type FigureKit, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import {
  BAY_HEIGHT,
  BODY_HEIGHT,
  bayPicture,
  frontPicture,
  GABLE_HEIGHT,
  type HouseStyle,
  PORCH_LEVEL,
  roofPicture,
  sidePicture,
  TRIM_COLOUR,
} from "./victorian-pictures";

/** The fronts look west, over the square. Eight texels of a front are eight pixels of the nearest view. */
export const ROW_PLACEMENT = new DesignPlacement({ x: 76, z: 0 }, { x: 74.578125, z: 80.953125 }, 1 / 8);

/**
 * One house for each style, from the top of the hill down. Another entry makes the row longer and
 * moves ROW_END.
 */
const HOUSE_STYLES: readonly HouseStyle[] = [
  { body: 0xd9b45c, roof: 0x6e6a70, accent: 0x7a3b2e, shingle: 0xe6cf96, door: 0x5a2e26 },
  { body: 0x7fa2bd, roof: 0x5e6370, accent: 0x2f4868, shingle: 0xb4cbd8, door: 0x8c3a34 },
  { body: 0xeadfc2, roof: 0x74706e, accent: 0x5c7a52, shingle: 0xc8d2ae, door: 0x3e5a40 },
  { body: 0xd99a8e, roof: 0x665f68, accent: 0x8a3c4a, shingle: 0xeec4b4, door: 0x4a3440 },
  { body: 0x8fb396, roof: 0x6a6c6a, accent: 0x355a4e, shingle: 0xc2d8ba, door: 0xb8863a },
  { body: 0xb9a3c8, roof: 0x625f70, accent: 0x5a3f74, shingle: 0xdccce2, door: 0x463056 },
];

export const ROW_START = 0;
/** Along the row. */
const HOUSE_DEPTH = 1;
export const ROW_END = ROW_START + HOUSE_STYLES.length * HOUSE_DEPTH;
/** The steps begin here. */
export const STEPS_X = 76;
/**
 * The three flights, each 0.125 deep, fill exactly the space from STEPS_X to here.
 */
const FRONT_X = 76.375;
export const BACK_X = 77.75;
/**
 * The least rise from one house to the next, even on level ground.
 */
const FLOOR_STEP = 1;
const FOUNDATION_COLOUR = 0xb8aa98;

type HouseFooting = Readonly<{ floor: number; base: number }>;

/** A row of painted houses that steps up the hill, the last one lowest. Draw it in its placement. */
export function addVictorianRow(kit: FigureKit, plan: CityPlan): void {
  const footings = measureFootings(kit, plan);
  for (const [house, style] of HOUSE_STYLES.entries()) {
    const footing = footings[house];
    if (footing) addHouse(kit, plan, house, style, footing);
  }
}

function measureFootings(kit: FigureKit, plan: CityPlan): HouseFooting[] {
  const footings: HouseFooting[] = [];
  let below = 0;
  // Runs backwards from the lowest house, since each floor has to clear the one below.
  for (let house = HOUSE_STYLES.length - 1; house >= 0; house--) {
    const start = ROW_START + house * HOUSE_DEPTH;
    // Twelve points, four across the house and three along it, the edges shared with its
    // neighbours.
    const samples = [STEPS_X, FRONT_X, 77, BACK_X].flatMap((x) =>
      [start, start + HOUSE_DEPTH / 2, start + HOUSE_DEPTH].map((z) => kit.ground(plan, x, z)),
    );
    // If the house below has its floor at 13 and the ground here peaks at 12.6, rounding up gives
    // 13 but the step makes it 14.
    const floor = Math.max(Math.ceil(Math.max(...samples)), below + FLOOR_STEP);
    // One under the lowest ground, so no gap shows beneath the downhill side.
    footings[house] = { floor, base: Math.floor(Math.min(...samples)) - 1 };
    below = floor;
  }
  return footings;
}

function addHouse(
  kit: FigureKit,
  plan: CityPlan,
  house: number,
  style: HouseStyle,
  { floor, base }: HouseFooting,
): void {
  const z0 = ROW_START + house * HOUSE_DEPTH;
  const z1 = z0 + HOUSE_DEPTH;
  const [eaves, ridge] = [floor + BODY_HEIGHT, floor + BODY_HEIGHT + GABLE_HEIGHT];
  // One picture serves both the wall and the gable above it. That is why the gable is also given
  // BODY_HEIGHT, where its part begins.
  const front = { picture: frontPicture(style, house) };
  const rest = solidSurface(style.body);
  kit
    .box(FRONT_X, z0, base, BACK_X, z1, floor, solidSurface(FOUNDATION_COLOUR))
    .box(FRONT_X, z0, floor, BACK_X, z1, eaves, { west: front, south: { picture: sidePicture(style) }, rest })
    .gable(FRONT_X, z0, eaves, BACK_X, z1, ridge, "x", { picture: roofPicture(style) }, front, BODY_HEIGHT)
    .box(77.25, z0 + 0.125, eaves + 4, 77.5, z0 + 0.375, ridge + 1, solidSurface(0x9a5a48));

  const bay = { picture: bayPicture(style, BAY_HEIGHT) };
  // The bay hangs an eighth of a unit out from the front and starts one pixel under the porch,
  // beside the stairs.
  const bayFoot = floor + PORCH_LEVEL - 1;
  kit.box(76.25, z0 + 0.125, bayFoot, FRONT_X, z0 + 0.5, bayFoot + BAY_HEIGHT, {
    west: bay,
    south: bay,
    top: solidSurface(style.accent),
    rest,
  });
  // The ground is taken at the middle of the stairs, where they meet the street.
  addStairs(kit, z0, Math.round(kit.ground(plan, STEPS_X, z0 + 0.75)), base, floor + PORCH_LEVEL);
}

const FLIGHTS = 3;

function addStairs(kit: FigureKit, z0: number, ground: number, base: number, porch: number): void {
  for (let flight = 0; flight < FLIGHTS; flight++) {
    // From ground at 10 to a porch at 16 the flights end at 12, 14 and 16.
    const top = Math.round(ground + ((porch - ground) * (flight + 1)) / FLIGHTS);
    // Each flight runs back to the front wall, so the later, taller ones stand inside the earlier
    // ones and leave a strip of each as a tread. The foot takes the lower of ground and base, as
    // the stairs' ground is not among the points the base was measured from.
    kit.box(
      STEPS_X + flight * 0.125,
      z0 + 0.625,
      Math.min(ground, base) - 1,
      FRONT_X,
      z0 + 0.875,
      top,
      { top: solidSurface(0xd9d2c4), rest: solidSurface(0xa9a092) },
      false,
    );
  }
  // The handrail keeps 3 pixels above the street at one end and above the porch at the other, just
  // inside the stairs' south edge.
  kit.beam(
    [STEPS_X + 0.02, ground + 3, z0 + 0.86],
    [76.355, porch + 3, z0 + 0.86],
    1,
    solidSurface(TRIM_COLOUR),
  );
}
