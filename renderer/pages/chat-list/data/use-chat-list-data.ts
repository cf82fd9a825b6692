import { useMemo } from "react";
import type { ReceivedInvitation } from "@/renderer/chat/model/invitation";
import type { ThreadMember } from "@/renderer/chat/model/members";
import type { SearchHit } from "@/renderer/chat/model/search";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { NONE } from "@/renderer/pages/chat-list/model/participants";
import { createThreadMatcher, type MessageSearch } from "@/renderer/pages/chat-list/model/search-rows";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { useScopedThreadList } from "@/renderer/pages/window-context/scope/use-scoped-thread-list";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { searchKey } from "@/renderer/platform/localization/search-key";
import {
  isNamedByMembers,
  needsThreadParticipants,
  useThreadParticipants,
} from "@/renderer/threads/members/use-thread-participants";
import { useMessageSearchHits } from "./use-message-search-hits";
import { type ChatListSession, usePendingInvitations } from "./use-pending-invitations";
import { useThreadList } from "./use-thread-list";

export type ChatListData = Readonly<{
  /** Narrowed to the workspace scope and the system's Focus. */
  list: ThreadListSnapshot;
  isFocused: boolean;
  participants: ReadonlyMap<string, readonly ThreadMember[]>;
  /** Nothing while the query is blank. It still loads while a chat's people aren't known, whose names may match. */
  messageSearch: MessageSearch | undefined;
  /** The search may find more of the listed chats, once their people are known. */
  lacksNames: boolean;
  /** None outside the personal scope. */
  invitations: readonly ReceivedInvitation[];
}>;

/** What a chat list is made from. `needsMembers` is a new function whenever it gives new answers. */
export function useChatListData(
  session: ChatListSession & Readonly<{ account: Readonly<{ profileId: string }> }>,
  query: string,
  needsMembers: (thread: Thread) => boolean,
  focusFilter?: FocusFilter,
): ChatListData {
  const store = session.chat.threads;
  const scope = useWorkspaceScope();
  const everywhere = useThreadList(store);
  const { list, isFocused } = useScopedThreadList(everywhere, focusFilter);
  const { threads } = list;

  // A pending chat is always on show, and a direct one has no name but its member's.
  const wanting = useMemo(
    () =>
      threads.filter(
        (thread) =>
          !thread.isArchived && (thread.isPending || needsMembers(thread)) && needsThreadParticipants(thread),
      ),
    [threads, needsMembers],
  );
  const participants = useThreadParticipants(store, useStableRows(wanting));
  const needle = searchKey(query.trim());
  const lacksNames =
    needle !== "" && wanting.some((thread) => isNamedByMembers(thread) && !participants.has(thread.id));

  const isRestricted = scope.enabled || isFocused || !scope.isPersonal;
  const keepsHit = useMemo(() => {
    // Made for the first hit, so that a list which isn't searched never pays for it.
    let visibleIds: ReadonlySet<string> | undefined;
    return (hit: SearchHit) => {
      if ((store.peek(hit.threadId) ?? hit).isArchived) return false;
      if (!isRestricted) return true;
      visibleIds ??= new Set(threads.map(({ id }) => id));
      return visibleIds.has(hit.threadId);
    };
  }, [store, threads, isRestricted]);
  const messageHits = useMessageSearchHits(store, query, keepsHit);
  const isDone = !lacksNames && messageHits?.status === "done";

  // Of these, a search only says that they are elsewhere. It asks for their names last, when most are known anyway, and
  // waits for none.
  const unlisted = useMemo(() => {
    if (!isDone) return NONE;
    const shown = new Set(threads);
    // Each workspace has a chat with the assistant, and whoever types its name means the one here.
    return everywhere.threads.filter(
      (thread) => thread.kind !== "main_agent" && (thread.isArchived || !shown.has(thread)),
    );
  }, [isDone, everywhere.threads, threads]);
  const { profileId } = session.account;
  const unlistedPeople = useThreadParticipants(
    store,
    useMemo(() => unlisted.filter(isNamedByMembers), [unlisted]),
  );
  const isNamedElsewhere = useMemo(
    () => unlisted.some(createThreadMatcher(needle, unlistedPeople, profileId)),
    [unlisted, needle, unlistedPeople, profileId],
  );

  const messageSearch = useMemo((): MessageSearch | undefined => {
    if (!messageHits || messageHits.status === "failed") return messageHits;
    if (lacksNames) return { ...messageHits, status: "loading" };
    return isNamedElsewhere ? { ...messageHits, status: "elsewhere" } : messageHits;
  }, [lacksNames, isNamedElsewhere, messageHits]);

  const received = usePendingInvitations(session);
  const invitations = scope.isPersonal ? received : NONE;

  return useMemo(
    () => ({ list, isFocused, participants, messageSearch, lacksNames, invitations }),
    [list, isFocused, participants, messageSearch, lacksNames, invitations],
  );
}
