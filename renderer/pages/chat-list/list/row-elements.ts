const KEYED = "[data-thread-id], [data-row-key]";

/** The key of the focusable row that an event happened in. */
export function rowKeyAt(target: EventTarget | null): string | undefined {
  const row = (target as Element | null)?.closest<HTMLElement>(KEYED);
  return row?.dataset.threadId ?? row?.dataset.rowKey;
}

/** The focusable element of a row, while the row is drawn. */
export function rowElementIn(list: Element | null, key: string): HTMLElement | undefined {
  const value = CSS.escape(key);
  return list?.querySelector<HTMLElement>(`[data-thread-id=${value}], [data-row-key=${value}]`) ?? undefined;
}

/** Like `rowKeyAt`, but also for what stands beside the row's link. */
export function cellKeyAt(target: EventTarget | null): string | undefined {
  return (target as Element | null)?.closest<HTMLElement>("[data-cell]")?.dataset.cell;
}

export const pointedKeyIn = (list: Element) => cellKeyAt(list.querySelector("[data-cell]:hover"));
