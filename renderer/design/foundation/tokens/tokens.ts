// The tokens of `tokens.css`, for scripts. Plain numbers are pixels unless they say otherwise.

export const COLORS = {
  ink: "var(--color-ink)",
  secondary: "var(--color-secondary)",
  tertiary: "var(--color-tertiary)",
  inverse: "var(--color-inverse)",
  inverseInk: "var(--color-inverse-ink)",
  inverseHover: "var(--color-inverse-hover)",
  disabled: "var(--color-disabled)",
  disabledInk: "var(--color-disabled-ink)",
  canvas: "var(--color-canvas)",
  surface: "var(--color-surface)",
  raisedSurface: "var(--color-raised-surface)",
  card: "var(--color-card)",
  field: "var(--color-field)",
  contour: "var(--color-contour)",
  edge: "var(--color-edge)",
  firmEdge: "var(--color-firm-edge)",
  inkWash: "var(--color-ink-wash)",
  selected: "var(--color-selected)",
  accent: "var(--color-accent)",
  accentWash: "var(--color-accent-wash)",
  accentFill: "var(--color-accent-fill)",
  validation: "var(--color-validation)",
  validationWash: "var(--color-validation-wash)",
  success: "var(--color-success)",
  successWash: "var(--color-success-wash)",
  successFill: "var(--color-success-fill)",
  caution: "var(--color-caution)",
  cautionFill: "var(--color-caution-fill)",
  scrim: "var(--color-scrim)",
  lightboxScrim: "var(--color-lightbox-scrim)",
  glass: "var(--color-glass)",
  glassControl: "var(--color-glass-control)",
  mediaStage: "var(--color-media-stage)",
  mediaPlaceholder: "var(--color-media-placeholder)",
  mediaChip: "var(--color-media-chip)",
  mediaScrim: "var(--color-media-scrim)",
  onMedia: "var(--color-on-media)",
  untinted: "var(--color-untinted)",
  sheen: "var(--color-sheen)",
  peach: "var(--color-peach)",
  sky: "var(--color-sky)",
  mint: "var(--color-mint)",
  rose: "var(--color-rose)",
  sun: "var(--color-sun)",
  blush: "var(--color-blush)",
} as const;

export const SPACING = { xxxs: 2, xxs: 4, xs: 8, sm: 12, md: 16, lg: 24, xl: 48 } as const;

/** Of avatars. */
export const SIZES = { menu: 20, compactList: 28, profile: 32, list: 48 } as const;

export const CONTROL_SIZES = { field: 48, radius: 999 } as const;

/** A card takes `squircleCorner` where the platform draws squircles, else `corner`. */
export const CORNERS = { side: 135, corner: 19.5, squircleCorner: 26 } as const;

export const DIALOG_METRICS = {
  closeInset: 16,
  closeSize: 28,
  closeClearance: 64,
  column: 560,
  bar: 52,
} as const;

export const SIDE_PANEL_METRICS = { width: 400, margin: 10, contentMinimum: 360 } as const;

export const LAYERS = { dialog: 1, overDialog: 2, popup: 3, toast: 4 } as const;

export const OFFSETS = { step: 8, nudge: 4 } as const;

export const SCALES = { arrive: 0.96, grow: 0.97 } as const;

export const BLURS = { soft: "blur(2px)", page: "blur(3px)", glass: "blur(12px)" } as const;

export const SHADOWS = {
  control: "var(--shadow-control)",
  card: "var(--shadow-card)",
  float: "var(--shadow-float)",
  modal: "var(--shadow-modal)",
} as const;

export const WINDOW_INSETS = {
  insetTop: "var(--window-inset-top)",
  captionTop: "var(--window-caption-top)",
} as const;

/** 1 left to right, -1 right to left. */
export const INLINE_DIRECTION = { sign: "var(--inline-sign)" } as const;

/** All 0 under reduced motion. Scripts resolve them with `readDurationMs`. */
export const DURATIONS = {
  fast: "var(--duration-fast)",
  pane: "var(--duration-pane)",
  enter: "var(--duration-enter)",
  raise: "var(--duration-raise)",
  drop: "var(--duration-drop)",
  move: "var(--duration-move)",
  hover: "var(--duration-hover)",
  spring: "var(--duration-spring)",
  lift: "var(--duration-lift)",
  mark: "var(--duration-mark)",
  reveal: "var(--duration-reveal)",
  pop: "var(--duration-pop)",
} as const;

/** One round of a loop. Reduced motion changes only `spin`, which slows down. */
export const ANIMATION_LENGTHS = {
  breath: "var(--animation-length-breath)",
  spin: "var(--animation-length-spin)",
  wave: "var(--animation-length-wave)",
  shimmer: "var(--animation-length-shimmer)",
  landing: "var(--animation-length-landing)",
  ring: "var(--animation-length-ring)",
  gather: "var(--animation-length-gather)",
  drift: "var(--animation-length-drift)",
  turn: "var(--animation-length-turn)",
} as const;

/** In milliseconds, also under reduced motion. */
export const DELAYS = { hint: 300, callWindow: 300, tooltip: 600 } as const;

/** Written out, because scripted animations accept no `var()`. The `linear()` ones are sampled springs. */
export const EASINGS = {
  settle: "cubic-bezier(0.22, 1, 0.36, 1)",
  glide: "cubic-bezier(0.33, 1, 0.68, 1)",
  drawer: "cubic-bezier(0.32, 0.72, 0, 1)",
  rebound: "cubic-bezier(0.34, 3.85, 0.64, 1)",
  move: "linear(0, 0.093, 0.281, 0.48, 0.65, 0.78, 0.872, 0.932, 0.969, 0.99, 1.001, 1.005, 1.006, 1.006, 1.005, 1.003, 1.002, 1.001, 1.001, 1, 1)",
  pop: "linear(0, 0.147, 0.454, 0.767, 1, 1.127, 1.163, 1.139, 1.089, 1.038, 1, 0.979, 0.973, 0.977, 0.985, 0.994, 1, 1.003, 1.004, 1.004, 1)",
  drop: "linear(0, 0.01, 0.04, 0.09, 0.16, 0.25, 0.36, 0.49, 0.64, 0.81, 1, 0.978, 0.96, 0.948, 0.94, 0.938, 0.94, 0.948, 0.96, 0.978, 1)",
  hover:
    "linear(0, 0.094, 0.296, 0.517, 0.71, 0.857, 0.955, 1.012, 1.039, 1.046, 1.042, 1.032, 1.022, 1.013, 1.007, 1.002, 0.999, 0.998, 0.998, 0.998, 1)",
  spring:
    "linear(0, 0.087, 0.262, 0.447, 0.609, 0.737, 0.83, 0.895, 0.939, 0.966, 0.983, 0.993, 0.998, 1, 1.001, 1.002, 1.001, 1.001, 1.001, 1.001, 1)",
} as const;

export type DesignTokens = Readonly<{
  COLORS: typeof COLORS;
  SPACING: typeof SPACING;
  SIZES: typeof SIZES;
  CONTROL_SIZES: typeof CONTROL_SIZES;
  CORNERS: typeof CORNERS;
  DIALOG_METRICS: typeof DIALOG_METRICS;
  SIDE_PANEL_METRICS: typeof SIDE_PANEL_METRICS;
  LAYERS: typeof LAYERS;
  OFFSETS: typeof OFFSETS;
  SCALES: typeof SCALES;
  BLURS: typeof BLURS;
  SHADOWS: typeof SHADOWS;
  WINDOW_INSETS: typeof WINDOW_INSETS;
  INLINE_DIRECTION: typeof INLINE_DIRECTION;
  DURATIONS: typeof DURATIONS;
  ANIMATION_LENGTHS: typeof ANIMATION_LENGTHS;
  DELAYS: typeof DELAYS;
  EASINGS: typeof EASINGS;
}>;
