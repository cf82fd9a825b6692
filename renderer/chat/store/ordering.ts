/** The index of the first item for which `isBefore` doesn't hold, in a list where those for which it does come first. */
export function firstIndexNotBefore<Item>(items: readonly Item[], isBefore: (item: Item) => boolean): number {
  let low = 0;
  let high = items.length;
  while (low < high) {
    const middle = (low + high) >>> 1;
    if (isBefore(items[middle] as Item)) low = middle + 1;
    else high = middle;
  }
  return low;
}

/** Message ids compare as text. */
export function newestId(...ids: readonly (string | undefined)[]): string | undefined {
  return ids.reduce((newest, id) => (id !== undefined && id > (newest ?? "") ? id : newest), undefined);
}
