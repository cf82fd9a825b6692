/*
 * Keeps the query, its pattern and the id of the chosen message as state, and derives the matches
 * and the position from them and the rows. Typing and stepping both pass through choose, which
 * stores a match and shows it. Before the first one is shown, leavePlace supplies a way back,
 * which runs if the query turns blank and is given up on stepping or closing.
 */
import { type RefObject, useEffect, useMemo, useRef, useState } from "react";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import type { FindState } from "@/renderer/transcript/find/find-highlights";
import { createFindMatcher, type FindMatch } from "@/renderer/transcript/find/find-matcher";
import { findPattern } from "@/renderer/transcript/find/find-pattern";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

export type FindBarInputs = Readonly<{
  /** Absent while the bar is closed. */
  query?: string;
  closedAtOnce: boolean;
  /** The newest match is the first. Absent for a blank query. */
  position?: Readonly<{ index: number; total: number }>;
  fieldRef: RefObject<HTMLInputElement | null>;
  onQueryChange(query: string): void;
  onStep(direction: "older" | "newer"): void;
  onClose(atOnce: boolean): void;
}>;

/**
 * The choice is an id and not an index, so it still holds when rows are added or removed around
 * it.
 */
type Search = Readonly<{ query: string; pattern?: RegExp; chosen?: string }>;

/** Searches the loaded rows, and answers the window's find commands. */
export function useFindInConversation(
  rows: readonly TranscriptRow[],
  show: (match: FindMatch, pattern: RegExp) => void,
  leavePlace: () => () => void,
): Readonly<{ bar: FindBarInputs; marks?: FindState }> {
  const [matcher] = useState(createFindMatcher);
  const [search, setSearch] = useState<Search>();
  const [closedAtOnce, setClosedAtOnce] = useState(false);
  const fieldRef = useRef<HTMLInputElement>(null);
  const opener = useRef<Element>(null);
  /** Until the person has chosen a match themselves. */
  const returnToPlace = useRef<() => void>(undefined);

  const pattern = search?.pattern;
  const matches = useMemo(() => (pattern ? matcher(rows, pattern) : []), [matcher, rows, pattern]);
  // Without matches this is -1, which leaves current undefined and makes onStep do nothing.
  const at = indexOfChosen(matches, search?.chosen);
  const current = matches[at]?.messageId;

  function choose(next: Search, match: FindMatch | undefined): void {
    setSearch({ ...next, chosen: match?.messageId });
    if (match && next.pattern) {
      returnToPlace.current ??= leavePlace();
      show(match, next.pattern);
    }
  }

  // Whoever deletes the query wants their place back. Escape empties the field, too, but then the bar has closed by now.
  const isBlank = search !== undefined && !pattern;
  useEffect(() => {
    if (!isBlank) return;
    returnToPlace.current?.();
    returnToPlace.current = undefined;
  }, [isBlank]);

  function open(): void {
    // The command can also come while the bar is open. The opener and the query then stay, and the
    // text is just selected for overwriting.
    if (!search) {
      opener.current = document.activeElement;
      setSearch({ query: "" });
    }
    // On a first opening the field may not be there yet; the bar focuses it once it has mounted.
    fieldRef.current?.focus();
    fieldRef.current?.select();
  }

  function onStep(direction: "older" | "newer"): void {
    if (!search || !current) return;
    // Both ends wrap round. Of 3 matches, older from 0 asks for at(-1), which is the last, and
    // newer from 2 asks for 3 % 3 = 0.
    choose(search, matches.at((at + (direction === "older" ? -1 : 1)) % matches.length));
    // An empty function and not undefined, because choose fills an empty ref: the next edit would
    // record a place again, and deleting the query would then move the person away from their
    // match.
    returnToPlace.current = () => {};
  }

  const keymap = useCommandChords();
  const whileOpen = { enabled: search !== undefined, repeats: true };
  useCommandShortcuts([
    commandEntry(keymap, "find", open),
    commandEntry(keymap, "find-next", () => onStep("older"), whileOpen),
    commandEntry(keymap, "find-previous", () => onStep("newer"), whileOpen),
  ]);

  // Matches run from old to new but are counted from the newest: of 5, at 4 gives index 1 and at 0
  // gives 5.
  return {
    marks: useMemo(() => pattern && { pattern, current }, [pattern, current]),
    bar: {
      query: search?.query,
      closedAtOnce,
      position: pattern && { index: matches.length - at, total: matches.length },
      fieldRef,
      onStep,
      onQueryChange(query) {
        // The new pattern isn't in the state yet, so its matches are worked out here. A message
        // that still matches stays chosen while the query grows.
        const next = findPattern(query);
        const found = next ? matcher(rows, next) : [];
        choose({ query, pattern: next }, found[indexOfChosen(found, current)]);
      },
      onClose(atOnce) {
        // Dropped first, so that closing leaves the transcript where the search has led.
        returnToPlace.current = undefined;
        setSearch(undefined);
        setClosedAtOnce(atOnce);
        if (opener.current instanceof HTMLElement) opener.current.focus({ preventScroll: true });
        opener.current = null;
      },
    },
  };
}

/** The newest match stands in for one that is gone. */
function indexOfChosen(matches: readonly FindMatch[], chosen: string | undefined): number {
  // With 4 matches and an id that is gone, -1 becomes 3; with no matches it stays -1.
  const index = matches.findLastIndex(({ messageId }) => messageId === chosen);
  return index < 0 ? matches.length - 1 : index;
}
