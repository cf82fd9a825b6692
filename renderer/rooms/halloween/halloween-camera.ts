import { MathUtils, PerspectiveCamera, Vector3 } from "three";
import { cameraBasis, fitPoints } from "@/renderer/rooms/engine/framing";
import type { RoomInsets } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";

export type HalloweenCamera = Readonly<{
  camera: PerspectiveCamera;
  /** Where it stands, but for its sway. What is painted far away stands around it. */
  resting: Vector3;
  /** `snap` jumps there instead of gliding. */
  fit(points: readonly Vector3[], snap?: boolean): void;
  frame(time: number, dt: number): void;
  /** The way from the camera through a spot of the screen: across from -1 to 1, down the band between the insets from 0 to 1. */
  directionAt(across: number, down: number): Vector3;
  resize(width: number, height: number, insets: RoomInsets): void;
}>;

const FOV = 26;
/** Looks slightly down. */
const BASIS = cameraBasis(0, 0.04);
const NEAREST = 6;
/** How much of the spare height goes above the people. */
const LIFT = 0.8;
const GLIDE = { duration: 1.8, bounce: 0 };

/** Never turns: it only moves, so that everybody is in view with the sky above them. */
export function createHalloweenCamera(reducedMotion: boolean): HalloweenCamera {
  const { forward, right, up } = BASIS;
  const camera = new PerspectiveCamera(FOV, 1, 0.1, 2000);
  camera.lookAt(forward);
  const resting = new Vector3();
  const target = new Vector3(0, 1, 0);
  let distance = 10;
  const glides = [target.x, target.y, target.z].map((value) => new Spring(value, GLIDE)) as [
    Spring,
    Spring,
    Spring,
  ];
  const glideDistance = new Spring(distance, GLIDE);
  let view = { width: 1, height: 1, insets: { top: 0, bottom: 0 } };

  return {
    camera,
    resting,
    fit(points, snap = false) {
      const fitted = fitPoints(points, BASIS, { ...view, fov: FOV, fill: { up: 1, across: 1 } });
      distance = Math.max(fitted.distance, NEAREST);
      const { height, insets } = view;
      const band = Math.max(1, height - insets.top - insets.bottom) / height;
      const heights = points.map((point) => point.dot(up));
      const used = (Math.max(...heights) - Math.min(...heights)) / 2;
      const spare = Math.max(0, Math.tan(MathUtils.degToRad(FOV / 2)) * band * distance - used);
      target.copy(fitted.centre).addScaledVector(up, LIFT * spare);
      if (!snap) return;
      for (const [axis, glide] of glides.entries()) {
        glide.value = target.getComponent(axis);
        glide.velocity = 0;
      }
      glideDistance.value = distance;
    },
    frame(time, dt) {
      const [x, y, z] = glides;
      resting.set(x.step(target.x, dt), y.step(target.y, dt), z.step(target.z, dt));
      resting.addScaledVector(forward, -glideDistance.step(distance, dt));
      camera.position.copy(resting);
      if (!reducedMotion) {
        camera.position.addScaledVector(right, 0.12 * Math.sin(0.13 * time));
        camera.position.addScaledVector(up, 0.06 * Math.sin(0.19 * time + 1));
      }
      camera.updateMatrixWorld();
    },
    directionAt(across, down) {
      const { height, insets } = view;
      const row = insets.top + (height - insets.top - insets.bottom) * down;
      const eye = camera.clone();
      eye.position.set(0, 0, 0);
      eye.updateMatrixWorld();
      return new Vector3(across, 1 - (2 * row) / height, 0.5).unproject(eye).normalize();
    },
    resize(width, height, insets) {
      view = { width, height, insets };
      camera.aspect = width / height;
      camera.setViewOffset(width, height, 0, (insets.bottom - insets.top) / 2, width, height);
      camera.updateProjectionMatrix();
    },
  };
}
