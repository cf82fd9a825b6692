import { type Camera, MathUtils, Vector2, Vector3 } from "three";
import type { SignVisit } from "./signs";

export type ScreenClearance = Readonly<{
  setSize(width: number, height: number): void;
  /** In pixels from the top left, with the depth that `toScene` needs. */
  toScreen(point: Vector3, out: Vector3): Vector3;
  toScene(pixel: Vector3, out: Vector3): Vector3;
  isOnScreen(point: Vector3): boolean;
  /** By how many pixels something there has to give way to the people and their names. */
  offsetOf(point: Vector3, out: Vector2): Vector2;
}>;

/** Pixels around what has to stay clear. */
const GAP = { across: 20, up: 10 };
/** Half of a name's label, and how far its middle lies above its point. */
const LABEL = { across: 42, up: 11, above: 11 };
const PASSES = 3;

/** What has to stay clear, in pixels. */
type Box = { x: number; y: number; halfWidth: number; halfHeight: number };

/** Keeps something that orbits the globe from covering the people in front of it. */
export function createScreenClearance(camera: Camera, inSight: (visit: SignVisit) => void): ScreenClearance {
  const up = new Vector3(0, 1, 0).applyQuaternion(camera.quaternion);
  const [pixel, head, edge, label] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  const [first, away] = [new Vector2(), new Vector2()];
  const size = { width: 1, height: 1 };
  const boxes: Box[] = [];
  let count = 0;

  const toScreen = (point: Vector3, out: Vector3) => {
    out.copy(point).project(camera);
    return out.set(((out.x + 1) / 2) * size.width, ((1 - out.y) / 2) * size.height, out.z);
  };

  function keepClear(x: number, y: number, halfWidth: number, halfHeight: number): void {
    boxes[count++] = { x, y, halfWidth, halfHeight };
  }

  const keepSignClear: SignVisit = (at, radius, labelAt) => {
    toScreen(at, head);
    toScreen(edge.copy(at).addScaledVector(up, radius), edge);
    const reach = Math.hypot(edge.x - head.x, edge.y - head.y);
    keepClear(head.x, head.y, reach + GAP.across, reach + GAP.up);
    toScreen(labelAt, label);
    keepClear(label.x, label.y - LABEL.above, LABEL.across + GAP.across, LABEL.up + GAP.up);
  };

  return {
    setSize(width, height) {
      Object.assign(size, { width, height });
    },
    toScreen,
    toScene: (at, out) =>
      out.set((at.x / size.width) * 2 - 1, 1 - (at.y / size.height) * 2, at.z).unproject(camera),
    isOnScreen(point) {
      const { x, y } = toScreen(point, pixel);
      return x > 0 && y > 0 && x < size.width && y < size.height;
    },
    offsetOf(point, out) {
      const nearness = MathUtils.smoothstep(point.dot(camera.position) / camera.position.length(), 0, 0.5);
      if (nearness === 0) return out.set(0, 0);
      toScreen(point, pixel);
      first.set(pixel.x, pixel.y);
      toScreen(head.set(0, 0, 0), head);
      away.set(pixel.x - head.x, pixel.y - head.y).normalize();
      count = 0;
      inSight(keepSignClear);
      for (let pass = 0; pass < PASSES; pass++) {
        for (let index = 0; index < count; index++) pushOut(pixel, away, boxes[index] as Box);
      }
      return out.set(pixel.x, pixel.y).sub(first).multiplyScalar(nearness);
    },
  };
}

/** Moves a point along `way` until it leaves the box, if it lies inside. */
function pushOut(
  point: { x: number; y: number },
  way: Readonly<{ x: number; y: number }>,
  box: Readonly<Box>,
): void {
  const { halfWidth, halfHeight } = box;
  const [x, y] = [point.x - box.x, point.y - box.y];
  if (Math.abs(x) >= halfWidth || Math.abs(y) >= halfHeight) return;
  const across = way.x === 0 ? Number.POSITIVE_INFINITY : (Math.sign(way.x) * halfWidth - x) / way.x;
  const down = way.y === 0 ? Number.POSITIVE_INFINITY : (Math.sign(way.y) * halfHeight - y) / way.y;
  const distance = Math.min(across, down);
  if (!Number.isFinite(distance)) return;
  point.x += way.x * distance;
  point.y += way.y * distance;
}
