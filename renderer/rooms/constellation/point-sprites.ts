/*
 * Draws many small lights as one set of points, with position, look and tint held in flat arrays.
 * A moving set is refilled through `clear` and `put`, which touch only the arrays, and `show` then
 * marks them for upload; a scattered set is written once, when it is made. Both get their geometry
 * from `createPoints`, but the scattered kind brings its own material.
 */
import {
  BufferAttribute,
  BufferGeometry,
  type Color,
  DynamicDrawUsage,
  Points,
  type Scene,
  type ShaderMaterial,
} from "three";
import { addDrawn } from "@/renderer/rooms/engine/scene-mesh";
import { paintMaterial } from "./paint-layer";

export type PointSpriteSet = Readonly<{
  /** All points go out. */
  clear(): void;
  /** `size` in CSS pixels. */
  put(
    index: number,
    x: number,
    y: number,
    size: number,
    brightness: number,
    shape: PointShape,
    colour: Color,
  ): void;
  show(pixelRatio: number): void;
  dispose(): void;
}>;

type PointShape = "dot" | "window";

/** Small lights that move. */
export function pointSpriteSet(scene: Scene, capacity: number, order: number): PointSpriteSet {
  const pixelRatio = { value: 1 };
  const material = paintMaterial({ pixelRatio }, VERTEX, FRAGMENT, "light");
  const points = createPoints(scene, order, capacity, material);
  const { position, look, tint } = points.attributes;
  for (const attribute of [position, look, tint]) attribute.setUsage(DynamicDrawUsage);
  return {
    clear() {
      // Size and brightness become 0, so points that are not `put` again stay dark. Their old
      // places and tints remain in the arrays, unseen.
      look.array.fill(0);
    },
    put(index, x, y, size, brightness, shape, { r, g, b }) {
      position.setXYZ(index, x, y, 0);
      look.setXYZW(index, size, brightness, shape === "window" ? 1 : 0, 0);
      tint.setXYZ(index, r, g, b);
    },
    show(ratio) {
      pixelRatio.value = ratio;
      for (const attribute of [position, look, tint]) attribute.needsUpdate = true;
    },
    dispose: points.dispose,
  };
}

/**
 * Leaves out the model matrix, so positions count as places in the scene itself, and moving the
 * points object would change nothing.
 */
const VERTEX = /* glsl */ `
attribute vec4 look;
attribute vec3 tint;
uniform float pixelRatio;
varying vec3 vColour;
varying float vIsWindow;
void main() {
  vColour = tint * look.y;
  vIsWindow = look.z;
  gl_Position = projectionMatrix * viewMatrix * vec4(position, 1.0);
  gl_PointSize = look.x * pixelRatio;
}
`;

/**
 * A window is lit where `q` is within 0.7 across and 0.42 up or down, so a sprite of 10 pixels
 * shows a pane of 7 by 4.2. A dot fades from 1 at its middle to exp(-5), about 0.007, where its
 * circle meets the sprite's edge.
 */
const FRAGMENT = /* glsl */ `
varying vec3 vColour;
varying float vIsWindow;
void main() {
  vec2 q = 2.0 * gl_PointCoord - 1.0;
  float lit = vIsWindow > 0.5 ? step(abs(q.x), 0.7) * step(abs(q.y), 0.42) : exp(-5.0 * dot(q, q));
  gl_FragColor = vec4(vColour * lit, 1.0);
}
`;

export type ScatteredPoint = Readonly<{
  spot: readonly [number, number];
  look: readonly [number, number, number, number];
  tint: Color;
}>;

/** Points that never change. What `spot` and `look` mean is up to the material. */
export function scatteredPoints(
  scene: Scene,
  order: number,
  list: readonly ScatteredPoint[],
  material: ShaderMaterial,
): Readonly<{ dispose(): void }> {
  const points = createPoints(scene, order, list.length, material);
  const { position, look, tint } = points.attributes;
  for (const [index, point] of list.entries()) {
    position.setXYZ(index, ...point.spot, 0);
    look.setXYZW(index, ...point.look);
    tint.setXYZ(index, point.tint.r, point.tint.g, point.tint.b);
  }
  return points;
}

function createPoints(scene: Scene, order: number, count: number, material: ShaderMaterial) {
  const attributes = {
    position: new BufferAttribute(new Float32Array(3 * count), 3),
    look: new BufferAttribute(new Float32Array(4 * count), 4),
    tint: new BufferAttribute(new Float32Array(3 * count), 3),
  };
  const geometry = new BufferGeometry();
  // The keys double as the attribute names that the shaders declare, so renaming one means
  // renaming it in the GLSL too.
  for (const [name, attribute] of Object.entries(attributes)) geometry.setAttribute(name, attribute);
  return { attributes, dispose: addDrawn(scene, new Points(geometry, material), order) };
}
