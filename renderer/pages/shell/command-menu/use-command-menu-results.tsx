/*
 * Turns what is typed into rows for chats, people, messages and the assistant, or lists recent
 * chats while nothing is typed. The query becomes a needle, which filters the person's own chats,
 * pending entries and public chats; these are merged with strangers into one ranked list of keyed
 * finds, and each find is then mapped to a row by its kind. Chats that would show the same title
 * also get their members as a detail. The hooks run on every render, whether or not a search is
 * on, and the two cases part only after the last of them.
 */
import { useNavigate } from "@tanstack/react-router";
import { use, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import {
  filterThreadsBySearch,
  namesMatch,
  threadDisplayTitle,
  titleOfNames,
} from "@/renderer/chat/model/thread-names";
import { findMainAgentThread, orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { VeskMark } from "@/renderer/design/foundation/brand/product-marks";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { useChatListData } from "@/renderer/pages/chat-list/data/use-chat-list-data";
import { useThreadList } from "@/renderer/pages/chat-list/data/use-thread-list";
import { useWorkspacePublicChats } from "@/renderer/pages/chat-list/data/use-workspace-public-chats";
import type { HitRow, PublicChat } from "@/renderer/pages/chat-list/model/chat-list-row";
import type { ParticipantsByThreadId } from "@/renderer/pages/chat-list/model/participants";
import {
  filterPendingEntries,
  type PendingEntry,
  pendingChatEntries,
  pendingThreadId,
} from "@/renderer/pages/chat-list/model/pending-entries";
import { buildHitRows, type MessageSearch } from "@/renderer/pages/chat-list/model/search-rows";
import { chatListTimeLabel } from "@/renderer/pages/chat-list/rows/chat-list-time-label";
import { pendingRowParts } from "@/renderer/pages/chat-list/rows/pending-chat-row";
import { useCreateDirectChat } from "@/renderer/pages/people/moderation/use-profile-actions";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { searchKey } from "@/renderer/platform/localization/search-key";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import type { Person } from "@/renderer/platform/people/person";
import { ThreadCover } from "@/renderer/threads/members/thread-participants-avatar";
import { useNamed } from "@/renderer/threads/members/use-named";
import {
  isNamedByMembers,
  needsThreadParticipants,
  useThreadParticipants,
} from "@/renderer/threads/members/use-thread-participants";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import type { ResultRow } from "./result-row";

/**
 * What the caller supplies. The open chat is left out of the recent ones, and a message id goes to
 * onOpenThread only from a row for a found message.
 */
export type CommandMenuNeeds = Readonly<{
  session: AccountSession;
  focusFilter: FocusFilter | undefined;
  openThreadId: string | undefined;
  onOpenThread(threadId: string, messageId?: string): void;
  onAskVesk(text: string, workspaceId: string | undefined): void;
}>;

/**
 * Either recent is filled, or the other fields are: with an empty needle the rest are empty or
 * undefined, and with a needle recent is empty.
 */
export type CommandMenuResults = Readonly<{
  /** What the person may want to go back to, while nothing is typed. */
  recent: readonly ResultRow[];
  /** Says that what bears this name isn't listed here, where no listed chat does. */
  elsewhere: ResultRow | undefined;
  chats: readonly ResultRow[];
  messages: readonly ResultRow[];
  ask: ResultRow | undefined;
  /** How the search for messages stands, while something is typed. */
  status: MessageSearch["status"] | undefined;
}>;

/** Of each kind. The sidebar's search has the rest. */
const MOST_RESULTS = 6;

/** All that the menu finds but the commands. */
export function useCommandMenuResults(
  { session, focusFilter, openThreadId, onOpenThread, onAskVesk }: CommandMenuNeeds,
  query: string,
): CommandMenuResults {
  // The scope's workspace goes along with a question to the assistant and with the opening of a
  // public chat.
  const { workspaceId, settled } = useWorkspaceScope();
  // One moment serves for as long as the hook is mounted. A new Date on each render would change
  // the dependencies of the pending entries' memo every time, and would shift the time labels
  // under the reader.
  const [openedAt] = useState(() => new Date());
  const timeFormat = use(TimeFormatContext);
  const viewerId = session.account.profileId;
  const text = query.trim();
  // The needle is for comparing, while text keeps the letters as typed for the assistant. Whether
  // a search is on depends on the needle, not on the raw query.
  const needle = searchKey(text);
  const isSearching = needle !== "";

  // Already before the first letter, since a name may be typed at once.
  const data = useChatListData(session, query, isNamedByMembers, focusFilter);
  const { list, participants, invitations, messageSearch } = data;
  const ordered = useMemo(() => orderThreadsForList(list.threads), [list.threads]);
  // The open chat goes before the cut, so that it doesn't use up a place: of eight chats with the
  // open one on top, the next six are shown, not five.
  const recent = isSearching ? [] : ordered.filter(({ id }) => id !== openThreadId).slice(0, MOST_RESULTS);
  const { threads: store } = session.chat;
  // Outside a search, participants are asked for only for the few recent chats that need them, not
  // for the whole list.
  const recentPeople = useThreadParticipants(store, recent.filter(needsThreadParticipants));

  // The filter gets the ordered list, and everything below that takes the first matches relies on
  // their order.
  const matches = useMemo(
    () => (isSearching ? filterThreadsBySearch(ordered, needle, participants, viewerId) : []),
    [isSearching, ordered, needle, participants, viewerId],
  );
  const people = isSearching ? participants : recentPeople;
  const offeredThreads = isSearching ? matches.slice(0, MOST_RESULTS) : recent;
  // Titles are worked out here only to find equal ones. For "Anna", "Ben", "Anna" the first and
  // the third chat are namesakes, provided that their kind needs participants; the second is left
  // alone.
  const titles = offeredThreads.map((thread) => threadDisplayTitle(thread, people.get(thread.id), viewerId));
  const namesakes = offeredThreads.filter(
    (thread, at) =>
      needsThreadParticipants(thread) && titles.some((title, other) => other !== at && title === titles[at]),
  );
  // Asks for the members of the namesakes alone, since only their rows need a detail to be told
  // apart.
  const peopleOfNamesakes = useThreadParticipants(store, namesakes, true);

  // Pending entries are left out of the recent rows, so without a needle there is nothing to
  // build.
  const pending = useMemo(
    () =>
      isSearching
        ? filterPendingEntries(
            pendingChatEntries(invitations, list, participants, openedAt),
            needle,
            viewerId,
          )
        : [],
    [isSearching, invitations, list, participants, openedAt, needle, viewerId],
  );

  const publicChats = useWorkspacePublicChats(session);
  // Public chats match by title alone, unlike the person's own, whose participants are passed to
  // the filter too.
  const offered = isSearching ? publicChats.filter(({ title }) => namesMatch([title], needle)) : [];

  // This list comes from the session's store and not from the chat list's data, so a name can be
  // found that the list here lacks. Strangers become rows of their own; the named chats only help
  // to decide on the public chat that is meant and on the elsewhere row.
  const { threads: everywhere } = useThreadList(session.chat.threads);
  const named = useNamed(session.chat.threads, everywhere, needle, viewerId);
  const message = useCreateDirectChat();
  const navigate = useNavigate();

  // Where no chat of the person's own here is meant, it is the public one of just that name.
  const isNamedHere = named.chats.some((chat) => list.threads.includes(chat));
  // Only a title whose whole search key equals the needle counts: for "design" that is a public
  // chat "Design", but not "Design review". The check above compares thread objects by identity,
  // so both lists must hold the same objects.
  const meant = isNamedHere ? undefined : offered.find(({ title }) => searchKey(title) === needle);
  // Enter takes the first chat, and that may be one of the person's own whose name is yet to come.
  const joinable = data.lacksNames ? [] : offered.filter((chat) => chat !== meant);

  // An invitation to a group bears the name of whoever sent it, with whom there may be a chat.
  const partners = matches[0]?.kind === "direct" ? 1 : 0;
  // The order of the finds is the ranking passed on. With a direct chat as the best match, one
  // pending entry and a group, it is direct chat, entry, group; if the best match is a group,
  // partners is 0 and the entry comes before all matches. The public chat that is meant is taken
  // out of joinable above, so it isn't listed twice.
  const found = useFoundOrder<Found>(
    [
      ...named.strangers.map((person) => ({ key: `person:${person.id}`, person })),
      ...(meant ? [meant] : []).map(toJoinable),
      ...matches.slice(0, partners).map(toFound),
      ...pending.map((entry) => ({ key: `chat:${pendingThreadId(entry)}`, entry })),
      ...matches.slice(partners).map(toFound),
      ...joinable.map(toJoinable),
    ],
    needle,
    ({ key }) => key,
  );

  // The detail comes after the spread, and is undefined for a chat without members among the
  // namesakes' participants.
  const chatRow = (thread: Thread) => ({
    ...toChatRow(thread, people, viewerId, onOpenThread),
    // What is written next is for those who are in the one, and not in the other.
    detail: peopleIn(peopleOfNamesakes.get(thread.id), viewerId),
  });
  // No hook may follow this return, since React needs the same hooks in the same order on every
  // render.
  if (!isSearching)
    return {
      recent: recent.map(chatRow),
      elsewhere: undefined,
      chats: [],
      messages: [],
      ask: undefined,
      status: undefined,
    };

  // A public chat is opened by its route together with the workspace it is public in, and not
  // through onOpenThread.
  const openPublic = (threadId: string) =>
    void navigate({
      to: "/threads/$threadId",
      params: { threadId },
      search: { publicWorkspace: workspaceId },
    });
  // Until the scope has settled the assistant stays undefined, and with it the ask row.
  const assistant = settled ? findMainAgentThread(list.threads, workspaceId) : undefined;
  // The cut comes before the rows are built, so at most six hits are worked on. Without a message
  // search there are none.
  const hits = messageSearch?.hits.slice(0, MOST_RESULTS) ?? [];
  // The elsewhere row needs a chat of that name, none of them in this list, and no public chat
  // that is meant instead.
  const isElsewhere = named.chats.length > 0 && !isNamedHere && !meant;
  return {
    recent: [],
    elsewhere: isElsewhere ? ELSEWHERE : undefined,
    chats: found.slice(0, MOST_RESULTS).map((each) => {
      // The kinds are told apart by the property that they carry, so a new kind of find needs its
      // own test here before the last line, which takes what is left for a thread.
      if ("person" in each) return toStrangerRow(each.person, message);
      if ("entry" in each) return toPendingRow(each.entry, viewerId, onOpenThread);
      if ("chat" in each) return toPublicRow(each.chat, openPublic);
      return chatRow(each.thread);
    }),
    messages: buildHitRows(hits, list.threads, participants, viewerId).map((row) => ({
      ...toMessageRow(row, viewerId, onOpenThread),
      aside: chatListTimeLabel(row.hit.createdAt, openedAt, timeFormat),
    })),
    ask: assistant && {
      key: "ask-vesk",
      icon: <VeskMark height={12} />,
      title: rendererCopy["command_menu.ask_vesk"]({ query: text }),
      tap: { id: "ask_vesk" },
      // The assistant gets the text as typed but for the spaces at its ends, not the needle.
      run: () => onAskVesk(text, workspaceId),
      opensChat: true,
    },
    // Once is enough.
    status: isElsewhere && messageSearch?.status === "elsewhere" ? "done" : messageSearch?.status,
  };
}

/** Stands where the chat would, so that an Enter which came with its name leads to nobody else. */
const ELSEWHERE: ResultRow = {
  key: "elsewhere",
  icon: null,
  title: rendererCopy["threads.search.messages_elsewhere"],
  // The type asks for a run, but a row without a tap isn't picked, so there is nothing to do.
  run() {},
};

/**
 * One find of any kind. Its key equals the key of the row made from it, so the prefixes here and
 * in the row builders must change together.
 */
type Found = Readonly<
  { key: string } & ({ person: Person } | { entry: PendingEntry } | { thread: Thread } | { chat: PublicChat })
>;

/**
 * Own, pending and public chats share the "chat:" prefix, so a chat keeps its key when it passes
 * from one kind to another.
 */
const toFound = (thread: Thread): Found => ({ key: `chat:${thread.id}`, thread });
const toJoinable = (chat: PublicChat): Found => ({ key: `chat:${chat.id}`, chat });

/**
 * A stranger has no chat to open yet, so a pick calls message with the person's id. The username
 * tells apart people with the same full name.
 */
function toStrangerRow(person: Person, message: (userId: string) => Promise<boolean>): ResultRow {
  const name = fullNameOf(person);
  return {
    key: `person:${person.id}`,
    icon: (
      <Avatar
        src={person.avatarUrl}
        name={name}
        seed={person.id}
        size={SIZES.compactList}
        hasShadow={false}
      />
    ),
    title: name,
    detail: `@${person.username}`,
    tap: { id: "chat_result" },
    // The promise and the boolean it gives are dropped, as a row's run returns nothing.
    run: () => void message(person.id),
    opensChat: true,
  };
}

function toChatRow(
  thread: Thread,
  participants: ParticipantsByThreadId,
  viewerId: string,
  onOpenThread: CommandMenuNeeds["onOpenThread"],
): ResultRow {
  // Participants that haven't come yet count as none, so the row can be drawn before them.
  const people = participants.get(thread.id) ?? [];
  return {
    key: `chat:${thread.id}`,
    icon: (
      <ThreadAvatar thread={thread} participants={people} currentUserId={viewerId} size={SIZES.compactList} />
    ),
    title: threadDisplayTitle(thread, people, viewerId),
    tap: { id: "chat_result" },
    run: () => onOpenThread(thread.id),
    opensChat: true,
  };
}

/**
 * The viewer is left out, as a name that all of the viewer's chats share tells nothing apart. An
 * empty result becomes undefined, so that the row has no detail rather than a blank one.
 */
function peopleIn(participants: readonly Person[] = [], viewerId: string): string | undefined {
  const others = participants.filter(({ id }) => id !== viewerId);
  return titleOfNames(others, others.length) || undefined;
}

function toPendingRow(
  entry: PendingEntry,
  viewerId: string,
  onOpenThread: CommandMenuNeeds["onOpenThread"],
): ResultRow {
  // An entry's thread id comes from the helper, which also made the find's key, so both name the
  // same chat.
  const threadId = pendingThreadId(entry);
  // The inviter may be missing, and then there is no line that says who invited.
  const { title, inviter, picture } = pendingRowParts(entry, viewerId, SIZES.compactList);
  return {
    key: `chat:${threadId}`,
    icon: picture,
    title,
    detail: inviter && rendererCopy["invitation.invited_by_name"]({ name: inviter }),
    tap: { id: entry.kind === "invitation" ? "invitation_result" : "chat_result" },
    run: () => onOpenThread(threadId),
    opensChat: true,
  };
}

/**
 * Takes its own opener, because a public chat needs the workspace in its route.
 */
function toPublicRow(chat: PublicChat, onOpen: (threadId: string) => void): ResultRow {
  return {
    key: `chat:${chat.id}`,
    icon: <ThreadCover thread={chat} size={SIZES.compactList} />,
    title: chat.title,
    tap: { id: "chat_result" },
    run: () => onOpen(chat.id),
    opensChat: true,
  };
}

/**
 * A hit is shown by its text, with the author before it and the chat's title as detail. The key is
 * the message's, so several hits from one chat can stand side by side.
 */
function toMessageRow(
  { hit, title, thread, participants }: HitRow,
  viewerId: string,
  onOpenThread: CommandMenuNeeds["onOpenThread"],
): ResultRow {
  const { messageId, threadId, author } = hit;
  // The parts are joined as they are and each run of white space becomes one space, so "see",
  // "\n\nthe  plan" reads "see the plan" on the row's single line.
  const text = hit.snippet
    .map((part) => part.text)
    .join("")
    .replace(/\s+/g, " ");
  // The assistant is tested first, then the viewer, then other authors. With no author the name is
  // undefined, and the title is the bare text.
  const name = hit.isAssistant
    ? rendererCopy["chat.agent.name"]
    : author?.id === viewerId
      ? rendererCopy["common.label.you"]
      : author && fullNameOf(author, participants);
  // Without a thread for the hit, the picture is made from the hit itself, with the thread's id
  // set as its id.
  return {
    key: `message:${messageId}`,
    icon: thread ? (
      <ThreadAvatar
        thread={thread}
        participants={participants}
        currentUserId={viewerId}
        size={SIZES.compactList}
      />
    ) : (
      <ThreadCover thread={{ ...hit, id: threadId }} size={SIZES.compactList} />
    ),
    title: name ? rendererCopy["chat.transcript.announce.message"]({ name, text }) : text,
    detail: title,
    tap: { id: "message_result" },
    // The message id goes along, so that the chat can be opened at this message and not only as a
    // whole.
    run: () => onOpenThread(threadId, messageId),
    opensChat: true,
  };
}
