import { type RefObject, useEffect, useState } from "react";
import type { ChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { cellKeyAt } from "./row-elements";
import type { RowLayout } from "./row-layout";

/** The row with the focus ring. It stays so under a dialog or a menu, which gives the focus back before it acts. */
export function usePointedRow(
  list: RefObject<HTMLElement | null>,
  { rows, indexOf }: RowLayout,
): ChatListRow | undefined {
  const [key, setKey] = useState<string>();
  useEffect(() => {
    const listening = new AbortController();
    const { signal } = listening;
    const follow = ({ type, target, relatedTarget }: FocusEvent) => {
      const { activeElement } = document;
      // Either the focus is on its way, or the whole window has lost it.
      if (type === "focusout" && (relatedTarget || activeElement === target)) return;
      if (activeElement?.closest("[role=dialog], [role=menu]")) return;
      const isPointedAt = list.current?.contains(activeElement) && activeElement?.matches(":focus-visible");
      setKey(isPointedAt ? cellKeyAt(activeElement) : undefined);
    };
    for (const type of ["focusin", "focusout"] as const) document.addEventListener(type, follow, { signal });
    return () => listening.abort();
  }, [list]);
  return rows[indexOf.get(key ?? "") ?? -1];
}
