import { useSortable } from "@dnd-kit/sortable";
import {
  type CSSProperties,
  type DOMAttributes,
  type ReactNode,
  type SyntheticEvent,
  use,
  useEffect,
  useMemo,
} from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./sortable-item.module.css";
import { SortableListContext } from "./sortable-list";

type DragListeners = Pick<DOMAttributes<HTMLElement>, "onPointerDown" | "onKeyDown">;

/** All of it goes on the focusable element by which the entry is moved. */
export type SortableHandle = Readonly<{
  ref(element: HTMLElement | null): void;
  /** For `aria-describedby`: how to move it by keyboard. */
  describedBy: string;
  /** Only with `byHandle`. */
  listeners?: DragListeners;
}>;

/** There is no `handle` while the entry can't move. */
export type SortableSlot = Readonly<{ handle: SortableHandle | undefined; isLifted: boolean }>;

type Props = Readonly<{
  id: string;
  /** What announcements call it. */
  title?: string;
  isMovable: boolean;
  /** A drag starts only at the handle, not anywhere on the entry. */
  byHandle?: boolean;
  className?: string;
  style?: CSSProperties;
  children(slot: SortableSlot): ReactNode;
}>;

export function SortableItem({ id, title, isMovable, byHandle = false, className, style, children }: Props) {
  const { isAlone, makesRoom, glides } = use(SortableListContext);
  const canMove = isMovable && !isAlone;
  const { attributes, listeners, node, setNodeRef, setActivatorNodeRef, transform, isDragging } = useSortable(
    {
      id,
      data: useMemo(() => ({ title }), [title]),
      disabled: { draggable: !canMove, droppable: false },
      // The style sheet and the list's glides do the moving.
      transition: null,
    },
  );
  const describedBy = attributes["aria-describedby"];

  useEffect(() => (node.current ? glides?.add(node.current) : undefined), [node, glides]);

  const starters = useMemo((): DragListeners => {
    // A press in the entry's own menu is no drag.
    const start = (name: keyof DragListeners) => (event: SyntheticEvent) => {
      if (!isFromPortal(event)) listeners?.[name]?.(event);
    };
    return { onPointerDown: start("onPointerDown"), onKeyDown: start("onKeyDown") };
  }, [listeners]);

  // The lifted entry renders with every move of the pointer. What it holds needn't.
  const content = useMemo(() => {
    const handle = { ref: setActivatorNodeRef, describedBy, listeners: byHandle ? starters : undefined };
    return children({ handle: canMove ? handle : undefined, isLifted: isDragging });
  }, [children, canMove, byHandle, starters, setActivatorNodeRef, describedBy, isDragging]);

  return (
    <li
      ref={setNodeRef}
      className={classNames(styles.item, className)}
      style={transform ? { ...style, transform: `translate(${transform.x}px, ${transform.y}px)` } : style}
      data-id={id}
      data-lifted={isDragging || undefined}
      data-makes-room={(makesRoom && !isDragging) || undefined}
      {...(byHandle ? undefined : starters)}
    >
      {content}
    </li>
  );
}
