import type { KitStyle } from "@/renderer/rooms/city/kit/city-kit";

/** The bridge runs from west to east. Places are in map units, heights in art pixels. */
export const BAY = {
  step: 0.125,
  north: 75.75,
  south: 76.5,
  middle: 76.125,
  westAnchorage: [91.375, 91.625],
  centreAnchorage: [96.5, 96.875],
  /** Dug into the island, where the tunnel begins. */
  eastAnchorage: [101.75, 102],
  lowerDeck: 6,
  upperDeck: 11,
  /** How low the cables hang between two towers. */
  sag: 14,
  /** Where the eastern roadway begins, inside the island's hill. */
  eastRoad: 103.125,
  /** The eastern crossing's suspension span. */
  span: [105, 108.75],
  spanTower: 106.25,
  spanTowerTop: 47,
  /** From here on the viaduct runs along the shore. */
  lowPoint: 112.25,
  east: 116,
  eastDeck: 4,
} as const;

export const BAY_STYLES = {
  concrete: { colour: "#B4AE9F" },
  cap: { colour: "#A69F90" },
  legs: { colour: "#8F9AA6" },
  legCaps: { colour: "#A7B1BB" },
  deckSide: { colour: "#77828F" },
  roadway: { colour: "#63646B" },
  viaduct: { colour: "#C9C7BE" },
  whiteTower: { colour: "#E9E8E2" },
  /** The tunnel's mouth. */
  dark: { colour: "#23262E" },
} as const satisfies Record<string, KitStyle>;

export const BAY_LINES = {
  bracing: "#6C7783",
  truss: "#9CA8B4",
  cables: "#A3ACB5",
  eastCables: "#DCDCD6",
  curtain: "#98A1AB",
} as const;
