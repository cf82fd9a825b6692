import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import type { ServiceReach } from "@/renderer/platform/api/retries";
import { nullishAsUndefined, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import { localTimeOf } from "@/renderer/platform/service-clock";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

const log = createLogger("presence");

const HEARTBEAT_MS = 30_000;
/** While nobody is at the window. The answer also tells of the others, and somebody may just be reading. */
const AWAY_BEAT_MS = 5 * 60_000;
/** After that long an outage, nobody here knows who is still online. */
const KNOWN_FOR_MS = 90_000;
const MAX_WATCHED = 100;

export type Presence = Readonly<{
  isOnline: boolean;
  /** In epoch milliseconds. */
  lastSeenAt?: number;
}>;

/** Its map has everybody of whom the service was asked, and nobody else. */
export type PresenceStore = Observable<ReadonlyMap<string, Presence>> &
  Readonly<{
    /** Begins the heartbeat. */
    start(): void;
    /** Follows exactly these people, the first hundred of them. */
    setWatch(userIds: readonly string[]): void;
    /** Takes the payload of a `presence_updated` event. */
    receive(payload: unknown): void;
    /** Whether others see this person's presence. Who hides theirs sees nobody's. */
    visibility(signal: AbortSignal): Promise<boolean>;
    setVisibility(enabled: boolean): Promise<boolean>;
  }>;

/** Whether the person is at this window. It tells its subscribers when they have come back. */
export type PersonActivity = Subscribable & Readonly<{ isActive(): Promise<boolean> }>;

type Needs = Readonly<{
  api: ApiClient;
  reach: ServiceReach;
  activity: PersonActivity;
  signal: AbortSignal;
}>;

const presenceSchema = z.object({
  user_id: z.string(),
  is_online: z.boolean(),
  last_seen_at: nullishAsUndefined(z.iso.datetime({ offset: true })),
});
const heartbeatSchema = z.object({ users: skipUnreadableEntries("presence.users", presenceSchema) });
const eventSchema = z.object({ presence: presenceSchema });
const visibilitySchema = z.object({ enabled: z.boolean() });

const VISIBILITY_PATH = "api/v1/me/presence-visibility";

/** Follows who is online, and tells the service whether this person is. Stops with the session. */
export function createPresenceStore({ api, reach, activity, signal }: Needs): PresenceStore {
  const scope = createAbortableScope(log, signal);
  const { getSnapshot, subscribe, set } = createObservableValue<ReadonlyMap<string, Presence>>(new Map());
  const offerBeat = createLatestQueue<void>(scope, (_, beatSignal) => beat(beatSignal));
  let watched = new Set<string>();
  let isStarted = false;
  /** When the service last heard that nobody is there, unless somebody has been since. */
  let toldAwayAt = Number.NEGATIVE_INFINITY;
  /** When the first beat since the last answer failed. */
  let lostAt: number | undefined;
  /** What the beat that is under way may no longer say: of these people, or of anybody. */
  let overtaken: Set<string> | "all" = new Set();
  const beatNow = () => isStarted && offerBeat();

  return {
    getSnapshot,
    subscribe,
    start() {
      if (isStarted) return;
      isStarted = true;
      const timer = setInterval(beatNow, HEARTBEAT_MS);
      scope.defer(() => clearInterval(timer));
      scope.defer(activity.subscribe(beatNow));
      scope.defer(
        reach.subscribe(() => {
          // Changes of the others may have been missed.
          toldAwayAt = Number.NEGATIVE_INFINITY;
          if (lostAt !== undefined && reach.getSnapshot()) beatNow();
        }),
      );
      beatNow();
    },
    setWatch(userIds) {
      const next = new Set([...new Set(userIds)].slice(0, MAX_WATCHED));
      if (next.size === watched.size && [...next].every((id) => watched.has(id))) return;
      watched = next;
      merge([]);
      beatNow();
    },
    receive(payload) {
      const { data, error } = eventSchema.safeParse(payload);
      if (!data) return log.warning("Skipped a presence change this build cannot read", { error });
      if (overtaken !== "all") overtaken.add(data.presence.user_id);
      merge([data.presence]);
    },
    visibility: (callSignal) => readPresenceVisibility(api, callSignal),
    async setVisibility(enabled) {
      const answer = await api.send({
        method: "PUT",
        path: VISIBILITY_PATH,
        body: { enabled },
        response: visibilitySchema,
      });
      if (!answer.enabled) {
        overtaken = "all";
        set(new Map());
      }
      beatNow();
      return answer.enabled;
    },
  };

  async function beat(beatSignal: AbortSignal): Promise<void> {
    try {
      const active = await activity.isActive();
      if (!active && Date.now() - toldAwayAt < AWAY_BEAT_MS) return;
      overtaken = new Set();
      const asked = [...watched];
      const { users } = await api.send({
        method: "PUT",
        path: "api/v1/me/presence",
        body: { active, user_ids: asked },
        response: heartbeatSchema,
        signal: beatSignal,
      });
      toldAwayAt = active ? Number.NEGATIVE_INFINITY : Date.now();
      lostAt = undefined;
      takeAnswer(asked, users);
    } catch (error) {
      // The service may have heard that somebody is there.
      toldAwayAt = Number.NEGATIVE_INFINITY;
      if (beatSignal.aborted) return;
      log[isOfflineError(error) ? "debug" : "warning"]("Could not update presence", { error });
      lostAt ??= Date.now();
      // One lost beat says nothing of the others.
      if (Date.now() - lostAt >= KNOWN_FOR_MS)
        set(new Map([...getSnapshot()].filter(([, { isOnline }]) => !isOnline)));
    }
  }

  function takeAnswer(asked: readonly string[], users: readonly WirePresence[]): void {
    const newer = overtaken;
    if (newer === "all") return;
    // Someone whom the answer leaves out has hidden their presence.
    const hidden = asked.map((user_id) => ({ user_id, is_online: false, last_seen_at: undefined }));
    merge([...hidden, ...users].filter(({ user_id }) => !newer.has(user_id)));
  }

  /** Whoever is unchanged keeps their object, and a change of nothing keeps the map. */
  function merge(updates: readonly WirePresence[]): void {
    const before = getSnapshot();
    const after = new Map([...before].filter(([id]) => watched.has(id)));
    for (const { user_id: id, is_online: isOnline, last_seen_at } of updates) {
      if (!watched.has(id)) continue;
      const lastSeenAt = last_seen_at === undefined ? undefined : localTimeOf(Date.parse(last_seen_at));
      const held = before.get(id);
      after.set(
        id,
        held?.isOnline === isOnline && held.lastSeenAt === lastSeenAt ? held : { isOnline, lastSeenAt },
      );
    }
    if (after.size !== before.size || [...after].some(([id, presence]) => before.get(id) !== presence))
      set(after);
  }
}

/** Whether others see this person's presence. */
export async function readPresenceVisibility(api: ApiClient, signal: AbortSignal): Promise<boolean> {
  const answer = await api.send({ method: "GET", path: VISIBILITY_PATH, response: visibilitySchema, signal });
  return answer.enabled;
}

type WirePresence = z.output<typeof presenceSchema>;
