export type SelectionClick = Readonly<{
  id: string | undefined;
  /** Shift is held. */
  range: boolean;
  /** Command or Control is held. */
  add: boolean;
}>;

export type Selection = Readonly<{
  /** In the order in which they were added. Some may have left the list since. */
  selection: readonly string[];
  /** Where a range begins. */
  anchor: string | undefined;
}>;

export type SelectionContext = Selection &
  Readonly<{
    /** In the list's order, like `selectedIds`. */
    selectableIds: readonly string[];
    selectedIds: readonly string[];
    openThreadId: string | undefined;
  }>;

/** A click that the selection `claims` opens nothing. */
export function selectOnClick(
  { id, range, add }: SelectionClick,
  { selectableIds, selection, selectedIds, anchor, openThreadId }: SelectionContext,
): Selection & Readonly<{ claims: boolean }> {
  if (id === undefined || !selectableIds.includes(id)) return { selection: [], anchor, claims: false };
  if (!range && !add) return { selection: [], anchor: id, claims: false };

  const base = selectableIds.find((each) => each === openThreadId);
  const pivot = anchor ?? base ?? id;
  if (range && selectableIds.includes(pivot)) {
    const ends = [selectableIds.indexOf(pivot), selectableIds.indexOf(id)];
    const span = selectableIds.slice(Math.min(...ends), Math.max(...ends) + 1);
    return { selection: add ? [...new Set([...selection, ...span])] : span, anchor: pivot, claims: true };
  }

  const start = selectedIds.length === 0 && base !== undefined ? [base] : selectedIds;
  const toggled = start.includes(id) ? start.filter((each) => each !== id) : [...start, id];
  return { selection: toggled, anchor: id, claims: true };
}
