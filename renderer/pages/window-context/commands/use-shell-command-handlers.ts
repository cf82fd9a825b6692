/*
 * Registers the commands that concern the client as a whole, each with its current state. The
 * user, the appearance, the available sections and the update are read through hooks, so a change
 * in them renders again and gives the entries fresh `enabled` and `on` values. Many handlers just
 * open a dialog; others switch the page, set the theme, change the pause or install the update.
 * Failures of the appearance setting are turned into toasts here as well.
 */
import { useRouteContext } from "@tanstack/react-router";
import { useEffect } from "react";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { CommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import { useSettingsSectionOptions } from "@/renderer/pages/window-context/use-settings-section-options";
import {
  useIsPageOpen,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import type { WindowDialogs } from "@/renderer/pages/window-context/window-dialogs";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { THEME_CHOICES } from "@/renderer/platform/settings/theme-choices";
import { useOptionalStore, useStore } from "@/renderer/platform/state/use-store";
import { commandEntry, type Keymap } from "./keymap";
import { useNotificationPauseCommands } from "./use-notification-pause-commands";

type Needs = Readonly<{
  dialogs: Readonly<{
    openSettings(section: SettingsSection): void;
    setProfileOpen(open: boolean): void;
    forScreens: Pick<WindowDialogs, "openVault">;
    setProfileQrOpen(open: boolean): void;
    askSignOut(): void;
  }>;
  keymap: Keymap;
  commands: CommandRegistry;
}>;

/** Answers the commands about the client itself: its dialogs, its look, its notifications and its updates. */
export function useShellCommandHandlers({ dialogs, keymap, commands }: Needs): void {
  const { session, preferences, host } = useRouteContext({ from: "/_account" });
  const { appUpdate, notificationSettings } = host.system;
  const { username } = useStore(session.users);
  const appearance = useStore(preferences.appearance);
  const { developer: hasDeveloperSection, calls: hasCallsSection } = useSettingsSectionOptions(session, host);
  // Only a string counts as an update that can be installed. Any other value leaves
  // `restart-to-update` disabled.
  const hasUpdate = typeof useOptionalStore(appUpdate) === "string";
  const { togglePage } = useWorkspaceNavigation();
  // Called up here, as it is a hook, and spread into the list below.
  const pauses = useNotificationPauseCommands(notificationSettings, keymap);

  // Also for a theme that was chosen in the menu bar, which can't say that it failed.
  const toasts = useToast();
  const { failures } = preferences.appearance;
  // The subscription's return value serves as the cleanup. Without it, a listener would stay
  // behind after each unmount, and one failure would show several toasts.
  useEffect(
    () =>
      failures.subscribe(() =>
        toasts.show({ message: rendererCopy["thread_settings.save_error"], failed: true }),
      ),
    [failures, toasts],
  );

  // Makes the command that opens one section: "calls" becomes `settings-calls`. While
  // `hasCallsSection` is false the entry is still in the list, but disabled. The name serves both
  // as the section and as the end of the command id, so the two have to match.
  const settings = (
    section: "privacy" | "connectors" | "notifications" | "appearance" | "calls" | "archived" | "developer",
    enabled = true,
  ) => commandEntry(keymap, `settings-${section}`, () => dialogs.openSettings(section), { enabled });

  // The list has to be built on each render and without conditions, because `useIsPageOpen` is a
  // hook called inside it. Moving that call into a branch or a handler would break React's order
  // of hooks.
  useCommandShortcuts(
    [
      commandEntry(keymap, "widgets", () => togglePage("/widgets"), { on: useIsPageOpen("/widgets") }),
      settings("privacy"),
      settings("connectors"),
      settings("notifications"),
      settings("appearance"),
      settings("calls", hasCallsSection),
      settings("archived"),
      settings("developer", hasDeveloperSection),
      commandEntry(keymap, "profile", () => dialogs.setProfileOpen(true)),
      commandEntry(keymap, "vault", () => dialogs.forScreens.openVault()),
      commandEntry(keymap, "invite-friends", () => dialogs.setProfileQrOpen(true), {
        enabled: username !== "",
      }),
      ...THEME_CHOICES.map((theme) =>
        commandEntry(keymap, `theme-${theme}`, () => preferences.appearance.set(theme), {
          on: appearance === theme,
        }),
      ),
      ...pauses,
      commandEntry(keymap, "sign-out", () => dialogs.askSignOut()),
      commandEntry(keymap, "restart-to-update", () => appUpdate?.install(), { enabled: hasUpdate }),
    ],
    commands,
  );
}
