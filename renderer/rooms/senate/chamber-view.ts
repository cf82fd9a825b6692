import { OrthographicCamera, Vector3 } from "three";
import type { RoomInsets } from "@/renderer/rooms/engine/room";

/** The part of the view that the call's controls leave free, in the camera's own coordinates. */
export type FreeBand = Readonly<{ left: number; right: number; top: number; bottom: number }>;

/** What has to be seen of the chamber: it reaches further out on its far side. */
const CHAMBER_OUTLINE = { back: 9.8, front: 6.6, low: 0, high: 7.6 };

/** Where the camera stands, as an angle around the chamber's axis. */
export const CAMERA_SIDE = Math.PI / 4;

const MARGIN = 0.4;
const OUTLINE_POINTS = 48;

export function createChamberCamera(): OrthographicCamera {
  const camera = new OrthographicCamera(-1, 1, 1, -1, 0.1, 200);
  camera.position.set(30, 25, 30);
  camera.lookAt(0, 1.4, 0);
  camera.updateMatrixWorld();
  return camera;
}

/** Shows the chamber between the insets. Returns that band and how much of the world a pixel shows. */
export function frameChamber(
  camera: OrthographicCamera,
  width: number,
  height: number,
  insets: RoomInsets,
): { band: FreeBand; pixel: number } {
  const { left, right, top, bottom } = outlineSeenBy(camera);
  const free = Math.max(1, height - insets.top - insets.bottom);
  const pixel = Math.max((right - left + 2 * MARGIN) / width, (top - bottom + 2 * MARGIN) / free);
  const middle = (left + right) / 2;
  camera.left = middle - (width * pixel) / 2;
  camera.right = middle + (width * pixel) / 2;
  camera.top = (top + bottom) / 2 + (insets.top + free / 2) * pixel;
  camera.bottom = camera.top - height * pixel;
  camera.updateProjectionMatrix();
  const band = {
    left: camera.left,
    right: camera.right,
    top: camera.top - insets.top * pixel,
    bottom: camera.bottom + insets.bottom * pixel,
  };
  return { band, pixel };
}

function outlineSeenBy(camera: OrthographicCamera): FreeBand {
  const { back, front, low, high } = CHAMBER_OUTLINE;
  const points = [low, high].flatMap((height) =>
    Array.from({ length: OUTLINE_POINTS }, (_, index) => {
      const angle = (index / OUTLINE_POINTS) * 2 * Math.PI;
      const reach = front + ((back - front) * (1 - Math.cos(angle - CAMERA_SIDE))) / 2;
      const point = new Vector3(reach * Math.cos(angle), height, reach * Math.sin(angle));
      return point.applyMatrix4(camera.matrixWorldInverse);
    }),
  );
  const [across, up] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  return {
    left: Math.min(...across),
    right: Math.max(...across),
    top: Math.max(...up),
    bottom: Math.min(...up),
  };
}
