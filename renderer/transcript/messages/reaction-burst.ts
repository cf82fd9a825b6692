/*
 * Plays a short burst of coloured particles around a badge, using the Web Animations API. Each
 * particle gets two animations with the same timing, one for its colour and one for its path,
 * built by separate keyframe functions. All particles live in one layer, which goes when the paths
 * finish or when the caller runs the returned function.
 */
import { COLORS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { emojiTint } from "./emoji-tint";
import styles from "./reaction-burst.module.css";

/**
 * Nine directions with two kinds of particle make 18 particles.
 */
const SLOTS = 9;
/**
 * Slots cycle through these, so slot 4 takes 4 % 3 = 1 and shifts the hue by 16 degrees.
 */
const HUE_SHIFTS_DEG = [0, 16, -14];
const TOTAL_MS = 900;
const FULL_STRENGTH_MS = 70;
const TWINKLE = { firstMs: 380, stepMs: 55, spanMs: 110 };

/** `reachPx` counts from the badge's edge; `turn` is in slots, so a tail flies between two sparks. */
const KINDS = [
  { sizePx: 5, reachPx: 17, turn: 0, lighter: 0, twinkles: true },
  { sizePx: 3, reachPx: 10, turn: 0.5, lighter: 0.12, twinkles: false },
] as const;

type Kind = (typeof KINDS)[number];

/**
 * Throws particles in the emoji's colour out from behind the badge, which fills a positioned parent.
 * The result takes them away at once.
 */
export function playReactionBurst(badge: HTMLElement, emoji: string, delayMs: number): () => void {
  const { offsetWidth, offsetHeight, ownerDocument } = badge;
  const layer = ownerDocument.createElement("span");
  layer.className = styles.layer ?? "";
  layer.ariaHidden = "true";
  badge.before(layer);

  // The backwards fill applies the first keyframes during the delay. Those are fully transparent,
  // so nothing shows before the burst starts.
  const timing = { duration: TOTAL_MS, delay: delayMs, fill: "backwards" } as const;
  const motions = Array.from({ length: SLOTS }).flatMap((_, slot) =>
    KINDS.map((kind) => {
      const particle = layer.appendChild(ownerDocument.createElement("span"));
      particle.style.setProperty("--side", `${kind.sizePx}px`);
      particle.animate(colorFrames(particleColor(emoji, slot, kind), slot, kind), timing);
      return particle.animate(motionFrames(offsetWidth / 2, offsetHeight / 2, slot, kind), timing);
    }),
  );

  const remove = () => {
    for (const animation of layer.getAnimations({ subtree: true })) animation.cancel();
    layer.remove();
  };
  // Cancelling rejects these promises, so both outcomes lead to `remove`. A second run finds no
  // animations and an already detached layer, and does nothing.
  Promise.all(motions.map(({ finished }) => finished)).then(remove, remove);
  return remove;
}

function particleColor(emoji: string, slot: number, { lighter }: Kind): string {
  const tint = emojiTint(emoji);
  if (!tint) return COLORS.secondary;
  const hue = tint.hue + (HUE_SHIFTS_DEG[slot % HUE_SHIFTS_DEG.length] ?? 0);
  return `hsl(${hue} ${tint.saturation * 100}% ${(tint.lightness + lighter) * 100}%)`;
}

function colorFrames(color: string, slot: number, { twinkles }: Kind): Keyframe[] {
  const at = (ms: number, strength: number) => ({
    offset: ms / TOTAL_MS,
    backgroundColor: `color-mix(in srgb, ${color} ${strength}%, transparent)`,
  });
  // Slot 2 dims at 380 + 2 × 55 = 490 ms and is back at full strength at 600 ms. The latest
  // twinkle, in slot 3, ends at 655 ms, so the offsets stay in ascending order below 1.
  const twinkleMs = TWINKLE.firstMs + (slot % 4) * TWINKLE.stepMs;
  const twinkle = twinkles ? [at(twinkleMs, 35), at(twinkleMs + TWINKLE.spanMs, 100)] : [];
  return [at(0, 0), at(FULL_STRENGTH_MS, 100), ...twinkle, at(TOTAL_MS, 0)];
}

function motionFrames(halfWidth: number, halfHeight: number, slot: number, kind: Kind): Keyframe[] {
  // Subtracting a quarter turn makes slot 0 point straight up. Slots lie 40 degrees apart, so a
  // turn of 0.5 adds 20.
  const angle = ((slot + kind.turn) / SLOTS - 0.25) * 2 * Math.PI;
  const at = (outPx: number, scale: number) => ({
    translate: `${Math.cos(angle) * (halfWidth + outPx)}px ${Math.sin(angle) * (halfHeight + outPx)}px`,
    scale,
  });
  return [
    { ...at(-kind.sizePx, 0.6), easing: EASINGS.settle },
    { ...at(kind.reachPx, 1), offset: 0.6 },
    at(kind.reachPx + 2, 0.2),
  ];
}
