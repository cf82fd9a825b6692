/*
 * Keeps what the client hands to the system's search in a kept record under each item's id, and
 * plays the person's choice of a result as a "continue-activity" event that carries this id.
 */
import { appEvents } from "./app-lifecycle";
import { hostEvent } from "./host-event";
import { keptRecord } from "./kept-record";

type SearchItem = Readonly<{ id: string; title: string; text?: string; date?: number }>;

const index = keptRecord("search-items");

/** What the system's search knows of the client's chats. */
export const searchItems = () => Object.values(index.read()) as readonly SearchItem[];

export function changeSearch(operation: string, payload: string | null): void {
  if (operation === "index") {
    const items: readonly SearchItem[] = JSON.parse(payload ?? "[]");
    // Of two items with the same id in one payload, the later one stays.
    index.set(Object.fromEntries(items.map((item) => [item.id, item])));
  } else {
    // An operation other than "index" and "delete" takes every id now in the record and ignores
    // the payload.
    const ids: readonly string[] =
      operation === "delete" ? JSON.parse(payload ?? "[]") : Object.keys(index.read());
    index.set(Object.fromEntries(ids.map((id) => [id, undefined])));
  }
}

/** The person chooses what the search has found. */
export function openSearchItem(id: string): void {
  const found = { kCSSearchableItemActivityIdentifier: id };
  appEvents.emit("continue-activity", hostEvent({}), "com.apple.corespotlightitem", found, {});
}
