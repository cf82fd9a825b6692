import { useEffect, useState } from "react";
import type { ResultGroup, ResultRow } from "./result-row";

const TIME_TO_READ_MS = 250;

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

/** The first row as the person knows it. An Enter can't be meant for one that has only just come in above it. */
export function useKnownFirst(groups: readonly ResultGroup[], query: string): ResultRow | undefined {
  const key = groups[0]?.items[0]?.key;
  const [known, setKnown] = useState({ query, key });
  if (query !== known.query) setKnown({ query, key });
  useEffect(() => {
    const timer = setTimeout(() => setKnown({ query, key }), TIME_TO_READ_MS);
    return () => clearTimeout(timer);
  }, [query, key]);
  return groups.flatMap(({ items }) => items).find((row) => row.key === known.key);
}

function keysOf(groups: readonly ResultGroup[]): string[] {
  return groups.flatMap(({ items }) => items.map(({ key }) => key));
}
