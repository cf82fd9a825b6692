import { useMutation, useMutationState } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { countHeldSurface } from "@/renderer/design/composites/dialogs/page-hold";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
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

type Failure = Readonly<{ name: string; text: string }>;

type Wish = Readonly<{
  name: string;
  /** What the person read while they wrote the name. */
  after: Failure | undefined;
}>;

/**
 * What `WorkspaceInviteForm` needs. The field is free for the next name at once, while people are invited one after
 * another. A name whose person can't be invited comes back, unless the next is there already.
 */
export function useInviteByUsername({ session, workspace, onInvited }: Needs) {
  const { api, steadyApi } = session;
  const [username, setUsername] = useState("");
  const [failure, setFailure] = useState<Failure>();
  const toasts = useToast();
  const offerUndo = useUndoToast();
  const tellUnseen = useUnseenFailure();
  const mutationKey = ["workspaces", "invitations", workspace.id];
  const { mutate } = useMutation({
    mutationKey,
    scope: { id: mutationKey.join() },
    async mutationFn({ name }: Wish) {
      const person = await clientFor(api, createPeopleDirectoryApi).findByUsername(name);
      if (!person) throw new InviteLookupError(rendererCopy["workspace.people.username_not_found"]);
      if (workspace.members.some(({ id }) => id === person.id))
        throw new InviteLookupError(rendererCopy["workspace.people.existing"]);
      return { person, invited: await clientFor(api, createWorkspacesApi).invite(workspace.id, [person.id]) };
    },
    async onSuccess({ person, invited }, { after }) {
      setFailure((latest) => (latest === after ? undefined : latest));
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
    onError: (error, { name }) => giveBack(name, error),
  });
  const inviting = useMutationState({
    filters: { mutationKey, status: "pending" },
    select: ({ state }) => (state.variables as Wish).name,
  });
  const isInviting = inviting.length > 0;
  // Whoever still waits would be lost with the page.
  useEffect(() => (isInviting ? countHeldSurface() : undefined), [isInviting]);

  const giveBack = useStableCallback((name: string, error: Error) => {
    const message = rendererCopy["sharing.not_invited"]({ names: name });
    const detail =
      error instanceof InviteLookupError ? error.message : rendererCopy["common.error.generic.desc"];
    if (tellUnseen({ message, detail, typed: name, error, hasNoPlace: username !== "" })) return;
    setUsername(name);
    setFailure({ name, text: `${message} ${detail}` });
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
      // It stays while something is written over the name, which may have come back unseen.
      if (text === "") setFailure(undefined);
    },
    onInvite() {
      const name = username.trim().replace(/^@/, "");
      if (!name) return;
      setUsername("");
      if (name === failure?.name) setFailure(undefined);
      if (!inviting.includes(name)) mutate({ name, after: failure });
    },
    pending: isInviting,
    failure,
  };
}
