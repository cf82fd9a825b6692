/*
 * Builds a pier's street front from blocks, flat panels and a flag. Everything is measured from
 * the middle of the gate, sideways and out towards the street, then turned to the pier's bearing.
 * Sideways lengths are in map units and heights in art pixels, which the arch has to allow for.
 */
import type { LandmarkKit, LandmarkStyle } from "@/renderer/rooms/city/kit/landmark-kit";
import { bearingRect, pointOnBearing } from "@/renderer/rooms/city/kit/rings";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { PIXELS_PER_UNIT } from "@/renderer/rooms/city/view/pixel-camera";
import { DECK_TOP, type Pier } from "./waterfront-places";
import { OPENING } from "./waterfront-styles";

/**
 * Sheds begin this far along their pier, so that the gate and the shed meet without overlapping.
 */
export const GATE_LENGTH = 0.12;
const EAVES = 10;

const WALL: LandmarkStyle = { colour: "#E8DFC9" };
const TRIM: LandmarkStyle = { colour: "#F7F1E0" };
const SHADE: LandmarkStyle = { colour: "#C4B899" };

/** The front of a pier towards the street: an arch between pillars, under a stepped gable with a flag. */
export function addPierGate(kit: LandmarkKit, { start, bearing, width: pierWidth }: Pier): void {
  const width = pierWidth + 0.06;
  /** `aside` from the gate's middle, and `out` before its wall. */
  const placeAt = (aside: number, out: number) =>
    pointOnBearing(pointOnBearing(start, bearing + 90, aside), bearing, -out);
  const cornerAt =
    (out: number) =>
    ([aside, y]: readonly [aside: number, y: number]): Corner => {
      const { x, z } = placeAt(aside, out);
      return [x, y, z];
    };
  const block = (aside: number, wide: number, out: number, y0: number, y1: number, style: LandmarkStyle) => {
    // The length grows by as much as the front moves out, so the back of each block stays at
    // GATE_LENGTH.
    const ring = bearingRect(placeAt(aside, out), bearing, GATE_LENGTH + out, wide);
    kit.prism(ring, ring, y0, y1, style, { shadow: false });
  };

  block(0, width, 0, DECK_TOP, EAVES, WALL);
  // Half a pillar's width is taken off, which sets its outer side flush with the wall. A pier 0.46
  // wide has a gate of 0.52 and pillars from 0.19 to 0.26 on each side.
  for (const side of [-1, 1]) block(side * (width / 2 - 0.035), 0.07, 0.025, DECK_TOP, 8.6, TRIM);
  block(0, width + 0.05, 0.03, 8.6, 9.3, SHADE);
  block(0, width + 0.05, 0.04, 9.3, EAVES, TRIM);
  block(0, 0.62 * width, 0.01, EAVES, 11.3, WALL);
  block(0, 0.36 * width, 0.015, 11.3, 12.4, TRIM);

  // Each panel lies a little further out than what is behind it: wall 0, rim 0.012, opening 0.018.
  // In one plane they would flicker through each other. The larger outline remains visible as a
  // rim.
  kit
    .panel(archOutline(0.165, 6.7).map(cornerAt(0.012)), SHADE)
    .panel(archOutline(0.13, 6).map(cornerAt(0.018)), OPENING);

  const strip = (from: number, to: number, y0: number, y1: number, colour: string) => {
    const corners = [[from, y0] as const, [to, y0] as const, [to, y1] as const, [from, y1] as const];
    kit.panel(corners.map(cornerAt(0)), { colour });
  };
  // The pole starts at 12.4, where the top step of the gable ends. The two stripes of the flag
  // meet at 15.8.
  strip(-0.01, 0.01, 12.4, 16.6, "#D8D4C8");
  strip(0.01, 0.16, 15.8, 16.6, "#F7F1E0");
  strip(0.01, 0.16, 15, 15.8, "#2F6C9C");
}

/** Half as wide as given, and round at its top. */
function archOutline(half: number, height: number): (readonly [aside: number, y: number])[] {
  const steps = 8;
  // The radius in art pixels, since heights use those and widths do not; without it the arch would
  // be flat. It must not exceed the height, or the arc would begin below the deck.
  const rise = half * PIXELS_PER_UNIT;
  const arc = Array.from({ length: steps + 1 }, (_, step) => {
    const angle = (step / steps) * Math.PI;
    return [half * Math.cos(angle), DECK_TOP + height - rise + rise * Math.sin(angle)] as const;
  });
  // Runs from the right foot over the arc to the left foot. The top lies at DECK_TOP + height.
  return [[half, DECK_TOP], ...arc, [-half, DECK_TOP]];
}
