import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import { createLogger } from "@/packages/log/logger";
import type { Draft } from "@/renderer/chat/model/draft";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import type { DeviceSourcesSnapshot } from "@/renderer/device/device-sources";
import { delay, onAbort } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { MessagesSource } from "@/renderer/platform/host/source-adapters";
import type {
  ArchivedMessagesChats,
  MessagesPreferences,
} from "@/renderer/platform/settings/account-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { MessagesWork } from "@/renderer/platform/storage/messages-work";
import { createChatPreferences } from "./chat-preferences";
import { createKnownChats } from "./known-chats";
import { type MessagesInboxChat, messagesReadMark, messagesTimeOf } from "./messages-chat";
import { createMessagesDrafts, type MessagesAttempt, type MessagesSendOutcome } from "./messages-drafts";
import { withName, withNames, withReadableNumbers } from "./messages-names";
import { parseMessagesRecipient } from "./messages-recipient";
import { createMessagesSending } from "./messages-sending";

export type MessagesInboxSnapshot = Readonly<{
  /** `blocked`: the person wants it, but Messages isn't connected or the system refuses it. */
  status: "off" | "blocked" | "loading" | "ready" | "failed";
  /** The list's. */
  chats: readonly MessagesInboxChat[];
  /** All that were read and aren't archived. */
  notificationChats: readonly MessagesInboxChat[];
  /** There are more than `chats` shows. */
  more: boolean;
  /** The last change of a draft wasn't stored. */
  storageFailed: boolean;
}>;

/** Newest first. */
export type MessagesPage = Readonly<{
  chat: MessagesInboxChat | null;
  messages: readonly MessagesMessage[];
  more: boolean;
}>;
export type MessagesCursor = Readonly<{ id: string; at: string }>;

export type MessagesHit = Readonly<{ chatId: string; name: string; message: MessagesMessage }>;

export type MessagesInbox = Observable<MessagesInboxSnapshot> &
  Readonly<{
    /** Whether the person wants Messages among the chats. */
    flag: LocalSetting<boolean>;
    archives: Observable<ArchivedMessagesChats>;
    start(): void;
    refresh(): Promise<void>;
    loadMore(): Promise<void>;
    read(
      chatId: string,
      before: MessagesCursor | undefined,
      signal: AbortSignal,
      around?: Readonly<{ aroundId?: string; afterId?: string }>,
    ): Promise<MessagesPage>;
    search(query: string, signal: AbortSignal): Promise<readonly MessagesHit[]>;
    /** The id of the conversation with the phone number or address that the person typed. */
    compose(recipient: string): Promise<string>;
    /** A composed conversation that has no chat yet. */
    pendingChat(id: string): MessagesInboxChat | undefined;
    setPreferences(chatId: string, changes: Readonly<{ isPinned?: boolean; isMuted?: boolean }>): void;
    setArchived(chatId: string, archived: boolean): void;
    readArchived(chatId: string, signal: AbortSignal): Promise<MessagesInboxChat | null>;
    /** On this computer only: the Messages app doesn't hear of it. */
    markRead(chatId: string, latestId: string): void;
    draft(id: string): Draft;
    setDraft(id: string, draft: Draft): void;
    draftUnavailable(id: string): boolean;
    completedSend(id: string): Draft | undefined;
    lastAttempt(id: string, key?: string): MessagesAttempt | undefined;
    /** Whether a message to the same people is on its way to Messages. */
    isSending(id: string): boolean;
    /** Doesn't reject. With `keepsDraft`, what was written in the chat stays. */
    send(
      chatId: string,
      draft: Draft,
      options?: Readonly<{ keepsDraft?: boolean }>,
    ): Promise<MessagesSendOutcome>;
  }>;

type Needs = Readonly<{
  source: Pick<MessagesSource, "call">;
  flag: LocalSetting<boolean>;
  sources: Observable<DeviceSourcesSnapshot>;
  signal: AbortSignal;
  archives: LocalSetting<ArchivedMessagesChats>;
  preferences: LocalSetting<MessagesPreferences>;
  openWork(): Promise<MessagesWork>;
}>;

const POLL_MS = 5000;
const PAGE_SIZE = 50;
const SHOWN_AT_ONCE = 10;
/** Messages looks for no longer text. Whatever has the start of such a one has the rest too. */
const MAX_QUERY = 200;
const NOTHING = { chats: [], notificationChats: [], more: false } as const;

const log = createLogger("messages-inbox");

/** The computer's own Messages, beside the service's threads. Nothing of them goes to the service. */
export function createMessagesInbox(needs: Needs): MessagesInbox {
  const { source, flag, sources, signal, archives, preferences, openWork } = needs;
  const state = createObservableValue<MessagesInboxSnapshot>({
    status: "off",
    ...NOTHING,
    storageFailed: false,
  });
  const drafts = createMessagesDrafts(openWork, signal, (storageFailed) => change({ storageFailed }));
  const known = createKnownChats(archives);
  const { pinnedIds, ...chatPreferences } = createChatPreferences({ known, archives, preferences });
  /** Aborts when Messages goes away. What was asked before then is answered to nobody. */
  let connection: AbortController | undefined;
  const connected = () => connection?.signal;
  const sending = createMessagesSending({ source, drafts, known, connected, signal });
  const { homeOf } = sending;
  const composing = createMutex();
  const readMarks = new Map<string, string>();
  /** What Messages last listed, before the person's own marks. */
  let listed: Readonly<{ chats: readonly MessagesInboxChat[]; more: boolean }> | undefined;
  let reading: Promise<void> | undefined;
  let shown = SHOWN_AT_ONCE;
  let hasStarted = false;

  return {
    flag,
    archives,
    getSnapshot: state.getSnapshot,
    subscribe: anyOf(state, drafts, sending).subscribe,
    start,
    refresh,
    async loadMore() {
      await reading;
      if (!connection || !state.getSnapshot().more) return;
      shown += SHOWN_AT_ONCE;
      await refresh();
    },
    read,
    search,
    compose,
    pendingChat,
    ...chatPreferences,
    readArchived,
    markRead(chatId, latestId) {
      if (!connection || readMarks.get(chatId) === latestId) return;
      readMarks.set(chatId, latestId);
      publish();
    },
    draft: (id) => drafts.draft(homeOf(id)),
    setDraft: (id, draft) => drafts.setDraft(homeOf(id), draft),
    draftUnavailable: (id) => drafts.unavailable(homeOf(id)),
    completedSend: (id) => drafts.completed(homeOf(id)),
    lastAttempt: sending.lastAttempt,
    isSending: sending.isSending,
    async send(chatId, draft, options) {
      const outcome = await sending.send(chatId, draft, options?.keepsDraft);
      void refreshAnew();
      return outcome;
    },
  };

  function start(): void {
    if (hasStarted || signal.aborted) return;
    hasStarted = true;
    const relist = () => {
      publish();
      void refreshAnew();
    };
    const ends = [
      flag.subscribe(follow),
      sources.subscribe(follow),
      archives.subscribe(relist),
      preferences.subscribe(relist),
    ];
    onAbort(signal, () => {
      for (const end of ends) end();
      follow();
      known.forget();
      readMarks.clear();
    });
    follow();
  }

  function follow(): void {
    const isWanted = !signal.aborted && flag.getSnapshot();
    const messages = sources.getSnapshot().messages;
    const isAvailable = isWanted && messages?.on === true;
    if (isAvailable && connection) return;
    if (isAvailable) {
      connection = new AbortController();
      change({ status: "loading" });
      void poll(connection.signal);
      return;
    }
    connection?.abort();
    connection = undefined;
    listed = undefined;
    reading = undefined;
    // At a start, the system hasn't said yet whether it allows Messages.
    const isUnknown = messages?.connected && messages.access === undefined;
    const missing = isUnknown ? "loading" : "blocked";
    change({ status: isWanted ? missing : "off", ...NOTHING });
  }

  async function poll(connected: AbortSignal): Promise<void> {
    while (!connected.aborted) {
      await refresh();
      await delay(POLL_MS, connected).catch(() => undefined);
    }
  }

  function refresh(): Promise<void> {
    if (reading || !connection) return reading ?? Promise.resolve();
    const run = readList(connection.signal).finally(() => {
      if (reading === run) reading = undefined;
    });
    reading = run;
    return run;
  }

  /** For a change that a read under way may have missed. */
  async function refreshAnew(): Promise<void> {
    await reading;
    await refresh();
  }

  async function readList(connected: AbortSignal): Promise<void> {
    try {
      await drafts.ready();
      const pinned = pinnedIds();
      const archived = archivedIds();
      const wanted = shown + pinned.length;
      const chats = new Map<string, MessagesInboxChat>();
      let unarchived = 0;
      let more = true;
      for (let page = 0; more && unarchived < wanted; page++) {
        const offset = PAGE_SIZE * page;
        const answer = await source.call({ op: "inbox", offset, ...(pinned.length > 0 && { pinned }) });
        if (connected.aborted) return;
        if (answer.access === "denied") {
          listed = undefined;
          return change({ status: "blocked", ...NOTHING });
        }
        if (!("inbox" in answer)) throw new Error("Messages did not return an inbox page.");
        for (const { local_id: id, ...chat } of answer.inbox) {
          // A message that arrives meanwhile moves chats from one page to the next.
          if (chats.has(id)) continue;
          known.learn(id, chat);
          chats.set(id, { ...withNames(chat), id });
          if (!archived.has(chat.id)) unarchived++;
        }
        more = answer.more && answer.inbox.length > 0;
      }
      listed = { chats: [...chats.values()], more };
      publish();
    } catch (error) {
      if (connected.aborted) return;
      if (state.getSnapshot().status !== "failed")
        log.warning("Could not read the Messages inbox", { error });
      change({ status: "failed" });
    }
  }

  /** A chat stays the same object while nothing in it changes. */
  function publish(): void {
    if (!listed) return;
    const archived = archivedIds();
    const entries = preferences.getSnapshot();
    const before = new Map(state.getSnapshot().notificationChats.map((chat) => [chat.id, chat]));
    const chats = listed.chats.flatMap((chat) => {
      const nativeId = known.nativeId(chat.id) ?? "";
      if (archived.has(nativeId)) return [];
      const { isPinned = false, isMuted = false, pinRank } = entries[nativeId] ?? {};
      const isRead = chat.latest !== null && readMarks.get(chat.id) === messagesReadMark(chat.latest);
      const marked = { ...chat, isPinned, isMuted, pinRank, unread: isRead ? 0 : chat.unread };
      return keepUnchanged(before.get(chat.id), marked);
    });
    const ordered = chats.sort(
      (a, b) => Number(b.isPinned) - Number(a.isPinned) || +messagesTimeOf(b) - +messagesTimeOf(a),
    );
    change({
      status: "ready",
      chats: ordered.slice(0, shown),
      notificationChats: ordered,
      more: listed.more || ordered.length > shown,
    });
  }

  function change(members: Partial<MessagesInboxSnapshot>): void {
    const before = state.getSnapshot();
    const next = { ...before, ...members };
    if (areSameItems(before.chats, next.chats)) next.chats = before.chats;
    if (areSameItems(before.notificationChats, next.notificationChats))
      next.notificationChats = before.notificationChats;
    if (!haveSameMembers(before, next)) state.set(next);
  }

  async function read(
    chatId: string,
    before: MessagesCursor | undefined,
    readSignal: AbortSignal,
    { aroundId, afterId }: Readonly<{ aroundId?: string; afterId?: string }> = {},
  ): Promise<MessagesPage> {
    const connected = connectedOr("Connect Messages to read this conversation.");
    await drafts.ready();
    readSignal.throwIfAborted();
    throwIfGone(connected);
    const recipient = drafts.recipient(chatId);
    const id = recipient === undefined ? chatId : await findChat(recipient, connected);
    if (id === undefined) return { chat: pendingChat(chatId) ?? null, messages: [], more: false };

    const answer = await source.call({
      op: "inbox_read",
      chat_id: id,
      before: before?.at ?? null,
      before_id: before?.id ?? null,
      ...(aroundId !== undefined && { around_id: aroundId }),
      ...(afterId !== undefined && { after_id: afterId }),
    });
    readSignal.throwIfAborted();
    throwIfGone(connected);
    if (!("messages" in answer)) throw new Error("Messages could not be read.");
    const { chat, messages, more } = answer;
    if (chat) known.learn(id, chat);
    // What was composed moves to its chat once nothing of the first message waits in the draft.
    const isSettled = !hasContent(drafts.draft(chatId)) && drafts.attempt(chatId)?.status !== "unknown";
    const shownId = recipient === undefined || isSettled ? id : chatId;
    return { chat: chat && { ...withNames(chat), id: shownId, latest: null }, messages, more };
  }

  async function search(query: string, searchSignal: AbortSignal): Promise<readonly MessagesHit[]> {
    const connected = connectedOr("Connect Messages to search history.");
    const text = query.trim().slice(0, MAX_QUERY);
    const answer = await source.call({ op: "inbox_search", query: text });
    searchSignal.throwIfAborted();
    throwIfGone(connected);
    if (!("matches" in answer)) throw new Error("Messages search did not answer.");
    const archived = archivedIds();
    return answer.matches.flatMap(
      ({ chat_id: nativeId, local_chat_id: chatId, chat_name: name, message }) => {
        if (chatId === undefined || archived.has(nativeId)) return [];
        known.learn(chatId, { id: nativeId });
        const sender = message.sender && withName(message.sender);
        return { chatId, name: withReadableNumbers(name), message: { ...message, sender } };
      },
    );
  }

  async function compose(text: string): Promise<string> {
    const connected = connectedOr("Connect Messages first.");
    const recipient = parseMessagesRecipient(text);
    if (recipient === undefined) throw new Error("Enter one phone number or email.");
    // One after the other, so that two presses compose one conversation.
    return composing(async () => {
      await drafts.ready();
      throwIfGone(connected);
      const id = sending.composedWith([recipient]) ?? (await findChat(recipient, connected));
      if (id !== undefined) return id;
      const draftId = `draft-${crypto.randomUUID()}`;
      await drafts.compose(draftId, recipient);
      return draftId;
    });
  }

  async function findChat(recipient: string, connected: AbortSignal): Promise<string | undefined> {
    const inList = listed?.chats.find(({ id }) => known.recipients(id).includes(recipient));
    if (inList) return inList.id;
    const answer = await source.call({ op: "inbox_find", recipient });
    throwIfGone(connected);
    if (!("found" in answer)) throw new Error("Messages could not resolve the recipient.");
    if (!answer.found) return undefined;
    const { local_id: id, ...chat } = answer.found;
    known.learn(id, chat);
    return id;
  }

  function pendingChat(id: string): MessagesInboxChat | undefined {
    const recipient = drafts.recipient(id);
    if (recipient === undefined) return undefined;
    const participants = [withName({ handle: recipient, name: null })];
    return {
      id,
      name: null,
      participants,
      group: false,
      service: "",
      last_at: null,
      unread: 0,
      latest: null,
    };
  }

  async function readArchived(chatId: string, readSignal: AbortSignal): Promise<MessagesInboxChat | null> {
    const entry = archives.getSnapshot().find((each) => each.chatId === chatId);
    if (!entry) return null;
    const { chat, messages } = await read(chatId, undefined, readSignal);
    if (chat && known.nativeId(chatId) === entry.nativeId) return { ...chat, latest: messages[0] ?? null };
    archives.set(archives.getSnapshot().filter((each) => each.chatId !== chatId));
    return null;
  }

  function archivedIds(): ReadonlySet<string> {
    return new Set(archives.getSnapshot().map(({ nativeId }) => nativeId));
  }

  function connectedOr(message: string): AbortSignal {
    if (!connection) throw new Error(message);
    return connection.signal;
  }
}

function throwIfGone(connected: AbortSignal): void {
  if (connected.aborted) throw new Error("Messages was disconnected.");
}
