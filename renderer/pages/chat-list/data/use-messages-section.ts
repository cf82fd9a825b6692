/*
 * Joins the snapshot of the computer's Messages inbox with a text search of its history into one
 * memoized value for the chat list. The inbox's status gates the search: turning the section off
 * replaces that status with "off", so no new search starts. Typed text is trimmed and debounced
 * before it becomes the query key, and hits in archived chats are dropped once the answer is
 * there.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { MessagesInbox, MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import type {
  MessagesHistorySearch,
  MessagesSection,
} from "@/renderer/pages/chat-list/model/messages-section";
import { NONE } from "@/renderer/pages/chat-list/model/participants";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import { messagesInboxQueryKeys } from "@/renderer/platform/query/query-keys";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

const TYPING_PAUSE_MS = 250;

/** What the list shows of the computer's own Messages. Nothing while the person doesn't want them there. */
export function useMessagesSection(
  session: Pick<AccountSession, "device">,
  query: string,
  enabled: boolean,
): MessagesSection | undefined {
  const inbox = useMessagesInbox(session);
  const { status = "off", chats = NONE, more = false } = useOptionalStore(inbox) ?? {};
  const shownStatus = enabled ? status : "off";
  const search = useMessagesHistorySearch(inbox, shownStatus, query);
  return useMemo(
    () => (inbox && shownStatus !== "off" ? { status: shownStatus, chats, more, search, inbox } : undefined),
    [inbox, shownStatus, chats, more, search],
  );
}

/** The messages with this text, or nothing for a blank one. */
function useMessagesHistorySearch(
  inbox: MessagesInbox | undefined,
  status: MessagesInboxSnapshot["status"],
  query: string,
): MessagesHistorySearch | undefined {
  const archives = useOptionalStore(inbox?.archives) ?? NONE;
  const typed = query.trim();
  const asked = useDebouncedValue(typed, TYPING_PAUSE_MS);
  // With "te" asked and "tea" typed, the answer at hand belongs to the older text, so it is
  // withheld and the status is "loading" until the two agree.
  const isAsked = asked === typed;
  const search = useQuery({
    queryKey: messagesInboxQueryKeys.search(asked),
    // A query function must not return undefined, and `refetch` runs even a disabled query, hence
    // the fallback for a missing inbox.
    queryFn: ({ signal }) => inbox?.search(asked, signal) ?? NONE,
    enabled: inbox !== undefined && status === "ready" && asked !== "",
  });

  const found = isAsked ? search.data : undefined;
  const hits = useMemo(() => {
    const archived = new Set(archives.map(({ chatId }) => chatId));
    return found?.filter(({ chatId }) => !archived.has(chatId)) ?? NONE;
  }, [found, archives]);
  const retry = useStableCallback(() => void search.refetch());

  // A retry after a failure shows as loading, while a refetch over good hits leaves them and their
  // status alone.
  const isLoading = !isAsked || search.isPending || (search.isError && search.isFetching);
  // Three found with one in an archived chat leaves two hits and the status "elsewhere".
  const doneStatus = found && found.length > hits.length ? "elsewhere" : "done";
  const settledStatus = search.isError ? "failed" : doneStatus;
  const searchStatus = isLoading ? "loading" : settledStatus;
  const isBlank = typed === "";
  return useMemo(
    () => (isBlank ? undefined : { hits, status: searchStatus, retry }),
    [isBlank, hits, searchStatus, retry],
  );
}
