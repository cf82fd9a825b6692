/*
 * Flies a pair of birds across the far sky at long intervals, drawn as blades in a shared batch.
 * One flight record holds the state: while it is unset, `frame` waits for the next start time, and
 * while it is set, each bird's position follows from the time since the start. `drawBird` takes
 * that position from the module's `place` vector, which has to be set before the call.
 */
import { Color, Matrix4, Vector3 } from "three";
import { HANDS } from "./butterflies";
import type { BladeLook, PetalBatch } from "./petal-kit";
import { UP } from "./plant-shapes";

/** Seconds between flights, units a second, and how far to each side they are seen. */
const BIRDS = { every: 35, speed: 4.5, reach: 34, colour: "#283049" } as const;

export const FLOCK = 2;
export const BIRD_PARTS = 3;

/** A pair that crosses the sky from left to right now and then. */
export function createBirds(): Readonly<{ frame(batch: PetalBatch, time: number): void }> {
  let flight: Readonly<{ since: number; height: number; depth: number }> | undefined;
  let next = 25 + 20 * Math.random();
  return {
    frame(batch, time) {
      if (!flight) {
        if (time < next) return;
        flight = { since: time, height: 7 + 3 * Math.random(), depth: -36 - 10 * Math.random() };
      }
      const { since, height, depth } = flight;
      // The way from -34 to 34 takes 68 / 4.5, about 15 seconds.
      const x = -BIRDS.reach + BIRDS.speed * (time - since);
      if (x > BIRDS.reach) {
        flight = undefined;
        // The pause is 35 to 70 seconds, counted from the end of this flight.
        next = time + BIRDS.every * (1 + Math.random());
        return;
      }
      for (let bird = 0; bird < FLOCK; bird++) {
        // The bird's number shifts the sine, so one can glide with its wings nearly flat while the
        // other beats them.
        const isFlapping = Math.sin(0.9 * time + 2 * bird) > 0.4;
        place.set(
          x - 1.6 * bird,
          height + 0.5 * Math.sin(0.8 * time + bird) - 0.4 * bird,
          depth + 1.2 * bird,
        );
        drawBird(batch, isFlapping ? 0.5 * Math.sin(16 * time + bird) : 0.08);
      }
    },
  };
}

/** At `place`, with its wings raised by this angle. */
function drawBird(batch: PetalBatch, wings: number): void {
  for (const hand of HANDS) {
    along.set(-0.45, Math.sin(wings), hand).normalize();
    across.crossVectors(along, UP).normalize();
    matrix.makeBasis(
      across.multiplyScalar(0.18),
      along.multiplyScalar(0.62),
      out.copy(UP).multiplyScalar(0.2),
    );
    batch.add(matrix.setPosition(place), WING, COLOUR, COLOUR);
  }
  matrix.makeBasis(across.set(0, 0, 0.09), along.set(-0.5, 0, 0), out.set(0, 0.09, 0));
  // This moves the shared `place`, so the body has to come after both wings. The next bird sets it
  // afresh.
  place.x += 0.22;
  batch.add(matrix.setPosition(place), BODY, COLOUR, COLOUR);
}

const COLOUR = new Color(BIRDS.colour);
const WING: BladeLook = { outline: "pointed", marking: "wing", curl: 0.04, cup: 0 };
const BODY: BladeLook = { outline: "pointed", marking: "wing", curl: 0, cup: 0 };

const place = new Vector3();
const along = new Vector3();
const across = new Vector3();
const out = new Vector3();
const matrix = new Matrix4();
