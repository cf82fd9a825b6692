import type { Active, Announcements, Over } from "@dnd-kit/core";
import { hasSortableData } from "@dnd-kit/sortable";

export const SORTABLE_INSTRUCTIONS =
  "Press Space to move it. Use the arrow keys to choose its place, then press Space to drop it, or Escape to put it back.";

export function createSortableAnnouncements(): Announcements {
  let hasMoved = false;
  return {
    onDragStart({ active }) {
      hasMoved = false;
      return `Picked up ${titleOf(active)}.`;
    },
    onDragOver({ active, over }) {
      if (!over) return undefined;
      // A lifted entry is at once over its own place. Saying so would cut off that it was picked up.
      hasMoved ||= over.id !== active.id;
      return hasMoved ? `${titleOf(active)} is at ${placeOf(over)}.` : undefined;
    },
    onDragEnd: ({ active, over }) =>
      over ? `${titleOf(active)} dropped at ${placeOf(over)}.` : putBack(active),
    onDragCancel: ({ active }) => putBack(active),
  };
}

function putBack(active: Active): string {
  return `${titleOf(active)} is back in its place.`;
}

function titleOf({ id, data }: Active): string {
  return data.current?.title || String(id);
}

function placeOf(over: Over): string {
  if (!hasSortableData(over)) return "a new place";
  const { index, items } = over.data.current.sortable;
  return `place ${index + 1} of ${items.length}`;
}
