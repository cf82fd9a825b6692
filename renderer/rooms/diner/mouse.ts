/*
 * Runs the mouse through a cycle of states: away, coming, nibbling, going and away again. `frame`
 * takes the clock and decides when a visit begins and when the nibbling ends, `scurry` moves the
 * body along the waypoints in `path`, and `arrive` changes the state once `path` is empty. The
 * loose fry is shared through `fries`: it must lie there for a visit to begin, and it is hidden
 * when the mouse carries it off. With reduced motion `frame` does nothing, so no visit begins.
 */
import { type Scene, Vector3 } from "three";
import type { Fries } from "./fries";
import { createMouseBody } from "./mouse-body";
import type { DinerPalette } from "./palette";

export type Mouse = Readonly<{
  frame(time: number, dt: number, speakerId: string | undefined): void;
  dispose(): void;
}>;

const FIRST_VISIT_S = 70;
const SPEED = 0.95;
const HURRY = 1.8;
const DASH_S = 0.75;
const PAUSE_S = 0.45;
const NIBBLE_S = 2.4;
const FREEZE_S = 0.6;
const HURRY_S = 1.6;
const ENTRY = new Vector3(6, 0, 1.15);

/** Comes for the fry on the ground. Whenever somebody new begins to speak, it freezes, and then runs. */
export function createMouse(
  scene: Scene,
  palette: DinerPalette,
  fries: Fries,
  reducedMotion: boolean,
): Mouse {
  const body = createMouseBody(scene, palette, fries.fry());
  const { root, carried } = body;
  const spot = new Vector3(fries.dropped.x + 0.12, 0, fries.dropped.z + 0.06);
  const corner = new Vector3(spot.x + 0.4, 0, 1);
  const way = new Vector3();
  let state: "away" | "coming" | "nibbling" | "going" = "away";
  let path: Vector3[] = [];
  let nextVisit = FIRST_VISIT_S;
  let nibbledSince = 0;
  let frozenUntil = 0;
  let hurriesUntil = 0;
  let lastSpeaker: string | undefined;

  function arrive(time: number): void {
    if (state === "coming") {
      state = "nibbling";
      nibbledSince = time;
      root.rotation.y = Math.atan2(fries.dropped.x - spot.x, fries.dropped.z - spot.z);
      return;
    }
    state = "away";
    root.visible = false;
    carried.visible = false;
    // The next visit is due 150 to 240 seconds after the mouse has left.
    nextVisit = time + 150 + 90 * Math.random();
  }

  function scurry(time: number, distance: number): void {
    const next = path[0];
    if (!next) {
      arrive(time);
      return;
    }
    way.subVectors(next, root.position);
    // A step that would overshoot ends on the waypoint, and the rest of it is dropped. `arrive`
    // runs on the next moving frame, when `path` is found empty.
    if (way.length() <= distance) {
      root.position.copy(next);
      path.shift();
      return;
    }
    root.rotation.y = Math.atan2(way.x, way.z);
    root.position.addScaledVector(way.normalize(), distance);
  }

  return {
    frame(time, dt, speakerId) {
      if (reducedMotion) return;
      // Silence is remembered as `undefined`, so the same person speaking again after a pause
      // startles it too.
      if (speakerId !== undefined && speakerId !== lastSpeaker && state !== "away") {
        frozenUntil = time + FREEZE_S;
        hurriesUntil = frozenUntil + HURRY_S;
      }
      lastSpeaker = speakerId;
      if (state === "away") {
        // A visit that is due stays due: if no fry lies there yet, the mouse sets out as soon as
        // one does.
        if (time < nextVisit || !fries.droppedThere()) return;
        state = "coming";
        path = [corner, spot];
        root.position.copy(ENTRY);
        root.visible = true;
      }

      const isFrozen = time < frozenUntil;
      const hurries = time < hurriesUntil;
      // Without hurry it moves for the first 0.75 of every 1.2 seconds. At time 10 the remainder
      // is 0.4 and it runs; at 10.5 it is 0.9 and it waits.
      const isMoving = !isFrozen && (hurries || time % (DASH_S + PAUSE_S) < DASH_S);
      if (state === "nibbling") {
        if (!isFrozen && time - nibbledSince > NIBBLE_S) {
          fries.showDropped(false);
          carried.visible = true;
          state = "going";
          path = [corner, ENTRY];
        }
      } else if (isMoving) {
        scurry(time, SPEED * (hurries ? HURRY : 1) * dt);
      }
      const isNibbling = state === "nibbling";
      body.pose(time, isNibbling && !isFrozen ? "nibbles" : !isNibbling && isMoving ? "runs" : "sniffs");
    },
    dispose: body.dispose,
  };
}
