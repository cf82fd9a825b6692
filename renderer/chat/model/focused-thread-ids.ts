import type { Thread } from "./thread";

/**
 * The threads that the system's Focus lets through. A filter that names none of them was made for another account, and
 * narrows nothing.
 */
export function focusedThreadIds(
  filter: Readonly<{ threadIds: ReadonlySet<string> }> | null | undefined,
  threads: readonly Pick<Thread, "id">[],
): ReadonlySet<string> | undefined {
  if (!filter) return undefined;
  const ids = threads.filter(({ id }) => filter.threadIds.has(id)).map(({ id }) => id);
  return ids.length > 0 ? new Set(ids) : undefined;
}

/** Under any Focus, the assistant's own chat is let through. */
export const isInFocus = (
  { id, kind }: Pick<Thread, "id" | "kind">,
  focused: ReadonlySet<string> | undefined,
): boolean => !focused || kind === "main_agent" || focused.has(id);
