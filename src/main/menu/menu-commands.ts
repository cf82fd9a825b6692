/*
 * Connects the menu's items with the workspace that carries out their commands. A workspace
 * attaches with a function to run commands and a state, from which `item` derives label, keys and
 * whether it can be chosen. A pick goes straight to that function, or is held for the next
 * workspace if the command can wait. Attaching and detaching both tell the listeners, so that they
 * can read the items again.
 */
import type { ClaimedKeys, MenuCommand, MenuState } from "@/packages/desktop-contract/window";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import type { UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "@/src/main/windows/main-window";

/** The menu items that the host shows and the page's workspace carries out. */
export type MenuCommands = Readonly<{
  /**
   * The chord is null until a workspace has attached, and for a command to which its state gives
   * no keys.
   */
  item(command: MenuCommand): Readonly<{ label: string; chord: string | null; enabled: boolean }>;
  /** The person chose the command. */
  pick(command: MenuCommand): void;
  /** A workspace is on screen, or its state has changed. */
  attach(run: RunCommand, state: MenuState): void;
  detach(): void;
  /** What the workspace on screen hears wherever in its window the keys are. */
  claimed(): readonly ClaimedKeys[];
  /** Items look different now. */
  onChanged: Listen;
}>;

type Needs = Readonly<{
  account: Pick<CurrentAccount, "onEnding">;
  mainWindow: Pick<MainWindow, "onPageEnded" | "onClosed">;
  unsavedWork: Pick<UnsavedWork, "set">;
}>;

type RunCommand = (command: MenuCommand) => void;

export function createMenuCommands({ account, mainWindow, unsavedWork }: Needs): MenuCommands {
  const changed = createMoment();
  let run: RunCommand | undefined;
  // Outlives its workspace, so that the items keep showing their keys.
  let lastState: MenuState | undefined;
  // Holds one command at most: a later pick that can wait replaces an earlier one.
  let waiting: MenuCommand | undefined;

  // Leaves the last state and a waiting command alone. The mark for unsaved forms has to go, since
  // no workspace is left to take it back.
  const detach = () => {
    run = undefined;
    unsavedWork.set("forms", false);
    changed.tell();
  };
  // Otherwise a command picked before the window closed or the account ended would run in
  // whichever workspace attaches next.
  const dropWaiting = () => {
    waiting = undefined;
  };
  // The end of a page only detaches, so a command that is waiting survives a reload.
  mainWindow.onPageEnded(detach);
  mainWindow.onClosed(dropWaiting);
  account.onEnding(dropWaiting);

  return {
    item(command) {
      const { label, labelOn = label, waits = false } = ITEMS[command];
      // Without a workspace, the last state counts for the keys alone. A pinned chat's "pin" then
      // goes back to its plain label and is disabled but keeps its chord, while "new-chat" is
      // enabled because it can wait.
      const state = run && lastState;
      return {
        label: state?.on.includes(command) ? labelOn : label,
        chord: lastState?.keys[command] ?? null,
        enabled: state ? state.enabled.includes(command) : waits,
      };
    },
    pick(command) {
      if (run) run(command);
      else if (ITEMS[command].waits) waiting = command;
    },
    // Also takes each later state of the same workspace, and replaces the function and the state
    // together.
    attach(nextRun, state) {
      run = nextRun;
      lastState = state;
      unsavedWork.set("forms", state.unsaved);
      // Emptied before the command runs, so that a command which leads to another attach isn't run
      // a second time.
      const waited = waiting;
      waiting = undefined;
      if (waited) run(waited);
      changed.tell();
    },
    detach,
    // Claims end with the workspace, although its last state is kept.
    claimed: () => (run && lastState?.claimed) ?? [],
    onChanged: changed.listen,
  };
}

type Item = Readonly<{
  label: string;
  /**
   * Shown while the state lists the command as on. Without it, the item has the same label either
   * way.
   */
  labelOn?: string;
  /** Can be chosen without a workspace, and then runs in the next one. */
  waits?: true;
}>;

/**
 * The record's type asks for an entry for every command, so a new one doesn't compile until it has
 * a label here.
 */
const ITEMS: Readonly<Record<MenuCommand, Item>> = {
  "open-settings": { label: copy["menu.settings"], waits: true },
  "new-chat": { label: copy["menu.file.new_chat"], waits: true },
  "mark-all-read": { label: copy["menu.file.mark_all_read"], waits: true },
  find: { label: copy["menu.find.find"] },
  "find-next": { label: copy["menu.find.next"] },
  "find-previous": { label: copy["menu.find.previous"] },
  "command-menu": { label: copy["menu.go.command_menu"], waits: true },
  back: { label: copy["menu.go.back"] },
  forward: { label: copy["menu.go.forward"] },
  "next-chat": { label: copy["menu.go.next_chat"] },
  "previous-chat": { label: copy["menu.go.previous_chat"] },
  "next-unread": { label: copy["menu.go.next_unread"] },
  "previous-unread": { label: copy["menu.go.previous_unread"] },
  details: { label: copy["menu.chat.details"] },
  "mark-unread": { label: copy["menu.chat.mark_unread"], labelOn: copy["menu.chat.mark_read"] },
  pin: { label: copy["menu.chat.pin"], labelOn: copy["menu.chat.unpin"] },
  mute: { label: copy["menu.chat.mute"], labelOn: copy.unmute },
  archive: { label: copy["menu.chat.archive"] },
  attach: { label: copy["menu.chat.attach"] },
  sidebar: { label: copy["menu.view.show_sidebar"], labelOn: copy["menu.view.hide_sidebar"] },
  widgets: { label: copy["menu.view.show_widgets"], labelOn: copy["menu.view.hide_widgets"] },
  "show-shortcuts": { label: copy["menu.help.shortcuts"] },
};
