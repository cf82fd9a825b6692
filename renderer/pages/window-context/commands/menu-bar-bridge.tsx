/*
 * Sends the state of the window's commands to the system's menu bar and lets the bar run them in
 * return. The registry tells which commands are offered and which are on, the scope stack tells
 * when to ask again what can run, and the keymap gives the chords. A change in one of these, in
 * whether something is unsaved or in the title sends the whole state again, not just the part that
 * changed.
 */
import { useEffect, useSyncExternalStore } from "react";
import type { ClaimedKeys } from "@/packages/desktop-contract/window";
import type {
  CommandRegistry,
  OfferedCommands,
} from "@/renderer/design/foundation/shortcuts/command-registry";
import { onScopeChange } from "@/renderer/design/foundation/shortcuts/scope-stack";
import { useHasUnsaved } from "@/renderer/pages/session/use-has-unsaved";
import type { MenuBar } from "@/renderer/platform/host/menu-bar";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import { commandShortcuts } from "./command-chords";
import { chordForCommand, type Keymap } from "./keymap";
import { ENDING_IN_CALLS, LEADING_OUT, MENU_BAR_COMMAND_IDS, WORKSPACE_COMMANDS } from "./workspace-commands";

type Props = Readonly<{
  menuBar: MenuBar | undefined;
  commands: CommandRegistry;
  keymap: Keymap;
  unsavedForms: Pick<UnsavedForms, "count">;
  /** Of the open chat. It becomes the window's. */
  title: string | null;
}>;

/** Keeps the system's menu bar in step with the window. A component, so that an offer renders nothing but this. */
export function MenuBarBridge({ menuBar, commands, keymap, unsavedForms, title }: Props) {
  const offered = useStore(commands);
  const unsaved = useHasUnsaved(unsavedForms);
  // A dialog, a menu or a question may cover some of them.
  const runnable = useSyncExternalStore(onScopeChange, () =>
    MENU_BAR_COMMAND_IDS.filter(commands.canRun).join(),
  );

  // React takes what `attach` returns as the cleanup, so it runs before another bar or registry is
  // attached.
  useEffect(() => menuBar?.attach(commands.run), [menuBar, commands]);
  useEffect(() => {
    // The snapshot is joined text because React compares snapshots by identity: a new array on
    // each read would never count as unchanged.
    const enabled = new Set(runnable.split(","));
    menuBar?.show({
      keys: Object.fromEntries(MENU_BAR_COMMAND_IDS.map((id) => [id, chordForCommand(keymap, id)])),
      enabled: MENU_BAR_COMMAND_IDS.filter((id) => enabled.has(id)),
      on: MENU_BAR_COMMAND_IDS.filter((id) => offered.get(id)),
      claimed: claimedKeys(keymap, offered),
      unsaved,
      title,
    });
  }, [menuBar, keymap, offered, runnable, unsaved, title]);
  return null;
}

function claimedKeys(keymap: Keymap, offered: OfferedCommands): ClaimedKeys[] {
  return WORKSPACE_COMMANDS.flatMap(({ id, digits }) => {
    const leadsOut = LEADING_OUT.has(id);
    // A command that doesn't lead out is claimed only while it is offered in the state that
    // ENDING_IN_CALLS holds for it. An id without an entry there compares with undefined: offered
    // with no state it is claimed, offered as true or false it isn't.
    if (!leadsOut && (!offered.has(id) || offered.get(id) !== ENDING_IN_CALLS.get(id))) return [];
    return commandShortcuts({ chord: chordForCommand(keymap, id), digits }).map((chord) => ({
      chord,
      leadsOut,
    }));
  });
}
