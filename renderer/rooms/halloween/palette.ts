/** What the moon and the fire do to a painted surface. */
export const LIGHT_COLOURS = {
  moon: "#F4EFD6",
  rim: "#CFE0FF",
  shade: "#8C96CC",
  warm: "#C98A3E",
  /** On whoever speaks. */
  catch: "#FFC890",
} as const;

export const FIRE_COLOURS = { warm: "#FF9A4A", ember: "#FFC46A", candle: "#FFD27A" } as const;

export const NIGHT_AIR = { far: "#162838", haze: "#22365E", fog: "#B8C8EE" } as const;
