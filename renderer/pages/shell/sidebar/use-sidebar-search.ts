import { useCallback, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { useChatListData } from "@/renderer/pages/chat-list/data/use-chat-list-data";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { needsThreadParticipants } from "@/renderer/threads/members/use-thread-participants";

/** The search text, and the list's data for it. The rail keeps the text and searches nothing. */
export function useSidebarSearch(
  session: AccountSession,
  focusFilter: FocusFilter | undefined,
  expanded: boolean,
) {
  const [query, setQuery] = useState("");
  const activeQuery = expanded ? query : "";
  const isSearching = activeQuery.trim() !== "";

  // The set grows in place, and is wrapped anew only for a thread whose members are missing: scrolling past the
  // others renders nothing.
  const [seen, setSeen] = useState(() => ({ ids: new Set<string>() }));
  const onRowVisible = (threadId: string) => {
    const { ids } = seen;
    if (ids.has(threadId)) return;
    ids.add(threadId);
    const thread = session.chat.threads.peek(threadId);
    if (thread && needsThreadParticipants(thread)) setSeen({ ids });
  };

  // A thread without a title is found by its people's names.
  const needsMembers = useCallback(
    ({ id, title }: Thread) => seen.ids.has(id) || (isSearching && title.trim() === ""),
    [seen, isSearching],
  );
  const data = useChatListData(session, activeQuery, needsMembers, focusFilter);
  return { ...data, query, setQuery, activeQuery, onRowVisible };
}
