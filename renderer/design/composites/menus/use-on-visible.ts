import { type RefObject, useEffect, useEffectEvent, useRef } from "react";
import { watchInView } from "@/renderer/design/foundation/hooks/use-in-view";

/** Calls back when the element is first seen, and each time it comes back into view. */
export function useOnVisible<Watched extends Element>(
  onVisible: (() => void) | undefined,
): RefObject<Watched | null> {
  const ref = useRef<Watched>(null);
  const report = useEffectEvent(() => onVisible?.());
  const watches = onVisible !== undefined;

  useEffect(() => {
    if (!watches || !ref.current) return;
    return watchInView(ref.current, (isInView) => {
      if (isInView) report();
    });
  }, [watches]);

  return ref;
}
