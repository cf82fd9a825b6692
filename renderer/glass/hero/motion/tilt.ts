import type { GlassPose } from "@/renderer/glass/glass-pose";

/** Where the pointer is in the window, from -1 at its left and top edge to 1. */
export type Pointer = Readonly<{ x: number; y: number }>;

/** How far a tile is pulled, in the pixels in which scenes are designed, and how it leans from that, in degrees. */
export type Pull = Readonly<{ x: number; y: number; rx: number; ry: number }>;

export const NO_PULL: Pull = { x: 0, y: 0, rx: 0, ry: 0 };

/** What the pointer does to tiles from afar. */
export type Tilt = Readonly<{
  /** Returns whether anything still moves. */
  advance(pointer: Pointer, poses: readonly GlassPose[], seconds: number): boolean;
  /** Moves a tile by the tilt, and by how the person pulls it. */
  apply(pose: GlassPose, index: number, pull: Pull, entered: number): GlassPose;
}>;

export function clamp(value: number, least: number, most: number): number {
  return Math.min(most, Math.max(least, value));
}

export function radians(degrees: number): number {
  return (degrees * Math.PI) / 180;
}
