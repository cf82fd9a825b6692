import type { DragLimits } from "@/renderer/glass/hero/glass-scene";
import { NO_PULL, type Pull } from "./tilt";

type Point = Readonly<{ x: number; y: number }>;

/** Where a tile is when the pointer has gone so far with it. */
export function pullTo({ x, y }: Point, { freeDrag, maxDrag, maxTilt, tiltPerPoint }: DragLimits): Pull {
  const reach = Math.hypot(x, y);
  if (reach === 0) return NO_PULL;
  const [across, down] = [x / reach, y / reach];
  const travel = soften(reach, freeDrag, maxDrag - freeDrag);
  const tilt = soften(reach, freeDrag, maxTilt / tiltPerPoint - freeDrag) * tiltPerPoint;
  return { x: across * travel, y: down * travel, rx: down * tilt, ry: across * tilt };
}

/** How far the pointer must have gone for a tile to be there. */
export function pointerFor({ x, y }: Point, { freeDrag, maxDrag }: DragLimits): Point {
  const distance = Math.hypot(x, y);
  if (distance <= freeDrag) return { x, y };
  const span = maxDrag - freeDrag;
  const beyond = Math.min(distance, maxDrag - 0.5) - freeDrag;
  const reach = freeDrag + (span * beyond) / (span - beyond);
  return { x: (x / distance) * reach, y: (y / distance) * reach };
}

/** Follows `length` as far as `free`, and then ever less, by no more than `span`. */
function soften(length: number, free: number, span: number): number {
  const beyond = length - free;
  return beyond <= 0 ? length : free + (span * beyond) / (span + beyond);
}
