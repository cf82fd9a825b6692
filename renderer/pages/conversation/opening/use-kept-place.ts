import { useRouter } from "@tanstack/react-router";
import { useEffectEvent, useLayoutEffect } from "react";

/** Of the history. A replaced one has another key. */
type Entry = Readonly<{ pathname: string; state: Readonly<{ __TSR_key?: string }> }>;

const recordOf = ({ state }: Entry) => `place:${state.__TSR_key}`;

/** The message that was read when the person left the entry. */
export function keptPlace(entry: Entry): string | undefined {
  return sessionStorage.getItem(recordOf(entry)) ?? undefined;
}

/** The place stays with the history's entry, so that back, forward and a reload lead to it. */
export function useKeptPlace(
  readingId: () => string | undefined,
  onReturn: (messageId: string) => void,
): void {
  const { history } = useRouter();
  const read = useEffectEvent(readingId);
  const goTo = useEffectEvent(onReturn);

  useLayoutEffect(() => {
    let entry: Entry = history.location;
    const { pathname } = entry;
    const keep = () => {
      if (entry.pathname !== pathname) return;
      const messageId = read();
      if (messageId) sessionStorage.setItem(recordOf(entry), messageId);
      else sessionStorage.removeItem(recordOf(entry));
    };
    // The screen still stands as it was left.
    const stop = history.subscribe(({ location }) => {
      keep();
      entry = location;
      const messageId = entry.pathname === pathname ? keptPlace(entry) : undefined;
      if (messageId) goTo(messageId);
    });
    addEventListener("pagehide", keep);
    return () => {
      removeEventListener("pagehide", keep);
      stop();
    };
  }, [history]);
}
