/*
 * Draws four small figures at one spot and lets the frame's time choose which of three scenes they
 * show. Each frame turns the time into a phase, and the batch is filled again only when that phase
 * differs from the last one shown. The sprites are drawn once at the start, so the group stands
 * there even when no frame handler is given. The returned handle joins the batch, the texture and
 * the movement.
 */
import type { Scene } from "three";
import type { CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { buildSpriteAtlas, type PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";

/**
 * One legend serves all the figures. `F` and `f` are given as lamps and not as plain colours, and
 * only the flash uses them.
 */
const LEGEND = {
  a: 0xe4b48c,
  h: 0x5a3a2a,
  H: 0xd8a850,
  c: 0x2e3038,
  l: 0xa8c0d8,
  j: 0x3a5a8c,
  J: 0x2e4870,
  u: 0x4a4440,
  r: 0xc8443a,
  R: 0xa03430,
  y: 0xe8c040,
  g: 0x4a8a5a,
  w: 0xf4f0e6,
  F: { lamp: 0xffffff },
  f: { lamp: 0xfff0b0 },
} as const;

/**
 * The three photographer pictures have the same foot, and `flash` is two columns wider on the
 * right only. So the body stays in place when the phase changes.
 */
const PHOTO_SPRITES = {
  waiting: {
    rows: [".hhh..", ".aah..", ".aaa..", "jjjj..", "jjjcc.", ".jJac.", ".uuu..", ".u.u..", ".u.u.."],
    legend: LEGEND,
    foot: [2, 8],
  },
  aiming: {
    rows: [".hhh..", ".ahcc.", ".aacll", "jjjac.", "jjjj..", ".jJ...", ".uuu..", ".u.u..", ".u..u."],
    legend: LEGEND,
    foot: [2, 8],
  },
  flash: {
    rows: [
      ".hhh.f..",
      ".ahcfFf.",
      ".aacFFFf",
      "jjjafFf.",
      "jjjj.f..",
      ".jJ.....",
      ".uuu....",
      ".u.u....",
      ".u..u...",
    ],
    legend: LEGEND,
    foot: [2, 8],
  },
  mother: {
    rows: [".hh.", "hah.", "haa.", ".rr.", "rrra", "arr.", ".rR.", "rrRR", ".a.a"],
    legend: LEGEND,
    foot: [1, 8],
  },
  child: { rows: [".HH.", ".aa.", "yyyy", "ayya", ".gg.", ".g.g"], legend: LEGEND, foot: [1, 5] },
  childWaving: { rows: [".HHa", ".aay", "yyy.", "ayy.", ".gg.", ".g.g"], legend: LEGEND, foot: [1, 5] },
} as const satisfies Record<string, PixelSprite>;

/**
 * These names are also keys of `PHOTO_SPRITES`, so `show` can hand a phase straight to `stand`.
 */
type Phase = "waiting" | "aiming" | "flash";

const PHOTO_SPOT = { x: 74.2, z: 81.2 } as const;
const PHOTO_CYCLE = 11.3;

/** Somebody takes a picture of a mother and her children, again and again. */
export function buildPhotographer(
  scene: Scene,
  plan: CityPlan,
  light: CityLight,
  reducedMotion: boolean,
): CityFeatureHandle {
  const { texture, cells } = buildSpriteAtlas(PHOTO_SPRITES);
  // Room for four sprites, one for each `stand` call in `show`.
  const batch = new SpriteBatch(scene, texture, light, 4, { dynamic: true });
  const stand = (key: keyof typeof PHOTO_SPRITES, dx: number, dz: number, isMirrored = false): void => {
    const [x, z] = [PHOTO_SPOT.x + dx, PHOTO_SPOT.z + dz];
    batch.add(cells[key], x, plan.heightAt(x, z), z, isMirrored);
  };
  let shown: Phase | undefined;
  const show = (phase: Phase): void => {
    // The frame handler calls this all the time, but the batch needs new content only three times
    // in a cycle.
    if (phase === shown) return;
    shown = phase;
    batch.begin();
    stand(phase, 0, 0);
    stand("mother", -0.1, 0.22);
    stand(phase === "waiting" ? "child" : "childWaving", 0.12, 0.42);
    stand("child", -0.2, 0.5, true);
    batch.end();
  };
  show("waiting");
  const moving: CityFeatureHandle = reducedMotion ? {} : { frame: ({ time }) => show(photoPhase(time)) };
  return combineHandles(batch, texture, moving);
}

/**
 * The remainder makes the scene repeat: at 20, `at` is 8.7, which gives "aiming". Aiming lasts
 * 2.38 and the flash the last 0.42 of each cycle.
 */
function photoPhase(time: number): Phase {
  const at = time % PHOTO_CYCLE;
  if (at < 8.5) return "waiting";
  return at < 10.88 ? "aiming" : "flash";
}
