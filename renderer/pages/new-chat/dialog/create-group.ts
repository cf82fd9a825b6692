import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { OfferDelivery } from "@/renderer/pages/new-chat/delivery/use-invitation-delivery";
import type { GroupRequest } from "@/renderer/pages/new-chat/use-group-request";
import type { PersonalChatGate } from "@/renderer/pages/new-chat/use-personal-chat-gate";
import type { useRefusalNotice } from "@/renderer/pages/new-chat/use-refusal-notice";
import { allActiveMembers } from "@/renderer/pages/people/directory/people-state";
import type { InvitationOutcome } from "@/renderer/pages/window-context/invitations";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import type { GroupCreation } from "./use-recipient-page";

const log = createLogger("invites");

type CreateGroup = ReturnType<typeof useScopedGroupCreation>;

/** Gives the function that creates a group in the workspace in scope, and lists it there when that is wanted. */
export function useScopedGroupCreation(
  { chat, workspaces }: Pick<AccountSession, "chat" | "workspaces">,
  workspace: Workspace | undefined,
) {
  const toast = useToast();
  return async ({ listed, ...group }: GroupCreation) => {
    // With somebody from outside, the group is a personal one, also when it begins with those who are inside.
    const home = workspace && allActiveMembers(workspace, group.invitees) ? workspace : undefined;
    const creation = await chat.threads.createGroup({ ...group, workspaceId: home?.id });
    if (creation.kind === "created" && listed && home) {
      try {
        await workspaces.moveThread(creation.threadId, home.id, true);
      } catch (error) {
        log.warning("Could not list a group in its workspace", { error });
        toast.show({ message: rendererCopy["workspace.chat.list_failed"], failed: true });
      }
    }
    return creation;
  };
}

type Steps = Readonly<{
  gate: PersonalChatGate;
  /** What asked for the group, if not the person in the dialog. */
  request: GroupRequest | undefined;
  create: CreateGroup;
  threadOpener(): ThreadOpener;
  /** Absent while the account has no calls with people. */
  openCall: ((threadId: string) => void) | undefined;
  onOffer: OfferDelivery;
  tellRefused: ReturnType<typeof useRefusalNotice>;
}>;

export function createGroupAndOpen(group: GroupCreation, steps: Steps): Promise<InvitationOutcome> {
  const signal = steps.request?.signal;
  return steps.gate.run(group.invitees, async () => {
    signal?.throwIfAborted();
    using openThread = steps.threadOpener();
    const creation = await steps.create(group);
    if (creation.kind === "rejected") return steps.tellRefused(creation.refused, true);
    const { threadId, sms } = creation;
    if (!signal?.aborted) {
      const isOpen = openThread(threadId);
      // Whoever has gone on meanwhile isn't taken into a call.
      if (isOpen && steps.request?.startsCall) steps.openCall?.(threadId);
      if (sms) steps.onOffer(sms, [], { threadId });
    }
    return steps.tellRefused(creation.refused, false);
  });
}
