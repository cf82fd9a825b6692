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
      loop.remove(tick);
    },
  };

  function reconsider(): void {
    if (state === "running" && (needsFocus ? watch.isWatched() : watch.shows())) {
      loop.add(tick);
      tick(nowSeconds());
    } else {
      loop.remove(tick);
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
    loop.remove(tick);
  }
}

type Tick = (time: number) => void;
type FrameLoop = Readonly<{ add(tick: Tick): void; remove(tick: Tick): void }>;

const loops = new WeakMap<Window, FrameLoop>();

function frameLoopOf(view: Window): FrameLoop {
  const loop = loops.get(view) ?? createFrameLoop(view);
  loops.set(view, loop);
  return loop;
}

/** One frame request for all ticks of a window, and none while it has no tick. */
function createFrameLoop(view: Window): FrameLoop {
  const ticks = new Set<Tick>();
  let request: number | undefined;

  const onFrame = (timestamp: number) => {
    request = undefined;
    const time = (timestamp + view.performance.timeOrigin - performance.timeOrigin) / 1000;
    for (const tick of ticks) tick(time);
    if (ticks.size > 0) request ??= view.requestAnimationFrame(onFrame);
  };

  return {
    add(tick) {
      ticks.add(tick);
      request ??= view.requestAnimationFrame(onFrame);
    },
    remove(tick) {
      ticks.delete(tick);
      if (ticks.size > 0 || request === undefined) return;
      view.cancelAnimationFrame(request);
      request = undefined;
    },
  };
}
