/*
 * Holds back an invitation until the person has confirmed it, where the workspace calls for that.
 * The run function awaits a promise whose resolver is kept in a ref, and the dialog's buttons
 * settle that promise. The caller has to render the returned dialog, or a question could never be
 * answered.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import type { Invitee } from "@/renderer/chat/model/invitation";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { allActiveMembers } from "@/renderer/pages/people/directory/people-state";
import type { InvitationOutcome } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

export type PersonalChatGate = Readonly<{
  /** Runs the action, in a workspace only after the person agreed to a chat with somebody from outside it. */
  run<Outcome extends InvitationOutcome>(
    invitees: readonly Invitee[],
    action: () => Promise<Outcome>,
  ): Promise<Outcome | "cancelled">;
  dialog: ReactNode;
}>;

export function usePersonalChatGate(workspace: Workspace | undefined): PersonalChatGate {
  const answer = useRef<(isAgreed: boolean) => void>(undefined);
  const [isAsking, setAsking] = useState(false);

  // Clearing the resolver makes a second call harmless, and so does calling this when nothing was
  // asked.
  function settle(isAgreed: boolean) {
    answer.current?.(isAgreed);
    answer.current = undefined;
  }
  // Unmounting counts as a no, so that a waiting run ends as "cancelled" instead of hanging
  // forever.
  useEffect(() => () => answer.current?.(false), []);

  function ask(): Promise<boolean> {
    // A new question replaces an open one, whose run then gives "cancelled".
    settle(false);
    setAsking(true);
    return new Promise((resolve) => {
      answer.current = resolve;
    });
  }

  const run = useStableCallback(
    async <Outcome extends InvitationOutcome>(
      invitees: readonly Invitee[],
      action: () => Promise<Outcome>,
    ) => {
      // Without a workspace, or when every invitee is an active member of it, the action starts
      // without a question.
      const needsNoQuestion = !workspace || allActiveMembers(workspace, invitees);
      return needsNoQuestion || (await ask()) ? action() : "cancelled";
    },
  );

  const dialog = (
    <ConfirmDialog
      open={isAsking}
      onOpenChange={setAsking}
      title={rendererCopy["workspace.personal_chat.title"]}
      description={rendererCopy["workspace.personal_chat.description"]}
      confirmLabel={rendererCopy["workspace.personal_chat.confirm"]}
      destructive={false}
      onConfirm={() => settle(true)}
      onCancel={() => settle(false)}
    />
  );
  return { run, dialog };
}
