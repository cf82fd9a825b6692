/*
 * Builds the tallest tower as a stack of rounded prisms and works out the screen rectangle in
 * which its crown can show a face. The ground height comes from the tower's widest footprint, and
 * both the shaft and crownTopHeight start from it, so whatever is put on the tip meets it. The
 * rectangle is derived from the same crown ring and base height that the lattice is built with.
 */
import { Vector4 } from "three";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { measureFooting } from "@/renderer/rooms/city/kit/footing";
import {
  LandmarkFinish,
  type LandmarkKit,
  type LandmarkStyle,
  screenColumn,
  screenRow,
} from "@/renderer/rooms/city/kit/landmark-kit";
import { type Ring, roundedSquare } from "@/renderer/rooms/city/kit/rings";

/** Wider than the real one, as the whole skyline is taller, and so a little off its plot to leave its neighbours room. */
export const CROWN_TOWER = cityPoint(37.79052, -122.39708);

/** From the middle to a wall, in map units, up the tower. */
const HALF_SIDES = { base: 0.42, middle: 0.41, crown: 0.39 } as const;
/** Art pixels above the ground. */
const CROWN = { base: 76, top: 94 } as const;
/**
 * Height of the face's rectangle in screen rows; the lattice itself is 18 art pixels tall.
 */
const FACE_ROWS = 17;

/**
 * The corner radius grows with the side, so rings of different sizes keep the same outline.
 */
const ringAt = (halfSide: number): Ring => roundedSquare(CROWN_TOWER, halfSide, halfSide, 0.34 * halfSide, 3);

function crownTowerGround(plan: CityPlan): number {
  const { x, z } = CROWN_TOWER;
  const reach = HALF_SIDES.base;
  return measureFooting(plan, x - reach, z - reach, x + reach, z + reach).base;
}

export const crownTopHeight = (plan: CityPlan): number => crownTowerGround(plan) + CROWN.top;

/** Answers where a face shows on the crown, for the landmark shader. */
export function addCrownShaft(kit: LandmarkKit, plan: CityPlan): Vector4 {
  const ground = crownTowerGround(plan);
  const [base, middle, crown] = [
    ringAt(HALF_SIDES.base),
    ringAt(HALF_SIDES.middle),
    ringAt(HALF_SIDES.crown),
  ];
  const [crownBase, crownTop] = [ground + CROWN.base, ground + CROWN.top];
  const curtain: LandmarkStyle = {
    colour: "#ECEFEE",
    accent: "#9DB4C7",
    finish: LandmarkFinish.Curtain,
    params: [3, 3, 0, 0],
    base: ground,
  };
  const lattice: LandmarkStyle = {
    colour: "#E9EDEE",
    finish: LandmarkFinish.Lattice,
    params: [2, 3, 1, 0],
    base: crownBase,
  };
  // The lattice parts stay open at the top and cast nothing themselves; one shadow for the whole
  // crown is added at the end of the chain.
  const isOpen = { cap: false, shadow: false } as const;
  // Every prism begins on the ring where the one below ended, at 6, 60, 76 and 91, so the walls
  // run on without a ledge. The cap at 76 is the floor seen through the open lattice.
  kit
    .prism(base, base, ground, ground + 6, {
      colour: "#DCE2E4",
      accent: "#5D7487",
      finish: LandmarkFinish.Windows,
      params: [2, 6, 1, 2],
      base: ground,
    })
    .prism(base, middle, ground + 6, ground + 60, curtain, { cap: false })
    .prism(middle, crown, ground + 60, crownBase, curtain, { cap: { colour: "#6E7880" } })
    .prism(crown, ringAt(0.29), crownBase, crownTop - 3, lattice, isOpen)
    .prism(ringAt(0.29), ringAt(0.24), crownTop - 3, crownTop, lattice, isOpen)
    .shadow(crown, crownTop);

  // The lattice is widest at its foot, so that ring gives the outermost columns.
  const columns = crown.map(([x, z]) => screenColumn(x, z));
  const [first, last] = [Math.min(...columns), Math.max(...columns)];
  const foot = screenRow(CROWN_TOWER.x, CROWN_TOWER.z, crownBase) - 4 * HALF_SIDES.crown;
  // Left column, foot row, width in columns, height in rows. Columns from 100.4 to 112.9 give 100
  // and a width of 13.
  return new Vector4(Math.floor(first), Math.floor(foot), Math.ceil(last - first), FACE_ROWS);
}
