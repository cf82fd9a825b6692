/*
 * Builds the park's conservatory, gallery, academy and pagoda from simple solids. Each function
 * first asks the kit for a footing under its plan: walls start at the base, so that no gap shows
 * on uneven ground, and all upper heights count from the floor. Pictures for walls are drawn to
 * the height from base to top, which keeps their rows in step with the building's heights. The
 * functions share no state but the kit they add to, so their order is free.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind } from "@/renderer/rooms/city/kit/picture-canvas";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { academyWall, COPPER, GLASS_FRAME, glassPanes, roofHills, towerSkin } from "./park-pictures";
import { ACADEMY_RECT, GALLERY_RECT } from "./park-places";

const GOLD = solidSurface(0xd8b860);

/** A white glasshouse: a dome between two wings. */
export function addConservatory(kit: FigureKit, plan: CityPlan): void {
  const { base, floor } = kit.footing(plan, -1, -0.3, 1, 0.3);
  const frame = solidSurface(GLASS_FRAME);
  const roof = { picture: glassPanes(4, 3) };
  // Eight texels go to one unit of width, so a wing 0.7 wide asks for 5.6 columns, which the
  // picture rounds up to 6.
  const wing = { south: { picture: glassPanes(0.7 * 8, floor + 6 - base) }, rest: frame };
  for (const x of [-0.95, 0.25]) {
    kit
      .box(x, -0.2, base, x + 0.7, 0.2, floor + 6, {
        ...wing,
        west: { picture: glassPanes(3, floor + 6 - base) },
      })
      .gable(x, -0.2, floor + 6, x + 0.7, 0.2, floor + 9, "x", roof, frame);
  }
  const pavilion = {
    south: { picture: glassPanes(2, floor + 8 - base) },
    west: { picture: glassPanes(4, floor + 8 - base) },
    rest: frame,
  };
  for (const x of [-1.1, 0.85]) {
    kit
      .box(x, -0.25, base, x + 0.25, 0.25, floor + 8, pavilion)
      .hip(x, -0.25, floor + 8, x + 0.25, 0.25, floor + 11, 1, solidSurface(PAVILION_ROOF));
  }
  // The drum of radius 0.36 fills the space between the wings, which end at -0.25 and 0.25. The
  // dome reaches floor + 18, and the small lantern starts one step lower so that it sits in the
  // dome.
  kit
    .cylinder(0, 0, 0.36, base, floor + 9, { picture: glassPanes(8, floor + 9 - base) })
    .dome(0, 0, 0.38, floor + 9, 9, { picture: glassPanes(6, 9) }, { sides: 12, rings: 4 })
    .cylinder(0, 0, 0.1, floor + 17, floor + 20, frame, { sides: 6 })
    .box(-0.03, -0.03, floor + 20, 0.03, 0.03, floor + 22, GOLD, false);
}

const PAVILION_ROOF = 0xd8e4dc;

/** Long low wings of copper, and a tower that turns as it rises. */
export function addGallery(kit: FigureKit, plan: CityPlan): void {
  const [x0, z0, x1, z1] = GALLERY_RECT;
  const { base, floor } = kit.footing(plan, x0, z0, x1, z1);
  const skin = { picture: towerSkin() };
  const wall = { south: skin, west: skin, rest: solidSurface(shadeColour(COPPER, -0.1)) };
  const roof = solidSurface(shadeColour(COPPER, 0.12));
  const court = solidSurface(0x8fb4bc, PaintKind.Window + 30);
  kit.box(x0, z0, base, x1, z1, floor + 5, { ...wall, top: roof });
  // Narrow courts of glass part the roof, and it reaches out over the terrace.
  for (const z of [-0.16, 0.12])
    kit.box(x0 + 0.15, z, floor + 5, x1 - 0.5, z + 0.05, floor + 5.5, court, false);
  kit.box(x0 - 0.22, z0 + 0.1, floor + 4.2, x0, z1, floor + 5, roof, false);
  // The tower stands on the roof, so its foot is the top of the walls at floor + 5.
  addTwistedTower(kit, { x: x1 - 0.22, z: z0 + 0.22, foot: floor + 5, height: 15, half: 0.17, skin });
}

type TwistedTower = Readonly<{
  x: number;
  z: number;
  foot: number;
  height: number;
  /** Half of a side. */
  half: number;
  skin: Readonly<{ picture: ReturnType<typeof towerSkin> }>;
}>;

const TOWER_LEVELS = 8;
const TOWER_TOP = 0xc08a60;

function addTwistedTower(kit: FigureKit, { x, z, foot, height, half, skin }: TwistedTower): void {
  // Corners go round in quarter turns while each level adds 4.5 degrees, 36 in all. The reach is
  // half the diagonal, so level 0 is a square with straight sides: 0.17 * √2 * cos 45° = 0.17.
  // Corner 4 falls on corner 0 again, which closes the fourth side.
  const cornerAt = (level: number, corner: number): Corner => {
    const angle = Math.PI / 4 + ((Math.PI / 5) * level) / TOWER_LEVELS + (corner * Math.PI) / 2;
    const reach = half * Math.SQRT2;
    const y = foot + (height * level) / TOWER_LEVELS;
    return [x + reach * Math.cos(angle), y, z - reach * Math.sin(angle)];
  };
  for (let level = 0; level < TOWER_LEVELS; level++) {
    // Each level takes four rows of the skin, so eight levels use up its 32. A change to
    // TOWER_LEVELS needs a skin of another height.
    const [low, high] = [4 * level, 4 * level + 4];
    for (let side = 0; side < 4; side++) {
      // The corners run counter-clockwise as seen from outside, and the two lists give the
      // picture's column and row for each in the same order.
      kit.quad(
        cornerAt(level, side),
        cornerAt(level, side + 1),
        cornerAt(level + 1, side + 1),
        cornerAt(level + 1, side),
        skin,
        [0, 6, 6, 0],
        [low, low, high, high],
      );
    }
  }
  const top = (corner: number): Corner => cornerAt(TOWER_LEVELS, corner);
  kit
    .quad(top(0), top(1), top(2), top(3), solidSurface(shadeColour(TOWER_TOP, -0.15)))
    .shade(x - half, z - half, x + half, z + half, foot + height);
}

/**
 * Each row holds the hill's offset from the roof's x0 and z0 corner, its radius and its height.
 */
const ROOF_HILLS = [
  [0.3, 0.25, 0.22, 3],
  [0.75, 0.22, 0.2, 2],
  [1.4, 0.25, 0.24, 3],
  [0.35, 0.58, 0.24, 4],
  [1.45, 0.6, 0.25, 4],
  [0.85, 0.62, 0.18, 2],
  [1.15, 0.35, 0.16, 2],
] as const;

/** Glass walls under a roof of meadows and hills. */
export function addAcademy(kit: FigureKit, plan: CityPlan): void {
  const [x0, z0, x1, z1] = ACADEMY_RECT;
  const { base, floor } = kit.footing(plan, x0, z0, x1, z1);
  const wall = { picture: academyWall(floor + 7 - base) };
  // The glass body is set back by 0.125 on every side, so the roof slab, which fills the whole
  // rectangle, overhangs it.
  kit
    .box(x0 + 0.125, z0 + 0.125, base, x1 - 0.125, z1 - 0.125, floor + 7, {
      south: wall,
      west: wall,
      rest: solidSurface(0xb8c4c8),
    })
    .box(
      x0,
      z0,
      floor + 7,
      x1,
      z1,
      floor + 8,
      { top: solidSurface(0x6e9e4a), rest: solidSurface(0xe8e6e0) },
      false,
    );
  const meadow = { picture: roofHills() };
  for (const [dx, dz, radius, height] of ROOF_HILLS) {
    kit.dome(x0 + dx, z0 + dz, radius, floor + 8, height, meadow, { sides: 10, rings: 3, shadow: false });
  }
  kit.cylinder(
    x0 + 0.9,
    z0 + 0.42,
    0.12,
    floor + 8,
    floor + 8.5,
    solidSurface(0x9ec4d4, PaintKind.Window + 40),
    { sides: 8, shadow: false },
  );
}

/** Five red storeys of the tea garden. */
export function addPagoda(kit: FigureKit, plan: CityPlan): void {
  const { base, floor } = kit.footing(plan, -0.3, -0.3, 0.3, 0.3);
  kit.box(-0.25, -0.25, base, 0.25, 0.25, floor + 1, solidSurface(0x9a948a));
  // Carries the height from storey to storey. The first takes 4 for walls and 1 for its roof, the
  // others 3 and 1, so the spire starts at floor + 22.
  let foot = floor + 1;
  for (let storey = 0; storey < 5; storey++) {
    // Shrinks from 0.2 to 0.1 at the fifth storey. More than eight storeys would leave no width.
    const half = 0.2 - 0.025 * storey;
    const eaves = foot + (storey === 0 ? 4 : 3);
    const reach = half + 0.12;
    kit
      .box(-half, -half, foot, half, half, eaves, solidSurface(0xc8483a))
      .hip(-reach, -reach, eaves, reach, reach, eaves + 1, 0.1, solidSurface(0x4a5a52));
    foot = eaves + 1;
  }
  kit.box(-0.03, -0.03, foot, 0.03, 0.03, foot + 4, GOLD, false);
}
