/*
 * Draws pairs of glowing eyes that open far from the camera once a silence has lasted long enough,
 * creep closer while it goes on and close when it ends. The caller hands aim a way to turn screen
 * places into directions, which are stored per pair. Each frame then sets a pair along its stored
 * direction from wherever the camera is. Before the first aim, the pairs point along negative z.
 */
import {
  type Camera,
  CircleGeometry,
  Color,
  Group,
  Mesh,
  MeshBasicMaterial,
  type Scene,
  Vector3,
} from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import type { HalloweenCamera } from "./halloween-camera";

export type WatchingEyes = Readonly<{
  /** Keeps each pair where it belongs on the screen. */
  aim(directionAt: HalloweenCamera["directionAt"]): void;
  /** `quiet` is how long nobody has spoken. */
  frame(camera: Camera, time: number, dt: number, quiet: number): void;
  dispose(): void;
}>;

const PAIRS = [
  { opensAfter: 40, across: -0.52, down: 0.42 },
  { opensAfter: 52, across: 0.74, down: 0.45 },
  { opensAfter: 63, across: 0.1, down: 0.39 },
];
const EYE = { width: 0.1, height: 0.07, apart: 0.2, slant: 0.18 };
const CREEP = { from: 24, pace: 0.18, most: 6 };
const BLINK = { every: 4.3, lasts: 0.16, apart: 1.9 };

/** In a long silence, something opens its eyes out in the dark. */
export function createWatchingEyes(scene: Scene, reducedMotion: boolean): WatchingEyes {
  const disc = new CircleGeometry(1, 16);
  const material = new MeshBasicMaterial({ color: new Color(2, 1.7, 0.55) });
  const pairs = PAIRS.map((settings) => {
    const group = new Group();
    const eyes = [-1, 1].map((side) => {
      const eye = new Mesh(disc, material);
      eye.position.x = side * EYE.apart;
      eye.rotation.z = side * EYE.slant;
      eye.scale.x = EYE.width;
      group.add(eye);
      return eye;
    });
    group.visible = false;
    scene.add(group);
    return { ...settings, group, eyes, direction: new Vector3(0, 0, -1), openness: 0 };
  });

  return {
    aim(directionAt) {
      for (const { direction, across, down } of pairs) direction.copy(directionAt(across, down));
    },
    frame(camera, time, dt, quiet) {
      for (const [index, pair] of pairs.entries()) {
        const { group, eyes, direction, opensAfter } = pair;
        const isOpen = quiet >= opensAfter;
        pair.openness += ((isOpen ? 1 : 0) - pair.openness) * smoothing(isOpen ? 1.2 : 6, dt);
        // Easing only nears zero, so below 0.02 the pair counts as shut and the placing below is
        // skipped.
        group.visible = pair.openness > 0.02;
        if (!group.visible) continue;
        // A pair that opens at 40 has crept 1.8 by second 50 and stands 22.2 away. It stops at 18,
        // about 33 seconds after opening.
        const creep = reducedMotion ? 0 : Math.min(CREEP.most, Math.max(0, quiet - opensAfter) * CREEP.pace);
        group.position.copy(camera.position).addScaledVector(direction, CREEP.from - creep);
        group.lookAt(camera.position);
        // The shift by index keeps the pairs from blinking together: the first shuts at 0 seconds,
        // the third at 0.5, the second at 2.4.
        const blinks = !reducedMotion && (time + BLINK.apart * index) % BLINK.every < BLINK.lasts;
        for (const eye of eyes) eye.scale.y = EYE.height * pair.openness * (blinks ? 0.1 : 1);
      }
    },
    dispose() {
      for (const { group } of pairs) scene.remove(group);
      disc.dispose();
      material.dispose();
    },
  };
}
