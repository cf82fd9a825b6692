import { MathUtils, PerspectiveCamera, Vector3 } from "three";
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
  /** In a narrow window it sees more, so that the sky stays in the picture. */
  fov: { wide: 30, narrow: 58 },
  /** From how high it looks at one row of plants, and at three or more, in radians. */
  elevation: { one: 0.07, wide: 0.17, narrow: 0.42 },
  /** How much of what it is higher doesn't turn it down. */
  keepsUp: 0.35,
  /** How much of the meadow it sees at least, from top to bottom. */
  leastHeight: 4,
  fill: { up: 0.94, across: 0.94 },
  spring: { duration: 1.8, bounce: 0 },
} as const;

/** It moves, and never turns to a side. */
export function createGardenCamera(reducedMotion: boolean): GardenCamera {
  const { fov, elevation, keepsUp, leastHeight, fill, spring } = GARDEN_CAMERA;
  const camera = new PerspectiveCamera(fov.wide, 1, 0.1, 2500);
  const centre = { x: new Spring(0, spring), y: new Spring(1, spring), z: new Spring(0, spring) };
  const distance = new Spring(12, spring);
  const height = new Spring(elevation.one, spring);
  const target = { centre: new Vector3(0, 1, 0), distance: 12, height: elevation.one as number };
  let view = { fov: fov.wide as number, width: 1, height: 1, insets: { top: 0, bottom: 0 }, fill };
  let narrowness = 0;
  let points: readonly Vector3[] = [new Vector3()];

  const refit = () => {
    const back = -Math.min(...points.map(({ z }) => z));
    const highest = MathUtils.lerp(elevation.wide, elevation.narrow, narrowness);
    target.height = MathUtils.lerp(elevation.one, highest, MathUtils.smoothstep(back, 1.5, 5));
    const fitted = fitPoints(points, cameraBasis(0, target.height), view);
    target.centre.copy(fitted.centre);
    const nearest = leastHeight / 2 / Math.tan(MathUtils.degToRad(view.fov) / 2);
    target.distance = Math.max(nearest, fitted.distance);
  };

  const jump = () => {
    for (const axis of AXES) Object.assign(centre[axis], { value: target.centre[axis], velocity: 0 });
    Object.assign(distance, { value: target.distance, velocity: 0 });
    Object.assign(height, { value: target.height, velocity: 0 });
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
      height.step(target.height, dt);
      camera.position.set(centre.x.value, centre.y.value, centre.z.value);
      camera.rotation.x = -height.value;
      camera.translateZ(distance.value);
      camera.rotation.x += keepsUp * (height.value - elevation.one);
      if (reducedMotion) return;
      camera.translateX(0.1 * Math.sin(0.11 * time));
      camera.translateY(0.05 * Math.sin(0.17 * time + 2));
    },
    resize(width, height, insets) {
      narrowness = 1 - MathUtils.smoothstep(width / height, 0.6, 1.4);
      view = { ...view, fov: MathUtils.lerp(fov.wide, fov.narrow, narrowness), width, height, insets };
      camera.fov = view.fov;
      camera.aspect = width / height;
      // The rows stand in the middle between the call's bars.
      camera.setViewOffset(width, height, 0, (insets.bottom - insets.top) / 2, width, height);
      refit();
    },
  };
}

const AXES = ["x", "y", "z"] as const;
