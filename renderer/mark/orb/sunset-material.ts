import tgpu, { d, std } from "typegpu";
import { labOfHue, orbLab, orbRGB } from "./orb-colors";
import { orbField, orbSequence } from "./orb-field";
import { orbLayout } from "./orb-layout";
import { sunsetWarpedTime } from "./sunset-warp";

const SUNSET = 1;
/** Radians a second: one lap in ten. */
const PACE = (2 * Math.PI) / 10;

/** The look of a chat's own assistant: an evening sky, or one in the colour of the chat's theme. */
export const sunsetMaterial = tgpu.fn(
  [d.vec2f, d.f32],
  d.vec3f,
)((uv, rest) => {
  "use gpu";
  const frame = orbLayout.$.frame;
  let color = d.vec3f();
  if (rest < 1) color = sunsetField(uv, frame.seconds);
  if (rest > 0) color = std.mix(color, sunsetField(uv, frame.restTime), rest);
  color = sunsetSoften(color, uv);
  if (frame.themed < 0.5) return color;

  const theme = orbLab(frame.tint);
  color = sunsetTheme(color, theme);
  if (rest < 1) color = sunsetGlow(color, uv, frame.seconds, theme, 1 - rest);
  if (rest > 0) color = sunsetGlow(color, uv, frame.restTime, theme, rest);
  return color;
});

/** The recording, which turns once a lap and breathes twice. Its inside swings ahead of the rim and falls back. */
const sunsetField = tgpu.fn(
  [d.vec2f, d.f32],
  d.vec3f,
)((uv, time) => {
  "use gpu";
  const place = fromCentre(uv);
  const inside = depthAt(place);
  const phase = time * PACE;
  const angle = phase + 1.2 * std.sin(phase) * inside * inside;
  const breath = 1 - 0.07 * (1 - std.cos(2 * phase));
  const sin = std.sin(angle);
  const cos = std.cos(angle);
  const turned = d.vec2f(place.x * cos - place.y * sin, place.x * sin + place.y * cos).mul(breath);
  return sunsetSequence(turned.mul(0.5).add(0.5), sunsetWarpedTime(time));
});

/** Eight pictures of the recording are left out, and a curve leads over the gap. */
const sunsetSequence = tgpu.fn(
  [d.vec2f, d.f32],
  d.vec3f,
)((uv, time) => {
  "use gpu";
  const looped = 10 * std.fract(time / 10);
  if (looped < 8 || looped > 8.8) return orbSequence(uv, looped, SUNSET);
  const before = orbField(uv, 79, SUNSET);
  const from = orbField(uv, 80, SUNSET);
  const to = orbField(uv, 88, SUNSET);
  const after = orbField(uv, 89, SUNSET);
  return orbHermite(
    from,
    to,
    calmSlope(from.sub(before), to.sub(from)),
    calmSlope(after.sub(to), to.sub(from)),
    (looped - 8) / 0.8,
  );
});

/** How fast a colour changes beside the gap, held so that the curve neither overshoots nor turns back. */
const calmSlope = tgpu.fn(
  [d.vec3f, d.vec3f],
  d.vec3f,
)((step, change) => {
  "use gpu";
  const direction = std.sign(change);
  return direction.mul(std.clamp(direction.mul(step).mul(8), d.vec3f(0), std.abs(change).mul(1.5)));
});

const orbHermite = tgpu.fn(
  [d.vec3f, d.vec3f, d.vec3f, d.vec3f, d.f32],
  d.vec3f,
)((from, to, fromSlope, toSlope, t) => {
  "use gpu";
  const t2 = t * t;
  const t3 = t2 * t;
  return std.saturate(
    from
      .mul(2 * t3 - 3 * t2 + 1)
      .add(fromSlope.mul(t3 - 2 * t2 + t))
      .add(to.mul(3 * t2 - 2 * t3))
      .add(toSlope.mul(t3 - t2)),
  );
});

/** Lighter and paler, most of all in the middle, where dark dots lie on it. */
const sunsetSoften = tgpu.fn(
  [d.vec3f, d.vec2f],
  d.vec3f,
)((color, uv) => {
  "use gpu";
  const softness = 0.65 + 0.35 * depthAt(fromCentre(uv));
  const lab = orbLab(color);
  const lightness = std.mix(lab.x, 0.84 * lab.x + 0.16 * 0.93, softness);
  return orbRGB(d.vec3f(lightness, lab.yz.mul(1 - 0.32 * softness)));
});

/** Gives the sky the theme's hue: deeper and fuller where it is dark, and nearly white where it is brightest. */
const sunsetTheme = tgpu.fn(
  [d.vec3f, d.vec3f],
  d.vec3f,
)((color, theme) => {
  "use gpu";
  const source = orbLab(color);
  const hue = std.atan2(theme.z, theme.y);
  const depth = std.saturate((0.86 - source.x) / 0.4);
  const glowing = std.saturate(std.length(source.yz) / 0.18);
  const lightness = theme.x + 0.4 * (source.x - 0.72);
  const themed = labOfHue(
    std.clamp(lightness, 0.62, 0.98),
    std.length(theme.yz) * (0.6 + 0.5 * glowing + 0.8 * depth),
    hue + sunsetLean(hue) * (0.75 * depth - 0.2 * (1 - depth) * glowing),
  );
  const wash = d.vec3f(std.min(theme.x + 0.15, 0.96), theme.yz.mul(0.45));
  const brightness = theme.x + 0.8 * (source.x - 0.72);
  return orbRGB(std.mix(themed, wash, 0.6 * std.smoothstep(0.93, 1, brightness)));
});

/** Two lights that circle inside, one deeper than the theme and one airier. */
const sunsetGlow = tgpu.fn(
  [d.vec3f, d.vec2f, d.f32, d.vec3f, d.f32],
  d.vec3f,
)((color, uv, time, theme, amount) => {
  "use gpu";
  const place = fromCentre(uv);
  const lap = time * PACE;
  const hue = std.atan2(theme.z, theme.y);
  const chroma = std.length(theme.yz);

  const deep = labOfHue(theme.x + 0.02, 1.6 * chroma, hue + 0.5 * sunsetLean(hue));
  const deepCentre = d.vec2f(0.55 * std.sin(lap), 0.45 * std.cos(lap) + 0.1);
  const deepShare = 0.4 * amount * (1 - std.cos(lap)) * spotAt(place.sub(deepCentre), 0.3);

  const airy = labOfHue(std.min(theme.x + 0.06, 0.97), 1.3 * chroma, hue - 0.45 * sunsetLean(hue));
  const airyCentre = d.vec2f(-0.6 * std.sin(lap + 2.2), 0.5 * std.cos(lap + 2.2) - 0.05);
  const airyShare = 0.425 * amount * (1 - std.cos(2 * lap)) * spotAt(place.sub(airyCentre), 0.25);

  return orbRGB(std.mix(std.mix(orbLab(color), deep, deepShare), airy, airyShare));
});

/** The side to which hues lean: reds towards pink, all others towards blue. */
const sunsetLean = tgpu.fn(
  [d.f32],
  d.f32,
)((hue) => {
  "use gpu";
  return std.select(d.f32(1), d.f32(-1), hue > -1 && hue < 2);
});

const spotAt = tgpu.fn(
  [d.vec2f, d.f32],
  d.f32,
)((offset, size) => {
  "use gpu";
  return std.exp(-std.dot(offset, offset) / size);
});

/** From -1 to 1 along each axis. */
const fromCentre = tgpu.fn(
  [d.vec2f],
  d.vec2f,
)((uv) => {
  "use gpu";
  return uv.mul(2).sub(1);
});

/** 1 in the middle and 0 at the rim. */
const depthAt = tgpu.fn(
  [d.vec2f],
  d.f32,
)((place) => {
  "use gpu";
  return std.saturate(1 - std.dot(place, place));
});
