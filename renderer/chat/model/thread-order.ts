import type { Thread } from "./thread";

/** Without a workspace, the assistant's chat outside all of them. */
export function findMainAgentThread(threads: readonly Thread[], workspaceId?: string): Thread | undefined {
  return threads.find((thread) => isOpenMainThread(thread) && thread.workspaceId === workspaceId);
}

/** The main chat, the pinned threads, the rest; without archived and pending ones. */
export function orderThreadsForList(threads: readonly Thread[]): Thread[] {
  const main = findMainAgentThread(threads) ?? threads.find(isOpenMainThread);
  const others = threads.filter((thread) => thread !== main && !thread.isArchived && !thread.isPending);
  return [
    ...(main ? [main] : []),
    ...others.filter((thread) => thread.isPinned),
    ...others.filter((thread) => !thread.isPinned),
  ];
}

export function archivedThreads(threads: readonly Thread[]): Thread[] {
  return threads.filter((thread) => thread.isArchived);
}

function isOpenMainThread(thread: Thread): boolean {
  return thread.kind === "main_agent" && !thread.isArchived;
}
