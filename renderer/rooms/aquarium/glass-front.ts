/*
 * Draws one large transparent pane just off the glass, on top of the water's picture. The vertex
 * shader hands on two positions: the one on the screen places the edge light, the window and the
 * algae, so they keep to the picture's borders, and the one in the world places the smudges and
 * the noise. The noise comes from the water's own caustic uniform, which is shared and not copied.
 */
import { PlaneGeometry, type Scene, ShaderMaterial } from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { TANK } from "./tank-measures";
import type { Water } from "./water";

/** The pane before the water: a window's reflection, smudges, and algae in its lower corners. Its middle stays clear. */
export function createGlassFront(scene: Scene, water: Water) {
  const material = new ShaderMaterial({
    uniforms: { causticMap: water.uniforms.causticMap },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
  });
  const { mesh, dispose } = addSceneMesh(scene, new PlaneGeometry(40, 16), material, 6);
  mesh.position.set(0, 6, TANK.glass + 0.02);
  return { dispose };
}

const VERTEX = /* glsl */ `
varying vec2 vScreen;
varying vec2 vPlace;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  vPlace = world.xy;
  gl_Position = projectionMatrix * viewMatrix * world;
  vScreen = gl_Position.xy / gl_Position.w;
}
`;

/**
 * Light and algae film are summed into one alpha, and the colour is mixed by the film's part of
 * that sum; the 0.001 avoids a division by zero where both are 0. In a bottom corner, abs(s.x) = 1
 * and s.y = -1 add 0.3 * 0.8 = 0.24 to the noise, so the film is full from a noise of 0.41.
 */
const FRAGMENT = /* glsl */ `
uniform sampler2D causticMap;
varying vec2 vScreen;
varying vec2 vPlace;

float blot(vec2 p, float seed) {
  vec2 cell = floor(p);
  vec2 jitter = fract(sin(vec2(dot(cell, vec2(12.9898, 78.233)), dot(cell, vec2(39.3468, 11.135))) + seed) * 43758.5453) - 0.5;
  float keep = step(0.62, fract(sin(dot(cell, vec2(7.13, 3.71)) + seed) * 9187.3));
  return keep * (1.0 - smoothstep(0.05, 0.32, length(fract(p) - 0.5 - 0.5 * jitter)));
}

void main() {
  vec2 s = vScreen;
  float edges = smoothstep(0.35, 1.0, max(0.95 * abs(s.x), 0.8 * abs(s.y)));
  float band = s.y - 0.6 * s.x;
  float window = smoothstep(0.9, 1.05, band) * (1.0 - smoothstep(1.25, 1.45, band))
    + 0.6 * smoothstep(1.55, 1.6, band) * (1.0 - smoothstep(1.62, 1.68, band));
  window *= 1.0 - smoothstep(-0.8, 0.1, s.x);
  float noise = texture2D(causticMap, 0.05 * vPlace + 0.3).g;

  float smudge = blot(0.18 * vPlace, 1.7) * (0.6 + 0.4 * noise);
  float marks = (0.6 * smudge + 0.5 * blot(0.9 * vPlace, 4.1)) * (0.35 + 0.65 * edges);
  float light = 0.05 * edges + 0.1 * window + 0.12 * marks;

  float corner = smoothstep(0.55, 1.0, abs(s.x)) * (1.0 - smoothstep(-0.95, -0.45, s.y));
  float film = corner * smoothstep(0.25, 0.65, noise + 0.3 * (abs(s.x) - s.y - 1.2));
  vec3 color = mix(vec3(0.86, 0.96, 1.0), vec3(0.2, 0.36, 0.14), film / max(0.001, film + light));
  gl_FragColor = vec4(color, light + 0.38 * film);
}
`;
