import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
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
  const { mutate, reset, isPending, error } = useWorkspaceChange({
    async change(name: string) {
      const person = await clientFor(api, createPeopleDirectoryApi).findByUsername(name);
      if (!person) throw new InviteLookupError(rendererCopy["workspace.people.username_not_found"]);
      if (workspace.members.some(({ id }) => id === person.id))
        throw new InviteLookupError(rendererCopy["workspace.people.existing"]);
      return clientFor(api, createWorkspacesApi).invite(workspace.id, [person.id]);
    },
    async onSuccess(invited) {
      setUsername("");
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
