import { useState } from "react";
import type { PeopleState } from "@/renderer/pages/people/directory/people-state";
import { firstDmCounts } from "@/renderer/pages/people/directory/search-people";

type Counts = Readonly<{
  isKnown: boolean;
  /** Absent when the people couldn't be loaded. */
  counts?: ReturnType<typeof firstDmCounts>;
}>;

/** How many people the first-conversation page offered when it was first complete. Later changes don't count. */
export function useFirstDmCounts(isFirstDm: boolean, state: PeopleState): Counts {
  const [taken, setTaken] = useState<Counts>({ isKnown: false });
  if (isFirstDm && !taken.isKnown && state.kind !== "loading") {
    setTaken({ isKnown: true, counts: state.kind === "loaded" ? firstDmCounts(state.people) : undefined });
  }
  return taken;
}
