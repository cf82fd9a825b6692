/*
 * Moves the ladybird between plants as a small state machine: away, arriving, here, leaving. `set`
 * changes just the state and the companion, and `frame` acts on them: it settles which plant is
 * wanted, starts a flight if one is due, then flies or walks, turns the body and hands a pose to
 * the model. While `flight` is set, it does not walk and no other plant is chosen. The vectors at
 * the end are shared scratch space: `perch` carries the wanted direction from `fly` or `walk` to
 * `turnToward`, so nothing may write to it in between.
 */
import { MathUtils, Matrix4, Quaternion, type Scene, Vector3 } from "three";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { createLadybirdModel, LADYBIRD_SIZE } from "./ladybird-model";
import type { GardenPlant, Perch } from "./plant";
import { UP } from "./plant-shapes";

/** What the ladybird needs to know of a plant. */
export type LadybirdPlant = Pick<GardenPlant, "root" | "leaves" | "perch" | "isLeaving">;

export type Ladybird = Readonly<{
  set(companion: RoomCompanion | undefined): void;
  /** It lives with whoever spoke last, and first with the fallback. */
  frame(
    time: number,
    dt: number,
    level: number,
    speaker: LadybirdPlant | undefined,
    fallback: LadybirdPlant | undefined,
  ): void;
  /** Where it is, unless it is only coming or already going. */
  at(point: Vector3): boolean;
  dispose(): void;
}>;

type Flight = Readonly<{
  from: Vector3;
  to: LadybirdPlant | undefined;
  leaf: number | undefined;
  seconds: number;
  /** Where it leaves the garden. */
  out: Vector3 | undefined;
}>;

/** Leaf lengths a second. */
const LADYBIRD_PACE = { amble: 0.12, bustle: 0.55 } as const;
/** In seconds: to another leaf, to another plant, and into the garden or out of it. */
const LADYBIRD_FLIGHTS = { hop: 0.9, across: 1.8, travel: 2.6 } as const;
/**
 * Both are offsets and not places: this one from where it will land, the next from where it sets
 * off.
 */
const COMES_FROM = new Vector3(-5, 4, 2.5);
const GOES_TO = new Vector3(6, 5, -4);

/** The assistant. */
export function createLadybird(scene: Scene, reducedMotion: boolean): Ladybird {
  const { root, hold, dispose } = createLadybirdModel();
  root.visible = false;
  scene.add(root);
  const { spring } = springMaker(reducedMotion);
  const cases = spring({ duration: 0.5, bounce: 0.2 });
  const tuck = spring({ duration: 0.8, bounce: 0 });
  const feelers: [number, number] = [0, 0];

  let state: "away" | "arriving" | "here" | "leaving" = "away";
  let companion: RoomCompanion | undefined;
  // Stays the old plant during a flight between plants and changes on landing.
  let host: LadybirdPlant | undefined;
  // On the stem when undefined.
  let leaf: number | undefined;
  let along = 0.5;
  let direction = 1;
  let flight: Flight | undefined;
  let progress = 0;
  let nextHop = 4;
  let steps = 0;

  // The leaf is picked once, so that the whole flight has one aim. With reduced motion, 0.01
  // seconds means that a usual frame completes it: 0.05 / 0.01 is capped to a progress of 1.
  const flyTo = (plant: LadybirdPlant | undefined, seconds: number, out?: Vector3) => {
    const from = root.position.clone();
    flight = {
      from,
      to: plant,
      leaf: plant && pickLeaf(plant),
      seconds: reducedMotion ? 0.01 : seconds,
      out,
    };
    progress = 0;
  };

  const appear = (plant: LadybirdPlant) => {
    root.visible = true;
    host = plant;
    leaf = pickLeaf(plant);
    stand(root.position, plant, leaf, along);
    if (reducedMotion) {
      state = "here";
      return;
    }
    // It was put on its landing place first, and this moves it back to the start. It has to come
    // before `flyTo`, which takes the present position as its origin.
    root.position.add(COMES_FROM);
    flyTo(plant, LADYBIRD_FLIGHTS.travel);
  };

  // Forgetting the host lets the next visit begin with the speaker or the fallback.
  const vanish = () => {
    state = "away";
    root.visible = false;
    host = undefined;
  };

  const chooseFlight = (wanted: LadybirdPlant | undefined, isSilenced: boolean) => {
    if (flight) return;
    if (state === "leaving") {
      if (reducedMotion) return vanish();
      flyTo(undefined, LADYBIRD_FLIGHTS.travel, GOES_TO.clone().add(root.position));
    } else if (state === "arriving") {
      flyTo(wanted, LADYBIRD_FLIGHTS.across);
    } else if (wanted && wanted !== host && (!isSilenced || !isThere(host))) {
      flyTo(wanted, LADYBIRD_FLIGHTS.across);
    }
  };

  const fly = (time: number, dt: number, { from, to, leaf: landing, seconds, out }: Flight) => {
    progress = Math.min(1, progress + dt / seconds);
    // The landing place is looked up anew in each frame, so a swaying plant is still met. Without
    // a destination it hovers where it began.
    if (out) end.copy(out);
    else if (to) stand(end, to, landing, 0.5);
    else end.copy(from);
    // Slow at both ends: a progress of 0.25 covers about 0.16 of the way.
    root.position.lerpVectors(from, end, progress * progress * (3 - 2 * progress));
    // An arc on top, 0.6 high at its middle for long flights and 0.25 for a hop. It is back to
    // nothing at the end, so the landing fits.
    root.position.y += Math.sin(Math.PI * progress) * (seconds > 1.5 ? 0.6 : 0.25);
    perch.forward.subVectors(end, from).setY(0);
    // Straight up or down there is no level direction, and `turnToward` would get a cross product
    // of zero.
    if (perch.forward.lengthSq() < 0.000001) perch.forward.set(1, 0, 0);
    perch.normal.copy(UP);
    if (progress < 1) return;

    flight = undefined;
    if (out) return vanish();
    host = to;
    leaf = landing;
    along = 0.5;
    if (state === "arriving") state = "here";
    nextHop = time + 5 + 6 * Math.random();
  };

  const walk = (time: number, dt: number, plant: LadybirdPlant, isWorking: boolean, isStill: boolean) => {
    // Work takes it to the stem at once, without a flight. Afterwards it looks for a leaf again in
    // each frame until it finds one.
    if (isWorking && leaf !== undefined) {
      leaf = undefined;
      along = 0.3;
    } else if (!isWorking && leaf === undefined && plant.leaves() > 0) {
      leaf = pickLeaf(plant);
    }
    if (!isStill) {
      const lowest = isWorking ? 0.18 : 0.25;
      along += direction * (isWorking ? LADYBIRD_PACE.bustle : LADYBIRD_PACE.amble) * dt;
      // The direction follows from which end was passed and is not merely flipped, so it cannot
      // turn back and forth at the limit.
      if (along < lowest || along > 0.85) direction = along < lowest ? 1 : -1;
      along = MathUtils.clamp(along, lowest, 0.85);
      steps += (isWorking ? 26 : 12) * dt;
      if (!isWorking && time > nextHop) {
        nextHop = time + 6 + 8 * Math.random();
        flyTo(plant, LADYBIRD_FLIGHTS.hop);
      }
    }
    // Has to come after the hop above, because picking a leaf there overwrites `perch`.
    stand(root.position, plant, leaf, along);
    // On the way back it faces where it is going.
    perch.forward.multiplyScalar(direction);
  };

  return {
    set(next) {
      // Dropping the flight lets `chooseFlight` begin a new one from where it is now. If it is
      // already arriving or here, just the companion is replaced.
      if (next && (state === "away" || state === "leaving")) {
        flight = undefined;
        state = "arriving";
      } else if (!next && state !== "away") {
        flight = undefined;
        state = "leaving";
      }
      companion = next;
    },
    frame(time, dt, level, speaker, fallback) {
      if (state === "away") return;
      const isSilenced = companion?.isSilenced === true;
      const isSpeaking = companion?.isSpeaking === true && !isSilenced;
      const isWorking = companion?.isWorking === true && !isSilenced;
      // Whoever speaks comes first, then the present host unless it is leaving, then the fallback.
      const wanted = speaker ?? (isThere(host) ? host : fallback);
      if (!root.visible) {
        // Sent off before there was a plant to appear on, so there is nothing to fly out.
        if (state === "leaving") state = "away";
        else if (wanted) appear(wanted);
        if (!root.visible) return;
      }
      chooseFlight(wanted, isSilenced);
      if (flight) fly(time, dt, flight);
      else if (host) walk(time, dt, host, isWorking, isSpeaking || isSilenced || reducedMotion);
      turnToward(root.quaternion, perch, dt);

      const isFlying = flight !== undefined;
      const open = cases.step(isFlying || isSpeaking ? 1 : 0, dt);
      const buzz = isFlying ? Math.sin(60 * time) : isSpeaking ? Math.sin(30 * time) * (0.3 + level) : 0;
      feelers.forEach((_, index) => {
        feelers[index] = reducedMotion ? 0 : 0.12 * Math.sin(5 * time + index) + 0.25 * level;
      });
      hold({
        open,
        flutter: reducedMotion ? 0 : buzz,
        tuck: tuck.step(isSilenced ? 1 : 0, dt),
        steps: reducedMotion ? undefined : steps,
        feelers,
      });
    },
    at(point) {
      if (!root.visible || state === "away") return false;
      if (state === "leaving" && progress > 0.5) return false;
      if (state === "arriving" && progress < 0.4) return false;
      point.copy(root.position);
      return true;
    },
    dispose() {
      scene.remove(root);
      dispose();
    },
  };
}

function isThere(plant: LadybirdPlant | undefined): boolean {
  return plant !== undefined && !plant.isLeaving();
}

/** One that faces up and is off the ground, and rather toward whoever looks than away. Else the stem. */
function pickLeaf(plant: LadybirdPlant): number | undefined {
  const count = plant.leaves();
  let second: number | undefined;
  // Eight random tries at most, so a plant without a fitting leaf costs little. With no leaves at
  // all the result is undefined, the stem.
  for (let tries = 0; tries < 8 && count > 0; tries++) {
    const leaf = Math.floor(count * Math.random());
    plant.perch(leaf, 0.6, perch);
    if (perch.normal.y <= 0.35 || perch.position.y <= plant.root.position.y + 0.12) continue;
    if (perch.normal.z > 0) return leaf;
    // Keeps the first fitting leaf that faces away, in case none is found that faces +z.
    second ??= leaf;
  }
  return second;
}

/** Writes where it stands there, and leaves how in `perch`. */
function stand(place: Vector3, plant: LadybirdPlant, leaf: number | undefined, along: number): void {
  plant.perch(leaf, along, perch);
  // Lifted by 0.45 * 0.085, about 0.04, so that the body stands on the surface and not in it.
  place.copy(perch.position).addScaledVector(perch.normal, 0.45 * LADYBIRD_SIZE);
}

function turnToward(orientation: Quaternion, { forward, normal }: Perch, dt: number): void {
  side.crossVectors(normal, forward).normalize();
  // `forward` need not be at right angles to the normal: this keeps just the part of it that lies
  // along the surface. The two must not be parallel.
  ahead.crossVectors(side, normal).normalize();
  wantedTurn.setFromRotationMatrix(matrix.makeBasis(side, normal, ahead));
  // At 0.05 seconds a frame it makes half of the remaining turn. The cap keeps a frame longer than
  // 0.1 seconds from turning too far.
  orientation.slerp(wantedTurn, Math.min(1, 10 * dt));
}

/**
 * `pickLeaf`, `stand` and `fly` overwrite this, so its contents must not be relied on across their
 * calls.
 */
const perch: Perch = { position: new Vector3(), forward: new Vector3(0, 0, 1), normal: new Vector3(0, 1, 0) };
const end = new Vector3();
const side = new Vector3();
const ahead = new Vector3();
const matrix = new Matrix4();
const wantedTurn = new Quaternion();
