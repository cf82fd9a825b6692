export type GlassMaterialSettings = Readonly<typeof GLASS_MATERIAL>;

/** How the glass of tiles looks. Lengths are shares of a tile's width, where nothing else is said. */
export const GLASS_MATERIAL = {
  depth: 0.113,
  /** How far both faces bulge in the middle. */
  curvature: 0.013,
  /** Of the outline's corners. */
  radius: 0.281,
  /** Of the rounded rim that joins the faces. */
  rail: 0.047,
  /** How far what lies behind is displaced, from 0 for not at all. */
  refraction: 1.7,
  /** The index of refraction. */
  ior: 1.46,
  /** How far red and blue part near the rim. */
  dispersion: 0.81,
  /** Blurs what lies behind, and roughens the surface a little. */
  frost: 0.6,
  /** How much more the rim refracts. */
  splay: 1.18,
  roughness: 0.116,
  /** Strength of the studio's reflections. */
  reflection: 0.72,
  highlights: 1.41,
  clearcoat: 0.71,
  /** Turns the studio around the upright axis, in degrees. */
  lightAngle: 27,
  /** Tips the studio, in degrees: 45 is level. */
  lightHeight: 65,
  /** The share of light that passes through. */
  transmission: 1,
  /** Lets light through the rim alone, in a band of `edgeWidth`. */
  edgesOnly: false,
  edgeWidth: 0.16,
  /** From 0 for a hard inner border of that band to 1 for one that fades over all of it. */
  edgeSoftness: 0.6,
  /** How far logos stand out of the face. */
  relief: 0.011,
  logoScale: 1,
  /** Further scales, for tiles that name them. */
  gmailLogoScale: 0.81,
  veskLogoScale: 0.92,
  /** The shadow's opacity is in percent, and its lengths are pixels of a tile that is 180 pixels wide. */
  shadowOpacity: 26,
  shadowX: 2,
  shadowY: 41,
  shadowBlur: 60,
  shadowSpread: -8,
  shadowColor: "#000000",
};

const FLAT_GLASS = {
  depth: 0.08,
  curvature: 0,
  rail: 0.028,
  refraction: 1.1,
  splay: 0.18,
  dispersion: 0,
  frost: 0.2,
  transmission: 0.92,
  edgeWidth: 0.06,
  edgeSoftness: 1,
  ior: 1.42,
  roughness: 0.14,
  clearcoat: 0.4,
} satisfies Partial<GlassMaterialSettings>;

export function glassMaterial(overrides: Partial<GlassMaterialSettings> = {}): GlassMaterialSettings {
  const settings = { ...GLASS_MATERIAL, ...overrides };
  // A rim wider than the corners would fold over itself.
  const widestRail = Math.floor(((settings.radius - 0.025) / 2) * 1000) / 1000;
  return { ...settings, rail: Math.min(settings.rail, widestRail) };
}

/** Thin glass without a bulge, for what lies on other things as a badge. */
export function flatGlassMaterial(overrides: Partial<GlassMaterialSettings> = {}): GlassMaterialSettings {
  return glassMaterial({ ...overrides, ...FLAT_GLASS });
}
