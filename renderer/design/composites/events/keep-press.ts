import { isStill } from "./is-still";

const BUTTONS = "a, button, [role=option]";

/**
 * What moves by itself, as a list after the wheel or a call's buttons while somebody joins, takes a button away from under a
 * press, whose click then comes to the whole alone. It is for the button on which the press began. As a `ref`, or in an effect.
 */
export function keepPress(whole: HTMLElement | null): (() => void) | undefined {
  if (!whole) return undefined;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let begun: PointerEvent | undefined;
  let button: Element | null = null;
  whole.addEventListener(
    "pointerdown",
    (event) => {
      begun = event;
      button = (event.target as Element).closest(BUTTONS);
    },
    options,
  );
  whole.addEventListener(
    "click",
    (event) => {
      const hasSlidAway = event.detail > 0 && !(event.target as Element).closest(BUTTONS);
      if (!hasSlidAway || !begun || !button || !isStill(begun, event)) return;
      // What has gone by now, or is going, takes no press.
      if (!button.isConnected || button.closest("[inert]")) return;
      event.stopPropagation();
      button.dispatchEvent(new MouseEvent("click", event));
    },
    options,
  );
  return () => listening.abort();
}
