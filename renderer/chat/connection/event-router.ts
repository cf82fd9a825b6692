/*
 * Parses each batch of raw stream data into events and runs over them twice. The first pass,
 * inside one `changes.batch`, writes them to the stores of the shared `ChatState`. The second runs
 * after that batch and emits host events, invitation changes and group call cards. A message event
 * can take part in both passes, so a listener for call cards is called after `receive` has had the
 * message.
 */
import type { ChatState } from "@/renderer/chat/chat-state";
import type { GroupCallRecord } from "@/renderer/chat/model/call-records";
import type { Message } from "@/renderer/chat/model/message";
import { log } from "@/renderer/chat/store/log";
import { createNoveltyCheck } from "@/renderer/chat/store/novelty-check";
import { type HostEvent, readStreamEvent, type StreamEvent } from "@/renderer/chat/wire/stream-events";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";

export type CallCard = Message & Readonly<{ groupCall: GroupCallRecord }>;

/** Takes each event of the stream to the module that it concerns, and hands on those that aren't the chat's. */
export type EventRouter = Readonly<{
  /** One change for the whole batch. What is handed on follows when screens have heard of that. */
  apply(batch: readonly string[]): void;
  hostEvents: Subscribable<HostEvent>;
  callCards: Subscribable<CallCard>;
}>;

const REMEMBERED_CARDS = 256;

export function createEventRouter(state: ChatState): EventRouter {
  const { apiBaseUrl, changes, rows, departures, pool, typists, turns, invitationChanges, receive } = state;
  const hostEvents = createEmitter<HostEvent>(log);
  const callCards = createEmitter<CallCard>(log);
  const isNewCard = createNoveltyCheck(REMEMBERED_CARDS);

  return {
    apply(batch) {
      // An event that `readStreamEvent` answers with null or undefined is dropped here, and the
      // rest of the batch still goes through in its order.
      const events = batch.flatMap((data) => readStreamEvent(data, apiBaseUrl) ?? []);
      changes.batch(() => events.forEach(consume));
      events.forEach(handOn);
    },
    hostEvents,
    callCards,
  };

  // Kinds without a case, such as `host` and `invitationsUpdated`, change nothing here and wait
  // for `handOn`.
  function consume(event: StreamEvent): void {
    switch (event.kind) {
      case "messageDelta":
      case "messageBlock":
        // `peek` loads no conversation, so content for one that isn't in memory is passed over.
        pool.peek(event.threadId)?.receiveContent(event);
        break;
      case "messageStarted":
      case "messagePersisted":
        // Comes before `receive`, since the check for a new message asks whether the pool already
        // has it.
        endTypingOfAuthor(event.message);
        receive(event.message);
        break;
      case "threadUpdated":
        rows.putAnnounced(event.thread);
        break;
      case "threadRemoved":
        departures.noteRemoved(event.threadId);
        break;
      case "threadState": {
        const { threadId, unreadCount, lastReadMessageId, updatedAt, readPositions } = event;
        rows.putReadState(threadId, { unreadCount, lastReadMessageId, updatedAt });
        pool.peek(threadId)?.reading.note(lastReadMessageId, readPositions);
        changes.touchThread(threadId);
        break;
      }
      case "typistsUpdated":
        typists.put(event.threadId, event.actors, event.coversVesk);
        break;
      case "turnState":
        turns.put(event.threadId, event.turnState);
        break;
    }
  }

  /** A reaction to one of their older messages comes as that message again, and says nothing of their typing. */
  function endTypingOfAuthor({ id, threadId, userId, editedAt, deletedAt, reactions }: Message): void {
    // In a conversation that isn't in memory nothing can be found, so there an unedited message
    // without reactions counts as new.
    const isNew = !editedAt && !deletedAt && reactions.length === 0 && !pool.peek(threadId)?.find(id);
    if (userId && isNew) typists.endPerson(threadId, userId);
  }

  function handOn(event: StreamEvent): void {
    if (event.kind === "host") hostEvents.emit(event.event);
    else if (event.kind === "invitationsUpdated") invitationChanges.emit();
    else if ("message" in event && isCallCard(event.message)) {
      const card = event.message;
      // The revision is part of the key: `t1 m1 3` and `t1 m1 4` are two cards to announce. This
      // check outlives a reconnect, while the connection's own starts afresh with each stream.
      if (isNewCard(`${card.threadId} ${card.id} ${card.revision}`, card.revision)) callCards.emit(card);
    }
  }
}

function isCallCard(message: Message): message is CallCard {
  return message.groupCall !== undefined;
}
