import { memo, useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import type { CommandId } from "@/renderer/pages/window-context/commands/workspace-commands";
import { ANALYTICS_ACTIONS, type SelectionChange, selectionChanges } from "./selection-changes";
import type { SelectedRows } from "./use-chat-list-selection";

/** While chats are selected, the commands that change a chat are for those, and not for the open one. */
export const SelectionCommands = memo(function SelectionCommands({
  items,
}: Readonly<{ items: SelectedRows }>) {
  const { actions } = useChatListPart(ChatListActionsContext);
  const keymap = useCommandChords();
  const track = useTrackAction();
  const [isArchiving, setArchiving] = useState(false);

  const entry = (command: CommandId, change: SelectionChange | undefined, on?: boolean) => {
    const run = () => {
      if (change) track(ANALYTICS_ACTIONS[change.name], change.run)();
    };
    return commandEntry(keymap, command, run, { enabled: change?.disabled === false, on, overrules: true });
  };

  const { read, pin, mute, archive } = selectionChanges(items, actions);
  /** The selection goes with its chats, and the second press of a double one would archive the open chat. */
  const archiveOnce = archive && {
    ...archive,
    disabled: isArchiving,
    run() {
      setArchiving(true);
      setTimeout(() => setArchiving(false), DOUBLE_PRESS_MS);
      archive.run();
    },
  };
  useCommandShortcuts([
    ...(items.size > 0
      ? [
          entry("mark-unread", read, read.name === "mark_read"),
          entry("pin", pin, pin?.name === "unpin"),
          entry("mute", mute, mute.name === "unmute"),
        ]
      : []),
    ...(items.size > 0 || isArchiving ? [entry("archive", archiveOnce)] : []),
  ]);
  return null;
});
