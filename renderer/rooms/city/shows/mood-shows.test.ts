/*
 * Checks when three shows appear and vanish as the mood of a call changes. `watch` builds a
 * feature in a fresh scene, feeds it half-second frames with the mood a test describes, and notes
 * the times at which its sprites come and go. The expected lists therefore alternate between a
 * coming and a going.
 */
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { beforeEach, expect, test, vi } from "vitest";
import type {
  CityFeature,
  CityFeatureContext,
  CityFeatureFrame,
  CityMood,
} from "@/renderer/rooms/city/city-feature";
import { showStage } from "@/renderer/rooms/city/show-stage";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { bayMonster } from "./bay-monster";
import { fireworksBarge } from "./fireworks-barge";
import { nightSaucer } from "./night-saucer";

// Random ranges then give their midpoint: the saucer's gap of 12 to 30 minutes becomes 21.
beforeEach(() => {
  // Nothing comes by chance.
  vi.spyOn(Math, "random").mockReturnValue(0.5);
});

type Call = Readonly<{
  seconds: number;
  reducedMotion?: boolean;
  /** Until when another show holds the stage. */
  takenUntil?: number;
  /**
   * Whatever is left out falls back to the defaults in `watch`: no silence, no reactions, and day.
   */
  at(time: number): Partial<CityMood> & { night?: number };
}>;

/**
 * These are drawn even without a show, so `watch` must not count them as one.
 */
const BARGES = 2;

/** The seconds at which something of a feature's show came and went. */
function watch(feature: CityFeature, { seconds, reducedMotion = false, takenUntil, at }: Call): number[] {
  const scene = new Scene();
  if (takenUntil) showStage(scene).take(0, takenUntil);
  const plan = { heightAt: () => 3 };
  const context = { scene, light: createCityLight(), plan, reducedMotion };
  const handle = feature.build(context as unknown as CityFeatureContext);
  // Relies on the feature adding its sprite mesh to the scene first.
  const { geometry } = scene.children[0] as Mesh<InstancedBufferGeometry>;
  const atRest = feature === fireworksBarge ? BARGES : 0;
  const changes: number[] = [];
  for (let time = 0; time < seconds; time += 0.5) {
    const { night = 0, ...mood } = at(time);
    handle?.frame?.({
      time,
      dt: 0.5,
      night,
      zoom: 2,
      mood: { quiet: 0, reactions: 0, minutes: time / 60, ...mood },
    } as CityFeatureFrame);
    const isSeen = geometry.instanceCount > atRest;
    // An even number of changes means it waits for a coming, an odd one for a going, so a time is
    // noted only when the state flips.
    if (isSeen === (changes.length % 2 === 0)) changes.push(time);
  }
  return changes;
}

test("the monster answers a long silence, and comes back while it lasts", () => {
  const silent: Call = { seconds: 400, at: (time) => ({ quiet: time }) };
  expect(watch(bayMonster, silent)).toEqual([60, 87, 300, 327]);
  // The silence is long enough at 60 s, but the stage is taken until 100 s.
  expect(watch(bayMonster, { ...silent, takenUntil: 100 })[0]).toBe(100);
  // The silence starts again from 0 every 50 s and never lasts long enough.
  expect(watch(bayMonster, { seconds: 400, at: (time) => ({ quiet: time % 50 }) })).toEqual([]);
});

test("a monster that may not move stands in the water and leaves again", () => {
  const still: Call = { seconds: 100, reducedMotion: true, at: (time) => ({ quiet: time }) };
  expect(watch(bayMonster, still)).toEqual([62.5, 84]);
});

test("the fourth reaction lights the fireworks, which then rest", () => {
  const cheered = (reactions: number): Call => ({ seconds: 240, at: () => ({ reactions }) });
  expect(watch(fireworksBarge, cheered(3))).toEqual([]);
  const [began, ended = 0, again] = watch(fireworksBarge, cheered(4));
  expect(began).toBe(0);
  expect(ended).toBeLessThanOrEqual(15.5);
  // Reactions stay at four throughout, so the next show begins as soon as the rest of 180 s is
  // over.
  expect(again).toBe(15.5 + 180);
  expect(watch(fireworksBarge, { ...cheered(4), reducedMotion: true })).toEqual([]);
});

test("the saucer comes at night, once the call has lasted", () => {
  const visits = (night: number, reducedMotion = false): number[] =>
    watch(nightSaucer, { seconds: 1500, reducedMotion, at: () => ({ night }) });
  expect(visits(0.7)).toEqual([]);
  const [came, left = 0, next] = visits(1);
  // Twenty minutes, the first visit's due time.
  expect(came).toBe(1200);
  expect(left).toBeLessThanOrEqual(1224.5);
  // The next visit is due 21 minutes after the first began, at 41, while the run ends at 25.
  expect(next).toBeUndefined();
  // Without motion it is seen only while it would hover, from 4 s to 19 s into the show.
  expect(visits(1, true)).toEqual([1204, 1219]);
});
