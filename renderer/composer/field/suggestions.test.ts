import { expect, test } from "vitest";
import { createSuggestions } from "./suggestions";

const named = (username: string, displayName: string) => ({ id: username, username, displayName });
const PEOPLE = [
  ...Array.from({ length: 3000 }, (_, at) => named(`p${at}`, `Ada Number${at}`)),
  named("maya", "Maya Okafor"),
  named("mberg", "Maya Berg"),
  named("abaker", "Ada Baker"),
];

test.each([
  // Further down than anybody scrolls.
  ["Ask @ada ba", ["abaker"], 0],
  ["@Ada Baker", ["abaker"], 0],
  // A mention, and the text after it.
  ["@maya ok", undefined, undefined],
  // It may be the other one, or "@maya" and a word: Enter is for the message until somebody is chosen.
  ["@maya be", ["mberg"], -1],
  ["@ada bakes", undefined, undefined],
  ["We meet @ home", undefined, undefined],
])("%j offers %j", (text, usernames, activeIndex) => {
  const suggestions = createSuggestions({ id: "", loadEmoji: () => new Promise(() => {}) });
  suggestions.follow({ text, caret: { start: text.length, end: text.length }, people: PEOPLE });
  const offer = suggestions.getSnapshot();
  const offered = offer?.kind === "mention" ? offer.candidates.map(({ username }) => username) : undefined;
  expect([offered, offer?.activeIndex]).toEqual([usernames, activeIndex]);
  if (!offer) return;
  suggestions.highlight(offer.activeIndex - 1);
  expect(suggestions.getSnapshot()?.activeIndex).toBe(offer.candidates.length - 1);
});
