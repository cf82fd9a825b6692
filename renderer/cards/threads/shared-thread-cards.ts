import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ToolCardEntry, ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { isToolRunning } from "@/renderer/transcript/tools/tool-invocations";
import { readThreadResult } from "./thread-result";

export type SharedThreadHost = Readonly<{
  /** Absent where the viewer isn't in it. */
  useThread(threadId: string | undefined): Thread | undefined;
  /** The viewer's own, as long as it can be accepted. */
  useInvitation(threadId: string | undefined): CardInvitation | undefined;
  useOpenThread(): (threadId: string) => unknown;
  /** Its result invites people into a thread, and fails where nobody can be. */
  useOpenInvitation(): (threadId: string) => Promise<void>;
}>;

export type CardInvitation = Readonly<{
  title?: string;
  coverImageUrl?: string;
  mainColor?: string;
  join(): Promise<void>;
}>;

/** Chats that the assistant has made, and one into which it proposes to invite people. */
export function sharedThreadCards(host: SharedThreadHost): readonly ToolCardEntry[] {
  const load = () => import("./thread-cards");
  return [
    {
      toolNames: ["offer_thread_invitation"],
      Card: cardOnDemand(load, "InvitationOfferCard", { host }),
    },
    {
      toolNames: ["create_thread"],
      showsContent: showsThread,
      showsProgress: true,
      Card: cardOnDemand(load, "CreatedThreadCard", { host }),
    },
    {
      toolNames: ["create_shared_thread"],
      showsContent: showsThread,
      showsProgress: true,
      Card: cardOnDemand(load, "SharedThreadCard", { host }),
    },
  ];
}

/** From the start, unless it came to nothing without a word. */
function showsThread(invocation: ToolInvocation): boolean {
  return (
    isToolRunning(invocation) ||
    readThreadResult(invocation).threadId !== undefined ||
    invocation.phase !== "succeeded"
  );
}
