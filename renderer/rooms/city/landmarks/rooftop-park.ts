import type { Scene } from "three";
import { type CityPoint, cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { LandmarkFinish, type LandmarkKit, type LandmarkStyle } from "@/renderer/rooms/city/kit/landmark-kit";
import { bearingRect, pointOnBearing, type Ring } from "@/renderer/rooms/city/kit/rings";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { ROOFTOP_SPRITES } from "./rooftop-sprites";

export type TransitPark = Readonly<{
  /** `time` in seconds. */
  frame(time: number): void;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

/** Over the bus station, on legs: streets run through below it. */
export const PARK = { ...cityPoint(37.78758, -122.39803), bearing: 45, length: 1.85, width: 0.32 } as const;
/** Art pixels from the ground to the lawn. */
const PARK_HEIGHT = 7;
const TREE_COUNT = 10;

export function transitPark(
  scene: Scene,
  plan: CityPlan,
  light: CityLight,
  reducedMotion: boolean,
  kit: LandmarkKit,
): TransitPark {
  const end = along(1);
  const ground = Math.floor(Math.min(plan.heightAt(PARK.x, PARK.z), plan.heightAt(end.x, end.z)));
  const deck = ground + PARK_HEIGHT;
  addDeck(kit, ground, deck);

  const { texture, cells } = buildSpriteAtlas(ROOFTOP_SPRITES, { fine: true });
  const batch = new SpriteBatch(scene, texture, light, TREE_COUNT + 1);
  for (let tree = 0; tree < TREE_COUNT; tree++) {
    const isEven = tree % 2 === 0;
    const { x, z } = along((tree + 0.6) / 10.5, isEven ? -0.09 : 0.09);
    const cell = tree % 3 === 0 ? cells.tall : cells.tree;
    batch.draw(tree, cell, x, worldHeight(deck), z, isEven);
  }

  const stop = along(0.97, 0.75 * PARK.width);
  const street = Math.round(plan.heightAt(stop.x, stop.z));
  let drawnAt = Number.NaN;
  const frame = (time: number) => {
    const ride = gondolaRide(reducedMotion ? STILL_S : time);
    const height = Math.round(street + 1 + ride * (deck - street - 1));
    if (height === drawnAt) return;
    drawnAt = height;
    batch.draw(TREE_COUNT, cells.gondola, stop.x, worldHeight(height), stop.z);
    batch.count = TREE_COUNT + 1;
  };
  frame(0);
  return {
    frame,
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
    },
  };
}

/** A moment at which the gondola waits at the park. */
const STILL_S = 7;

/** How far up the gondola is, from 0 in the street to 1 at the park. It rides for 6 s each way, every 40 s. */
function gondolaRide(time: number): number {
  const t = time % 40;
  const way = Math.max(0, Math.min(1, t / 6, 1 - (t - 20) / 6));
  return way * way * (3 - 2 * way);
}

function addDeck(kit: LandmarkKit, ground: number, deck: number): void {
  const legs: LandmarkStyle = { colour: "#C9C6BE" };
  for (const share of [0.05, 0.5, 0.92]) {
    const leg = bearingRect(along(share), PARK.bearing, 0.1, PARK.width / 2);
    kit.prism(leg, leg, ground - 1, ground + 3, legs);
  }
  const outline: Ring = bearingRect(PARK, PARK.bearing, PARK.length, PARK.width);
  kit
    .prism(
      outline,
      outline,
      ground + 3,
      deck,
      {
        colour: "#F1F0EA",
        accent: "#BFC6C8",
        finish: LandmarkFinish.Windows,
        params: [3, 2, 2, 1],
        base: ground + 3,
        top: deck,
      },
      { cap: { colour: "#6E9E4C" } },
    )
    .cap(bearingRect(PARK, PARK.bearing, PARK.length, 0.08), deck + 0.1, { colour: "#D8CDB2" });
}

/** A place in the park, from 0 at its first end to 1 at its last, and so far to the right of its middle. */
function along(share: number, right = 0): CityPoint {
  const middle = pointOnBearing(PARK, PARK.bearing, share * PARK.length);
  return pointOnBearing(middle, PARK.bearing + 90, right);
}
