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

/** What to ask next. A chat without a message gets no ideas: whoever started it has just been offered some. */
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
  const areOffered = hasUse && thread !== undefined && !isDismissed && !isNewChat;
  const loaded = useOnDemand(dockIdeas, areOffered);
  return {
    areOffered,
    strip: areOffered && loaded && <loaded.DockIdeas {...{ session, preferences, conversation, thread }} />,
  };
}
