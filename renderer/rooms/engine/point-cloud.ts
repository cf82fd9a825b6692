import {
  AdditiveBlending,
  type Blending,
  type BufferAttribute,
  BufferGeometry,
  type IUniform,
  type Object3D,
  Points,
  ShaderMaterial,
} from "three";
import { addDrawn } from "./scene-mesh";

type PointCloud = Readonly<{
  points: Points;
  /** Takes the points out of their parent. */
  dispose(): void;
}>;

/** Specks that a room's own shaders place, size and paint, wherever the camera looks. They add light unless told otherwise. */
export function createPointCloud(
  parent: Object3D,
  {
    attributes,
    uniforms,
    vertexShader,
    fragmentShader,
    blending = AdditiveBlending,
    renderOrder = 0,
  }: Readonly<{
    attributes: Readonly<Record<string, BufferAttribute>>;
    uniforms: Readonly<Record<string, IUniform>>;
    vertexShader: string;
    fragmentShader: string;
    blending?: Blending;
    renderOrder?: number;
  }>,
): PointCloud {
  const geometry = new BufferGeometry();
  for (const [name, attribute] of Object.entries(attributes)) geometry.setAttribute(name, attribute);
  const material = new ShaderMaterial({
    uniforms,
    vertexShader,
    fragmentShader,
    blending,
    transparent: true,
    depthWrite: false,
  });
  const points = new Points(geometry, material);
  return { points, dispose: addDrawn(parent, points, renderOrder) };
}
