/*
 * Builds the ferry terminal from the deck upwards: the long block with its eaves and ridged roof,
 * a pavilion at either end, and the clock tower. Outlines are worked out in the terminal's or the
 * tower's own frame and turned to the bearing by alongTerminal and towerSquare, then handed to the
 * kit as prisms, quads and triangles. The prisms leave out their own shadows, and ferryBuilding
 * lays two at the end with castAlong, one for the block and one for the tower. Heights must meet
 * from part to part, as each prism is given its foot and top outright.
 */
import {
  LandmarkFinish,
  LandmarkGlow,
  type LandmarkKit,
  type LandmarkStyle,
  screenColumn,
  screenRow,
} from "@/renderer/rooms/city/kit/landmark-kit";
import { bearingRect, pointOnBearing, type Ring } from "@/renderer/rooms/city/kit/rings";
import { CLOCK_TOWER, DECK_FOOT, DECK_TOP, TERMINAL } from "./waterfront-places";
import { castAlong } from "./waterfront-shadows";
import { PIER_DECK } from "./waterfront-styles";

const STONE = "#EDE6D4";
const CORNICE = "#D6CCB4";
const ROOF = "#A8A79C";

const NO_SHADOW = { shadow: false } as const;

/**
 * Used three times: as the top of the eaves, as the foot of the tower's shaft and as the height
 * from which the block casts its shadow.
 */
const ROOF_FOOT = 12;
const RIDGE = 14;

/** The ferries' terminal: a long arcade with a clock tower over its middle. */
export function ferryBuilding(kit: LandmarkKit): void {
  const half = TERMINAL.length / 2;
  const arcade: LandmarkStyle = {
    colour: STONE,
    accent: "#4A4540",
    finish: LandmarkFinish.Arcade,
    params: [4, 3, 6, 1],
    glow: LandmarkGlow.Lit,
    base: DECK_TOP,
  };
  // The shift of -0.2 moves the deck away from the street: with a half width of 0.46 it reaches
  // 0.66 on the far side of the middle line and 0.26 on the street's side.
  const deck = alongTerminal(-0.58, 0.58, 0.46, -0.2);
  kit.prism(deck, deck, DECK_FOOT, DECK_TOP, PIER_DECK, NO_SHADOW);

  // A prism takes a foot ring and a top ring. Passing the same ring twice gives upright walls.
  const block = alongTerminal(-0.5, half, TERMINAL.width / 2);
  kit.prism(block, block, DECK_TOP, 9, arcade, NO_SHADOW).prism(
    block,
    block,
    9,
    11,
    {
      colour: STONE,
      accent: "#5A6470",
      finish: LandmarkFinish.Windows,
      params: [2, 4, 1, 2],
      glow: LandmarkGlow.Outline,
      base: 9,
    },
    { cap: false, shadow: false },
  );
  // The slab starts at 11, where the storey of windows ends without a cap of its own.
  const eaves = alongTerminal(-0.54, 0.54, 0.25);
  kit.prism(eaves, eaves, 11, ROOF_FOOT, { colour: CORNICE }, NO_SHADOW);
  ridgedRoof(kit, block, ROOF_FOOT, RIDGE, { colour: ROOF }, { colour: CORNICE });

  // Both pavilions are 0.2 long. Their walls end at 14, level with the ridge, so their pointed
  // roofs stand clear above the long one.
  for (const [from, to] of [
    [-0.5, -0.3],
    [half - 0.2, half],
  ] as const) {
    const pavilion = alongTerminal(from, to, 0.25);
    kit.prism(pavilion, pavilion, DECK_TOP, 14, { ...arcade, params: [4, 3, 6, 0] }, NO_SHADOW);
    pointedRoof(kit, pavilion, 14, 16, { colour: ROOF });
  }
  ferryClockTower(kit);

  const { bearing, length, width } = TERMINAL;
  castAlong(kit, pointOnBearing(TERMINAL, bearing, -half), bearing, length, width, ROOF_FOOT);
  // castAlong wants the near end of a strip, hence the step back by half. As length and width are
  // equal here, its squares all fall on the tower's middle: -0.17 + 0.34 / 2 = 0.
  const towerFoot = pointOnBearing(CLOCK_TOWER, bearing, -TOWER.half);
  castAlong(kit, towerFoot, bearing, 2 * TOWER.half, 2 * TOWER.half, TOWER.belfry);
}

/** The heights of the tower's parts, each the top of one and the foot of the next. */
const TOWER = { half: 0.17, shaft: 25, clockCentre: 27.5, clock: 30, belfry: 35, lantern: 39 } as const;

function ferryClockTower(kit: LandmarkKit): void {
  const { half, shaft, clockCentre, clock, belfry, lantern } = TOWER;
  const stone: LandmarkStyle = { colour: STONE, glow: LandmarkGlow.Uplit };
  const cornice: LandmarkStyle = { ...stone, colour: CORNICE };
  const storey = (halfSide: number, y0: number, y1: number, style: LandmarkStyle): Ring => {
    const ring = towerSquare(halfSide);
    kit.prism(ring, ring, y0, y1, style, NO_SHADOW);
    return ring;
  };

  storey(half, ROOF_FOOT, shaft - 1, {
    ...stone,
    accent: "#55524C",
    finish: LandmarkFinish.Windows,
    params: [3, 5, 1, 3],
  });
  // Wider than the shaft, 0.295 against 0.17, and from 24 to 31 high. The clock's centre of 27.5
  // is the middle of that span, so it has to move whenever shaft or clock does.
  const stage = half + 0.125;
  storey(stage, shaft - 1, clock + 1, cornice);
  hangClock(kit, stage, [shaft - 1, clock + 1], clockCentre);

  const arches: LandmarkStyle = { ...stone, accent: "#3E3A36", finish: LandmarkFinish.Arcade };
  storey(half - 0.03, clock + 1, belfry, { ...arches, params: [3, 2, 4, 0] });
  storey(half, belfry, belfry + 1, cornice);
  // The last storey's ring is kept so that the pointed roof starts from exactly the same corners.
  const top = storey(half - 0.06, belfry + 1, lantern, { ...arches, params: [2, 1, 2, 0] });
  pointedRoof(kit, top, lantern, CLOCK_TOWER.tip, { ...cornice, base: lantern, top: CLOCK_TOWER.tip });
}

/** On the side towards the street, which is the one that the viewer sees. */
function hangClock(
  kit: LandmarkKit,
  halfSide: number,
  [y0, y1]: readonly [number, number],
  centre: number,
): void {
  const { bearing } = CLOCK_TOWER;
  // The small step outwards keeps the face off the wall's own plane, where the two would flicker
  // through each other.
  const middle = pointOnBearing(CLOCK_TOWER, bearing + 90, halfSide + 0.004);
  const [near, far] = [pointOnBearing(middle, bearing, -halfSide), pointOnBearing(middle, bearing, halfSide)];
  // The first two params give the finish the clock's centre on the screen, rounded down to a whole
  // column and row.
  kit.quad([near.x, y0, near.z], [far.x, y0, far.z], [far.x, y1, far.z], [near.x, y1, near.z], {
    colour: "#FFF8E2",
    accent: "#2A2620",
    finish: LandmarkFinish.Clock,
    params: [
      Math.floor(screenColumn(middle.x, middle.z)),
      Math.floor(screenRow(middle.x, middle.z, centre)),
      2.6,
      0,
    ],
  });
}

/** A rectangle in the terminal's own frame: along it from its middle, and across, where the street lies. */
function alongTerminal(from: number, to: number, halfWidth: number, across = 0): Ring {
  const { bearing } = TERMINAL;
  const start = pointOnBearing(pointOnBearing(TERMINAL, bearing, from), bearing + 90, across);
  return bearingRect(start, bearing, to - from, 2 * halfWidth);
}

/**
 * bearingRect starts at the middle of one side, so the start lies halfSide back to centre the
 * square on the tower.
 */
function towerSquare(halfSide: number): Ring {
  const { bearing } = CLOCK_TOWER;
  return bearingRect(pointOnBearing(CLOCK_TOWER, bearing, -halfSide), bearing, 2 * halfSide, 2 * halfSide);
}

/** Two slopes that meet over the middle of a rectangle's short sides, with the gables between them. */
function ridgedRoof(
  kit: LandmarkKit,
  [a, b, c, d]: Ring,
  y0: number,
  y1: number,
  slopes: LandmarkStyle,
  gables: LandmarkStyle,
): void {
  // A ring with fewer than four corners gets no roof.
  if (!a || !b || !c || !d) return;
  const between = (one: Ring[number], other: Ring[number]) =>
    [(one[0] + other[0]) / 2, y1, (one[1] + other[1]) / 2] as const;
  // The ridge ends over a–d and b–c, so these must be the short sides. A ring that began one
  // corner later would turn the ridge crosswise.
  const [start, end] = [between(a, d), between(b, c)];
  const foot = ([x, z]: Ring[number]) => [x, y0, z] as const;
  // Every face follows its foot edge against the ring's order (b to a, d to c, a to d, c to b), so
  // that all four turn the same way. Swapping two corners in one of them would make it face
  // inwards.
  kit
    .quad(foot(b), foot(a), start, end, slopes)
    .quad(foot(d), foot(c), end, start, slopes)
    .triangle([foot(a), foot(d), start], gables, [y0, y1, 0, 0])
    .triangle([foot(c), foot(b), end], gables, [y0, y1, 0, 0]);
}

/**
 * The top ring repeats the mean of the foot's corners, once for each corner, as the prism joins
 * the two rings corner by corner. The walls thus close to a point, and a cap there would have no
 * area.
 */
export function pointedRoof(
  kit: LandmarkKit,
  ring: Ring,
  y0: number,
  y1: number,
  style: LandmarkStyle,
): void {
  const middle = [
    ring.reduce((sum, [x]) => sum + x, 0) / ring.length,
    ring.reduce((sum, [, z]) => sum + z, 0) / ring.length,
  ] as const;
  kit.prism(
    ring,
    ring.map(() => middle),
    y0,
    y1,
    style,
    { cap: false, shadow: false },
  );
}
