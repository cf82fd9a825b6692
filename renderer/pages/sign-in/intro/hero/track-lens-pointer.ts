import type { IntroLens, Point } from "./intro-lens";

type Sample = Point & Readonly<{ time: number }>;

type Tracked = Readonly<{ id: number; start: Sample }> & { samples: readonly Sample[]; isDragging: boolean };

export type LensPointer = Readonly<{
  /** Forgets a pointer that is down, without a word to the lens. */
  release(): void;
  detach(): void;
}>;

/** A press that moves less is a tap. */
const DRAG_PX = 10;
/** A throw is as fast as it was at its end. */
const SAMPLED_MS = 100;

/** Lets the person pull the lens, from anywhere on the page, and lift it with a tap. */
export function trackLensPointer(
  page: HTMLElement,
  lens: Pick<IntroLens, "dragChanged" | "dragEnded" | "dragCancelled" | "tapped">,
  onChange: () => void,
): LensPointer {
  let tracked: Tracked | undefined;

  function press(event: PointerEvent): void {
    if (tracked || event.button !== 0) return;
    const start = sampleOf(event);
    tracked = { id: event.pointerId, start, samples: [start], isDragging: false };
  }

  function move(event: PointerEvent): void {
    if (tracked?.id !== event.pointerId) return;
    const sample = sampleOf(event);
    tracked.samples = [...tracked.samples, sample].filter(({ time }) => sample.time - time <= SAMPLED_MS);
    const offset = { x: sample.x - tracked.start.x, y: sample.y - tracked.start.y };
    if (!tracked.isDragging) {
      if (Math.hypot(offset.x, offset.y) < DRAG_PX) return;
      tracked.isDragging = true;
      // The control under the pointer then takes its end for no press.
      page.setPointerCapture(event.pointerId);
    }
    lens.dragChanged(offset);
    onChange();
  }

  function end(event: PointerEvent): void {
    if (tracked?.id !== event.pointerId) return;
    const { isDragging, samples } = tracked;
    tracked = undefined;
    if (event.type !== "pointerup") {
      if (isDragging) lens.dragCancelled();
    } else if (isDragging) lens.dragEnded(velocityOf(samples));
    else lens.tapped();
    onChange();
  }

  const listening = new AbortController();
  const handlers = {
    pointerdown: press,
    pointermove: move,
    pointerup: end,
    pointercancel: end,
    // A finger belongs to what it touched first, which loses it when the page takes it.
    lostpointercapture: (event: PointerEvent) => event.target === page && end(event),
  };
  for (const [type, handle] of Object.entries(handlers)) {
    page.addEventListener(type as keyof typeof handlers, handle, listening);
  }
  return {
    release() {
      tracked = undefined;
    },
    detach: () => listening.abort(),
  };
}

function sampleOf({ clientX, clientY, timeStamp }: PointerEvent): Sample {
  return { x: clientX, y: clientY, time: timeStamp };
}

/** In pixels a second. */
function velocityOf(samples: readonly Sample[]): Point {
  const first = samples[0];
  const last = samples.at(-1);
  if (!first || !last || last.time === first.time) return { x: 0, y: 0 };
  const seconds = (last.time - first.time) / 1000;
  return { x: (last.x - first.x) / seconds, y: (last.y - first.y) / seconds };
}
