/*
 * Gathers what the privacy page needs from the signed-in session and supplies the actions that end
 * it. Signing out everywhere and deleting the account both finish with a local sign-out that also
 * deletes unsent work. Both first wait for the service, so when it refuses, the person stays
 * signed in and the page can show the failure.
 */
import { useQuery } from "@tanstack/react-query";
import { accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { CredentialError } from "@/renderer/platform/api/credentials";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { onAbort, untilAborted } from "@/renderer/platform/async/abort";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import { useStore } from "@/renderer/platform/state/use-store";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { LastSeenToggle } from "./last-seen-toggle";
import { PrivacySettings } from "./privacy-settings";
import { useBackupEmail } from "./use-backup-email";
import { usePasskeys } from "./use-passkeys";

type Props = Readonly<{ session: AccountSession; sessionActions: SessionActions }>;

/** The section of the account that is signed in. */
export function WorkspacePrivacySettings({ session, sessionActions }: Props) {
  const { users, presence, signal } = session;
  const { phoneNumber, email } = useStore(users);
  const { security } = accountAuth(session);
  const backupEmail = useBackupEmail(session);
  const passkeys = usePasskeys(session, sessionActions);
  // Empty until the workspaces have been read, so the page then names no shared ones.
  const workspaces = useQuery(workspacesQuery(session.workspaces)).data ?? [];

  const leave = () => sessionActions.signOut({ deleteUnsentWork: true });
  async function signOutEverywhere() {
    // This sign-in can end first, and by itself that would keep the drafts that the person has given up.
    const stopListening = onAbort(signal, () => void leave());
    // The listener goes whether the call succeeds or fails, so that a later end of the session
    // doesn't delete drafts. A failure also skips the sign-out below.
    await security.signOutEverywhere(signal).finally(stopListening);
    await leave();
  }

  return (
    <PrivacySettings
      {...{ phoneNumber, email, passkeys, backupEmail }}
      sharedWorkspaces={workspaces.filter(isSharedByOwner).map(({ name }) => name)}
      signOutEverywhere={signOutEverywhere}
      unsentWork={sessionActions.unsentWork}
      deleteAccount={() => deleteAccount(session).then(leave)}
    >
      {presence && <LastSeenToggle presence={presence} />}
    </PrivacySettings>
  );
}

/**
 * The owner is a member too: a list of one means nobody else is affected, while two or more
 * members make the workspace shared.
 */
const isSharedByOwner = ({ role, members }: Workspace) => role === "owner" && members.length > 1;

/** Resolves once the account is gone, also where another device has deleted it. */
async function deleteAccount({ users, signal }: AccountSession): Promise<void> {
  // Sorts an error into three ends: true when its status says that the account is gone, a wait
  // that lasts until the session is aborted when the credentials were rejected, and otherwise the
  // error itself, thrown on.
  const goneIf = (error: unknown, ...statuses: number[]): true | Promise<never> => {
    if (hasStatus(error, ...statuses)) return true;
    // The sign-in has ended, mostly with the account, and the page is about to go with it.
    if (error instanceof CredentialError && error.failure === "credentials-rejected")
      return untilAborted(new Promise<never>(() => {}), signal);
    throw error;
  };
  // The first function deletes and the second finds out whether the account is gone. A 404 on
  // deleting means it was gone already. A 401 counts as gone only when reading the profile, and a
  // profile that still loads gives undefined, which leaves the question open.
  await settleChange(
    () =>
      users.deleteAccount().then(
        () => true,
        (error) => goneIf(error, 404),
      ),
    () =>
      users.refresh(signal).then(
        () => undefined,
        (error) => goneIf(error, 401, 404),
      ),
    signal,
  );
}
