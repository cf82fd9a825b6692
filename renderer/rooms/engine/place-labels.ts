import type { Camera, Vector3 } from "three";

export type LabelPlacer = Readonly<{
  /** In CSS pixels. */
  setSize(width: number, height: number): void;
  /** Moves an element to a point of the scene and returns how far away that is, up to 1. Else it hides the element. */
  place(element: HTMLElement, point: Vector3 | undefined): number | undefined;
  write(element: HTMLElement, property: LabelStyle, text: string): void;
}>;

type LabelStyle = "opacity" | "translate" | "zIndex" | "visibility";

/** Moves elements that lie over a drawing along with it. A steady one costs no work on styles. */
export function createLabelPlacer(camera: Camera): LabelPlacer {
  const written = new WeakMap<HTMLElement, Partial<Record<LabelStyle, string>>>();
  let width = 1;
  let height = 1;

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
    place(element, point) {
      // 1 and more is behind the camera, or beyond its reach.
      const depth = point?.project(camera).z ?? 1;
      write(element, "opacity", depth < 1 ? "" : "0");
      if (!point || depth >= 1) return undefined;
      const x = ((point.x + 1) / 2) * width;
      const y = ((1 - point.y) / 2) * height;
      write(element, "translate", `${x.toFixed(1)}px ${y.toFixed(1)}px`);
      return depth;
    },
    write,
  };
}
