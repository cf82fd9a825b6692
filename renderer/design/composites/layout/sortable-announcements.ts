import type { Active, Announcements, UniqueIdentifier } from "@dnd-kit/core";
import { hasSortableData } from "@dnd-kit/sortable";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export function createSortableAnnouncements(lastPlace: () => UniqueIdentifier | undefined): Announcements {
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
      const place = placeOf(active, over.id);
      return hasMoved && place
        ? rendererCopy["controls.sortable.moved"]({ title: titleOf(active), ...place })
        : undefined;
    },
    onDragEnd({ active }) {
      const id = lastPlace();
      const place = id === undefined ? undefined : placeOf(active, id);
      return place
        ? rendererCopy["controls.sortable.dropped"]({ title: titleOf(active), ...place })
        : putBack(active);
    },
    onDragCancel: ({ active }) => putBack(active),
  };
}

function putBack(active: Active): string {
  return rendererCopy["controls.sortable.put_back"]({ title: titleOf(active) });
}

function titleOf({ id, data }: Active): string {
  return data.current?.title || String(id);
}

/** The place of the entry with this id, in the list that `active` belongs to. */
function placeOf(active: Active, id: UniqueIdentifier) {
  if (!hasSortableData(active)) return undefined;
  const { items } = active.data.current.sortable;
  return { index: items.indexOf(id) + 1, total: items.length };
}
