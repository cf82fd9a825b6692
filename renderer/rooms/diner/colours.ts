import { Color, LinearSRGBColorSpace } from "three";

/** What lights the yard, and the ink that everything is drawn with. */
export const DINER_COLOURS = {
  sky: "#3E4C8C",
  ground: "#171923",
  moon: "#A8B8FF",
  kitchen: "#FFB566",
  neon: "#FF3F7A",
  teal: "#3FE6D8",
  ink: "#1B1222",
} as const;

/** Of what is painted behind everybody. */
export const SCENERY_COLOURS = {
  /** From the rooftops up. */
  sky: ["#3B3670", "#2C295E", "#211F4D", "#18173F"],
  cloud: "#4A4380",
  moon: "#FFF0C4",
  bricks: ["#86463F", "#7D413D", "#8F4D42", "#7A3F3E", "#844642"],
  mortar: "#4F4352",
  pavement: "#615B78",
  glow: "#FFD592",
  amber: "#F5A85A",
  umber: "#B4652F",
  deep: "#6E3520",
} as const;

/** How bright each flat shade is, out of 255. */
export const TOON_STEPS = { things: [70, 128, 190, 255], figures: [138, 205, 255] } as const;

/**
 * Paint for what lies in the dark. It takes the numbers of its colour for light, which makes it brighter: the film's tone
 * mapping swallows the faintest light, and of true dark paints only their strongest hue would be left.
 */
export function nightPaint(colour: string): Color {
  return new Color().setStyle(colour, LinearSRGBColorSpace);
}
