import type { Scene, Vector3 } from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { createDrones } from "./drones";
import { verticalGradient } from "./light-in-air";
import { createMetals } from "./maintenance-metals";
import { createSweepTrail } from "./sweep-trail";
import { createSweeper } from "./sweeper";

export type Maintenance = Readonly<{
  frame(time: number, dt: number): void;
  sweep(time: number): void;
  /** Writes where the sweeper is. False while it isn't out. */
  sweeperAt(out: Vector3): boolean;
  dispose(): void;
}>;

/** The machines that keep the chamber clean. */
export function createMaintenance(
  scene: Scene,
  seats: readonly Vector3[],
  reducedMotion: boolean,
): Maintenance {
  const metals = createMetals();
  const fall = verticalGradient(32, [
    [0, "#FFFFFF"],
    [1, "#000000"],
  ]);
  const drones = createDrones(scene, seats, metals, fall, reducedMotion);
  const trail = createSweepTrail(scene);
  const sweeper = createSweeper(scene, metals, trail);
  return {
    frame(time, dt) {
      drones.frame(time, dt);
      sweeper.frame(time, dt);
      trail.tick(time);
    },
    sweep: reducedMotion ? () => {} : sweeper.sweep,
    sweeperAt: sweeper.at,
    dispose() {
      const bodies = [...drones.bodies, sweeper.body];
      scene.remove(...bodies);
      collectDisposables(...bodies).dispose();
      fall.dispose();
      trail.dispose();
    },
  };
}
