import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { isAgentId } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import type { StorageStatus } from "@/renderer/chat/outbox/shared-records";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import type { Standing } from "./standing";

/** What the viewer may do in a thread. */
export type ConversationAccess = Readonly<{
  isInvited: boolean;
  /** What the viewer sees counts as read, which the others are told. */
  marksRead: boolean;
  /** May use the apps of the thread. */
  runsApps: boolean;
  opensDetails: boolean;
  /** May write and react. */
  composes: boolean;
  /** What is written can also leave. */
  takesSends: boolean;
  takesMentions: boolean;
  /** Other people are in the thread, of whatever kind it is. */
  hasOthers: boolean;
  /** Messages show who wrote them. */
  isGroup: boolean;
}>;

export function useConversationAccess({ session, conversation, thread, standing }: ConversationParts) {
  const creation = useStorePart(conversation, (snapshot) => snapshot.creation);
  const storage = useStore(conversation.storage);
  return deriveConversationAccess(thread, session.account.profileId, creation, standing, storage);
}

export function deriveConversationAccess(
  thread: Thread | undefined,
  viewerId: string,
  creation: ConversationSnapshot["creation"],
  standing: Standing | undefined,
  storage: StorageStatus,
): ConversationAccess {
  const isInvited = standing?.kind === "invitation";
  // Before that, the others aren't to learn that the viewer looked in.
  const hasAccepted = !isInvited && !thread?.isPending;
  const composes = standing === undefined;
  const isOther = (id: string) => id !== viewerId && !isAgentId(id);
  const hasOthers = isInvited || (thread?.participantIds.some(isOther) ?? false);
  return {
    isInvited,
    marksRead: hasAccepted,
    runsApps: hasAccepted,
    opensDetails: !creation && thread !== undefined && !isInvited && !thread.callOnly,
    composes,
    takesSends: composes && creation !== "failed" && storage === "current",
    // With others there, the assistant answers only whoever names it.
    takesMentions:
      thread?.kind === "direct" || thread?.kind === "group" || (thread?.kind === "private" && hasOthers),
    hasOthers,
    isGroup: thread?.kind === "group" || hasOthers,
  };
}
