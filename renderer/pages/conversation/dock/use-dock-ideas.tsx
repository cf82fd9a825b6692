import type { ReactNode } from "react";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStorePart } from "@/renderer/platform/state/use-store";

const dockIdeas = onDemand(() => import("./dock-ideas"));

type DockIdeas = Readonly<{
  /** Keeps their place free, also before they are there. */
  areOffered: boolean;
  strip: ReactNode;
}>;

/**
 * What to ask next. Whoever starts a chat has just been offered ideas, so it gets none before its first message. The
 * main chat with the assistant was started by nobody.
 */
export function useDockIdeas(
  { session, preferences, conversation, thread }: ConversationParts,
  hasUse: boolean,
): DockIdeas {
  const isDismissed = useStorePart(preferences.dismissedIdeas, (threadIds) =>
    threadIds.includes(conversation.threadId),
  );
  const isNewChat = useStorePart(
    conversation,
    ({ status, messages }) => status === "live" && messages.length === 0,
  );
  const areOffered =
    hasUse && thread !== undefined && !isDismissed && (!isNewChat || thread.kind === "main_agent");
  const loaded = useOnDemand(dockIdeas, areOffered);
  return {
    areOffered,
    strip: areOffered && loaded && <loaded.DockIdeas {...{ session, preferences, conversation, thread }} />,
  };
}
