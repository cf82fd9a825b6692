import { Vector3 } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { createShowTimer, showStage } from "@/renderer/rooms/city/show-stage";
import { type RippleHalf, rippleFor } from "@/renderer/rooms/city/sprites/ripples";
import { offsetByPixels } from "@/renderer/rooms/city/sprites/screen-offsets";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { SPOUT_STAGES, WHALE_PARTS, WHALE_SPRITES, type WhalePart } from "./whale-sprites";

const PLACE = cityPoint(37.82, -122.45);
/** It comes up three times, each time so much farther east, in map units. */
const COLUMN_STEP = 1.1;
const SHOW_S = 13.5;
/** How long a part takes to come out of the water, and to sink again. */
const RISE_S = 0.45;
const RING_LIFE_S = 2;
const SPOUT_S = 1.9;
const DRIP_S = 0.45;

/** When each part shows, in seconds, and how many art pixels to the right of its column. */
const TIMELINE: readonly Readonly<{
  part: WhalePart;
  from: number;
  to: number;
  column: number;
  right: number;
}>[] = [
  { part: "head", from: 0, to: 1, column: 0, right: 5 },
  { part: "back", from: 0.9, to: 2.8, column: 0, right: 0 },
  { part: "head", from: 3.6, to: 4.6, column: 1, right: 5 },
  { part: "back", from: 4.5, to: 6.2, column: 1, right: 0 },
  { part: "arch", from: 7, to: 8.9, column: 2, right: 0 },
  { part: "fluke", from: 8.7, to: 11.6, column: 2, right: -4 },
];
const SPOUTS = [
  { from: 0.05, column: 0 },
  { from: 3.65, column: 1 },
];
const RINGS = [
  { from: 0, column: 0 },
  { from: 2.5, column: 0 },
  { from: 3.6, column: 1 },
  { from: 6, column: 1 },
  { from: 8.6, column: 2 },
  { from: 11.2, column: 2 },
];
/** From the fluke: art pixels to the right, and how far ahead of the others they fall, in seconds. */
const DRIPS = [
  { right: -6, phase: 0 },
  { right: 6, phase: 0.2 },
  { right: -5, phase: 0.5 },
  { right: 7, phase: 0.65 },
];

/** Now and then a whale passes inside the Golden Gate. */
export const whales: CityFeature = {
  build({ scene, light, reducedMotion }) {
    const timer = createShowTimer(showStage(scene), SHOW_S);
    const atlas = buildSpriteAtlas(WHALE_SPRITES);
    const batch = new SpriteBatch(scene, atlas.texture, light, 24, { dynamic: true });
    const point = new Vector3();
    const middle = new Vector3();
    let dueMinute = between(1.5, 3);
    let shown = 0;
    let zoom = 1;

    const atColumn = (column: number): Vector3 => point.set(PLACE.x + COLUMN_STEP * column, 0, PLACE.z);
    /** Sprites keep their size when the city grows, so what belongs together has to stay as near on the screen. */
    const aside = (column: number, right: number, up: number): Vector3 =>
      offsetByPixels(atColumn(column), right / zoom, up / zoom);
    function draw(key: string, { x, y, z }: Vector3): void {
      const cell = atlas.cells[key as keyof typeof atlas.cells];
      batch.draw(shown, cell, x, y, z);
      shown++;
    }

    function drawRings(t: number, half: RippleHalf): void {
      if (reducedMotion) return;
      for (const { from, column } of RINGS) {
        middle.copy(atColumn(column));
        const key = rippleFor(t - from, RING_LIFE_S, half, point);
        if (key) draw(key, point.lerp(middle, 1 - 1 / zoom));
      }
    }

    function drawParts(t: number): void {
      for (const { part, from, to, column, right } of TIMELINE) {
        if (t < from || t >= to) continue;
        const all = WHALE_PARTS[part].rows.length;
        const risen = Math.min(1, (t - from) / RISE_S, (to - t) / RISE_S);
        const rows = reducedMotion ? all : Math.max(1, Math.round(risen * all));
        draw(`${part}${rows}`, aside(column, right, 0));
        if (part !== "fluke" || rows < all || reducedMotion) continue;
        for (const drip of DRIPS) {
          const fallen = ((t + drip.phase) % DRIP_S) / DRIP_S;
          const up = Math.round((1 - fallen) * (all - 2));
          draw("drip", aside(column, right + drip.right, up));
        }
      }
    }

    function drawSpouts(t: number): void {
      for (const { from, column } of SPOUTS) {
        const part = (t - from) / SPOUT_S;
        if (part < 0 || part >= 1) continue;
        const up = 3 + (reducedMotion ? 0 : Math.floor(3 * part));
        draw(SPOUT_STAGES[Math.floor(4 * part)] ?? "blowFade", aside(column, 6, up));
      }
    }

    return combineHandles(batch, atlas.texture, {
      frame({ time, mood, zoom: closeness }) {
        zoom = closeness;
        let t = timer.at(time);
        if (t < 0) {
          if (mood.minutes < dueMinute || !timer.begin(time)) {
            if (shown > 0) batch.count = 0;
            shown = 0;
            return;
          }
          dueMinute = mood.minutes + between(4, 8);
          t = 0;
        }
        shown = 0;
        drawRings(t, "far");
        drawParts(t);
        drawSpouts(t);
        drawRings(t, "near");
        batch.count = shown;
      },
    });
  },
};

const between = (least: number, most: number): number => least + Math.random() * (most - least);
