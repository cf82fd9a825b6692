import { type CSSProperties, useEffect, useLayoutEffect, useMemo, useRef } from "react";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import { focusElement } from "@/renderer/design/composites/dialogs/focus";
import { keepPress } from "@/renderer/design/composites/events/keep-press";
import { scrollbarStyles } from "@/renderer/design/composites/fields/scrollbar-styles";
import { CardPreviewHost } from "@/renderer/design/composites/menus/hover-card";
import { AroundCommit } from "@/renderer/design/foundation/motion/around-commit";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import {
  ChatListActionsContext,
  ChatListContext,
  type ChatListState,
  useChatListPart,
} from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity, ChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { pinnedHeaderLength } from "@/renderer/pages/chat-list/model/chat-list-sections";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { prepareListMotion } from "@/renderer/pages/chat-list/motion/prepare-list-motion";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { fieldBehind } from "@/renderer/platform/message-field";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";
import { rowIdAt } from "@/renderer/threads/messages-row-id";
import { ChatListHeader } from "./chat-list-header";
import styles from "./chat-list-items.module.css";
import { pointedKeyIn } from "./row-elements";
import { type DrawnRows, DrawnRowsContext, RowRun } from "./row-run";
import { SelectionCommands } from "./selection-commands";
import { SelectedRowsContext, useChatListSelection } from "./use-chat-list-selection";
import { usePointedRow } from "./use-pointed-row";
import { useRovingRowFocus } from "./use-roving-row-focus";
import { EDGE_PX, useRowWindow } from "./use-row-window";
import { type PublicChats, useRowsWithPublicChats } from "./use-rows-with-public-chats";
import { useViewReports } from "./use-view-reports";

type OwnProps = Readonly<{
  density: ChatListDensity;
  /** ↑ was pressed on the first row. */
  onLeaveUp?(): void;
}>;
type Props = OwnProps & Readonly<{ publicChats?: PublicChats }>;

/** The chat list itself. It fills the rest of a flex column, and scrolls. */
export function ChatListItems({ publicChats, ...own }: Props) {
  const state = useChatListPart(ChatListContext);
  const rows = useRowsWithPublicChats(state, publicChats);
  if (rows.length === 0) return null;
  return (
    <CardPreviewHost>
      <List state={state} rows={rows} {...own} />
    </CardPreviewHost>
  );
}

type ListProps = OwnProps & Readonly<{ state: ChatListState; rows: readonly ChatListRow[] }>;

function List({ state, rows, density, onLeaveUp }: ListProps) {
  const { needle, openThreadId, currentUserId, list } = state;
  const { actions } = useChatListPart(ChatListActionsContext);
  const scroller = useRef<HTMLElement>(null);
  const stage = useRef<HTMLDivElement>(null);
  const onView = useViewReports(actions);
  const { layout, range, measure, reveal, holdView } = useRowWindow({
    scroller,
    rows,
    density,
    needle,
    onView,
  });
  const { tabStopKey, mounted, ...focus } = useRovingRowFocus(scroller, layout, reveal, onLeaveUp);
  const selection = useChatListSelection(rows, needle, openThreadId);
  const pointed = usePointedRow(scroller, layout);

  useEffect(() => keepPress(scroller.current), []);

  const head = useStableRows(
    useMemo(() => rows.slice(0, pinnedHeaderLength(rows, state.layout)), [rows, state.layout]),
  );
  const drawnRows = useMemo(
    (): DrawnRows => ({ layout, range, measure, mounted, tabStopKey, density, currentUserId }),
    [layout, range, measure, mounted, tabStopKey, density, currentUserId],
  );

  const revealedId = useRef<string>(undefined);
  useLayoutEffect(() => {
    if (revealedId.current === openThreadId || !scroller.current) return;
    // A chat may be open before the list has it.
    const isListed = (id: string) =>
      layout.indexOf.has(id) || list.threads.some((thread) => thread.id === id);
    if (openThreadId !== undefined && !isListed(openThreadId)) return;
    revealedId.current = openThreadId;
    // What was clicked stays under the pointer, and a hit stays in view when its chat opens.
    if (openThreadId && !needle && pointedKeyIn(scroller.current) !== openThreadId) reveal(openThreadId);
  }, [openThreadId, list.threads, layout, needle, reveal]);

  // Search results replace each other without motion, and so does what the list shows while it loads.
  const movingKeys = !needle && isListSettled(list) ? layout.keys : undefined;
  const shownKeys = useRef(movingKeys);
  function beforeCommit() {
    const moves = shownKeys.current && movingKeys && shownKeys.current !== movingKeys;
    shownKeys.current = movingKeys;
    const restoreView = holdView();
    const play =
      moves && scroller.current && stage.current && prepareListMotion(scroller.current, stage.current);
    return () => {
      restoreView?.();
      if (play) play();
    };
  }

  function openRowAt(target: EventTarget): HTMLAnchorElement | undefined {
    const link = (target as Element).closest("a");
    return link && openThreadId !== undefined && rowIdAt(link.pathname) === openThreadId ? link : undefined;
  }

  return (
    <AroundCommit before={beforeCommit}>
      <nav
        ref={scroller}
        className={classNames(styles.list, SCROLL_FADE_STYLES.vertical, scrollbarStyles.thin)}
        style={
          { "--row-gap": `${ROW_METRICS[density].gap}px`, "--end-space": `${EDGE_PX}px` } as CSSProperties
        }
        aria-label={rendererCopy["chat_list.label"]}
        data-density={density}
        data-pinned-heading={head.length > 0 ? "" : undefined}
        onClickCapture={(event) => {
          selection.onClickCapture(event);
          // The second click of a double one asks for nothing that the first hasn't opened.
          if (event.detail > 1 && openRowAt(event.target)) event.preventDefault();
        }}
        onClick={({ target }) => {
          const link = openRowAt(target);
          // The press has taken the focus from its field, and no other field comes.
          if (link && !focusElement(fieldBehind(link))) leadTypingTo(openThreadId);
        }}
        onContextMenuCapture={selection.onContextMenuCapture}
        onFocus={focus.onFocus}
        onBlur={focus.onBlur}
        onKeyDown={(event) => {
          selection.onKeyDown(event);
          focus.onKeyDown(event);
        }}
      >
        <div className={styles.rows}>
          <div ref={stage} className={styles.stage} />
          <SelectionCommands selected={selection.selected} {...{ pointed, openThreadId, currentUserId }} />
          <SelectedRowsContext value={selection.selected}>
            <DrawnRowsContext value={drawnRows}>
              <ChatListHeader entries={head} currentUserId={currentUserId} scroller={scroller} />
              <RowRun firstKey={layout.keys[head.length]} length={rows.length - head.length} />
            </DrawnRowsContext>
          </SelectedRowsContext>
        </div>
      </nav>
    </AroundCommit>
  );
}
