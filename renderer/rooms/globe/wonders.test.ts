/*
 * Plays minutes or hours of the wonders' clock in steps of 0.1 s, without drawing anything, and
 * checks when the models become visible. The whale and the search for a spot use real randomness,
 * so their tests assert bounds rather than exact values. The rocket and the shooting star are held
 * to whole seconds.
 */
import { Group, Object3D, PerspectiveCamera, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { DEFAULT_FOCUS, globeTurn } from "./globe-view";
import { placeVector } from "./planet-places";
import { createRocket } from "./rocket";
import { createShootingStar } from "./shooting-star";
import { createWhale } from "./whale";
import { findWonderSpot, type WonderSpot } from "./wonder-spots";

const SPOT: WonderSpot = { at: new Vector3(0, 0, 1), out: new Vector3(0, 1, 0) };

/** When something begins to show, in seconds. */
function showings(seconds: number, frame: (time: number) => boolean): number[] {
  const begun: number[] = [];
  let wasShown = false;
  for (let time = 0; time <= seconds; time += 0.1) {
    const isShown = frame(time);
    // Counts the change from hidden to shown, so a wonder that stays in view for many frames is
    // noted once.
    if (isShown && !wasShown) begun.push(time);
    wasShown = isShown;
  }
  return begun;
}

test("a whale leaps every few minutes, and looks for another sea when there is none in view", () => {
  const model = new Object3D();
  const whale = createWhale(new Group(), model, 1);
  const asked: number[] = [];
  const begun = showings(900, (time) => {
    whale.frame(time, () => {
      asked.push(time);
      // The first request finds no sea, which forces one retry.
      return asked.length > 1 ? SPOT : undefined;
    });
    return model.visible;
  });
  expect(asked[0]).toBeGreaterThanOrEqual(70);
  expect(asked[0]).toBeLessThan(121);
  expect((asked[1] ?? 0) - (asked[0] ?? 0)).toBeCloseTo(15.4, 0);
  // Even the slowest run fits three leaps: 120 + 15.4 + 2 * 304.6 is about 745 s, well below 900.
  expect(begun.length).toBeGreaterThanOrEqual(3);
  for (const [index, time] of begun.slice(1).entries()) {
    // `slice(1)` shifts the index by one, so `begun[index]` is the leap before `time`.
    expect(time - (begun[index] ?? 0)).toBeGreaterThan(154);
    expect(time - (begun[index] ?? 0)).toBeLessThan(306);
  }
});

test("a rocket lifts off once in each half hour, however long it takes to find land", () => {
  const model = new Object3D();
  const rocket = createRocket(new Group(), model, { heightAt: () => 0 } as never, 1);
  // There is no land in view for the whole of the second half hour.
  const isSea = (time: number) => time > 3590 && time < 5500;
  const begun = showings(7300, (time) => {
    rocket.frame(time, () => (isSea(time) ? undefined : SPOT));
    return model.visible;
  });
  // The launch due at 3600 waits until land is back at 5500. The next still comes at 7200, not
  // half an hour after the late one.
  expect(begun.map(Math.round)).toEqual([1800, 5500, 7200]);
});

test("stars fall only when the call has been quiet for a while", () => {
  const scene = new Scene();
  const star = createShootingStar(scene);
  const begun = showings(400, (time) => {
    star.frame(time, time < 60 && time % 20 < 1);
    return scene.children[0]?.visible ?? false;
  });
  // Someone speaks during the first second of each 20 s, up to 41 s. The first star is expected 25
  // s after that, and the others 120 s apart.
  expect(begun.map(Math.round)).toEqual([66, 186, 306]);
});

test("a wonder shows in view and away from the people, or not at all", () => {
  const camera = new PerspectiveCamera();
  camera.position.z = 8;
  const turn = globeTurn(DEFAULT_FOCUS);
  const home = placeVector(0, 0);
  const find = (homes: readonly Vector3[]) =>
    findWonderSpot({ camera, turn, homes, clearance: 0.32, isFit: () => true });
  for (let attempt = 0; attempt < 50; attempt++) {
    const spot = find([home]);
    if (!spot) continue;
    expect(spot.at.angleTo(home)).toBeGreaterThanOrEqual(0.32);
    // The camera looks from +z, so z is how far the spot faces it. The search demands 0.25; the
    // slightly lower bound leaves room for rounding.
    expect(spot.at.clone().applyQuaternion(turn).z).toBeGreaterThan(0.24);
    expect(Math.abs(spot.out.dot(spot.at))).toBeLessThan(1e-6);
  }
  // A grid of 20 by 40 homes, dense enough that any spot in view is too close to one of them.
  const everywhere = Array.from({ length: 800 }, (_, index) =>
    placeVector(-80 + 8 * Math.floor(index / 40), 9 * (index % 40)),
  );
  expect(find(everywhere)).toBeUndefined();
});
