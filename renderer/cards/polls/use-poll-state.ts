import { useCallback, useEffect, useRef, useState } from "react";
import { PollError } from "@/renderer/chat/api/polls-api";
import type { Poll, PollView } from "@/renderer/chat/model/poll";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { readUntilAnswered } from "@/renderer/platform/api/retries";
import { useServiceReach } from "@/renderer/platform/api/service-reach";
import { delay } from "@/renderer/platform/async/abort";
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

/** However fast people vote: each vote would otherwise cost a request of everybody who looks on. */
const PAUSE_MS = 4000;

/** Follows a poll: the chat brings its changes, and the service what the viewer chose and may do. */
export function usePollState(host: Pick<PollHost, "view">, snapshot: Poll): PollState {
  const [view, setView] = useState<PollView>();
  const [isMember, setMember] = useState<boolean>();
  const [reloads, setReloads] = useState(0);
  /** What the last answer was to. */
  const [answered, setAnswered] = useState({ reloads: -1, revision: -1 });
  const askedAt = useRef(Number.NEGATIVE_INFINITY);
  const reach = useServiceReach();
  const poll = shownPoll(snapshot, view);
  const { id, revision } = poll;

  const accept = useCallback((next: PollView) => {
    setMember(true);
    setView((known) => (known && known.revision > next.revision ? known : next));
  }, []);
  const reload = useCallback(() => setReloads((count) => count + 1), []);
  const leave = useCallback(() => setMember(false), []);
  const latestRevision = useStableCallback(() => revision);

  const isCurrent =
    answered.reloads === reloads && Math.max(answered.revision, view?.revision ?? -1) >= revision;
  const isDue = isMember !== false && !isCurrent;
  useEffect(() => {
    if (!isDue) return;
    const reading = new AbortController();
    const { signal } = reading;

    async function read(): Promise<void> {
      const isAgain = answered.reloads === reloads;
      let wanted = latestRevision();
      let next: PollView | undefined;
      try {
        if (isAgain) await delay(askedAt.current + PAUSE_MS - performance.now(), signal);
        askedAt.current = performance.now();
        wanted = latestRevision();
        // Without it the person's own vote doesn't show, and another choice would take its place.
        next = await readUntilAnswered(() => host.view(id, signal), { reach, signal });
        accept(next);
      } catch (error) {
        if (signal.aborted) return;
        if (error instanceof PollError && error.reason === "notMember") setMember((known) => known ?? false);
      }
      // One that lags behind what the chat has told already is worth another try only if it has moved.
      const moved = next && next.revision > answered.revision ? next.revision : undefined;
      setAnswered({ reloads, revision: moved ?? wanted });
    }
    void read();
    return () => reading.abort();
  }, [host, reach, id, reloads, answered, isDue, accept, latestRevision]);

  return { poll, view, isMember, accept, reload, leave };
}
