import type { Thread } from "@/renderer/chat/model/thread";

/** Whether calls in the thread may ring. */
export function ringsForThread({
  kind,
  isMuted,
  isArchived,
  isPending,
}: Pick<Thread, "kind" | "isMuted" | "isArchived" | "isPending">): boolean {
  return (kind === "direct" || kind === "group") && !isMuted && !isArchived && !isPending;
}
