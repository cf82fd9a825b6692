/*
 * Builds the rocky western shore: boulders along the headland, the walls of the baths, a house on
 * its rock and the rocks out in the surf. All of it goes into one figure kit, which casts its
 * shadows into the city's kit and then becomes a single mesh. Only the house is drawn in design
 * coordinates; the other parts use map units directly. Sizes that look random are computed from
 * positions, so the shore is the same each time it is built.
 */
import type { CityFeatureContext, CitySite } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";
import { FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";
import type { SceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { BATHS, CLIFFS, cliffEdge } from "./beach-places";
import { addRock, type RockColours } from "./cliff-rocks";

const { x: sealsX, z: sealsZ } = cityPoint(37.7781, -122.5163);

/** Out in the surf, broader than they are high. Heights are in height units above the sea. */
export const SEAL_ROCKS = [
  { x: sealsX, z: sealsZ, radius: 0.3, height: 5 },
  { x: sealsX + 0.25, z: sealsZ + 0.22, radius: 0.22, height: 3 },
  { x: sealsX - 0.18, z: sealsZ + 0.18, radius: 0.18, height: 3 },
] as const;

/**
 * Sides of 0.875 design units give exactly seven picture columns at eight to the unit. Other sizes
 * should stay on eighths, or the facade's width is no longer a whole number.
 */
const HOUSE = { x0: 46, z0: 73.25, x1: 46.875, z1: 74.125 } as const;
const HOUSE_PLACEMENT = new DesignPlacement(
  { x: (HOUSE.x0 + HOUSE.x1) / 2, z: (HOUSE.z0 + HOUSE.z1) / 2 },
  cityPoint(37.77846, -122.5141),
  0.5,
);
/** The rock reaches beyond the house that stands on it. */
const HOUSE_ROCK = {
  x0: HOUSE.x0 - 0.25,
  z0: HOUSE.z0 - 0.125,
  x1: HOUSE.x1,
  z1: HOUSE.z1 + 0.125,
} as const;

/**
 * Covers the whole rock, not just the house, so that the ground kind reaches as far as the model
 * does.
 */
export const CLIFF_HOUSE_SITE: CitySite = {
  ...HOUSE_PLACEMENT.rect(HOUSE_ROCK.x0, HOUSE_ROCK.z0, HOUSE_ROCK.x1, HOUSE_ROCK.z1),
  ground: GroundKind.Rock,
};

export function buildCliffModels({
  scene,
  plan,
  light,
  kit: city,
}: Pick<CityFeatureContext, "scene" | "plan" | "light" | "kit">): SceneMesh {
  const kit = new FigureKit();
  addBoulders(kit, plan);
  addBathWalls(kit);
  // The callback draws into the outer kit, so the placement holds for that kit while the callback
  // runs, and for nothing drawn before or after.
  kit.placed(HOUSE_PLACEMENT, () => addCliffHouse(kit, plan));
  addSealRocks(kit);
  return kit.castShadows(city).build(scene, light);
}

const [ROCK_TOP, ROCK_SOUTH, ROCK_WEST] = [0xa89c8a, 0x6e6458, 0x8e8273];
const CLIFF: RockColours = { south: ROCK_SOUTH, rest: ROCK_WEST, top: ROCK_TOP };
const BOULDERS_EVERY = 0.55;

/** A broken line of rocks, where the headland falls into the sea. */
function addBoulders(kit: FigureKit, plan: CityPlan): void {
  // Stays 0.3 inside both ends, though the two smaller boulders of the last step may lie up to
  // 0.385 further east than its large one.
  for (let x = CLIFFS.x0 + 0.3; x <= CLIFFS.x1 - 0.3; x += BOULDERS_EVERY) {
    // Half widths lie between 0.12 and 0.22, and tops between 2 and 5. At x = 40.3 the fractions
    // are 0.19 and 0.11, which gives a half width of 0.139 and a top of 2.
    const half = 0.12 + 0.1 * fraction(7.3 * x);
    addBoulder(kit, plan, x, half, 2 + Math.round(3 * fraction(3.7 * x)));
    // Between two boulders, lower ones close the gap.
    addBoulder(kit, plan, x + 0.35 * BOULDERS_EVERY, 0.11, 1 + 2 * fraction(5.1 * x));
    addBoulder(kit, plan, x + 0.7 * BOULDERS_EVERY, 0.14, 1.5 + 2 * fraction(2.9 * x));
  }
}

/**
 * Sets one rock at the cliff's edge, drawn slightly north of it. Where the edge lies south of the
 * cliff area there is no boulder, which leaves a break in the line. The foot at -3 keeps the
 * underside below sea level.
 */
function addBoulder(kit: FigureKit, plan: CityPlan, x: number, half: number, top: number): void {
  const edge = cliffEdge(plan, x);
  if (edge > CLIFFS.z1) return;
  addRock(kit, x, edge - 0.2 * half, { halfX: 1.1 * half, halfZ: 0.85 * half, foot: -3, top }, CLIFF);
}

const fraction = (value: number): number => value - Math.floor(value);

function addBathWalls(kit: FigureKit): void {
  const [middleX, middleZ] = [(BATHS.x0 + BATHS.x1) / 2, (BATHS.z0 + BATHS.z1) / 2];
  const [across, down] = [(BATHS.x1 - BATHS.x0) / 2, (BATHS.z1 - BATHS.z0) / 2];
  // Shares of the half extents from the middle, so -1 and 1 are the edges of the baths. Two walls
  // close the north and south, and two run between them and part the water into three basins.
  const walls = [
    [-1, -1, 1, -0.85],
    [-1, 0.85, 1, 1],
    [-0.35, -1, -0.25, 1],
    [0.25, -1, 0.35, 1],
  ] as const;
  for (const [x0, z0, x1, z1] of walls) {
    kit.box(
      middleX + x0 * across,
      middleZ + z0 * down,
      -1,
      middleX + x1 * across,
      middleZ + z1 * down,
      1,
      solidSurface(0xb8b2a6),
      false,
    );
  }
}

function addCliffHouse(kit: FigureKit, plan: CityPlan): void {
  const { x0, z0, x1, z1 } = HOUSE;
  const { floor } = kit.footing(plan, x0, z0, x1, z1);
  // The picture's row count is also the house's height, one row to a height unit. Changing one
  // without the other would stretch the windows.
  const roof = floor + FACADE_ROWS;
  // The rock's top is the house's floor, so the two meet without a gap, and its foot lies well
  // below the sea.
  kit.box(HOUSE_ROCK.x0, HOUSE_ROCK.z0, -6, HOUSE_ROCK.x1, HOUSE_ROCK.z1, floor, {
    top: { picture: paintRock(ROCK_TOP) },
    south: { picture: paintRock(ROCK_SOUTH) },
    rest: { picture: paintRock(ROCK_WEST) },
  });
  kit.box(x0, z0, floor, x1, z1, roof, {
    west: { picture: paintFacade((z1 - z0) * 8) },
    south: { picture: paintFacade((x1 - x0) * 8) },
    top: solidSurface(0xb8b4ac),
    rest: solidSurface(0xeeeae2),
  });
  kit.box(x0 + 0.25, z0 + 0.25, roof, x1 - 0.125, z1 - 0.25, roof + 3, solidSurface(0xe2ded6));
}

/** With cracks and ledges. */
function paintRock(colour: number): PictureCanvas {
  // A d darkens the colour, an l lightens it, and a dot leaves it as filled. Each string needs six
  // letters to match the canvas.
  const rows = ["dd....", "..d.ll", "......", ".ll..d", "....dd"];
  const picture = new PictureCanvas(6, rows.length).fill(0, 0, 6, rows.length, colour);
  for (const [row, letters] of rows.entries()) {
    for (const [column, letter] of [...letters].entries()) {
      if (letter !== ".") picture.put(column, row, shadeColour(colour, letter === "d" ? -0.16 : 0.12));
    }
  }
  return picture;
}

const FACADE_ROWS = 11;

/** Two floors of windows over a stone foot, with a red sign between them. */
function paintFacade(width: number): PictureCanvas {
  const picture = new PictureCanvas(width, FACADE_ROWS)
    .fill(0, 0, width, FACADE_ROWS, 0xeeeae2)
    .fill(0, 0, width, 2, 0xa89c8a)
    .fill(0, 6, width, 7, 0xc8443a, PaintKind.Neon)
    .fill(0, FACADE_ROWS - 1, width, FACADE_ROWS, 0xd8d2c6);
  // Every other column, with bare wall kept at both ends: a width of 7 gives windows in columns 1,
  // 3 and 5.
  for (let column = 1; column <= width - 2; column += 2) {
    // The column makes each window's paint kind differ from its neighbours'. The upper floor adds
    // 20, so the floors share no number while the facade is at most 21 columns wide.
    picture
      .fill(column, 3, column + 1, 6, 0x5a7088, PaintKind.Window + column)
      .fill(column, 8, column + 1, 10, 0x5a7088, PaintKind.Window + 20 + column);
  }
  return picture;
}

/** The birds leave white spots. */
const SEAL_ROCK: RockColours = { south: 0x5c534a, rest: 0x6e6458, top: 0x8a7f70, spots: 0xe6e2d8 };

/**
 * Equal reach along x and z, with the foot at -2 so that the sea covers where each rock ends.
 */
function addSealRocks(kit: FigureKit): void {
  for (const { x, z, radius, height } of SEAL_ROCKS) {
    addRock(kit, x, z, { halfX: radius, halfZ: radius, foot: -2, top: height }, SEAL_ROCK);
  }
}
