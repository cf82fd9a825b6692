/*
 * Builds three scenes of a single drawn tile when the module loads. Each passes its label, tile,
 * pose and, for two of them, a frame to `sceneOf`, which adds the material, drag limits, tilt and
 * entrance that they share.
 */
import { glassMaterial } from "@/renderer/glass/glass-material";
import { type GlassPose, tilePose } from "@/renderer/glass/glass-pose";
import {
  GLASS_DRAG_LIMITS,
  type GlassFrame,
  type GlassLogo,
  type GlassScene,
} from "@/renderer/glass/hero/glass-scene";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { riseEntrance } from "./entrances";
import { FACE, HANDSET, VAULT_DOOR } from "./line-drawings";

/**
 * Goes with drawings by the bold pen, since chrome depends on its ink. The phone is drawn in green
 * and so sets a scale of its own.
 */
const CHROME = { finish: "chrome", artworkScale: 0.91, reliefScale: 0.65 } as const;

export const FACE_GLASS_SCENE = sceneOf(
  rendererCopy["glass.face"],
  { name: rendererCopy["glass.tile.face"], ...FACE, ...CHROME, faceBlink: true },
  tilePose(0, 0, 2.2, 4.8, -6),
);

export const PHONE_GLASS_SCENE = sceneOf(
  rendererCopy["glass.phone"],
  { name: rendererCopy["glass.tile.phone"], ...HANDSET, artworkScale: 0.9 },
  tilePose(0, 0, 1, 3.8, -9),
  { width: 260, height: 200 },
);

export const VAULT_GLASS_SCENE = sceneOf(
  rendererCopy["glass.vault"],
  { name: rendererCopy["glass.tile.vault"], ...VAULT_DOOR, ...CHROME },
  tilePose(0, 0, 1, 7.4, -6),
  { width: 360, height: 280 },
);

/** One tile that turns toward the pointer. */
function sceneOf(label: string, logo: GlassLogo, pose: GlassPose, frame?: GlassFrame): GlassScene {
  // `frame` stays undefined for the face, which names none. The entrance ends exactly at `pose`,
  // having begun 0.55 below it.
  return {
    label,
    frame,
    catalog: [logo],
    rest: [pose],
    material: glassMaterial({ dispersion: 0.045, relief: 0.018 }),
    drag: GLASS_DRAG_LIMITS,
    tilt: { kind: "parallax", roles: [{ index: 1 }], anchor: tilePose(0, 0, 0, 1) },
    entrance: riseEntrance,
  };
}
