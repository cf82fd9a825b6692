/*
 * Builds a shell a little larger than the globe, draws only its inner far side, and adds that
 * light to the picture. The vertex shader passes on each normal twice: in view space to find the
 * rim, and in world space to compare with the sun.
 */
import { AdditiveBlending, BackSide, Mesh, ShaderMaterial, SphereGeometry, type Vector3 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";

/** The thin air around the globe, brighter toward the sun. */
export function createAtmosphere(sun: Vector3): Mesh<SphereGeometry, ShaderMaterial> {
  const material = new ShaderMaterial({
    side: BackSide,
    transparent: true,
    blending: AdditiveBlending,
    depthWrite: false,
    uniforms: { sun: { value: sun.clone().normalize() } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  const halo = new Mesh(new SphereGeometry(1.14, 96, 48), material);
  halo.renderOrder = -1;
  return halo;
}

const VERTEX = /* glsl */ `
varying vec3 viewNormal;
varying vec3 worldNormal;
varying vec3 viewPoint;
void main() {
  vec4 point = modelViewMatrix * vec4(position, 1.0);
  viewPoint = point.xyz;
  viewNormal = normalMatrix * normal;
  worldNormal = mat3(modelMatrix) * normal;
  gl_Position = projectionMatrix * point;
}
`;

/**
 * `facing` is 0 at the shell's outline. A line of sight that grazes a globe of radius 1 gives
 * about sqrt(1 - 1/1.14²) = 0.48, so the glow is full there and fades outward.
 */
const FRAGMENT = /* glsl */ `
uniform vec3 sun;
varying vec3 viewNormal;
varying vec3 worldNormal;
varying vec3 viewPoint;
void main() {
  float facing = dot(normalize(viewNormal), normalize(viewPoint));
  float glow = pow(smoothstep(0.0, 0.47, facing), 2.2);
  float lit = 0.45 + 0.55 * max(0.0, dot(normalize(worldNormal), sun));
  gl_FragColor = vec4(${glslVec3("#8FD8FF")} * glow * lit * 0.85, 1.0);
}
`;
