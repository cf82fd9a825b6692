import { createLogger } from "@/packages/log/logger";
import type { Draft } from "@/renderer/chat/model/draft";
import { summarizeDraft } from "@/renderer/chat/outbox/draft-content";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { createTimers } from "@/renderer/chat/store/timers";
import type { DeviceSourcesSnapshot } from "@/renderer/device/device-sources";
import { delay, onAbort } from "@/renderer/platform/async/abort";
import type { MessagesSource } from "@/renderer/platform/host/source-adapters";
import type { ArchivedMessagesChats, MessagesPreferences } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { MessagesWork } from "@/renderer/platform/storage/messages-work";
import { createChatPreferences } from "./chat-preferences";
import { createKnownChats } from "./known-chats";
import { type MessagesInboxChat, messagesReadMark, messagesTimeOf } from "./messages-chat";
import { createMessagesDrafts, type MessagesAttempt, type MessagesSendOutcome } from "./messages-drafts";
import { withNames } from "./messages-names";
import { createMessagesReading, type MessagesReading } from "./messages-reading";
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

export type MessagesInbox = Observable<MessagesInboxSnapshot> &
  MessagesReading &
  Readonly<{
    /** Whether the person wants Messages among the chats. */
    flag: LocalSetting<boolean>;
    archives: Observable<ArchivedMessagesChats>;
    start(): void;
    refresh(): Promise<void>;
    loadMore(): Promise<void>;
    setPreferences(chatId: string, changes: Readonly<{ isPinned?: boolean; isMuted?: boolean }>): void;
    setArchived(chatId: string, archived: boolean): void;
    /** On this computer only: the Messages app doesn't hear of it. */
    markRead(chatId: string, latestId: string): void;
    /** The same for all that were read. Answers the way back, if any was unread. */
    markAllRead(): (() => void) | undefined;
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
/** The list shows a draft once the person pauses. */
const WRITING_PAUSE_MS = 500;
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
  const { pinnedIds, archivedIds, ...chatPreferences } = createChatPreferences({
    known,
    archives,
    preferences,
  });
  /** Aborts when Messages goes away. What was asked before then is answered to nobody. */
  let connection: AbortController | undefined;
  const connected = () => connection?.signal;
  const sending = createMessagesSending({ source, drafts, known, connected, signal });
  const { homeOf, composedWith } = sending;
  const timers = createTimers(signal);
  const conversations = createMessagesReading({
    ...{ source, drafts, known, connected, composedWith, archives, archivedIds },
    listed: () => listed?.chats ?? [],
  });
  /** What Messages last listed, before the person's own marks. */
  let listed: Readonly<{ chats: readonly MessagesInboxChat[]; more: boolean; firstPage: string }> | undefined;
  let reading: Promise<void> | undefined;
  let shown = SHOWN_AT_ONCE;
  let hasStarted = false;

  return {
    flag,
    archives,
    getSnapshot: state.getSnapshot,
    subscribe: anyOf(state, drafts, sending).subscribe,
    start,
    refresh: () => refresh(),
    async loadMore() {
      await reading;
      if (!connection || !state.getSnapshot().more) return;
      shown += SHOWN_AT_ONCE;
      await refresh();
    },
    ...conversations,
    ...chatPreferences,
    markAllRead: () => chatPreferences.markAllRead(state.getSnapshot().notificationChats),
    draft: (id) => drafts.draft(homeOf(id)),
    setDraft(id, draft) {
      drafts.setDraft(homeOf(id), draft);
      timers.restart("list", WRITING_PAUSE_MS, publish);
    },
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
      await refresh(true);
      await delay(POLL_MS, connected).catch(() => undefined);
    }
  }

  function refresh(isPoll = false): Promise<void> {
    if (reading || !connection) return reading ?? Promise.resolve();
    const run = readList(connection.signal, isPoll).finally(() => {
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

  async function readList(connected: AbortSignal, isPoll: boolean): Promise<void> {
    try {
      await drafts.ready();
      const pinned = pinnedIds();
      const archived = archivedIds();
      const wanted = shown + pinned.length;
      const chats = new Map<string, MessagesInboxChat>();
      let unarchived = 0;
      let more = true;
      let firstPage = "";
      for (let page = 0; more && unarchived < wanted; page++) {
        const offset = PAGE_SIZE * page;
        const answer = await source.call({ op: "inbox", offset, ...(pinned.length > 0 && { pinned }) });
        if (connected.aborted) return;
        if (answer.access === "denied") {
          listed = undefined;
          return change({ status: "blocked", ...NOTHING });
        }
        if (!("inbox" in answer)) throw new Error("Messages did not return an inbox page.");
        if (page === 0) {
          firstPage = JSON.stringify(answer.inbox);
          // A later page may have failed last time.
          const hasAll = state.getSnapshot().status === "ready";
          // News puts its chat on top. Whoever archives most chats has many pages before there are enough others.
          if (isPoll && hasAll && firstPage === listed?.firstPage) return publish();
        }
        for (const { local_id: id, ...chat } of answer.inbox) {
          // A message that arrives meanwhile moves chats from one page to the next.
          if (chats.has(id)) continue;
          known.learn(id, chat);
          chats.set(id, { ...withNames(chat), id });
          if (!archived.has(chat.id)) unarchived++;
        }
        more = answer.more && answer.inbox.length > 0;
      }
      listed = { chats: [...chats.values()], more, firstPage };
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
      const { isPinned = false, isMuted = false, pinRank, readMark } = entries[nativeId] ?? {};
      const isRead = chat.latest !== null && readMark === messagesReadMark(chat.latest);
      const unread = isRead ? 0 : chat.unread;
      // What is on its way stays in the draft until Messages has it.
      const draft = sending.isSending(chat.id) ? undefined : summarizeDraft(drafts.draft(homeOf(chat.id)));
      const marked = { ...chat, isPinned, isMuted, pinRank, unread, draft };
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
}
