/*
 * Adds the towers that stand round the crown tower to a landmark kit. Each building function looks
 * up the ground under its footprint in the city plan, then stacks boxes or prisms upwards from
 * that height, so the heights in the constants are independent of the terrain. The positions and
 * half-widths are exported because the ground sites are laid out from them too. Parts that stand
 * on one another repeat the same height offset, so a change to one has to be made to its
 * neighbour.
 */
import { type CityPoint, cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { measureFooting } from "@/renderer/rooms/city/kit/footing";
import {
  LandmarkFinish,
  LandmarkGlow,
  type LandmarkKit,
  type LandmarkStyle,
} from "@/renderer/rooms/city/kit/landmark-kit";
import { boxRing, type Ring, roundedSquare } from "@/renderer/rooms/city/kit/rings";

/** Half-widths of a footprint, in map units. Heights are in art pixels above the ground. */
type Half = readonly [x: number, z: number];

/** Four slabs in a row, whose edges the city lights up. */
export const OUTLINED_TOWERS: readonly (CityPoint & Readonly<{ height: number }>)[] = [
  { ...cityPoint(37.7943, -122.39925), height: 46 },
  { ...cityPoint(37.79452, -122.39785), height: 32 },
  { ...cityPoint(37.79474, -122.39645), height: 32 },
  { ...cityPoint(37.79496, -122.39505), height: 46 },
];
/**
 * Wall to wall that is 0.4 by 0.2; the podium reaches one FIN further on each side.
 */
export const OUTLINED_HALF: Half = [0.2, 0.1];

export const GLASS_TOWER = { ...cityPoint(37.788, -122.39205), half: 0.19, height: 52 } as const;
/**
 * The mast is counted from the eaves, not from the ground, so its tip is at 56 + 20 = 76.
 */
export const BRACED_TOWER = { ...cityPoint(37.7884, -122.3943), half: 0.18, height: 56, mast: 20 } as const;
export const GRANITE_TOWER = { ...cityPoint(37.7919, -122.4038), half: [0.24, 0.18], height: 64 } as const;
export const HILLSIDE_TOWER = { ...cityPoint(37.7856, -122.392), half: [0.17, 0.13], height: 54 } as const;

/** How wide the fins at the ends of a slab are, and how far its podium stands out. */
const FIN = 1 / 16;

/**
 * One height for the whole footprint, so a tower on a slope still gets a level foot.
 */
const groundUnder = (plan: CityPlan, { x, z }: CityPoint, [halfX, halfZ]: Half): number =>
  measureFooting(plan, x - halfX, z - halfZ, x + halfX, z + halfZ).base;

export function outlinedTowers(kit: LandmarkKit, plan: CityPlan): void {
  const [halfX, halfZ] = OUTLINED_HALF;
  for (const { x, z, height } of OUTLINED_TOWERS) {
    const ground = groundUnder(plan, { x, z }, OUTLINED_HALF);
    // The podium fills the first 5 pixels; a tower of height 46 has its slab from 5 to 46.
    const [foot, top] = [ground + 5, ground + height];
    const [x0, z0, x1, z1] = [x - halfX, z - halfZ, x + halfX, z + halfZ];
    const slab: LandmarkStyle = {
      colour: "#EEEBE3",
      accent: "#5E6A78",
      finish: LandmarkFinish.Windows,
      params: [2, 4, 1, 3],
      glow: LandmarkGlow.Outline,
      base: foot,
      top,
    };
    // The style carries the part's own top, so it has to be lowered by the same 4 pixels as the
    // fin boxes below.
    const fin: LandmarkStyle = { ...slab, top: top - 4 };
    // Podium, slab, western fin, eastern fin. The slab gives up one FIN at either end, which
    // leaves it 0.275 wide, and the fins fill those gaps without overlapping it. They are set back
    // by half a FIN at front and back, so they are 0.1375 deep against the slab's 0.2.
    kit
      .box(x0 - FIN, z0 - FIN, ground, x1 + FIN, z1 + FIN, foot, {
        colour: "#D9D2C4",
        accent: "#4C5662",
        finish: LandmarkFinish.Windows,
        params: [3, 5, 2, 3],
        base: ground,
      })
      .box(x0 + FIN, z0, foot, x1 - FIN, z1, top, slab)
      .box(x0, z0 + FIN / 2, foot, x0 + FIN, z1 - FIN / 2, top - 4, fin)
      .box(x1 - FIN, z0 + FIN / 2, foot, x1, z1 - FIN / 2, top - 4, fin);
  }
}

export function glassTower(kit: LandmarkKit, plan: CityPlan): void {
  const { half, height } = GLASS_TOWER;
  const ground = groundUnder(plan, GLASS_TOWER, [half, half]);
  const glass: LandmarkStyle = {
    colour: "#A9C2D2",
    accent: "#5E86A6",
    finish: LandmarkFinish.Curtain,
    params: [2, 3, 0, 0],
    base: ground,
  };
  // Each row starts at the height where the one before ends: 0 to 42, 42 to 48 and 48 to 52, with
  // half-widths of 0.19, 0.15 and 0.11. A gap between y1 and the next y0 would leave a tier
  // floating.
  const steps: readonly (readonly [inset: number, radius: number, y0: number, y1: number, LandmarkStyle])[] =
    [
      [0, 0.07, 0, height - 10, glass],
      [0.04, 0.06, height - 10, height - 4, glass],
      [0.08, 0.04, height - 4, height, { colour: "#C9D8E2" }],
    ];
  for (const [inset, radius, y0, y1, style] of steps) {
    // The same ring serves as bottom and top, so the walls of a tier are upright and it narrows in
    // ledges.
    const ring = roundedSquare(GLASS_TOWER, half - inset, half - inset, radius, 2);
    kit.prism(ring, ring, ground + y0, ground + y1, style);
  }
}

/** It tapers, and ends in a slanting roof with a mast. */
export function bracedTower(kit: LandmarkKit, plan: CityPlan): void {
  const { x, z, half, height, mast } = BRACED_TOWER;
  const ground = groundUnder(plan, BRACED_TOWER, [half, half]);
  const eaves = ground + height;
  // Half the width at the eaves, about 0.13 against 0.18 at the ground. The roof below is measured
  // from it, so that its edges meet the tapered walls.
  const reach = 0.72 * half;
  // It gets no cap, as the slanting roof sits on these walls.
  kit.prism(
    squareRing(BRACED_TOWER, half),
    squareRing(BRACED_TOWER, reach),
    ground,
    eaves,
    {
      colour: "#F4F4F0",
      accent: "#7E9DB8",
      finish: LandmarkFinish.Brace,
      params: [2, 3, 8, 0],
      base: ground,
    },
    { cap: false },
  );
  const roof: LandmarkStyle = { colour: "#E8ECEE" };
  // The ridge is 9 pixels above the eaves and a little towards smaller z, which makes the slope
  // facing larger z the long one.
  const [ridge, ridgeZ] = [eaves + 9, z - 0.2 * reach];
  const [west, east] = [x - 0.6 * reach, x + 0.6 * reach];
  // One slope and a triangle at either end. The two triangles list their eaves corners in opposite
  // orders, so that both face outwards. The mast starts a pixel below the ridge and so is sunk
  // into the roof.
  kit
    .quad(
      [x - reach, eaves, z + reach],
      [x + reach, eaves, z + reach],
      [east, ridge, ridgeZ],
      [west, ridge, ridgeZ],
      roof,
    )
    .triangle(
      [
        [x - reach, eaves, z - reach],
        [x - reach, eaves, z + reach],
        [west, ridge, ridgeZ],
      ],
      roof,
      [eaves, ridge, 0, 0],
    )
    .triangle(
      [
        [x + reach, eaves, z + reach],
        [x + reach, eaves, z - reach],
        [east, ridge, ridgeZ],
      ],
      roof,
      [eaves, ridge, 0, 0],
    )
    .box(x - 0.03, z - 0.06, eaves + 8, x + 0.03, z, eaves + mast, { colour: "#D8DCDE" });
}

/** The dark red one, whose top steps back at its corners. */
export function graniteTower(kit: LandmarkKit, plan: CityPlan): void {
  const { x, z, half, height } = GRANITE_TOWER;
  const [halfX, halfZ] = half;
  const ground = groundUnder(plan, GRANITE_TOWER, half);
  const wall: LandmarkStyle = {
    colour: "#6E5048",
    accent: "#3E2E32",
    finish: LandmarkFinish.Windows,
    params: [2, 3, 1, 2],
    base: ground,
  };
  const roof: LandmarkStyle = { colour: "#4E3C3A" };
  // How far the walls move in at a setback, in map units.
  const step = 0.06;
  // Three tiers, from 0 to 55, 55 to 60 and 60 to 64. The second moves in at both x sides and at
  // larger z but stays flush at smaller z; the third moves in on all four sides. That gives 0.48
  // by 0.36, then 0.36 by 0.3, then 0.24 by 0.18. Each has a roof cap, since a ledge of it stays
  // visible round the next tier.
  kit
    .box(x - halfX, z - halfZ, ground, x + halfX, z + halfZ, ground + height - 9, wall, { cap: roof })
    .box(
      x - halfX + step,
      z - halfZ,
      ground + height - 9,
      x + halfX - step,
      z + halfZ - step,
      ground + height - 4,
      wall,
      {
        cap: roof,
      },
    )
    .box(
      x - halfX + 2 * step,
      z - halfZ + step,
      ground + height - 4,
      x + halfX - 2 * step,
      z + halfZ - 2 * step,
      ground + height,
      wall,
      { cap: roof },
    );
}

/** A slim one by the bridge, with a beacon round its top. */
export function hillsideTower(kit: LandmarkKit, plan: CityPlan): void {
  const { half, height } = HILLSIDE_TOWER;
  const [halfX, halfZ] = half;
  const ground = groundUnder(plan, HILLSIDE_TOWER, half);
  // The shaft and the narrower ring that the two top parts share.
  const [shaft, crown] = [
    roundedSquare(HILLSIDE_TOWER, halfX, halfZ, 0.1, 2),
    roundedSquare(HILLSIDE_TOWER, halfX - 0.04, halfZ - 0.03, 0.08, 2),
  ];
  const white: LandmarkStyle = { colour: "#F2F1EC" };
  // The shaft ends at 47 of 54, a white band follows to 52 and the lamp takes the last 2. The band
  // needs no cap, because the lamp stands on exactly the same ring.
  kit
    .prism(shaft, shaft, ground, ground + height - 7, {
      colour: "#DDE4E6",
      accent: "#6F93A8",
      finish: LandmarkFinish.Windows,
      params: [3, 3, 2, 2],
      base: ground,
    })
    .prism(crown, crown, ground + height - 7, ground + height - 2, white, { cap: false })
    .prism(
      crown,
      crown,
      ground + height - 2,
      ground + height,
      { colour: "#9FD8F0", finish: LandmarkFinish.Lamp },
      {
        cap: white,
      },
    );
}

const squareRing = ({ x, z }: CityPoint, half: number): Ring =>
  boxRing(x - half, z - half, x + half, z + half);
