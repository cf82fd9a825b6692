import {
  createContext,
  type KeyboardEvent,
  type MouseEvent,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
} from "react";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { shortcutFromEvent } from "@/renderer/design/foundation/shortcuts/shortcut-from-event";
import type { ChatListRow, ThreadRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { rowKeyAt } from "./row-elements";
import { type Selection, selectOnClick } from "./select-on-click";

/** By thread id, in the list's order. The same object for as long as its rows stay. */
export type SelectedRows = ReadonlyMap<string, ThreadRow>;

const LEAVING = ["pointerdown", "input"];

const CLEARED: Selection = { selection: [], anchor: undefined };

export const SelectedRowsContext = createContext<SelectedRows>(new Map());

/**
 * Several chats at once, by Shift, Command or Control. It ends with a search, when another chat opens, and as soon as somebody
 * presses or writes in the page beside the list: the commands that they give from there are for the open chat.
 */
export function useChatListSelection(
  rows: readonly ChatListRow[],
  needle: string,
  openThreadId: string | undefined,
) {
  const [state, setState] = useState({ ...CLEARED, needle, openThreadId });
  const set = (next: Selection) => setState({ ...next, needle, openThreadId });
  if (state.needle !== needle || state.openThreadId !== openThreadId) set(CLEARED);

  const ids = useMemo(() => new Set(state.selection), [state.selection]);
  const chosen = useStableRows(useMemo(() => selectedAmong(rows, ids), [rows, ids]));
  const selected = useMemo((): SelectedRows => new Map(chosen.map((row) => [row.thread.id, row])), [chosen]);
  const hasSelection = ids.size > 0;
  const end = useEffectEvent(() => set(CLEARED));
  useEffect(() => {
    if (!hasSelection) return;
    const leave = ({ target }: Event) => {
      if ((target as Element).closest("main")) end();
    };
    // The client moves the focus by itself, so that says nothing.
    for (const type of LEAVING) document.addEventListener(type, leave, true);
    return () => {
      for (const type of LEAVING) document.removeEventListener(type, leave, true);
    };
  }, [hasSelection]);

  const selectableIds = () => rows.flatMap((row) => (row.kind === "thread" ? row.thread.id : []));

  return {
    selected,

    onClickCapture(event: MouseEvent) {
      if (isFromPortal(event)) return;
      const { claims, ...next } = selectOnClick(
        { id: rowKeyAt(event.target), range: event.shiftKey, add: event.metaKey || event.ctrlKey },
        { ...state, selectableIds: selectableIds(), selectedIds: [...selected.keys()] },
      );
      set(next);
      if (!claims) return;
      event.preventDefault();
      event.stopPropagation();
    },

    onContextMenuCapture(event: MouseEvent) {
      if (isFromPortal(event) || selected.has(rowKeyAt(event.target) ?? "")) return;
      set({ selection: [], anchor: state.anchor });
    },

    onKeyDown(event: KeyboardEvent) {
      if (isOwnEscape(event)) {
        if (selected.size > 0) event.preventDefault();
        set(CLEARED);
      } else if (isSelectAll(event) && !isFromPortal(event)) {
        event.preventDefault();
        set({ selection: selectableIds(), anchor: state.anchor });
      }
    },
  };
}

function selectedAmong(rows: readonly ChatListRow[], ids: ReadonlySet<string>): readonly ThreadRow[] {
  if (ids.size === 0) return [];
  return rows.filter((row): row is ThreadRow => row.kind === "thread" && ids.has(row.thread.id));
}

/** Also on a keyboard that has no A. */
function isSelectAll({ nativeEvent }: KeyboardEvent): boolean {
  return /^(?:Mod|Control)\+A$/.test(shortcutFromEvent(nativeEvent) ?? "");
}
