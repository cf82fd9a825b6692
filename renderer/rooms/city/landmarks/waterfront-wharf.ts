/*
 * Builds the wharf out of boxes, gables and panels: the pier of shops with its floats and marina,
 * then the fishing dock, the seafood shops, and the piers of the submarine and the old ships. Both
 * exported functions lay decks first and put buildings on them from DECK_TOP up, with positions
 * taken from the shared places. A box is given as one corner and its foot, then the opposite
 * corner and its top. Thin things such as poles, floats and jetties cast no shadow.
 */
import { LandmarkFinish, LandmarkGlow, type LandmarkKit } from "@/renderer/rooms/city/kit/landmark-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import {
  DECK_FOOT,
  DECK_TOP,
  FISHING_DOCK,
  FLAG_HEIGHT,
  lionFloats,
  MARINA,
  PIER_39,
  PIER_39_FLAGS,
  SHIPS_PIER,
  SUBMARINE_PIER,
} from "./waterfront-places";
import { OPENING, WHARF } from "./waterfront-styles";

const NO_SHADOW = { shadow: false } as const;

/** The pier of shops, with the sea lions' floats to its west and a marina to its east. */
export function shoppingPier(kit: LandmarkKit): void {
  const { x0, z0, x1, z1 } = PIER_39;
  kit.box(x0, z0, DECK_FOOT, x1, z1, DECK_TOP, WHARF);
  // Counted across both rows, so even numbers stand on the west side and odd ones on the east, and
  // shops that face each other differ.
  let shop = 0;
  // From the shore end out to the water. A step of 0.25 less a depth of 3/16 leaves 1/16 between
  // shops, and the limit keeps more than 0.11 of deck free at the far end.
  for (let south = z1 - 1 / 16; south > z0 + 0.3; south -= 0.25) {
    addShop(kit, x0 + 1 / 32, south - SHOP_DEPTH, shop++);
    addShop(kit, x1 - 1 / 32 - SHOP_WIDTH, south - SHOP_DEPTH, shop++);
  }
  for (const x of PIER_39_FLAGS) {
    const z = z1 - 0.06;
    kit.box(x - 1 / 64, z - 1 / 64, DECK_TOP, x + 1 / 64, z + 1 / 64, FLAG_HEIGHT, POLES, NO_SHADOW);
  }
  for (const { x, z } of lionFloats) {
    // The place is the float's north-west corner, not its middle.
    kit.box(x, z, -1, x + 0.22, z + 0.17, 1, { colour: "#B4AC9C" }, NO_SHADOW);
  }
  for (let x = MARINA.x0 + 0.125; x < MARINA.x1; x += 0.25) {
    kit.box(x, MARINA.z0, -1, x + 1 / 32, MARINA.z1, 1, { colour: "#9A9082" }, NO_SHADOW);
  }
}

/**
 * This and the shop constants below are read when shoppingPier runs, so it must not be called
 * while the module is still loading.
 */
const POLES = { colour: "#D8D4C8" };

const SHOP_WIDTH = 5 / 32;
const SHOP_DEPTH = 3 / 16;
const SHOP_WALLS = ["#E8D2A8", "#C98A5C", "#9CB8B0", "#D8A89A", "#B8C49A"];
const SHOP_ROOFS = ["#8A4A3C", "#4F6E78", "#7A6448"];

/**
 * Walls repeat after five shops and roofs after three, so a pairing returns after fifteen.
 */
function addShop(kit: LandmarkKit, x: number, z: number, shop: number): void {
  const colour = SHOP_WALLS[shop % SHOP_WALLS.length] ?? "#E8D2A8";
  const roof = { colour: SHOP_ROOFS[shop % SHOP_ROOFS.length] ?? "#8A4A3C" };
  const [x1, z1] = [x + SHOP_WIDTH, z + SHOP_DEPTH];
  // Every third shop is taller. Roof colours repeat at the same pace, so the tall ones all have
  // the first colour.
  const eaves = DECK_TOP + (shop % 3 === 0 ? 4 : 3);
  kit
    .box(x, z, DECK_TOP, x1, z1, eaves, {
      colour,
      accent: "#4A3C34",
      finish: LandmarkFinish.Arcade,
      params: [3, 2, 2, 0],
      glow: LandmarkGlow.Lit,
      base: DECK_TOP,
    })
    .gable(x, z, eaves, x1, z1, eaves + 1.5, "z", roof, { colour });
}

/** The fishing boats' berths under the seafood shops, the submarine's pier, and that of the old ships. */
export function wharfDocks(kit: LandmarkKit): void {
  const { x0, z0, x1, z1 } = FISHING_DOCK;
  // Jetties 1/32 wide at every 0.22 leave berths of about 0.19 between them.
  for (let x = x0 + 0.17; x < x1; x += 0.22) {
    kit.box(x, z0 + 0.1, -1, x + 1 / 32, z1, 1, WHARF, NO_SHADOW);
  }
  kit.box(x0, z0 - 1 / 16, DECK_FOOT, x1, z0, 1, WHARF);
  // The first two shops stop 0.03 short of their third, which leaves a gap before the next one.
  const third = (x1 - x0) / 3;
  addSeafoodShop(kit, x0, x0 + third - 0.03, "#E8DCC4", "#E84A3A", 5);
  addSeafoodShop(kit, x0 + third, x0 + 2 * third - 0.03, "#D9E2D6", "#4AD08A", 4);
  addSeafoodShop(kit, x0 + 2 * third, x1, "#F0E2C8", "#F2D06A", 6);

  addSubmarineShed(kit);
  kit.box(SHIPS_PIER.x0, SHIPS_PIER.z0, DECK_FOOT, SHIPS_PIER.x1, SHIPS_PIER.z1, DECK_TOP, WHARF);
}

/** Behind the walkway, on a deck of its own, with a neon sign along its roof. */
function addSeafoodShop(
  kit: LandmarkKit,
  west: number,
  east: number,
  colour: string,
  neon: string,
  roof: number,
): void {
  // The shops' front lies on the north edge of the walkway that wharfDocks builds.
  const south = FISHING_DOCK.z0 - 1 / 16;
  const north = south - 0.2;
  kit
    .box(west, north, DECK_FOOT, east, south, DECK_TOP, WHARF)
    .box(west, north, DECK_TOP, east, south, roof, { colour })
    .gable(west - 0.02, north, roof, east + 0.02, south, roof + 1.5, "z", SEAFOOD_ROOF, { colour })
    .box(west + 0.03, south, roof - 0.4, east - 0.03, south + 0.02, roof + 0.6, {
      colour: neon,
      finish: LandmarkFinish.Neon,
    });
  const panes = 3;
  const [wide, deep] = [(east - west) / panes, (south - north) / panes];
  // A pane is 1 high, so a row is added only if more than 0.2 of wall is left above it.
  for (let foot = DECK_TOP + 0.5; foot + 1.2 < roof; foot += 1.7) {
    for (let pane = 0; pane < panes; pane++) {
      // Each pane fills the middle 0.6 of its share of the wall and stands 0.004 in front of it,
      // so that the two don't flicker. Here from and to run west to east, on the side wall north
      // to south: left to right from outside both times, which makes both face outwards.
      addPane(
        kit,
        [west + (pane + 0.2) * wide, south + 0.004],
        [west + (pane + 0.8) * wide, south + 0.004],
        foot,
      );
      addPane(
        kit,
        [west - 0.004, north + (pane + 0.2) * deep],
        [west - 0.004, north + (pane + 0.8) * deep],
        foot,
      );
    }
  }
}

function addPane(kit: LandmarkKit, from: Place, to: Place, foot: number): void {
  const corner = ([x, z]: Place, y: number): Corner => [x, y, z];
  kit.panel([corner(from, foot), corner(to, foot), corner(to, foot + 1), corner(from, foot + 1)], OPENING);
}

type Place = readonly [x: number, z: number];

const SEAFOOD_ROOF = { colour: "#6E7F86" };

function addSubmarineShed(kit: LandmarkKit): void {
  const { x0, z0, x1, z1 } = SUBMARINE_PIER;
  kit.box(x0, z0, DECK_FOOT, x1, z1, DECK_TOP, { colour: "#857D70" });
  const [west, north, east, south] = [x0 + 1 / 32, z0 + 0.1, x1 - 1 / 32, z1 - 0.1];
  const colour = "#C9C4B6";
  // The walls have no cap, since the gable begins at the same height of 7 and closes them.
  kit
    .box(
      west,
      north,
      DECK_TOP,
      east,
      south,
      7,
      { colour, accent: "#646A72", finish: LandmarkFinish.Windows, params: [4, 5, 3, 1], base: 3 },
      { cap: false },
    )
    .gable(west, north, 7, east, south, 9, "z", { colour: "#9C9A92" }, { colour });
}
