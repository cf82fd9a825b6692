import type { SearchHit } from "@/renderer/chat/model/search";
import type { Thread } from "@/renderer/chat/model/thread";
import { filterThreadsBySearch, threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { oncePer } from "@/renderer/platform/state/once-per";
import type { ChatListRow, ConstantRow, HitRow, MessagesHitRow, MessagesRow } from "./chat-list-row";
import { joinRuns } from "./chat-list-sections";
import { NONE, type ParticipantsByThreadId } from "./participants";

export type MessageSearch = Readonly<{
  hits: readonly SearchHit[];
  /** `elsewhere` when some of what was found is in chats that aren't listed. */
  status: "loading" | "failed" | "done" | "elsewhere";
  loadMore(): void;
  retry(): void;
}>;

/** More chats than this would push the messages out of sight. */
export const CHAT_MATCH_CAP = 3;

const CHATS_LABEL: ConstantRow = { kind: "chatsLabel" };
const SHOW_ALL_CHATS: ConstantRow = { kind: "showAllChats" };
const MESSAGES_LABEL: ConstantRow = { kind: "messagesLabel" };
const SEARCHING: ConstantRow = { kind: "searching" };
const SEARCH_FAILED: ConstantRow = { kind: "searchFailed" };
const SEARCH_EMPTY: ConstantRow = { kind: "searchEmpty" };
const SEARCH_ELSEWHERE: ConstantRow = { kind: "searchElsewhere" };

/** What a search has found, and how the searches for messages stand: the service's, and the one in Messages. */
export function searchResultRows(
  matchRows: readonly ChatListRow[],
  isCapped: boolean,
  messagesRows: readonly MessagesRow[],
  hitRows: readonly (HitRow | MessagesHitRow)[],
  statuses: readonly MessageSearch["status"][],
): ChatListRow[] {
  const runs: (readonly ChatListRow[])[] = [];
  if (matchRows.length > 0) runs.push([CHATS_LABEL], matchRows, isCapped ? [SHOW_ALL_CHATS] : []);
  runs.push(messagesRows);
  if (statuses.length > 0) runs.push([MESSAGES_LABEL], hitRows);
  if (statuses.includes("failed")) runs.push([SEARCH_FAILED]);
  else if (statuses.includes("loading")) runs.push([SEARCHING]);
  else if (statuses.includes("elsewhere")) runs.push([SEARCH_ELSEWHERE]);
  else if (statuses.length > 0 && hitRows.length === 0) runs.push([SEARCH_EMPTY]);
  return joinRuns(runs);
}

const isOfChats = ({ kind }: ChatListRow) =>
  kind === "chatsLabel" || kind === "thread" || kind === "showAllChats";

/** The same results with these chats: the person's own, and public ones. */
export function withFoundChats(
  rows: readonly ChatListRow[],
  chats: readonly ChatListRow[],
  isCapped: boolean,
): readonly ChatListRow[] {
  const others = rows.filter((row) => !isOfChats(row));
  return joinRuns([[CHATS_LABEL], chats, isCapped ? [SHOW_ALL_CHATS] : [], others]);
}

/** Remembers its answers, so that an event during a search has only its own thread's names read again. */
export function createThreadMatcher(
  needle: string,
  participants: ParticipantsByThreadId,
  viewerId: string,
): (thread: Thread) => boolean {
  return oncePer((thread) => filterThreadsBySearch([thread], needle, participants, viewerId).length > 0);
}

/** Without the hits in archived threads. Of that, a listed thread knows better than a hit from a while ago. */
export function buildHitRows(
  hits: readonly SearchHit[],
  threads: readonly Thread[],
  participantsById: ParticipantsByThreadId,
  viewerId: string,
): HitRow[] {
  if (hits.length === 0) return [];
  const hitThreads = new Map<string, Thread | undefined>(hits.map(({ threadId }) => [threadId, undefined]));
  for (const thread of threads) if (hitThreads.has(thread.id)) hitThreads.set(thread.id, thread);

  return hits.flatMap((hit) => {
    const thread = hitThreads.get(hit.threadId);
    if ((thread ?? hit).isArchived) return [];
    const participants = participantsById.get(hit.threadId) ?? NONE;
    const title = thread
      ? threadDisplayTitle(thread, participants, viewerId)
      : hit.threadTitle.trim() || rendererCopy["thread_settings.thread"];
    return { kind: "hit", hit, title, thread, participants };
  });
}
