/*
 * Builds and starts the animations that take a side panel's card between its tile and its full
 * place. The glass changes its box while the content only fades and blurs, and the caller gets the
 * running animations back. An empty array means that no motion was wanted.
 */
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { BLURS, DURATIONS, EASINGS, SCALES } from "@/renderer/design/foundation/tokens/tokens";

type Layers = Readonly<{
  card: HTMLElement;
  glass: HTMLElement;
  content: HTMLElement;
  /** The list item that the card belongs to. */
  tile: Element | undefined;
}>;

const CLEAR = { opacity: 1, filter: "blur(0px)" };
const BLURRED = { opacity: 0, filter: BLURS.glass };

/** Grows the card out of its tile, or shrinks it back in. Only the empty glass changes its size. */
export function morphSidePanel(layers: Layers, opens: boolean): readonly Animation[] {
  const { card, glass, content } = layers;
  const enterMs = readDurationMs(card, DURATIONS.enter);
  const fastMs = readDurationMs(card, DURATIONS.fast);
  // A duration of zero starts nothing, so the card simply stands where its styles put it.
  if (enterMs === 0) return [];
  const { away, here } = glassFrames(layers);
  const easing = EASINGS.settle;

  if (opens) {
    // The content waits `enterMs - fastMs`, so both end together, and `backwards` keeps it blurred
    // until then.
    return [
      glass.animate([away, { opacity: 1, offset: 0.3 }, here], { duration: enterMs, easing }),
      content.animate([BLURRED, CLEAR], {
        duration: fastMs,
        delay: enterMs - fastMs,
        easing,
        fill: "backwards",
      }),
    ];
  }
  const drawn = { contentVisibility: "visible" };
  // `forwards` holds the last frame once the time is up, until the caller cancels the animations.
  const leaving = { duration: fastMs, easing, fill: "forwards" } as const;
  return [
    card.animate([drawn, drawn], fastMs),
    content.animate([CLEAR, { ...BLURRED, offset: 0.5 }, BLURRED], leaving),
    glass.animate([here, away], leaving),
  ];
}

function glassFrames({ card, tile }: Layers): Readonly<{ away: Keyframe; here: Keyframe }> {
  if (!tile) return { away: { scale: SCALES.arrive, opacity: 0 }, here: { scale: 1, opacity: 1 } };
  // Boxes count from the card's corner: with the card at left 600, a tile at left 1000 gets
  // `400px`.
  const origin = card.getBoundingClientRect();
  const boxOf = ({ top, left, width, height }: DOMRect) => ({
    top: `${top - origin.top}px`,
    left: `${left - origin.left}px`,
    width: `${width}px`,
    height: `${height}px`,
  });
  return {
    away: { ...boxOf(tile.getBoundingClientRect()), opacity: 0 },
    here: { ...boxOf(origin), opacity: 1 },
  };
}
