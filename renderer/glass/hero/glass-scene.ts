import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { GlassPose } from "@/renderer/glass/glass-pose";
import type { LogoTile, PaintedTile } from "@/renderer/glass/glass-tile";

/** A small arrangement of glass tiles, and how they move. Every list has an entry for each tile of the catalogue. */
export type GlassScene = Readonly<{
  /** Names the picture for those who can't see it. */
  label: string;
  /** In pixels. Without one it is `DEFAULT_GLASS_FRAME`. */
  frame?: GlassFrame;
  /** Tiles may be seen beside the frame too, and not only above and below. */
  inlineBleed?: boolean;
  catalog: readonly GlassCard[];
  rest: readonly GlassPose[];
  /** Follows when the person has done what the screen asks for. */
  alternate?: Readonly<{ label: string; rest: readonly GlassPose[] }>;
  material: GlassMaterialSettings;
  /** Without limits, tiles can't be dragged. */
  drag?: DragLimits;
  tilt: GlassTilt;
  entrance: GlassEntrance;
}>;

export type GlassFrame = Readonly<{ width: number; height: number }>;

export type GlassCard = GlassLogo | PaintedTile;

/** `still` takes the picture's place where there is no glass. */
export type GlassLogo = LogoTile & Readonly<{ still?: string }>;

export type GlassEntrance = Readonly<{
  ms: number;
  pose(rest: GlassPose, index: number, elapsedMs: number): GlassPose;
}>;

/** What the pointer does to tiles: they all lean as one, or each moves by its depth. */
export type GlassTilt =
  | Readonly<{ kind: "lean"; leans: readonly GlassLean[] }>
  | Readonly<{
      kind: "parallax";
      roles: readonly ParallaxRole[];
      /** Tiles spread away from it. Without one it is the first tile. */
      anchor?: GlassPose;
    }>;

/** How much of the scene's lean a tile takes, and of its own drag. */
export type GlassLean = Readonly<{ rotation: number; shift: number; drag: number; spin?: number }>;

/** The product's own tile moves less than others, whose springs differ by their index. */
export type ParallaxRole = "vesk" | Readonly<{ index: number }>;

export type DragLimits = Readonly<{
  /** So many pixels a tile follows the pointer one to one, and then less and less. */
  freeDrag: number;
  maxDrag: number;
  /** In degrees. */
  maxTilt: number;
  tiltPerPoint: number;
  /** How much of a drag the other tiles take. */
  follow: number;
}>;

export const DEFAULT_GLASS_FRAME: GlassFrame = { width: 402, height: 330 };

/** Of invitations and QR codes. */
export const GLASS_HERO_FRAME: GlassFrame = { width: 320, height: 260 };

export const GLASS_DRAG_LIMITS: DragLimits = {
  freeDrag: 15.6,
  maxDrag: 49.4,
  maxTilt: 22,
  tiltPerPoint: 0.24,
  follow: 0.3,
};

/** For scenes that lean. */
export const LEAN_DRAG_LIMITS: DragLimits = {
  freeDrag: 24,
  maxDrag: 52,
  maxTilt: 20,
  tiltPerPoint: 8 / 30,
  follow: 0.22,
};

/** So many pixels of the frame, tiles may be seen above and below it. */
export const GLASS_BLEED = 140;
