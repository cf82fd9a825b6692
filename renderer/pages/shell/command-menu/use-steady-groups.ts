import { useState } from "react";
import type { ResultGroup } from "./result-row";

/**
 * What a search finds late may come in above a row that the person has chosen, and the press that follows would meet
 * another one. Such results wait until the choice or the query changes.
 */
export function useSteadyGroups(
  groups: readonly ResultGroup[],
  query: string,
  chosenKey: string | undefined,
): readonly ResultGroup[] {
  const [shown, setShown] = useState({ query, groups });
  const [keys, shownKeys] = [keysOf(groups), keysOf(shown.groups)];
  if (query === shown.query && chosenKey !== undefined && keys.includes(chosenKey)) {
    if (keys.indexOf(chosenKey) !== shownKeys.indexOf(chosenKey)) return shown.groups;
  }
  if (query !== shown.query || keys.join() !== shownKeys.join()) setShown({ query, groups });
  return groups;
}

function keysOf(groups: readonly ResultGroup[]): string[] {
  return groups.flatMap(({ items }) => items.map(({ key }) => key));
}
