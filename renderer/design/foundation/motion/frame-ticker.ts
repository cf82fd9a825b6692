import { oncePer } from "@/renderer/platform/state/once-per";
import { watchVisibility } from "./watch-visibility";

export type FrameTicker = Readonly<{
  /** Draws at once and then on every frame. With `always`, also while the page lacks the focus. */
  run(options?: Readonly<{ always?: boolean }>): void;
  /** For good. */
  stop(): void;
}>;

/** The clock of all drawings, whichever window they are in. */
export function nowSeconds(): number {
  return performance.now() / 1000;
}

/** Calls `draw` once a frame while the element can be seen, until it returns false. */
export function createFrameTicker(draw: (time: number) => boolean, element: Element): FrameTicker {
  const loop = frameLoopOf(element.ownerDocument.defaultView ?? window);
  const watch = watchVisibility(element, reconsider);
  let state: "idle" | "running" | "stopped" = "idle";
  let needsFocus = true;

  return {
    run({ always = false } = {}) {
      if (state === "stopped") return;
      state = "running";
      needsFocus = !always;
      reconsider();
    },
    stop() {
      state = "stopped";
      watch.stop();
      removeTick(loop, tick);
    },
  };

  function reconsider(): void {
    if (state === "running" && (needsFocus ? watch.isWatched() : watch.shows())) {
      addTick(loop, tick);
      tick(nowSeconds());
    } else {
      removeTick(loop, tick);
    }
  }

  function tick(time: number): void {
    let goesOn = false;
    try {
      goesOn = draw(time);
    } catch (error) {
      // One broken drawing must not freeze the others of its window.
      reportError(error);
    }
    if (goesOn) return;
    if (state === "running") state = "idle";
    removeTick(loop, tick);
  }
}

type Tick = (time: number) => void;

/**
 * One frame request for all ticks of a window, and none while it has no tick. It has no functions of its own: they
 * could keep the scope of the drawing that was first to need the loop for as long as the window lives.
 */
type FrameLoop = { readonly view: Window; readonly ticks: Set<Tick>; request: number | undefined };

const frameLoopOf = /* @__PURE__ */ oncePer(
  (view: Window): FrameLoop => ({ view, ticks: new Set(), request: undefined }),
);

function addTick(loop: FrameLoop, tick: Tick): void {
  loop.ticks.add(tick);
  requestFrame(loop);
}

function removeTick(loop: FrameLoop, tick: Tick): void {
  loop.ticks.delete(tick);
  if (loop.ticks.size > 0 || loop.request === undefined) return;
  loop.view.cancelAnimationFrame(loop.request);
  loop.request = undefined;
}

function requestFrame(loop: FrameLoop): void {
  const { view, ticks } = loop;
  loop.request ??= view.requestAnimationFrame((timestamp) => {
    loop.request = undefined;
    const time = (timestamp + view.performance.timeOrigin - performance.timeOrigin) / 1000;
    for (const tick of ticks) tick(time);
    if (ticks.size > 0) requestFrame(loop);
  });
}
