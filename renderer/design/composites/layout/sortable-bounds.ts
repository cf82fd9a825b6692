import type { ClientRect, CollisionDetection, Modifier, UniqueIdentifier } from "@dnd-kit/core";
import type { RefObject } from "react";

export type ListBounds = Readonly<{
  /** Whether the pointer was outside the list when `findPlace` last ran. */
  isOutside(): boolean;
  /** The entry whose place the dragged one would take. Outside the list that is its own. */
  findPlace: CollisionDetection;
  /** What `findPlace` last found. The library's own `over` is a render behind, and quick hands drop before that. */
  lastPlace(): UniqueIdentifier | undefined;
  /** Keeps a dragged entry in view, and in its column: beyond that it would stretch what can be scrolled. */
  keepInside: Modifier;
}>;

/** A hand that overshoots the first or the last place still means it. */
const SLACK_PX = 32;

export function createListBounds(scroller: RefObject<HTMLElement | null>, isGrid: boolean): ListBounds {
  let isOutside = false;
  let lastPlace: UniqueIdentifier | undefined;
  return {
    isOutside: () => isOutside,
    lastPlace: () => lastPlace,

    findPlace({ active, collisionRect, droppableRects, pointerCoordinates: pointer }) {
      const box = scroller.current?.getBoundingClientRect();
      isOutside =
        !!pointer &&
        !!box &&
        Math.max(beyond(pointer.x, box.left, box.right), beyond(pointer.y, box.top, box.bottom)) > SLACK_PX;
      const home = droppableRects.get(active.id);
      lastPlace = active.id;
      if (isOutside || !home) return [{ id: lastPlace }];

      // By the edge that leads, not by the centre: a tall entry's centre never reaches a short one at the end.
      const homeTop = home.top;
      const distanceTo = ({ left, top, bottom }: ClientRect) =>
        Math.hypot(
          left - collisionRect.left,
          top > homeTop ? bottom - collisionRect.bottom : top - collisionRect.top,
        );
      let nearest = { id: active.id, distance: Number.POSITIVE_INFINITY };
      for (const [id, rect] of droppableRects) {
        const distance = distanceTo(rect);
        if (distance < nearest.distance) nearest = { id, distance };
      }
      lastPlace = nearest.id;
      return [{ id: lastPlace }];
    },

    keepInside({ transform, draggingNodeRect: entry, activatorEvent }) {
      const x = isGrid ? transform.x : 0;
      const box = entry && activatorEvent?.type !== "keydown" && scroller.current?.getBoundingClientRect();
      if (!entry || !box) return { ...transform, x };
      return {
        ...transform,
        x: within(x, box.left - entry.left, box.right - entry.right),
        y: within(transform.y, box.top - entry.top, box.bottom - entry.bottom),
      };
    },
  };
}

/** An entry that starts partly hidden may stay so, or it would leap when it is lifted. */
function within(move: number, toStart: number, toEnd: number): number {
  return Math.min(Math.max(move, Math.min(toStart, toEnd, 0)), Math.max(toStart, toEnd, 0));
}

function beyond(value: number, from: number, to: number): number {
  return Math.max(from - value, value - to);
}
