/*
 * Drives a small machine along an arc on the floor while a run lasts, and hides it otherwise. A
 * run is nothing but its start time: each frame works out the place from the time since, turns the
 * body the way it moved, and now and then leaves a sparkle in the trail.
 */
import {
  BoxGeometry,
  CylinderGeometry,
  Group,
  MathUtils,
  Mesh,
  type Scene,
  SphereGeometry,
  type Vector3,
} from "three";
import { createBeacon, type MaintenanceMetals } from "./maintenance-metals";
import type { SweepTrail } from "./sweep-trail";

const SWEEP = { radius: 5.5, from: MathUtils.degToRad(100), to: MathUtils.degToRad(-12), seconds: 17 };

/** Seconds between two sparkles. */
const SPARKLE_EVERY = 0.4;

export type Sweeper = Readonly<{
  body: Group;
  frame(time: number, dt: number): void;
  /** Begins a run, unless one is under way. */
  sweep(time: number): void;
  /** Writes where it is. False while it isn't out. */
  at(out: Vector3): boolean;
}>;

/** Cleans the floor in front of the rostrum, and leaves it sparkling. */
export function createSweeper(scene: Scene, metals: MaintenanceMetals, trail: SweepTrail): Sweeper {
  const { body, brush, beacon } = createBody(metals);
  body.visible = false;
  scene.add(body);
  // Minus infinity counts as a run long over, so the first one can begin at once.
  let start = Number.NEGATIVE_INFINITY;
  let lastSparkle = Number.NEGATIVE_INFINITY;

  return {
    body,
    frame(time, dt) {
      const since = time - start;
      body.visible = since >= 0 && since < SWEEP.seconds;
      if (!body.visible) return;
      const run = since / SWEEP.seconds;
      // The sine slows both ends and speeds up the middle without changing where the arc begins
      // and ends. A quarter into the run, 19% of the arc is done.
      const angle = SWEEP.from + (SWEEP.to - SWEEP.from) * (run - 0.06 * Math.sin(2 * Math.PI * run));
      // Weaves between 5.15 and 5.85 from the axis.
      const radius = SWEEP.radius + 0.35 * Math.sin(5 * Math.PI * run);
      const [across, along] = [Math.cos(angle), Math.sin(angle)];
      // Measured against the last frame's place, so this must come before the body is moved. A
      // shift too small to give a direction leaves the heading as it was.
      const [dx, dz] = [radius * across - body.position.x, radius * along - body.position.z];
      if (Math.hypot(dx, dz) > 0.001) body.rotation.y = Math.atan2(dx, dz);
      body.position.set(radius * across, 0.07, radius * along);
      brush.rotation.y += 14 * dt;
      // Flashes for 0.12 seconds out of every 0.9.
      beacon.emissiveIntensity = time % 0.9 < 0.12 ? 3 : 0.5;
      // Nothing but the sparkle may follow, since most frames end here.
      if (time - lastSparkle <= SPARKLE_EVERY) return;
      lastSparkle = time;
      // Up to 0.2 to either side of the track.
      const aside = radius + 0.4 * (Math.random() - 0.5);
      trail.sparkle(aside * across, aside * along, time);
    },
    sweep(time) {
      if (time - start >= SWEEP.seconds) start = time;
    },
    // Tells what the last frame decided, and leaves the vector untouched when hidden.
    at(out) {
      if (body.visible) out.copy(body.position);
      return body.visible;
    },
  };
}

function createBody({ dark, light }: MaintenanceMetals) {
  const deck = new Mesh(new CylinderGeometry(0.36, 0.4, 0.13, 32).translate(0, 0.065, 0), light);
  deck.castShadow = true;
  const cap = new Mesh(new CylinderGeometry(0.24, 0.26, 0.04, 28), dark);
  cap.position.y = 0.14;
  const beacon = createBeacon();
  const lamp = new Mesh(new SphereGeometry(0.045, 10, 6), beacon);
  lamp.position.set(0, 0.18, 0.12);
  const brush = new Group();
  brush.position.set(0.22, 0.01, 0.26);
  // Shifted by half its length, so that each arm starts at the hub and turns around it.
  const arm = new BoxGeometry(0.34, 0.012, 0.03).translate(0.17, 0, 0);
  for (let index = 0; index < 3; index++) {
    const bristles = new Mesh(arm, dark);
    bristles.rotation.y = (index * 2 * Math.PI) / 3;
    brush.add(bristles);
  }
  return { body: new Group().add(deck, cap, lamp, brush), brush, beacon };
}
