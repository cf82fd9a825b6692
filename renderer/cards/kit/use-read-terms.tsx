import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { ChangedTerms, isSameTerm } from "./changed-terms";

/**
 * What a press agrees to, in the words that stand there: what, when, for whom and for how much. Each has its place,
 * also while it is empty, so that the old one can stand beside the new one.
 */
export type Terms = readonly (string | undefined)[];

/** `bare` is how it reads until more is known of it, which is no news: a number gains the name of its contact. */
export type Term = string | undefined | Readonly<{ words: string; bare: string }>;

export type ReadTerms = Readonly<{
  /**
   * Whether a press is for what the person has read. If it isn't, `notice` says what has changed, and the next press
   * counts. `latest` is what the service has by now, where that was asked.
   */
  holds(latest?: readonly Term[]): boolean;
  /** Stands beside the button from the press that met a change. */
  notice: ReactNode;
  /** The notice is of a change that the person asked for, so nothing is wrong. */
  isAsked: boolean;
}>;

type Reading = Readonly<{
  subject?: unknown;
  read?: readonly Term[];
  /** What stood there when the person read it, from the press that met something else. */
  before?: readonly Term[];
  isAsked?: boolean;
}>;

/**
 * People agree to what they opened, and not to what it has become since: the assistant can write a card anew at any time,
 * and standing there for a while isn't being read. Whatever a press does in the world or in somebody's name asks `holds`
 * first.
 *
 * The reading begins with the first terms, and anew with another `subject`. Without terms there is nothing to agree to, as
 * while a sheet is closed.
 *
 * `isAwaited` while the person waits for a change that they asked for: the notice comes with it, and needs no press.
 */
export function useReadTerms(
  terms: readonly Term[] | undefined,
  subject?: unknown,
  isAwaited = false,
): ReadTerms {
  const [reading, setReading] = useState<Reading>({});
  // The change can come together with the end of the wait.
  const [wasAwaited, setWasAwaited] = useState(isAwaited);
  const toldAt = useRef(0);
  const { read, before } = reading;
  if (terms ? !read || reading.subject !== subject : read) setReading(terms ? { subject, read: terms } : {});
  else if ((isAwaited || wasAwaited) && terms && read && !isSame(terms, read))
    setReading({ ...withNews(reading, terms), isAsked: true });
  if (isAwaited !== wasAwaited) setWasAwaited(isAwaited);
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
      if (!isRead) setReading(withNews(reading, latest));
      else if (before) setReading({ subject, read });
      return isRead;
    }),
    notice: before && read && <ChangedTerms before={before} now={read} />,
    isAsked: reading.isAsked === true,
  };
}

function withNews({ subject, read, before }: Reading, latest: readonly Term[] | undefined): Reading {
  // It may have been changed back since the last notice.
  const isBack = latest && before && isSame(latest, before);
  return { subject, read: latest, before: isBack ? read : (before ?? read) };
}

function isSame(one: readonly Term[], other: readonly Term[]): boolean {
  return one.length === other.length && one.every((term, place) => isSameTerm(term, other[place]));
}

/** A request that names what it is about, since the card may be another one by the time that it arrives. */
export function nameTerms(request: string, terms: Terms): string {
  return [request, terms.filter(Boolean).join(" · ")].filter(Boolean).join("\n");
}
