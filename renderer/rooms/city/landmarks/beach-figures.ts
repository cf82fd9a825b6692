/*
 * Draws the small figures of the ocean beach from one atlas and in one batch. Each figure has a
 * fixed slot: seals first, then waiting surfers, then the rider and the walker. The seals are
 * placed once, while place works out all the others from the time alone, so a skipped frame leaves
 * no error behind. With reduced motion the figures stay as they are at time 0.
 */
import type { CityFeatureContext, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { buildSpriteAtlas, type PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { LABYRINTH, type OceanShore } from "./beach-places";
import { BREAKER_S, SURF_REACH } from "./beach-surf";
import { SEAL_ROCKS } from "./cliff-models";

const SURFER = { a: 0xc8946a, k: 0x26242a } as const;

/**
 * The foot is a column and a row, and the row is the sprite's last, so each figure stands on its
 * lowest pixels.
 */
const BEACH_SPRITES = {
  seal: { rows: ["..kk", "kkkk"], legend: { k: 0x4a4440 }, foot: [1, 1] },
  sealPale: { rows: ["kk..", "kkkk"], legend: { k: 0x8a7a68 }, foot: [2, 1] },
  surfer: { rows: [".a.", ".k.", "wwww"], legend: { ...SURFER, w: 0xf2c84a }, foot: [1, 2] },
  rider: { rows: ["..a.", ".kk.", "..k.", "wwww"], legend: { ...SURFER, w: 0xf2f0e8 }, foot: [1, 3] },
  walker: {
    rows: [".a.", "rrr", ".r.", ".u.", "u.u"],
    legend: { a: 0xe4b48c, r: 0xc8443a, u: 0x3a4a6a },
    foot: [1, 4],
  },
} as const satisfies Record<string, PixelSprite>;

/**
 * The seals' places are offsets from the first rock, so they move along with it.
 */
const [{ x: rockX, z: rockZ }] = SEAL_ROCKS;
const SEALS = [
  { x: rockX - 0.05, z: rockZ - 0.05, sprite: "seal" },
  { x: rockX + 0.08, z: rockZ + 0.04, sprite: "sealPale" },
  { x: rockX + 0.27, z: rockZ + 0.22, sprite: "seal" },
  { x: rockX - 0.17, z: rockZ + 0.17, sprite: "sealPale" },
] as const;
const SURFERS_Z = [84, 88.6, 89.3, 95.5, 102] as const;
const RIDER_Z = 90.4;

/** Seals on their rocks, surfers who wait for a wave, one who has caught it, and a walker in the labyrinth. */
export function buildBeachFigures(
  { scene, plan, light, reducedMotion }: CityFeatureContext,
  shore: OceanShore,
): CityFeatureHandle {
  const { texture, cells } = buildSpriteAtlas(BEACH_SPRITES);
  // With 4 seals and 5 surfers the rider has slot 9 and the walker slot 10, and the batch needs
  // room for 11.
  const rider = SEALS.length + SURFERS_Z.length;
  const walker = rider + 1;
  const batch = new SpriteBatch(scene, texture, light, walker + 1, { dynamic: true });
  for (const [index, { x, z, sprite }] of SEALS.entries()) {
    // Half a pixel below the top of the nearest rock, so that a seal lies on it and doesn't hover.
    batch.draw(index, cells[sprite], x, worldHeight(nearestRock(x, z).height - 0.5), z, index % 2 === 0);
  }

  const place = (time: number): void => {
    for (const [index, z] of SURFERS_Z.entries()) {
      const x = shore.xAt(z) - SURF_REACH * (0.55 + 0.12 * Math.sin(2.3 * index));
      // Rounding leaves only -0.5, 0 and 0.5, so a surfer bobs in clear steps and rests at 0 for
      // most of the time.
      const bob = Math.round(0.6 * Math.sin(1.1 * time + 1.7 * index)) * 0.5;
      batch.draw(SEALS.length + index, cells.surfer, x, worldHeight(bob), z);
    }
    const out = riderOffshore(time);
    const riderX = shore.xAt(RIDER_Z) - SURF_REACH * out;
    // As the wave carries the rider in from 0.8 to 0.12 of the surf's reach, he also slides along
    // the shore, by up to 0.6 × 0.68 = 0.41.
    batch.draw(rider, cells.rider, riderX, worldHeight(0.3), RIDER_Z + 0.6 * (0.8 - out));

    // The circle's radius swells and shrinks between 0.12 and 0.48 in about 250 s, while one round
    // takes about 52 s, so the walker winds inwards and out again.
    const reach = 0.12 + 0.36 * (0.5 + 0.5 * Math.cos(0.025 * time));
    const x = LABYRINTH.x + Math.cos(0.12 * time) * reach;
    const z = LABYRINTH.z + Math.sin(0.12 * time) * reach * 0.9;
    batch.draw(walker, cells.walker, x, worldHeight(plan.heightAt(x, z)), z);
    batch.count = walker + 1;
  };
  // Needed even without motion, because the frame handler then never calls place.
  place(0);

  const motion: CityFeatureHandle = { frame: ({ time }) => reducedMotion || place(time) };
  return combineHandles(motion, batch, texture);
}

/** On the second line of breakers, never on the sand nor beyond the surf. */
export function riderOffshore(time: number): number {
  const phase = time / BREAKER_S + 1 / 3;
  // Falls from 1 to 0 within each BREAKER_S and then jumps back to 1. At time 0 it is 2/3, which
  // puts the rider at about 0.69.
  const crest = 1 - (phase - Math.floor(phase));
  // The rider waits at 0.8 until the crest has come in to 0.78, rides with it, and is held at 0.12
  // once it is below 0.1.
  return Math.min(0.8, Math.max(0.12, crest + 0.02));
}

function nearestRock(x: number, z: number): (typeof SEAL_ROCKS)[number] {
  const distance = (rock: (typeof SEAL_ROCKS)[number]): number => Math.hypot(rock.x - x, rock.z - z);
  // Of two rocks equally near, the earlier one in the list wins.
  return SEAL_ROCKS.reduce((nearest, rock) => (distance(rock) < distance(nearest) ? rock : nearest));
}
