import type { AccountSession } from "@/renderer/account/account-session";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { SignOutDialog } from "@/renderer/pages/entry/sign-out-dialog";
import { onDemand } from "@/renderer/platform/on-demand";
import type { ShellDialogs } from "./use-shell-dialogs";

const archivedChats = onDemand(() => import("@/renderer/pages/threads/archived/archived-chats-dialog"));

type Props = Readonly<{
  dialogs: ShellDialogs;
  session: AccountSession;
  onOpenThread(threadId: string): void;
}>;

export function ShellDialogHost({ dialogs, session, onOpenThread }: Props) {
  const { settings, setSettings, signOutQuestion } = dialogs;
  const setSettingsOpen = (open: boolean) => setSettings({ ...settings, open });
  const archived = useOpenedOnDemand(archivedChats, settings.open, () => setSettingsOpen(false));
  return (
    <>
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
