import { useLayoutEffect, useRef, useState } from "react";
import type { OpenApp, OpenAppPanel } from "@/renderer/apps/panel/use-open-app";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import { focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import type { NavStackModel } from "@/renderer/design/composites/dialogs/nav-stack-model";
import { useNavStackCounts } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { HeaderDetails } from "@/renderer/pages/conversation/header/conversation-header-title";
import { chordForCommand, commandEntry, useCommandChords } from "@/renderer/pages/window/commands/keymap";

/** What can stand beside a conversation. */
type SidePage =
  | Readonly<{ kind: "details"; thread: Thread }>
  | RepliesPlace
  | Readonly<{ kind: "app"; panel: OpenAppPanel }>;

type RepliesPlace = Readonly<{ kind: "replies"; rootId: string; opening: RepliesOpening }>;

/** Where a reply chain opens: at a message, or with an answer to one begun. */
export type RepliesOpening = Readonly<{
  focusMessageId?: string;
  marksFocus?: boolean;
  replyTo?: ReplyTarget;
}>;

type Needs = Readonly<{
  /** Where the pages land that are opened in the conversation. The panel is there for them, too. */
  column: NavStackModel;
  thread: Thread | undefined;
  openApp: OpenApp;
  opensDetails: boolean;
  onOpenDetails(): void;
}>;

export type SidePanelState = ReturnType<typeof useSidePanel>;

/** Decides what shows beside the conversation, for one visit to one thread. */
export function useSidePanel({ column, thread, openApp, opensDetails, onOpenDetails }: Needs) {
  const keymap = useCommandChords();
  const chord = chordForCommand(keymap, "details");
  const [isDetailsOpen, setDetailsOpen] = useState(false);
  const [replies, setReplies] = useState<RepliesPlace>();
  const [isMembersOpen, setMembersOpen] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  const [isFloating, setFloating] = useState(false);
  const isShown = useNavShown();
  const hasPages = useNavStackCounts(column, ({ open }) => open > 0);
  const { panel, openAppId } = openApp;
  const page = pageToShow();
  // An app's page stays to the end of its closing.
  const isOpen = (page && page.kind !== "app") || openAppId !== undefined || hasPages;
  const isCovering = isOpen && (isExpanded || isFloating);
  useReturningFocus(isCovering);

  function pageToShow(): SidePage | undefined {
    if (isDetailsOpen && thread) return { kind: "details", thread };
    return replies ?? (panel && { kind: "app", panel });
  }

  function closeDetails() {
    setDetailsOpen(false);
    setFloating(false);
  }

  /** Opens them, or closes them again. */
  function toggleDetails() {
    if (!opensDetails) return;
    // A page on top may have something to ask first.
    if (isDetailsOpen) return column.closeAll(closeDetails);
    onOpenDetails();
    setReplies(undefined);
    if (openAppId !== undefined) openApp.close();
    setDetailsOpen(true);
  }

  function closeReplies() {
    setReplies(undefined);
    setFloating(false);
  }

  function openReplies(rootId: string, opening: RepliesOpening = {}) {
    const open = () => {
      // Their page has done so when it went, unless it is still loading.
      setDetailsOpen(false);
      setReplies({ kind: "replies", rootId, opening });
    };
    if (isDetailsOpen) column.closeAll(open);
    else open();
  }

  /** Sends away what stands before an app's page, which may have something to ask first. */
  function uncoverApps(afterwards = () => {}) {
    const uncover = () => {
      // As for the replies.
      setDetailsOpen(false);
      setReplies(undefined);
      afterwards();
    };
    if (page && page.kind !== "app") column.closeAll(uncover);
    else uncover();
  }

  useCommandShortcuts([commandEntry(keymap, "details", toggleDetails, { enabled: opensDetails && isShown })]);

  const header: HeaderDetails = {
    isOpen: isDetailsOpen,
    open: toggleDetails,
    shortcut: chord ? formatShortcut(chord) : undefined,
    openMembers: () => setMembersOpen(true),
  };
  return {
    column,
    page,
    isOpen,
    /** Nothing of the conversation can be reached or read. */
    isCovering,
    setExpanded,
    setFloating,
    closeDetails,
    openReplies,
    closeReplies,
    uncoverApps,
    toggleApp: (appId: string) => uncoverApps(() => openApp.toggle(appId)),
    /** The dialog with all members, to which the header leads past the details. */
    members: { open: isMembersOpen, onOpenChange: setMembersOpen },
    header: opensDetails ? header : undefined,
  };
}

/** What the side panel covers loses the focus, and has it back once it shows again, as after a resize of the window. */
function useReturningFocus(isCovering: boolean): void {
  const { document } = useOwnerWindow();
  const covered = useRef<Element>(null);
  useLayoutEffect(() => {
    if (isCovering) covered.current = document.activeElement;
    else if (isFocusLost(document)) focusElement(covered.current);
  }, [document, isCovering]);
}
