/*
 * Raises what surrounds the field, from seats and fence to quay and lights. Places are worked out
 * in park units, or as an angle and a distance beyond the fence, and then turned into map places,
 * while heights are art pixels above `ground`. The seats round home plate and the bleachers both
 * go through `addStand`. Distances beyond the fence have to fit each other: the bleachers end at
 * 0.12, where the terrace begins, and the quay reaches 0.14.
 */
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { Finish } from "@/renderer/rooms/city/kit/city-kit";
import { LandmarkFinish, type LandmarkKit, type LandmarkStyle } from "@/renderer/rooms/city/kit/landmark-kit";
import { bearingRect, type Ring } from "@/renderer/rooms/city/kit/rings";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { FOUL_LINE, type ParkPoint, parkPlace, placeAtFence } from "./ballpark-places";

/** Behind home plate and first base, between the viewer and the game: taller ones would hide it. */
const MAIN_STAND_HEIGHT = 1.4;
const THIRD_BASE_HEIGHT = 4;
const BLEACHERS_HEIGHT = 4;

const SEATING: LandmarkStyle = {
  colour: "#2F6A4C",
  accent: "#255640",
  finish: LandmarkFinish.Seats,
  params: [2, 0.6, 0, 0],
};
const FRONT_WALL: LandmarkStyle = { colour: "#2E5A3E" };

const brickWall = (ground: number): LandmarkStyle => ({
  colour: "#B4684A",
  accent: "#5E3328",
  finish: LandmarkFinish.Arcade,
  params: [2, 1, 1, 0],
  base: ground + 1,
});

/** Where a section of seats ends: its lowest row and its highest one. */
type StandEnd = Readonly<{ front: CityPoint; back: CityPoint }>;

/** Seats that rise from one height above the ground to another. */
function addStand(
  kit: LandmarkKit,
  ground: number,
  from: StandEnd,
  to: StandEnd,
  frontHeight: number,
  backHeight: number,
): void {
  const corner = ({ x, z }: CityPoint, height: number): Corner => [x, ground + height, z];
  const brick = brickWall(ground);
  // Both lower corners stand on the ground. The two heights may differ, as they do at the ends of
  // a stand, where the top edge has to follow the slope of the seats.
  const wall = (a: CityPoint, b: CityPoint, aHeight: number, bHeight: number, style: LandmarkStyle) =>
    kit.quad(corner(a, 0), corner(b, 0), corner(b, bHeight), corner(a, aHeight), style);
  kit.quad(
    corner(from.front, frontHeight),
    corner(to.front, frontHeight),
    corner(to.back, backHeight),
    corner(from.back, backHeight),
    SEATING,
  );
  wall(from.back, to.back, backHeight, backHeight, brick);
  for (const { front, back } of [from, to]) wall(front, back, frontHeight, backHeight, brick);
  wall(from.front, to.front, frontHeight, frontHeight, FRONT_WALL);
}

/**
 * Turns a depth into equal steps along and across: 0.12 becomes about 0.085 each way.
 */
const DIAGONAL = Math.SQRT1_2;

export function addStands(kit: LandmarkKit, ground: number): void {
  // The third entry is an offset from the lowest row to the highest, used at both ends. The first
  // section's front runs from (-0.05, 0.07) to (-0.08, 0); with (-0.1, 0) added, its back runs
  // from (-0.15, 0.07) to (-0.18, 0).
  const sections: readonly (readonly [from: ParkPoint, to: ParkPoint, toBack: ParkPoint, height: number])[] =
    [
      [[-0.05, 0.07], [-0.08, 0], [-0.1, 0], MAIN_STAND_HEIGHT],
      [[-0.08, 0], [-0.05, -0.07], [-0.1 * DIAGONAL, -0.1 * DIAGONAL], MAIN_STAND_HEIGHT],
      [[-0.03, -0.09], [0.31, -0.34], [-0.12 * DIAGONAL, -0.12 * DIAGONAL], THIRD_BASE_HEIGHT],
      [[-0.03, 0.09], [0.34, 0.36], [-0.1 * DIAGONAL, 0.1 * DIAGONAL], MAIN_STAND_HEIGHT],
    ];
  for (const [from, to, [along, across], height] of sections) {
    const endAt = (front: ParkPoint): StandEnd => ({
      front: parkPlace(front),
      back: parkPlace([front[0] + along, front[1] + across]),
    });
    addStand(kit, ground, endAt(from), endAt(to), 1, height);
  }
}

/** The bleachers beyond left field, and the fence from one foul line to the other. */
export function addOutfield(kit: LandmarkKit, ground: number): void {
  const endAt = (angle: number): StandEnd => ({
    front: placeAtFence(angle, 0.02),
    back: placeAtFence(angle, 0.12),
  });
  // Four sections of 0.16 reach from the left foul line at -0.785 to -0.145; the rest of the
  // outfield has no seats.
  for (let section = 0; section < 4; section++) {
    const angle = 0.16 * section - FOUL_LINE;
    addStand(kit, ground, endAt(angle), endAt(angle + 0.16), 1, BLEACHERS_HEIGHT);
  }
  // Two for each of the eight spans in `FENCE`, so that the wall has a corner at every listed
  // distance.
  const segments = 16;
  const step = (2 * FOUL_LINE) / segments;
  for (let segment = 0; segment < segments; segment++) {
    const angle = segment * step - FOUL_LINE;
    const [from, to] = [placeAtFence(angle), placeAtFence(angle + step)];
    // Only the wall along the water is tall.
    const isTall = angle > 0.32;
    // The first tall segment starts at 12 * 0.098 - 0.785, about 0.39, so the last four are tall.
    const top = ground + (isTall ? 3 : 1);
    kit.quad(
      [from.x, ground, from.z],
      [to.x, ground, to.z],
      [to.x, top, to.z],
      [from.x, top, from.z],
      isTall ? brickWall(ground) : FRONT_WALL,
    );
  }
}

/** Behind the highest seats, for the bottle and the glove to stand on. */
export function addGiantsTerrace(kit: LandmarkKit, ground: number): void {
  // As many steps as the bleachers have sections, over the same 0.64, so that the inner edge meets
  // their backs corner by corner.
  const steps = 4;
  const edge = (beyond: number): Ring =>
    Array.from({ length: steps + 1 }, (_, step) => {
      const { x, z } = placeAtFence(0.64 * (step / steps) - FOUL_LINE, beyond);
      return [x, z] as const;
    });
  // The inner edge runs backwards and the outer one forwards, so that the outline goes round once
  // and does not cross itself.
  const ring = [...edge(0.12).toReversed(), ...edge(0.22)];
  kit.prism(ring, ring, ground - 4, ground + BLEACHERS_HEIGHT, brickWall(ground), {
    cap: { colour: "#C9BFA8" },
    shadow: false,
  });
}

const TOWER_BEARING = 60;

export function addPlateTower(kit: LandmarkKit, ground: number): void {
  const { x, z } = parkPlace([-0.2, 0]);
  const shaft = bearingRect({ x: x - 0.06, z: z - 0.06 }, TOWER_BEARING, 0.12, 0.12);
  const eaves = bearingRect({ x: x - 0.07, z: z - 0.07 }, TOWER_BEARING, 0.14, 0.14);
  // Eight pixels above the main stand's highest row: the shaft ends at 9.4, the eaves at 10.4 and
  // the roof at 13.4.
  const top = ground + MAIN_STAND_HEIGHT + 8;
  kit
    .prism(shaft, shaft, ground, top, brickWall(ground))
    .prism(eaves, eaves, top, top + 1, { colour: "#E8DCC8" })
    .prism(eaves, eaves, top + 1, top + 4, { colour: "#5E9A84" }, { cap: { colour: "#4E8A74" } });
}

/** It is turned to the viewer a little. */
const SCOREBOARD_BEARING = 60;

export function addScoreboard(kit: LandmarkKit, ground: number): void {
  const board = bearingRect(placeAtFence(0.1, 0.08), SCOREBOARD_BEARING, 0.04, 0.4);
  const screen = bearingRect(placeAtFence(0.1, 0.07), SCOREBOARD_BEARING, 0.01, 0.32);
  kit
    .prism(board, board, ground, ground + 7, { colour: "#2E4A3E" }, { shadow: false })
    .prism(
      screen,
      screen,
      ground + 3,
      ground + 6,
      { colour: "#3A6A9A", finish: LandmarkFinish.Neon },
      { shadow: false },
    );
}

/** What of the park stands in the bay. */
export function addQuay(kit: LandmarkKit, ground: number): void {
  const steps = 12;
  const outfield = Array.from({ length: steps + 1 }, (_, step) =>
    placeAtFence((2 * step * FOUL_LINE) / steps - FOUL_LINE, 0.14),
  );
  // Home plate is the point of a fan, and its arc follows the fence from one foul line to the
  // other in steps of 7.5 degrees.
  const ring = [parkPlace([0, 0]), ...outfield].map(({ x, z }) => [x, z] as const);
  kit.prism(ring, ring, ground - 4, ground, { colour: "#B9B0A0" }, { cap: { colour: "#C9BFA8" } });
}

const LIGHT_TOWERS: readonly ParkPoint[] = [
  [-0.16, 0],
  [-0.08, -0.22],
  [0.3, -0.48],
  [0.02, 0.2],
  [0.36, 0.48],
];

export function addLightTowers(kit: CityKit, ground: number): void {
  for (const tower of LIGHT_TOWERS) {
    const { x, z } = parkPlace(tower);
    // The lamps begin where the mast ends. They are two pixels high and, along x, three times as
    // wide as the mast: 0.12 against 0.04.
    const [foot, lamps, top] = [ground, ground + 20, ground + 22];
    kit
      .box(x - 0.02, z - 0.02, foot, x + 0.02, z + 0.02, lamps, { colour: "#5A5E62" }, false)
      .box(
        x - 0.06,
        z - 0.03,
        lamps,
        x + 0.06,
        z + 0.03,
        top,
        { colour: "#FFF4DA", finish: Finish.Lamp },
        false,
      );
  }
}
