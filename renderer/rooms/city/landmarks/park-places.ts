import type { CitySite } from "@/renderer/rooms/city/city-feature";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";

/** Larger than life, as all landmarks are; each model is drawn round its own origin. */
const MODEL_SCALE = 0.36;
const standingAt = (x: number, z: number): DesignPlacement =>
  new DesignPlacement({ x: 0, z: 0 }, { x, z }, MODEL_SCALE);

export const CONSERVATORY_PLACEMENT = standingAt(64.9, 82.8);
export const GALLERY_PLACEMENT = standingAt(62.75, 84.22);
export const ACADEMY_PLACEMENT = standingAt(63.45, 84.95);
export const PAGODA_PLACEMENT = standingAt(61.95, 84.35);
export const FIRST_MILL_PLACEMENT = standingAt(46.85, 83.98);
export const SECOND_MILL_PLACEMENT = standingAt(47.05, 86.6);

export type ModelRect = readonly [x0: number, z0: number, x1: number, z1: number];
export const GALLERY_RECT: ModelRect = [-0.85, -0.4, 0.85, 0.4];
export const ACADEMY_RECT: ModelRect = [-0.9, -0.42, 0.9, 0.42];

/** In the city's own map units, and so is all that follows. */
export const LAKE = { x: 60.95, z: 84.72 } as const;
export const LAKE_SIZE = { x: 0.62, z: 0.4 } as const;
export const ISLAND_SIZE = { x: 0.24, z: 0.14 } as const;
/** The boats' way round the island. */
export const BOAT_ORBIT = { x: 0.48, z: 0.3 } as const;
export const PADDOCK = { x: 50.7, z: 83.98, rx: 0.78, rz: 0.3 } as const;
export const VAN_SPOT = { x: 65.55, z: 83.52 } as const;

const lawn = (x: number, z: number, rx: number, rz: number, toViewer = 0): CitySite => ({
  x0: x - rx - toViewer,
  z0: z - rz,
  x1: x + rx,
  z1: z + rz + toViewer,
  ground: GroundKind.Grass,
});

/** Trees leave room for the models, and for the viewer to see them. */
export const PARK_SITES: readonly CitySite[] = [
  lawn(64.9, 82.98, 0.6, 0.42, 0.1),
  lawn(62.75, 84.4, 0.55, 0.36, 0.1),
  lawn(63.45, 84.95, 0.5, 0.26, 0.1),
  lawn(61.95, 84.35, 0.25, 0.22, 0.2),
  lawn(LAKE.x, LAKE.z, 0.66, 0.44, 0.12),
  lawn(PADDOCK.x, PADDOCK.z, 0.82, 0.33, 0.12),
  lawn(46.9, 84.1, 0.5, 0.42, 0.05),
  lawn(47.05, 86.6, 0.35, 0.25),
];
