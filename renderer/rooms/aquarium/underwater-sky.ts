/*
 * Renders a sphere seen from inside into a prefiltered environment map. The vertex stage hands on
 * each position as a direction, and the fragment stage colours it by height and by its angle to
 * the sun. The caller owns the returned target and has to dispose of it; the helpers are released
 * here.
 */
import {
  BackSide,
  Mesh,
  PMREMGenerator,
  Scene,
  ShaderMaterial,
  SphereGeometry,
  type WebGLRenderer,
  type WebGLRenderTarget,
} from "three";
import { SUN_DIRECTION } from "./tank-measures";

/** What shines on wet things from all around: dark below, bright above, with the sun in it. */
export function renderUnderwaterSky(renderer: WebGLRenderer): WebGLRenderTarget {
  const geometry = new SphereGeometry(10, 48, 24);
  const material = new ShaderMaterial({
    uniforms: { sun: { value: SUN_DIRECTION } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    side: BackSide,
  });
  const generator = new PMREMGenerator(renderer);
  const sky = generator.fromScene(new Scene().add(new Mesh(geometry, material)), 0.02);
  for (const used of [generator, geometry, material]) used.dispose();
  return sky;
}

const VERTEX = /* glsl */ `
varying vec3 vDirection;
void main() {
  vDirection = position;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/**
 * The sun is added far above 1, so that reflections of it stay bright after blurring. It is full
 * within about 4 degrees of its direction and gone at about 10.
 */
const FRAGMENT = /* glsl */ `
uniform vec3 sun;
varying vec3 vDirection;
void main() {
  vec3 d = normalize(vDirection);
  vec3 color = mix(vec3(0.02, 0.07, 0.09), vec3(0.16, 0.5, 0.56), smoothstep(-0.4, 0.3, d.y));
  color = mix(color, vec3(0.75, 0.95, 1.0), smoothstep(0.55, 0.95, d.y));
  color += vec3(6.0, 6.5, 6.5) * smoothstep(0.985, 0.998, dot(d, sun));
  gl_FragColor = vec4(color, 1.0);
}
`;
