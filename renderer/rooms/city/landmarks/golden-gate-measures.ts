import type { KitStyle } from "@/renderer/rooms/city/kit/city-kit";

/** The bridge runs from north to south. Places are in map units, heights in art pixels. */
export const GATE = {
  step: 0.125,
  west: 57.5,
  east: 58.5,
  middle: 58,
  north: 54.25,
  south: 66.75,
  /** The southern one first. */
  towers: [63.875, 58.5],
  northAnchorage: [57, 57.25],
  southAnchorage: [65.125, 65.375],
  fort: [65.5, 66.25],
  underside: 6,
  roadway: 10,
  walkway: 11,
  /** Where the towers' legs become slimmer for the last time. */
  shoulders: 47,
  towerTop: 58,
} as const;

export const GATE_STYLES = {
  concrete: { colour: "#B9B2A2" },
  anchorageCap: { colour: "#A69F90" },
  legs: { colour: "#C4472F" },
  /** The towers' tops and the beams between their legs. */
  portals: { colour: "#D65A3C" },
  girder: { colour: "#A93C28" },
  roadway: { colour: "#62605F" },
  brick: { colour: "#A4614A" },
  brickCap: { colour: "#8E4F3D" },
  passage: { colour: "#2B2A30" },
  embrasures: { colour: "#4A2A26" },
} as const satisfies Record<string, KitStyle>;
