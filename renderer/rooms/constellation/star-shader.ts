/*
 * Paints a star as a round face with light about it, all measured in radii of the face. The vertex
 * stage stretches the plane by `STAR_REACH` and hands the place on as `vLocal`. The fragment stage
 * divides that by `shown`, takes the distance from the middle, and lays the face within 1 and
 * ring, halo, spikes and ripples beyond it.
 */
import { FACE_GLSL } from "@/renderer/rooms/engine/face-uniforms";
import { CONSTELLATION_GLSL } from "./shapes-glsl";

/** How far a star's light goes to each side, in radii of its face. */
export const STAR_REACH = 4.2;

/**
 * It takes twice the reach because a corner at 0.5 then lands at 0.5 × 8.4 = 4.2 radii.
 */
export const STAR_VERTEX = /* glsl */ `
varying vec2 vLocal;
void main() {
  vLocal = position.xy * ${(2 * STAR_REACH).toFixed(1)};
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/**
 * The last fade goes by `vLocal`, not by the growing `p`, and ends at 4.12, within the reach of
 * 4.2, so that no square border shows. Two ripples run half a cycle apart from 1.25 to 3.55 radii,
 * and have faded to nothing when `fract` sends them back.
 */
export const STAR_FRAGMENT = /* glsl */ `
uniform vec3 light;
uniform float radius;
uniform float shown;
uniform float shine;
uniform float flash;
uniform float ripple;
uniform float rippling;
uniform float time;
uniform float seed;
varying vec2 vLocal;
${FACE_GLSL}
${CONSTELLATION_GLSL}

float cross4(vec2 p, float thin, float reach, float power) {
  p = abs(p);
  return exp(-p.y * thin) * pow(max(0.0, 1.0 - p.x / reach), power)
    + exp(-p.x * thin) * pow(max(0.0, 1.0 - p.y / reach), power);
}

void main() {
  // It grows out of a point.
  vec2 p = vLocal / max(shown, 0.02);
  float d = length(p);
  float edge = (d - 1.0) * radius;
  float disc = fill(edge);

  float rim = smoothstep(0.6, 1.0, d);
  // All that a voice adds shines around the face: on it, it would hide who speaks.
  vec3 heart = faceAt(p) * (0.86 + 0.14 * shine) + light * rim * rim * 0.35;

  vec3 starlight = mix(light, vec3(1.0), 0.5);
  float twinkle = 0.5 + 0.5 * sin(time * (1.1 + 0.9 * seed) + 20.0 * seed);
  float ring = fill(abs(edge - 0.4) - 0.7) * (0.9 + 0.6 * shine);
  float beyond = max(0.0, d - 1.0);
  float halo = exp(-3.2 * beyond) * (0.26 + 0.4 * shine) + exp(-0.9 * beyond) * (0.05 + 0.1 * shine);

  float reach = 2.7 + 0.45 * twinkle + 0.9 * shine + 1.4 * flash;
  float thin = radius / 1.05;
  float spikes = cross4(p, thin, reach, 1.6) + 0.4 * cross4(turned(p, 0.7854), thin, reach * 0.48, 2.0);
  spikes *= smoothstep(0.95, 1.2, d) * (1.25 + 0.6 * shine + 1.5 * flash);

  float ripples = 0.0;
  for (int k = 0; k < 2; k++) {
    float phase = fract(ripple + 0.5 * float(k));
    float off = (d - 1.25 - 2.3 * phase) * radius / 1.4;
    ripples += exp(-off * off) * pow(1.0 - phase, 1.5);
  }

  vec3 glow = mix(light, starlight, 0.6) * (ring + halo) + starlight * spikes + light * ripples * rippling * 0.32;
  glow *= 1.0 - smoothstep(2.94, 4.12, length(vLocal));
  gl_FragColor = vec4(heart * disc + glow * (1.0 - disc), disc) * smoothstep(0.0, 0.25, shown);
}
`;
