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

type PointCloud = Readonly<{
  points: Points;
  /** Takes the points out of their parent. */
  dispose(): void;
}>;

/** Soft specks of light, sized in pixels however far they are. The fragment shader finds its place in `q`, from -1 to 1. */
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
    fragmentShader: fragmentShader.replace(
      "void main() {",
      "void main() {\nvec2 q = gl_PointCoord * 2.0 - 1.0;",
    ),
    blending,
    transparent: true,
    depthWrite: false,
  });
  const points = new Points(geometry, material);
  points.frustumCulled = false;
  points.renderOrder = renderOrder;
  parent.add(points);
  return {
    points,
    dispose() {
      points.removeFromParent();
      geometry.dispose();
      material.dispose();
    },
  };
}
