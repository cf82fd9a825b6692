/*
 * Makes the material for chimney smoke on a flat card: noise frays a curved band that widens as it
 * rises, and it drifts as the caller raises uniforms.time.
 */
import { ShaderMaterial } from "three";
import { glslVec3, NOISE_GLSL, UV_VERTEX } from "@/renderer/rooms/engine/shader-text";

/** A column that leaves its card's foot near the right edge and bends to the left. */
export function chimneySmokeMaterial() {
  const uniforms = { time: { value: 0 } };
  // Apart from the sway, the middle of the column runs from 0.88 across at the foot to 0.26 at the
  // top, where the density has faded to 0.
  const material = new ShaderMaterial({
    uniforms,
    transparent: true,
    depthWrite: false,
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      uniform float time;
      varying vec2 at;
      ${NOISE_GLSL}
      void main() {
        float rise = at.y;
        float sway = 0.1 * (noiseOf(vec2(2.5 * rise - 0.35 * time, 1.7)) - 0.5) * rise;
        float across = (at.x - (0.88 - 0.62 * rise * rise + sway)) / (0.04 + 0.3 * rise);
        float wisps = 0.6 * noiseOf(vec2(7.0 * at.x, 6.0 * rise - 0.5 * time))
          + 0.4 * noiseOf(vec2(15.0 * at.x + 3.0, 13.0 * rise - 0.8 * time));
        float density = exp(-1.6 * across * across) * (1.0 - smoothstep(0.35, 1.0, rise)) * (0.55 + 0.6 * wisps);
        float w = 1.5 * fwidth(density) + 0.02;
        float alpha = 0.32 * smoothstep(0.32 - w, 0.32 + w, density) * smoothstep(0.0, 0.05, rise);
        float light = smoothstep(0.4, 0.75, wisps + 0.2 * across);
        gl_FragColor = vec4(mix(${glslVec3("#56649A")}, ${glslVec3("#A8B6DE")}, light), alpha);
      }
    `,
  });
  // Assigns the object it already has, so that the type tells callers about time.
  return Object.assign(material, { uniforms });
}
