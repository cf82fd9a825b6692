/*
 * Pins down who counts as written to: a suggested person in a direct chat where the viewer is
 * among the recent speakers.
 */
import { expect, test } from "vitest";
import { advanceSuggestionProgress, EMPTY_SUGGESTION_PROGRESS } from "./suggestion-progress";

const chat = (userId: string, speaker: string, kind = "direct") => ({
  kind,
  participantIds: ["me", userId],
  recentSpeakerIds: [speaker],
});

test("suggestions rest for a day once the person has written to two people", () => {
  const start = { ...EMPTY_SUGGESTION_PROGRESS, pending: ["ana", "ben", "cy"] };
  // Only Ana has spoken in her chat and Ben's is a group, so neither counts and the very same
  // object comes back.
  expect(advanceSuggestionProgress(start, [chat("ana", "ana"), chat("ben", "me", "group")], "me", 0)).toBe(
    start,
  );

  const halfway = advanceSuggestionProgress(start, [chat("ben", "me")], "me", 0);
  expect(halfway).toEqual({ pending: ["ana", "cy"], messaged: ["ben"], cooldownUntil: null });

  const resting = advanceSuggestionProgress(halfway, [chat("ana", "me"), chat("ben", "me")], "me", 5);
  // Ana is the second person, so Cy is dropped as well and the rest lasts until 5 + 86,400,000.
  expect(resting).toEqual({ pending: [], messaged: ["ben", "ana"], cooldownUntil: 86_400_005 });
  expect(advanceSuggestionProgress(resting, [chat("cy", "me")], "me", 6)).toBe(resting);
});
