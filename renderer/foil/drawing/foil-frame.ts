import tgpu, { d } from "typegpu";

/** What one picture of foil shows. */
export const FoilFrame = d.struct({
  /** Of the picture, in pixels. */
  resolution: d.vec2f,
  /** Across so many pixels the engraving is as fine as it can be. Finer grooves fade. */
  engravingWidth: d.f32,
  paletteIndex: d.f32,
  /** The pattern's number, the phase of the colours, and where on the endless pattern the card lies. */
  variant: d.vec4f,
  colorOffset: d.vec2f,
  /** From -1 to 1. */
  tilt: d.vec2f,
  /** 1 engraves the product's symbol. */
  mark: d.f32,
  /** Where a band of light crosses the card, from 0 to 1. Elsewhere there is none. */
  sheen: d.f32,
  /** How much a QR code lightens the card around it, and how dark it is itself. */
  qrStrength: d.f32,
  qrInk: d.f32,
});

export type FoilFrameInput = d.InferInput<typeof FoilFrame>;

/** How far a card leans, from -1 to 1: to the right and down. */
export type Tilt = readonly [x: number, y: number];

export const foilLayout = tgpu.bindGroupLayout({ frame: { uniform: FoilFrame } });

/** The code is opaque in the mask, and all else transparent. */
export const qrMaskLayout = tgpu.bindGroupLayout({
  mask: { texture: d.texture2d() },
  maskSampler: { sampler: "filtering" },
});

/** Whether a pipeline engraves a QR code in the symbol's place. */
export const engravesQr = tgpu.slot(false);
