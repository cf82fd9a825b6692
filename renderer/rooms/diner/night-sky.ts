/*
 * Paints the whole view outside on one large plane, with a shader that does the drawing and a
 * `frame` that feeds it three inputs: seconds, hours and the meteor. Hours move the moon and bring
 * the dawn, seconds drift the clouds and make stars and windows blink. The meteor is timed here
 * and not in the shader, which just gets its starting point and how far along it is. The skyline
 * texture comes from the caller and supplies the roofs and their windows.
 */
import { PlaneGeometry, type Scene, ShaderMaterial, type Texture, Vector3 } from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { SCENERY_COLOURS } from "./colours";
import { SCENE_GLSL } from "./scene-shader";

const METEOR_S = 0.9;
/**
 * Any value from 1 up hides the meteor, as the shader draws it below 1 only.
 */
const NO_METEOR = 2;

/** The moon sinks over the hours of a call, and it dawns. */
export function buildNightSky(scene: Scene, skyline: Texture, reducedMotion: boolean) {
  const clock = { value: 0 };
  const hours = { value: 0 };
  // x and y are where the meteor starts, z is how much of its flight is done.
  const meteor = { value: new Vector3(-1, 8.1, NO_METEOR) };
  const material = new ShaderMaterial({
    uniforms: { time: clock, hours, meteor, skyline: { value: skyline } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    depthWrite: false,
  });
  const { mesh, dispose } = addSceneMesh(scene, new PlaneGeometry(90, 50), material, -1);
  // The shader paints by world position. Moving the plane therefore uncovers another part of the
  // same sky and doesn't carry the moon along.
  mesh.position.set(0, 12, -18);
  let meteorStart = 100;

  return {
    frame(time: number): void {
      // Set before the check for reduced motion, so the moon still sinks and it still dawns.
      // Clouds, stars, windows and meteor stand still then, since `clock` stays at 0.
      hours.value = time / 3600;
      if (reducedMotion) return;
      clock.value = time;
      // Once a flight is over, the next is set for 180 to 300 seconds later. The new starting
      // point is written together with `NO_METEOR`, so the streak is never seen to jump.
      if (time > meteorStart + METEOR_S) {
        meteorStart = time + 180 + 120 * Math.random();
        meteor.value.set(-6 + 12 * Math.random(), 7.9 + 0.4 * Math.random(), NO_METEOR);
      }
      const way = (time - meteorStart) / METEOR_S;
      // Before the start `way` is negative, which has to be caught here: the shader would take it
      // for a flight under way.
      meteor.value.z = way >= 0 && way < 1 ? way : NO_METEOR;
    },
    dispose,
  };
}

const VERTEX = /* glsl */ `
varying vec2 vAt;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  vAt = world.xy;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * These must stand above `FRAGMENT`, whose text is put together from them as the module loads. The
 * sky's colours are expected from the horizon upwards.
 */
const { sky, cloud, moon } = SCENERY_COLOURS;
const [LOWEST, LOW, HIGH, HIGHEST] = sky.map(glslVec3);

/**
 * Layers go on from back to front, each over the last: sky bands, moon, clouds, stars, far roofs,
 * near roofs, lit windows, meteor. Stars have to be masked by moon and clouds, as they come after
 * them. The moon goes from (-5.6, 7.7) to (-2.3, 5.45) in three hours and stays there. Dawn runs
 * from hour 1 to 2.5 and is half done at 1.75. Clouds wrap around within 40 units, from x = -20 to
 * 20. The meteor covers 2.8 units down to the left, with a tail 1.1 long.
 */
const FRAGMENT = /* glsl */ `
uniform float time;
uniform float hours;
uniform vec3 meteor;
uniform sampler2D skyline;
varying vec2 vAt;
${SCENE_GLSL}
const vec3 MOON = ${glslVec3(moon)};

float cloudAt(vec2 p, vec4 cloud) {
  float x = mod(cloud.x + time * 0.04 * cloud.w + 20.0, 40.0) - 20.0;
  vec2 q = (p - vec2(x, cloud.y)) / cloud.z;
  float billows = min(length(q - vec2(-0.9, 0.0)) - 0.55, length(q - vec2(0.0, 0.25)) - 0.75);
  billows = min(billows, length(q - vec2(0.95, 0.05)) - 0.6);
  return fill(billows) * step(-0.3, q.y);
}

/** Whether there is a roof, and whether a window in it. */
vec2 roofsAt(vec2 p, float from, float width, float base) {
  float high = width / 3.0;
  if (p.y < base) return vec2(1.0, 0.0);
  if (p.y > base + high) return vec2(0.0);
  vec2 uv = vec2(fract((p.x - from) / width), (p.y - base) / high);
  return step(0.5, textureLod(skyline, uv, 0.0).rg);
}

void main() {
  vec2 p = vAt;
  float pixel = fwidth(p.x);
  float seam = ordered(gl_FragCoord.xy) * pixel * 3.0;

  float rise = p.y + 0.12 * sin(0.6 * p.x) + seam;
  float dawn = smoothstep(1.0, 2.5, hours);
  vec3 color = mix(${LOWEST}, ${glslVec3("#7B4A78")}, 0.7 * dawn);
  if (rise > 7.3) color = ${LOW};
  if (rise > 8.5) color = ${HIGH};
  if (rise > 10.0) color = ${HIGHEST};

  vec2 moonAt = vec2(-5.6, 7.7) + vec2(1.1, -0.75) * min(hours, 3.0);
  float away = distance(p, moonAt);
  if (away + seam <= 1.51) color = mix(color, ${LOW} * 1.35, 0.6);
  if (away + seam <= 1.04) color = mix(color, ${LOW} * 1.7, 0.6);
  float disc = step(away, 0.72);
  color = mix(color, MOON * (distance(p, moonAt + vec2(0.2, 0.15)) <= 0.16 ? 1.0 : 1.25), disc);

  float clouds = max(cloudAt(p, vec4(-3.4, 7.4, 0.6, 1.0)), cloudAt(p, vec4(4.5, 8.4, 0.75, 0.7)));
  clouds = max(clouds, cloudAt(p, vec4(-11.0, 8.9, 0.9, 0.8)));
  color = mix(color, ${glslVec3(cloud)}, clouds);

  vec2 cell = floor(p * 1.4);
  if (hashOf(cell) >= 0.88) {
    vec2 star = (cell + vec2(hashOf(cell + 3.0), hashOf(cell + 7.0)) * 0.6 + 0.2) / 1.4;
    vec2 off = abs(p - star) / pixel;
    bool sparkles = hashOf(cell + 9.0) >= 0.75
      && sin(time * (1.0 + 2.0 * hashOf(cell + 5.0)) + 30.0 * hashOf(cell)) >= 0.5;
    bool isStar = max(off.x, off.y) <= 0.5;
    bool isCross = min(off.x, off.y) <= 0.5 && max(off.x, off.y) <= 1.5;
    float shown = (isStar || (sparkles && isCross) ? 1.0 : 0.0) * (1.0 - disc) * (1.0 - clouds);
    color = mix(color, vec3(1.0, 0.95, 0.85) * 1.2, shown * (1.0 - 0.7 * dawn));
  }

  vec2 far = roofsAt(p, -3.1, 10.5, 4.75);
  color = mix(color, ${glslVec3("#2B2757")}, far.x);
  color = mix(color, ${glslVec3("#8E6A86")}, far.y);
  vec2 near = roofsAt(p, -7.8, 13.0, 4.3);
  color = mix(color, ${glslVec3("#1A1733")}, near.x);
  float home = hashOf(floor(2.0 * p));
  float lit = step(0.25, home) * step(-0.6, sin(time * 0.05 + 40.0 * home));
  color = mix(color, ${glslVec3("#FFC46E")} * 1.3, near.y * lit);

  if (meteor.z < 1.0) {
    vec2 way = normalize(vec2(-0.82, -0.57));
    vec2 behind = meteor.xy + way * 2.8 * meteor.z - p;
    float back = dot(behind, way);
    float aside = abs(behind.x * way.y - behind.y * way.x);
    float trail = 1.0 - back / 1.1;
    float streak = step(aside, 0.6 * pixel) * step(0.0, back) * step(0.0, trail);
    float shown = streak * stepsOf(trail * sin(3.14159265 * meteor.z), 3.0);
    color = mix(color, vec3(1.0, 0.95, 0.85) * 1.4, shown);
  }
  gl_FragColor = vec4(color, 1.0);
}
`;
