/*
 * Models the palace in design coordinates: the water, a domed rotunda on the far shore and a
 * curved colonnade that breaks off behind it. One frieze picture is drawn and used for both the
 * rotunda's drum and the colonnade's beams. Heights count up from the ground found under each
 * part, so the rotunda stands on a single floor while the colonnade's posts follow the terrain.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, shadeColour, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind, PictureCanvas } from "@/renderer/rooms/city/kit/picture-canvas";
import { LAGOON, LAGOON_COLOUR, lagoonLevel, lagoonOutline, WALK_RING } from "./palace-grounds";

const COLUMN_COLOUR = 0xd9a679;
const DRUM_COLOUR = 0xe2bd92;
const LANTERN_COLOUR = 0xf0d8b0;

/** On the lagoon's far shore, so that the viewer sees it over the water. */
const ROTUNDA_CENTRE = { x: 0.96, z: -0.96 } as const;

const POSTS = 31;
/** A share of the colonnade to each side of its middle, where the rotunda stands. */
const HALF_GAP = 0.09;

export function addPalace(kit: FigureKit, plan: CityPlan): void {
  const water = solidSurface(LAGOON_COLOUR, PaintKind.Water);
  kit.fan([LAGOON.x, LAGOON.z], lagoonOutline, lagoonLevel(plan), water);
  const frieze = { picture: drawFrieze() };
  addRotunda(kit, plan, frieze);
  addColonnade(kit, plan, frieze);
}

type Frieze = Readonly<{ picture: PictureCanvas }>;

function addRotunda(kit: FigureKit, plan: CityPlan, frieze: Frieze): void {
  const { x, z } = ROTUNDA_CENTRE;
  const { base, floor } = kit.footing(plan, x - 0.9, z - 0.9, x + 0.9, z + 0.9);
  const domeTiles = { picture: drawDomeTiles(12) };
  const octagon = { sides: 8 } as const;
  kit
    .cylinder(x, z, 0.95, base, floor + 1, solidSurface(0xcfc6b4), octagon)
    .cylinder(x, z, 0.85, floor + 1, floor + 2, solidSurface(0xddd4c2), octagon);
  // The angles start half a step in, so that columns stand to both sides of each axis instead of
  // on it. Each is 0.125 wide and centred on a ring of radius 0.7, outside the lit core of radius
  // 0.5.
  for (let column = 0; column < 16; column++) {
    const angle = Math.PI / 16 + (2 * Math.PI * column) / 16;
    const [left, far] = [x + 0.7 * Math.cos(angle) - 0.0625, z + 0.7 * Math.sin(angle) - 0.0625];
    kit.box(left, far, floor + 2, left + 0.125, far + 0.125, floor + 17, solidSurface(COLUMN_COLOUR));
  }
  // The parts stack without gaps: drum from 17 to 21, upper ring to 24, dome to 36. The lantern
  // starts at 35, sunk one step into the dome. The dome's height of 12 matches the rows of its
  // tiles.
  kit
    .cylinder(x, z, 0.5, floor + 2, floor + 16, solidSurface(0x7e624e, PaintKind.Lamp), {
      ...octagon,
      cap: false,
    })
    .cylinder(x, z, 0.84, floor + 17, floor + 21, frieze, {
      ...octagon,
      capSurface: solidSurface(shadeColour(DRUM_COLOUR, -0.1)),
    })
    .cylinder(x, z, 0.76, floor + 21, floor + 24, solidSurface(DRUM_COLOUR), octagon)
    .dome(x, z, 0.78, floor + 24, 12, domeTiles)
    .cylinder(x, z, 0.14, floor + 35, floor + 37, solidSurface(LANTERN_COLOUR, PaintKind.Lamp), { sides: 6 });
}

function addColonnade(kit: FigureKit, plan: CityPlan, frieze: Frieze): void {
  const posts = Array.from({ length: POSTS }, (_, post) => {
    const { x, z } = colonnadeAt(post / (POSTS - 1));
    return { x, z, ground: Math.round(kit.ground(plan, x, z)) };
  });
  const sides = solidSurface(COLUMN_COLOUR);
  posts.forEach(({ x, z, ground }, post) => {
    if (isInGap(post)) return;
    // Picks posts 3, 10, 17 and 24, but 17 falls in the gap, so three taller piers are built.
    if (post % 7 === 3) {
      const pier = { top: solidSurface(shadeColour(COLUMN_COLOUR, 0.2)), rest: sides };
      kit
        .box(x - 0.125, z - 0.125, ground - 2, x + 0.125, z + 0.125, ground + 16, pier)
        .box(
          x - 0.0625,
          z - 0.0625,
          ground + 16,
          x + 0.0625,
          z + 0.0625,
          ground + 18,
          solidSurface(0xe8dcc6),
          false,
        );
    } else {
      kit.box(x - 0.0625, z - 0.0625, ground - 2, x + 0.0625, z + 0.0625, ground + 13, sides);
    }
    const next = posts[post + 1];
    // Tests the middle of the span, not its end. Post 12 stands, but 12.5 / 30 is within 0.09 of
    // the middle, so no beam reaches out to the absent post 13.
    if (!next || isInGap(post + 0.5)) return;
    const height = Math.max(ground, next.ground) + 13;
    kit.beam([x, height, z], [next.x, height, next.z], 2, frieze);
  });
}

/**
 * With 31 posts this leaves out 13 to 17: 13 / 30 is 0.067 from the middle, 12 / 30 is 0.1.
 */
const isInGap = (post: number): boolean => Math.abs(post / (POSTS - 1) - 0.5) <= HALF_GAP;

/** A horseshoe round the lagoon that opens towards the viewer. */
function colonnadeAt(share: number): { x: number; z: number } {
  // Runs from -0.33π to 0.83π, about 209 degrees. The middle at π / 4 lies right behind the
  // rotunda, at x 1.41 and z -1.41.
  const angle = Math.PI * (0.25 + (share - 0.5) * 1.16);
  return { x: LAGOON.x + WALK_RING * Math.cos(angle), z: LAGOON.z - WALK_RING * Math.sin(angle) };
}

/** Reliefs between two mouldings, and the lamps below them. A beam shows nothing but the first lamp. */
function drawFrieze(): PictureCanvas {
  const frieze = new PictureCanvas(4, 4)
    .fill(0, 0, 4, 1, 0xc48f64)
    .fill(0, 1, 4, 3, 0xb9855c)
    .fill(0, 3, 4, 4, 0xf0d0a4);
  return frieze.fill(1, 1, 3, 3, 0xe0b488).put(0, 0, 0xeab072, PaintKind.Lamp);
}

/** Eight ribs over courses of tiles that grow lighter towards the top. */
function drawDomeTiles(height: number): PictureCanvas {
  const tiles = new PictureCanvas(40, height);
  for (let row = 0; row < height; row++) {
    const tile = shadeColour(0xc97a4a, (row / height) * 0.25 - (row % 2) * 0.07);
    tiles.fill(0, row, 40, row + 1, tile);
    for (let rib = 0; rib < 40; rib += 5) tiles.put(rib, row, shadeColour(tile, 0.28));
  }
  // Comes last, as it covers the lowest course together with the feet of its ribs.
  return tiles.fill(0, 0, 40, 1, 0xe2bd92);
}
