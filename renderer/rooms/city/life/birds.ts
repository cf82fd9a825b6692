/*
 * Puts all the birds into one sprite batch: each frame opens it, lets the flocks that are still
 * awake add their birds through one shared `draw`, and closes it again.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import {
  createBirdFlocks,
  type DrawBird,
  GULL_COUNT,
  PARROT_COUNT,
  PELICAN_COUNT,
  PIGEON_COUNT,
} from "./bird-flocks";
import { BIRD_SPRITES } from "./bird-sprites";

/**
 * 49, enough for all flocks at once, since none draws a bird twice in a frame.
 */
const BIRD_COUNT = GULL_COUNT + PELICAN_COUNT + PARROT_COUNT + PIGEON_COUNT;

/** Gulls, pelicans, parrots and pigeons. Most are asleep before it is quite dark, the gulls last. */
export const birds: CityFeature = {
  build({ scene, plan, light, reducedMotion }) {
    const { texture, cells } = buildSpriteAtlas(BIRD_SPRITES);
    const batch = new SpriteBatch(scene, texture, light, BIRD_COUNT, { dynamic: true, depthBias: 0.1 });
    const flocks = createBirdFlocks(plan);
    const draw: DrawBird = (sprite, x, height, z, isMirrored) =>
      batch.add(cells[sprite], x, height, z, isMirrored);
    const flight = {
      frame({ time, dt, night, mood }) {
        // At clock 0 the gulls hang still, the pelicans haven't set out and the pigeons stand.
        const clock = reducedMotion ? 0 : time;
        batch.begin();
        if (night < 0.85) flocks.gulls(clock, draw);
        if (night < 0.7) flocks.pelicans(clock, draw);
        // After a long frame the hop moves on by 0.1 s at most.
        if (night < 0.6) flocks.parrots(clock, reducedMotion ? 0 : Math.min(dt, 0.1), draw);
        // With the clock standing still a take-off would never end, so no reactions get through
        // then.
        if (night < 0.75) flocks.pigeons(clock, reducedMotion ? 0 : mood.reactions, draw);
        batch.end();
      },
    } satisfies ReturnType<CityFeature["build"]>;
    return combineHandles(flight, batch, texture);
  },
};
