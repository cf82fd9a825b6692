/** Where and how a tile stands in one frame. The camera looks at the origin from z = 17, with y upwards. */
export type GlassPose = Readonly<{
  x: number;
  y: number;
  z: number;
  /** The tile's width. */
  s: number;
  /** In radians, turned around x first. */
  rx: number;
  ry: number;
  rz: number;
  opacity: number;
  /** Scales the tile's depth where that isn't `s`. */
  sz?: number;
  /** Whether the glass shows, and whether its logo does: from a half on. */
  shell?: number;
  artwork?: number;
  /** How far a face's eyes are open. */
  eyeOpen?: number;
  /** Takes away the plate behind a logo, from the rim inwards. */
  edgeReveal?: number;
  /** Where the light on a painted card comes from, each from -1 to 1. */
  light?: readonly [x: number, y: number];
}>;

export const CAMERA_Z = 17;

/** At z = 0, where the scene's frame of 330 pixels shows ten units. */
const PIXELS_PER_UNIT = 33;

/** How many pixels of the scene's frame a unit of x or y covers at this depth. */
export function depthScale(z: number): number {
  return PIXELS_PER_UNIT / (1 - z / CAMERA_Z);
}

/**
 * Places a tile by where it is seen: its middle `x` pixels right of the frame's and `y` above it, `33 * size` pixels
 * wide, whatever its depth. The rotation is in degrees, against the clock.
 */
export function tilePose(
  x: number,
  y: number,
  z: number,
  size: number,
  rotation = 0,
  opacity = 1,
): GlassPose {
  const scale = depthScale(z);
  return {
    x: x / scale,
    y: y / scale,
    z,
    s: (size * PIXELS_PER_UNIT) / scale,
    rx: 0,
    ry: 0,
    rz: (rotation * Math.PI) / 180,
    opacity,
  };
}
