/*
 * Builds the fragment shader that paints the hill from its top down to the picture's lower edge.
 * For each pixel, main starts with the far grass and lays the far kerb, the road, the near kerb
 * and the near grass over it in turn. Most of these layers fill everything below their upper edge,
 * so the order matters: an earlier one moved later would cover those nearer the viewer. The far
 * edges hang from the crest's height in that column and follow its curve, while the road's near
 * edge is level. Manhole and puddle are painted within the road, the puddle last.
 */
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL, CREST_GLSL } from "./shapes-glsl";

/**
 * These colours are written into the shader's text when the module loads, so a later change to the
 * palette wouldn't reach it. The shader's measures scale with unit, and fill takes a distance that
 * is negative inside a shape. With unit 1, a top at 200 and a verge 20 deep, the far kerb runs
 * from 180 to 176.6 and the worn line is centred on 171.6. With the road's near edge at 100, the
 * near kerb covers 100 down to 94.8, exactly where the near grass begins; change one 2.6 or 5.2
 * and the others must follow.
 */
const { asphalt, kerb, roadLine, sky, verge } = CONSTELLATION_PALETTE;

/** Everything below the hill's top, from the grass beyond the road to that at the viewer's feet. */
export const GROUND = /* glsl */ `
uniform float unit;
/** How high its near edge lies, and how deep the grass beyond it is. */
uniform vec2 road;
uniform sampler2D lane;
uniform float laneLength;
${CONSTELLATION_GLSL}
${CREST_GLSL}

/** A dry brush, dragged level. */
float brush(vec2 p, float across, float down) {
  vec2 dab = vec2(across, down) * unit;
  return 0.65 * noiseOf(p / dab) + 0.35 * noiseOf(p / (dab * vec2(0.31, 0.4)) + 7.0);
}

float toJoint(float x) {
  return 0.5 - abs(fract(x) - 0.5);
}

vec3 paintPuddle(vec3 ground, vec2 p, float kerbFoot) {
  vec2 q = (p - vec2(0.95 * crest.z, mix(road.x, kerbFoot, 0.38))) / (vec2(46.0, 6.5) * unit);
  float edge = (length(q) - 0.8 - 0.25 * noiseOf(2.2 * q + 4.0)) * 6.5 * unit;
  vec3 held = mix(${glslVec3(sky[3])}, ${glslVec3(sky[1])}, smoothstep(-1.2, 1.0, q.y)) * 0.55;
  vec3 water = mix(ground, held, 0.7);
  vec2 cell = p / 5.0;
  float star = fill(length((fract(cell) - 0.5) * 5.0) - 0.25) * step(0.93, hashOf(floor(cell)));
  water += vec3(0.9, 0.92, 1.0) * 0.6 * star;
  float rim = fill(abs(edge + 0.6 * unit) - 0.5 * unit) * smoothstep(0.0, 0.8, q.y);
  return mix(ground, mix(water, ${glslVec3(sky[0])}, rim * 0.8), fill(edge));
}

vec3 paintManhole(vec3 ground, vec2 p, float kerbFoot) {
  vec2 q = (p - vec2(1.62 * crest.z, mix(road.x, kerbFoot, 0.55))) / (vec2(13.0, 3.6) * unit);
  float lid = (length(q) - 1.0) * 3.6 * unit;
  float rings = step(0.5, fract(3.0 * length(q)));
  vec3 iron = mix(${glslVec3(asphalt[0])}, ${glslVec3(asphalt[1])}, 0.5 * rings);
  float rim = fill(abs(lid) - 0.45 * unit) * smoothstep(-0.3, 0.6, q.y);
  return mix(mix(ground, iron, 0.85 * fill(lid)), ${glslVec3(kerb[1])}, rim * 0.7);
}

vec3 paintRoad(vec2 p, float kerbFoot) {
  float depth = clamp((p.y - road.x) / max(1.0, kerbFoot - road.x), 0.0, 1.0);
  vec3 colour = texture2D(lane, vec2(p.x / laneLength, mix(0.03, 0.97, depth))).rgb * mix(0.8, 1.02, depth);
  float worn = smoothstep(0.3, 0.45, noiseOf(vec2(p.x / (22.0 * unit), 3.0)));
  float line = fill(abs(p.y - kerbFoot + 5.0 * unit) - 0.75 * unit) * worn;
  colour = mix(colour, ${glslVec3(roadLine)}, 0.42 * line);
  return paintPuddle(paintManhole(colour, p, kerbFoot), p, kerbFoot);
}

vec3 paintFarKerb(vec2 p, float kerbTop) {
  float lit = smoothstep(kerbTop - 1.4 * unit, kerbTop - 0.2 * unit, p.y);
  vec3 colour = mix(${glslVec3(kerb[0])}, ${glslVec3(kerb[1])}, lit);
  // Every other pair of stones is set off by half a stone.
  float shift = 0.5 * step(0.5, fract(p.x / (52.0 * unit)));
  float joint = toJoint(p.x / (26.0 * unit) + shift) * 26.0 * unit;
  colour = mix(colour, ${glslVec3(kerb[2])}, fill(joint - 0.5 * unit) * 0.8);
  return colour * (0.92 + 0.16 * brush(p, 9.0, 1.5));
}

vec3 paintNearKerb(vec2 p) {
  float lit = smoothstep(road.x - 1.6 * unit, road.x, p.y);
  vec3 colour = mix(${glslVec3(kerb[0])}, ${glslVec3(kerb[1])}, lit * 0.8) * 0.8;
  float joint = toJoint(p.x / (44.0 * unit)) * 44.0 * unit;
  return mix(colour, ${glslVec3(kerb[2])}, fill(joint - 0.6 * unit) * 0.8);
}

void main() {
  vec2 p = vAt;
  float top = crestHeight(p.x);
  float kerbTop = top - road.y;
  float kerbFoot = kerbTop - 3.4 * unit;

  float grass = smoothstep(kerbTop, top, p.y) * 0.7 + (brush(p, 30.0, 2.2) - 0.5) * 0.5;
  vec3 colour = mix(${glslVec3(verge[1])}, ${glslVec3(verge[2])}, grass);
  colour = mix(colour, paintFarKerb(p, kerbTop), fill(p.y - kerbTop));
  colour = mix(colour, paintRoad(p, kerbFoot), fill(p.y - kerbFoot));
  colour = mix(colour, paintNearKerb(p), fill(abs(p.y - road.x + 2.6 * unit) - 2.6 * unit));
  vec3 shade = ${glslVec3(verge[0])} * (0.85 + 0.3 * brush(p, 24.0, 3.0));
  colour = mix(colour, shade, fill(p.y - road.x + 5.2 * unit));
  float edge = fill(abs(p.y - top + 0.8 * unit) - 0.6 * unit);
  colour = mix(colour, ${glslVec3(verge[2])} * 1.3, edge * 0.6);

  float ground = fill(p.y - top);
  gl_FragColor = vec4(colour * ground, ground);
}
`;
