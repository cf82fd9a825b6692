import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { changeMarkOf, type Thread } from "@/renderer/chat/model/thread";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { normalizeBaseUrl } from "@/renderer/platform/api/request-context";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { onAbort } from "@/renderer/platform/async/abort";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import { createEmitter } from "@/renderer/platform/state/emitter";
import type { AppEmails } from "./app-emails";
import type { AppPrincipal, AppRecord, ThreadAppsSnapshot } from "./app-record";
import { appRecordSchema } from "./app-schema";
import { currentScreenshots, isAppChanging } from "./app-state";
import type { AppsApi } from "./apps-api";

const log = createLogger("apps");

/** The account's apps, by thread, as the service has them. */
export type ThreadAppsStore = AppEmails &
  Readonly<{
    getSnapshot(threadId: string): ThreadAppsSnapshot;
    /** Hears of a change in any thread. Returns the end of it. */
    subscribe(listener: () => void): () => void;
    /** Keeps a thread's apps up to date for as long as somebody shows them. Returns the end of it. */
    follow(threadId: string): () => void;
    /** Reads a thread's apps ahead of their showing, unless they are known. Never rejects. */
    prepare(threadId: string): Promise<void>;
    remove(appId: string): Promise<void>;
    /** To another thread. An app that is on its way already stays on it, and both callers get the same record. */
    move(app: AppRecord, targetThreadId: string): Promise<AppRecord>;
    principal(appId: string, signal: AbortSignal): Promise<AppPrincipal>;
    start(): void;
  }>;

type Needs = Readonly<{
  api: AppsApi;
  apiBaseUrl: string;
  chat: Pick<ChatEngine, "hostEvents" | "follow"> &
    Readonly<{ threads: Pick<ThreadsStore, "peek" | "subscribe"> }>;
  reach: ServiceReach;
  /** Called after an app was deleted or moved, from here. */
  onDeletedOrMoved(): void;
  signal: AbortSignal;
}>;

type Follow = {
  followers: number;
  row?: Thread;
  appIds: ReadonlySet<string>;
  list(): void;
};

export function createThreadAppsStore(needs: Needs): ThreadAppsStore {
  const { api, chat, onDeletedOrMoved, signal } = needs;
  const scope = createAbortableScope(log, signal);
  const eventSchema = z.object({ app: appRecordSchema(normalizeBaseUrl(needs.apiBaseUrl)) });
  const apps = new Map<string, AppRecord>();
  const removedIds = new Set<string>();
  const departedIds = new Map<string, Set<string>>();
  const readIds = new Set<string>();
  const snapshots = new Map<string, ThreadAppsSnapshot>();
  const follows = new Map<string, Follow>();
  const preparing = new Map<string, Promise<void>>();
  const moves = new Map<string, Promise<AppRecord>>();
  /** Since the event stream last missed something: the mark of the row that a thread's apps were listed for. */
  let listedFor = new Map<string, string>();
  const changes = createEmitter(log);
  let isStarted = false;

  return {
    getSnapshot(threadId) {
      const snapshot = snapshots.get(threadId) ?? takeSnapshot(threadId);
      snapshots.set(threadId, snapshot);
      return snapshot;
    },
    subscribe(listener) {
      return signal.aborted ? () => {} : changes.subscribe(listener);
    },
    follow(threadId) {
      const follow: Follow = follows.get(threadId) ?? {
        followers: 0,
        appIds: new Set(),
        // What is wanted meanwhile takes one more request, whose answer knows of it all.
        list: createLatestQueue(scope, async () => {
          if (follows.get(threadId) === follow) await list(threadId);
        }),
      };
      follows.set(threadId, follow);
      follow.followers += 1;
      syncWithRow(threadId, follow);
      let isFollowing = true;
      return () => {
        if (!isFollowing) return;
        isFollowing = false;
        follow.followers -= 1;
        if (follow.followers === 0) follows.delete(threadId);
      };
    },
    prepare(threadId) {
      const running = preparing.get(threadId);
      if (running) return running;
      const row = chat.threads.peek(threadId);
      const isKnown = (id: string) => removedIds.has(id) || apps.get(id)?.threadId === threadId;
      if (follows.has(threadId) || !row || row.appIds.every(isKnown)) return Promise.resolve();
      const reading = list(threadId).finally(() => preparing.delete(threadId));
      preparing.set(threadId, reading);
      return reading;
    },
    async remove(appId) {
      await api.remove(appId);
      removedIds.add(appId);
      apps.delete(appId);
      touch(...snapshots.keys());
      onDeletedOrMoved();
    },
    move(app, targetThreadId) {
      const running = moves.get(app.id);
      if (running) return running;
      const sourceId = apps.get(app.id)?.threadId ?? app.threadId;
      const move = moveApp(app, sourceId, targetThreadId);
      moves.set(app.id, move);
      touch(sourceId);
      return move;
    },
    /** Asked for by a POST that changes nothing. */
    principal: (appId, own) =>
      readUntilAnswered(() => api.principal(appId, own), { reach: needs.reach, signal: own }),
    reviewEmail: api.reviewEmail,
    sendEmail: api.sendEmail,
    start() {
      if (isStarted || signal.aborted) return;
      isStarted = true;
      onAbort(signal, chat.threads.subscribe(syncFollowed));
      onAbort(
        signal,
        chat.hostEvents.subscribe(({ type, payload }) => {
          if (type === "app_updated") receive(payload);
        }),
      );
      // What happened in between may have been missed.
      onAbort(signal, chat.follow([], listAgain));
      syncFollowed();
    },
  };

  function takeSnapshot(threadId: string): ThreadAppsSnapshot {
    const ownApps = appsOf(threadId).toSorted(newestFirst);
    return {
      apps: ownApps,
      departedIds: new Set([...removedIds, ...departedFrom(threadId)]),
      movingIds: new Set(ownApps.map(({ id }) => id).filter((id) => moves.has(id))),
      isRead: readIds.has(threadId),
    };
  }

  function syncFollowed(): void {
    for (const [threadId, follow] of follows) syncWithRow(threadId, follow);
  }

  /** What the service's list of threads says of a thread's apps. A record may know more, when it is the later one. */
  function syncWithRow(threadId: string, follow: Follow): void {
    const row = chat.threads.peek(threadId);
    if (row === follow.row) return;
    const isFirst = !follow.row;
    // A thread that has gone takes its apps along.
    const rowAppIds = row?.appIds ?? [];
    const isOutdated = (id: string) => row !== undefined && row.updatedAt < (apps.get(id)?.updatedAt ?? 0);
    const isKnownHere = (id: string) => apps.get(id)?.threadId === threadId;

    const departed = departedFrom(threadId);
    const departedBefore = departed.size;
    const knownIds = appsOf(threadId).map(({ id }) => id);
    for (const id of new Set([...follow.appIds, ...knownIds])) {
      if (rowAppIds.includes(id) || (isKnownHere(id) && isOutdated(id))) continue;
      if (isKnownHere(id)) apps.delete(id);
      departed.add(id);
    }
    const hasDropped = departed.size > departedBefore;

    // An app that has moved away is listed here until the thread's row has heard of it.
    const listed = rowAppIds.filter((id) => isKnownHere(id) || !apps.has(id) || !isOutdated(id));
    const appeared = listed.filter((id) => !follow.appIds.has(id));
    const returned = appeared.filter((id) => departed.delete(id));
    follow.row = row;
    follow.appIds = new Set(listed);
    if (hasDropped || returned.length > 0) touch(threadId);
    const isMissing = isFirst
      ? listed.length > 0 && !isListCurrent(threadId, listed)
      : !appeared.every(isKnownHere);
    if (isMissing) follow.list();
  }

  /** An event may be lost, but whatever changes an app is mostly said in its thread, too. */
  function isListCurrent(threadId: string, appIds: readonly string[]): boolean {
    const isSettled = (id: string) => {
      const app = apps.get(id);
      // Its picture comes later, and nobody says so in the thread.
      return app?.threadId === threadId && !isAppChanging(app) && currentScreenshots(app) !== undefined;
    };
    return listedFor.get(threadId) === markOf(threadId) && appIds.every(isSettled);
  }

  function markOf(threadId: string): string {
    return changeMarkOf(chat.threads.peek(threadId));
  }

  function listAgain(): void {
    listedFor = new Map();
    for (const follow of follows.values()) if (follow.appIds.size > 0) follow.list();
  }

  async function list(threadId: string): Promise<void> {
    const [own, mark] = [listedFor, markOf(threadId)];
    try {
      merge(await api.list(threadId));
      own.set(threadId, mark);
    } catch (error) {
      if (!signal.aborted) log.warning("Could not load the thread's apps", { error });
    }
    if (readIds.has(threadId)) return;
    readIds.add(threadId);
    touch(threadId);
  }

  function receive(payload: unknown): void {
    const { data, error } = eventSchema.safeParse(payload);
    if (data) merge([data.app]);
    else log.warning("Skipped an app_updated frame this build cannot read", { error });
  }

  function merge(records: readonly AppRecord[]): void {
    const touched = new Set<string>();
    for (const app of records) {
      const known = apps.get(app.id);
      if (removedIds.has(app.id) || departedFrom(app.threadId).has(app.id)) continue;
      if (known && known.updatedAt > app.updatedAt) continue;
      apps.set(app.id, app);
      touched.add(app.threadId).add(known?.threadId ?? app.threadId);
    }
    if (touched.size > 0) touch(...touched);
  }

  async function moveApp(app: AppRecord, sourceId: string, targetId: string): Promise<AppRecord> {
    try {
      const moved = await api.move(app.id, targetId);
      departedFrom(moved.threadId).delete(app.id);
      if (moved.threadId !== sourceId) departedFrom(sourceId).add(app.id);
      merge([moved]);
      onDeletedOrMoved();
      return moved;
    } catch (error) {
      // Nobody is left to hear of it.
      if (signal.aborted) return new Promise(() => {});
      throw error;
    } finally {
      moves.delete(app.id);
      touch(sourceId, targetId);
    }
  }

  function appsOf(threadId: string): AppRecord[] {
    return [...apps.values()].filter((app) => app.threadId === threadId);
  }

  function departedFrom(threadId: string): Set<string> {
    const ids = departedIds.get(threadId) ?? new Set();
    departedIds.set(threadId, ids);
    return ids;
  }

  function touch(...threadIds: string[]): void {
    for (const threadId of threadIds) snapshots.delete(threadId);
    changes.emit();
  }
}

function newestFirst(one: AppRecord, other: AppRecord): number {
  return other.createdAt.getTime() - one.createdAt.getTime() || (one.id < other.id ? -1 : 1);
}
