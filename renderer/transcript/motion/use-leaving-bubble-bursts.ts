import { type RefObject, useEffect, useLayoutEffect, useState } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import {
  type BubblePop,
  popBubbles,
  prepareBubblePop,
} from "@/renderer/design/foundation/motion/pop-bubbles";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import { isMessageRow, rowSide, type TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { bubbleShapesOf } from "./bubble-shapes";
import type { Departures } from "./departures";

/** Answers whether the row bursts. If so, `onBurst` is called when it should vanish. */
export type PopRow = (
  row: TranscriptRow,
  content: HTMLElement,
  isCompact: boolean,
  onBurst: () => void,
) => boolean;

/** Lets the messages that a person removes burst into soap bubbles, which fly in `layer`. */
export function useLeavingBubbleBursts(
  layer: RefObject<HTMLElement | null>,
  rows: readonly TranscriptRow[],
  departures: Departures | undefined,
): PopRow {
  const [bursts] = useState(() => new Map<string, BubblePop>());

  const canBurst = !useReducedMotion() && departures !== undefined;

  useEffect(() => {
    // Without it rows fade, and the next chat that opens tries again.
    if (canBurst)
      void whenPageRests()
        .then(prepareBubblePop)
        .catch(() => {});
  }, [canBurst]);

  // A message comes back when the service refuses to delete it.
  useLayoutEffect(() => {
    if (bursts.size === 0) return;
    for (const { key } of rows) {
      bursts.get(key)?.cancel();
      bursts.delete(key);
    }
  }, [bursts, rows]);

  useLayoutEffect(
    () => () => {
      for (const burst of bursts.values()) burst.cancel();
      bursts.clear();
    },
    [bursts],
  );

  return useStableCallback((row, content, isCompact, onBurst) => {
    if (!layer.current || !isMessageRow(row) || !departures?.pops(row) || bursts.has(row.key)) return false;
    const side = rowSide(row.sender, isCompact) === "own" ? 1 : -1;
    const burst = popBubbles({
      layer: layer.current,
      shapes: bubbleShapesOf(content, layer.current),
      sources: [content],
      direction: side * inlineDirectionSign(content),
      onBurst,
      onDone: () => bursts.delete(row.key),
    });
    if (burst) bursts.set(row.key, burst);
    return burst !== undefined;
  });
}
