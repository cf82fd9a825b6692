import { useEffect, useState } from "react";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useStorePart } from "@/renderer/platform/state/use-store";

type MainThread = Readonly<{
  threadId: string | undefined;
  /** The list is being read for it. Once that is over without it, the caller offers to `retry`. */
  loading: boolean;
  retry(): void;
}>;

/** The assistant's own chat in a workspace, or outside all of them. */
export function useMainAgentThreadId(
  threads: Pick<ThreadsStore, "getSnapshot" | "subscribe" | "refresh">,
  workspaceId?: string,
): MainThread {
  const threadId = useStorePart(threads, (list) => findMainAgentThread(list.threads, workspaceId)?.id);
  const [attempt, setAttempt] = useState(0);
  const wish = `${attempt} ${workspaceId}`;
  const [settledWish, setSettledWish] = useState<string>();
  const isMissing = threadId === undefined;

  useEffect(() => {
    if (!isMissing) return;
    let isAwaited = true;
    // The list's status has its failure.
    const settle = () => isAwaited && setSettledWish(wish);
    threads.refresh().then(settle, settle);
    return () => {
      isAwaited = false;
    };
  }, [threads, wish, isMissing]);

  return {
    threadId,
    loading: isMissing && settledWish !== wish,
    retry: () => setAttempt(attempt + 1),
  };
}
