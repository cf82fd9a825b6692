/*
 * Turns the chat list as shown into keyboard commands: steps to a neighbouring or unread chat,
 * digits that open a chat by its position, and one for a new chat. All the moves read one array of
 * rows, chats, which is frozen while the digit shortcut is held, and the returned map is built
 * from it too, so a digit shown and a digit pressed mean the same row.
 */
import { useMemo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { expandDigitShortcut, type ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useShortcutHeld } from "@/renderer/design/foundation/shortcuts/use-shortcut-held";
import type { MessagesInboxChat } from "@/renderer/messages-inbox/messages-chat";
import { type Places, visibleChatListRows } from "@/renderer/pages/chat-list/model/chat-list-entries";
import { threadOfMessagesChat } from "@/renderer/pages/chat-list/model/messages-section";
import {
  chordForCommand,
  commandEntry,
  useCommandChords,
} from "@/renderer/pages/window-context/commands/keymap";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { ChatListLayout } from "@/renderer/platform/settings/chat-list-layout";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { type Direction, nextChat } from "./next-chat";

type Needs = Readonly<{
  threads: readonly Thread[];
  /** The listed chats of the computer's own Messages. */
  messages: readonly MessagesInboxChat[] | undefined;
  layout: ChatListLayout;
  /**
   * Goes into the row order here, so it has to be what the drawn list gets as well.
   */
  heldPlaces: Places | undefined;
  openThreadId: string | undefined;
  openThread(threadId: string): Promise<void>;
  prepare(threadId: string): void;
  onNewChat(start: "vesk"): void;
}>;

/**
 * Muted chats are passed over by the unread steps, however many messages wait in them.
 */
const wantsReading = ({ unreadCount, isMuted }: Thread) => unreadCount > 0 && !isMuted;

/**
 * Command, direction and filter. The plain steps have no filter and so accept any chat.
 */
const STEPS = [
  ["next-chat", 1, undefined],
  ["previous-chat", -1, undefined],
  ["next-unread", 1, wantsReading],
  ["previous-unread", -1, wantsReading],
] as const;

/**
 * Offers the commands that move through the list as it is shown, and the one that adds to it. Returns the digit chord
 * of each of its first chats.
 */
export function useChatNavigationCommands(needs: Needs): ReadonlyMap<string, ShortcutString> {
  const { threads, messages, layout, heldPlaces, openThreadId, openThread, prepare, onNewChat } = needs;
  const track = useTrackAction();
  const latest = useMemo(
    () => visibleChatListRows(threads, layout, openThreadId, messages?.map(threadOfMessagesChat), heldPlaces),
    [threads, messages, layout, openThreadId, heldPlaces],
  );
  const keymap = useCommandChords();
  // A chord's index in this array is the index of its chat in chats. Without a chord for
  // go-to-chat the array is empty, so there are no digit commands and the returned map is empty.
  const digitChords = useMemo(() => {
    const chord = chordForCommand(keymap, "go-to-chat");
    return (chord && expandDigitShortcut(chord)) || [];
  }, [keymap]);
  // A digit is for the chat that it stands beside.
  const isChoosing = useShortcutHeld(digitChords[0]);
  const { selected } = useWorkspaceScope();
  // While the shortcut is held this gets undefined and keeps the last value, so a chat that moves
  // up meanwhile doesn't shift the digits under the person's fingers.
  const last = useLastDefined(isChoosing ? undefined : { chats: latest, selected });
  // Rows frozen in another scope don't count: after a switch with the key still held, the latest
  // rows are used.
  const chats = last && last.selected === selected ? last.chats : latest;

  const step = useStableCallback(async (direction: Direction, passes?: (thread: Thread) => boolean) => {
    const next = nextChat(chats, openThreadId, direction, passes);
    if (!next) return;
    // Worked out before the await, from the same rows as next. The preparation waits until the
    // chat has opened, and is left out if opening fails or the row after it is one of Messages.
    const after = nextChat(chats, next.id, direction, passes);
    await openThread(next.id);
    // Whoever took one step is likely to take another.
    if (after && messagesChatIdOfRow(after.id) === undefined) prepare(after.id);
  });
  const openAt = useStableCallback((index: number) => {
    // There may be more digits than chats, and a digit past the end does nothing.
    const chat = chats[index];
    if (chat) void openThread(chat.id);
  });
  const startThread = useStableCallback(track("new_thread", () => onNewChat("vesk")));

  useCommandShortcuts(
    useMemo(
      () => [
        ...STEPS.map(([command, direction, passes]) =>
          commandEntry(keymap, command, () => void step(direction, passes), { repeats: true }),
        ),
        ...digitChords.map((chord, index) => ({ chord, run: () => openAt(index) })),
        commandEntry(keymap, "new-chat", startThread, { nothingCovers: "but-a-choice" }),
      ],
      [keymap, digitChords, step, openAt, startThread],
    ),
  );

  // Nine chords beside three chats give three entries.
  return useMemo(
    () => new Map(digitChords.flatMap((chord, index) => (chats[index] ? [[chats[index].id, chord]] : []))),
    [digitChords, chats],
  );
}
