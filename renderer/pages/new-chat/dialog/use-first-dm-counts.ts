import { useState } from "react";
import type { DeviceSourceState } from "@/renderer/device/device-sources";
import type { PeopleState } from "@/renderer/pages/people/directory/people-state";
import { firstDmCounts } from "@/renderer/pages/people/directory/search-people";
import { canAskForContacts } from "@/renderer/pages/people/picker/contacts-access-row";

type Counts = Readonly<{
  isKnown: boolean;
  /** Absent when the people couldn't be loaded. */
  counts?: ReturnType<typeof firstDmCounts>;
}>;

/**
 * How many people the first-conversation page offered when it was first complete. Later changes don't count.
 * Where the page asks for this computer's contacts, it is complete with those whom they bring.
 */
export function useFirstDmCounts(
  isFirstDm: boolean,
  state: PeopleState,
  contacts: DeviceSourceState | undefined,
): Counts {
  const [taken, setTaken] = useState<Counts>({ isKnown: false });
  const [asksFirst] = useState(() => canAskForContacts(contacts));
  const [stateAtAnswer, setStateAtAnswer] = useState<PeopleState>();
  if (!isFirstDm || taken.isKnown) return taken;

  const isAnswered = contacts?.access !== "undetermined" && !contacts?.connecting;
  if (asksFirst && isAnswered && !stateAtAnswer) setStateAtAnswer(state);
  const isReloaded = stateAtAnswer !== undefined && (!contacts?.on || state !== stateAtAnswer);
  if (state.kind === "failed" || (state.kind === "loaded" && (!asksFirst || isReloaded))) {
    setTaken({ isKnown: true, counts: state.kind === "loaded" ? firstDmCounts(state.people) : undefined });
  }
  return taken;
}
