import tgpu, { d, std } from "typegpu";
import { foilLayout } from "./foil-frame";

const LUMA = d.vec3f(0.2126, 0.7152, 0.0722);

/** Prints a QR code in a deep ink and lightens the foil around it, so that cameras tell them apart. */
export const inkOnQr = tgpu.fn(
  [d.vec3f, d.f32, d.vec3f, d.f32, d.f32],
  d.vec3f,
)((color, mask, hue, brightness, reveal) => {
  "use gpu";
  const frame = foilLayout.$.frame;
  const foil = std.saturate(color);
  const gray = std.dot(hue, LUMA);
  const vivid = std.max(hue.sub(gray).mul(1.9).add(gray), d.vec3f());
  const ink = std.saturate(vivid.mul(brightness / std.max(std.dot(vivid, LUMA), 0.02)));

  const level = std.dot(foil, LUMA);
  const lifted = std.max(level, 0.72 + 0.25 * level);
  const field = std.mix(foil, d.vec3f(1), (lifted - level) / std.max(1 - level, 0.001));
  // A leaning card reflects more light where the code is engraved.
  const inkShare = std.min(frame.qrInk * (1 + 0.45 * reveal), 1);
  return std.mix(std.mix(foil, field, frame.qrStrength), std.mix(foil, ink, inkShare), mask);
});
