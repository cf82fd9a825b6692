import { PerspectiveCamera, Vector3 } from "three";
import { cameraBasis, fitPoints } from "@/renderer/rooms/engine/framing";
import type { RoomInsets } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";

export type GardenCamera = Readonly<{
  camera: PerspectiveCamera;
  /** Brings all points into view, over time or at once. */
  fit(points: readonly Vector3[], snap: boolean): void;
  frame(time: number, dt: number): void;
  resize(width: number, height: number, insets: RoomInsets): void;
}>;

const GARDEN_CAMERA = {
  fov: 30,
  elevation: 0.07,
  nearest: 7.5,
  fill: { up: 0.94, across: 0.94 },
  spring: { duration: 1.8, bounce: 0 },
} as const;

/** It moves, and always looks the same way. */
export function createGardenCamera(reducedMotion: boolean): GardenCamera {
  const { fov, elevation, nearest, fill, spring } = GARDEN_CAMERA;
  const camera = new PerspectiveCamera(fov, 1, 0.1, 2500);
  const basis = cameraBasis(0, elevation);
  camera.lookAt(basis.forward);
  const centre = { x: new Spring(0, spring), y: new Spring(1, spring), z: new Spring(0, spring) };
  const distance = new Spring(12, spring);
  const target = { centre: new Vector3(0, 1, 0), distance: 12 };
  let view = { fov, width: 1, height: 1, insets: { top: 0, bottom: 0 }, fill };
  let points: readonly Vector3[] = [new Vector3()];

  const refit = () => {
    const fitted = fitPoints(points, basis, view);
    target.centre.copy(fitted.centre);
    target.distance = Math.max(nearest, fitted.distance);
  };

  const jump = () => {
    for (const axis of AXES) Object.assign(centre[axis], { value: target.centre[axis], velocity: 0 });
    Object.assign(distance, { value: target.distance, velocity: 0 });
  };

  return {
    camera,
    fit(seen, snap) {
      points = seen;
      refit();
      if (snap) jump();
    },
    frame(time, dt) {
      for (const axis of AXES) centre[axis].step(target.centre[axis], dt);
      distance.step(target.distance, dt);
      camera.position.set(centre.x.value, centre.y.value, centre.z.value);
      camera.position.addScaledVector(basis.forward, -distance.value);
      if (reducedMotion) return;
      camera.position.addScaledVector(basis.right, 0.1 * Math.sin(0.11 * time));
      camera.position.addScaledVector(basis.up, 0.05 * Math.sin(0.17 * time + 2));
    },
    resize(width, height, insets) {
      view = { ...view, width, height, insets };
      camera.aspect = width / height;
      // The rows stand in the middle between the call's bars.
      camera.setViewOffset(width, height, 0, (insets.bottom - insets.top) / 2, width, height);
      refit();
    },
  };
}

const AXES = ["x", "y", "z"] as const;
