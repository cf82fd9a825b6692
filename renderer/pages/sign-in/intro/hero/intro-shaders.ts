/** Points are in CSS pixels from the upper left, and colors carry their alpha. */

export const ORB_VERTICES = `#version 300 es
layout(location = 0) in vec2 corner;
/** Its centre, its size and its picture. */
layout(location = 1) in vec4 orb;
uniform vec2 viewSize;
out vec2 place;
flat out float picture;

void main() {
  vec2 point = orb.xy + corner * orb.z;
  gl_Position = vec4(point.x / viewSize.x * 2.0 - 1.0, 1.0 - point.y / viewSize.y * 2.0, 0.0, 1.0);
  place = corner + 0.5;
  picture = orb.w;
}`;

/**
 * Paints an orb from one layer of the texture array. `ORB_VERTICES` adds 0.5 to each corner, so a
 * corner of (-0.5, -0.5) reads the picture at (0, 0) and the orb's centre reads it at (0.5, 0.5).
 * `picture` is the layer's number and has to be `flat` in both shaders, or they don't link. A
 * `sampler2DArray` has no default precision in GLSL ES 3.00, so it must be given one. The texel
 * goes out unchanged: bitmaps that come in with premultiplied alpha stay so.
 */
export const ORB_FRAGMENTS = `#version 300 es
precision mediump float;
uniform mediump sampler2DArray orbs;
in vec2 place;
flat in highp float picture;
out vec4 color;

void main() {
  color = texture(orbs, vec3(place, picture));
}`;

/** One triangle that reaches over the whole view. */
export const VIEW_VERTICES = `#version 300 es
void main() {
  vec2 corner = vec2(float(2 * (gl_VertexID & 1)), float(gl_VertexID & 2));
  gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
}`;

/**
 * Shared by the glow and the glass, which insert it after their `#version` and `precision` lines:
 * the version has to come first, and fragment shaders have no default precision for floats.
 * `gl_FragCoord` counts device pixels from the lower left, so y is flipped before the division
 * makes CSS pixels of both. With a `pixelSize.y` of 80 and a `pixelRatio` of 2, the fragment at
 * (30.5, 19.5) becomes (15.25, 30.25). `pixelSize` is therefore in device pixels, while `center`
 * and `radius` are in CSS pixels like the result.
 */
const VIEW_POINT = `
uniform vec2 pixelSize;
uniform float pixelRatio;

vec2 viewPoint() {
  return vec2(gl_FragCoord.x, pixelSize.y - gl_FragCoord.y) / pixelRatio;
}`;

/** A ring, flattened toward the lens's top. */
export const GLOW_FRAGMENTS = `#version 300 es
precision highp float;
${VIEW_POINT}
uniform vec2 center;
uniform float radius;
uniform float startRadius;
uniform float endRadius;
uniform float scaleY;
uniform float opacity;
out vec4 color;

const vec4 CYAN = vec4(0.153, 0.869, 0.984, 1.0);
const vec4 BLUE = vec4(0.102, 0.25, 0.961, 1.0);

void main() {
  vec2 top = center - vec2(0.0, radius);
  vec2 point = top + (viewPoint() - top) / vec2(0.9, max(scaleY, 0.0001));
  float way = (distance(point, center) - startRadius) / max(endRadius - startRadius, 0.0001);
  vec4 light = way < 1.0 / 3.0 ? CYAN * 3.0 * way
    : way < 2.0 / 3.0 ? mix(CYAN, BLUE, 3.0 * way - 1.0)
    : BLUE * (3.0 - 3.0 * way);
  color = way < 0.0 || way > 1.0 ? vec4(0.0) : light * opacity;
}`;

/** Bends what is drawn behind the lens, as a ball of glass does. A radius of 0 bends nothing. */
export const GLASS_FRAGMENTS = `#version 300 es
precision highp float;
${VIEW_POINT}
uniform sampler2D layer;
uniform vec2 viewSize;
uniform vec2 center;
uniform float radius;
uniform vec2 refractionScale;
out vec4 color;

const float GLASS_INDEX = 1.5;
const float REFRACTION = 0.3;
/** Glass bends colors differently. */
const float SPREAD = 0.04;
const float FRINGE = 1.0;
const vec3 FROM_EYE = vec3(0.0, 0.0, -1.0);
/** Of a pixel, each way. */
const int PARTS = 3;

vec4 layerAt(vec2 point) {
  return texture(layer, vec2(point.x / viewSize.x, 1.0 - point.y / viewSize.y));
}

vec2 bend(vec3 surface, float index) {
  vec3 bent = refract(FROM_EYE, surface, 1.0 / index);
  return bent == vec3(0.0) ? reflect(FROM_EYE, surface).xy : bent.xy;
}

vec4 seenAt(vec2 point) {
  float far = distance(point, center);
  if (far >= radius) return layerAt(point);
  vec2 direction = far < 0.001 ? vec2(0.0, 1.0) : (point - center) / far;
  float edge = clamp(far / radius, 0.0, 1.0);
  vec3 surface = normalize(vec3(direction, sqrt(1.0 - edge * edge)));
  vec2 shift = REFRACTION * edge * edge * refractionScale;

  vec4 base = layerAt(point + bend(surface, GLASS_INDEX) * shift);
  vec3 alphas = vec3(
    layerAt(point + bend(surface, GLASS_INDEX - SPREAD) * shift).a,
    base.a,
    layerAt(point + bend(surface, GLASS_INDEX + SPREAD) * shift).a
  );
  float most = max(alphas.r, max(alphas.g, alphas.b));
  return vec4(base.rgb + (most - alphas) * FRINGE, most);
}

void main() {
  vec2 point = viewPoint();
  if (distance(point, center) > radius * 1.05) {
    color = layerAt(point);
    return;
  }
  // Toward its edge the lens presses much of the drawing into few pixels.
  color = vec4(0.0);
  for (int part = 0; part < PARTS * PARTS; part++) {
    vec2 place = (vec2(part % PARTS, part / PARTS) + 0.5) / float(PARTS) - 0.5;
    color += seenAt(point + place / pixelRatio) / float(PARTS * PARTS);
  }
}`;
