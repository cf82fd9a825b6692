/*
 * Paints the ground of the hilltop and then furnishes it with the mast and a low wall in one
 * figure, a few sprites, and a row of parked cars. The car park's box ties these together: the
 * paint, the wall and the cars all take their places from it, so they stay aligned when it moves.
 * Nothing here is animated, so the handle has no frame step.
 */
import type { Scene } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintBox } from "@/renderer/rooms/city/ground/paint-box";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { FigureKit, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { measureFooting } from "@/renderer/rooms/city/kit/footing";
import { type PropPlacement, placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { VehicleFleet } from "@/renderer/rooms/city/traffic/vehicle-fleet";
import { TRAFFIC_CAR_SCALE } from "@/renderer/rooms/city/traffic/vehicle-kinds";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { buildLatticeMast, MAST } from "./mast-lattice";

/** Looks north over the whole city. */
const CAR_PARK = { x0: 68.953125, z0: 91.34375, x1: 69.421875, z1: 91.59375 } as const;

/** The rock that shows through the grass of the two summits. */
const ROCKS = [
  [69.2, 91.75],
  [69.14, 92.2],
] as const;

/** How far from the car park's west edge, and the colour. Three texels of the ground make a bay. */
const SEDANS = [
  [2, "#C8CCD2"],
  [5, "#B23A34"],
  [8, "#3E5E86"],
  [14, "#E6E2D6"],
  [17, "#D9A441"],
  [20, "#7E97A8"],
].map(([texels, colour]) => ({ offset: Number(texels) / 64, colour: String(colour) }));

const PROPS: readonly PropPlacement[] = [
  ["stander", 69.32, 91.36],
  ["standerPink", 69.37, 91.5, true],
  ["standerGreen", 69.4, 91.42],
  ["bush", 68.9, 91.55],
  ["bush", MAST.x - 0.45, MAST.z + 0.3],
  ["bush", MAST.x + 0.4, MAST.z + 0.35, true],
];

/** The three-legged mast on the city's highest hills, and the lookout beside it. */
export const mastAndLookout: CityFeature = {
  sites: [
    { x0: MAST.x - 0.625, z0: MAST.z - 0.5, x1: MAST.x + 0.5, z1: MAST.z + 0.625, ground: GroundKind.Grass },
    { x0: 68.75, z0: 91.25, x1: 69.5, z1: 92.25, ground: GroundKind.Grass },
  ],
  paint(painter) {
    // Rocks go on before the car park, so where the two overlap the paving wins.
    for (const [x, z] of ROCKS) paintRock(painter, x, z);
    paintCarPark(painter);
  },
  build({ scene, plan, light, kit }) {
    const figure = new FigureKit();
    buildLatticeMast(figure, plan);
    buildWall(figure, plan);
    // By now the mast and the wall are both in the figure, so both cast a shadow.
    figure.castShadows(kit);
    const mesh = figure.build(scene, light);
    const props = placeProps(scene, light, plan, PROPS);
    const sedans = parkSedans(scene, light, plan);
    // Passes on the sprites' own function for a change of resolution; the mesh and the cars are
    // not told of it.
    return {
      setResolution: props.setResolution,
      dispose() {
        for (const part of [mesh, props, sedans]) part.dispose();
      },
    };
  },
};

/**
 * A strip 0.125 deep along the outside of the car park's northern edge. It goes down to the
 * footing's base, so a slope leaves no gap beneath, and rises 1 above its floor.
 */
function buildWall(figure: FigureKit, plan: CityPlan): void {
  const { x0, x1, z0 } = CAR_PARK;
  const { base, floor } = measureFooting(plan, x0, z0 - 0.125, x1, z0);
  figure.box(x0, z0 - 0.125, base, x1, z0, floor + 1, solidSurface(0xb8ae9c), false);
}

function parkSedans(scene: Scene, light: CityLight, plan: CityPlan): VehicleFleet {
  const fleet = new VehicleFleet(scene, "sedan", SEDANS.length, light, { scale: TRAFFIC_CAR_SCALE });
  // Four texels in from the northern edge, at 64 to a map unit.
  const z = CAR_PARK.z0 + 0.0625;
  // The whole row is placed in one pass between `begin` and `end`, and isn't touched again.
  fleet.begin();
  for (const { offset, colour } of SEDANS) {
    // An offset of 2 texels is the middle of the first bay: the line takes texel 0, and texels 1
    // and 2 are free. The jump from 8 to 14 leaves the bay at 11 empty.
    const x = CAR_PARK.x0 + offset;
    // Each car takes the height of the ground at its own place, so the row follows the slope.
    fleet.place({ x, y: worldHeight(plan.heightAt(x, z)), z, heading: Math.PI / 2, pitch: 0, colour });
  }
  fleet.end();
  return fleet;
}

function paintRock({ put, texels }: GroundPainter, x: number, z: number): void {
  // Works in whole texels from here on, so the rock keeps its shape wherever it lies.
  const [column, row] = [Math.round(x * texels), Math.round(z * texels)];
  for (let dz = -4; dz <= 4; dz++) {
    for (let dx = -4; dx <= 4; dx++) {
      // Stretching dz makes the blot wider than it is deep. Straight down, 3 counts as 3.6 and is
      // kept, while 4 counts as 4.8 and is left out.
      const reach = Math.hypot(dx, 1.2 * dz);
      if (reach > 4) continue;
      // A fixed pattern in place of chance, so the rock looks the same each time. A negative sum
      // can leave -0, which still equals 0.
      const isSpeckle = (3 * dx + 5 * dz) % 4 === 0;
      put(column + dx, row + dz, isSpeckle ? 0x9a8e7c : reach <= 2 ? 0xb4a684 : 0xb8a868);
    }
  }
}

function paintCarPark(painter: GroundPainter): void {
  // Rounded to a row number, so that it can be compared with the rows handed to the painter below.
  const top = Math.round(CAR_PARK.z0 * painter.texels);
  paintBox(painter, CAR_PARK, (_x, _z, column, row) => {
    // A line along the northern edge, with short ones 3 texels deep at each third column. The west
    // edge is column 68.953125 × 64 = 4413, which divides by 3, so the first bay starts right at
    // the edge. Moving the car park by another amount would shift the lines away from the cars.
    const isLine = row === top || (row <= top + 2 && column % 3 === 0);
    return isLine ? 0xe8e4d8 : 0x6a6c74;
  });
}
