import { type BufferGeometry, ExtrudeGeometry, Path, Shape, Vector2 } from "three";
import { type Point, traceShapes } from "./trace-shapes";

/** Catches the light along the edges of polished metal. */
const CHROME_BEVEL = { bevelEnabled: true, bevelSize: 0.0035, bevelThickness: 0.2, bevelSegments: 4 };

/** The logo's opaque parts as a body that reaches from z = 0 to 1, one unit wide as the whole picture. */
export function extrudeLogo(logo: CanvasRenderingContext2D, isChrome: boolean): BufferGeometry {
  const { width: side } = logo.canvas;
  const { data } = logo.getImageData(0, 0, side, side);
  const shapes = traceShapes(data, side).map(({ outline, holes }) => {
    const shape = new Shape(outline.map(toVector));
    shape.holes = holes.map((hole) => new Path(hole.map(toVector)));
    return shape;
  });
  if (!isChrome) return new ExtrudeGeometry(shapes, { depth: 1, bevelEnabled: false });

  const { bevelThickness } = CHROME_BEVEL;
  return new ExtrudeGeometry(shapes, { depth: 1, ...CHROME_BEVEL })
    .translate(0, 0, bevelThickness)
    .scale(1, 1, 1 / (1 + 2 * bevelThickness));
}

function toVector({ x, y }: Point): Vector2 {
  return new Vector2(x, y);
}
