/*
 * Draws the rat from simple shapes whose distances are worked out for each pixel. `takePose` first
 * blends sitting into running by `pose.y`, then the result into curled up by `pose.x`, so a fully
 * curled rat ignores how far it runs. The functions for body, head, ears, tail, paws, scarf and
 * crumb read the places it leaves in global variables, and `ratAt` joins them by the smallest
 * distance into one outline. Head and ears are measured in the head's own turned space, which
 * `inHead` provides, so they tilt together.
 */
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL } from "./shapes-glsl";

/**
 * `ink` darkens the outline, `lamplight` warms the edge toward the lamp, and `vesk` colours both
 * the scarf and the glint in the eye, so a change to it in the palette shows in both places.
 */
const { ink, lamplight, vesk } = CONSTELLATION_PALETTE;

/** Widths and heights in its own measure, in which it sits about 0.9 high. Its feet are at 0. */
export const RAT_FRAME = { width: 2, height: 1.4, foot: 0.15 } as const;

/**
 * Turns the plane into the rat's own measure: across, -0.5 to 0.5 becomes -1 to 1; upward, 0 to 1
 * becomes -0.15 to 1.25, which leaves a strip below the feet for the shadow and the tail.
 * `toFixed(1)` is needed because a bare 2 would reach GLSL as an integer, which cannot be
 * multiplied with a float there. The height and the foot already print with a decimal point, and
 * would need the same care if either became a whole number.
 */
export const RAT_VERTEX = /* glsl */ `
varying vec2 vRat;
void main() {
  vRat = vec2(position.x * ${RAT_FRAME.width.toFixed(1)}, uv.y * ${RAT_FRAME.height} - ${RAT_FRAME.foot});
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/** How it is put together between sitting, running and being curled up. */
const ANATOMY = /* glsl */ `
vec2 haunch;
vec2 haunchSize;
vec2 torso;
vec2 torsoSize;
vec2 head;
float headAngle;
vec2 gaze;
vec2 tail[5];

vec2 posed(vec2 sitting, vec2 running, vec2 curled) {
  return mix(mix(sitting, running, pose.y), curled, pose.x);
}

void takePose() {
  float tall = pose.z;
  float sway = motion.x;
  haunch = posed(vec2(-0.06, 0.2), vec2(-0.12, 0.17), vec2(0.0, 0.19));
  haunchSize = posed(vec2(0.27, 0.21), vec2(0.26, 0.15), vec2(0.33, 0.2));
  torso = posed(vec2(0.03, 0.41 * tall), vec2(0.14, 0.21), vec2(0.04, 0.21));
  torsoSize = posed(vec2(0.17, 0.25 * tall), vec2(0.26, 0.14), vec2(0.27, 0.18));
  head = posed(vec2(0.13, 0.71 * tall), vec2(0.4, 0.26), vec2(0.22, 0.17));
  headAngle = mix(mix(pose.w, 0.05, pose.y), -0.55, pose.x);
  gaze = vec2(cos(headAngle), sin(headAngle));
  tail[0] = haunch + vec2(-0.2, -0.08);
  tail[1] = posed(vec2(-0.48, 0.02), vec2(-0.55, 0.14), vec2(-0.3, -0.02));
  tail[2] = posed(vec2(-0.42, -0.02), vec2(-0.78, 0.13 + 0.04 * sway), vec2(0.05, -0.04));
  tail[3] = posed(vec2(-0.12, -0.03), vec2(-0.98, 0.1 + 0.08 * sway), vec2(0.34, 0.03));
  tail[4] = posed(vec2(0.24, 0.03 * sway), vec2(-1.1, 0.05 + 0.12 * sway), vec2(0.4, 0.18));
}

vec2 inHead(vec2 p) {
  return turned(p - head, -headAngle);
}

float bodyAt(vec2 p) {
  return min(ellipse(p - haunch, haunchSize), ellipse(p - torso, torsoSize));
}

float headAt(vec2 h) {
  return min(ellipse(h, vec2(0.17, 0.135)), capsule(h, vec2(0.05, -0.02), vec2(0.21, -0.035), 0.055));
}

float earSpread() {
  return mix(0.62, 1.0, face.x) * (1.0 - 0.35 * pose.x);
}

float earsAt(vec2 h) {
  float folded = 1.0 - 0.3 * pose.x;
  float near = ellipse(h - vec2(-0.07, 0.135), vec2(0.13 * earSpread(), 0.135 * folded));
  return min(near, ellipse(h - vec2(0.03, 0.155), vec2(0.1 * earSpread(), 0.105 * folded)));
}

float tailAt(vec2 p) {
  float d = capsule(p, tail[0], tail[1], 0.03);
  d = min(d, capsule(p, tail[1], tail[2], 0.024));
  d = min(d, capsule(p, tail[2], tail[3], 0.018));
  return min(d, capsule(p, tail[3], tail[4], 0.012));
}

float pawsAt(vec2 p) {
  float run = pose.y;
  float reach = 0.07 * sin(motion.z);
  vec2 chest = torso + vec2(0.15, 0.06 * pose.z);
  vec2 mouth = head + 0.18 * gaze + vec2(0.0, -0.06);
  vec2 front = mix(mix(chest, mouth, face.y), vec2(0.34 + reach, 0.03), run);
  float d = ellipse(p - front, vec2(0.045, 0.032));
  d = min(d, ellipse(p - front - vec2(-0.04, 0.03 * (1.0 - run)), vec2(0.04, 0.03)));
  vec2 hind = mix(vec2(0.1, 0.025), vec2(-0.12 - reach, 0.03), run);
  return min(d, ellipse(p - hind, vec2(0.11, 0.032) * (1.0 - 0.6 * pose.x)));
}

float scarfAt(vec2 p) {
  vec2 neck = mix(head, torso + vec2(0.0, 0.6 * torsoSize.y), 0.5);
  vec2 end = neck - 0.11 * gaze - vec2(0.02, 0.09 - 0.03 * motion.x);
  float band = capsule(p, neck + 0.07 * gaze, neck - 0.08 * gaze, 0.034);
  return min(band, capsule(p, neck - 0.06 * gaze, end, 0.022));
}

float crumbAt(vec2 p) {
  return ellipse(p - head - 0.2 * gaze + vec2(0.0, 0.08), vec2(0.042, 0.034)) + (crumb < 1.0 ? 1.0 : 0.0);
}

float ratAt(vec2 p) {
  vec2 h = inHead(p);
  float d = min(min(bodyAt(p), headAt(h)), min(earsAt(h), tailAt(p)));
  return min(d, min(pawsAt(p), min(scarfAt(p), crumbAt(p))));
}
`;

/**
 * The uniforms and the shared shapes must stand before the anatomy, which uses them. In `main`,
 * `takePose` comes first, since the distances depend on what it sets. `face.w` mirrors the point
 * and not the plane, so the lamp's offset is mirrored as well to keep the light on the left. An
 * edge is lit where a small step toward the lamp leaves the outline. Whiskers thin out at small
 * sizes: at 25 pixels to one measure a pixel is 0.04, and 0.02 / 0.04 halves them. The shadow
 * fills in only where the rat does not cover.
 */
export const RAT_FRAGMENT = /* glsl */ `
/** How far it is curled up, how far it runs, how tall it sits, and its head's angle up from level. */
uniform vec4 pose;
/** How far its ears stand, its paws are raised and its eyes are open, and 1 or -1 for where it looks. */
uniform vec4 face;
/** Its tail's sway, its whiskers' twitch, its stride, and how much of it is there. */
uniform vec4 motion;
uniform float crumb;
varying vec2 vRat;
${CONSTELLATION_GLSL}
${ANATOMY}

vec3 paintFur(vec2 p, vec2 h) {
  float run = pose.y;
  float curl = pose.x;
  vec3 colour = mix(${glslVec3("#4E4862")}, ${glslVec3("#837587")}, smoothstep(0.0, 0.8, p.y + 0.2));
  float belly = ellipse(p - torso - vec2(0.08, -0.03) * (1.0 - run), torsoSize * vec2(0.45, 0.68));
  colour = mix(colour, ${glslVec3("#BBA89C")}, fill(belly) * (1.0 - run) * (1.0 - curl) * 0.55);
  colour = mix(colour, ${glslVec3("#9A8A96")}, 0.6 * fill(tailAt(p)));
  float inner = ellipse(h - vec2(-0.07 + 0.02 * face.x, 0.135), vec2(0.08 * earSpread(), 0.088));
  colour = mix(colour, ${glslVec3("#E9A3A6")}, fill(inner) * (1.0 - fill(headAt(h))));
  colour = mix(colour, ${glslVec3("#B79A8C")}, fill(pawsAt(p)));
  colour = mix(colour, ${glslVec3("#E8C06C")}, fill(crumbAt(p)));
  float scarf = scarfAt(p);
  vec3 wool = mix(${glslVec3("#4A62C8")}, ${glslVec3(vesk)}, smoothstep(-0.02, 0.02, scarf + 0.012));
  // It keeps off the face.
  return mix(colour, wool, fill(scarf) * (1.0 - fill(headAt(h) + 0.05)));
}

vec3 paintFace(vec3 colour, vec2 h) {
  float open = face.z;
  vec2 e = h - vec2(0.055, 0.035);
  float eye = fill(length(e / vec2(1.0, max(open, 0.08))) - 0.028);
  float glint = fill(length(e - 0.008) - 0.008);
  float shut = fill(abs(e.y + 3.0 * e.x * e.x) - 0.006) * step(abs(e.x), 0.03);
  if (open >= 0.1) colour = mix(colour, ${glslVec3("#140E18")}, eye);
  else colour = mix(colour, ${glslVec3("#3A3040")}, shut);
  if (open >= 0.5) colour = mix(colour, ${glslVec3(vesk)} * 1.6, glint);
  return mix(colour, ${glslVec3("#F2A2AB")}, fill(length(h - vec2(0.262, -0.035)) - 0.022));
}

float whiskersAt(vec2 p, float pixel) {
  vec2 nose = head + turned(vec2(0.262, -0.035), headAngle);
  float d = 1.0;
  for (int k = 0; k < 3; k++) {
    float angle = headAngle + float(k - 1) * 0.28 + motion.y;
    vec2 tip = nose + turned(vec2(0.15, 0.0), angle) - vec2(0.02, 0.0);
    d = min(d, capsule(p, nose - vec2(0.03, 0.0), tip, 0.0));
  }
  // Where they are finer than a pixel, they would merge into a wedge.
  float fine = min(1.0, 0.02 / pixel);
  return (1.0 - smoothstep(0.0, 0.7 * pixel, d)) * (1.0 - pose.x) * fine;
}

void main() {
  takePose();
  vec2 p = vec2(vRat.x * face.w, vRat.y);
  vec2 h = inHead(p);
  float pixel = fwidth(vRat.y);
  float shape = ratAt(p);
  float body = fill(shape);

  vec3 colour = paintFur(p, h);
  // The lamp stands behind it, on the left.
  float lit = 1.0 - fill(ratAt(p + 0.05 * vec2(-0.55 * face.w, 0.83)));
  colour = mix(colour, colour * ${glslVec3(lamplight)} * 1.9, 0.75 * lit);
  colour = paintFace(colour, h);
  colour = mix(colour, ${glslVec3(ink)}, 0.8 * (body - fill(shape + 1.3 * pixel)));
  float whisker = whiskersAt(p, pixel);
  colour = mix(colour, ${glslVec3("#EADFD2")}, 0.7 * whisker);

  float cover = max(body, 0.7 * whisker) * motion.w;
  vec2 s = (vRat - vec2(0.22, 0.0)) / vec2(0.42 + 0.12 * pose.y, 0.05);
  float shadow = exp(-1.6 * dot(s, s)) * 0.42 * motion.w;
  if (shadow < 0.01) shadow = 0.0;
  gl_FragColor = vec4(colour * cover, cover) + vec4(0.0, 0.0, 0.01, 1.0) * shadow * (1.0 - cover);
}
`;
