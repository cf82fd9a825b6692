/**
 * Hex colour strings for the garden's sky, ground, plants and wildflowers, held as literal
 * constants, so that shader text and three's Color objects elsewhere in the garden can draw on the
 * same values.
 */
export const SKY_COLOURS = {
  zenith: "#1C6FC4",
  high: "#2F8AD8",
  low: "#68B2E8",
  horizon: "#C6E3F0",
  sun: "#FFF2D2",
} as const;

export const GROUND_COLOURS = {
  light: "#97D150",
  mid: "#68B544",
  deep: "#3F933F",
  shadow: "#2C7442",
  soil: "#7A553B",
  soilDark: "#563B2B",
  sand: "#EBDDB6",
  pebble: "#E4DDCC",
  pebbleShade: "#9C9688",
  sandShade: "#D2BF94",
  water: "#2D73B6",
} as const;

export const PLANT_COLOURS = {
  stem: "#5E9E3C",
  leafLight: "#8CC653",
  young: "#A6D86A",
  ink: "#24502C",
  sepal: "#6CAF46",
} as const;

/** A colour a kind of wildflower. */
export const WILDFLOWER_COLOURS = ["#FFFFFF", "#FF9DC4", "#FFE46B", "#C9A8FF", "#FF7E7E"] as const;
