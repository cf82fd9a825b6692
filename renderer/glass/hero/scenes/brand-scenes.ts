/*
 * Holds three scenes whose tiles lean together, built on the shared settings in `LEANING`. In
 * each, catalogue, resting poses and `leans` go by the same index. Tiles nearer the front get
 * larger shares of turn and shift, which sets them apart in depth as the pointer moves.
 */
import { BRAND_LOGOS } from "@/renderer/brands/brand-logos";
import { GLASS_MATERIAL } from "@/renderer/glass/glass-material";
import { type GlassPose, tilePose } from "@/renderer/glass/glass-pose";
import { type GlassScene, LEAN_DRAG_LIMITS } from "@/renderer/glass/hero/glass-scene";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { flatTilePose, GMAIL_GLASS_TILE, PRODUCT_GLASS_TILE } from "./brand-tiles";
import { dropEntrance } from "./entrances";

/** Two tiles that overlap, the first in front. */
export const OVERLAPPING_POSES: readonly GlassPose[] = [
  flatTilePose(3.08 / 2 - 0.12, 1.99 / 2, 1.1, -8),
  flatTilePose(-3.08 / 2, -1.99 / 2, 0, 9),
];

/**
 * Spread first in each scene, so that a scene can replace a setting, as the one with a single tile
 * does with its entrance.
 */
const LEANING = {
  material: GLASS_MATERIAL,
  drag: LEAN_DRAG_LIMITS,
  entrance: dropEntrance(50),
} as const;

export const PRODUCT_GLASS_SCENE: GlassScene = {
  ...LEANING,
  label: rendererCopy["glass.vesk"],
  catalog: [PRODUCT_GLASS_TILE],
  rest: [flatTilePose(0, 0, 0.6, -6)],
  tilt: { kind: "lean", leans: [{ rotation: 1, shift: 2 / 3, drag: 1 }] },
  entrance: dropEntrance(0),
};

/**
 * The shifts have opposite signs: with the pointer at the right edge the front tile goes 6.7
 * pixels right and the rear one 3.3 left, so they slide 10 pixels apart.
 */
export const GMAIL_GLASS_SCENE: GlassScene = {
  ...LEANING,
  label: rendererCopy["glass.gmail"],
  catalog: [GMAIL_GLASS_TILE, PRODUCT_GLASS_TILE],
  rest: OVERLAPPING_POSES,
  tilt: {
    kind: "lean",
    leans: [
      { rotation: 1, shift: 2 / 3, drag: 1 },
      { rotation: 0.5, shift: -1 / 3, drag: 0.5 },
    ],
  },
};

/**
 * Shares rise with z, from 0.5 at 0 to 1 at 2. The second tile has a shift of 0, so it turns with
 * the others but stays in its place.
 */
export const MAILBOXES_GLASS_SCENE: GlassScene = {
  ...LEANING,
  label: rendererCopy["glass.mailboxes"],
  frame: { width: 460, height: 300 },
  catalog: [
    GMAIL_GLASS_TILE,
    { name: "iCloud Mail", art: BRAND_LOGOS["icloud-mail"] },
    { name: "Outlook", art: BRAND_LOGOS.outlook },
    PRODUCT_GLASS_TILE,
  ],
  rest: [
    tilePose(-90, -18, 0, 3.6, 20),
    tilePose(0, -48, 0.4, 3.6),
    tilePose(90, -18, 0.8, 3.6, -20),
    tilePose(0, 48, 2, 3.6, -5),
  ],
  tilt: {
    kind: "lean",
    leans: [
      { rotation: 0.5, shift: -1 / 3, drag: 0.5 },
      { rotation: 0.7, shift: 0, drag: 0.7 },
      { rotation: 0.8, shift: 1 / 3, drag: 0.8 },
      { rotation: 1, shift: 2 / 3, drag: 1 },
    ],
  },
};
