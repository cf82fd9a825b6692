import type { AccountSession } from "@/renderer/account/account-session";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { SignOutDialog } from "@/renderer/pages/entry/sign-out-dialog";
import { ProfileQrSheet } from "@/renderer/pages/new-chat/qr/profile-qr-sheet";
import type { HostSharing } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";
import type { ShellDialogs } from "./use-shell-dialogs";

const archivedChats = onDemand(() => import("@/renderer/pages/threads/archived/archived-chats-dialog"));

type Props = Readonly<{
  dialogs: ShellDialogs;
  session: AccountSession;
  share: HostSharing["shareText"];
  onOpenThread(threadId: string): void;
}>;

export function ShellDialogHost({ dialogs, session, share, onOpenThread }: Props) {
  const { settings, setSettings, signOutQuestion } = dialogs;
  const setSettingsOpen = (open: boolean) => setSettings({ ...settings, open });
  const archived = useOpenedOnDemand(archivedChats, settings.open, () => setSettingsOpen(false));
  return (
    <>
      <ProfileQrSheet
        open={dialogs.profileQrOpen}
        onOpenChange={dialogs.setProfileQrOpen}
        person={useStore(session.users)}
        share={share}
      />
      {archived && (
        <archived.ArchivedChatsDialog
          session={session}
          open={settings.open}
          onOpenChange={setSettingsOpen}
          onOpenThread={onOpenThread}
        />
      )}
      <SignOutDialog {...signOutQuestion} />
    </>
  );
}
