/** Each lies along the way between its `ends`; `strands` is in the last number of `fromTint`. */
export const THREAD_VERTEX = /* glsl */ `
attribute vec4 ends;
/** How wide and how bright it is, how much of it is drawn, below 0 from its far end, and where a shimmer is. */
attribute vec4 look;
attribute vec4 fromTint;
attribute vec4 toTint;
varying float vAlong;
varying float vAcross;
varying float vLength;
varying vec4 vLook;
varying vec3 vColour;
varying float vStrands;
void main() {
  vec2 way = ends.zw - ends.xy;
  vLength = max(length(way), 0.001);
  vAlong = position.x + 0.5;
  vAcross = position.y * 2.0 * (look.x / 2.0 + 6.0);
  vLook = look;
  vColour = mix(fromTint.rgb, toTint.rgb, vAlong);
  vStrands = fromTint.w;
  vec2 at = mix(ends.xy, ends.zw, vAlong) + vec2(-way.y, way.x) / vLength * vAcross;
  gl_Position = projectionMatrix * viewMatrix * vec4(at, 0.0, 1.0);
}
`;

/**
 * The sign of `vLook.z` picks the end from which the line grows: with -0.25 and a length of 100,
 * the 25 nearest the far end are drawn. Its tip carries a glint that dims as the line gets whole.
 * The shimmer is always measured from the first end, and -2 stands for none, which the test
 * against -1.5 catches. Both ends fade over 14, so a line never starts with a hard edge.
 */
export const THREAD_FRAGMENT = /* glsl */ `
varying float vAlong;
varying float vAcross;
varying float vLength;
varying vec4 vLook;
varying vec3 vColour;
varying float vStrands;
void main() {
  float reach = abs(vLook.z);
  float here = (vLook.z < 0.0 ? 1.0 - vAlong : vAlong) * vLength;
  float drawn = clamp((reach * vLength - here) / 1.5 + 0.5, 0.0, 1.0);

  float core = clamp(vLook.x / 2.0 + 0.5 - abs(vAcross), 0.0, 1.0);
  float glow = 0.1 * exp(-abs(vAcross) / 1.2);
  float strand = vStrands * clamp(0.9 - abs(vAcross - 2.4), 0.0, 1.0) * 0.3;
  float fade = smoothstep(0.0, 14.0, vAlong * vLength) * smoothstep(0.0, 14.0, (1.0 - vAlong) * vLength);

  float fromTip = (here - reach * vLength) / 4.0;
  float glint = reach < 1.0 ? exp(-fromTip * fromTip) * 0.55 * (1.0 - reach) : 0.0;
  float fromShimmer = (vAlong - abs(vLook.w)) * vLength / 12.0;
  float shimmer = vLook.w > -1.5 ? exp(-fromShimmer * fromShimmer) * 0.35 : 0.0;
  float light = (core + glow + strand) * vLook.y + (glint + shimmer) * (core + glow);
  gl_FragColor = vec4(vColour * light * drawn * fade, 1.0);
}
`;
