/** How far the person has got with the people that the chat list suggests. */
export type SuggestionProgress = Readonly<{
  /** Those the person was steered towards. */
  pending: readonly string[];
  /** Those the person has written to since. */
  messaged: readonly string[];
  /** Until then, suggestions rest. */
  cooldownUntil: number | null;
}>;

export const EMPTY_SUGGESTION_PROGRESS: SuggestionProgress = {
  pending: [],
  messaged: [],
  cooldownUntil: null,
};

type ThreadPeople = Readonly<{
  kind: string;
  participantIds: readonly string[];
  recentSpeakerIds: readonly string[];
}>;

const PEOPLE_BEFORE_COOLDOWN = 2;
const COOLDOWN_MS = 24 * 60 * 60 * 1000;

/** Notes whom the person has written to meanwhile. Gives `progress` itself when nothing changed. */
export function advanceSuggestionProgress(
  progress: SuggestionProgress,
  threads: readonly ThreadPeople[],
  viewerProfileId: string,
  now: number,
): SuggestionProgress {
  if (progress.cooldownUntil !== null) return progress;
  const hasWrittenTo = (userId: string) =>
    threads.some(
      ({ kind, participantIds, recentSpeakerIds }) =>
        kind === "direct" && participantIds.includes(userId) && recentSpeakerIds.includes(viewerProfileId),
    );

  const messaged = [...new Set([...progress.messaged, ...progress.pending.filter(hasWrittenTo)])];
  const pending = progress.pending.filter((userId) => !messaged.includes(userId));
  if (messaged.length === progress.messaged.length && pending.length === progress.pending.length) {
    return progress;
  }
  return messaged.length >= PEOPLE_BEFORE_COOLDOWN
    ? { pending: [], messaged, cooldownUntil: now + COOLDOWN_MS }
    : { pending, messaged, cooldownUntil: null };
}
