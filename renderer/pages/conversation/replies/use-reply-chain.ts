/*
 * Sets up the reader of one reply chain, turns what it holds into transcript rows and gives both
 * to React. The rows store is built on the chain, and an effect reads the chain on mount and stops
 * it on unmount or when another takes its place. The result joins the chain's own functions with
 * the present messages, sends and rows, so a caller can subscribe to it or just read it.
 */
import { use, useEffect, useMemo, useSyncExternalStore } from "react";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ChainActions } from "@/renderer/pages/conversation/use-transcript-actions";
import { useServiceReach } from "@/renderer/platform/api/service-reach";
import { useStore } from "@/renderer/platform/state/use-store";
import { createReplyChain } from "@/renderer/transcript/replies/reply-chain";
import { createTranscriptRowsStore } from "@/renderer/transcript/rows/transcript-rows-store";
import { IsOfflineContext } from "@/renderer/transcript/transcript-contexts";

/** Reads a chain and follows it for as long as the caller is mounted. */
export function useReplyChain(
  { conversation, thread }: Pick<ConversationParts, "conversation" | "thread">,
  { registry, context: { viewerId } }: ChainActions["toolCards"],
  rootId: string,
) {
  const reach = useServiceReach();
  // Memoized because a new chain on each render would be read and stopped each time. Another
  // conversation, root or reach does call for a new one.
  const chain = useMemo(() => createReplyChain(conversation, rootId, reach), [conversation, rootId, reach]);
  const store = useMemo(
    () => createTranscriptRowsStore(chain, { viewerId, toolCards: registry }),
    [chain, viewerId, registry],
  );
  useEffect(() => {
    void chain.read();
    return chain.stop;
  }, [chain]);

  const { isReading, hasFailed } = useStore(chain.reading);
  const isOffline = use(IsOfflineContext);
  const { snapshot, rows } = useSyncExternalStore(store.subscribe, () =>
    store.getSnapshot({
      isReplyChain: true,
      isOffline,
      threadKind: thread?.kind,
      pinnedMessages: thread?.pinnedMessages,
    }),
  );
  const { messages, sends } = snapshot;
  // A new object on each render, though the functions spread from the chain stay the same as long
  // as the chain does.
  return {
    ...chain,
    ...{ isReading, hasFailed, messages, sends, rows },
    /** After a change to a message: the conversation hears nothing of one that it hasn't loaded. */
    readUnlessHeard(messageId: string): void {
      const isHeard = conversation.getSnapshot().messages.some(({ id }) => id === messageId);
      if (!isHeard) void chain.read();
    },
  };
}
