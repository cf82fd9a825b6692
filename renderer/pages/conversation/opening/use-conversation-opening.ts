import { useRouter } from "@tanstack/react-router";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ConversationParts, FocusRequest } from "@/renderer/pages/conversation/conversation-parts";
import { findMessage } from "@/renderer/pages/conversation/shown-messages";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { FindMatch } from "@/renderer/transcript/find/find-matcher";
import { firstMatchIn } from "@/renderer/transcript/find/find-text-ranges";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";
import type { TranscriptHandle } from "@/renderer/transcript/transcript";
import { contentOf } from "./conversation-content-state";
import { keptPlace, useKeptPlace } from "./use-kept-place";
import { usePlacementProgress } from "./use-placement-progress";

export type ConversationOpening = ReturnType<typeof useConversationOpening>;

/** Where folded replies are read instead. */
type Replies = Readonly<{ areHidden: boolean; open(rootId: string, opening: RepliesOpening): void }>;

type MessageTarget = Readonly<{ messageId: string; marks: boolean }>;

/** Each visit gets a list of its own, which places itself once. Without `at` it opens at the first unread message. */
type Target = Readonly<{ visit: number; at?: MessageTarget | "end" }>;

/** Decides where the transcript stands: at its newest messages, or at one that may lie far back in the history. */
export function useConversationOpening(
  { session, conversation, focus }: ConversationParts,
  replies: Replies,
) {
  const content = useStorePart(conversation, contentOf);
  const toasts = useToast();
  const list = useRef<TranscriptHandle>(null);
  const { history } = useRouter();
  const [{ visit, at }, setTarget] = useState<Target>(() => {
    const messageId = focus.messageId ?? keptPlace(history.location);
    return {
      visit: 0,
      at: messageId ? { messageId, marks: Boolean(focus.messageId) && focus.marks } : undefined,
    };
  });
  const message = at === "end" ? undefined : at;
  const goTo = (next: Target["at"]) => setTarget((target) => ({ visit: target.visit + 1, at: next }));

  const [loadedVisit, setLoadedVisit] = useState(content === "loading" ? visit : undefined);
  if (content === "loading" && loadedVisit !== visit) setLoadedVisit(visit);

  // Whoever has only seen others write, while the past was on its way, still begins at the first unread message.
  const { profileId } = session.account;
  const isEarly = useStorePart(conversation, (snapshot) => showsOnlyArrivals(snapshot, profileId));
  const [wasEarly, setWasEarly] = useState(isEarly);
  if (isEarly !== wasEarly) {
    setWasEarly(isEarly);
    if (wasEarly && !at && conversation.getSnapshot().unreadBoundaryId) goTo(undefined);
  }

  const [reached, setReached] = useState<MessageTarget>();
  const onOpened = useEffectEvent((exists: boolean) => {
    if (exists) return setReached(message);
    goTo("end");
    toasts.show({ message: rendererCopy["chat.history.unavailable"], failed: true });
  });
  useEffect(() => {
    if (!message) return;
    let isCurrent = true;
    conversation.openAt(message.messageId).then((exists) => isCurrent && onOpened(exists), showsInSnapshot);
    return () => {
      isCurrent = false;
    };
  }, [conversation, message]);

  const { areHidden } = replies;
  const unfold = useEffectEvent(({ messageId, marks }: MessageTarget) => {
    if (foldedUnder(messageId)) openMessage(messageId, marks);
  });
  useEffect(() => {
    if (reached && areHidden) unfold(reached);
  }, [reached, areHidden]);

  function foldedUnder(messageId: string): string | undefined {
    const message = areHidden ? findMessage(conversation, messageId) : undefined;
    return message && branchRootOf(message);
  }

  function openLatest(): void {
    goTo("end");
    conversation.openLatest();
  }

  function openMessage(messageId: string, marks = true): void {
    if (list.current?.show(messageId, { marks })) return;
    const rootId = foldedUnder(messageId);
    if (rootId) {
      replies.open(rootId, { focusMessageId: messageId, marksFocus: marks });
      openMessage(rootId, false);
      return;
    }
    const { history, messages } = conversation.getSnapshot();
    if (history && messages.some(({ id }) => id === messageId)) conversation.openLatest();
    goTo({ messageId, marks });
  }

  useFocusRequest(focus, openMessage);

  /** The transcript may stand at its end meanwhile, without anybody reading that. */
  const isSeeking = message !== undefined && reached !== message;
  useKeptPlace(
    () => (isSeeking ? message.messageId : list.current?.readingId()),
    (messageId) => openMessage(messageId, false),
  );

  return {
    content,
    visit,
    isSeeking,
    openLatest,
    returnToLatest: () => (conversation.getSnapshot().history ? openLatest() : list.current?.returnToEnd()),
    retryHistory() {
      const { history } = conversation.getSnapshot();
      if (history) goTo({ messageId: history.targetId, marks: message?.marks ?? true });
    },
    showMatch: ({ messageId, rowKey }: FindMatch, pattern: RegExp) =>
      void list.current?.show(messageId, { rowKey, marks: false, spot: (row) => firstMatchIn(row, pattern) }),
    focusTranscript: () => list.current?.focus(),
    transcript: {
      ...usePlacementProgress(conversation),
      ref: list,
      fadesIn: loadedVisit === visit,
      focusMessageId: message?.messageId,
      marksFocus: message?.marks ?? true,
      opensAtEnd: at === "end",
      onOpenMessage: openMessage,
    },
  };
}

function showsOnlyArrivals({ status, messages, sends }: ConversationSnapshot, viewerId: string): boolean {
  const lacksPast = status === "loading" || status === "error";
  const hasWritten = sends.length > 0 || messages.some(({ userId }) => userId === viewerId);
  return lacksPast && messages.length > 0 && !hasWritten;
}

function useFocusRequest(
  focus: FocusRequest,
  openMessage: (messageId: string, marks: boolean) => void,
): void {
  // The screen opened at this one, or has opened it since, and the address just hasn't let go of it yet.
  const taken = useRef(focus.messageId);
  const take = useEffectEvent((messageId: string | undefined) => {
    if (messageId) focus.onTaken();
    if (messageId && messageId !== taken.current) openMessage(messageId, focus.marks);
    taken.current = messageId;
  });
  useEffect(() => take(focus.messageId), [focus.messageId]);
}
