import { useEffect, useRef, useState } from "react";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";
import { percentFormat } from "@/renderer/platform/localization/formats";

/** A share of 1 that counts its way to a new value, in whole percent. */
export function AnimatedPercent({ value }: Readonly<{ value: number }>) {
  const [shown, setShown] = useState(value);
  const text = useRef<HTMLSpanElement>(null);
  const current = useRef(value);

  useEffect(() => {
    const from = current.current;
    const durationMs = text.current ? readDurationMs(text.current, DURATIONS.move) : 0;
    const show = (next: number) => {
      current.current = next;
      setShown(next);
    };
    if (durationMs === 0 || from === value) {
      show(value);
      return;
    }
    const startedAt = performance.now();
    let frame = requestAnimationFrame(count);
    function count(now: number): void {
      const progress = Math.min(1, Math.max(0, now - startedAt) / durationMs);
      show(from + (value - from) * (1 - (1 - progress) ** 3));
      if (progress < 1) frame = requestAnimationFrame(count);
    }
    return () => cancelAnimationFrame(frame);
  }, [value]);

  return <span ref={text}>{percentFormat().format(shown)}</span>;
}
