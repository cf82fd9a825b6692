import { type Camera, MathUtils, type Vector3 } from "three";

export type LabelPlacer = Readonly<{
  /** In CSS pixels. */
  setSize(width: number, height: number): void;
  /** Where a point of the scene can be seen, if it can. What it returns is written again next time. */
  find(point: Vector3 | undefined, head?: number): LabelSpot | undefined;
  move(element: HTMLElement, x: number, y: number): void;
  /** How far something that reaches so far to each side has to move to be in the picture, if its middle is. */
  intoView(x: number, reach: number): number;
  write(element: HTMLElement, property: LabelStyle, text: string): void;
}>;

/** In CSS pixels, with the height of a head that is there, and how far away it is, up to 1. */
type LabelSpot = Readonly<{ x: number; y: number; head: number; depth: number }>;

type LabelStyle = "opacity" | "translate" | "zIndex" | "visibility";

/** Moves elements that lie over a drawing along with it. A steady one costs no work on styles. */
export function createLabelPlacer(camera: Camera): LabelPlacer {
  const written = new WeakMap<HTMLElement, Partial<Record<LabelStyle, string>>>();
  let width = 1;
  let height = 1;
  const spot = { x: 0, y: 0, head: 0, depth: 0 };

  function write(element: HTMLElement, property: LabelStyle, text: string): void {
    const styles = written.get(element) ?? {};
    if (styles[property] === text) return;
    styles[property] = text;
    written.set(element, styles);
    element.style[property] = text;
  }

  return {
    setSize(nextWidth, nextHeight) {
      width = nextWidth;
      height = nextHeight;
    },
    find(point, head = 0) {
      if (!point) return undefined;
      const { elements } = camera.projectionMatrix;
      const away = point.applyMatrix4(camera.matrixWorldInverse).z;
      // 1 and more is behind the camera, or beyond its reach.
      const depth = point.applyMatrix4(camera.projectionMatrix).z;
      if (depth >= 1) return undefined;
      // What is far away looks smaller, except without perspective.
      spot.head = (head * elements[5] * height) / 2 / (away * elements[11] + elements[15]);
      spot.x = ((point.x + 1) / 2) * width;
      spot.y = ((1 - point.y) / 2) * height;
      spot.depth = depth;
      return spot;
    },
    move: (element, x, y) => write(element, "translate", `${x.toFixed(1)}px ${y.toFixed(1)}px`),
    // Whoever is out of the picture takes their label along.
    intoView: (x, reach) =>
      MathUtils.clamp(reach - x, 0, reach) - MathUtils.clamp(reach - (width - x), 0, reach),
    write,
  };
}
