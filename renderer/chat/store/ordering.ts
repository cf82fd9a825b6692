import { firstIndexWhere } from "@/renderer/platform/first-index-where";

/** The index of the first item for which `isBefore` doesn't hold, in a list where those for which it does come first. */
export function firstIndexNotBefore<Item>(items: readonly Item[], isBefore: (item: Item) => boolean): number {
  return firstIndexWhere(items.length, (index) => !isBefore(items[index] as Item));
}

/** Message ids compare as text. */
export function newestId(...ids: readonly (string | undefined)[]): string | undefined {
  return ids.reduce((newest, id) => (id !== undefined && id > (newest ?? "") ? id : newest), undefined);
}
