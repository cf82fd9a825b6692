import type { Active, Announcements, Over } from "@dnd-kit/core";
import { hasSortableData } from "@dnd-kit/sortable";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export function createSortableAnnouncements(): Announcements {
  let hasMoved = false;
  return {
    onDragStart({ active }) {
      hasMoved = false;
      return rendererCopy["controls.sortable.picked_up"]({ title: titleOf(active) });
    },
    onDragOver({ active, over }) {
      if (!over) return undefined;
      // A lifted entry is at once over its own place. Saying so would cut off that it was picked up.
      hasMoved ||= over.id !== active.id;
      return hasMoved
        ? rendererCopy["controls.sortable.moved"]({ title: titleOf(active), place: placeOf(over) })
        : undefined;
    },
    onDragEnd: ({ active, over }) =>
      over
        ? rendererCopy["controls.sortable.dropped"]({ title: titleOf(active), place: placeOf(over) })
        : putBack(active),
    onDragCancel: ({ active }) => putBack(active),
  };
}

function putBack(active: Active): string {
  return rendererCopy["controls.sortable.put_back"]({ title: titleOf(active) });
}

function titleOf({ id, data }: Active): string {
  return data.current?.title || String(id);
}

function placeOf(over: Over): string {
  if (!hasSortableData(over)) return rendererCopy["controls.sortable.new_place"];
  const { index, items } = over.data.current.sortable;
  return rendererCopy["controls.sortable.place"]({
    position: String(index + 1),
    total: items.length,
  });
}
