import type { Poll, PollView } from "@/renderer/chat/model/poll";

/** What the viewer may do with a poll. */
export type PollPermissions = Readonly<{ canAct: boolean; canVote: boolean; canClose: boolean }>;

/** `inert` for whoever may only read the question. */
export type PollMode = "form" | "results" | "inert";

/** Between the chat's copy and the viewer's own view, the newer one, and of two as new the one with results. */
export function shownPoll(snapshot: Poll, view: PollView | undefined): Poll {
  if (!view || view.poll.revision < snapshot.revision) return snapshot;
  const hasLess = view.poll.revision === snapshot.revision && snapshot.results && !view.poll.results;
  return hasLess ? snapshot : view.poll;
}

/**
 * The options that the viewer chose. The chat's copy may tell of a vote from elsewhere before their own view does, and a
 * press on what looks open would replace it.
 */
export function ballotIn(poll: Poll, view: PollView | undefined, viewerId: string): readonly string[] {
  const told = (poll.results ?? []).filter(({ voterIds }) => voterIds.includes(viewerId));
  if (told.length > 0 && poll !== view?.poll) return told.map(({ optionId }) => optionId);
  return view?.ballot ?? [];
}

export function pollPermissions(
  { isClosed, isRestricted, creator }: Poll,
  view: PollView | undefined,
  isMember: boolean | undefined,
  viewerId: string,
): PollPermissions {
  const canAct = isMember !== false && !isRestricted;
  const isOpen = canAct && !isClosed;
  return {
    canAct,
    canVote: isOpen && (view?.canVote ?? true),
    canClose: isOpen && (view?.canClose ?? creator?.id === viewerId),
  };
}

export function pollMode({ canAct, canVote }: PollPermissions, ballot: readonly string[]): PollMode {
  if (!canAct) return "inert";
  return canVote && ballot.length === 0 ? "form" : "results";
}
