/*
 * Delays a dismissal until the leaving strip has had time to move away. Calling `leave` sets the
 * state, which starts a timer in the effect, and the timer or the effect's cleanup then dismisses.
 */
import { type RefObject, useEffect, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";

/** Lets the strip leave before it is dismissed. A strip that goes away earlier is dismissed then. */
export function useDismissAfterLeave(
  strip: RefObject<HTMLElement | null>,
  onDismiss: (() => void) | undefined,
) {
  const [isLeaving, setLeaving] = useState(false);
  const dismiss = useStableCallback(() => onDismiss?.());

  useEffect(() => {
    if (!isLeaving) return;
    // After the timer has fired, the cleanup still runs `finish`, and this flag keeps it from
    // dismissing again.
    let isDismissed = false;
    const finish = () => {
      if (!isDismissed) dismiss();
      isDismissed = true;
    };
    // Without an element there is nothing to wait for, so the delay is 0.
    const timer = setTimeout(finish, strip.current ? readDurationMs(strip.current, DURATIONS.fast) : 0);
    return () => {
      clearTimeout(timer);
      finish();
    };
  }, [strip, isLeaving, dismiss]);

  return { isLeaving, leave: () => setLeaving(true) };
}
