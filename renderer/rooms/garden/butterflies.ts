/*
 * Moves butterflies through the garden and draws them as blades in a shared batch. Residents go
 * from one resting place to the next, released ones are removed near a point up and away, and a
 * separate dance swings two between a pair of points. Both kinds use `turnToward` for their
 * heading and `drawButterfly` for their shape. The scratch vectors are shared too: `toward`
 * carries a direction from one step to the next, so a helper called in between must not write to
 * it.
 */
import { Color, type ColorRepresentation, Matrix4, Vector3 } from "three";
import type { BladeLook, PetalBatch } from "./petal-kit";
import { UP } from "./plant-shapes";

type Wings = Readonly<{ wing: Color; border: Color; size: number }>;

type Butterfly = Wings & {
  readonly place: Vector3;
  /** Level. */
  readonly heading: Vector3;
  readonly target: Vector3;
  /** In seconds, once it has arrived. */
  resting: number;
  isLeaving: boolean;
  readonly phase: number;
};

export type Butterflies = Readonly<{
  /** Sends one up and away. Too many at once are left out. */
  release(from: Vector3, petal: Color, tip: Color): void;
  frame(batch: PetalBatch, time: number, dt: number, flowers: readonly Vector3[]): void;
}>;

/** Each is this many copies in the batch. */
export const BUTTERFLY_PARTS = 5;
/**
 * Counts the three residents too, which leaves room for nine released ones.
 */
export const MAX_BUTTERFLIES = 12;

const BUTTERFLY_COLOURS = [
  { wing: "#FFFDF3", border: "#3B3530" },
  { wing: "#FFE45A", border: "#C9A21E" },
  { wing: "#8FC2FF", border: "#3F5FA8" },
] as const;

/** Those that live in the garden, and others that pass. */
export function createButterflies(reducedMotion: boolean): Butterflies {
  const butterflies = BUTTERFLY_COLOURS.map(({ wing, border }) => {
    const size = 0.15 + 0.03 * Math.random();
    const place = new Vector3(8 * (Math.random() - 0.5), 1 + Math.random(), -1 + 2 * Math.random());
    // The target starts as a copy of the place, so a resident begins at rest, for up to 3 seconds.
    return butterflyAt(place, wingsOf(wing, border, size), { resting: 3 * Math.random() });
  });

  // The countdown runs only while the butterfly sits. When it ends, the next target is chosen
  // together with the length of the stop there, 2 to 7 seconds, which is kept through the flight.
  // The result is the wing angle, about 1.2 radians, which is nearly closed.
  const rest = (butterfly: Butterfly, time: number, dt: number, flowers: readonly Vector3[]): number => {
    butterfly.resting -= dt;
    if (butterfly.resting <= 0) {
      chooseRest(butterfly.target, butterfly.place, flowers);
      butterfly.resting = 2 + 5 * Math.random();
    }
    return reducedMotion ? 1.2 : 1.2 + 0.3 * Math.sin(1.6 * time + butterfly.phase);
  };

  const fly = ({ place, target, heading, phase, isLeaving }: Butterfly, time: number, dt: number): number => {
    toward.subVectors(target, place);
    const distance = toward.length();
    toward.divideScalar(Math.max(distance, 0.0001));
    if (!reducedMotion) {
      // The sway is at most the root of 0.25 + 0.36 + 0.16, about 0.88, against a way of length 1,
      // so part of the step still leads to the target. Normalizing afterwards keeps the speed
      // even.
      toward.x += 0.5 * Math.sin(2.3 * time + phase);
      toward.y += 0.6 * Math.sin(3.7 * time + 2 * phase);
      toward.z += 0.4 * Math.cos(1.9 * time + phase);
      toward.normalize();
    }
    // The step is capped by the distance left. With 0.06 to go, a frame of 0.1 seconds would cover
    // 0.08, and the cap makes it 0.06.
    place.addScaledVector(toward, Math.min(distance, (isLeaving ? 1.3 : 0.8) * dt));
    turnToward(heading, toward, 4 * dt);
    return reducedMotion ? 0.9 : 0.95 + 0.5 * Math.sin(20 * time + phase);
  };

  return {
    release(from, petal, tip) {
      if (butterflies.length >= MAX_BUTTERFLIES) return;
      // Place and colours are copied first, because the place will move, and `lerp` and
      // `multiplyScalar` change the colour they are called on.
      const butterfly = butterflyAt(
        from.clone(),
        {
          wing: petal.clone().lerp(WHITE, 0.15),
          border: tip.clone().multiplyScalar(0.55),
          size: 0.13 + 0.03 * Math.random(),
        },
        { isLeaving: true },
      );
      butterfly.target.x += 2 + 4 * Math.random();
      butterfly.target.y += 3 + 2 * Math.random();
      butterfly.target.z -= 2 + 3 * Math.random();
      butterflies.push(butterfly);
    },
    frame(batch, time, dt, flowers) {
      for (let index = butterflies.length - 1; index >= 0; index--) {
        const butterfly = butterflies[index] as Butterfly;
        const { place, target, heading, isLeaving } = butterfly;
        const way = place.distanceTo(target);
        // A leaving butterfly need not land, so 0.3 is near enough. The others have arrived within
        // 0.05.
        if (isLeaving && way < 0.3) {
          butterflies.splice(index, 1);
          continue;
        }
        const isResting = !isLeaving && way < 0.05;
        const lift = isResting ? rest(butterfly, time, dt, flowers) : fly(butterfly, time, dt);
        drawButterfly(batch, butterfly, place, heading, lift);
      }
    },
  };
}

export type ButterflyDance = Readonly<{
  /** Between two points, which may move. Without both it ends. */
  set(a: Vector3 | undefined, b: Vector3 | undefined, time: number): void;
  frame(batch: PetalBatch, time: number, dt: number): void;
}>;

export const DANCERS = 2;

/** Two that swing back and forth between the plants of two people, and loop over each other. */
export function createButterflyDance(reducedMotion: boolean): ButterflyDance {
  const wings = wingsOf("#FFE9A8", "#C08A2A", 0.14);
  const dancers = [0, 2.1].map((phase) => ({ phase, place: new Vector3(), heading: new Vector3(1, 0, 0) }));
  const ends = { a: new Vector3(), b: new Vector3() };
  let since: number | undefined;
  let presence = 0;
  return {
    set(a, b, time) {
      if (!a || !b) {
        since = undefined;
        return;
      }
      ends.a.copy(a);
      ends.b.copy(b);
      // A later call with both points moves the ends but keeps the start, so the swing goes on
      // from where it is.
      since ??= time;
    },
    frame(batch, time, dt) {
      presence += ((since !== undefined && !reducedMotion ? 1 : 0) - presence) * Math.min(1, 0.8 * dt);
      if (since === undefined || presence <= 0.02) return;
      for (const { phase, place, heading } of dancers) {
        const swing = 0.45 * (time - since) + 0.12 * phase;
        // Holds the old place until the new one is known. The difference between them gives the
        // heading.
        toward.copy(place);
        // The share runs from 0 at one end to 1 at the other, and is 0.5, halfway, when the swing
        // is 0.
        place.lerpVectors(ends.a, ends.b, 0.5 + 0.5 * Math.sin(swing));
        place.x += 0.25 * Math.cos(2.2 * time + phase);
        place.y += 0.45 + 0.25 * Math.sin(1.7 * time + phase) + 0.3 * Math.sin(2 * swing);
        place.z += 0.3 * Math.sin(2.2 * time + phase);
        turnToward(heading, toward.subVectors(place, toward), 6 * dt);
        drawButterfly(batch, wings, place, heading, 0.95 + 0.5 * Math.sin(18 * time + phase));
      }
    },
  };
}

function wingsOf(wing: ColorRepresentation, border: ColorRepresentation, size: number): Wings {
  return { wing: new Color(wing), border: new Color(border), size };
}

function butterflyAt(place: Vector3, wings: Wings, more: Partial<Butterfly>): Butterfly {
  return {
    ...wings,
    place,
    heading: new Vector3(1, 0, 0),
    target: place.clone(),
    resting: 0,
    isLeaving: false,
    phase: 10 * Math.random(),
    ...more,
  };
}

/** Mostly on a flower, else somewhere in the air nearby. */
function chooseRest(target: Vector3, { x }: Vector3, flowers: readonly Vector3[]): void {
  // Without flowers this is undefined, and a place in the air is chosen. With flowers that still
  // happens about three times in ten.
  const flower = flowers[Math.floor(flowers.length * Math.random())];
  if (flower && Math.random() < 0.7) {
    target.copy(flower);
    target.y += 0.08;
    target.z += 0.02;
  } else {
    // Within 2.5 to either side of where it is now, but at a height of 0.5 to 2.1 and a depth of
    // -1.8 to 1.2 wherever it was.
    target.set(x + 5 * (Math.random() - 0.5), 0.5 + 1.6 * Math.random(), 3 * (Math.random() - 0.6));
  }
}

/** Keeps the heading level, and as it is while the way leads straight up. */
function turnToward(heading: Vector3, way: Vector3, share: number): void {
  level.copy(way).setY(0);
  if (level.lengthSq() < 0.0000001) return;
  level.normalize();
  // A long frame can ask for a share above 1, which would turn the heading past the way.
  heading.lerp(level, Math.min(1, share));
  // Right between two opposite ways there is none.
  if (heading.lengthSq() < 0.0001) heading.copy(level);
  heading.normalize();
}

/** `lift` is how steeply the wings stand, in radians. */
function drawButterfly(
  batch: PetalBatch,
  { wing, border, size }: Wings,
  place: Vector3,
  heading: Vector3,
  lift: number,
): void {
  // Needs a level heading, as `turnToward` leaves it. One parallel to UP would give a side of no
  // length.
  side.crossVectors(heading, UP).normalize();
  for (const hand of HANDS) {
    // Lift 0 lays the wing flat and about 1.57 stands it upright. At 1.2 it reaches 0.36 sideways
    // and 0.93 up. Only the sideways part changes sign with the hand, so both wings rise together.
    along
      .copy(side)
      .multiplyScalar(hand * Math.cos(lift))
      .addScaledVector(UP, Math.sin(lift));
    out.crossVectors(heading, along).normalize().multiplyScalar(size);
    across.copy(heading).multiplyScalar(1.3 * size);
    matrix.makeBasis(across, along.multiplyScalar(size), out).setPosition(place);
    batch.add(matrix, WING, wing, border);
  }
  across.copy(side).multiplyScalar(0.14 * size);
  along.copy(heading).multiplyScalar(0.75 * size);
  matrix.makeBasis(across, along, out.copy(UP).multiplyScalar(0.4 * size));
  // Sets the body a little behind the middle. The matrix already has its numbers from `along`,
  // which can therefore serve as the position, and the butterfly's own `place` stays unmoved.
  matrix.setPosition(
    along
      .copy(heading)
      .multiplyScalar(-0.3 * size)
      .add(place),
  );
  batch.add(matrix, BODY, BODY_COLOUR, BODY_COLOUR);
  for (const hand of HANDS) {
    // Leans each feeler forward, up and a little outward, starting 0.4 of the size ahead of the
    // middle.
    along
      .copy(heading)
      .addScaledVector(side, 0.4 * hand)
      .addScaledVector(UP, 0.7)
      .normalize();
    out
      .crossVectors(side, along)
      .normalize()
      .multiplyScalar(0.4 * size);
    across.copy(side).multiplyScalar(0.05 * size);
    matrix.makeBasis(across, along.multiplyScalar(0.4 * size), out);
    matrix.setPosition(
      along
        .copy(heading)
        .multiplyScalar(0.4 * size)
        .add(place),
    );
    batch.add(matrix, FEELER, BODY_COLOUR, BODY_COLOUR);
  }
}

/**
 * Signs for the two sides of a body, used to mirror its wings.
 */
export const HANDS = [1, -1] as const;

const WING: BladeLook = { outline: "wing", marking: "wing", curl: 0.05, cup: 0 };
const BODY: BladeLook = { outline: "pointed", marking: "wing", curl: 0, cup: 0.3 };
const FEELER: BladeLook = { outline: "strap", marking: "wing", curl: -0.3, cup: 0 };
const BODY_COLOUR = new Color("#3A2E2A");
const WHITE = new Color("#FFFFFF");

const toward = new Vector3();
const level = new Vector3();
const side = new Vector3();
const along = new Vector3();
const across = new Vector3();
const out = new Vector3();
const matrix = new Matrix4();
