/*
 * Builds the shapes of the bay's vessels from a hull and rows of boxes. Each exported function
 * starts a new kit with the hull, hands its rows to `addBoxes`, which cuts windows into panes, and
 * returns the same kit; most add their lamps through `navigationLights`. Lengths and widths share
 * one unit, but heights are on another scale: a mast of 15 stands on a hull 0.72 long. Hull
 * lengths and half widths must agree with `BOAT_SIZES`, by which the boats are given room to turn
 * at their piers.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import {
  BodyKit,
  BodyShine,
  type BodyStyle,
  bodyStyle,
  primaryStyle,
  secondaryStyle,
} from "@/renderer/rooms/city/kit/body-kit";
import type { CityColour } from "@/renderer/rooms/city/kit/triangle-buffer";
import { hashText } from "@/renderer/rooms/engine/hash-text";

// The waterline of all of them lies near height 0, and their bow at +x. Bands stick out of their hull, at the stern too: what
// lies in one plane flickers.

const HOUSE = bodyStyle("#F1EEE4");
const DECK = bodyStyle("#8C9B94");
const SAILBOAT_DECK = bodyStyle("#C99F68");
const MAST = bodyStyle("#D5CFC0");
const MASTHEAD_LAMP = bodyStyle("#FFF0C8", BodyShine.Lamp);
const FITTINGS = bodyStyle("#383C45");
const GLASS = bodyStyle("#9FB4C8", BodyShine.Window);
const MONITOR = bodyStyle("#D9B23A");

/** `tack` is 1 for sails that stand out to the right, -1 for the left. */
export function sailboat(tack: 1 | -1): BodyKit {
  // Moves the boom and the loose corner of the mainsail to one side, so the two tacks are mirror
  // images: 0.13 to the right or -0.13 to the left.
  const boom = 0.13 * tack;
  const kit = new BodyKit()
    .hull(-0.36, 0.36, 0.1, 0.1, -1, 1.4, primaryStyle(), SAILBOAT_DECK)
    .triangle([0.06, 2.8, 0], [0.06, 14.6, 0], [-0.32, 2.8, boom], secondaryStyle())
    .triangle([0.34, 1.9, 0], [0.07, 12.4, 0], [-0.02, 2.5, 0.12 * tack], secondaryStyle());
  return addBoxes(kit, [
    [-0.15, 0.04, 0.06, 1.4, 2.2, HOUSE],
    [0.04, 0.09, 0.025, 1.4, 15, MAST],
    [0.045, 0.085, 0.015, 15, 15.6, MASTHEAD_LAMP],
    [-0.3, 0.06, [boom - 0.02, boom + 0.02], 2.5, 2.8, FITTINGS],
  ]);
}

/** The band is the line's own colour. */
export function ferry(band: CityColour): BodyKit {
  // Half the beam is 0.24, so the bands at 0.245 and 0.247 stand clear of the hull. They end at
  // 0.45, before the bow.
  const kit = new BodyKit().hull(-0.85, 0.85, 0.45, 0.24, -1, 2.2, HOUSE, DECK);
  addBoxes(kit, [
    [-0.852, 0.45, 0.245, 0.9, 1.6, primaryStyle()],
    [-0.852, 0.45, 0.247, 1.6, 1.9, bodyStyle(band)],
    [-0.72, 0.42, 0.2, 2.2, 4.6, HOUSE],
    [-0.7, 0.4, 0.205, 3, 4, GLASS],
    [-0.52, 0.24, 0.17, 4.6, 6.4, HOUSE],
    [-0.5, 0.22, 0.175, 5.2, 6, GLASS],
    [0.04, 0.3, 0.12, 6.4, 7.8, HOUSE],
    [0.29, 0.305, 0.11, 6.8, 7.4, GLASS],
    [-0.82, -0.72, 0.2, 2.2, 3.2, DECK],
    [0.12, 0.16, 0.02, 7.8, 10, FITTINGS],
  ]);
  // The lamps belong to the topmost house, which is 0.12 to each side and reaches from 6.4 to 7.8;
  // the white one sits on the mast's top at 10.
  return navigationLights(kit, 0.17, 0.12, 6.9, 10);
}

export function islandBoat(): BodyKit {
  const kit = new BodyKit().hull(-0.6, 0.6, 0.3, 0.2, -1, 2, HOUSE, DECK);
  addBoxes(kit, [
    [-0.602, 0.3, 0.205, 0.8, 1.5, primaryStyle()],
    [-0.48, 0.28, 0.17, 2, 4.2, HOUSE],
    [-0.46, 0.26, 0.175, 2.8, 3.7, GLASS],
    [-0.48, 0.28, 0.17, 4.2, 4.6, secondaryStyle()],
    [0.04, 0.26, 0.1, 4.2, 5.6, HOUSE],
    [0.255, 0.265, 0.09, 4.6, 5.2, GLASS],
    [0.12, 0.16, 0.02, 5.6, 7.6, FITTINGS],
  ]);
  return navigationLights(kit, 0.15, 0.1, 4.8, 7.6);
}

export function containerShip(): BodyKit {
  const kit = new BodyKit().hull(-1.8, 1.8, 1.15, 0.3, -1, 2, primaryStyle(), bodyStyle("#6E6A64"));
  // The side lamps are placed by hand, since `navigationLights` would put the white one beside the
  // deck house, and here that mast stands at the bow, far from the house at the stern.
  addBoxes(kit, [
    [-1.802, 1.15, 0.302, -1, 0.5, bodyStyle("#9E3A30")],
    [-1.72, -1.4, 0.28, 2, 4.6, HOUSE],
    [-1.41, -1.395, 0.27, 3.8, 4.3, GLASS],
    [-1.76, -1.62, 0.08, 2, 4.6, bodyStyle("#2F3A4A")],
    [-1.6, -1.5, [-0.285, -0.28], 3.9, 4.4, PORT_LIGHT],
    [-1.6, -1.5, [0.28, 0.285], 3.9, 4.4, STARBOARD_LIGHT],
    [1.5, 1.56, 0.03, 2, 4.4, MAST],
    [1.49, 1.57, 0.035, 4.4, 4.6, MASTHEAD_LAMP],
  ]);
  return loadContainers(kit);
}

export function tug(): BodyKit {
  const kit = new BodyKit().hull(-0.28, 0.28, 0.08, 0.13, -1, 1.6, primaryStyle(), bodyStyle("#7A3A30"));
  addBoxes(kit, [
    [0.2, 0.3, 0.1, 0.6, 1.7, FITTINGS],
    [-0.12, 0.14, 0.09, 1.6, 3.4, HOUSE],
    [0.135, 0.145, 0.08, 2.4, 3, GLASS],
    [-0.2, -0.1, 0.05, 1.6, 4.2, secondaryStyle()],
    [-0.2, -0.1, 0.05, 4.2, 4.6, FITTINGS],
    [0, 0.03, 0.015, 3.4, 5.4, FITTINGS],
  ]);
  return navigationLights(kit, 0.02, 0.09, 2.6, 5.4);
}

/** Carries sand in an open hold, behind a towline. */
export function barge(): BodyKit {
  // The heap of sand starts at 1.8, a little below the hold's rim at 2, and rises to a ridge at 3.
  // The corners of each face run counterclockwise as seen from outside, so that all of them face
  // outward; keep that order when changing them.
  const kit = new BodyKit()
    .hull(-0.4, 0.4, 0.3, 0.17, -1, 1.3, primaryStyle(), bodyStyle("#6B655C"))
    .quad([-0.3, 1.8, 0.12], [0.24, 1.8, 0.12], [0.18, 3, 0], [-0.24, 3, 0], SAND)
    .quad([0.24, 1.8, -0.12], [-0.3, 1.8, -0.12], [-0.24, 3, 0], [0.18, 3, 0], SAND)
    .triangle([-0.3, 1.8, -0.12], [-0.3, 1.8, 0.12], [-0.24, 3, 0], SAND)
    .triangle([0.24, 1.8, 0.12], [0.24, 1.8, -0.12], [0.18, 3, 0], SAND);
  // The thin box from 0.38 to 0.62 is the towline. At scale 0.6 it reaches 0.372 ahead of the
  // barge's middle, while the tug's stern lies 0.45 - 0.168 = 0.282 ahead, so it ends inside the
  // tug. A `TOW_LENGTH` above 0.54 would leave a gap.
  return addBoxes(kit, [
    [-0.33, 0.27, [-0.15, -0.12], 1.3, 2, primaryStyle()],
    [-0.33, 0.27, [0.12, 0.15], 1.3, 2, primaryStyle()],
    [-0.33, -0.3, 0.12, 1.3, 2, primaryStyle()],
    [0.24, 0.27, 0.12, 1.3, 2, primaryStyle()],
    [0.38, 0.62, 0.008, 1.2, 1.5, FITTINGS],
    [-0.38, -0.35, 0.015, 1.3, 2.8, FITTINGS],
    [-0.385, -0.345, 0.02, 2.8, 3.3, MASTHEAD_LAMP],
  ]);
}

/** Its wheelhouse stands forward, and its nets lie aft, as on the wharf's old boats. */
export function fishingBoat(): BodyKit {
  const kit = new BodyKit().hull(-0.34, 0.36, 0.12, 0.12, -1, 1.6, primaryStyle(), SAILBOAT_DECK);
  // The side windows stop short of the wheelhouse's front at 0.16, so the front has a pane of its
  // own, which sticks out by 0.005.
  addBoxes(kit, [
    [-0.342, 0.12, 0.122, 1, 1.4, secondaryStyle()],
    [-0.02, 0.16, 0.07, 1.6, 3.6, HOUSE],
    [-0.01, 0.15, 0.074, 2.5, 3.1, GLASS],
    [0.155, 0.165, 0.06, 2.5, 3.1, GLASS],
    [-0.04, 0.18, 0.08, 3.6, 3.9, secondaryStyle()],
    [-0.07, -0.04, 0.015, 1.6, 7.4, MAST],
    [-0.3, -0.07, 0.01, 4.6, 4.9, MAST],
    [-0.3, -0.16, 0.08, 1.6, 2.2, bodyStyle("#3F7D6B")],
    [-0.27, -0.2, 0.04, 2.2, 2.6, bodyStyle("#E07B3A")],
  ]);
  return navigationLights(kit, -0.035, 0.07, 2.7, 7.4);
}

export function fireBoat(): BodyKit {
  const kit = new BodyKit().hull(-0.45, 0.45, 0.2, 0.17, -1, 1.8, primaryStyle(), DECK);
  // The monitors must stay in line with `NOZZLES`, where the jets start. At scale 0.6 the one on
  // the bow covers 0.156 to 0.204, around the nozzle at 0.16, and the one on the tower covers
  // -0.084 to 0, around the two at -0.04.
  addBoxes(kit, [
    [-0.452, 0.2, 0.172, 0.6, 0.9, HOUSE],
    [-0.3, 0.12, 0.13, 1.8, 3.8, HOUSE],
    [0.115, 0.125, 0.12, 2.8, 3.4, GLASS],
    [-0.12, -0.02, 0.05, 3.8, 6.2, primaryStyle()],
    [-0.14, 0, 0.06, 6.2, 6.8, MONITOR],
    [0.26, 0.34, 0.04, 1.8, 2.6, MONITOR],
    [-0.38, -0.32, [-0.12, -0.06], 1.8, 2.4, MONITOR],
    [-0.38, -0.32, [0.06, 0.12], 1.8, 2.4, MONITOR],
  ]);
  return navigationLights(kit, -0.06, 0.13, 3, 6.8);
}

export function cruiseShip(): BodyKit {
  // `BOAT_SIZES` has no entry for this ship. The boats' test states its length of 1.32 and half
  // beam of 0.1 itself, so change them together.
  const kit = new BodyKit().hull(-0.66, 0.66, 0.42, 0.1, -1, 3, primaryStyle(), bodyStyle("#9AA0A8"));
  addBoxes(kit, [
    [-0.662, 0.42, 0.102, 2.2, 2.6, bodyStyle("#2F5A9E")],
    [-0.32, -0.18, 0.05, 11, 13.5, bodyStyle("#C8352E")],
    [-0.32, -0.18, 0.05, 13.5, 14, bodyStyle("#1E1E24")],
    [0.14, 0.16, 0.012, 11, 13, MAST],
    [0.135, 0.165, 0.015, 13, 13.4, MASTHEAD_LAMP],
  ]);
  const portholes = bodyStyle("#8FA4B8", BodyShine.Window);
  const tiers = [
    [-0.6, 0.48, 0.095],
    [-0.58, 0.42, 0.095],
    [-0.5, 0.34, 0.095],
    [-0.36, 0.2, 0.07],
  ] as const;
  for (const [tier, [x0, x1, halfWidth]] of tiers.entries()) {
    // Each tier is 2 high and stands on the one below: 3, 5, 7 and 9. The last ends at 11, where
    // the funnel and the mast begin.
    const base = 3 + 2 * tier;
    addBoxes(kit, [
      [x0, x1, halfWidth, base, base + 2, HOUSE],
      [x0 + 0.02, x1 - 0.02, halfWidth + 0.003, base + 0.6, base + 1.4, portholes],
    ]);
  }
  return kit;
}

/**
 * These constants stand below the functions that use them. That works as long as no vessel is
 * built while the module is still loading; a call further up would throw.
 */
const PORT_LIGHT = bodyStyle("#9E2420", BodyShine.Port);
const STARBOARD_LIGHT = bodyStyle("#1F8040", BodyShine.Starboard);
const SAND = bodyStyle("#D2B57C");
const CONTAINERS = ["#B8452F", "#2F6BA6", "#3F8C5C", "#D98A2E", "#D9D4C7", "#6E7C8C", "#8C3B52"];

type BoxRow = readonly [
  x0: number,
  x1: number,
  /** To both sides of the middle, or from one place to another. */
  across: number | readonly [z0: number, z1: number],
  y0: number,
  y1: number,
  style: BodyStyle,
];

/**
 * The longest that a pane may be; panes shrink to fill their row evenly.
 */
const PANE_LENGTH = 0.12;

/**
 * Adds each row as one box, or a window as a line of boxes along its longer side. The ferry's
 * lower windows are 1.1 long, which makes ceil(1.1 / 0.12) = 10 panes of 0.11. The front window of
 * its top house is 0.015 by 0.22, so it is cut across the boat into 2.
 */
function addBoxes(kit: BodyKit, rows: readonly BoxRow[]): BodyKit {
  for (const [x0, x1, across, y0, y1, style] of rows) {
    const [z0, z1] = typeof across === "number" ? [-across, across] : across;
    const [length, width] = [x1 - x0, z1 - z0];
    // Windows are lit pane by pane.
    const panes = style.shine === BodyShine.Window ? Math.ceil(Math.max(length, width) / PANE_LENGTH) : 1;
    const [stepX, stepZ] = length > width ? [length / panes, 0] : [0, width / panes];
    for (let pane = 0; pane < panes; pane++) {
      const [x, z] = [x0 + stepX * pane, z0 + stepZ * pane];
      // A step of 0 marks the side that is not cut, where the box takes the full extent. The kit
      // wants one whole corner and then the other, not both ends of an axis together as in a row.
      kit.box(x, z, y0, stepX ? x + stepX : x1, stepZ ? z + stepZ : z1, y1, style);
    }
  }
  return kit;
}

/** Red to the left and green to the right of a deck house, and a white one on the mast beside it. */
function navigationLights(
  kit: BodyKit,
  x: number,
  halfWidth: number,
  lightHeight: number,
  mastTop: number,
): BodyKit {
  // The lamps reach from the house's wall outward, so `halfWidth` must be that of the house at
  // `lightHeight`, or they would float or be buried.
  const outside = halfWidth + 0.012;
  return addBoxes(kit, [
    [x - 0.03, x + 0.03, [-outside, -halfWidth], lightHeight, lightHeight + 0.7, PORT_LIGHT],
    [x - 0.03, x + 0.03, [halfWidth, outside], lightHeight, lightHeight + 0.7, STARBOARD_LIGHT],
    [x - 0.05, x + 0.01, 0.03, mastTop, mastTop + 0.6, MASTHEAD_LAMP],
  ]);
}

/** One or two high. The bow has room for the middle row only. */
function loadContainers(kit: BodyKit): BodyKit {
  // The fixed seed gives the same load every time. Another call of `random` in the loops would
  // change all stacks and colours after it.
  const random = seededRandom(hashText("container ship"));
  for (let bay = 0; bay < 14; bay++) {
    // Bays start 0.18 apart and containers are 0.16 long, which leaves a gap of 0.02. Bays 12 and
    // 13, at 0.84 and 1.02, lie beyond 0.8 and get one row.
    const x = -1.32 + 0.18 * bay;
    for (const z of x > 0.8 ? [0] : [-0.18, 0, 0.18]) {
      const stack = random() < 0.15 ? 1 : 2;
      for (let level = 0; level < stack; level++) {
        const colour = CONTAINERS[Math.floor(random() * CONTAINERS.length)] ?? "#8A8F96";
        // Levels are 1.3 apart for containers 1.25 high, so the faces of two in a stack do not
        // meet in one plane.
        const base = 2 + 1.3 * level;
        kit.box(x, z - 0.085, base, x + 0.16, z + 0.085, base + 1.25, bodyStyle(colour));
      }
    }
  }
  return kit;
}
