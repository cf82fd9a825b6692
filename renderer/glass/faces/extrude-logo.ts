import { BufferGeometry, Float32BufferAttribute, ShapeUtils, Vector2 } from "three";
import { type Point, traceShapes } from "./trace-shapes";

/** The outline at one height of the logo's body, moved outwards by so much. */
type Step = Readonly<{ out: number; z: number }>;

const STRAIGHT_SIDE: readonly Step[] = [
  { out: 0, z: 0 },
  { out: 0, z: 1 },
];

const EDGE_WIDTH = 0.0035;
const EDGE_HEIGHT = 1 / 7;
const EDGE_STEPS = 4;

const METAL_SIDE: readonly Step[] = [
  { out: EDGE_WIDTH, z: 0 },
  { out: EDGE_WIDTH, z: 1 - EDGE_HEIGHT },
];
const METAL_EDGE: readonly Step[] = Array.from({ length: EDGE_STEPS + 1 }, (_, step) => {
  const angle = ((step / EDGE_STEPS) * Math.PI) / 2;
  return { out: EDGE_WIDTH * Math.cos(angle), z: 1 - EDGE_HEIGHT * (1 - Math.sin(angle)) };
});

/** Evens out the steps of the pixels that an outline was traced from. */
const SMOOTHED_POINTS = 5;

/**
 * The logo's opaque parts as a body that reaches from z = 0 to 1, one unit wide as the whole picture. The first group of
 * the geometry is its top, with a rounded edge, which only metal has: the picture lies on others.
 */
export function extrudeLogo(logo: CanvasRenderingContext2D, isMetal: boolean): BufferGeometry {
  const { width } = logo.canvas;
  const positions: number[] = [];
  const normals: number[] = [];
  const top: number[] = [];
  const sides: number[] = [];
  for (const { outline, holes } of traceShapes(logo.getImageData(0, 0, width, width).data, width)) {
    const loops = [outline, ...holes];
    for (const loop of loops) addWall(loop, isMetal ? METAL_SIDE : STRAIGHT_SIDE, sides);
    if (!isMetal) continue;
    for (const loop of loops) addWall(loop, METAL_EDGE, top);
    addLid(loops);
  }

  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new Float32BufferAttribute(positions, 3));
  geometry.setAttribute("normal", new Float32BufferAttribute(normals, 3));
  geometry.setIndex([...top, ...sides]);
  geometry.addGroup(0, top.length, 0);
  geometry.addGroup(top.length, sides.length, 1);
  return geometry;

  function addWall(loop: readonly Point[], steps: readonly Step[], triangles: number[]): void {
    const rings = steps.map((step) => addRing(loop, step));
    for (const [index, upper] of rings.entries()) {
      const lower = rings[index - 1];
      if (lower === undefined) continue;
      for (let point = 0; point < loop.length; point++) {
        const next = (point + 1) % loop.length;
        triangles.push(lower + point, upper + point, lower + next);
        triangles.push(lower + next, upper + point, upper + next);
      }
    }
  }

  function addLid(loops: readonly (readonly Point[])[]): void {
    const first = positions.length / 3;
    for (const loop of loops) addRing(loop, { out: 0, z: 1 });
    const [outline = [], ...holes] = loops.map((loop) => loop.map(({ x, y }) => new Vector2(x, y)));
    for (const corners of ShapeUtils.triangulateShape(outline, holes)) {
      for (const corner of corners) top.push(first + corner);
    }
  }

  /** Returns the ring's first vertex. */
  function addRing(loop: readonly Point[], { out, z }: Step): number {
    const first = positions.length / 3;
    for (const [index, point] of loop.entries()) {
      const { x, y } = outwardsAt(loop, index);
      positions.push(point.x + out * x, point.y + out * y, z);
      normals.push(x, y, 0);
    }
    return first;
  }
}

/** All loops have the logo on their right. */
function outwardsAt(loop: readonly Point[], index: number): Point {
  const before = loop.at((index - SMOOTHED_POINTS) % loop.length);
  const after = loop.at((index + SMOOTHED_POINTS) % loop.length);
  if (!before || !after) return { x: 0, y: 0 };
  const [x, y] = [before.y - after.y, after.x - before.x];
  const length = Math.hypot(x, y) || 1;
  return { x: x / length, y: y / length };
}
