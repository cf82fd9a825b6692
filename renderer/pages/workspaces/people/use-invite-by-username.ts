/*
 * Invites people to a workspace by username, in a queue, while the field stays free for typing.
 * `onInvite` empties the field and starts a mutation that looks the person up, checks that they
 * aren't in the workspace yet and invites them. Success offers an undo through `withdraw` and
 * hands the updated workspace to `onInvited`; failure goes to `giveBack`. The texts under the
 * field come from `failures`, while `returned` marks a name that was put back into it.
 */
import { useMutation, useMutationState } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { countHeldSurface } from "@/renderer/design/composites/dialogs/page-hold";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { orGoneAlready } from "@/renderer/platform/api/api-errors";
import { clientFor } from "@/renderer/platform/api/client-for";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createPeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { readMemberStatus } from "./member-status";

type Needs = Readonly<{
  session: Pick<AccountSession, "api" | "steadyApi">;
  workspace: Workspace;
  onInvited(workspace: Workspace): unknown;
}>;

const log = createLogger("workspaces");

/** Its message is for the person. */
class InviteLookupError extends Error {}

type Failure = Readonly<{ name: string; reason: string }>;

/** Whoever begins the next name sooner may not have seen that the last one is back. */
const SEEN_MS = 1000;

/**
 * What `WorkspaceInviteForm` needs. The field is free for the next name at once, while people are invited one after
 * another. A name whose person can't be invited comes back, unless the next is there already, and is named below until
 * it is corrected.
 */
export function useInviteByUsername({ session, workspace, onInvited }: Needs) {
  const { api, steadyApi } = session;
  const [username, setUsername] = useState("");
  const [failures, setFailures] = useState<readonly Failure[]>([]);
  // Set only while the field holds a name that came back untouched. The time tells
  // `onUsernameChange` whether the person can have seen it.
  const [returned, setReturned] = useState<Readonly<{ name: string; at: number }>>();
  const toasts = useToast();
  const offerUndo = useUndoToast();
  const tellUnseen = useUnseenFailure();
  // The key serves twice: its joined form is the scope that makes invitations to one workspace run
  // one after another, and `useMutationState` finds the waiting ones by it.
  const mutationKey = ["workspaces", "invitations", workspace.id];
  const { mutate } = useMutation({
    mutationKey,
    scope: { id: mutationKey.join() },
    async mutationFn(name: string) {
      // The two lookup errors carry a text for the person. Anything else thrown here is shown with
      // a general reason.
      const person = await clientFor(api, createPeopleDirectoryApi).findByUsername(name);
      if (!person) throw new InviteLookupError(rendererCopy["workspace.people.username_not_found"]);
      if (isInside(person)) throw new InviteLookupError(rendererCopy["workspace.people.existing"]);
      return { person, invited: await clientFor(api, createWorkspacesApi).invite(workspace.id, [person.id]) };
    },
    async onSuccess({ person, invited }) {
      // Only now does the name show, and a username with a slip may be a stranger's.
      offerUndo(
        { message: rendererCopy["chat.notice.invited"]({ name: fullNameOf(person) }) },
        {
          action: "undo_workspace_invitation",
          run: () => withdraw(person),
          failure: rendererCopy["workspace.people.change_failed"],
        },
      );
      // The mutation stays pending until this settles, so the next name in the queue begins only
      // after `onInvited` is done.
      await onInvited(invited);
    },
    onError: (error, name) => giveBack(name, error),
  });
  // Names that wait their turn are pending too, so this holds the running one and the queued ones.
  // They are in lower case for the comparison in `onInvite`.
  const inviting = useMutationState({
    filters: { mutationKey, status: "pending" },
    select: ({ state }) => (state.variables as string).toLowerCase(),
  });
  const isInviting = inviting.length > 0;
  // Whoever still waits would be lost with the page.
  useEffect(() => (isInviting ? countHeldSurface() : undefined), [isInviting]);

  // Only text that the person has typed and not yet sent counts as unsaved, not a name that was
  // put back.
  useHoldDialogUnsaved(username.trim() !== "" && !returned);

  // Somebody may have been invited since the name was written.
  const isInside = useStableCallback((person: Person) =>
    workspace.members.some(({ id }) => id === person.id),
  );

  const giveBack = useStableCallback((name: string, error: Error) => {
    const isAnswer = error instanceof InviteLookupError;
    const reason = isAnswer ? error.message : rendererCopy["common.error.generic.desc"];
    const message = rendererCopy["sharing.not_invited"]({ names: name });
    // When this returns true the failure has been dealt with there, and the field and its errors
    // stay as they are. The name goes along as `typed` only if the failure wasn't an answer about
    // the name itself.
    if (tellUnseen({ message, detail: reason, typed: isAnswer ? undefined : name, error })) return;
    setFailures((others) => [...others, { name, reason }]);
    // The next name is already being written. The failure is still listed, but the text isn't
    // overwritten.
    if (username !== "") return;
    setUsername(name);
    setReturned({ name, at: Date.now() });
  });

  // Case is ignored, so sending "Ann" clears an earlier failure of "ann".
  const forget = (name: string) =>
    setFailures((all) => all.filter((each) => each.name.toLowerCase() !== name.toLowerCase()));

  async function withdraw(person: Person): Promise<void> {
    const workspaces = clientFor(api, createWorkspacesApi);
    // Read afresh, because removing would also put out somebody who has accepted. An active member
    // stays and a notice says that they joined; otherwise the invitation is removed.
    const status = await readMemberStatus(workspaces, workspace.id, person.id);
    if (status === "active")
      toasts.show({
        message: rendererCopy["chat.notice.joined"]({ name: fullNameOf(person) }),
        failed: true,
      });
    else await orGoneAlready(workspaces.removeMember(workspace.id, person.id));
    // Not awaited, so a failed reading is only logged and doesn't make the undo count as failed.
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
    // `returned` is still this render's value below, although it has just been cleared. Say "ann"
    // came back: typing "anna" drops its failure at once. A lone "b" after 400 ms keeps the
    // failure, as the person may have missed it, while after 1500 ms it goes.
    onUsernameChange(text: string) {
      setUsername(text);
      setReturned(undefined);
      // A first letter in its place may begin the next name.
      if (returned && (text.length !== 1 || Date.now() - returned.at > SEEN_MS)) forget(returned.name);
    },
    onInvite() {
      const name = username.trim().replace(/^@/, "");
      setUsername("");
      setReturned(undefined);
      forget(name);
      // A name that is already running or queued isn't sent a second time, whatever its case.
      if (!inviting.includes(name.toLowerCase())) mutate(name);
    },
    pending: isInviting,
    returned: returned?.name,
    error: failures.length > 0 ? failureText(failures) : undefined,
  };
}

/**
 * Gives one sentence for each distinct reason, in the order in which the reasons first came up. If
 * "a" and "c" weren't found and "b" is already a member, "a" and "c" share the first sentence and
 * "b" has the second.
 */
function failureText(failures: readonly Failure[]): string {
  const reasons = [...new Set(failures.map(({ reason }) => reason))];
  const lines = reasons.map((reason) => {
    const names = failures.filter((each) => each.reason === reason).map(({ name }) => name);
    return `${rendererCopy["sharing.not_invited"]({ names: listFormat().format(names) })} ${reason}`;
  });
  return lines.join(" ");
}
