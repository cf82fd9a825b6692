import { useEffect, useMemo, useState } from "react";
import { type CallParticipant, calledPerson } from "@/renderer/calls/records/call-participant";
import type { Person } from "@/renderer/platform/people/person";

/** Whoever has answered takes a moment to come, unless their line fails. */
const LONGEST_WAY_MS = 10_000;

/**
 * Adds whoever is called to those on stage, until somebody has come. The device by which they answer gets their tile, so
 * that nothing moves then.
 */
export function useCalledPerson(
  people: readonly CallParticipant[],
  isRinging: boolean,
  callee: Person | undefined,
) {
  const called = useMemo(() => callee && calledPerson(callee), [callee]);
  /** Whose the tile is: the called person's own, and then that device's. */
  const [holder, setHolder] = useState<string>();
  const hasCome = people.some(({ isLocal, isOtherDevice }) => !isLocal && !isOtherDevice);
  // Whoever has come and left isn't called again, though it may still seem to ring.
  const isCalled = holder === undefined ? isRinging : holder === called?.id;
  const isAwaited = called !== undefined && !hasCome && isCalled;

  let next = holder;
  if (isAwaited) next = called.id;
  else if (called && holder === called.id) next = people.find(({ userId }) => userId === called.id)?.id;
  if (next !== holder) setHolder(next);

  const isOnTheWay = isAwaited && !isRinging;
  useEffect(() => {
    if (!isOnTheWay) return;
    const timer = setTimeout(() => setHolder(undefined), LONGEST_WAY_MS);
    return () => clearTimeout(timer);
  }, [isOnTheWay]);

  return {
    people: isAwaited ? [...people, called] : people,
    called,
    keyOf: ({ id }: CallParticipant) => (called && id === holder ? called.id : id),
  };
}
