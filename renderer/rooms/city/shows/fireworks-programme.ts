export type ShellKind = Readonly<{
  stars: number;
  /** Art pixels a second. */
  speed: number;
  /** How unevenly the stars fly. */
  spread: number;
  drag: number;
  /** Art pixels a second, every second. */
  fall: number;
  /** Seconds. */
  life: number;
  /** How many echoes follow each star. */
  trail: number;
}>;

export const SHELL_KINDS = {
  peony: { stars: 26, speed: 36, spread: 0.12, drag: 2.2, fall: 8, life: 1.8, trail: 1 },
  chrysanthemum: { stars: 28, speed: 38, spread: 0.2, drag: 2, fall: 8, life: 2, trail: 2 },
  ring: { stars: 18, speed: 36, spread: 0, drag: 2.4, fall: 5, life: 1.6, trail: 0 },
  willow: { stars: 20, speed: 30, spread: 0.15, drag: 1.5, fall: 14, life: 3, trail: 3 },
} as const satisfies Record<string, ShellKind>;

/** From bright to dim. */
export const HUES = {
  red: [0xff5a4e, 0xd23c36, 0x8c2a2a],
  gold: [0xffdc6a, 0xe0a83a, 0x8e6a2a],
  green: [0x7cff8a, 0x44c45a, 0x2a7a3a],
  blue: [0x8ab0ff, 0x5a78e0, 0x3a4894],
  white: [0xffffff, 0xd4d8ea, 0x8a8ea8],
  pink: [0xff8ad4, 0xd85aa8, 0x8a3a70],
} as const;
export type Hue = keyof typeof HUES;

export type Shell = Readonly<{
  /** When it leaves its barge, in seconds into the show. */
  at: number;
  barge: 0 | 1;
  kind: keyof typeof SHELL_KINDS;
  hue: Hue;
  /** Where it bursts: art pixels above its barge, and to the right. */
  height: number;
  lean: number;
}>;

export const PROGRAMME: readonly Shell[] = [
  { at: 0, barge: 0, kind: "peony", hue: "red", height: 44, lean: -6 },
  { at: 1, barge: 1, kind: "peony", hue: "green", height: 50, lean: 8 },
  { at: 2.2, barge: 0, kind: "chrysanthemum", hue: "gold", height: 56, lean: 0 },
  { at: 3.4, barge: 1, kind: "ring", hue: "blue", height: 48, lean: -10 },
  { at: 4.2, barge: 0, kind: "peony", hue: "pink", height: 40, lean: 12 },
  { at: 5.6, barge: 1, kind: "chrysanthemum", hue: "white", height: 54, lean: 4 },
  { at: 6.8, barge: 0, kind: "willow", hue: "gold", height: 60, lean: -2 },
  { at: 8.3, barge: 0, kind: "peony", hue: "red", height: 46, lean: -14 },
  { at: 8.45, barge: 1, kind: "peony", hue: "blue", height: 54, lean: 6 },
  { at: 8.6, barge: 0, kind: "chrysanthemum", hue: "green", height: 50, lean: 16 },
  { at: 9.5, barge: 1, kind: "willow", hue: "gold", height: 58, lean: -4 },
];
/** Until the last smoke has gone. */
export const PROGRAMME_S = 15.5;
