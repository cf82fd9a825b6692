import type { Thread } from "@/renderer/chat/model/thread";

export type ThreadRemoval = Readonly<
  // `shared`: other people are in the thread, and lose it too.
  { kind: "delete"; shared: boolean } | { kind: "leave" }
>;

export type RemovalTarget = Readonly<{ threadId: string; removal: ThreadRemoval }>;

/** How the viewer may be rid of a thread for good, if at all. */
export function threadRemovalFor(
  thread: Pick<Thread, "kind" | "externalChannel" | "ownerId" | "participantIds">,
  viewerId: string,
): ThreadRemoval | undefined {
  if (thread.kind === "main_agent" || thread.externalChannel) return undefined;
  const shared = thread.participantIds.some((id) => id !== viewerId);
  if (!thread.ownerId) return shared ? undefined : { kind: "delete", shared };
  if (thread.ownerId === viewerId) return { kind: "delete", shared };
  return thread.kind === "group" ? { kind: "leave" } : undefined;
}
