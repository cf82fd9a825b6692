/*
 * Builds the menu of a chat as groups of items, with separators between the groups that have
 * something to show. The chat, its peer and the actions are fixed at the first render, while
 * `busy` stays current and disables items as it changes. An item appears when the chat's state
 * calls for it and its action was supplied. One table gives each action its icon and label, and
 * its key is also the name used for tracking.
 */
import { Fragment, type ReactNode, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { MenuGroup, MenuItem, MenuSeparator, Submenu } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  ArchiveIcon,
  BlockIcon,
  FolderIcon,
  MarkReadIcon,
  MarkUnreadIcon,
  MuteIcon,
  PinIcon,
  ReportIcon,
  UnmuteIcon,
  UnpinIcon,
} from "@/renderer/design/foundation/icons/icons";
import { buildThreadLink } from "@/renderer/platform/account/own-links";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { CopyLinkMenuItem } from "@/renderer/threads/copy-link-menu-item";
import type { ThreadRowActions } from "./thread-row-actions";

type Props = Readonly<{
  thread: Thread;
  busy: boolean;
  /** The other person of a direct chat. */
  peer?: Person;
  actions: ThreadRowActions;
}>;

/** For the chat as it was when the menu opened: what comes in meanwhile turns no item into its opposite. */
export function ThreadRowMenu({ busy, ...latest }: Props) {
  // State takes its initial value on the first render and ignores later ones. A chat opened with 3
  // unread messages keeps "mark read" even if the count falls to 0 meanwhile. The callbacks are
  // those of the opening too. To see newer data the menu must be mounted again, as the row link
  // does for each opening.
  const [{ thread, peer, actions }] = useState(latest);
  const { folderMenu, onBlock } = actions;
  // The main agent's chat can be neither pinned nor archived from here, but can still be muted.
  const isMain = thread.kind === "main_agent";
  const link = buildThreadLink(thread.id);
  // A group also has a link that lets others in, which is copied elsewhere.
  const isForMembers = thread.kind === "group" && !thread.isWorkspaceVisible;
  // Yields undefined when the action has no handler, so a caller hides an item by leaving its
  // callback out.
  const item = (action: keyof typeof ITEMS, run: (() => void) | undefined, disabled = false) =>
    run && <ActionItem action={action} run={run} disabled={disabled} />;

  // Key order is the order on screen. A place whose condition fails holds a falsy value, which
  // React renders as nothing. A chat without a last message, for instance, gets neither of the two
  // read items.
  const groups: Record<string, Record<string, ReactNode>> = {
    state: {
      read:
        thread.lastMessageId &&
        (thread.unreadCount > 0
          ? item("mark_read", actions.onMarkRead, busy)
          : item("mark_unread", actions.onMarkUnread, busy)),
      pin: !isMain && item(thread.isPinned ? "unpin_thread" : "pin_thread", actions.onTogglePin, busy),
      mute: item(thread.isMuted ? "unmute_thread" : "mute_thread", actions.onToggleMute, busy),
    },
    folder: {
      add: folderMenu && (
        <Submenu icon={<FolderIcon />} label={rendererCopy["threads.folders.add_to_folder"]}>
          {folderMenu}
        </Submenu>
      ),
    },
    link: {
      copy: link && (
        <CopyLinkMenuItem link={link} elementId="copy_thread_link">
          {rendererCopy[isForMembers ? "threads.home.action.copy_member_link" : "sharing.copy_link"]}
        </CopyLinkMenuItem>
      ),
    },
    removal: {
      archive: !isMain && item("archive_thread", actions.onArchive, busy),
      block: peer && item("block", onBlock && (() => onBlock(peer))),
      report: thread.kind === "group" && item("report", actions.onReport),
    },
  };

  // Empty groups go before the index is counted, so no separator comes first or doubles. Without a
  // folder menu, state, link and removal remain, with separators before the last two. Items are
  // keyed by place, which holds them steady when `busy` changes.
  return Object.entries(groups)
    .filter(([, items]) => Object.values(items).some(Boolean))
    .map(([name, items], index) => (
      <Fragment key={name}>
        {index > 0 && <MenuSeparator />}
        <MenuGroup>
          {Object.entries(items).map(([place, node]) => (
            <Fragment key={place}>{node}</Fragment>
          ))}
        </MenuGroup>
      </Fragment>
    ));
}

/** By the name under which they are reported. */
const ITEMS = {
  mark_read: [MarkReadIcon, rendererCopy["threads.home.action.mark_read"]],
  mark_unread: [MarkUnreadIcon, rendererCopy["threads.home.action.mark_unread"]],
  pin_thread: [PinIcon, rendererCopy["threads.home.action.pin"]],
  unpin_thread: [UnpinIcon, rendererCopy["threads.home.action.unpin"]],
  mute_thread: [MuteIcon, rendererCopy["chat.action.mute"]],
  unmute_thread: [UnmuteIcon, rendererCopy["chat.action.unmute"]],
  archive_thread: [ArchiveIcon, rendererCopy["threads.home.action.archive"]],
  block: [BlockIcon, rendererCopy["public_profile.block"]],
  report: [ReportIcon, rendererCopy["moderation.report.action"]],
} satisfies Record<string, [IconComponent, string]>;

/**
 * `action` must be a key of `ITEMS`, so an item without icon and label doesn't compile.
 */
type ItemProps = Readonly<{ action: keyof typeof ITEMS; run(): void; disabled: boolean }>;

/**
 * Calls `run` without arguments, so the click event never reaches an action as an unexpected
 * parameter.
 */
function ActionItem({ action, run, disabled }: ItemProps) {
  const track = useTrackAction();
  const [Icon, label] = ITEMS[action];
  return (
    <MenuItem icon={<Icon />} disabled={disabled} onClick={track(action, () => run())}>
      {label}
    </MenuItem>
  );
}
