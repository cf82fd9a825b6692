export type HuePalette = Readonly<{
  name: string;
  hex: string;
  /** Of the orb; the original has none. */
  tint: string | undefined;
  mark: string;
}>;

/** In the order in which pickers offer them. */
export const HUE_PALETTES = {
  original: { name: "Original", hex: "#8C8C8C", tint: undefined, mark: "#B57BAF" },
  pink: { name: "Pink", hex: "#FF2973", tint: "#E499D2", mark: "#C96BB5" },
  coral: { name: "Coral", hex: "#FF2E14", tint: "#FFA795", mark: "#DA6E59" },
  amber: { name: "Amber", hex: "#FF8C08", tint: "#EDA24E", mark: "#CB7E14" },
  lime: { name: "Lime", hex: "#38EB33", tint: "#8CD8A9", mark: "#3EAA70" },
  cyan: { name: "Cyan", hex: "#0ABDFF", tint: "#79D0F0", mark: "#00A1CA" },
  violet: { name: "Violet", hex: "#7A24FF", tint: "#B4BAFF", mark: "#8488DE" },
  yellow: { name: "Yellow", hex: "#FFE8A3", tint: "#F0D677", mark: "#A88B2F" },
  teal: { name: "Teal", hex: "#AFE5D8", tint: "#8DD4C1", mark: "#3A9583" },
  blue: { name: "Blue", hex: "#B6CCFF", tint: "#99B8EF", mark: "#557FC3" },
  sand: { name: "Sand", hex: "#E4D4BE", tint: "#D2BFA3", mark: "#927B5E" },
  stone: { name: "Stone", hex: "#D9D5CF", tint: "#BFB8AF", mark: "#827C74" },
  slate: { name: "Slate", hex: "#C5CED8", tint: "#AAB8C8", mark: "#65788F" },
} as const satisfies Record<string, HuePalette>;

export function paletteMarkColor(hue: keyof typeof HUE_PALETTES): string {
  return HUE_PALETTES[hue].mark;
}
