/** The colours of the painted night, each from its darkest or nearest shade on. */
export const CONSTELLATION_PALETTE = {
  /** From the horizon up. */
  sky: ["#6C98D4", "#4B79C8", "#3457B6", "#2A3AA2", "#241F84", "#1B1255"],
  /** Rose, and peach at the horizon. */
  dawn: ["#9C7BC4", "#F2B49A"],
  milkyWay: "#B8AEF2",
  streak: "#4A6DCC",
  stars: ["#FFF8E8", "#DCE9FF", "#FFE3B8"],
  moon: "#FFF2CF",
  earthshine: "#2D3C98",
  halo: "#A9C2F2",
  city: "#1A2462",
  cityGlow: "#7A5C52",
  lights: ["#FFD27A", "#FFF0CC", "#FFA65C", "#A6E8F2", "#FFB3D2"],
  asphalt: ["#14173F", "#2C3266"],
  roadLine: "#AEB9E6",
  /** Of the stones, their lit top and their joints. */
  kerb: ["#2E3874", "#6574BC", "#11143C"],
  /** The near one in the shade, then the far one's dark and lit grass. */
  verge: ["#10132F", "#16304A", "#2A566A"],
  railing: ["#2A3376", "#4A5AA4", "#A6B8EE"],
  bench: ["#3A3058", "#66587E", "#A795B4"],
  valley: ["#0E1338", "#1E2658", "#5466B4"],
  windows: "#FFC977",
  bulb: "#FFE6A6",
  lamplight: "#FFCF85",
  ink: "#090A24",
  iron: "#191A3E",
  ironLit: "#4C5AAE",
  /** The assistant's own blue. */
  vesk: "#6F8FFF",
} as const;
