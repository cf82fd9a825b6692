/*
 * Binds keyboard commands to the thread that is open. On every render the thread's current flags
 * become registry entries, where a toggle carries just the direction that applies now, and a
 * shared wrapper adds tracking, the success toast and the failure notice around the asynchronous
 * work. Without a thread, or while commands aren't taken, an empty list is registered, so that the
 * hooks still run in the same order. Copying a thread's id is a hook of its own, which needs
 * nothing but that id.
 */
import { use } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import type { CommandShortcut } from "@/renderer/design/foundation/shortcuts/command-registry";
import {
  CommandRegistryContext,
  useCommandShortcuts,
} from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { CHANGE_TOASTS } from "@/renderer/pages/chat-list/change-toasts";
import { setThreadPreferencesChecked } from "@/renderer/pages/chat-list/set-thread-preferences-checked";
import { useArchiveThread } from "@/renderer/pages/chat-list/use-archive-thread";
import type { LeaveChat } from "@/renderer/pages/chat-list/use-archived-toast";
import { useCopyThreadId } from "@/renderer/pages/chat-list/use-copy-thread-id";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import { useUpdateFailure } from "@/renderer/pages/window-context/commands/use-update-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStorePart } from "@/renderer/platform/state/use-store";

/** Answers the commands that change the open thread: read or unread, pin, mute and archive. */
export function useThreadCommands(
  session: AccountSession,
  thread: Thread | undefined,
  takesCommands: boolean,
  onLeaveIfOpen: LeaveChat,
): void {
  const { threads } = session.chat;
  const keymap = useCommandChords();
  const toasts = useToast();
  const track = useTrackAction();
  const showFailure = useUpdateFailure();
  const archive = useArchiveThread(session, onLeaveIfOpen);
  // Copied, so that the shared toast stays as it is. The offer is worked out on render, since a
  // hook can't be called later from inside the toggle.
  const mutedToast = { ...CHANGE_TOASTS.mute, action: useMuteMicrophone() };

  // entriesFor is hoisted and may be called above its declaration, but the constants it reads,
  // such as mutedToast, must have been set before this line.
  useCommandShortcuts(thread && takesCommands ? entriesFor(thread) : []);

  function entriesFor({
    id,
    kind,
    lastMessageId,
    unreadCount,
    isPinned,
    isMuted,
    isPending,
  }: Thread): CommandShortcut[] {
    // Gives back a function and doesn't start the change, so building the entries during a render
    // sends nothing.
    const change = (preferences: Partial<ThreadPreferences>) => () =>
      setThreadPreferencesChecked(session, id, preferences);
    const isUnread = unreadCount > 0;
    // Pinning and archiving depend on this. Muting doesn't, and stays available for a main_agent
    // thread.
    const canMove = kind !== "main_agent";
    // Before it is accepted, the others aren't to learn that anybody has read it.
    const canMark = lastMessageId !== undefined && !isPending;

    // With an unreadCount of 3 the command marks as read and shows no toast; with 0 it marks as
    // unread and shows one. Both directions share the "mark-unread" entry, whose `on` follows the
    // count.
    const toggleRead = isUnread
      ? action("mark_read", () => threads.markRead(id))
      : action("mark_unread", () => threads.markUnread(id), CHANGE_TOASTS.mark_unread);
    const togglePin = isPinned
      ? action("unpin_thread", change({ isPinned: false }), CHANGE_TOASTS.unpin)
      : action("pin_thread", change({ isPinned: true }), CHANGE_TOASTS.pin);
    const toggleMute = isMuted
      ? action("unmute_thread", change({ isMuted: false }), CHANGE_TOASTS.unmute)
      : action("mute_thread", change({ isMuted: true }), mutedToast);
    const putAway = action("archive_thread", () => archive(id));

    return [
      commandEntry(keymap, "mark-unread", toggleRead, { enabled: canMark, on: isUnread }),
      commandEntry(keymap, "pin", togglePin, { enabled: canMove, on: isPinned }),
      commandEntry(keymap, "mute", toggleMute, { on: isMuted }),
      commandEntry(keymap, "archive", putAway, { enabled: canMove }),
    ];
  }

  function action(name: string, work: () => Promise<void>, done?: ToastRequest): () => void {
    // The failure handler is the second argument of `then` and not a `catch` behind it, so it
    // hears a rejection of the work but not an error from showing the toast.
    return track(name, () => work().then(() => done && toasts.show(done), showFailure));
  }
}

/** For whoever is heard in a call: elsewhere, the chord that mutes a chat here is the microphone's. */
function useMuteMicrophone(): ToastRequest["action"] {
  const commands = use(CommandRegistryContext);
  // Exactly `false` counts. Without a registry, or without a "call-mute" entry in it, the lookup
  // gives undefined and nothing is offered.
  const isHeard = () => commands?.getSnapshot().get("call-mute") === false;
  const offersIt = useOptionalStorePart(commands, isHeard);
  if (!offersIt) return undefined;
  return {
    label: rendererCopy["command_menu.mute_microphone"],
    // It toggles, and the person may have muted it meanwhile.
    onClick: () => isHeard() && commands?.run("call-mute"),
  };
}

/** Also for a thread that the person can't open, since that is when support asks for its id. */
export function useCopyThreadIdCommand(threadId: string): void {
  const copy = useCopyThreadId();
  useCommandShortcuts([commandEntry(useCommandChords(), "copy-thread-id", () => copy(threadId))]);
}
