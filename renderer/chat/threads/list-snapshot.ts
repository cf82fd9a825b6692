import type { Thread } from "@/renderer/chat/model/thread";
import type { Typists } from "@/renderer/chat/model/turn";
import type { DraftSummary } from "@/renderer/chat/outbox/draft-content";
import type { AgentActivity } from "@/renderer/chat/presence/turns";
import type { StartedThread } from "./creations";
import type { ThreadListStatus } from "./list-reader";

export type ThreadListSnapshot = Readonly<{
  status: ThreadListStatus;
  /** Pinned ones first, then by last activity. Without call-only threads and started ones with nothing written in them. */
  threads: readonly Thread[];
  startedById: ReadonlyMap<string, StartedThread>;
  /** The threads that the engine is changing or leaving. */
  busyIds: ReadonlySet<string>;
  typistsByThreadId: ReadonlyMap<string, Typists>;
  agentActivityByThreadId: ReadonlyMap<string, AgentActivity>;
  draftByThreadId: ReadonlyMap<string, DraftSummary>;
  undeliveredByThreadId: ReadonlyMap<string, DraftSummary>;
  /** Over the threads that are neither archived, pending nor muted. */
  unreadTotal: number;
}>;

/** All that the list knows of one thread. */
export type ThreadRowSnapshot = Readonly<{
  /** Also when it is call-only or started. */
  thread?: Thread;
  startedStatus?: StartedThread["status"];
  isBusy: boolean;
  typists: Typists;
  agentActivity?: AgentActivity;
  draft?: DraftSummary;
}>;
