import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { ChangedTerms } from "./changed-terms";

/**
 * What a press agrees to, in the words that stand there: what, when, for whom and for how much. Each has its place,
 * also while it is empty, so that the old one can stand beside the new one.
 */
export type Terms = readonly (string | undefined)[];

export type ReadTerms = Readonly<{
  /**
   * Whether a press is for what the person has read. If it isn't, `notice` says what has changed, and the next press
   * counts. `latest` is what the service has by now, where that was asked.
   */
  holds(latest?: Terms): boolean;
  /** Stands beside the button from the press that met a change. */
  notice: ReactNode;
}>;

type Reading = Readonly<{
  subject?: unknown;
  read?: Terms;
  /** What stood there when the person read it, from the press that met something else. */
  before?: Terms;
}>;

/**
 * People agree to what they opened, and not to what it has become since: the assistant can write a card anew at any time,
 * and standing there for a while isn't being read. Whatever a press does in the world or in somebody's name asks `holds`
 * first.
 *
 * The reading begins with the first terms, and anew with another `subject`. Without terms there is nothing to agree to, as
 * while a sheet is closed.
 */
export function useReadTerms(terms: Terms | undefined, subject?: unknown): ReadTerms {
  const [reading, setReading] = useState<Reading>({});
  const toldAt = useRef(0);
  const { read, before } = reading;
  if (terms ? !read || reading.subject !== subject : read) setReading(terms ? { subject, read: terms } : {});
  useLayoutEffect(() => {
    if (!reading.before) return;
    const note = () => {
      toldAt.current = performance.now();
    };
    note();
    // A busy page hears late of the second press of a double one, but the browser has counted it.
    const count = ({ detail }: MouseEvent) => detail > 1 && note();
    addEventListener("mousedown", count, true);
    return () => removeEventListener("mousedown", count, true);
  }, [reading]);

  return {
    holds: useStableCallback((latest = terms) => {
      // The second press of a double one hasn't seen the notice.
      const hasSeen = !before || performance.now() - toldAt.current >= DOUBLE_PRESS_MS;
      const isRead = latest !== undefined && read !== undefined && isSame(latest, read) && hasSeen;
      // It may have been changed back since the last notice.
      const isBack = latest && before && isSame(latest, before);
      if (!isRead) setReading({ subject, read: latest, before: isBack ? read : (before ?? read) });
      else if (before) setReading({ subject, read });
      return isRead;
    }),
    notice: before && read && <ChangedTerms before={before} now={read} />,
  };
}

function isSame(one: Terms, other: Terms): boolean {
  return one.length === other.length && one.every((term, place) => (term || "") === (other[place] || ""));
}

/** A request that names what it is about, since the card may be another one by the time that it arrives. */
export function nameTerms(request: string, terms: Terms): string {
  return [request, terms.filter(Boolean).join(" · ")].filter(Boolean).join("\n");
}
