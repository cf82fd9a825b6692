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

export type ListSensors = Readonly<{
  descriptors: SensorDescriptor<SensorOptions>[];
  /** Ends the press or drag that is under way, if any, and puts its entry back. */
  cancel(): void;
}>;

/** Less than this, and the press is a click. */
const DRAG_DISTANCE_PX = 4;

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
  const startTop = node?.getBoundingClientRect().top ?? 0;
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
    if (event.key === "ArrowDown") moveTo(place + 1);
    if (event.key === "ArrowUp") moveTo(place - 1);
    // The Space that lifted the entry may still be down.
    if (ends && !event.repeat) {
      listening.abort();
      onEnd();
    }
  }

  function moveTo(next: number) {
    const { droppableRects, collisionRect, scrollableAncestors } = context.current;
    const target = droppableRects.get(items[next] ?? "");
    if (!target || !collisionRect) return;
    place = next;
    // The library's rectangles follow the scrolling, so this is read anew after each scroll.
    const top = () => (next > home ? target.bottom - collisionRect.height : target.top);
    for (const scroller of scrollableAncestors) reveal(scroller, top(), collisionRect.height);
    onMove({ x: 0, y: top() - startTop });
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
