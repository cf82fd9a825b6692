/*
 * Ties one bubble sizer to a bubble's elements and drives it from three causes: offered typing
 * dots, streaming growth and a changed text. The caller attaches the returned refs and can call
 * `resize` for other changes. Effects run in the order written, so the sizer must be created first
 * for the later ones to find it on mount.
 */
import { use, useCallback, useLayoutEffect, useRef, useState } from "react";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";
import { fadeInLate, playThrough } from "@/renderer/transcript/motion/row-animations";
import { RowBoxContext } from "@/renderer/transcript/motion/row-contexts";
import { type BubbleSizer, createBubbleSizer } from "./bubble-sizer";

type Inputs = Readonly<{ takesDots: boolean; grows: boolean; written: string | undefined }>;

/** Grows a bubble out of the typing dots, with its streaming text, and to the size of an edit. */
export function useBubbleMotion({ takesDots, grows, written }: Inputs) {
  const bubbleRef = useRef<HTMLDivElement>(null);
  const contentsRef = useRef<HTMLDivElement>(null);
  const dotsRef = useRef<HTMLDivElement>(null);
  const sizer = useRef<BubbleSizer>(undefined);

  useLayoutEffect(() => {
    if (!bubbleRef.current || !contentsRef.current) return;
    sizer.current = createBubbleSizer(bubbleRef.current, contentsRef.current);
    return sizer.current.dispose;
  }, []);

  useLayoutEffect(() => sizer.current?.setFollowing(grows), [grows]);

  const row = use(RowBoxContext);
  // Asked once, on mount; a later change of `takesDots` has no effect.
  const [dots, setDots] = useState(() => (takesDots ? row?.offeredDots() : undefined));
  useLayoutEffect(() => {
    const [contents, overlay] = [contentsRef.current, dotsRef.current];
    if (!dots || !contents || !overlay) return;
    row?.claimDots();
    sizer.current?.glide(dots);
    // The forward fill holds the dots invisible after their fade, until both animations are
    // through and the state is cleared.
    const fadeOut = overlay.animate(
      { opacity: [1, 0] },
      { duration: readDurationMs(overlay, DURATIONS.fast), fill: "forwards" },
    );
    return playThrough([fadeOut, fadeInLate(contents)], () => setDots(undefined));
  }, [dots, row]);

  const lastWritten = useRef(written);
  useLayoutEffect(() => {
    // A text that appears or disappears is no edit; only one string replaced by a different one
    // is.
    const isEdit =
      written !== undefined && lastWritten.current !== undefined && written !== lastWritten.current;
    // Stored before the early return, or the first text to arrive would never be remembered and
    // later edits would go unnoticed.
    lastWritten.current = written;
    if (!isEdit || !contentsRef.current) return;
    sizer.current?.glide();
    return playThrough([fadeInLate(contentsRef.current)]);
  }, [written]);

  const resize = useCallback(() => sizer.current?.glide(), []);
  return { bubbleRef, contentsRef, dotsRef, dots, resize };
}
