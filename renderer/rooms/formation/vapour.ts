/*
 * Builds one ribbon per wing tip in a group that the caller has to put into the scene. The ribbons
 * share one geometry and one material, so a single strength fades them together. Tip positions are
 * copied at creation, and later changes to the vectors are not followed.
 */
import { DoubleSide, Group, Mesh, PlaneGeometry, ShaderMaterial, type Vector3 } from "three";
import { UV_VERTEX } from "@/renderer/rooms/engine/shader-text";

export type Vapour = Readonly<{ ribbons: Group; show(strength: number): void; dispose(): void }>;

const [LENGTH, HEIGHT] = [3.4, 0.09];

/** White ribbons behind the ends of the wings. */
export function createVapour(tips: readonly Vector3[]): Vapour {
  // Turned to run along z, with u = 0 nearest the tip: the ribbon reaches from 0.1 to 3.5 behind
  // it, and the shader fades it towards that far end.
  const geometry = new PlaneGeometry(LENGTH, HEIGHT).rotateY(Math.PI / 2).translate(0, 0, -0.1 - LENGTH / 2);
  const strength = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { strength },
    vertexShader: UV_VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
  });
  const ribbons = new Group();
  ribbons.visible = false;
  for (const tip of tips) {
    const ribbon = new Mesh(geometry, material);
    ribbon.position.copy(tip);
    ribbon.renderOrder = 2;
    ribbon.frustumCulled = false;
    ribbons.add(ribbon);
  }
  return {
    ribbons,
    show(value) {
      strength.value = value;
      ribbons.visible = value > 0.01;
    },
    dispose() {
      geometry.dispose();
      material.dispose();
    },
  };
}

const FRAGMENT = /* glsl */ `
uniform float strength;
varying vec2 at;
void main() {
  float across = 2.0 * abs(at.y - 0.5);
  float alpha = pow(1.0 - at.x, 1.6) * smoothstep(0.0, 0.04, at.x) * (1.0 - across * across) * strength;
  gl_FragColor = vec4(1.0, 0.99, 0.96, alpha);
}
`;
