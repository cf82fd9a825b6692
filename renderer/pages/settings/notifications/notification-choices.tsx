/*
 * Shows the switches for notifications, their sound, preview and badge, together with a row that
 * pauses them for a while. All of it reads and writes one settings record in a store: a control
 * hands over only the fields it changes, and these are merged into the latest record. The pause is
 * stored as an end time in milliseconds, or null for none, and the row works out from the clock
 * whether it still holds.
 */
import { use, useRef } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { useDayClock } from "@/renderer/pages/chat-list/data/use-day-clock";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { useNowUntil } from "@/renderer/platform/localization/use-now-until";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import {
  notificationsActive,
  PAUSE_CHOICES,
  pauseNotificationsUntil,
} from "@/renderer/platform/settings/notification-pause";
import { useStore } from "@/renderer/platform/state/use-store";
import { pausedUntilText } from "./paused-until-text";

type Props = Readonly<{ settings: LocalSetting<NotificationSettings> }>;

/** When, how and about what the system's notifications appear. */
export function NotificationChoices({ settings }: Props) {
  // Sound and preview are disabled while notifications are off, but their stored values stay, so
  // switching back on restores them. The badge doesn't depend on enabled.
  const { enabled, sound, preview, badge } = useStore(settings);
  // Merges into the snapshot taken at the moment of the change, not into the values of the last
  // render. Two changes before a new render would otherwise undo each other.
  const change = (changes: Partial<NotificationSettings>) =>
    settings.set({ ...settings.getSnapshot(), ...changes });
  return (
    <>
      <OptionGroup>
        <SwitchRow
          title={rendererCopy["settings.notifications.show"]}
          detail={rendererCopy["settings.notifications.show_detail"]}
          checked={enabled}
          onCheckedChange={(isWanted) => change({ enabled: isWanted })}
        />
        <PauseRow settings={settings} onPause={(pausedUntil) => change({ pausedUntil })} />
      </OptionGroup>
      <OptionGroup title={rendererCopy["settings.notifications.banners"]}>
        <SwitchRow
          title={rendererCopy["settings.notifications.sound"]}
          checked={sound}
          disabled={!enabled}
          onCheckedChange={(isWanted) => change({ sound: isWanted })}
        />
        <SwitchRow
          title={rendererCopy["settings.notifications.preview"]}
          detail={rendererCopy["settings.notifications.preview_detail"]}
          checked={preview}
          disabled={!enabled}
          onCheckedChange={(isWanted) => change({ preview: isWanted })}
        />
      </OptionGroup>
      <OptionGroup>
        <SwitchRow
          title={rendererCopy["settings.notifications.badge"]}
          detail={
            rendererCopy[`settings.notifications.badge.detail.${currentPlatform() === "mac" ? "mac" : "pc"}`]
          }
          checked={badge}
          onCheckedChange={(isWanted) => change({ badge: isWanted })}
        />
      </OptionGroup>
    </>
  );
}

/**
 * Keyed by the entries of PAUSE_CHOICES, so a new choice there needs a label here.
 */
const PAUSE_LABELS = {
  hour: rendererCopy["settings.notifications.pause.hour"],
  "8-hours": rendererCopy["settings.notifications.pause.8_hours"],
  tomorrow: rendererCopy["settings.notifications.pause.tomorrow"],
};

/**
 * onPause takes the end of the pause in epoch milliseconds, or null to resume at once.
 */
type PauseProps = Props & Readonly<{ onPause(until: number | null): void }>;

/**
 * Offers either the pause menu or a resume button, never both. The end of a pause is calculated
 * when a choice is clicked, with a fresh Date, so a page left open for long doesn't count from an
 * old time.
 */
function PauseRow({ settings, onPause }: PauseProps) {
  const stored = useStore(settings);
  const { enabled, pausedUntil } = stored;
  // Supplies the time that the pause is measured against and renders the row again when the pause
  // runs out, so it ends on screen without any action by the person.
  const now = useNowUntil(pausedUntil);
  // Kept apart from now because the text depends on the day: a pause until 8:00 reads "tomorrow"
  // before midnight and only the time after it.
  const today = useDayClock();
  const timeFormat = use(TimeFormatContext);
  // A past end time may remain in the record, so a value other than null isn't enough. While
  // notifications are off the row doesn't count as paused, even if an end is stored. The null
  // check also lets TypeScript accept pausedUntil as a number in the detail below.
  const isPaused = enabled && pausedUntil !== null && !notificationsActive(stored, now);
  const button = { variant: "secondary", size: "small" } as const;
  // The wrapper stays mounted while the menu and the resume button replace each other. When a
  // choice closes the menu, its trigger disappears, so focus has to go to whichever enabled button
  // the wrapper then holds. Without this, focus would fall outside the row.
  const action = useRef<HTMLDivElement>(null);
  const finalFocus = useFocusSuccessor(action, "button:enabled");
  return (
    <Row
      title={rendererCopy["settings.notifications.pause.title"]}
      disabled={!enabled}
      detail={
        isPaused
          ? pausedUntilText(new Date(pausedUntil), today, timeFormat)
          : rendererCopy["settings.notifications.pause.detail"]
      }
      action={
        <div ref={action}>
          {isPaused ? (
            <Button {...button} onClick={() => onPause(null)}>
              {rendererCopy["settings.notifications.resume"]}
            </Button>
          ) : (
            <Menu
              align="end"
              finalFocus={finalFocus}
              menu={PAUSE_CHOICES.map((choice) => (
                <MenuItem key={choice} onClick={() => onPause(pauseNotificationsUntil(choice, new Date()))}>
                  {PAUSE_LABELS[choice]}
                </MenuItem>
              ))}
            >
              <Button {...button} disabled={!enabled}>
                {rendererCopy["settings.notifications.pause.action"]}
                <ChevronDownIcon size={14} />
              </Button>
            </Menu>
          )}
        </div>
      }
    />
  );
}
