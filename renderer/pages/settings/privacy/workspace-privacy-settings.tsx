import { accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import { useStore } from "@/renderer/platform/state/use-store";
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

  const leave = () => sessionActions.signOut({ deleteUnsentWork: true });
  return (
    <PrivacySettings
      {...{ phoneNumber, email, passkeys, backupEmail }}
      signOutEverywhere={() => security.signOutEverywhere(signal).then(leave)}
      unsentWork={sessionActions.unsentWork}
      deleteAccount={() => users.deleteAccount().then(leave)}
    >
      {presence && <LastSeenToggle presence={presence} />}
    </PrivacySettings>
  );
}
