/*
 * Takes statuses away from members as they run out. The expiry times are collected and sorted once
 * for each map; the next one ahead goes to `useNowUntil`, and the last one passed decides whether
 * the map is rebuilt.
 */
import { useMemo } from "react";
import type { ThreadMember } from "@/renderer/chat/model/members";
import { useNowUntil } from "@/renderer/platform/localization/use-now-until";
import { localTimeOf } from "@/renderer/platform/service-clock";
import type { MemberDirectory } from "./thread-people";

/** The members without the statuses that have expired: the same map while none has. */
export function useLiveMemberStatuses(members: MemberDirectory): MemberDirectory {
  const expiries = useMemo(
    () =>
      [...members.values()]
        .map(expiryOf)
        .filter(Number.isFinite)
        .sort((a, b) => a - b),
    [members],
  );
  const now = Date.now();
  useNowUntil(expiries.find((expiry) => expiry > now) ?? null);
  // With expiries at 1000 and 5000 this is 1000 from then until 5000, so the memo below gives one
  // map in between.
  const lastPassed = expiries.findLast((expiry) => expiry <= now);

  return useMemo(() => {
    if (lastPassed === undefined) return members;
    const live = (member: ThreadMember) =>
      expiryOf(member) <= lastPassed ? { ...member, status: undefined } : member;
    return new Map([...members].map(([id, member]) => [id, live(member)]));
  }, [members, lastPassed]);
}

function expiryOf(member: ThreadMember): number {
  const expiresAt = member.status?.expiresAt;
  return expiresAt ? localTimeOf(expiresAt.getTime()) : Number.POSITIVE_INFINITY;
}
