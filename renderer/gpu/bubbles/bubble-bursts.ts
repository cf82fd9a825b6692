/*
 * Keeps the one renderer that all bursts share and runs them from a single frame loop. `prepare`
 * opens the renderer ahead of time; `pop` answers synchronously, so it can only burst with a
 * renderer that is already there. Each burst stays in `running` until its own callback removes it,
 * and the loop asks for frames only while that set has members. When the device is lost, the
 * renderer is dropped and the running bursts are finished.
 */
import { createLogger } from "@/packages/log/logger";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { type BubbleRenderer, prepareRenderer } from "./bubble-renderer";
import { createBurstDrawing } from "./burst-drawing";
import { layoutBurst } from "./burst-layout";
import { type BubblePopRequest, type RunningBurst, startBurst } from "./running-burst";

const log = /* @__PURE__ */ createLogger("bubbles");

const MAX_BURSTS = 4;

let renderer: BubbleRenderer | undefined;
let preparation: Promise<void> | undefined;
const running = new Set<RunningBurst>();
let isFrameRequested = false;

/** Resolves once bubbles can burst, or can't: on a page without a graphics card they never do. */
export function prepare(): Promise<void> {
  if (renderer) return Promise.resolve();
  preparation ??= openRenderer()
    .catch((error) => log.warning("The bubbles could not be prepared; rows fade.", { error }))
    .finally(() => {
      // Cleared on success and failure alike, so that a call after a failed attempt or a lost
      // device starts afresh.
      preparation = undefined;
    });
  return preparation;
}

/** Bursts leaving chat bubbles into soap bubbles. Nothing when it can't do so at once. */
export function pop(request: BubblePopRequest, easing: string): Readonly<{ cancel(): void }> | undefined {
  // This helps a later request only: the renderer can't arrive before the next line.
  if (!renderer) void prepare();
  if (!renderer || running.size >= MAX_BURSTS) return undefined;
  const { layer, shapes, direction } = request;
  const layout = layoutBurst(shapes, direction, { width: layer.clientWidth, height: layer.clientHeight });
  if (!layout) return undefined;

  const drawing = createBurstDrawing(renderer, layout);
  // The callback reads `burst`, so it may run only after `startBurst` has returned.
  const burst = startBurst(request, drawing, layout.swell, easing, () => running.delete(burst));
  running.add(burst);
  requestFrame();
  return { cancel: burst.stop };
}

async function openRenderer(): Promise<void> {
  const root = await gpuRoot();
  if (!root) return;
  const prepared = await prepareRenderer(root);
  renderer = prepared;
  void root.device.lost.then(() => {
    if (renderer === prepared) renderer = undefined;
    for (const burst of [...running]) burst.finish();
  });
}

function requestFrame(): void {
  if (isFrameRequested) return;
  isFrameRequested = true;
  requestAnimationFrame(drawBursts);
}

function drawBursts(now: number): void {
  // Reset before drawing, so that a burst started meanwhile can ask for the next frame.
  isFrameRequested = false;
  for (const burst of [...running]) burst.draw(now);
  if (running.size > 0) requestFrame();
}
