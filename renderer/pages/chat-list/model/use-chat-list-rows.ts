/*
 * Turns the chat list's snapshot, the layout setting and the search into the rows that the page
 * draws. Threads are ordered, then either matched against the needle or merged with the messages
 * chats, put at their held places and filtered. What is left is cut into sections or stays flat,
 * and only then becomes rows; in a search, message hits from both sources follow the same route to
 * the result. The steps are memoized on what they read, so the inputs and the lists between them
 * should keep their identity while their content stays the same.
 */
import { useMemo, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { namedFirst } from "@/renderer/chat/model/thread-names";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import { type ChatListLayout, isSectionedChatList } from "@/renderer/platform/settings/chat-list-layout";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { atPlaces, filterThreadsByShow, mergeChats, type Places } from "./chat-list-entries";
import { type ChatListRow, chatListRowKey, type HitRow, type MessagesHitRow } from "./chat-list-row";
import { groupThreadsBySection, joinRuns, MESSAGES_MORE, sectionRowsWithLabels } from "./chat-list-sections";
import {
  type MessagesSection,
  matchesMessagesChat,
  messagesHitRow,
  messagesRowOfThread,
  threadOfMessagesChat,
} from "./messages-section";
import { NONE, type ParticipantsByThreadId } from "./participants";
import {
  buildHitRows,
  CHAT_MATCH_CAP,
  createThreadMatcher,
  type MessageSearch,
  searchResultRows,
} from "./search-rows";
import { buildThreadRows, type KnownThreadRows, type ThreadRowMarks } from "./thread-rows";
import { useStableRows } from "./use-stable-rows";

type Inputs = Readonly<{
  list: ThreadListSnapshot;
  needle: string;
  messageSearch: MessageSearch | undefined;
  messages: MessagesSection | undefined;
  participants: ParticipantsByThreadId;
  currentUserId: string;
  /** Keeps its identity while its members do. */
  marks: ThreadRowMarks;
  layout: ChatListLayout;
  heldPlaces?: Places;
}>;

type ChatListRows = Readonly<{
  /** All that could be listed, whatever the filter and the search leave of them. */
  threads: readonly Thread[];
  entries: readonly ChatListRow[];
  isExpanded: boolean;
  /** Shows every chat that matches, until the needle changes. */
  expand(): void;
}>;

/** A row stays the same object while nothing in it changes, and so does the list of them. */
export function useChatListRows(inputs: Inputs): ChatListRows {
  const { list, needle, messageSearch, messages, participants, currentUserId, marks, layout, heldPlaces } =
    inputs;
  // Made once per mounted hook, so that each build of rows is handed the same map. Being weak, it
  // doesn't keep its keys alive once their owners drop them.
  const [known] = useState<KnownThreadRows>(() => new WeakMap());
  const [isExpanded, expand] = useExpandedNeedle(needle);
  const isSettled = isListSettled(list);

  // Typing, drafts and the assistant's work leave `list.threads` as it is, so their events skip these steps.
  const threads = useMemo(() => orderThreadsForList(list.threads), [list.threads]);
  // Undefined without a needle, which is also how the steps below tell a search from the plain
  // list.
  const matches = useMemo(
    () => (needle === "" ? undefined : createThreadMatcher(needle, participants, currentUserId)),
    [needle, participants, currentUserId],
  );
  const messagesChats = useMemo(() => messages?.chats.map(threadOfMessagesChat) ?? NONE, [messages?.chats]);
  const listed = useMemo(() => {
    // Until the list has settled, none of its own threads are listed, though messages chats can
    // be. The returned `threads` don't wait for that.
    const own = isSettled ? threads : NONE;
    // A search leaves out held places and `layout.show`, which shape only the plain list. Messages
    // chats that match come in through `findInMessages` instead.
    if (matches) return namedFirst(own.filter(matches), needle, participants, currentUserId);
    const chats = atPlaces(mergeChats(own, messagesChats), heldPlaces);
    return filterThreadsByShow(chats, layout.show, marks.openThreadId);
  }, [
    isSettled,
    threads,
    messagesChats,
    matches,
    needle,
    participants,
    currentUserId,
    layout.show,
    marks.openThreadId,
    heldPlaces,
  ]);
  // A hook has to run in every render, so without a search this one gets the empty list and
  // `shown` passes its result by.
  const found = useFoundOrder(matches ? listed : NONE, needle, ({ id }) => id);
  const shown = matches ? found : listed;
  const groups = useMemo(
    () => (!matches && isSectionedChatList(layout) ? groupThreadsBySection(shown, layout) : undefined),
    [matches, shown, layout],
  );

  const { hits, status } = messageSearch ?? {};
  // Hit rows are built anew whenever a thread changes. Comparing their members lets equal ones
  // stay the same objects, and an unchanged list stay the same list, so the memos that depend on
  // it don't run again.
  const hitRows = useStableRows(
    useMemo(
      () => (hits ? buildHitRows(hits, list.threads, participants, currentUserId) : []),
      [hits, list.threads, participants, currentUserId],
    ),
    haveSameMembers,
  );

  const { chats, search } = messages ?? {};
  const inMessages = useMemo(() => findInMessages(chats, search, needle), [chats, search, needle]);
  const allHits = useMemo(
    () => joinRuns<HitRow | MessagesHitRow>([hitRows, inMessages.hitRows]),
    [hitRows, inMessages.hitRows],
  );
  const foundHits = useFoundOrder(allHits, needle, chatListRowKey);
  const offersMore = messages?.more === true && layout.show !== "threads";
  const rows = useMemo(() => {
    const buildRows = (some: readonly Thread[]) => buildThreadRows(some, list, participants, marks, known);
    if (needle !== "") {
      // Exactly `CHAT_MATCH_CAP` matches are all shown; one more cuts the list to the cap, until
      // `expand` is called. Cutting comes before building, so rows that stay hidden aren't built.
      const isCapped = !isExpanded && shown.length > CHAT_MATCH_CAP;
      return searchResultRows(
        buildRows(isCapped ? shown.slice(0, CHAT_MATCH_CAP) : shown),
        isCapped,
        inMessages.rows,
        foundHits,
        [status, inMessages.status].filter((each) => each !== undefined),
      );
    }
    if (groups) return sectionRowsWithLabels(groups, layout, buildRows, offersMore);
    return offersMore ? [...buildRows(shown), MESSAGES_MORE] : buildRows(shown);
  }, [
    list,
    participants,
    marks,
    known,
    needle,
    groups,
    layout,
    shown,
    isExpanded,
    foundHits,
    status,
    inMessages,
    offersMore,
  ]);

  return { threads, entries: useStableRows<ChatListRow>(rows), isExpanded, expand };
}

function findInMessages(
  chats: MessagesSection["chats"] = [],
  search: MessagesSection["search"],
  needle: string,
) {
  const matches = needle === "" ? [] : chats.filter((chat) => matchesMessagesChat(chat, needle));
  // A chat for which no row comes back is dropped, as `flatMap` flattens the empty array away.
  return {
    rows: matches.flatMap((chat) => messagesRowOfThread(threadOfMessagesChat(chat)) ?? []),
    hitRows: search?.hits.map(messagesHitRow) ?? [],
    status: search?.status,
  };
}

function useExpandedNeedle(needle: string): [isExpanded: boolean, expand: () => void] {
  // Holds the needle that was expanded, not a flag. After expanding "ann", typing "anna" clears it
  // during that very render, so going back to "ann" starts capped again. Merely comparing the two
  // would bring the long list back.
  const [expanded, setExpanded] = useState<string>();
  if (expanded !== undefined && expanded !== needle) setExpanded(undefined);
  return [expanded === needle, () => setExpanded(needle)];
}
