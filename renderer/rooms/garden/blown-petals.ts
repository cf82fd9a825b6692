/*
 * Simulates loose petals that blow away or fall from given points, and draws them tumbling into a
 * shared batch. Both ways in lead to `add`, which gives each petal its own position, velocity and
 * spin with some chance in them. `frame` then ages the list, removes petals past their life, bends
 * the velocity of the rest toward the wind and draws them.
 */
import { type Color, Matrix4, Vector3 } from "three";
import type { BladeLook, PetalBatch } from "./petal-kit";
import { breezeAt } from "./weather";

type BlownPetal = {
  readonly place: Vector3;
  readonly velocity: Vector3;
  readonly colour: Color;
  readonly tip: Color;
  readonly spin: Vector3;
  /** In seconds. */
  age: number;
  readonly life: number;
};

type Push = Readonly<{ x: number; y: number }>;

export type BlownPetals = Readonly<{
  /** Each flies off one of the points in turn. Too many at once are left out. */
  blow(points: readonly Vector3[], count: number, colour: Color, tip: Color, push: Push): void;
  /** One that falls slowly from here. */
  drop(from: Vector3, colour: Color, tip: Color): void;
  frame(batch: PetalBatch, time: number, dt: number): void;
}>;

export const MAX_BLOWN_PETALS = 180;

export function createBlownPetals(): BlownPetals {
  const petals: BlownPetal[] = [];
  const add = (from: Vector3, colour: Color, tip: Color, push: Push, life: number) => {
    if (petals.length === MAX_BLOWN_PETALS) return;
    // The petal moves a copy, so the point it left stays put. The two colours are kept as the
    // caller's objects, and a later change to them shows on petals in flight.
    const place = from.clone();
    place.x += 0.3 * (Math.random() - 0.5);
    place.y += 0.2 * Math.random();
    place.z += 0.3 * (Math.random() - 0.5);
    const velocity = new Vector3(
      push.x * (0.5 + Math.random()),
      push.y * (0.6 + 0.8 * Math.random()),
      0.4 * (Math.random() - 0.5),
    );
    const spin = new Vector3(6 * Math.random(), 6 * Math.random(), 6 * Math.random());
    petals.push({ place, velocity, colour, tip, spin, age: 0, life });
  };

  return {
    blow(points, count, colour, tip, push) {
      for (let index = 0; index < count; index++) {
        // With no points the index is NaN, `from` is undefined and nothing flies.
        const from = points[index % points.length];
        if (from) add(from, colour, tip, push, 3.5 + 2.5 * Math.random());
      }
    },
    drop: (from, colour, tip) => add(from, colour, tip, { x: 0.2, y: -0.3 }, 6 + 3 * Math.random()),
    frame(batch, time, dt) {
      // Runs from the end, so that removing a petal does not make the loop skip its neighbour.
      for (let index = petals.length - 1; index >= 0; index--) {
        const petal = petals[index] as BlownPetal;
        petal.age += dt;
        if (petal.age > petal.life) {
          petals.splice(index, 1);
          continue;
        }
        const { place, velocity } = petal;
        // Each second's rate is 1.5 times the gap to the wind's speed: a gap of 1 shrinks by 0.025
        // in a frame of 1/60 second. Below, the fall settles at 0.32 in the same way.
        velocity.x += (0.5 + 1.2 * breezeAt(place.x, place.z, time) - velocity.x) * 1.5 * dt;
        velocity.y += (-0.32 - velocity.y) * 1.2 * dt;
        place.addScaledVector(velocity, dt);
        drawTumbling(batch, petal);
      }
    },
  };
}

function drawTumbling(batch: PetalBatch, { place, colour, tip, spin, age, life }: BlownPetal): void {
  // Shrinks to nothing over the last 0.8 seconds, so the petal does not vanish at full size. With
  // 0.4 seconds left the size is 0.035.
  const size = 0.07 * Math.min(1, (life - age) / 0.8);
  const turn = 3 * age;
  along.set(Math.sin(0.3 * turn * spin.x), Math.cos(0.3 * turn * spin.y), Math.sin(0.2 * turn * spin.z));
  along.normalize();
  // Takes away the part of the x axis that runs along the petal, which leaves its width at right
  // angles to its length.
  across.set(1, 0, 0).addScaledVector(along, -along.x).normalize();
  out.crossVectors(across, along).normalize().multiplyScalar(size);
  matrix.makeBasis(across.multiplyScalar(0.8 * size), along.multiplyScalar(size), out).setPosition(place);
  batch.add(matrix, PETAL, colour, tip);
}

const PETAL: BladeLook = { outline: "round", marking: "petal", curl: 0.1, cup: 0.3 };

const along = new Vector3();
const across = new Vector3();
const out = new Vector3();
const matrix = new Matrix4();
