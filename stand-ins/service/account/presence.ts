/*
 * Works out who is online from the time of each person's last heartbeat, and tells those who watch
 * them when that changes. A heartbeat also replaces the list of people that its sender watches and
 * answers with their presence. No timer runs: a lapse shows when presence is next looked up.
 * Hiding works both ways through `sees`, for answers and events alike.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import type { EventStream } from "@/stand-ins/service/event-stream";
import { readFields } from "@/stand-ins/service/read-fields";
import type { Routes } from "@/stand-ins/service/routes";

export type Presence = Readonly<{
  /** For people who have no client of their own. They stay so until the next call. */
  setOnline(account: Account, isOnline: boolean): void;
}>;

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  tell: EventStream["tell"];
  now(): number;
}>;

/** Three heartbeats. */
const ONLINE_MS = 90_000;

/** Who is online. Whoever hides their own presence sees nobody else's. */
export function addPresence({ routes, accounts, tell, now }: Needs): Presence {
  const seen = new Map<string, { at: number; onlineUntil: number }>();
  const watched = new Map<Account, readonly string[]>();
  const hidden = new Set<string>();

  routes.on("PUT api/v1/me/presence", (request) => {
    const account = accounts.signedIn(request);
    const { active, user_ids } = readFields(request, {
      active: z.boolean(),
      user_ids: z.array(z.string()).check(z.maxLength(100)),
    });
    watched.set(account, user_ids);
    note(account, active ? ONLINE_MS : 0);
    // Unknown people and those whose presence is hidden are left out of the answer without an
    // error.
    return { users: user_ids.filter((id) => accounts.byId(id) && sees(account, id)).map(presenceOf) };
  });

  routes.on("GET api/v1/me/presence-visibility", (request) => ({
    enabled: !hidden.has(accounts.signedIn(request).id),
  }));
  routes.on("PUT api/v1/me/presence-visibility", (request) => {
    const { id } = accounts.signedIn(request);
    const { enabled } = readFields(request, { enabled: z.boolean() });
    if (enabled) hidden.delete(id);
    else hidden.add(id);
    return { enabled };
  });

  // An endless time keeps the person online without heartbeats, until a later call or a heartbeat
  // of their own replaces it.
  return { setOnline: (account, isOnline) => note(account, isOnline ? Number.POSITIVE_INFINITY : 0) };

  function note({ id }: Account, onlineMs: number): void {
    // Has to be read before `seen` changes, or the comparison below would find no difference.
    const wasOnline = presenceOf(id).is_online;
    const isOnline = onlineMs > 0;
    // Someone who was offline and stays so keeps their earlier `last_seen_at`.
    if (wasOnline || isOnline) seen.set(id, { at: now(), onlineUntil: now() + onlineMs });
    // A heartbeat from someone still online only extends their time and sends no event.
    if (wasOnline === isOnline) return;
    for (const [watcher, ids] of watched) {
      if (ids.includes(id) && sees(watcher, id))
        tell(watcher, { type: "presence_updated", presence: presenceOf(id) });
    }
  }

  function sees(watcher: Account, id: string): boolean {
    return !hidden.has(watcher.id) && !hidden.has(id);
  }

  function presenceOf(id: string) {
    const last = seen.get(id);
    return {
      user_id: id,
      is_online: last !== undefined && last.onlineUntil > now(),
      last_seen_at: last && new Date(last.at).toISOString(),
    };
  }
}
