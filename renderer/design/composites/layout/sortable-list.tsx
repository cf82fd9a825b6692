import { DndContext, type DragCancelEvent, type DragEndEvent, type DragStartEvent } from "@dnd-kit/core";
import {
  arrayMove,
  rectSortingStrategy,
  SortableContext,
  verticalListSortingStrategy,
} from "@dnd-kit/sortable";
import {
  createContext,
  type ReactNode,
  type RefObject,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
} from "react";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import { createSortableAnnouncements } from "./sortable-announcements";
import { createListBounds } from "./sortable-bounds";
import { createDropGlides, type DropGlides } from "./sortable-glides";
import { createListSensors } from "./sortable-sensors";
import { useHeldOrder } from "./use-held-order";

type Props = Readonly<{
  ids: readonly string[];
  /** What scrolls the list, usually the list itself. A drop outside it is none. */
  scroller: RefObject<HTMLElement | null>;
  /** Entries of one size, in rows. Without it they stand in a column. */
  isGrid?: boolean;
  onReorder(ids: string[]): void;
  /** Draws the list with a `SortableItem` for each id, in the order to show. */
  children(ids: readonly string[]): ReactNode;
}>;

type ListState = Readonly<{ isAlone: boolean; makesRoom: boolean; glides?: DropGlides }>;

export const SortableListContext = createContext<ListState>({ isAlone: true, makesRoom: false });

/** A column or grid whose entries are reordered by pointer or keyboard. */
export function SortableList({ ids, scroller, isGrid = false, onReorder, children }: Props) {
  const view = useOwnerWindow();
  const [sensors] = useState(createListSensors);
  const [glides] = useState(createDropGlides);
  const bounds = useMemo(() => createListBounds(scroller, isGrid), [scroller, isGrid]);
  const announcements = useMemo(() => createSortableAnnouncements(bounds.lastPlace), [bounds]);
  const [drag, setDrag] = useState<Readonly<{ ids: readonly string[]; byPointer: boolean }>>();
  const [order, hold] = useHeldOrder(ids, drag !== undefined);
  const isAlone = order.length < 2;
  const state = useMemo(
    () => ({ isAlone, makesRoom: drag?.byPointer ?? false, glides }),
    [isAlone, drag, glides],
  );
  // Lifting and dropping change nothing that the owner draws.
  const list = useMemo(() => children(order), [children, order]);

  useEffect(() => sensors.cancel, [sensors]);

  useLayoutEffect(() => {
    if (!drag) return glides.play();
    // First of all and marked as used, so that the dialog around the list stays open.
    const putBack = (event: KeyboardEvent) => {
      if (event.key !== "Escape") return;
      event.preventDefault();
      event.stopPropagation();
      sensors.cancel();
    };
    view.addEventListener("keydown", putBack, true);
    return () => view.removeEventListener("keydown", putBack, true);
  }, [drag, glides, sensors, view]);

  function lift({ activatorEvent }: DragStartEvent) {
    glides.cancel();
    setDrag({ ids, byPointer: activatorEvent.type !== "keydown" });
  }

  function release({ active }: DragCancelEvent) {
    setDrag(undefined);
    if (!drag?.byPointer) return;
    glides.remember(String(active.id));
    suppressClickAfterDrop(view);
  }

  function drop(event: DragEndEvent) {
    release(event);
    const from = order.indexOf(String(event.active.id));
    const to = order.indexOf(String(bounds.lastPlace()));
    if (from < 0 || to < 0 || from === to) return;
    const dropped = arrayMove(order, from, to);
    hold(dropped);
    onReorder([...dropped]);
  }

  return (
    <DndContext
      sensors={sensors.descriptors}
      collisionDetection={bounds.findPlace}
      modifiers={[bounds.keepInside]}
      autoScroll={{ canScroll: (element) => element === scroller.current && !bounds.isOutside() }}
      accessibility={{
        announcements,
        container: view.document.body,
        screenReaderInstructions: { draggable: rendererCopy["controls.sortable.instructions"] },
      }}
      cancelDrop={() => bounds.isOutside() || !areSameItems(drag?.ids ?? ids, ids)}
      onDragStart={lift}
      onDragEnd={drop}
      onDragCancel={release}
    >
      <SortableContext items={order} strategy={isGrid ? rectSortingStrategy : verticalListSortingStrategy}>
        <SortableListContext value={state}>{list}</SortableListContext>
      </SortableContext>
    </DndContext>
  );
}

/** The release is also a click, which would follow a link under the pointer. */
function suppressClickAfterDrop(view: Window) {
  const prevent = (event: Event) => event.preventDefault();
  view.addEventListener("click", prevent, true);
  view.setTimeout(() => view.removeEventListener("click", prevent, true));
}
