/**
 * The second press of a double click is for the view that the first one met. On what has come in since, it would select
 * words or use a control that the person hasn't seen yet. `views` holds one child a view. This is a ref for it.
 * With `parts`, a selector, what it matches counts as a view of its own, for buttons that take each other's place.
 */
export function dropStrayPresses(views: HTMLElement | null, parts?: string): (() => void) | undefined {
  if (!views) return undefined;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let pressed: Element | undefined;

  const dropStray = (event: MouseEvent) => {
    const target = event.target as Element;
    const child = [...views.children].find((each) => each.contains(target));
    const view = (child && parts && target.closest(parts)) || child;
    if (event.type === "mousedown" && event.detail < 2) pressed = view;
    if (event.detail < 2 || view === pressed) return;
    event.preventDefault();
    event.stopPropagation();
  };

  // Beside a view that is shorter than the last one, a press would select all of it.
  views.ownerDocument.addEventListener("mousedown", dropStray, options);
  views.ownerDocument.addEventListener("click", dropStray, options);
  return () => listening.abort();
}

const DOUBLE_PRESS_MS = 500;

/**
 * An Enter that is pressed twice is for the dialog that it closes, too. In the field behind that it would send what
 * somebody has only begun to write. This is a ref for the dialog's layer.
 */
export function dropStrayEnter(layer: HTMLElement | null): void {
  if (!layer) return;
  const listening = new AbortController();
  let pressedAt = Number.NEGATIVE_INFINITY;
  const dropStray = (event: KeyboardEvent) => {
    const { key, target } = event;
    const isSecond = key === "Enter" && performance.now() - pressedAt < DOUBLE_PRESS_MS;
    if (layer.contains(target as Element)) {
      pressedAt = key === "Enter" ? performance.now() : Number.NEGATIVE_INFINITY;
    } else if (isSecond && (target as Element).matches(":read-write")) {
      event.preventDefault();
      event.stopPropagation();
    } else {
      // Whoever has written since means the next one.
      pressedAt = Number.NEGATIVE_INFINITY;
      // Only now: the second one may come when the layer has gone.
      if (!layer.isConnected) listening.abort();
    }
  };
  layer.ownerDocument.addEventListener("keydown", dropStray, { capture: true, signal: listening.signal });
}

/** Both, for what covers the page. */
export function dropStraysOfDialog(layer: HTMLElement | null): (() => void) | undefined {
  dropStrayEnter(layer);
  return dropStrayPresses(layer);
}
