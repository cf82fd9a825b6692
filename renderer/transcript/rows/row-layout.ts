import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import { joinDocuments } from "./join-documents";
import { type Entry, placeEntry } from "./place-entry";
import type { TranscriptRow } from "./transcript-row";

/** The transcript as it stands, mended stretch by stretch. */
export type RowLayout = Readonly<{
  /** Takes new entries for the ids, which are in order. Returns the former array if no row changed. */
  update(
    ids: readonly string[],
    entriesOf: (id: string) => readonly Entry[],
    unreadId: string | undefined,
  ): readonly TranscriptRow[];
}>;

type Slot = { readonly entry: Entry; rows: readonly TranscriptRow[] };

/** More arguments than this may overflow the stack. */
const ITEMS_A_CALL = 10_000;

export function createRowLayout(): RowLayout {
  const slots: Slot[] = [];
  const rows: TranscriptRow[] = [];
  let published: readonly TranscriptRow[] | undefined;
  const isBefore = (place: number, id: string) => (slots[place]?.entry.id ?? id) < id;

  return {
    update(ids, entriesOf, unreadId) {
      let stretch: { from: number; to: number; entries: Entry[] } | undefined;
      for (const id of ids) {
        // Two stretches become one where they would share a neighbour.
        if (stretch && isBefore(stretch.to + 1, id)) {
          rewrite(stretch.from, stretch.to, stretch.entries, unreadId);
          stretch = undefined;
        }
        if (!stretch) {
          const from = firstIndexNotBefore(slots, ({ entry }) => entry.id < id);
          stretch = { from, to: from, entries: [] };
        }
        if (isBefore(stretch.to, id)) stretch.entries.push((slots[stretch.to++] as Slot).entry);
        while (slots[stretch.to]?.entry.id === id) stretch.to++;
        stretch.entries.push(...entriesOf(id));
      }
      if (stretch) rewrite(stretch.from, stretch.to, stretch.entries, unreadId);
      published ??= joinDocuments(rows);
      return published;
    },
  };

  /** An entry's looks depend on the entry on either side of it, so those two are placed anew as well. */
  function rewrite(from: number, to: number, fresh: readonly Entry[], unreadId: string | undefined): void {
    const entriesOf = (some: Slot[]) => some.map(({ entry }) => entry);
    const start = Math.max(0, from - 1);
    const oldSlots = slots.slice(start, to + 1);
    const entries = entriesOf(slots.slice(start, from)).concat(fresh, entriesOf(slots.slice(to, to + 1)));
    const [above, below] = [slots[start - 1]?.entry, slots[to + 1]?.entry];

    const oldRows = oldSlots.flatMap((slot) => slot.rows);
    const oldByKey = new Map(oldRows.map((row) => [row.key, row]));
    const reuse = (row: TranscriptRow) => {
      const old = oldByKey.get(row.key);
      return old && keepUnchanged(old, row) === old ? old : row;
    };
    const newSlots = entries.map((entry, place) => ({
      entry,
      rows: placeEntry(entry, entries[place - 1] ?? above, entries[place + 1] ?? below, unreadId).map(reuse),
    }));
    replaceItems(slots, start, oldSlots.length, newSlots);

    const newRows = newSlots.flatMap((slot) => slot.rows);
    if (areSameItems(oldRows, newRows)) return;
    // Searched from the end, where nearly everything happens.
    const firstRow = start === 0 ? 0 : rows.lastIndexOf(oldRows[0] as TranscriptRow);
    replaceItems(rows, firstRow, oldRows.length, newRows);
    published = undefined;
  }
}

function replaceItems<Item>(list: Item[], start: number, count: number, items: readonly Item[]): void {
  list.splice(start, count, ...items.slice(0, ITEMS_A_CALL));
  for (let done = ITEMS_A_CALL; done < items.length; done += ITEMS_A_CALL)
    list.splice(start + done, 0, ...items.slice(done, done + ITEMS_A_CALL));
}
