import type { DragLimits } from "@/renderer/glass/hero/glass-scene";
import { pointerFor, pullTo } from "./pull-limits";
import type { TilePulls } from "./tile-pulls";
import type { Pull } from "./tilt";

type Options = Readonly<{
  /** One for each tile, which it lies over. */
  buttons: readonly HTMLElement[];
  pulls: TilePulls;
  limits: DragLimits;
  /** Of the page's pixels for one of the scene's. */
  scale(): number;
  canPickUp(): boolean;
  /** Something was picked up, moved or let go. */
  onChange(): void;
}>;

export type Hands = Readonly<{
  /** The tile that the pointer drags. */
  dragged(): number | undefined;
  /** Lets go of everything, which then stands in its place. */
  release(): void;
  stop(): void;
}>;

type Point = Readonly<{ x: number; y: number }>;

type Drag = Readonly<{
  index: number;
  button: HTMLElement;
  pointerId: number;
  /** Where the pointer would be with the tile in its place. */
  start: Point;
  /** A tile that was still swinging isn't quite where the pointer would have it. */
  surplus: Pull;
}> & { movedAt: number };

const KEY_STEPS: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -6, y: 0 },
  ArrowRight: { x: 6, y: 0 },
  ArrowUp: { x: 0, y: -6 },
  ArrowDown: { x: 0, y: 6 },
};
/** Whoever held the tile still for so long doesn't throw it. */
const LONGEST_THROW_MS = 80;

/** Lets the person pull tiles by pointer and arrow keys. */
export function followHands({ buttons, pulls, limits, scale, canPickUp, onChange }: Options): Hands {
  const listening = new AbortController();
  const { signal } = listening;
  let drag: Drag | undefined;

  for (const [index, button] of buttons.entries()) {
    button.addEventListener("pointerdown", (event) => pickUp(index, button, event), { signal });
    button.addEventListener("pointermove", moveTo, { signal });
    for (const end of ["pointerup", "pointercancel", "lostpointercapture"] as const) {
      button.addEventListener(
        end,
        (event) => event.pointerId === drag?.pointerId && putDown(event.timeStamp),
        {
          signal,
        },
      );
    }
    button.addEventListener("keydown", (event) => push(index, event), { signal });
    button.addEventListener("keyup", ({ key }) => key in KEY_STEPS && leave(index), { signal });
    button.addEventListener("blur", () => leave(index), { signal });
  }
  return {
    dragged: () => drag?.index,
    release,
    stop() {
      endDrag();
      listening.abort();
    },
  };

  function pickUp(index: number, button: HTMLElement, event: PointerEvent): void {
    if (!event.isPrimary || event.button !== 0 || drag || !canPickUp()) return;
    event.preventDefault();
    const pull = pulls.of(index);
    const reached = pointerFor(pull, limits);
    const at = placeOf(event);
    drag = {
      index,
      button,
      pointerId: event.pointerId,
      start: { x: at.x - reached.x, y: at.y - reached.y },
      surplus: plus(pull, pullTo(reached, limits), -1),
      movedAt: event.timeStamp,
    };
    pulls.hold(index, pull);
    button.setPointerCapture(event.pointerId);
    button.dataset.dragging = "";
    onChange();
  }

  function moveTo(event: PointerEvent): void {
    if (!drag || event.pointerId !== drag.pointerId) return;
    const { index, start, surplus } = drag;
    const at = placeOf(event);
    const pull = plus(pullTo({ x: at.x - start.x, y: at.y - start.y }, limits), surplus);
    const seconds = (event.timeStamp - drag.movedAt) / 1000;
    const way = plus(pull, pulls.of(index), -1);
    pulls.hold(index, pull, seconds > 0 ? times(way, 1 / seconds) : undefined);
    drag.movedAt = event.timeStamp;
    onChange();
  }

  function putDown(timeStamp: number): void {
    if (!drag) return;
    pulls.letGo(drag.index, timeStamp - drag.movedAt <= LONGEST_THROW_MS);
    endDrag();
    onChange();
  }

  function endDrag(): void {
    if (!drag) return;
    const { button, pointerId } = drag;
    // Its end tells of a lost capture, which is no news by then.
    drag = undefined;
    delete button.dataset.dragging;
    if (button.hasPointerCapture(pointerId)) button.releasePointerCapture(pointerId);
  }

  function push(index: number, event: KeyboardEvent): void {
    const step = KEY_STEPS[event.key];
    if (event.key === "Escape") release();
    else if (!step || drag || !canPickUp()) return;
    else {
      const { x, y } = pointerFor(pulls.of(index), limits);
      pulls.hold(index, pullTo({ x: x + step.x, y: y + step.y }, limits));
      onChange();
    }
    event.preventDefault();
  }

  function leave(index: number): void {
    if (drag?.index === index) return;
    pulls.letGo(index, false);
    onChange();
  }

  function release(): void {
    endDrag();
    pulls.reset();
    onChange();
  }

  function placeOf({ clientX, clientY }: PointerEvent): Point {
    return { x: clientX / scale(), y: clientY / scale() };
  }
}

function plus(a: Pull, b: Pull, share = 1): Pull {
  return { x: a.x + b.x * share, y: a.y + b.y * share, rx: a.rx + b.rx * share, ry: a.ry + b.ry * share };
}

function times({ x, y, rx, ry }: Pull, factor: number): Pull {
  return { x: x * factor, y: y * factor, rx: rx * factor, ry: ry * factor };
}
