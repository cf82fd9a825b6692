import { type RefObject, useEffect, useEffectEvent, useState } from "react";

/** React's own wheel handlers are passive. This one may prevent the scrolling. */
export function useWheelListener(ref: RefObject<HTMLElement | null>, onWheel: (event: WheelEvent) => void) {
  const [element, setElement] = useState<HTMLElement | null>(null);
  const handle = useEffectEvent(onWheel);
  // A ref doesn't tell when it gets another element, so every render looks.
  useEffect(() => setElement(ref.current));
  useEffect(() => {
    const listener = (event: WheelEvent) => handle(event);
    element?.addEventListener("wheel", listener, { passive: false });
    return () => element?.removeEventListener("wheel", listener);
  }, [element]);
}
