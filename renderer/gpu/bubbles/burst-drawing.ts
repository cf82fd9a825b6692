import { d } from "typegpu";
import { Bubble, BubbleState, Frame, Step, sceneLayout, simulationLayout } from "./bubble-records";
import type { BubbleRenderer } from "./bubble-renderer";
import { CORNERS } from "./bubble-scene";
import type { Rect } from "./bubble-shape";
import type { BurstLayout } from "./burst-layout";

export type BurstDrawing = Readonly<{
  /** Lies over the layout's stage, in whatever it is put. */
  canvas: HTMLCanvasElement;
  /** Simulates up to that many seconds after the burst's begin, and draws. Time only goes on. */
  draw(elapsed: number): void;
  dispose(): void;
}>;

const STEP_SECONDS = 1 / 120;
const MAX_STEPS_PER_FRAME = 8;
const MAX_CANVAS_PIXELS = 900_000;

export function createBurstDrawing(
  { root, format, simulation, scene, filmView, filmSampler }: BubbleRenderer,
  layout: BurstLayout,
): BurstDrawing {
  const { stage, count, end } = layout;
  const canvas = createBurstCanvas(stage);
  const context = root.configureContext({ canvas, format, alphaMode: "premultiplied" });

  const bubbles = root.createBuffer(d.arrayOf(Bubble, count)).$usage("storage");
  const makeStates = () => root.createBuffer(d.arrayOf(BubbleState, count)).$usage("storage");
  const [even, odd] = [makeStates(), makeStates()];
  const step = root.createBuffer(Step).$usage("uniform");
  const frame = root.createBuffer(Frame).$usage("uniform");
  bubbles.write(layout.bubbles.buffer);
  for (const states of [even, odd]) states.write(layout.states.buffer);

  const bindLatest = (latest: typeof even, next: typeof even) => ({
    simulation: root.createBindGroup(simulationLayout, { step, bubbles, previous: latest, next }),
    scene: root.createBindGroup(sceneLayout, {
      frame,
      bubbles,
      states: latest,
      film: filmView,
      filmSampler,
    }),
  });
  // A step reads the latest states and writes the other ones, which then are the latest.
  let [latest, other] = [bindLatest(even, odd), bindLatest(odd, even)];
  let simulated = 0;

  function simulateUntil(elapsed: number) {
    let steps = 0;
    while (simulated + STEP_SECONDS <= elapsed && simulated < end && steps < MAX_STEPS_PER_FRAME) {
      simulated += STEP_SECONDS;
      steps++;
      // Each is handed over at once, so that it reads its own time.
      step.write({ time: simulated, dt: STEP_SECONDS, count });
      simulation.with(latest.simulation).dispatchWorkgroups(1);
      [latest, other] = [other, latest];
    }
    // Late frames slow the bubbles down. To catch up would make the next frame late, too.
    if (steps === MAX_STEPS_PER_FRAME) simulated = elapsed;
  }

  return {
    canvas,
    draw(elapsed) {
      simulateUntil(elapsed);
      frame.write({ stage: d.vec2f(stage.width, stage.height), elapsed });
      scene
        .with(latest.scene)
        .withColorAttachment({ view: context, clearValue: [0, 0, 0, 0] })
        .draw(CORNERS, count);
    },
    dispose() {
      canvas.remove();
      context.unconfigure();
      for (const buffer of [bubbles, even, odd, step, frame]) buffer.destroy();
    },
  };
}

function createBurstCanvas({ x, y, width, height }: Rect): HTMLCanvasElement {
  const canvas = document.createElement("canvas");
  const scale = Math.min(devicePixelRatio, Math.sqrt(MAX_CANVAS_PIXELS / (width * height)));
  canvas.width = Math.max(1, Math.round(width * scale));
  canvas.height = Math.max(1, Math.round(height * scale));
  canvas.ariaHidden = "true";
  Object.assign(canvas.style, {
    position: "absolute",
    left: `${x}px`,
    top: `${y}px`,
    width: `${width}px`,
    height: `${height}px`,
    pointerEvents: "none",
  });
  return canvas;
}
