import { createContext, type RefObject, use, useEffect, useLayoutEffect, useMemo, useState } from "react";
import "./find-highlights.css";
import { findTextRanges } from "./find-text-ranges";

/** `current` is the id of the message that holds the current match. */
export type FindState = Readonly<{ pattern: RegExp; current?: string }>;

type Highlights = Readonly<{ matches: Highlight; current: Highlight }>;
type FindMarks = FindState & Readonly<{ highlights: Highlights }>;

export const FindContext = createContext<FindMarks | undefined>(undefined);

/** The value of `FindContext`. Nothing while nobody searches, and where the page has no named highlights. */
export function useFindHighlightRegistry(find: FindState | undefined): FindMarks | undefined {
  const [highlights] = useState(() =>
    CSS.highlights ? { matches: new Highlight(), current: new Highlight() } : undefined,
  );
  const isFinding = find !== undefined;
  useEffect(() => {
    if (!highlights || !isFinding) return;
    CSS.highlights.set("chat-find", highlights.matches).set("chat-find-current", highlights.current);
    return () => {
      CSS.highlights.delete("chat-find");
      CSS.highlights.delete("chat-find-current");
    };
  }, [highlights, isFinding]);
  return useMemo(() => find && highlights && { ...find, highlights }, [find, highlights]);
}

/** Marks the matches in one message's text. `content` is whatever changes when that text is drawn anew. */
export function useFindHighlights(
  element: RefObject<HTMLElement | null>,
  messageId: string | undefined,
  content: unknown,
): void {
  const find = use(FindContext);
  const pattern = messageId === undefined ? undefined : find?.pattern;
  const highlight = find?.highlights[find.current === messageId ? "current" : "matches"];

  // biome-ignore lint/correctness/useExhaustiveDependencies: ranges point into text nodes, which new content replaces
  useLayoutEffect(() => {
    const text = element.current;
    if (!text || !pattern || !highlight) return;
    let ranges: readonly Range[] = [];
    const unmark = () => {
      for (const range of ranges) highlight.delete(range);
    };
    const mark = () => {
      unmark();
      ranges = findTextRanges(text, pattern);
      for (const range of ranges) highlight.add(range);
    };
    mark();
    // Code gets its colours later, without its message being drawn again.
    const observer = new MutationObserver(mark);
    observer.observe(text, { childList: true, subtree: true });
    return () => {
      observer.disconnect();
      unmark();
    };
  }, [element, pattern, highlight, content]);
}
