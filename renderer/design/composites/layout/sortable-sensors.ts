import {
  KeyboardSensor,
  type KeyboardSensorOptions,
  type KeyboardSensorProps,
  PointerSensor,
  type PointerSensorProps,
  type SensorDescriptor,
  type SensorInstance,
  type SensorOptions,
} from "@dnd-kit/core";
import { hasSortableData } from "@dnd-kit/sortable";
import { DRAG_DISTANCE_PX } from "@/renderer/design/composites/events/drag-distance";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";

export type ListSensors = Readonly<{
  descriptors: SensorDescriptor<SensorOptions>[];
  /** Ends the press or drag that is under way, if any, and puts its entry back. */
  cancel(): void;
}>;

const KEYBOARD_OPTIONS: KeyboardSensorOptions = {
  keyboardCodes: { start: ["Space"], cancel: ["Escape"], end: ["Space", "Enter", "NumpadEnter", "Tab"] },
};

export function createListSensors(): ListSensors {
  let cancelLatest: (() => void) | undefined;

  class ListPointerSensor extends PointerSensor {
    constructor(props: PointerSensorProps) {
      super(props);
      // biome-ignore lint/complexity/useLiteralKeys: the library has no public way to end a drag
      cancelLatest = () => this["handleCancel"]();
    }
  }

  class ListKeyboardSensor implements SensorInstance {
    static activators = KeyboardSensor.activators;
    autoScrollEnabled = false;
    constructor(props: KeyboardSensorProps) {
      cancelLatest = dragByKeys(props);
    }
  }

  return {
    descriptors: [
      { sensor: ListPointerSensor, options: { activationConstraint: { distance: DRAG_DISTANCE_PX } } },
      { sensor: ListKeyboardSensor, options: KEYBOARD_OPTIONS },
    ],
    cancel: () => cancelLatest?.(),
  };
}

/**
 * The library's own sensor hears keys only once they have bubbled to the document. Base UI's popups stop the
 * arrow keys before that, and lists move their focus with them; this one takes them first. Returns what cancels
 * the drag.
 */
function dragByKeys({
  activeNode,
  context,
  onStart,
  onMove,
  onEnd,
  onCancel,
}: KeyboardSensorProps): () => void {
  const node = activeNode.node.current;
  const view = node?.ownerDocument.defaultView ?? window;
  const { items, index: home } = hasSortableData(activeNode)
    ? activeNode.data.current.sortable
    : { items: [], index: 0 };
  const listening = new AbortController();
  let place = home;

  node?.scrollIntoView({ block: "nearest", behavior: "instant" });
  const start = node?.getBoundingClientRect();
  onStart({ x: 0, y: 0 });

  const options = { capture: true, signal: listening.signal };
  view.addEventListener("keydown", handleKey, options);
  view.addEventListener("pointerdown", cancel, options);
  view.addEventListener("resize", cancel, options);
  return cancel;

  function cancel() {
    listening.abort();
    onCancel();
  }

  function handleKey(event: KeyboardEvent) {
    const ends = KEYBOARD_OPTIONS.keyboardCodes?.end.includes(event.code);
    if (!ends && !event.key.startsWith("Arrow")) return;
    event.preventDefault();
    event.stopPropagation();
    const step = stepOf(event.key);
    if (step !== 0) moveTo(place + step);
    // The Space that lifted the entry may still be down.
    if (ends && !event.repeat) {
      listening.abort();
      onEnd();
    }
  }

  /** How many places on: from row to row, and within one where several entries share it. */
  function stepOf(key: string): number {
    const { droppableRects } = context.current;
    const tops = items.map((id) => droppableRects.get(id)?.top);
    const columns = Math.max(1, tops.filter((top) => top === tops[0]).length);
    const across = columns > 1 && node ? inlineDirectionSign(node) : 0;
    if (key === "ArrowRight") return across;
    if (key === "ArrowLeft") return -across;
    if (key === "ArrowUp") return -columns;
    if (key !== "ArrowDown") return 0;
    // Below the last whole row there may be no entry in this column.
    const isLastRow = Math.floor(place / columns) === Math.floor((items.length - 1) / columns);
    return isLastRow ? 0 : Math.min(columns, items.length - 1 - place);
  }

  function moveTo(next: number) {
    const { droppableRects, collisionRect, scrollableAncestors } = context.current;
    const target = droppableRects.get(items[next] ?? "");
    if (!target || !collisionRect) return;
    place = next;
    // The library's rectangles follow the scrolling, so this is read anew after each scroll.
    const top = () => (next > home ? target.bottom - collisionRect.height : target.top);
    for (const scroller of scrollableAncestors) reveal(scroller, top(), collisionRect.height);
    onMove({ x: target.left - (start?.left ?? 0), y: top() - (start?.top ?? 0) });
  }
}

function reveal(scroller: Element, top: number, height: number) {
  const viewTop =
    scroller === scroller.ownerDocument.scrollingElement
      ? 0
      : scroller.getBoundingClientRect().top + scroller.clientTop;
  const below = top + height - (viewTop + scroller.clientHeight);
  scroller.scrollBy({ top: Math.min(Math.max(below, 0), top - viewTop), behavior: "instant" });
}
