import { MathUtils, PerspectiveCamera, Vector3 } from "three";
import type { RoomInsets } from "@/renderer/rooms/engine/room";
import { type Bounds, SWIM_BOX } from "./tank-measures";

const PLACE = new Vector3(0, 4, 21.5);
const TARGET = new Vector3(0, 3.95, 0);
const DISTANCE = PLACE.distanceTo(TARGET);
/** What always fits in at the target's depth. */
const FITS = { width: 8.6, height: 9 } as const;
/** As wide as that, all who speak have the places that are meant for them. */
const SPREADS_OVER = 14;
/** Left free beside the fish, and over them for faces and names. */
const MARGIN = { side: 1.2, low: 0.6, high: 2 } as const;

export type TankCamera = ReturnType<typeof createTankCamera>;

/** Looks through the glass, and knows what it sees. */
export function createTankCamera() {
  const camera = new PerspectiveCamera(30, 1, 0.5, 90);
  camera.position.copy(PLACE);
  const target = TARGET.clone();
  let view = { width: 1, height: 1, top: 0, bottom: 0 };
  let spread = 1;
  const rays = { left: new Vector3(), right: new Vector3(), high: new Vector3(), low: new Vector3() };
  const seen: Bounds = { left: 0, right: 0, low: 0, high: 0 };
  const swim: Bounds = { left: 0, right: 0, low: 0, high: 0 };
  look();

  function look(): void {
    camera.lookAt(target);
    camera.updateMatrixWorld();
    const aim = (ray: Vector3, x: number, y: number) =>
      ray.set(x, y, 0.5).unproject(camera).sub(camera.position);
    aim(rays.left, -1, 0);
    aim(rays.right, 1, 0);
    aim(rays.high, 0, 1 - (2 * view.top) / view.height);
    aim(rays.low, 0, -1 + (2 * view.bottom) / view.height);
  }

  /** The edges of the free picture at a depth. What it returns is written again by the next call. */
  function frameAt(z: number): Bounds {
    const depth = z - camera.position.z;
    seen.left = camera.position.x + (rays.left.x / rays.left.z) * depth;
    seen.right = camera.position.x + (rays.right.x / rays.right.z) * depth;
    seen.high = camera.position.y + (rays.high.y / rays.high.z) * depth;
    seen.low = camera.position.y + (rays.low.y / rays.low.z) * depth;
    return seen;
  }

  return {
    camera,
    resize(width: number, height: number, { top, bottom }: RoomInsets): void {
      view = { width, height, top, bottom };
      const free = Math.max(1, height - top - bottom) / height;
      const fieldFor = (size: number) => 2 * Math.atan(size / 2 / DISTANCE);
      const field = Math.max(fieldFor(FITS.height / free), fieldFor((FITS.width * height) / width));
      camera.fov = MathUtils.radToDeg(field);
      spread = Math.min(1, (2 * DISTANCE * Math.tan(field / 2) * width) / height / SPREADS_OVER);
      camera.aspect = width / height;
      camera.setViewOffset(width, height, 0, (bottom - top) / 2, width, height);
      look();
    },
    drift(time: number): void {
      camera.position.set(
        0.45 * Math.sin(0.05 * time),
        PLACE.y + 0.16 * Math.sin(0.07 * time + 1),
        PLACE.z + 0.3 * Math.sin(0.04 * time),
      );
      target.x = 0.2 * Math.sin(0.05 * time);
      look();
    },
    frameAt,
    /** How far people keep apart across: less than 1 in a narrow window. */
    spread: () => spread,
    /** Where fish are seen whole at a depth, their faces and names too. Written again by the next call. */
    swimBounds(z: number): Bounds {
      const { left, right, low, high } = frameAt(z);
      swim.left = left + MARGIN.side;
      swim.right = right - MARGIN.side;
      swim.low = Math.max(SWIM_BOX.low, low + MARGIN.low);
      swim.high = Math.min(SWIM_BOX.high, high - MARGIN.high);
      return swim;
    },
  };
}
