/*
 * Offers two ways to start a chat, with people or as a new thread, behind one button that suits
 * both the rail and the column. The open state is held here so that a pick can close the menu
 * before it reports the chosen start. The items are a component of their own, so their shortcut is
 * registered only while they are mounted.
 */
import { useState } from "react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ComposeIcon, PersonIcon } from "@/renderer/design/foundation/icons/icons";
import { ariaKeyShortcuts, formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { NewChatOpening } from "@/renderer/pages/new-chat/dialog/new-chat-dialog";
import { newChatDialogs } from "@/renderer/pages/new-chat/new-conversation-dialog";
import { useCommandChord } from "@/renderer/pages/window-context/commands/keymap";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * Taken from the dialog's own type, so the two can't drift apart.
 */
type Start = NewChatOpening["start"];

type Props = Readonly<{
  /** `large` in the rail. */
  size: "regular" | "large";
  onNewChat(start: Start): void;
}>;

export function NewChatMenu({ size, onNewChat }: Props) {
  const [open, setOpen] = useState(false);
  // The size stands for the place as well: `large` also aligns the menu to the start and puts the
  // tooltip beside the button instead of below it.
  const isInRail = size === "large";

  function start(from: Start) {
    // A start by shortcut involves no click on an item, so the menu has to be closed explicitly.
    setOpen(false);
    onNewChat(from);
  }
  return (
    <Menu
      open={open}
      onOpenChange={setOpen}
      align={isInRail ? "start" : "end"}
      menu={<NewChatItems onStart={start} />}
    >
      <IconButton
        label={rendererCopy["sidebar.new_chat"]}
        size={size}
        variant="glass"
        tooltipSide={isInRail ? "inline-end" : "bottom"}
        {...newChatDialogs.aheadProps}
      >
        <ComposeIcon size={isInRail ? 20 : 18} />
      </IconButton>
    </Menu>
  );
}

function NewChatItems({ onStart }: Readonly<{ onStart(from: Start): void }>) {
  const track = useTrackAction();
  const chord = useCommandChord("new-chat");
  // The item and the shortcut share this handler, so both are tracked under the same name.
  const startThread = track("new_thread", () => onStart("vesk"));
  // The open menu keeps the window's own shortcuts away.
  useCommandShortcuts([{ chord, run: startThread }]);
  // Without a chord the item still works; it just shows and announces no shortcut.
  return (
    <>
      <MenuItem icon={<PersonIcon />} onClick={track("message_someone", () => onStart("people"))}>
        {rendererCopy["sidebar.message_someone"]}
      </MenuItem>
      <MenuItem
        icon={<ComposeIcon />}
        shortcut={chord ? formatShortcut(chord) : undefined}
        aria-keyshortcuts={chord ? ariaKeyShortcuts(chord) : undefined}
        onClick={startThread}
      >
        {rendererCopy["sidebar.start_new_thread"]}
      </MenuItem>
    </>
  );
}
