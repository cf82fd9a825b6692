/*
 * Makes a flat rectangle with a shader of its own for the layers of the landscape. A unit square
 * is moved and scaled by `place`, and the vertex shader passes its world position on, so patterns
 * follow the grid and not the size of the rectangle.
 */
import { BufferAttribute, BufferGeometry, type IUniform, type Mesh, type Scene, ShaderMaterial } from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type Backdrop<Uniforms> = Readonly<{
  mesh: Mesh<BufferGeometry, ShaderMaterial>;
  uniforms: Uniforms;
  /** In pixels of the grid, from the left bottom corner. */
  place(x: number, y: number, width: number, height: number): void;
  dispose(): void;
}>;

/** A rectangle of the landscape, whose fragments know their `place` on the grid. */
export function createBackdrop<Uniforms extends Record<string, IUniform>>(
  scene: Scene,
  z: number,
  uniforms: Uniforms,
  fragmentShader: string,
): Backdrop<Uniforms> {
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(SQUARE, 3));
  // Two triangles along the diagonal, both counterclockwise, so that they face the camera.
  geometry.setIndex([0, 1, 2, 2, 1, 3]);
  // `place` is declared here for the fragment shader, which must not declare it again.
  const material = new ShaderMaterial({
    uniforms,
    vertexShader: VERTEX,
    fragmentShader: `varying vec2 place;\n${fragmentShader}`,
  });
  const { mesh, dispose } = addSceneMesh(scene, geometry, material);
  mesh.position.z = z;
  return {
    mesh,
    uniforms,
    place(x, y, width, height) {
      // The square starts at its left bottom corner, so position is that corner and scale is the
      // size. The depth stays as given.
      mesh.position.set(x, y, z);
      mesh.scale.set(width, height, 1);
    },
    dispose,
  };
}

/**
 * Shared by all backdrops and therefore not to be written to.
 */
const SQUARE = Float32Array.of(0, 0, 0, 1, 0, 0, 0, 1, 0, 1, 1, 0);

const VERTEX = /* glsl */ `
varying vec2 place;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  place = world.xy;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;
