import type { BubbleShape } from "./bubble-shape";
import type { BurstDrawing } from "./burst-drawing";
import { BURST_TIMES, type Swell } from "./seed-bubbles";

export type BubblePopRequest = Readonly<{
  /** Holds the burst's canvas, and bounds it. */
  layer: HTMLElement;
  /** The outlines of the leaving chat bubbles, in the layer's pixels. */
  shapes: readonly BubbleShape[];
  /** What swells before it bursts. */
  sources: readonly HTMLElement[];
  /** 1 where the soap bubbles drift to the right, and -1 to the left. */
  direction: number;
  /** The soap bubbles are there, and the chat bubbles should go. */
  onBurst(): void;
  onDone(): void;
}>;

export type RunningBurst = Readonly<{
  /** Takes the time of an animation frame. */
  draw(now: number): void;
  /** Leaves nothing behind, and calls nobody. */
  stop(): void;
  /** Ends it for those who wait for its calls. */
  finish(): void;
}>;

/** Lasts from its first frame on. `easing` is that of the swelling. */
export function startBurst(
  { layer, sources, onBurst, onDone }: BubblePopRequest,
  drawing: BurstDrawing,
  swell: Swell,
  easing: string,
  onStop: () => void,
): RunningBurst {
  let start: number | undefined;
  let swelling: readonly Animation[] = [];
  let hasBurst = false;
  let isStopped = false;
  layer.append(drawing.canvas);

  function stop() {
    if (isStopped) return;
    isStopped = true;
    onStop();
    for (const animation of swelling) animation.cancel();
    drawing.dispose();
  }

  function finish() {
    if (isStopped) return;
    stop();
    if (!hasBurst) onBurst();
    onDone();
  }

  return {
    stop,
    finish,
    draw(now) {
      if (!drawing.canvas.isConnected || document.hidden) return finish();
      if (start === undefined) {
        start = now;
        swelling = swellSources(sources, layer, swell, easing);
      }
      const elapsed = (now - start) / 1000;
      if (elapsed >= BURST_TIMES.duration) return finish();
      drawing.draw(elapsed);
      if (hasBurst || elapsed < BURST_TIMES.burst) return;
      hasBurst = true;
      onBurst();
    },
  };
}

function swellSources(
  sources: readonly HTMLElement[],
  layer: HTMLElement,
  swell: Swell,
  easing: string,
): Animation[] {
  const around = layer.getBoundingClientRect();
  return sources.map((source) => {
    const own = source.getBoundingClientRect();
    const x = swell.originX + around.left - own.left;
    const y = swell.originY + around.top - own.top;
    const transformOrigin = `${x}px ${y}px`;
    return source.animate(
      { scale: ["1", `${swell.x} ${swell.y}`], transformOrigin: [transformOrigin, transformOrigin] },
      { duration: 1000 * BURST_TIMES.burst, easing, fill: "forwards" },
    );
  });
}
