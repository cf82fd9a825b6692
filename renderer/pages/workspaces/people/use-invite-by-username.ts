import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createPeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Needs = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Workspace;
  onInvited(workspace: Workspace): unknown;
}>;

/** Its message is for the person. */
class InviteLookupError extends Error {}

const FAILED = rendererCopy["common.error.generic.desc"];

/** What `WorkspaceInviteForm` needs. The name stays there until its person is invited. */
export function useInviteByUsername({ session, workspace, onInvited }: Needs) {
  const { api } = session;
  const [username, setUsername] = useState("");
  const offerUndo = useUndoToast();
  const { mutate, reset, isPending, error } = useWorkspaceChange({
    async change(name: string) {
      const person = await clientFor(api, createPeopleDirectoryApi).findByUsername(name);
      if (!person) throw new InviteLookupError(rendererCopy["workspace.people.username_not_found"]);
      if (workspace.members.some(({ id }) => id === person.id))
        throw new InviteLookupError(rendererCopy["workspace.people.existing"]);
      return { person, invited: await clientFor(api, createWorkspacesApi).invite(workspace.id, [person.id]) };
    },
    async onSuccess({ person, invited }) {
      setUsername("");
      // Only now does the name show, and a username with a slip may be a stranger's.
      offerUndo(rendererCopy["chat.notice.invited"]({ name: fullNameOf(person) }), async () => {
        await clientFor(api, createWorkspacesApi).removeMember(workspace.id, person.id);
        await onInvited({ ...invited, members: invited.members.filter(({ id }) => id !== person.id) });
      });
      await onInvited(invited);
    },
    failure: FAILED,
  });

  return {
    username,
    onUsernameChange(text: string) {
      setUsername(text);
      if (error) reset();
    },
    onInvite: () => mutate(username.trim().replace(/^@/, "")),
    pending: isPending,
    error: error ? (error instanceof InviteLookupError ? error.message : FAILED) : undefined,
  };
}

/** Offers to withdraw the invitation until that has worked. */
function useUndoToast() {
  const toasts = useToast();
  const track = useTrackAction();
  return function offer(message: string, undo: () => Promise<unknown>, failed = false): void {
    const offerAgain = (error: unknown) =>
      isAbortError(error) || offer(rendererCopy["workspace.people.change_failed"], undo, true);
    toasts.show({
      ...{ message, failed, stays: failed },
      action: {
        label: rendererCopy["common.action.undo"],
        onClick: track("undo_workspace_invitation", () => void undo().catch(offerAgain)),
      },
    });
  };
}
