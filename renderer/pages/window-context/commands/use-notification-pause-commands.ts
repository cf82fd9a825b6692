/*
 * Tells from the stored settings and the current time whether notifications are active or paused,
 * and builds an entry for each pause choice and one to resume. Running an entry writes
 * `pausedUntil` to the store, and the next render enables the entries that fit.
 */
import type { CommandShortcut } from "@/renderer/design/foundation/shortcuts/command-registry";
import { useNowUntil } from "@/renderer/platform/localization/use-now-until";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import {
  notificationsActive,
  PAUSE_CHOICES,
  pauseNotificationsUntil,
} from "@/renderer/platform/settings/notification-pause";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { commandEntry, type Keymap } from "./keymap";

/** The entries that pause notifications and resume them. All are disabled where the system shows none. */
export function useNotificationPauseCommands(
  store: LocalSetting<NotificationSettings> | undefined,
  keymap: Keymap,
): CommandShortcut[] {
  const settings = useOptionalStore(store);
  const now = useNowUntil(settings?.pausedUntil ?? null);
  const isActive = settings !== undefined && notificationsActive(settings, now);
  // Switched off isn't paused: resuming only clears the time and would leave `enabled` false.
  const isPaused = settings?.enabled === true && !isActive;
  // Reads the settings at the moment of writing, so that a change since the last render isn't
  // overwritten. Null ends the pause.
  const pauseUntil = (pausedUntil: number | null) => store?.set({ ...store.getSnapshot(), pausedUntil });

  return [
    ...PAUSE_CHOICES.map((choice) => {
      // From the moment of the choice: the last render may be hours old.
      const pause = () => pauseUntil(pauseNotificationsUntil(choice, new Date()));
      return commandEntry(keymap, `pause-notifications-${choice}`, pause, { enabled: isActive });
    }),
    commandEntry(keymap, "resume-notifications", () => pauseUntil(null), { enabled: isPaused }),
  ];
}
