import { createContext, use, useSyncExternalStore } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useNowUntil } from "@/renderer/platform/localization/use-now-until";
import type { Presence, PresenceStore } from "./presence-store";

/** Only the main page has a store. Elsewhere the hooks answer as they do without data. */
export const PresenceContext = createContext<PresenceStore | undefined>(undefined);

export function useIsOnline(userId?: string): boolean {
  return useOnlineCount(userId === undefined ? [] : [userId]) > 0;
}

/** None as long as it isn't known of each of them. The store never asks for all people of a large group. */
export function useOnlineCount(userIds: readonly string[]): number {
  return usePresences((people) => {
    const presences = userIds.map((id) => people?.get(id));
    return presences.includes(undefined) ? 0 : presences.filter((each) => each?.isOnline).length;
  });
}

/** "Online", or how long ago the person was last seen, kept true as time passes. */
export function usePresenceLabel(userId?: string): string | undefined {
  const presence = usePresences((people) => (userId === undefined ? undefined : people?.get(userId)));
  const description = presence && describePresence(presence, Date.now());
  useNowUntil(description?.changesAt ?? null);
  return description?.label;
}

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

const SPANS = [
  { belowMs: HOUR_MS, unitMs: MINUTE_MS, key: "presence.last_seen.minutes" },
  { belowMs: DAY_MS, unitMs: HOUR_MS, key: "presence.last_seen.hours" },
  { belowMs: 7 * DAY_MS, unitMs: DAY_MS, key: "presence.last_seen.days" },
] as const;

export function describePresence(
  { isOnline, lastSeenAt }: Presence,
  now: number,
): Readonly<{ label: string; changesAt?: number }> | undefined {
  if (isOnline) return { label: rendererCopy["presence.online"] };
  if (lastSeenAt === undefined) return undefined;
  const agoMs = now - lastSeenAt;
  if (agoMs < MINUTE_MS)
    return { label: rendererCopy["presence.last_seen.just_now"], changesAt: lastSeenAt + MINUTE_MS };
  const span = SPANS.find(({ belowMs }) => agoMs < belowMs);
  if (!span) return { label: rendererCopy["presence.last_seen.over_a_week"] };
  const count = Math.floor(agoMs / span.unitMs);
  return { label: rendererCopy[span.key]({ count }), changesAt: lastSeenAt + (count + 1) * span.unitMs };
}

/** Renders again only when what was selected changes. */
function usePresences<Value>(select: (people: ReadonlyMap<string, Presence> | undefined) => Value): Value {
  const store = use(PresenceContext);
  return useSyncExternalStore(store?.subscribe ?? hearNothing, () => select(store?.getSnapshot()));
}

const hearNothing = () => () => {};
