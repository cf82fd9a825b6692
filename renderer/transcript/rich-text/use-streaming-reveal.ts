import { type RefObject, useLayoutEffect } from "react";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { BLURS, DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";

const REVEAL_SELECTOR = "[data-word], li, blockquote, div:has(> pre), hr, [data-mention], div:has(> table)";
const WORD_STAGGER_MAX_MS = 40;
const WORD_STAGGER_WINDOW_MS = 120;

/**
 * More than this within `RECENT_MS` is a text that catches up or outruns any reader. It shows at once: each
 * fade is a layer of its own, and as many would stall the page.
 */
const MAX_FADES = 40;
const RECENT_MS = 250;

const WORD_ARRIVES = { opacity: [0, 1], filter: [BLURS.soft, "none"] };
const BLOCK_ARRIVES = { opacity: [0, 1] };

/** Fades in what is added to the element from now on, word after word. */
export function useStreamingReveal(elementRef: RefObject<HTMLElement | null>, isOn: boolean): void {
  useLayoutEffect(() => {
    const container = elementRef.current;
    if (!isOn || !container) return;
    const reveal = createReveal(container);
    // An observer is told before the next paint, so nothing shows ahead of its fade.
    const observer = new MutationObserver((records) => reveal(addedElements(records)));
    observer.observe(container, { childList: true, subtree: true });
    return () => observer.disconnect();
  }, [elementRef, isOn]);
}

function createReveal(container: HTMLElement): (elements: readonly Element[]) => void {
  let timing: Readonly<{ duration: number; lead: number }> | undefined;
  let lastBatchEnd = 0;
  let recent: readonly Readonly<{ at: number; count: number }>[] = [];
  let fades: Animation[] = [];

  return (elements) => {
    if (elements.length === 0 || prefersReducedMotion()) return;
    const now = performance.now();
    recent = [...recent.filter(({ at }) => at > now - RECENT_MS), { at: now, count: elements.length }];
    fades = fades.filter(({ playState }) => playState === "running");
    if (recent.reduce((sum, { count }) => sum + count, 0) > MAX_FADES) {
      // The words before would otherwise be gaps in front of these.
      for (const fade of fades) fade.finish();
      return;
    }

    timing ??= {
      duration: readDurationMs(container, DURATIONS.enter),
      lead: readDurationMs(container, DURATIONS.fast),
    };
    const start = Math.max(now + timing.lead, lastBatchEnd);
    const roomMs = Math.max(0, now + timing.lead + WORD_STAGGER_WINDOW_MS - start);
    const step = Math.min(WORD_STAGGER_MAX_MS, roomMs / Math.max(1, elements.filter(isWord).length));

    lastBatchEnd = start;
    for (const element of elements) {
      const frames = isWord(element) ? WORD_ARRIVES : BLOCK_ARRIVES;
      const { duration } = timing;
      const delay = lastBatchEnd - now;
      fades.push(element.animate(frames, { duration, delay, easing: EASINGS.settle, fill: "backwards" }));
      if (isWord(element)) lastBatchEnd += step;
    }
  };
}

/** Each once, in the order of the document. */
function addedElements(records: readonly MutationRecord[]): Element[] {
  const added = records
    .flatMap((record) => [...record.addedNodes])
    .filter((node): node is Element => node.nodeType === Node.ELEMENT_NODE && node.isConnected)
    .flatMap((element) => [
      ...(element.matches(REVEAL_SELECTOR) ? [element] : []),
      ...element.querySelectorAll(REVEAL_SELECTOR),
    ]);
  if (added.length > MAX_FADES) return added;
  return [...new Set(added)].sort((a, b) =>
    a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1,
  );
}

function isWord(element: Element): boolean {
  return element.hasAttribute("data-word");
}
