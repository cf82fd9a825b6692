/*
 * Shows a small frog that hops in after a long silence, sits blinking and croaking, and hops off
 * once somebody speaks. A single state runs from away through coming, sitting and going back to
 * away, and frame moves it on and then calls hop or sit. The seat is copied when the frog sets out
 * and stays fixed until its next visit. With reduced motion the hops are left out and it simply
 * appears and disappears.
 */
import {
  Group,
  type Material,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  MeshToonMaterial,
  type Scene,
  SphereGeometry,
  Vector3,
} from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { toonGradient } from "@/renderer/rooms/engine/toon-kit";

export type Frog = Readonly<{
  /** `quiet` is for how many seconds nobody has held the floor, and `spot` where it may sit. */
  frame(time: number, dt: number, quiet: number, spot: Vector3 | undefined): void;
  dispose(): void;
}>;

const QUIET_BEFORE_FROG_S = 30;
const FROG_HOPS = { count: 3, reach: 0.3, height: 0.16, seconds: 0.4 } as const;
const FROG_SCALE = 0.1;
const CROAK_S = 0.9;

/** Comes to sit before the plants in a long silence. */
export function createFrog(scene: Scene, reducedMotion: boolean): Frog {
  const { frog, lids, throat, release } = createModel();
  scene.add(frog);
  const seat = new Vector3();
  let state: "away" | "coming" | "sitting" | "going" = "away";
  let hops = 0;
  let [nextBlink, croakFrom] = [2, 3];

  // Counts hops up from 0, 2.5 to the second, so the way in or out takes 1.2 seconds. Going runs
  // the same points backward: at hops 1.25 it is a quarter of the way from point 2 to point 1,
  // which is 0.375 to the left of the seat.
  const hop = (dt: number) => {
    hops += dt / FROG_HOPS.seconds;
    const isComing = state === "coming";
    if (hops >= FROG_HOPS.count) {
      state = isComing ? "sitting" : "away";
      frog.visible = isComing;
      // Drops the overshoot of the last step. On the way out the frog is hidden by now, so the
      // jump to the seat doesn't show.
      frog.position.copy(seat);
      return;
    }
    const done = Math.floor(hops);
    const way = hops - done;
    const from = isComing ? done : FROG_HOPS.count - done;
    hopPoint(frog.position, seat, from);
    frog.position.lerp(hopPoint(next, seat, isComing ? from + 1 : from - 1), way);
    const height = Math.sin(Math.PI * way);
    frog.position.y += FROG_HOPS.height * height;
    // Stretches the body by up to a quarter at the top of the hop.
    frog.scale.y = FROG_SCALE * (1 + 0.25 * height);
    frog.rotation.y = isComing ? Math.PI / 2 : -Math.PI / 2;
  };

  const sit = (time: number, dt: number) => {
    frog.position.copy(seat);
    frog.scale.y = FROG_SCALE;
    // Eases round from the sideways look of the hop. The limit of 1 keeps a long frame from
    // turning it too far.
    frog.rotation.y += (0.25 - frog.rotation.y) * Math.min(1, 4 * dt);
    if (time > nextBlink) nextBlink = time + 2 + 4 * Math.random();
    // The lids are shut for the last 0.15 seconds before nextBlink, and then a new time 2 to 6
    // seconds on is drawn.
    const isBlinking = nextBlink - time < 0.15;
    for (const lid of lids) lid.scale.y = isBlinking ? 0.25 : 0.02;
    // A new croak is set only after the last one has run out. Until its start the clamp gives 0,
    // and the throat rests at the size it has in the model.
    if (time > croakFrom + CROAK_S) croakFrom = time + 3 + 4 * Math.random();
    const croak = MathUtils.clamp((time - croakFrom) / CROAK_S, 0, 1);
    const swell = reducedMotion ? 0 : Math.max(0, Math.sin(Math.PI * croak));
    throat.scale.set(0.55 + 0.35 * swell, 0.4 + 0.3 * swell, 0.4 + 0.3 * swell);
  };

  return {
    frame(time, dt, quiet, spot) {
      if (state === "away" && quiet >= QUIET_BEFORE_FROG_S && spot) {
        seat.copy(spot);
        state = reducedMotion ? "sitting" : "coming";
        frog.visible = true;
        hops = 0;
      } else if (state === "sitting" && quiet < 0.5) {
        state = reducedMotion ? "away" : "going";
        frog.visible = !reducedMotion;
        hops = 0;
      }
      // Comes before the check for sitting, as the last hop may change the state and sit then runs
      // in the same frame.
      if (state === "coming" || state === "going") hop(dt);
      if (state === "sitting") sit(time, dt);
    },
    dispose() {
      scene.remove(frog);
      release();
    },
  };
}

/** Its way leads from the left, and ends on the seat. */
function hopPoint(point: Vector3, seat: Vector3, hop: number): Vector3 {
  const left = FROG_HOPS.count - hop;
  return point.set(seat.x - FROG_HOPS.reach * left, seat.y, seat.z + 0.05 * left);
}

/** It looks toward +z. */
function createModel() {
  const gradientMap = toonGradient({ terminator: 0.42, softness: 0.12, shade: 0.55 });
  const green = new MeshToonMaterial({ color: "#5DB33E", gradientMap });
  const pale = new MeshToonMaterial({ color: "#D9EE9A", gradientMap });
  const white = new MeshBasicMaterial({ color: "#FFFFFF" });
  const pupil = new MeshBasicMaterial({ color: "#1C1A18" });
  // One ball serves every part, stretched by each mesh's own scale.
  const ball = new SphereGeometry(1, 14, 10);
  const frog = new Group();
  const add = (
    material: Material,
    size: readonly [number, number, number],
    at: readonly [number, number, number],
  ) => {
    const part = new Mesh(ball, material);
    part.scale.set(...size);
    part.position.set(...at);
    frog.add(part);
    return part;
  };

  add(green, [1, 0.7, 1.15], [0, 0.7, 0]);
  const throat = add(pale, [0.55, 0.4, 0.4], [0, 0.5, 0.85]);
  // Builds both sides, and hands back only the last part of each, the lid that sit opens and
  // shuts.
  const lids = [1, -1].map((side) => {
    add(green, [0.38, 0.38, 0.38], [0.45 * side, 1.2, 0.45]);
    add(white, [0.26, 0.26, 0.26], [0.47 * side, 1.28, 0.6]);
    add(pupil, [0.13, 0.13, 0.13], [0.47 * side, 1.3, 0.8]);
    add(green, [0.35, 0.3, 0.6], [0.85 * side, 0.35, -0.3]);
    add(green, [0.25, 0.1, 0.3], [0.45 * side, 0.08, 0.75]);
    return add(green, [0.3, 0.02, 0.3], [0.47 * side, 1.4, 0.62]);
  });
  frog.scale.setScalar(FROG_SCALE);
  frog.visible = false;
  return {
    frog,
    lids,
    throat,
    release() {
      collectDisposables(frog).dispose();
      gradientMap.dispose();
    },
  };
}

/**
 * Scratch for the end point of a hop, so that no vector is made in each frame. Its value means
 * nothing after the lerp.
 */
const next = new Vector3();
