/*
 * Counts unread chats per scope for as long as there is a workspace besides the personal scope. An
 * effect counts once at the start, then follows the thread list and the focus filter and counts
 * again at most once per RECOUNT_MS. Unanswered invitations are added to the personal count. State
 * is set only when the counts differ from the last ones.
 */
import { useQuery } from "@tanstack/react-query";
import { useLayoutEffect, useState } from "react";
import { focusedThreadIds, isInFocus } from "@/renderer/chat/model/focused-thread-ids";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { pendingChatEntries } from "@/renderer/pages/chat-list/model/pending-entries";
import {
  PERSONAL_SCOPE,
  useWorkspaceScope,
  type WorkspaceScope,
} from "@/renderer/pages/window-context/scope/workspace-scope";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameEntries } from "@/renderer/platform/state/shallow-equality";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { receivedInvitationsQueryOptions } from "@/renderer/threads/thread-queries";

/** How many chats are unread in each scope that has any. Invitations to chats count under Personal, which lists them. */
export type UnreadByScope = ReadonlyMap<string, number>;

type ThreadList = Readonly<{ threads: readonly Thread[] }>;

const NOTHING_UNREAD: UnreadByScope = new Map();
/**
 * One shared array, because the effect below depends on the invitations: a new empty one in each
 * render would subscribe and count anew each time.
 */
const NO_INVITATIONS: readonly ThreadInvitation[] = [];

/** The list can change many times in a frame, and each count reads all of it. */
const RECOUNT_MS = 100;

/** Renders again only when a count changes, and doesn't follow the list at all while there is one scope. */
export function useUnreadByWorkspace(
  list: Observable<ThreadList> & Pick<ThreadsStore, "invitations">,
  focus: FocusFilter | undefined,
): UnreadByScope {
  const { enabled, workspaces, scopeOf } = useWorkspaceScope();
  const hasScopes = enabled && workspaces.length > 0;
  const { data: invitations = NO_INVITATIONS } = useQuery(receivedInvitationsQueryOptions(list));
  const [unread, setUnread] = useState(NOTHING_UNREAD);

  // A layout effect, so the first count is in place before the browser paints.
  useLayoutEffect(() => {
    if (!hasScopes) return;
    // Starts empty with each run of the effect, so the first count is always set, even over counts
    // from earlier workspaces.
    let shown: UnreadByScope | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const recount = () => {
      // Has to be emptied, or the ??= below would never start another timer.
      timer = undefined;
      const snapshot = list.getSnapshot();
      const focused = focusedThreadIds(focus?.getSnapshot(), snapshot.threads);
      const shownThreads = snapshot.threads.filter((thread) => isInFocus(thread, focused));
      const counts = countUnreadByWorkspace(shownThreads, workspaces, scopeOf);
      const invited = countUnanswered(invitations, snapshot);
      // Two unread personal chats and one invitation make 3. Without invitations nothing is set,
      // so no scope gets an entry of zero.
      if (invited > 0) counts.set(PERSONAL_SCOPE, (counts.get(PERSONAL_SCOPE) ?? 0) + invited);
      if (shown && haveSameEntries(shown, counts)) return;
      shown = counts;
      setUnread(counts);
    };
    recount();
    const unsubscribe = anyOf(list, focus).subscribe(() => {
      // A waiting timer is left as it is and not pushed back: changes at 0, 30 and 90 ms lead to
      // one count at about 100 ms, and a list that never rests is still counted.
      timer ??= setTimeout(recount, RECOUNT_MS);
    });
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [list, focus, invitations, hasScopes, workspaces, scopeOf]);

  // The state keeps its last counts when the workspaces go away, as the effect then returns early;
  // they are held back here.
  return hasScopes ? unread : NOTHING_UNREAD;
}

/**
 * Counts chats and not messages: a thread with five unread messages adds 1.
 */
function countUnreadByWorkspace(
  threads: readonly Thread[],
  workspaces: readonly Pick<Workspace, "id">[],
  scopeOf: WorkspaceScope["scopeOf"],
): Map<string, number> {
  const scopes = new Set([PERSONAL_SCOPE, ...workspaces.map(({ id }) => id)]);
  const counts = new Map<string, number>();
  for (const thread of threads) {
    // A chat that waits to be accepted stays unread until then.
    const isUnread = thread.unreadCount > 0 && !thread.isMuted && !thread.isArchived;
    const scope = scopeOf(thread);
    // A thread whose scope is neither personal nor a listed workspace is left out, so the map has
    // no key without a scope to show it.
    if (isUnread && scopes.has(scope)) counts.set(scope, (counts.get(scope) ?? 0) + 1);
  }
  return counts;
}

/** As many as the chat list shows. */
function countUnanswered(invitations: readonly ThreadInvitation[], list: ThreadList): number {
  const received = invitations.map((invitation) => ({ invitation }));
  const pending = pendingChatEntries(received, list, new Map(), new Date());
  return pending.filter(({ kind }) => kind === "invitation").length;
}
