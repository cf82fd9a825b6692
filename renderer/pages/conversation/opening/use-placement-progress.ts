import { use, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import {
  type ChatOpenProgress,
  ChatOpensContext,
} from "@/renderer/platform/telemetry/performance/chat-opens";

/** Reports when the screen first showed its messages and when they stood still, each once it was painted. */
export function usePlacementProgress(
  conversation: Conversation,
): Readonly<{ onShown(): void; onPlaced(): void }> {
  const chatOpens = use(ChatOpensContext);
  const [progress] = useState(() =>
    createPlacementProgress(conversation, (step) => chatOpens?.progress(conversation.threadId, step)),
  );
  return progress;
}

function createPlacementProgress(conversation: Conversation, report: (step: ChatOpenProgress) => void) {
  const wasInMemory = !["loading", "error"].includes(conversation.getSnapshot().status);
  let isShown = false;
  let isPlaced = false;

  const afterPaint = (step: ChatOpenProgress) => requestAnimationFrame(() => setTimeout(report, 0, step));

  function source() {
    const { history, isRestored } = conversation.getSnapshot();
    if (history) return "network";
    if (wasInMemory) return "memory";
    return isRestored ? "cache" : "network";
  }

  return {
    onShown(): void {
      if (isShown) return;
      isShown = true;
      afterPaint({ milestone: "shown", source: source() });
    },
    onPlaced(): void {
      if (isPlaced) return;
      isPlaced = true;
      afterPaint({ milestone: "placed" });
    },
  };
}
