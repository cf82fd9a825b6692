import type { IdeasApi } from "@/renderer/chat/api/ideas-api";
import type { ChatState } from "@/renderer/chat/chat-state";
import type { Thread } from "@/renderer/chat/model/thread";
import { withSignals } from "@/renderer/platform/async/abort";
import type { Observable } from "@/renderer/platform/state/observable";
import type { ThreadListSnapshot, ThreadRowSnapshot } from "./list-snapshot";
import { createThreadEdits } from "./thread-edits";
import { createThreadEntrances } from "./thread-entrances";

export type ThreadsStore = Readonly<ReturnType<typeof createThreadsStore>>;

/** The thread list as screens see it, and everything that they can do with a thread from outside its conversation. */
export function createThreadsStore(state: ChatState) {
  const { apis, changes, rows, list, busy, creations, departures, marks, drafts, typists, turns, signal } =
    state;
  const { sends, invitationChanges, viewerId, apiBaseUrl } = state;

  const ideas: IdeasApi["ideas"] = (threadId, mode, onPartial, callSignal) =>
    withSignals([signal, callSignal], (both) => apis.ideas.ideas(threadId, mode, onPartial, both));

  return {
    ...changes.listView<ThreadListSnapshot>(() => ({
      status: list.status(),
      threads: rows.listed(),
      startedById: creations.started.snapshot(),
      busyIds: busy.snapshot(),
      typistsByThreadId: typists.snapshot(),
      agentActivityByThreadId: turns.activity.snapshot(),
      draftByThreadId: drafts.summaries.snapshot(),
      undeliveredByThreadId: sends.undelivered.snapshot(),
      unreadTotal: list.unreadTotal(),
    })),

    /** For a screen that follows one thread and should hear of no other. Each call makes a new observable. */
    row: (threadId: string): Observable<ThreadRowSnapshot> =>
      changes.threadView(threadId, () => ({
        thread: rows.shown(threadId) ?? creations.started.get(threadId)?.thread,
        startedStatus: creations.started.get(threadId)?.status,
        isBusy: busy.has(threadId),
        typists: typists.of(threadId),
        agentActivity: turns.activity.get(threadId),
        draft: drafts.summaries.get(threadId),
      })),

    /** Each message that couldn't be delivered. */
    failedSends: sends.failed,

    refresh: list.refresh,
    /** A failure shows only in the list's status. */
    refreshQuietly: list.refreshQuietly,
    untilRead: list.untilRead,
    /** Also a call-only thread. */
    peek: rows.shown,

    findBlank: creations.findBlank,

    /** From the service, which also answers for a thread that the viewer is only invited to. That one isn't listed. */
    async thread(threadId: string, callSignal?: AbortSignal): Promise<Thread> {
      const thread = await apis.threads.thread(threadId, callSignal);
      rows.update(thread);
      return thread;
    },

    /** Hears whenever the received invitations may have changed. Returns the end of it. */
    watchInvitations: (listener: () => void) => invitationChanges.subscribe(listener),
    invitations: apis.invitations.received,
    previewInvitation: apis.invitations.preview,
    revokeInvitation: apis.invitations.revoke,
    groupLink: apis.invitations.groupLink,

    members: apis.threads.members,
    removeMember: apis.threads.removeMember,
    setMemberStatus: apis.threads.setMemberStatus,

    searchMessages: apis.messages.search,
    sharedMedia: apis.sharedMedia.sharedMedia,
    topicInfo: apis.goals.topicInfo,
    commitments: apis.goals.commitments,
    cancelCommitment: apis.goals.cancelCommitment,
    ideas,
    ideaArt: apis.ideas.ideaArt,
    createSuggestions: apis.ideas.createSuggestions,
    gifSuggestions: apis.ideas.gifSuggestions,
    topicTemplateAsset: (path: string) => new URL(path, apiBaseUrl).href,
    imessageAvailable: apis.creation.imessageAvailable,

    ...createThreadEntrances({
      onInvitationsChanged: invitationChanges.emit,
      ...{ apis, rows, creations, viewerId },
    }),
    ...createThreadEdits({
      api: apis.threads,
      settingsApi: apis.settings,
      connection: state.connectionStatus,
      ...{ rows, busy, changes, signal },
    }),

    /** Does nothing without unread messages. */
    markRead: (threadId: string) => marks.markRead(threadId),
    markUnread: marks.markUnread,
    markAllRead: marks.markAllRead,
    leave: departures.leave,
    delete: departures.delete,
  };
}
