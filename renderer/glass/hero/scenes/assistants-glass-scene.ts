/*
 * Describes a scene of six tiles: the product's, a clipboard and four assistants. The catalogue,
 * both lists of resting poses, the tilt's roles and `START_ORDER` are matched by index, so a tile
 * added to one needs an entry at the same place in the others. `ASSISTANTS` feeds the catalogue
 * and both lists, which keeps its logos and places together.
 */
import { BRAND_LOGOS, DARK_BRAND_LOGOS } from "@/renderer/brands/brand-logos";
import { glassMaterial } from "@/renderer/glass/glass-material";
import { type GlassPose, tilePose } from "@/renderer/glass/glass-pose";
import type { GlassLogo, GlassScene } from "@/renderer/glass/hero/glass-scene";
import { clampToUnit } from "@/renderer/mark/mark-easings";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { PRODUCT_GLASS_TILE } from "./brand-tiles";
import { CLIPBOARD } from "./line-drawings";

/**
 * `place` holds the arguments of `tilePose` in their order, x and y first, which lets the
 * alternate arrangement change these two and pass on the rest.
 */
type Assistant = Readonly<{ logo: GlassLogo; place: Parameters<typeof tilePose> }>;

/** They lie in a fan, and gather in the middle when the prompt for them has been copied. */
const ASSISTANTS: readonly Assistant[] = [
  {
    logo: {
      name: "Grok",
      art: BRAND_LOGOS.grok,
      darkArt: DARK_BRAND_LOGOS.grok,
      artworkScale: 1.12,
      sideColor: 0x202020,
    },
    place: [-112, -29, 0, 2.15, 26],
  },
  {
    logo: { name: "Gemini", art: BRAND_LOGOS.gemini, artworkScale: 1.05, sideColor: 0x005ada },
    place: [-109, 24, 0.7, 2.65, 18],
  },
  {
    logo: {
      name: "ChatGPT",
      art: BRAND_LOGOS.openai,
      darkArt: DARK_BRAND_LOGOS.openai,
      artworkScale: 0.96,
      sideColor: 0x202020,
    },
    place: [-65, 79, 1.4, 3.2, 8],
  },
  {
    logo: { name: "Claude", art: BRAND_LOGOS.claude, artworkScale: 0.96, sideColor: 0xd77857 },
    place: [3, 40, 2.1, 3.75, -2],
  },
];

/** By their places in the catalogue: the assistants follow the product's tile, the nearest first. */
const START_ORDER = [0, 0, 4, 3, 2, 1];

/**
 * In the alternate arrangement the assistants' x and y shrink to 0.35 of their size, so the first
 * goes from (-112, -29) to about (-39, -10) while it fades out. `opacity` stands after the spread
 * pose, since it has to replace the one in it.
 */
export const ASSISTANTS_GLASS_SCENE: GlassScene = {
  label: rendererCopy["glass.assistants"],
  catalog: [
    PRODUCT_GLASS_TILE,
    { name: rendererCopy["glass.tile.copied_prompt"], ...CLIPBOARD, finish: "chrome", artworkScale: 0.92 },
    ...ASSISTANTS.map(({ logo }) => logo),
  ],
  rest: [
    tilePose(83, -47, 2.8, 4.4, -12),
    tilePose(-46, 16, 0.6, 4.4, 9, 0),
    ...ASSISTANTS.map(({ place }) => tilePose(...place)),
  ],
  alternate: {
    label: rendererCopy["glass.copied_prompt"],
    rest: [
      tilePose(49, -28, 2.8, 4.4, -9),
      tilePose(-46, 31, 0.6, 4.4, 9),
      ...ASSISTANTS.map(({ place: [x, y, ...rest] }) => ({
        ...tilePose(x * 0.35, y * 0.35, ...rest),
        opacity: 0,
      })),
    ],
  },
  material: glassMaterial({ dispersion: 0.035, relief: 0.018 }),
  tilt: {
    kind: "parallax",
    roles: ["vesk", ...[4, 5, 6, 7, 8].map((index) => ({ index }))],
  },
  entrance: { ms: 700, pose: arrive },
};

/**
 * The third tile starts last, after 4 * 50 = 200 ms, and arrives at 680, within the entrance's
 * 700. At 320 ms its `arrived` is 0.25: it is fully opaque, as that takes only a sixth of the way,
 * and still 0.34 below its place. Multiplying by the resting opacity keeps a tile hidden that
 * rests hidden.
 */
function arrive(rest: GlassPose, index: number, elapsedMs: number): GlassPose {
  const arrived = clampToUnit((elapsedMs - (START_ORDER[index] ?? 0) * 50) / 480);
  return {
    ...rest,
    y: rest.y - 0.8 * (1 - arrived) ** 3,
    opacity: rest.opacity * Math.min(1, 6 * arrived),
  };
}
