import { useCallback, useEffect, useRef, useState } from "react";
import { PollError } from "@/renderer/chat/api/polls-api";
import type { Poll, PollView } from "@/renderer/chat/model/poll";
import { readUntilAnswered } from "@/renderer/platform/api/retries";
import { useServiceReach } from "@/renderer/platform/api/service-reach";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { PollHost } from "./poll-cards";
import { shownPoll } from "./poll-rules";

export type PollState = Readonly<{
  poll: Poll;
  /** The viewer's own, once it is there. */
  view: PollView | undefined;
  /** Unknown until the service says. */
  isMember: boolean | undefined;
  accept(view: PollView): void;
  reload(): void;
  /** The viewer turned out to be no member. */
  leave(): void;
}>;

/** Follows a poll: the chat brings its changes, and the service what the viewer chose and may do. */
export function usePollState(host: Pick<PollHost, "view">, snapshot: Poll): PollState {
  const [view, setView] = useState<PollView>();
  const [isMember, setMember] = useState<boolean>();
  const [reloads, setReloads] = useState(0);
  const reach = useServiceReach();
  const answeredReload = useRef<number>(undefined);
  const poll = shownPoll(snapshot, view);
  const { id, revision } = poll;

  const accept = useCallback((next: PollView) => {
    setMember(true);
    setView((known) => (known && known.revision > next.revision ? known : next));
  }, []);
  const reload = useCallback(() => setReloads((count) => count + 1), []);
  const leave = useCallback(() => setMember(false), []);

  const knownRevision = view?.revision;
  const isOut = isMember === false;
  useEffect(() => {
    const isCurrent = knownRevision !== undefined && knownRevision >= revision;
    if (isOut || (answeredReload.current === reloads && isCurrent)) return;
    const fetching = new AbortController();
    const { signal } = fetching;
    // Without it the person's own vote doesn't show, and another choice would take its place.
    readUntilAnswered(() => host.view(id, signal), { reach, signal }).then(
      (next) => {
        if (fetching.signal.aborted) return;
        answeredReload.current = reloads;
        accept(next);
      },
      (error: unknown) => {
        if (fetching.signal.aborted || isAbortError(error)) return;
        answeredReload.current = reloads;
        if (error instanceof PollError && error.reason === "notMember") setMember((known) => known ?? false);
      },
    );
    return () => fetching.abort();
  }, [host, reach, id, revision, reloads, isOut, knownRevision, accept]);

  return { poll, view, isMember, accept, reload, leave };
}
