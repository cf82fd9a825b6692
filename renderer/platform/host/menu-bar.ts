import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { shortcutChordSchema } from "@/packages/desktop-contract/shared-records";
import { type MenuCommand, type MenuState, menuCommandSchema } from "@/packages/desktop-contract/window";
import { logRefusal } from "./log-refusal";
import { offers } from "./offers";

/** Joins the page's commands to the system's menu bar. */
export type MenuBar = Readonly<{
  /** Returns the detach, after which the menu lets the page's commands go. */
  attach(listener: (command: MenuCommand) => void): () => void;
  show(state: PageMenuState): void;
  /** Where the system has no menu bar of its own. Resolves when the menu closes, and never rejects. */
  popUp?(point: Readonly<{ x: number; y: number }>): Promise<void>;
}>;

type PageMenuState = Readonly<{
  keys: Readonly<Partial<Record<MenuCommand, string | null>>>;
  enabled: Iterable<MenuCommand>;
  /** The commands that show as switched on. */
  on: Iterable<MenuCommand>;
  claimed?: MenuState["claimed"];
  unsaved?: boolean;
  title?: string | null;
}>;

const MAX_TITLE = 200;

export function adaptMenuBar(bridge: DesktopBridge): MenuBar | undefined {
  if (!offers(bridge, "onMenuCommand", "setMenuState")) return undefined;
  const { popUpApplicationMenu } = bridge;
  const send = (state: MenuState | null) =>
    void bridge.setMenuState(state).catch(logRefusal("Could not hand the menu its state"));

  return {
    attach(listener) {
      const stopListening = bridge.onMenuCommand(listener);
      return () => {
        stopListening();
        send(null);
      };
    },
    show: ({ keys, enabled, on, claimed = [], unsaved = false, title }) =>
      send({
        keys: chordsOfAllCommands(keys),
        enabled: [...enabled],
        on: [...on],
        claimed,
        unsaved,
        title: title?.slice(0, MAX_TITLE) ?? null,
      }),
    popUp:
      popUpApplicationMenu &&
      (({ x, y }) => {
        // A control at the window's edge may begin outside the page, where the host takes no point.
        const place = { x: Math.max(0, Math.round(x)), y: Math.max(0, Math.round(y)) };
        return popUpApplicationMenu(place).catch(logRefusal("Could not open the menu"));
      }),
  };
}

/** One chord that a menu can't show would have the whole state refused. */
function chordsOfAllCommands(keys: PageMenuState["keys"]): MenuState["keys"] {
  const chords = menuCommandSchema.options.map((command) => [
    command,
    shortcutChordSchema.safeParse(keys[command]).data ?? null,
  ]);
  return Object.fromEntries(chords);
}
