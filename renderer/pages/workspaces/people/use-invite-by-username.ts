import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createPeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { hasJoined } from "./has-joined";

type Needs = Readonly<{
  session: Pick<AccountSession, "api" | "steadyApi">;
  workspace: Workspace;
  onInvited(workspace: Workspace): unknown;
}>;

const log = createLogger("workspaces");

/** Its message is for the person. */
class InviteLookupError extends Error {}

const FAILED = rendererCopy["common.error.generic.desc"];

/** What `WorkspaceInviteForm` needs. The name stays there until its person is invited. */
export function useInviteByUsername({ session, workspace, onInvited }: Needs) {
  const { api, steadyApi } = session;
  const [username, setUsername] = useState("");
  const toasts = useToast();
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
      offerUndo(
        { message: rendererCopy["chat.notice.invited"]({ name: fullNameOf(person) }) },
        {
          action: "undo_workspace_invitation",
          run: () => withdraw(person),
          failure: rendererCopy["workspace.people.change_failed"],
        },
      );
      await onInvited(invited);
    },
    failure: FAILED,
    typed: (name) => name,
  });

  async function withdraw(person: Person): Promise<void> {
    const workspaces = clientFor(api, createWorkspacesApi);
    if (await hasJoined(workspaces, workspace.id, person.id))
      toasts.show({
        message: rendererCopy["chat.notice.joined"]({ name: fullNameOf(person) }),
        failed: true,
      });
    else await workspaces.removeMember(workspace.id, person.id);
    showLatest().catch((error) => log.warning("Could not read a workspace again", { error }));
  }

  /** More may have changed since the invitation. */
  async function showLatest(): Promise<void> {
    const all = await clientFor(steadyApi, createWorkspacesApi).list();
    const latest = all.find(({ id }) => id === workspace.id);
    if (latest) await onInvited(latest);
  }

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
