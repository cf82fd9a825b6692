import { isInternalMessage, type Message } from "@/renderer/chat/model/message";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";
import { isAboutPerson } from "@/renderer/transcript/notices/notice-text";
import { ASSISTANT_AUTHOR } from "./transcript-row";

/** Finds what a message's rows need of other messages without a walk through the chat. All lists are oldest first. */
export type MessageIndex = Readonly<{
  get(messageId: string): Message | undefined;
  /** Whether the message that a send has become is here. */
  hasSent(clientId: string): boolean;
  /** These list only what was said: no notices or calls, and nothing deleted. */
  saidBy(author: string): readonly Message[];
  saidInTurn(turnId: string): readonly Message[];
  quoting(messageId: string): readonly Message[];
  repliesTo(rootId: string): readonly Message[];
  /** The message of the main line after which this one came. */
  above(messageId: string): Message | undefined;
  linesOfCall(callId: string): readonly Message[];
  callIds(): Iterable<string>;
  groupCalls(): readonly Message[];
  /** The notices that somebody else has come or gone. */
  personNotices(): readonly Message[];
  apply(change: MessageChange): void;
}>;

/** A message that came has no `before`, one that went no `after`. */
export type MessageChange = Readonly<{ id: string; before?: Message; after?: Message }>;

export function createMessageIndex(viewerId: string): MessageIndex {
  const byId = new Map<string, Message>();
  const sentIds = new Set<string>();
  const ifSaid = (labelOf: Labelling) => (message: Message) =>
    isSaid(message) ? labelOf(message) : undefined;
  const authors = createShelf(ifSaid((message) => authorOf(message, viewerId)));
  const turns = createShelf(ifSaid(({ turnId }) => turnId));
  const quotes = createShelf(ifSaid(({ replyTo }) => replyTo?.messageId));
  const branches = createShelf(ifSaid(branchRootOf));
  const calls = createShelf(ifSaid(transcriptCallOf));
  const records = createShelf((message) => (message.groupCall && isShown(message) ? "all" : undefined));
  const mainLine = createShelf((message) => (isOnMainLine(message) ? "all" : undefined));
  const personNotices = createShelf((message) => (isAboutOther(message, viewerId) ? "all" : undefined));
  const shelves = [authors, turns, quotes, branches, calls, records, mainLine, personNotices];

  return {
    get: (messageId) => byId.get(messageId),
    hasSent: (clientId) => sentIds.has(clientId),
    saidBy: authors.under,
    saidInTurn: turns.under,
    quoting: quotes.under,
    repliesTo: branches.under,
    above(messageId) {
      const messages = mainLine.under("all");
      return messages[firstIndexNotBefore(messages, ({ id }) => id < messageId) - 1];
    },
    linesOfCall: calls.under,
    callIds: calls.labels,
    groupCalls: () => records.under("all"),
    personNotices: () => personNotices.under("all"),
    apply({ id, before, after }) {
      if (after) byId.set(id, after);
      else byId.delete(id);
      if (before?.clientId && authorOf(before, viewerId) === viewerId) sentIds.delete(before.clientId);
      if (after?.clientId && authorOf(after, viewerId) === viewerId) sentIds.add(after.clientId);
      for (const shelf of shelves) shelf.replace(before, after);
    },
  };
}

/** What differs between two lists in the order of their ids. A message that stayed costs one comparison. */
export function changesBetween(old: readonly Message[], next: readonly Message[]): MessageChange[] {
  const changes: MessageChange[] = [];
  if (old === next) return changes;
  for (let inOld = 0, inNext = 0; inOld < old.length || inNext < next.length; ) {
    const before = old[inOld];
    const after = next[inNext];
    if (before === after) {
      inOld++;
      inNext++;
    } else if (before && (!after || before.id < after.id)) {
      changes.push({ id: before.id, before });
      inOld++;
    } else if (after) {
      const isNew = before?.id !== after.id;
      changes.push({ id: after.id, before: isNew ? undefined : before, after });
      if (!isNew) inOld++;
      inNext++;
    }
  }
  return changes;
}

export function authorOf({ userId, role }: Message, viewerId: string): string {
  return userId ?? (role === "user" ? viewerId : ASSISTANT_AUTHOR);
}

export function isShown(message: Message): boolean {
  return !message.deletedAt && !isInternalMessage(message);
}

/** Whether it stands in bubbles, under its author's name. */
export function isSaid(message: Message): boolean {
  return isShown(message) && message.role !== "system" && !message.groupCall && !message.phoneCall;
}

function isAboutOther(message: Message, viewerId: string): boolean {
  const { notice } = message;
  if (!notice || !isAboutPerson(notice) || notice.user.id === viewerId) return false;
  return message.role === "system" && isOnMainLine(message);
}

export function isOnMainLine(message: Message): boolean {
  return isShown(message) && !branchRootOf(message);
}

/** Nothing for a message on the main line. */
export function branchRootOf({ id, conversationBranchId }: Message): string | undefined {
  return conversationBranchId === id ? undefined : conversationBranchId;
}

/** How a chat keeps its replies out of sight. */
type ReplyFolding = Readonly<{
  viewerId: string;
  index: Pick<MessageIndex, "repliesTo">;
  hideReplies: boolean;
  /** Also those that are said to the viewer. */
  hideAllReplies: boolean;
}>;

/**
 * The message under which the chat folds this one away, if it does. What is said to the viewer stands in the chat itself,
 * whose one read mark would pass over it unseen, until they have answered beside it.
 */
export function foldedUnder(message: Message, folding: ReplyFolding): string | undefined {
  const rootId = folding.hideReplies ? branchRootOf(message) : undefined;
  return rootId !== undefined && isFolded(message, rootId, folding) ? rootId : undefined;
}

/** All that a chat that hides replies folds under the message. */
export function foldedReplies(rootId: string, folding: ReplyFolding): readonly Message[] {
  const replies = folding.index.repliesTo(rootId);
  return folding.hideAllReplies ? replies : replies.filter((reply) => isFolded(reply, rootId, folding));
}

function isFolded(
  reply: Message,
  rootId: string,
  { viewerId, index, hideAllReplies }: ReplyFolding,
): boolean {
  if (hideAllReplies || !isSaidTo(viewerId, reply)) return true;
  const lastOwn = index.repliesTo(rootId).findLast((each) => authorOf(each, viewerId) === viewerId);
  return lastOwn !== undefined && lastOwn.id > reply.id;
}

/** Whether somebody else answers or names the viewer in it. */
export function isSaidTo(viewerId: string, message: Message): boolean {
  const { replyTo, mentions } = message;
  if (authorOf(message, viewerId) === viewerId) return false;
  return replyTo?.senderId === viewerId || mentions.some(({ userId }) => userId === viewerId);
}

/** A reply written during a call belongs to its branch. */
export function transcriptCallOf(message: Message): string | undefined {
  return branchRootOf(message) ? undefined : message.callId;
}

type Labelling = (message: Message) => string | undefined;

const NONE: readonly Message[] = [];

/** Keeps the messages that have a label in one ordered list for each. */
function createShelf(labelOf: Labelling) {
  const lists = new Map<string, Message[]>();
  const placeIn = (list: Message[], { id }: Message) =>
    (list.at(-1)?.id ?? "") < id ? list.length : firstIndexNotBefore(list, (each) => each.id < id);

  return {
    under: (label: string): readonly Message[] => lists.get(label) ?? NONE,
    labels: () => lists.keys(),
    replace(before: Message | undefined, after: Message | undefined): void {
      const [oldLabel, newLabel] = [before && labelOf(before), after && labelOf(after)];
      const oldList = oldLabel === undefined ? undefined : lists.get(oldLabel);
      if (oldList && after && oldLabel === newLabel) {
        oldList[placeIn(oldList, after)] = after;
        return;
      }
      if (oldList && before) oldList.splice(placeIn(oldList, before), 1);
      if (oldLabel !== undefined && oldList?.length === 0) lists.delete(oldLabel);
      if (!after || newLabel === undefined) return;
      const list = lists.get(newLabel);
      if (list) list.splice(placeIn(list, after), 0, after);
      else lists.set(newLabel, [after]);
    },
  };
}
