/*
 * Renders the link that is a chat's row and joins on it the handlers of prefetching, reordering,
 * file drops and the context menu. Pointer and key events are passed by hand to each party that
 * wants them. A context menu event puts an opening into state, which mounts the menu beside the
 * link and switches off the hover card. What the eye sees as selection or presence is also given
 * as a hidden description.
 */
import { type KeyboardEvent, type ReactNode, useId, useState } from "react";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { HoverCard } from "@/renderer/design/composites/menus/hover-card";
import {
  askForMenuByKey,
  type MenuOpening,
  menuOpeningOf,
  RowContextMenu,
} from "@/renderer/design/composites/menus/row-context-menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useHoverPrefetch } from "@/renderer/design/foundation/hooks/use-hover-prefetch";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { ariaKeyShortcuts } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./row.module.css";
import { rowLinkProps } from "./row-link-props";
import type { ThreadRowActions } from "./thread-row-actions";
import { useFileDrop } from "./use-file-drop";

type Props = Readonly<{
  Link: ThreadLinkComponent;
  threadId: string;
  density: ChatListDensity;
  tabIndex: number;
  selected?: boolean;
  online?: boolean;
  ringing?: boolean;
  shortcut?: ShortcutString;
  menu?: ReactNode;
  /** What the rail has no room for. */
  card: ReactNode;
  reorder?: SortableHandle;
  actions?: Pick<ThreadRowActions, "onDropFiles" | "onPrepare">;
  children: ReactNode;
}>;

/** The one focusable element of a chat's row. Focus, selection, swipe and motion find it by `data-thread-id`. */
export function ThreadRowLink({
  Link,
  threadId,
  density,
  tabIndex,
  selected,
  online,
  ringing,
  shortcut,
  menu,
  card,
  reorder,
  actions,
  children,
}: Props) {
  const track = useTrackAction();
  // Without actions, both this and `drop` may be undefined. Spreading undefined into the link's
  // props adds nothing, so no branch is needed there.
  const prefetch = useHoverPrefetch(actions?.onPrepare);
  const drop = useFileDrop(actions?.onDropFiles);
  // Undefined means closed. The opening's id is the menu's key, so an opening with another id
  // mounts a new menu with fresh state.
  const [opening, setOpening] = useState<MenuOpening>();
  const descriptionId = useId();
  const description = describeRow(selected, online);

  // The link's own `onKeyDown` comes after the spread `prefetch` and replaces the handler in it,
  // so that one has to be called here. The same holds for `onPointerDown`. A new source of either
  // event must be added to these handlers, as a further spread would lose to them or override
  // them.
  function handleKeyDown(event: KeyboardEvent<HTMLElement>) {
    prefetch?.onKeyDown(event);
    reorder?.listeners?.onKeyDown?.(event);
    if (menu) askForMenuByKey(event);
  }

  // Order matters among these props: a later one wins over a spread before it. Flags such as
  // `data-ringing` turn into undefined rather than false, because React would write a false
  // `data-` attribute out as "false".
  const link = (
    <Link
      {...rowLinkProps(track("thread_row"))}
      {...prefetch}
      {...drop}
      ref={reorder?.ref}
      threadId={threadId}
      tabIndex={tabIndex}
      className={classNames(styles.row, FOCUS_RINGS.inside)}
      style={{ minBlockSize: ROW_METRICS[density].height }}
      data-thread-id={threadId}
      data-density={density}
      data-selected={selected}
      data-ringing={ringing || undefined}
      data-menu-open={opening && true}
      aria-keyshortcuts={shortcut && ariaKeyShortcuts(shortcut)}
      aria-describedby={[description && descriptionId, reorder?.describedBy].join(" ").trim() || undefined}
      onKeyDown={handleKeyDown}
      onPointerDown={(event) => {
        prefetch?.onPointerDown(event);
        reorder?.listeners?.onPointerDown?.(event);
      }}
      onContextMenu={menu ? track("thread_row_menu", (event) => setOpening(menuOpeningOf(event))) : undefined}
    >
      {children}
      {description && (
        <span id={descriptionId} hidden>
          {description}
        </span>
      )}
    </Link>
  );

  // The menu is a sibling of the link, so React events from within it don't bubble into the row's
  // handlers. Its content mounts only with an opening, which is what lets `ThreadRowMenu` keep the
  // chat as it was at that moment.
  return (
    <>
      {density === "orb" ? (
        <HoverCard disabled={!!opening} card={<div className={styles.card}>{card}</div>}>
          {link}
        </HoverCard>
      ) : (
        link
      )}
      {opening && (
        <RowContextMenu key={opening.id} opening={opening} onClosed={() => setOpening(undefined)}>
          {menu}
        </RowContextMenu>
      )}
    </>
  );
}

/**
 * Joins the words for what holds: both flags give two phrases with a comma between, one flag gives
 * its phrase alone. With neither the result is empty, and the link then leaves out the hidden text
 * and its id.
 */
function describeRow(selected: boolean | undefined, online: boolean | undefined): string {
  return [
    selected && rendererCopy["threads.row.accessibility.selected"],
    online && rendererCopy["presence.online"],
  ]
    .filter(Boolean)
    .join(", ");
}
