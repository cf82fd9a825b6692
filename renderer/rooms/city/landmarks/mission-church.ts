/*
 * Builds two churches from boxes, gables and domes, and paints their fronts on small canvases.
 * Each church measures its own footing, and its heights are counted from that floor. The canvases
 * are made to the size of the walls, with one column for an eighth of a map unit and one row for a
 * unit of height, so a wall and its picture have to change together.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

const WHITEWASH = 0xf3efe4;
const PALE_EDGE = 0xd6cfbf;
const ROOF_TILE = 0xb4553a;
const BASILICA_STONE = 0xeadcc0;
const TRIM = 0xc2ab84;
const GOLD = 0xd8b860;
const DOOR = 0x6a4430;

/** The low white mission of old, and the basilica that outgrew it. Draw it in its placement. */
export function buildMissionChurch(kit: FigureKit, plan: CityPlan): void {
  // Made once and handed to both churches, so their roofs share one picture.
  const tiles = { picture: tilePicture() };
  addOldMission(kit, plan, tiles);
  addBasilica(kit, plan, tiles);
}

type Tiles = Readonly<{ picture: PictureCanvas }>;

/**
 * Wall and roof together give the front picture its 14 rows, so the gable must start at row 11.
 */
const MISSION_HEIGHT = 11;
const MISSION_ROOF = 3;

function addOldMission(kit: FigureKit, plan: CityPlan, tiles: Tiles): void {
  const [x0, z0, x1, z1] = [81.25, 86.5, 82.75, 87.25] as const;
  const { base, floor } = kit.footing(plan, x0, z0, x1, z1);
  const eaves = floor + MISSION_HEIGHT;
  // The same picture serves the wall and the gable above it. The last argument of the gable is the
  // row where the wall stopped, which lets the drawing run on without a break.
  const front = { picture: missionFront() };
  kit
    .box(x0, z0, base, x1, z1, floor, solidSurface(PALE_EDGE), false)
    .box(x0, z0, floor, x1, z1, eaves, {
      west: front,
      top: solidSurface(ROOF_TILE),
      rest: solidSurface(WHITEWASH),
    })
    .gable(x0, z0, eaves, x1, z1, eaves + MISSION_ROOF, "x", tiles, front, MISSION_HEIGHT);
}

/**
 * The roof's ridge is at 18 + 5 = 23, so it shows just above the entrance at 22, and the towers at
 * 27 overtop both.
 */
const BASILICA_HEIGHT = 18;
const ENTRANCE_HEIGHT = 22;
const TOWER_HEIGHT = 27;

function addBasilica(kit: FigureKit, plan: CityPlan, tiles: Tiles): void {
  const { base, floor } = kit.footing(plan, 81.125, 85.125, 83.5, 86.375);
  const eaves = floor + BASILICA_HEIGHT;
  const rest = solidSurface(BASILICA_STONE);
  const trim = solidSurface(TRIM);
  // The plinth reaches west to 81, under the towers. The entrance is set back to 81.125, so the
  // towers stand out in front of it.
  kit
    .box(81, 85.125, base, 83.5, 86.375, floor, trim, false)
    .box(81.375, 85.125, floor, 83.5, 86.375, eaves, { top: solidSurface(0x9a8a74), rest })
    .gable(81.375, 85.125, eaves, 83.5, 86.375, eaves + 5, "x", tiles, rest)
    .box(81.125, 85.5, floor, 81.375, 86, floor + ENTRANCE_HEIGHT, {
      west: { picture: entrancePicture() },
      top: trim,
      rest,
    });

  const tower = { picture: towerPicture() };
  const gold = solidSurface(GOLD);
  const top = floor + TOWER_HEIGHT;
  // The towers take 85.125 to 85.5 and 86 to 86.375, which leaves exactly the entrance's width
  // between them.
  for (const north of [85.125, 86]) {
    // Half of the tower's 0.375, so that the drum, dome and finial share its axis. The finial
    // starts at 4 above the tower and the dome ends at 5, so the two overlap and nothing floats.
    const middle = north + 0.1875;
    kit
      .box(81, north, floor, 81.375, north + 0.375, top, { west: tower, south: tower, top: trim, rest })
      .cylinder(81.1875, middle, 0.15, top, top + 2, rest, { sides: 8 })
      .dome(81.1875, middle, 0.15, top + 2, 3, gold, { sides: 8, rings: 2 })
      .box(81.125, middle - 0.0625, top + 4, 81.25, middle + 0.0625, top + 6, gold, false);
  }
}

const { Window } = PaintKind;
const GLASS = 0x4a5a7a;

/** A door between pillars, with three bells above it. It goes on into the gable. */
function missionFront(): PictureCanvas {
  const [width, height] = [6, MISSION_HEIGHT + MISSION_ROOF];
  // Row 10, the last of the wall, which is kept for the cornice.
  const eaves = MISSION_HEIGHT - 1;
  // Later fills cover earlier ones, so the order matters. Far edges are left out: 1 to 5 paints
  // columns 1 to 4, and 2 to 4 then leaves columns 1 and 4 bright as pillars.
  const picture = new PictureCanvas(width, height)
    .fill(0, 0, width, height, WHITEWASH)
    .fill(0, 0, width, eaves, PALE_EDGE)
    .fill(1, 0, 5, eaves, 0xfffcf4)
    .fill(2, 0, 4, eaves, WHITEWASH)
    .fill(2, 0, 4, 4, DOOR)
    .fill(1, 5, 5, 6, 0x5a3a2a);
  // Each bell is a gold pixel with a dark one above it.
  for (const column of [1, 3, 4]) picture.put(column, 8, 0x4a3a30).put(column, 7, 0xc89a40);
  return picture
    .fill(0, eaves, width, MISSION_HEIGHT, PALE_EDGE)
    .fill(2, MISSION_HEIGHT + 1, 4, MISSION_HEIGHT + 2, 0x8a7a6a);
}

/**
 * One darker and one lighter pixel on a diagonal, with the plain tile colour in the other two.
 */
const tilePicture = (): PictureCanvas =>
  new PictureCanvas(2, 2)
    .fill(0, 0, 2, 2, ROOF_TILE)
    .put(0, 0, shadeColour(ROOF_TILE, -0.25))
    .put(1, 1, shadeColour(ROOF_TILE, 0.15));

/**
 * Four columns for a wall half a unit wide. The trim bands at rows 5 and 14 frame the window,
 * which fills rows 6 to 12.
 */
const entrancePicture = (): PictureCanvas =>
  new PictureCanvas(4, ENTRANCE_HEIGHT)
    .fill(0, 0, 4, ENTRANCE_HEIGHT, BASILICA_STONE)
    .fill(1, 0, 3, 4, DOOR)
    .fill(1, 6, 3, 13, GLASS, Window + 4)
    .fill(0, 5, 4, 6, TRIM)
    .fill(0, 14, 4, 15, TRIM)
    .fill(1, ENTRANCE_HEIGHT - 3, 3, ENTRANCE_HEIGHT, TRIM);

/**
 * Used on both the western and southern faces; the darker last column gives each a shaded edge.
 */
function towerPicture(): PictureCanvas {
  const picture = new PictureCanvas(3, TOWER_HEIGHT)
    .fill(0, 0, 3, TOWER_HEIGHT, BASILICA_STONE)
    .fill(2, 0, 3, TOWER_HEIGHT, shadeColour(BASILICA_STONE, -0.1));
  // Rows 6, 13 and 20. They are painted over the shaded column, so they run the full width. The
  // last lies right under the dark opening, which begins at row 21.
  for (const band of [6, 13, TOWER_HEIGHT - 7]) picture.fill(0, band, 3, band + 1, TRIM);
  return picture
    .fill(1, TOWER_HEIGHT - 6, 2, TOWER_HEIGHT - 2, 0x3a3f48)
    .fill(1, 8, 2, 11, GLASS, Window + 5);
}
