/*
 * Renders the sidebar's buttons for the pages beside the chats, each pressed while its page is
 * open. `PageToggles` decides which buttons there are, and `PageToggle` wires one to the
 * navigation. The pressed state is read from there and not kept here, so it also follows a page
 * that was opened or closed by other means.
 */
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { ExploreIcon, WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { ariaKeyShortcuts, formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandChord } from "@/renderer/pages/window-context/commands/keymap";
import {
  type TogglePage,
  useIsPageOpen,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** The pages beside the chats. Where there is a menu bar, that has the widgets. */
export function PageToggles({ hasMenuBar }: Readonly<{ hasMenuBar: boolean }>) {
  // Read even when a menu bar makes the widgets button unnecessary, because a hook can't be called
  // conditionally.
  const chord = useCommandChord("widgets");
  return (
    <>
      {!hasMenuBar && (
        <PageToggle
          page="/widgets"
          label={rendererCopy["widget.grid.title"]}
          icon={WidgetsIcon}
          chord={chord}
        />
      )}
      <PageToggle page="/explore" label={rendererCopy["topic_info.explore"]} icon={ExploreIcon} />
    </>
  );
}

type Props = Readonly<{
  page: TogglePage;
  label: string;
  icon: IconComponent;
  /**
   * Only describes the shortcut, in the tooltip and to assistive technology; nothing here
   * registers it. Null and absent both mean that there is none to show.
   */
  chord?: ShortcutString | null;
}>;

/**
 * `icon` is renamed with a capital because JSX takes a lowercase tag for an HTML element.
 */
function PageToggle({ page, label, icon: Icon, chord }: Props) {
  const { togglePage } = useWorkspaceNavigation();
  // The action is a toggle, so the second click of a double click would undo the first;
  // `unlessDoubleClick` wraps it for that reason.
  return (
    <IconButton
      label={label}
      shortcut={chord ? formatShortcut(chord) : undefined}
      aria-keyshortcuts={chord ? ariaKeyShortcuts(chord) : undefined}
      aria-pressed={useIsPageOpen(page)}
      onClick={unlessDoubleClick(() => togglePage(page))}
    >
      <Icon size={20} />
    </IconButton>
  );
}
