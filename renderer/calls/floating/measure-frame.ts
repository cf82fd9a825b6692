import type { CallWindowClickArea, CallWindowSize } from "@/packages/desktop-contract/call-window";

export type SurfaceShape = Readonly<{ width: number; height: number; borderRadius: string }>;

type Listeners = Readonly<{
  onFit(size: CallWindowSize): void;
  onShape(shape: SurfaceShape): void;
  onClickArea(area: CallWindowClickArea): void;
}>;

/** Tells how large the frame is and where its surface lies, at first and whenever that changes. Returns the end of it. */
export function measureFrame(frame: HTMLElement, surface: HTMLElement, listeners: Listeners): () => void {
  const view = frame.ownerDocument.defaultView ?? window;
  const { body } = view.document;
  let toldArea: string | undefined;

  const tellClickArea = () => {
    // A press beside an open menu closes it, and so belongs to the window.
    const area = body.querySelector("[role=menu]") ? null : clickAreaOf(surface);
    const text = JSON.stringify(area);
    if (text === toldArea) return;
    toldArea = text;
    listeners.onClickArea(area);
  };

  // The window's own, since the page's rests while the page is hidden.
  const sizes = new view.ResizeObserver((entries) => {
    for (const { target } of entries) {
      if (target === surface) listeners.onShape(shapeOf(surface));
      else {
        pinToCorner(frame, view);
        const { width, height } = frame.getBoundingClientRect();
        listeners.onFit({ width: Math.ceil(width), height: Math.ceil(height) });
      }
    }
    tellClickArea();
  });
  const elements = new view.MutationObserver(tellClickArea);

  sizes.observe(frame, { box: "border-box" });
  sizes.observe(surface, { box: "border-box" });
  elements.observe(body, { childList: true, subtree: true });
  view.addEventListener("resize", tellClickArea);
  tellClickArea();
  return () => {
    sizes.disconnect();
    elements.disconnect();
    view.removeEventListener("resize", tellClickArea);
  };
}

export function shapeOf(surface: HTMLElement): SurfaceShape {
  const { width, height } = surface.getBoundingClientRect();
  return { width, height, borderRadius: getComputedStyle(surface).borderRadius };
}

/** The host takes whole pixels only. */
function clickAreaOf(surface: HTMLElement): CallWindowClickArea {
  const { left, top, right, bottom } = surface.getBoundingClientRect();
  const [x, y] = [Math.round(left), Math.round(top)];
  return { x, y, width: Math.round(right) - x, height: Math.round(bottom) - y };
}

/**
 * The host keeps that corner of the window in place which lies nearest to one of the screen's. What is drawn stays there,
 * too, while the window follows a moment later.
 */
function pinToCorner(
  frame: HTMLElement,
  { screen, screenX, screenY, outerWidth, outerHeight }: Window,
): void {
  const { availLeft = 0, availTop = 0, availWidth, availHeight } = screen as Screen & Partial<Corner>;
  frame.toggleAttribute("data-right", screenX + outerWidth / 2 > availLeft + availWidth / 2);
  frame.toggleAttribute("data-low", screenY + outerHeight / 2 > availTop + availHeight / 2);
}

/** Of the part of the screen that windows may take. The types don't know it. */
type Corner = Readonly<{ availLeft: number; availTop: number }>;
