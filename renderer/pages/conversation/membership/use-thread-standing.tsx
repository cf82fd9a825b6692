import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { isDeserted } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { RestoreIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { setThreadPreferencesChecked } from "@/renderer/pages/chat-list/set-thread-preferences-checked";
import { useArchiveThread } from "@/renderer/pages/chat-list/use-archive-thread";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import { useRelationship } from "@/renderer/pages/people/moderation/relationship-query";
import { useModerationActions } from "@/renderer/pages/people/moderation/use-moderation-actions";
import { joinWorkspaceChatAction } from "@/renderer/pages/window-context/join-workspace-chat-action";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import type { Standing } from "./standing";
import type { ThreadChatState } from "./use-thread-chat-state";

/** Nothing for a plain member. */
export function useThreadStanding(
  session: AccountSession,
  threadId: string,
  { thread, invitation, publicChat, isBusy }: ThreadChatState,
  members: MemberDirectory,
): Standing | undefined {
  const { chat, queryClient, account } = session;
  const { threads } = chat;
  const toasts = useToast();
  const { leaveIfOpen, goBackIfOpen } = useWorkspaceNavigation();
  const archive = useArchiveThread(session, leaveIfOpen);
  const isArchived = useUntilConfirmed(thread?.isArchived === true, isBusy);
  const isPending = useUntilConfirmed(thread?.isPending === true, isBusy);

  const otherId =
    thread?.kind === "direct" ? thread.participantIds.find((id) => id !== account.profileId) : undefined;
  const { unblock } = useModerationActions(session);
  const relationship = useRelationship(session, otherId);

  /** A member may see more than a visitor did. */
  function readAsMember(): void {
    queryClient.invalidateQueries({ queryKey: chatQueryKeys.members(threadId) });
    chat.conversation(threadId).refresh().catch(showsInSnapshot);
  }

  if (invitation) {
    return {
      kind: "invitation",
      async join() {
        const { kind } = await threads.acceptInvitation(invitation);
        if (kind === "joined") readAsMember();
        return kind;
      },
      async decline() {
        await threads.declineInvitation(invitation);
        await goBackIfOpen(threadId);
      },
    };
  }
  if (publicChat) {
    return {
      kind: "invitation",
      async join() {
        const { workspaceId } = publicChat;
        const { kind } = await joinWorkspaceChatAction(session, { threadId, workspaceId })();
        chat.conversation(threadId).refresh().catch(showsInSnapshot);
        return kind;
      },
    };
  }
  if (!thread) return undefined;
  if (otherId && (relationship?.hasBlocked || relationship?.isBlockedBy)) {
    const name = threadDisplayTitle(thread, [...members.values()], account.profileId);
    return {
      kind: "blocked",
      name,
      unblock: relationship.hasBlocked ? () => unblock(otherId) : undefined,
      archive: isPending && !isArchived ? () => archive(threadId) : undefined,
    };
  }
  if (isArchived && thread.kind !== "main_agent") {
    return {
      kind: "archived",
      async restore() {
        await setThreadPreferencesChecked(session, threadId, { isPinned: false, isArchived: false });
        toasts.show({ message: rendererCopy["chat.restored"], icon: <RestoreIcon size={16} /> });
      },
    };
  }
  if (isPending) {
    return {
      kind: "pending",
      async accept() {
        await threads.acceptThread(threadId);
        if (threads.peek(threadId)?.isPending !== false) throw new Error("The chat was not accepted");
      },
      archive: () => archive(threadId),
    };
  }
  return isDeserted(thread, account.profileId)
    ? { kind: "blocked", name: rendererCopy["chat.sender.former_member"] }
    : undefined;
}

/** A bar that went at the press could neither show that it works nor say that it failed. */
function useUntilConfirmed(applies: boolean, isBusy: boolean): boolean {
  const [applied, setApplied] = useState(applies);
  const holds = applies || (isBusy && applied);
  if (holds !== applied) setApplied(holds);
  return holds;
}
