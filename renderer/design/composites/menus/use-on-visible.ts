import { type RefObject, useEffect, useEffectEvent, useRef } from "react";

/** Calls back when the element is first seen, and each time it comes back into view. */
export function useOnVisible<Watched extends Element>(
  onVisible: (() => void) | undefined,
): RefObject<Watched | null> {
  const ref = useRef<Watched>(null);
  const report = useEffectEvent(() => onVisible?.());
  const watches = onVisible !== undefined;

  useEffect(() => {
    if (!watches || !ref.current) return;
    const observer = new IntersectionObserver((entries) => {
      if (entries.some((entry) => entry.isIntersecting)) report();
    });
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, [watches]);

  return ref;
}
