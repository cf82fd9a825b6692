import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import type { Message } from "@/renderer/chat/model/message";
import { isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ConversationParts, FocusRequest } from "@/renderer/pages/conversation/conversation-parts";
import { findMessage } from "@/renderer/pages/conversation/shown-messages";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";
import { useInSight } from "@/renderer/threads/thread-in-sight";
import type { FindMatch } from "@/renderer/transcript/find/find-matcher";
import { firstMatchIn } from "@/renderer/transcript/find/find-text-ranges";
import type { MessagePlace } from "@/renderer/transcript/list/message-place";
import type { Sight } from "@/renderer/transcript/list/sight";
import type { TranscriptHandle } from "@/renderer/transcript/transcript";
import { contentOf } from "./conversation-content-state";
import { keptPlace, useKeptPlace } from "./use-kept-place";
import { usePlacementProgress } from "./use-placement-progress";
import { useWayBack } from "./use-way-back";

export type ConversationOpening = ReturnType<typeof useConversationOpening>;

/** Where folded replies are read instead. */
type Replies = Readonly<{
  areHidden: boolean;
  foldedUnder(message: Message): string | undefined;
  open(rootId: string, opening: RepliesOpening): void;
}>;

type MessageTarget = Readonly<{
  messageId: string;
  marks: boolean;
  /** Where the person was before, rather than what they asked for. */
  place?: MessagePlace;
  /** Where they were, in case there is no such message. */
  from?: MessagePlace;
}>;

/** Each visit gets a list of its own, which places itself once. Without `at` it opens at the first unread message. */
type Target = Readonly<{ visit: number; at?: MessageTarget | "end" }>;

const backTo = (place: MessagePlace): MessageTarget => ({ messageId: place.messageId, marks: false, place });

/** Decides where the transcript stands: at its newest messages, or at one that may lie far back in the history. */
export function useConversationOpening(
  { session, conversation, focus }: ConversationParts,
  replies: Replies,
) {
  const content = useStorePart(conversation, contentOf);
  const toasts = useToast();
  const { threadId } = conversation;
  const list = useRef<TranscriptHandle>(null);
  const [sight] = useState(() => createObservableValue<Sight | undefined>(undefined));
  /** What is in view may only now count as read. */
  const lookAgain = useCallback(() => {
    const now = sight.getSnapshot();
    sight.set(now && { ...now });
  }, [sight]);
  const wayBack = useWayBack(conversation, sight);
  /** The search that has moved the list last, if it was one. */
  const movedBy = useRef<object>(undefined);
  const [target, setTarget] = useState<Target>(() => {
    const left = keptPlace(threadId, session.chat.threads.peek(threadId));
    const { messageId, marks, opensAtEnd } = focus;
    if (opensAtEnd) return { visit: 0, at: "end" };
    return { visit: 0, at: messageId ? { messageId, marks, from: left } : left && backTo(left) };
  });
  const { visit, at } = target;
  const message = at === "end" ? undefined : at;
  function goTo(next: Target["at"]): void {
    // An older stretch has neither the end nor, as a rule, what is unread.
    if (typeof next !== "object") conversation.openLatest();
    setTarget((target) => ({ visit: target.visit + 1, at: next }));
  }

  const [loadedVisit, setLoadedVisit] = useState(content === "loading" ? visit : undefined);
  if (content === "loading" && loadedVisit !== visit) setLoadedVisit(visit);

  // The link that led here was in the list, which has gone with it.
  useLayoutEffect(() => {
    if (visit > 0 && isFocusLost(document)) leadTypingTo(threadId);
  }, [visit, threadId]);

  const [reached, setReached] = useState<MessageTarget>();
  const onOpened = useEffectEvent((exists: boolean) => {
    const isKept = message?.place !== undefined;
    // The list that knew of nothing unread may have been an earlier run's.
    const firstId = conversation.firstUnreadId() ?? message?.messageId;
    const isOutdated = isKept && visit === 0 && firstId !== message.messageId;
    if (exists && !isOutdated) return setReached(message);
    if (isKept) return goTo(undefined);
    goTo(message?.from && backTo(message.from));
    toasts.show({ message: rendererCopy["chat.history.unavailable"], failed: true });
  });
  const openUnread = useCallback(() => {
    // Whoever has scrolled meanwhile stays where they are.
    void conversation.openUnread(() => !list.current?.place()).then(lookAgain);
  }, [conversation, lookAgain]);
  useEffect(() => {
    if (target.at === undefined) openUnread();
  }, [openUnread, target]);
  /** What came in one go leaves nobody at its end. */
  const leadToUnread = useCallback(() => {
    const messageId = conversation.firstUnreadId();
    if (messageId && !list.current?.place()) list.current?.showFrom(messageId);
    openUnread();
  }, [conversation, openUnread]);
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
    const message = findMessage(conversation, messageId);
    return message && replies.foldedUnder(message);
  }

  const openLatest = () => goTo("end");

  function stand(target: MessageTarget): void {
    const { messageId, marks, place } = target;
    if (list.current?.show(messageId, { marks, place })) return;
    const rootId = foldedUnder(messageId);
    if (rootId) {
      replies.open(rootId, { focusMessageId: messageId, marksFocus: marks });
      stand({ messageId: rootId, marks: false });
      return;
    }
    const { history, messages } = conversation.getSnapshot();
    if (history && messages.some(({ id }) => id === messageId)) conversation.openLatest();
    goTo(target);
  }

  function openMessage(messageId: string, marks = true): void {
    const from = place();
    movedBy.current = undefined;
    wayBack.keep(from);
    stand({ messageId, marks, from });
  }

  useFocusRequest(focus, openMessage);

  /** The transcript may stand at its end meanwhile, without anybody reading that. */
  const isSeeking = message !== undefined && reached !== message;
  const place = (leaves = false) =>
    isSeeking ? (message.place ?? { messageId: message.messageId, top: 0 }) : list.current?.place(leaves);
  const returnTo = (to: MessagePlace | undefined) => (to ? stand(backTo(to)) : goTo(undefined));
  useKeptPlace({
    threadId,
    place() {
      const left = place(true);
      return left && { ...left, isNext: left.messageId === conversation.firstUnreadId() };
    },
    onReturn: returnTo,
  });

  /** What the assistant is asked on the phone, out of view. It waits for the person's answer, and not for long. */
  function findAsked() {
    const { messages } = conversation.getSnapshot();
    const isAsked = ({ phoneCall: call }: Message) =>
      call?.state === "live" && call.question && localTimeOf(call.question.deadline.getTime()) > Date.now();
    const asked = messages.find((message) => isAsked(message) && wayBack.sideOf(message.id));
    return asked && { messageId: asked.id, questionId: asked.phoneCall?.question?.id };
  }

  const isLive = useStorePart(conversation, ({ status }) => status === "live");
  const ledTo = useRef<string>(undefined);
  const openAsked = useEffectEvent(() => {
    const asked = isLive ? findAsked() : undefined;
    const isForMessage = message !== undefined && message.place === undefined;
    const { isAsLed, isAtEnd } = sight.getSnapshot() ?? {};
    const isReading = isAsLed === false && !isAtEnd;
    if (!asked || asked.questionId === ledTo.current || isForMessage || isReading) return;
    ledTo.current = asked.questionId;
    const from = message && place();
    wayBack.keep(from);
    goTo({ messageId: asked.messageId, marks: false, from });
  });
  // Before the first paint, where the chat is in memory.
  useLayoutEffect(() => {
    if (isLive) openAsked();
  }, [isLive]);
  // Whoever comes back to an open chat finds no notice of it any more.
  const isInSight = useInSight(threadId);
  useEffect(() => isInSight.subscribe(() => isInSight.getSnapshot() && openAsked()), [isInSight]);

  /** The person asks for the chat that they have open. */
  function onWish(): void {
    conversation.reopen();
    const asked = findAsked();
    if (asked) openMessage(asked.messageId);
    else showUnread();
    lookAgain();
  }

  /** Goes to where something unread begins, if that isn't in view or next to it. */
  function showUnread(): void {
    if (!wayBack.toUnread) return;
    const messageId = conversation.getSnapshot().history ? undefined : conversation.firstUnreadId();
    if (!messageId || !list.current?.showFrom(messageId)) goTo(undefined);
  }

  function onReturn(isReading: boolean): void {
    if (wayBack.toPlace) returnTo(wayBack.take());
    else if (wayBack.toUnread) showUnread();
    else {
      // What begins here has been seen, and whoever goes to its end passes the rest on purpose.
      const isOnWay = isReading && conversation.firstUnreadId() !== undefined;
      returnToLatest();
      const newest = conversation.getSnapshot().messages.at(-1);
      if (newest && isOnWay) conversation.markRead(newest.id);
    }
  }

  /** Before a search moves the list. The returned function takes that back, unless the person has gone on since. */
  function leavePlace(): () => void {
    const from = place();
    const search = {};
    wayBack.keep(from);
    movedBy.current = search;
    return () => {
      if (movedBy.current !== search || !sight.getSnapshot()?.isAsLed) return;
      wayBack.take();
      if (from) returnTo(from);
      else returnToLatest();
    };
  }

  function returnToLatest(): void {
    movedBy.current = undefined;
    wayBack.take();
    if (list.current && !conversation.getSnapshot().history) list.current.returnToEnd();
    else openLatest();
  }

  return {
    content,
    visit,
    isSeeking,
    openLatest,
    returnToLatest,
    place,
    leavePlace,
    onWish,
    leadToUnread,
    sight,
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
      focusPlace: message?.place,
      marksFocus: message?.marks ?? true,
      opensAtEnd: at === "end",
      onOpenMessage: openMessage,
      onSight: sight.set,
      wayBack: wayBack.shown,
    },
    onReturn,
  };
}

function useFocusRequest(
  focus: FocusRequest,
  openMessage: (messageId: string, marks: boolean) => void,
): void {
  // The screen opened at this one, or has opened it since, and the address just hasn't let go of it yet.
  const taken = useRef(focus.messageId);
  const take = useEffectEvent((messageId: string | undefined) => {
    if (messageId || focus.opensAtEnd) focus.onTaken();
    if (messageId && messageId !== taken.current) openMessage(messageId, focus.marks);
    taken.current = messageId;
  });
  useEffect(() => take(focus.messageId), [focus.messageId]);
}
