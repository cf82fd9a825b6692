/*
 * Builds the city hall from the ground up: a plinth, the main block, a higher pavilion at each
 * end, two porticos with pediments, and the dome over the middle. Heights are picture rows added
 * to the floor or the eaves, and eight picture columns go to one map unit. A part that is resized
 * therefore needs a picture of the new size too.
 */
import type { CityBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind } from "@/renderer/rooms/city/kit/picture-canvas";
import {
  colonnadePicture,
  GOLD,
  LIGHT_STONE,
  pedimentPicture,
  porticoPicture,
  ribPicture,
  SHADE,
  STONE,
  wallPicture,
} from "./city-hall-pictures";

/** The main block, whose pavilions, porticos and steps reach further. */
export const CITY_HALL_RECT: CityBox = { x0: 81.5, z0: 77.25, x1: 83, z1: 79 };

const WALL_HEIGHT = 22;
const PAVILION_HEIGHT = WALL_HEIGHT + 2;

const floodlit = (colour: number) => solidSurface(colour, PaintKind.Floodlit);
const ROOF = solidSurface(0xb5b0a6);

/** A long block with two porticos, under a dome taller than itself. Draw it in its placement. */
export function buildCityHall(kit: FigureKit, plan: CityPlan): void {
  const { x0, z0, x1, z1 } = CITY_HALL_RECT;
  const { base, floor } = kit.footing(plan, x0, z0, x1, z1);
  const eaves = floor + WALL_HEIGHT;
  const rest = solidSurface(STONE);

  // The plinth reaches beyond the block to 81.25 in the west and 79.25 in the south, as far as the
  // porticos do, so that they have something to stand on.
  kit
    .box(81.25, 77.125, base, 83.125, 79.25, floor, solidSurface(SHADE), false)
    .box(x0, z0, floor, x1, z1, eaves, {
      west: { picture: wallPicture(14, WALL_HEIGHT) },
      south: { picture: wallPicture(12, WALL_HEIGHT) },
      top: ROOF,
      rest,
    });
  const pavilion = {
    west: { picture: wallPicture(5, PAVILION_HEIGHT) },
    south: { picture: wallPicture(14, PAVILION_HEIGHT) },
    top: ROOF,
    rest,
  };
  // Both stand out 0.125 from the block on their outer sides and rise two rows above it, so their
  // faces don't coincide with its walls. Each is 0.625 deep, which makes the 5 columns of the west
  // picture.
  for (const [north, south] of [
    [77.125, 77.75],
    [78.5, 79.125],
  ] as const) {
    kit.box(81.375, north, floor, 83.125, south, floor + PAVILION_HEIGHT, pavilion);
  }

  const columns = { picture: porticoPicture() };
  const side = floodlit(SHADE);
  const pediment = { picture: pedimentPicture() };
  // The porticos are 20 rows high and their gables 6, as are the pictures. Both ridges end at
  // eaves + 4, level with the top of the dome's podium, and run into its sides.
  kit
    .box(81.25, 77.5625, floor, 81.5, 78.6875, eaves - 2, { west: columns, south: side, top: ROOF, rest })
    .gable(81.25, 77.5625, eaves - 2, 82, 78.6875, eaves + 4, "x", ROOF, pediment)
    .box(81.6875, 79, floor, 82.8125, 79.25, eaves - 2, { south: columns, west: side, top: ROOF, rest })
    .gable(81.6875, 78.5, eaves - 2, 82.8125, 79.25, eaves + 4, "z", ROOF, pediment);

  addDome(kit, (x0 + x1) / 2, (z0 + z1) / 2, eaves);
}

function addDome(kit: FigureKit, x: number, z: number, eaves: number): void {
  const podium = { top: ROOF, rest: floodlit(STONE) };
  const gold = floodlit(GOLD);
  // Each part starts where the last one ends or a row below. The great dome ends at eaves + 37 and
  // its lantern starts at 36, the small dome ends at 45 and the spike starts at 44, so no gap
  // shows at the curved tops.
  kit
    .box(x - 0.75, z - 0.75, eaves, x + 0.75, z + 0.75, eaves + 4, podium)
    .cylinder(
      x,
      z,
      0.62,
      eaves + 4,
      eaves + 13,
      { picture: colonnadePicture(9, LIGHT_STONE) },
      {
        sides: 16,
        capSurface: ROOF,
      },
    )
    .cylinder(x, z, 0.7, eaves + 13, eaves + 15, floodlit(LIGHT_STONE), { sides: 16 })
    .cylinder(x, z, 0.62, eaves + 15, eaves + 18, floodlit(STONE), { sides: 16 })
    .dome(x, z, 0.62, eaves + 18, 19, { picture: ribPicture() }, { sides: 16, rings: 7 })
    .cylinder(x, z, 0.2, eaves + 36, eaves + 42, { picture: colonnadePicture(6, GOLD) }, { sides: 8 })
    .dome(x, z, 0.22, eaves + 42, 3, gold, { sides: 8, rings: 2 })
    .box(
      x - 0.0625,
      z - 0.0625,
      eaves + 44,
      x + 0.0625,
      z + 0.0625,
      eaves + 49,
      solidSurface(GOLD, PaintKind.Lamp),
      false,
    );
}
