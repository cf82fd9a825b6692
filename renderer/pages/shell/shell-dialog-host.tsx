import { useRouteContext } from "@tanstack/react-router";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { SignOutDialog } from "@/renderer/pages/entry/sign-out-dialog";
import { ProfileQrSheet } from "@/renderer/pages/new-chat/qr/profile-qr-sheet";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";
import type { ShellDialogs } from "./use-shell-dialogs";

const settingsDialog = onDemand(() => import("@/renderer/pages/settings/workspace-settings-dialog"));

type Props = Readonly<{ dialogs: ShellDialogs; onOpenThread(threadId: string): void }>;

export function ShellDialogHost({ dialogs, onOpenThread }: Props) {
  const { session, preferences, host } = useRouteContext({ from: "/_account" });
  const { settings, setSettings } = dialogs;
  const setSettingsOpen = (open: boolean) => setSettings((last) => ({ ...last, open }));
  const loadedSettings = useOpenedOnDemand(settingsDialog, settings.open, () => setSettingsOpen(false));
  return (
    <>
      <ProfileQrSheet
        open={dialogs.profileQrOpen}
        onOpenChange={dialogs.setProfileQrOpen}
        person={useStore(session.users)}
        share={host.sharing.shareText}
      />
      {loadedSettings && (
        <loadedSettings.WorkspaceSettingsDialog
          {...{ session, preferences, host, onOpenThread }}
          open={settings.open}
          section={settings.section}
          onSectionChange={(section) => setSettings((last) => ({ ...last, section }))}
          onOpenChange={setSettingsOpen}
          onSignOut={dialogs.askSignOut}
        />
      )}
      <SignOutDialog {...dialogs.signOutQuestion} />
    </>
  );
}
