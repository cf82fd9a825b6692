import { type RefObject, useEffect } from "react";

/**
 * The second press of a double click is for the view that the first one met. On a view that has come in since, it
 * would select a word or use a control that the person hasn't seen yet. `viewsRef` holds one child a view.
 */
export function useStrayPresses(viewsRef: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const views = viewsRef.current;
    if (!views) return;
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };
    let pressed: Element | undefined;

    const dropStray = (event: MouseEvent) => {
      const view = [...views.children].find((each) => each.contains(event.target as Node));
      if (event.type === "mousedown" && event.detail < 2) pressed = view;
      if (event.detail < 2 || view === pressed) return;
      event.preventDefault();
      event.stopPropagation();
    };

    // Pages are declared anywhere, and React would tell of their events there.
    views.addEventListener("mousedown", dropStray, options);
    views.addEventListener("click", dropStray, options);
    return () => listening.abort();
  }, [viewsRef]);
}
