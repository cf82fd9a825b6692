import { useState } from "react";
import { useSignOutConfirmation } from "@/renderer/pages/entry/use-sign-out-confirmation";
import type { SessionActions } from "@/renderer/platform/session/session-manager";

export type SettingsSection = "archived";

export type ShellDialogs = Readonly<ReturnType<typeof useShellDialogs>>;

/** What is open of the dialogs that any part of the window may open. */
export function useShellDialogs({ unsentWork, signOut }: SessionActions) {
  const [settings, setSettings] = useState<Readonly<{ open: boolean; section: SettingsSection }>>({
    open: false,
    section: "archived",
  });
  const { ask, dialog } = useSignOutConfirmation(unsentWork, () => signOut({ deleteUnsentWork: true }));
  return {
    settings,
    setSettings,
    openSettings: (section: SettingsSection) => setSettings({ open: true, section }),
    askSignOut: () => void ask(),
    signOutQuestion: dialog,
  };
}
