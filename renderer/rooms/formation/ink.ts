/*
 * Draws outlines by rendering a shape's back faces a second time, pushed outward on the screen, so
 * that just a rim shows past the shape itself. `inkHull` prepares the geometry and `createInk` the
 * material. Before drawing, `resolution` must hold the canvas size, as it starts at 1 by 1.
 */
import { BackSide, BufferGeometry, Color, ShaderMaterial, Vector2 } from "three";
import { mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";

/** A dark line around whatever is drawn once more with it. Near the camera it is heavier. */
export type InkMaterial = ShaderMaterial & {
  uniforms: { width: { value: number }; resolution: { value: Vector2 } };
};

export function createInk(): InkMaterial {
  const material = new ShaderMaterial({
    name: "Ink",
    side: BackSide,
    uniforms: {
      width: { value: 2.5 },
      resolution: { value: new Vector2(1, 1) },
      color: { value: new Color("#46301F") },
      reference: { value: 26 },
    },
    vertexShader: VERTEX,
    fragmentShader: "uniform vec3 color;\nvoid main() { gl_FragColor = vec4(color, 1.0); }",
  });
  return material as ShaderMaterial as InkMaterial;
}

/** The shape without its hard edges, where its line would break open. */
export function inkHull(geometry: BufferGeometry): BufferGeometry {
  const bare = new BufferGeometry();
  bare.setIndex(geometry.index);
  bare.setAttribute("position", geometry.getAttribute("position"));
  // Vertices merge where all their attributes match, so with position alone a box's 24 become 8,
  // each with one averaged normal.
  const hull = mergeVertices(bare, 1e-4);
  hull.computeVertexNormals();
  return hull;
}

/**
 * Clip space is 2 wide, so width / resolution * 2 turns pixels into it, and multiplying by w
 * undoes the perspective division. The weight is 1 at a depth of 26 and about 1.27 at 13.
 */
const VERTEX = /* glsl */ `
uniform float width;
uniform vec2 resolution;
uniform float reference;
void main() {
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
  vec2 aside = (projectionMatrix * vec4(normalMatrix * normal, 0.0)).xy;
  aside /= max(length(aside), 0.00001);
  float weight = clamp(pow(reference / max(gl_Position.w, 1.0), 0.35), 0.75, 1.3);
  gl_Position.xy += aside * width * weight / resolution * 2.0 * gl_Position.w;
}
`;
