/*
 * Builds the cathedral from boxes, gables and a hip, and paints the pictures that go on their
 * faces. The footing gives the height of the ground and of the floor: the terrace fills what lies
 * between, and the nave and the front rise from the floor. Heights count in picture rows and eight
 * picture columns go to one map unit, so a change to a box mostly means a change to its picture's
 * size as well.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import type { Footing } from "@/renderer/rooms/city/kit/footing";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";

const STONE = 0xd9d1bf;
const DARK_STONE = 0xafa695;
const ROOF = solidSurface(0x60716c);
const PLAIN = solidSurface(STONE);

/** Over the floor, in a picture's rows. */
const WALL_HEIGHT = 16;
const AISLE_HEIGHT = 10;
const FRONT_HEIGHT = 22;
const TOWER_HEIGHT = 34;
const ROOF_HEIGHT = 7;

/** Two towers with a rose window between them, a long nave and a thin spire. Draw it in its placement. */
export function buildHillCathedral(kit: FigureKit, plan: CityPlan): void {
  // The terrace's box begins 0.125 further west than this footing, level with the towers' west
  // faces.
  const footing = kit.footing(plan, 81.5, 69.375, 84.5, 71.625);
  addTerrace(kit, footing);
  addNave(kit, footing.floor);
  addFront(kit, footing.floor);
}

/** The hill falls away under the nave, so the cathedral stands on a terrace with a flight of steps to its doors. */
function addTerrace(kit: FigureKit, { base, floor }: Footing): void {
  // The slope decides this height, so the terrace's pictures are the ones here whose number of
  // rows isn't fixed.
  const height = floor - base;
  kit.box(81.375, 69.375, base, 84.5, 71.625, floor, {
    west: { picture: addSteps(terracePicture(18, height)) },
    south: { picture: terracePicture(25, height) },
    top: solidSurface(0xcfc6b2),
    rest: solidSurface(DARK_STONE),
  });
}

/**
 * The aisles are 10 rows high against the nave's 16, so of the nave's windows in rows 3 to 12 just
 * rows 10 to 12 show above them. The transept shares the nave's eaves and ridge, so the two roofs
 * cross at one height. The spire's foot is at eaves + 6, a row below that ridge, which leaves no
 * gap under it.
 */
function addNave(kit: FigureKit, floor: number): void {
  const eaves = floor + WALL_HEIGHT;
  const ridge = eaves + ROOF_HEIGHT;
  const aisle = { south: { picture: navePicture(AISLE_HEIGHT) }, top: ROOF, rest: PLAIN };
  kit
    .box(82, 70, floor, 84.5, 71, eaves, {
      south: { picture: navePicture(WALL_HEIGHT) },
      top: ROOF,
      rest: PLAIN,
    })
    .gable(82, 70, eaves, 84.5, 71, ridge, "x", ROOF, PLAIN)
    .box(82, 69.625, floor, 84.5, 70, floor + AISLE_HEIGHT, aisle)
    .box(82, 71, floor, 84.5, 71.375, floor + AISLE_HEIGHT, aisle)
    .box(83.375, 69.375, floor, 84, 71.625, eaves, {
      south: { picture: transeptPicture() },
      top: ROOF,
      rest: PLAIN,
    })
    .gable(83.375, 69.375, eaves, 84, 71.625, ridge, "z", ROOF, { picture: gablePicture() })
    .hip(83.5, 70.3, eaves + 6, 83.875, 70.7, eaves + 22, 1, solidSurface(0x4e5c58));
}

function addFront(kit: FigureKit, floor: number): void {
  const front = { picture: frontPicture() };
  const gable = floor + FRONT_HEIGHT;
  // Box and gable share one picture of 28 rows, 22 for the box and 6 for the gable. The last
  // argument is the box's height, so these numbers have to change together.
  kit
    .box(81.5, 70.125, floor, 82, 70.875, gable, { west: front, top: ROOF, rest: PLAIN })
    .gable(81.5, 70.125, gable, 82.25, 70.875, gable + 6, "x", ROOF, front, FRONT_HEIGHT);

  const picture = { picture: towerPicture() };
  const tower = { west: picture, south: picture, top: solidSurface(DARK_STONE), rest: PLAIN };
  const top = floor + TOWER_HEIGHT;
  // The towers fill 69.625 to 70.125 and 70.875 to 71.375, right up to both sides of the front,
  // and stand 0.125 further west than it.
  for (const north of [69.625, 70.875]) {
    const south = north + 0.5;
    kit.box(81.375, north, floor, 82, south, top, tower);
    // Four pinnacles, one in each corner. Taking 0.125 from the south edge keeps them within the
    // tower's outline.
    for (const x of [81.375, 81.875]) {
      for (const z of [north, south - 0.125]) kit.box(x, z, top, x + 0.125, z + 0.125, top + 3, PLAIN, false);
    }
  }
}

const { Lamp, Window } = PaintKind;
const GOLD = 0xd8a84a;
const ARCH_SHADE = shadeColour(DARK_STONE, -0.16);
const BLUE_GLASS = 0x46609a;
const RED_GLASS = 0xc8443a;

const TIER_HEIGHT = 10;

/** Tiers of blind arches, as many as the slope needs. They are counted from the top. */
function terracePicture(width: number, height: number): PictureCanvas {
  const picture = new PictureCanvas(width, height).fill(0, 0, width, height, DARK_STONE);
  // A height of 18 gives ledges at rows 16 and 6. With 2 rows or fewer there are none, and the
  // wall stays plain.
  for (let top = height - 2; top > 0; top -= TIER_HEIGHT) {
    picture.fill(0, top, width, top + 1, STONE);
    for (let column = 1; column < width; column += 4) {
      // Under a ledge at row 16 the arch fills rows 8 to 12, and a single texel at row 13 makes
      // its point.
      picture.fill(column, top - TIER_HEIGHT + 2, column + 3, top - 3, ARCH_SHADE);
      picture.put(column + 1, top - 3, ARCH_SHADE);
    }
  }
  return picture;
}

/** The flight up to the doors, step by step. */
function addSteps(picture: PictureCanvas): PictureCanvas {
  // Columns 6 to 11 of the terrace's 18 lie exactly before the front. Steps are counted from the
  // top row, so the flight ends in a light tread whatever the slope. They are painted over the
  // arches, into the picture that was passed in.
  for (let row = picture.height - 1; row >= 0; row--) {
    const isRiser = (picture.height - row) % 2 === 0;
    picture.fill(6, row, 12, row + 1, isRiser ? DARK_STONE : shadeColour(STONE, 0.2));
  }
  return picture;
}

/** Lancet windows between buttresses. */
function navePicture(height: number): PictureCanvas {
  const width = 20;
  const picture = new PictureCanvas(width, height).fill(0, 0, width, height, STONE);
  // Every third column is a buttress and the one after it a window, which leaves the third as bare
  // wall. Windows fall on columns 1, 4, 7 and so on, odd and even in turn, and so the two colours
  // of glass alternate.
  for (let column = 0; column < width; column++) {
    const bay = column % 3;
    if (bay === 0) picture.fill(column, 0, column + 1, height, shadeColour(STONE, 0.2));
    if (bay !== 1) continue;
    const glass = column % 2 === 1 ? BLUE_GLASS : 0x8a4a5a;
    picture.fill(column, 3, column + 1, height - 3, glass, Window + (column % 23));
  }
  return picture.fill(0, height - 1, width, height, DARK_STONE);
}

/**
 * Row 0 is at the floor. Later fills cover earlier ones, so the gold goes on after the dark door
 * frame and the red after the blue.
 */
const transeptPicture = (): PictureCanvas =>
  new PictureCanvas(5, WALL_HEIGHT)
    .fill(0, 0, 5, WALL_HEIGHT, STONE)
    .fill(1, 2, 4, 5, DARK_STONE)
    .fill(2, 2, 3, 5, GOLD, Lamp)
    .fill(1, 7, 4, 14, BLUE_GLASS, Window + 30)
    .fill(2, 9, 3, 12, RED_GLASS, Window + 30);

const gablePicture = (): PictureCanvas =>
  new PictureCanvas(5, ROOF_HEIGHT).fill(0, 0, 5, ROOF_HEIGHT, STONE).fill(2, 1, 3, 4, DARK_STONE);

function towerPicture(): PictureCanvas {
  const picture = new PictureCanvas(4, TOWER_HEIGHT)
    .fill(0, 0, 4, TOWER_HEIGHT, STONE)
    .fill(0, 0, 1, TOWER_HEIGHT, shadeColour(STONE, 0.25))
    .fill(3, 0, 4, TOWER_HEIGHT, DARK_STONE);
  // The bands come after the light and dark edges, so they run across the full width. The top one,
  // at row 31, lies just over the opening and its lintel.
  for (const band of [8, 17, TOWER_HEIGHT - 3]) picture.fill(0, band, 4, band + 1, DARK_STONE);
  return picture
    .fill(1, 3, 3, 6, 0x4a5466, Window + 1)
    .fill(1, 11, 3, 15, 0x4a5466, Window + 2)
    .fill(1, TOWER_HEIGHT - 12, 3, TOWER_HEIGHT - 4, 0x3a3f48)
    .fill(1, TOWER_HEIGHT - 4, 3, TOWER_HEIGHT - 3, DARK_STONE);
}

/** The golden doors and the rose window. It goes on into the gable. */
function frontPicture(): PictureCanvas {
  const [width, height] = [6, FRONT_HEIGHT + 6];
  const rose = { column: 3, row: 14 };
  const picture = new PictureCanvas(width, height)
    .fill(0, 0, width, height, STONE)
    .fill(1, 0, 5, 7, DARK_STONE)
    .fill(2, 0, 4, 6, GOLD, Lamp)
    .fill(0, FRONT_HEIGHT - 1, width, FRONT_HEIGHT, shadeColour(STONE, 0.2));
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      // Measured from the middle of each texel to a centre that lies on the corner between four.
      // Those four are 0.71 away and turn gold, the eight at 1.58 become coloured glass, and those
      // at 2.12 and 2.55 make the dark rim.
      const away = Math.hypot(column + 0.5 - rose.column, row + 0.5 - rose.row);
      if (away < 1) picture.put(column, row, 0xf2c84a, Window + 3);
      else if (away < 2.1) {
        picture.put(column, row, (column + row) % 2 === 1 ? 0x3e5fae : RED_GLASS, Window + 3);
      } else if (away < 2.9) picture.put(column, row, DARK_STONE);
    }
  }
  return picture;
}
