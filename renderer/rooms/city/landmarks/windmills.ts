import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";
import { type FigureKit, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { PaintKind } from "@/renderer/rooms/city/kit/picture-canvas";
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { millTower } from "./park-pictures";
import { FIRST_MILL_PLACEMENT, SECOND_MILL_PLACEMENT } from "./park-places";

export type Windmill = Readonly<{
  placement: DesignPlacement;
  tower: number;
  cap: number;
  /** What the pictures of its sails are called, and how far it is ahead of the other mill. */
  sails: string;
  cloth: number;
  ahead: number;
}>;

export const WINDMILLS: readonly Windmill[] = [
  {
    placement: FIRST_MILL_PLACEMENT,
    tower: 0x6a4a34,
    cap: 0x5a4a40,
    sails: "dutch",
    cloth: 0xf2ece0,
    ahead: 0,
  },
  {
    placement: SECOND_MILL_PLACEMENT,
    tower: 0x8a7a68,
    cap: 0x5e8a74,
    sails: "south",
    cloth: 0xd8cfc0,
    ahead: 3,
  },
];

/** From its floor. */
const MILL_HEIGHT = 19;

const millFooting = (kit: Pick<FigureKit, "footing">, plan: CityPlan) =>
  kit.footing(plan, -0.45, -0.45, 0.45, 0.45);

/** Returns how high the hub of the sails is, in art pixels. */
export function addWindmill(kit: FigureKit, plan: CityPlan, { tower, cap, placement }: Windmill): number {
  const { base, floor } = millFooting(kit, plan);
  const octagon = { sides: 8 } as const;
  kit
    .cylinder(0, 0, 0.42, base, floor + 4, solidSurface(0xb8ae9c), octagon)
    .cylinder(0, 0, 0.45, floor + 4, floor + 5, solidSurface(0x6a5444), octagon)
    .cylinder(
      0,
      0,
      0.34,
      floor + 5,
      floor + MILL_HEIGHT - 1,
      { picture: millTower(tower) },
      { ...octagon, top: 0.72 },
    )
    .dome(0, 0, 0.28, floor + MILL_HEIGHT - 1, 4, solidSurface(cap), { sides: 8, rings: 2 })
    .box(
      -0.36,
      -0.06,
      floor + 9,
      -0.3,
      0.06,
      floor + 11,
      solidSurface(0x3a3a44, PaintKind.Window + 50),
      false,
    )
    .box(-0.43, -0.08, floor + 5, -0.4, 0.08, floor + 8, solidSurface(0x4a3428), false);
  return (floor + MILL_HEIGHT) * placement.scale;
}

/** Where the sails turn, on the side of the ocean. */
export const hubOf = ({ placement }: Windmill): Readonly<{ x: number; z: number }> =>
  placement.point(-0.32, 0);

/** Pictures of a quarter turn, after which the four sails look the same again. */
export const SAIL_FRAMES = 6;

/** Each mill's frames by its name for them and their number. */
export const sailSprites = (): Record<string, PixelSprite> =>
  Object.fromEntries(
    WINDMILLS.flatMap(({ sails, cloth }) =>
      Array.from({ length: SAIL_FRAMES }, (_, frame) => [`${sails}${frame}`, drawSails(frame, cloth)]),
    ),
  );

const SIDE = 21;
const HUB = 10;
const ARM_SAMPLES = 21;
/** Near the hub the arm is bare. */
const CLOTH_FROM = 0.3;

/** Four arms with cloth beside them, as the viewer sees a wheel that faces west. */
function drawSails(frame: number, cloth: number): PixelSprite {
  const grid = Array.from({ length: SIDE }, () => Array.from({ length: SIDE }, () => "."));
  const put = (column: number, row: number, letter: string): void => {
    const texels = grid[Math.round(row)];
    if (texels && Math.round(column) in texels) texels[Math.round(column)] = letter;
  };
  const arms = [0, 1, 2, 3].map((arm) => ((frame / SAIL_FRAMES + arm) * Math.PI) / 2);
  // The cloth lies over all the wood, or it would hardly show.
  for (const letter of ["k", "w"]) {
    for (const angle of arms) {
      const [across, down] = [8.8 * Math.cos(angle), 4.4 * Math.cos(angle) - 9 * Math.sin(angle)];
      for (let sample = 0; sample < ARM_SAMPLES; sample++) {
        const share = sample / (ARM_SAMPLES - 1);
        const [column, row] = [HUB + across * share, HUB + down * share];
        if (letter === "k") put(column, row, "k");
        else if (share > CLOTH_FROM) {
          // Two texels wide: narrower, it gets lost before the houses behind it.
          for (const width of [1, 2]) {
            put(column + width * (Math.sin(angle) > 0 ? 0.8 : -0.8), row + width * 0.6, "w");
          }
        }
      }
    }
  }
  put(HUB, HUB, "h");
  return {
    rows: grid.map((texels) => texels.join("")),
    legend: { k: 0x4a3e2e, w: cloth, h: 0x2e2622 },
    foot: [HUB, HUB],
  };
}
