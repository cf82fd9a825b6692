import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Message, ReplyTarget } from "@/renderer/chat/model/message";
import { begunReplies } from "@/renderer/chat/outbox/begun-replies";
import { createSetAside } from "@/renderer/composer/set-aside";
import { currentOpener, focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useNavStackCounts } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useThreadApps } from "@/renderer/pages/apps/chat/use-thread-apps";
import { prepareDetails } from "@/renderer/pages/chat-details/prepare-details";
import { type ConversationParts, comesForMore } from "@/renderer/pages/conversation/conversation-parts";
import type { HeaderDetails } from "@/renderer/pages/conversation/header/conversation-header-title";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import { isChainDeleted } from "@/renderer/pages/conversation/replies/use-stranded-replies";
import { shownMessages } from "@/renderer/pages/conversation/shown-messages";
import { usePlaceBesideCall } from "@/renderer/pages/window-context/calls/call-contexts";
import {
  chordForCommand,
  commandEntry,
  useCommandChords,
} from "@/renderer/pages/window-context/commands/keymap";
import { hidesReplies } from "@/renderer/platform/settings/hide-replies";
import { oncePer } from "@/renderer/platform/state/once-per";
import { useStore } from "@/renderer/platform/state/use-store";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";
import { branchRootOf, foldedUnder, isSaid } from "@/renderer/transcript/rows/message-index";
import { appsColumn } from "./apps-column";

/** Where a reply chain opens, if not where its new replies begin, and whether with an answer begun. */
export type RepliesOpening = Readonly<{
  focusMessageId?: string;
  marksFocus?: boolean;
  /** For what the person has just sent there. */
  opensAtEnd?: boolean;
  /** Also from a field in which the person wrote before they asked for it. */
  takesKeys?: boolean;
  replyTo?: ReplyTarget;
  /** How that answer begins. */
  prompt?: string;
}>;

/** What stands before an app's page. */
type FrontPage = Readonly<
  | {
      kind: "details";
      /** The chain of replies that stood in their place. */
      insteadOf: string | undefined;
    }
  | { kind: "replies"; rootId: string; opening: RepliesOpening }
>;

export type SidePanelState = ReturnType<typeof useSidePanel>;

/** What stands beside the conversation, for one visit to one thread. */
export function useSidePanel(
  parts: ConversationParts,
  {
    opensDetails,
    runsApps,
    takesSends,
  }: Pick<ConversationAccess, "opensDetails" | "runsApps" | "takesSends">,
) {
  const { column, conversation, preferences, session, thread } = parts;
  const hideReplies = useStore(preferences.hideReplies);
  const folding = {
    hideReplies: hidesReplies(hideReplies, thread?.kind),
    hideAllReplies: hideReplies === "always",
  };
  const keymap = useCommandChords();
  const chord = chordForCommand(keymap, "details");
  const isHidden = usePlaceBesideCall()?.isHidden === true;
  /** Stands open from the start. */
  const [left] = useState(() => (takesSends && !isHidden ? leftReply(parts) : undefined));
  const [front, setFront] = useState<FrontPage | undefined>(left);
  const [hasResumed, setResumed] = useState(false);
  const isLeft = left !== undefined && front === left;
  const isResuming = isLeft && !hasResumed;
  const chainId = front?.kind === "replies" ? front.rootId : front?.insteadOf;
  const noteWriting = useKeptChain(parts, chainId, isHidden);
  const [wasHidden, setWasHidden] = useState(isHidden);
  if (isHidden !== wasHidden) {
    setWasHidden(isHidden);
    // The end of the panel beside a call has sent its pages back.
    if (!isHidden && !front && takesSends) setFront(leftReply(parts));
  }
  const [isMembersOpen, setMembersOpen] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  const [isFloating, setFloating] = useState(false);
  const isShown = useNavShown();
  const hasPages = useNavStackCounts(column, ({ open }) => open > 0);
  const apps = useThreadApps(parts, runsApps, () => replaceFront(undefined));
  const { panel, openAppId, open: openApp, toggle, close: closeApp } = apps.openApp;
  // An app's page stays to the end of its closing.
  const isOpen = front !== undefined || openAppId !== undefined || hasPages;
  const isCovering = isOpen && (isExpanded || isFloating);
  useReturningFocus(isCovering);

  function closeFront() {
    const begun = front?.kind === "details" && begunReply(parts, chainId, { takesKeys: true });
    if (begun) setFront(begun);
    else leaveColumn();
  }

  function leaveColumn() {
    setFront(undefined);
    setFloating(false);
    if (!hasResumed) return;
    // No press has opened the column, to which the keys could return.
    leadTypingTo(conversation.threadId);
    setResumed(false);
  }

  /** The details and the replies, or a page on top of them, may have something to ask before they make way. */
  function replaceFront(next: FrontPage | undefined, afterwards = () => {}) {
    const replace = () => {
      setFront(next);
      afterwards();
    };
    if (front && front.kind !== next?.kind) column.closeAll(replace);
    else replace();
  }

  const leaveIfCovering = useStableCallback(() => {
    if (isCovering || !isShown) column.closeAll(leaveColumn);
  });

  /** For whoever asks for the chat: what covers it goes beside it, or leaves where both have no room. */
  function makeRoom() {
    if (!isCovering && isShown) return;
    const top = column.getView().open.at(-1);
    const sizing = top && column.host.placeOf(top.key)?.bar?.panelSizing;
    // Only then is it known whether it still covers the chat.
    if (sizing?.expanded) flushSync(sizing.toggle);
    leaveIfCovering();
  }

  /** Opens them, or closes them again. */
  function toggleDetails() {
    if (!opensDetails) return;
    if (front?.kind === "details") return column.closeAll(closeFront);
    if (openAppId !== undefined) closeApp();
    setFront({ kind: "details", insteadOf: chainId });
  }

  useCommandShortcuts([commandEntry(keymap, "details", toggleDetails, { enabled: opensDetails && isShown })]);

  const header: HeaderDetails = {
    isOpen: front?.kind === "details",
    prepare() {
      if (front?.kind === "details") return;
      appsColumn.fetchAhead();
      if (thread) prepareDetails(session, thread);
    },
    open: toggleDetails,
    shortcut: chord ? formatShortcut(chord) : undefined,
    openMembers: () => setMembersOpen(true),
  };
  return {
    page: front ?? (panel && { kind: "app" as const, panel }),
    isOpen,
    /** Nothing of the conversation can be reached or read. */
    isCovering,
    makeRoom,
    setExpanded,
    setFloating,
    /** The chain in which the person wrote when they left the chat is to have the keys of this visit. */
    isResuming,
    endResuming: () => setResumed(true),
    noteWriting,
    /** Closes the details or the replies. */
    closeFront,
    replies: {
      /** The chat folds them under their message. */
      areHidden: folding.hideReplies,
      /** Also those that are said to the viewer. */
      areAllHidden: folding.hideAllReplies,
      /** The message under which the chat folds this one away, if it does. */
      foldedUnder: (message: Message) =>
        foldedUnder(message, {
          ...folding,
          viewerId: session.account.profileId,
          index: { repliesTo: (rootId) => repliesTo(conversation, rootId) },
        }),
      open: (rootId: string, opening: RepliesOpening = {}) =>
        replaceFront({ kind: "replies", rootId, opening }),
    },
    apps,
    openApp: runsApps ? (appId: string) => replaceFront(undefined, () => openApp(appId)) : undefined,
    toggleApp: (appId: string) => replaceFront(undefined, () => toggle(appId)),
    /** The dialog with all members, to which the header leads past the details. */
    members: { open: isMembersOpen, onOpenChange: setMembersOpen },
    header: opensDetails ? header : undefined,
  };
}

type KeptChain = Readonly<{
  rootId: string;
  /** The person wrote in the thread itself last. */
  isBehind?: boolean;
}>;

/** The chain that stands beside each thread, or stood there when the person left it. */
const keptChainsOf = /* @__PURE__ */ oncePer((_: AccountSession["chat"]) => new Map<string, KeptChain>());

/** Also for whoever asks after a later visit has begun. */
export function chainBeside({
  session,
  conversation,
}: Pick<ConversationParts, "session" | "conversation">): string | undefined {
  return keptChainsOf(session.chat).get(conversation.threadId)?.rootId;
}

/** While the chat is hidden, it has what stood there before. Returns what is to be told where the person writes. */
function useKeptChain(
  { session, conversation }: ConversationParts,
  rootId: string | undefined,
  isHidden: boolean,
) {
  const { threadId } = conversation;
  useEffect(() => {
    if (isHidden) return;
    const chains = keptChainsOf(session.chat);
    if (rootId === undefined) chains.delete(threadId);
    else if (chains.get(threadId)?.rootId !== rootId) chains.set(threadId, { rootId });
  }, [session, threadId, rootId, isHidden]);
  return (place: "chat" | "chain") => {
    if (rootId) keptChainsOf(session.chat).set(threadId, { rootId, isBehind: place === "chat" });
  };
}

/** Whoever left in the middle of a reply goes on there, unless they come for something else. */
function leftReply(parts: ConversationParts): FrontPage | undefined {
  return comesForMore(parts) ? undefined : begunReply(parts, chainBeside(parts), {});
}

/** The chain, if the person is in the middle of a reply or an edit there. */
function begunReply(
  { session, conversation }: ConversationParts,
  rootId: string | undefined,
  opening: RepliesOpening,
): FrontPage | undefined {
  const { threadId } = conversation;
  const isBehind = keptChainsOf(session.chat).get(threadId)?.isBehind;
  if (!rootId || isBehind || isChainDeleted(conversation, rootId)) return undefined;
  const { unfinished } = session.chat;
  const isBegun =
    begunReplies(unfinished).some(({ place }) => place.threadId === threadId && place.id === rootId) ||
    createSetAside(unfinished, threadId, rootId).openEdit() !== undefined;
  return isBegun ? { kind: "replies", rootId, opening } : undefined;
}

/** What the side panel covers loses the focus, and has it back once it shows again, as after a resize of the window. */
function useReturningFocus(isCovering: boolean): void {
  const { document } = useOwnerWindow();
  const covered = useRef<Element>(null);
  useLayoutEffect(() => {
    if (isCovering) covered.current = currentOpener(document);
    else if (isFocusLost(document)) focusElement(covered.current);
  }, [document, isCovering]);
}

function repliesTo(conversation: ConversationParts["conversation"], rootId: string): readonly Message[] {
  const messages = shownMessages(conversation.getSnapshot());
  return messages.filter((message) => isSaid(message) && branchRootOf(message) === rootId);
}
