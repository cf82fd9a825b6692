import { EasedLevel } from "@/renderer/design/composites/sound-level/eased-level";
import {
  createFrameTicker,
  type FrameTicker,
  nowSeconds,
} from "@/renderer/design/foundation/motion/frame-ticker";
import { type ElementSize, watchSize } from "@/renderer/gpu/kit/watch-size";
import { type OrbLook, orbMaterialFrame } from "./orb-material-frame";
import { sharedOrbDrawing } from "./shared-orb-drawing";

type OrbState = Readonly<{
  look: OrbLook;
  /** In CSS pixels. */
  size: number;
  isMoving: boolean;
  isWarm: boolean;
  /** Also while the window lacks the focus. */
  movesUnwatched: boolean;
  isReduced: boolean;
}>;

export type LiveOrbCanvas = Readonly<{ update(state: OrbState): void; dispose(): void }>;

/** A little less than the time of two frames at 60 a second. Light this soft needs no more. */
const SHORTEST_FRAME = 22 / 750;

/** Shows the canvas while its orb moves, and until it has settled. Below it lies the picture of the orb at rest. */
export function createLiveOrbCanvas(canvas: HTMLCanvasElement): LiveOrbCanvas {
  let state: OrbState | undefined;
  let motion = new EasedLevel();
  let warmth = new EasedLevel();
  let pixels: ElementSize | undefined;
  let isLive = false;
  let drawnAt = Number.NEGATIVE_INFINITY;
  let ticker: FrameTicker | undefined;
  let stopWatchingSize: (() => void) | undefined;

  return {
    update(next) {
      const now = nowSeconds();
      const target = next.isMoving ? 1 : 0;
      motion = state ? motion.changing(target, now) : new EasedLevel(target);
      if (next.isWarm && warmth.target === 0) {
        warmth = new EasedLevel(1);
        drawAnew();
      } else if (!next.isWarm) {
        warmth = warmth.changing(0, now);
      }
      if (next.size !== state?.size || next.look !== state.look) drawAnew();
      state = next;
      // Most orbs never move, and have nothing to watch for.
      if (!ticker && isAnimating(now)) watch();
      ticker?.run({ always: next.movesUnwatched || !next.isMoving });
    },
    dispose() {
      ticker?.stop();
      stopWatchingSize?.();
    },
  };

  function watch(): void {
    ticker = createFrameTicker((time) => {
      render(time);
      return (isAnimating(time) || isLive) && sharedOrbDrawing().canDraw();
    }, canvas);
    stopWatchingSize = watchSize(canvas, (size) => {
      pixels = size;
      drawAnew();
    });
  }

  function render(time: number): void {
    if (!state || !isAnimating(time) || !sharedOrbDrawing().canDraw()) {
      showLive(false);
      return;
    }
    const context = time - drawnAt >= SHORTEST_FRAME && canvas.getContext("2d");
    if (!context) return;
    fitPixels(state.size);
    if (!sharedOrbDrawing().draw(context, orbMaterialFrame(state.look, motion, time, warmth))) return;
    drawnAt = time;
    showLive(true);
  }

  function showLive(shows: boolean): void {
    isLive = shows;
    canvas.toggleAttribute("data-live", shows);
  }

  function fitPixels(size: number): void {
    const ratio = canvas.ownerDocument.defaultView?.devicePixelRatio ?? 1;
    const width = pixels?.pixelWidth || Math.round(size * ratio) || 1;
    const height = pixels?.pixelHeight || Math.round(size * ratio) || 1;
    // Even the same value would empty it.
    if (canvas.width !== width) canvas.width = width;
    if (canvas.height !== height) canvas.height = height;
  }

  function isAnimating(time: number): boolean {
    return !state?.isReduced && (motion.target > 0 || !motion.isSettled(time));
  }

  function drawAnew(): void {
    drawnAt = Number.NEGATIVE_INFINITY;
  }
}
