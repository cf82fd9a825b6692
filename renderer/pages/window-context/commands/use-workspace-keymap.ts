/*
 * Works out the window's chords from the command list and the person's overrides, registers the
 * handlers for settings, history and marking all as read, and returns the same keymap for the
 * caller to use. The mouse's side buttons go around the chords: they run a command in the registry
 * by its id, so they still work when the person has changed or removed its chord.
 */
import { useRouter } from "@tanstack/react-router";
import { useEffect, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { CommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { isInBrowser } from "@/renderer/platform/in-browser";
import type { ShortcutSettings } from "@/renderer/platform/settings/shortcut-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { effectiveCommandChords } from "./command-chords";
import { createHistorySteps } from "./history-steps";
import { commandEntry, type Keymap } from "./keymap";
import { useMarkAllRead } from "./use-mark-all-read";
import { type CommandId, WORKSPACE_COMMANDS } from "./workspace-commands";

type Needs = Readonly<{
  session: AccountSession;
  focus: FocusFilter | undefined;
  shortcuts: Observable<ShortcutSettings>;
  commands: CommandRegistry;
  openSettings(section: SettingsSection): void;
}>;

/** Gives the window's keymap, and answers the commands that belong to no screen. */
export function useWorkspaceKeymap({ session, focus, shortcuts, commands, openSettings }: Needs): Keymap {
  const { overrides } = useStore(shortcuts);
  // Keeps its identity until the overrides change. Effects that depend on the keymap, like the one
  // in MenuBarBridge, would otherwise run after each render.
  const keymap = useMemo(() => effectiveCommandChords(WORKSPACE_COMMANDS, overrides), [overrides]);
  const { history } = useRouter();
  // One instance has to last across renders, as it remembers the goal of a walk under way. From
  // entry 5, two quick steps back set the goal to 4 and then 3; a new instance in between would
  // start from 5 again and stop at 4.
  const step = useMemo(() => createHistorySteps(history), [history]);
  const markAllRead = useMarkAllRead(session, focus);

  useCommandShortcuts(
    [
      commandEntry(keymap, "open-settings", () => openSettings("general"), { nothingCovers: "but-a-choice" }),
      commandEntry(keymap, "show-shortcuts", () => openSettings("shortcuts"), {
        nothingCovers: "but-a-choice",
      }),
      commandEntry(keymap, "back", () => step(-1), { repeats: true }),
      commandEntry(keymap, "forward", () => step(1), { repeats: true }),
      commandEntry(keymap, "mark-all-read", markAllRead, { nothingCovers: "but-a-choice" }),
    ],
    commands,
  );
  useMouseButtons(commands);
  return keymap;
}

/**
 * The numbers are those of `MouseEvent.button`. Other buttons find no command here, and their
 * events are left alone.
 */
const COMMANDS_BY_BUTTON: Readonly<Record<number, CommandId>> = { 3: "back", 4: "forward" };

function useMouseButtons(commands: CommandRegistry): void {
  useEffect(() => {
    // One signal removes both listeners when the registry changes or the component unmounts.
    const listening = new AbortController();
    const { signal } = listening;
    const onRelease = (event: MouseEvent) => {
      const command = COMMANDS_BY_BUTTON[event.button];
      // In a browser, its own step closes the dialog that lies on top.
      if (!command || (isInBrowser() && !commands.canRun(command))) return;
      // The page would take the same step by itself, and behind an open dialog too.
      event.preventDefault();
      // A plain release brings both events. Each has its default prevented, but only the pointer's
      // runs the command, or one click would take two steps.
      if (event.type === "pointerup") commands.run(command);
    };
    document.addEventListener("pointerup", onRelease, { signal });
    // It comes alone while another button is held. Where rows keep the focus by preventing the press, it doesn't come.
    document.addEventListener("mouseup", onRelease, { signal });
    return () => listening.abort();
  }, [commands]);
}
