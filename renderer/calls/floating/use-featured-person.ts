/*
 * Feeds pickFeatured with a memory and a time kept in React state, and wakes it by a timer when
 * somebody may take over.
 */
import { useEffect, useState } from "react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { type Featured, NOBODY_FEATURED, pickFeatured } from "./pick-featured";

export function useFeaturedPerson({
  participants,
}: Pick<GroupCallState, "participants">): Featured | undefined {
  const view = useOwnerWindow();
  const [memory, setMemory] = useState(NOBODY_FEATURED);
  const [now, setNow] = useState(Date.now);
  const pick = pickFeatured(participants, memory, now);
  // React renders again at once after this. It settles because an unchanged memory comes back as
  // the same object, while an equal copy would loop.
  if (pick.memory !== memory) setMemory(pick.memory);

  const { lookAgainAt } = pick;
  useEffect(() => {
    if (lookAgainAt === undefined) return;
    // A timer may fire a little early, and none would follow it.
    const lookAgain = () => setNow(Math.max(lookAgainAt, Date.now()));
    const timer = view.setTimeout(lookAgain, lookAgainAt - Date.now());
    return () => view.clearTimeout(timer);
  }, [lookAgainAt, view]);
  return pick.featured;
}
