import tgpu, { d } from "typegpu";

/** What one draw of an orb shows. Shares and switches run from 0 to 1, times are in seconds. */
export const OrbFrame = d.struct({
  seconds: d.f32,
  restTime: d.f32,
  resting: d.f32,
  /** The orange light of a speaking assistant. */
  warm: d.f32,
  /** How red that light is. */
  warmAccent: d.f32,
  sunset: d.f32,
  themed: d.f32,
  /** Of the drawn square, in pixels. */
  side: d.f32,
  tint: d.vec3f,
});

export const orbLayout = tgpu.bindGroupLayout({
  frame: { uniform: OrbFrame },
  atlas: { texture: d.texture2d() },
  atlasSampler: { sampler: "filtering" },
});
