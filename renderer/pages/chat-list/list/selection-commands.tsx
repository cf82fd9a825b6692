/*
 * Registers the shortcuts that change the selected chats, or the pointed row when none is
 * selected, and draws nothing. `selectionChanges` picks the change for a command, and `entry`
 * wraps it so that a press tracks it, runs it and then shows toasts for what has changed.
 * Archiving passes through a wrapper here that blocks the command for a moment.
 */
import { memo, useState } from "react";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { CHANGE_TOASTS } from "@/renderer/pages/chat-list/change-toasts";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { useCopyThreadId } from "@/renderer/pages/chat-list/use-copy-thread-id";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import type { CommandId } from "@/renderer/pages/window-context/commands/workspace-commands";
import { ANALYTICS_ACTIONS, type SelectionChange, selectionChanges } from "./selection-changes";
import type { SelectedRows } from "./use-chat-list-selection";

type Props = Readonly<{
  selected: SelectedRows;
  pointed: ChatListRow | undefined;
  openThreadId: string | undefined;
  currentUserId: string;
}>;

const TOASTS: Partial<Record<SelectionChange["name"], ToastRequest>> = CHANGE_TOASTS;
/** A stack of toasts shows no more. */
const MOST_TOLD = 3;

/**
 * While chats are selected, the commands that change a chat are for those, and not for the open one. So they are for the
 * chat that the keys are on.
 */
export const SelectionCommands = memo(function SelectionCommands({
  selected,
  pointed,
  openThreadId,
  currentUserId,
}: Props) {
  const { actions } = useChatListPart(ChatListActionsContext);
  const keymap = useCommandChords();
  const track = useTrackAction();
  const toasts = useToast();
  const copyId = useCopyThreadId();
  const [isArchiving, setArchiving] = useState(false);

  // Three outcomes matter below. A filled map enables commands, an empty one registers them
  // disabled, and undefined leaves them unregistered, apart from archiving during its pause.
  const items = selected.size > 0 ? selected : selectionOf(pointed);
  // The open chat gets no title, and neither does an id that isn't among the items.
  const titleUnlessOpen = (id: string | undefined) => {
    const row = id === openThreadId ? undefined : items?.get(id ?? "");
    return row && threadDisplayTitle(row.thread, row.participants, currentUserId);
  };

  const entry = (command: CommandId, change: SelectionChange | undefined, on?: boolean) => {
    const run = async () => {
      if (!change) return;
      // Waits for the result, so chats whose change failed get no toast. If five have changed, the
      // first three are told of.
      const changed = await track(ANALYTICS_ACTIONS[change.name], change.run)();
      const toast = TOASTS[change.name];
      if (toast)
        for (const { id } of changed.slice(0, MOST_TOLD))
          toasts.show({ ...toast, detail: titleUnlessOpen(id) });
    };
    // Compared with false on purpose: a missing change gives undefined here, which must disable
    // the command as well.
    const enabled = Boolean(items?.size) && change?.disabled === false;
    return commandEntry(keymap, command, run, { enabled, on, overrules: true });
  };

  // Without items, `selected` is empty, so this still yields a `read` and a `mute` to work with,
  // though nothing registers them.
  const { read, pin, mute, archive } = selectionChanges(items ?? selected, {
    ...actions,
    /** The chats go from under the keys, and the second press of a double one would archive another. */
    archiveMany(threads) {
      // Until the timer ends, the archive command stays registered without a change, and so
      // disabled, even if no row is pointed at any more.
      setArchiving(true);
      setTimeout(() => setArchiving(false), DOUBLE_PRESS_MS);
      // A title goes along for a single chat, unless that is the open one.
      actions.archiveMany(threads, threads.length === 1 ? titleUnlessOpen(threads[0]?.id) : undefined);
    },
  });
  // Copying needs exactly one chat, so `others` must be empty. With no items both come out empty.
  const [chosen, ...others] = items?.keys() ?? [];
  const copyChosenId = () => chosen !== undefined && void copyId(chosen, titleUnlessOpen(chosen));
  useCommandShortcuts([
    ...(items
      ? [
          entry("mark-unread", read, read.name === "mark_read"),
          entry("pin", pin, pin?.name === "unpin"),
          entry("mute", mute, mute.name === "unmute"),
          commandEntry(keymap, "copy-thread-id", copyChosenId, {
            enabled: chosen !== undefined && others.length === 0,
            overrules: true,
          }),
        ]
      : []),
    ...(items || isArchiving ? [entry("archive", isArchiving ? undefined : archive)] : []),
  ]);
  return null;
});

/** Empty for a chat that these commands can't change, and nothing for what is no chat. */
function selectionOf(row: ChatListRow | undefined): SelectedRows | undefined {
  // A thread row becomes a selection of one, so the commands treat it like a selected chat.
  if (row?.kind === "thread") return new Map([[row.thread.id, row]]);
  return row && ("chat" in row || "hit" in row) ? new Map() : undefined;
}
