import { expect, test, vi } from "vitest";
import type { Person } from "@/renderer/platform/people/person";
import { createSuggestions } from "./suggestions";

const named = (username: string, displayName: string) => ({ id: username, username, displayName });
const PEOPLE = [
  ...Array.from({ length: 3000 }, (_, at) => named(`p${at}`, `Ada Number${at}`)),
  named("maya", "Maya Okafor"),
  named("mberg", "Maya Berg"),
  named("abaker", "Ada Baker"),
];

const writing = (text: string) => ({ text, caret: { start: text.length, end: text.length }, people: [] });
const never = () => new Promise<never>(() => {});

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
  // Said in full, and so perhaps the end of the message. Alone it only begins one.
  ["Thanks @Maya", ["maya", "mberg"], -1],
  ["Thanks @may", ["maya", "mberg"], 0],
  ["@maya", ["maya", "mberg"], 0],
])("%j offers %j", (text, usernames, activeIndex) => {
  const suggestions = createSuggestions({ id: "", loadEmoji: never, untilIdle: never });
  suggestions.follow({ ...writing(text), people: PEOPLE });
  const offer = suggestions.getSnapshot();
  const offered = offer?.kind === "mention" ? offer.candidates.map(({ username }) => username) : undefined;
  expect([offered, offer?.activeIndex]).toEqual([usernames, activeIndex]);
  if (!offer) return;
  suggestions.highlight(offer.activeIndex - 1);
  expect(suggestions.getSnapshot()?.activeIndex).toBe(offer.candidates.length - 1);
});

test("the names of emoji are there before the first one is typed, once the page has time", async () => {
  let rest = () => {};
  const untilIdle = () =>
    new Promise<void>((resolve) => {
      rest = resolve;
    });
  const loadEmoji = vi.fn(async () => new Map([["heart", "❤️"]]));
  const suggestions = createSuggestions({ id: "", loadEmoji, untilIdle });
  suggestions.follow(writing("ok"));
  expect(loadEmoji).not.toHaveBeenCalled();
  rest();
  await expect.poll(suggestions.emojiShortcuts).toBeDefined();
  suggestions.follow(writing("ok :hea"));
  expect(suggestions.getSnapshot()).toMatchObject({ kind: "emoji", activeIndex: 0 });
  expect(loadEmoji).toHaveBeenCalledOnce();
});

test("who is found late comes behind the others, and the highlight stays with whom it was on", () => {
  const suggestions = createSuggestions({ id: "", loadEmoji: never, untilIdle: never });
  const [okafor, berg] = [named("mokafor", "Maya Okafor"), named("mberg", "Maya Berg")];
  const follow = (text: string, ...people: Person[]) => {
    suggestions.follow({ ...writing(text), people });
    const offer = suggestions.getSnapshot();
    return offer?.candidates.map(
      (each, at) => `${at === offer.activeIndex ? ">" : ""}${"id" in each && each.id}`,
    );
  };
  follow("@may", okafor, berg);
  suggestions.highlight(1);
  const others = Array.from({ length: 30 }, (_, at) => named(`maya${at}`, ""));
  expect(follow("@may", ...others, okafor, berg)?.slice(0, 3)).toEqual(["mokafor", ">mberg", "maya0"]);
  expect(follow("@may", ...others, berg)?.slice(0, 2)).toEqual([">mberg", "maya0"]);
  expect(follow("@maya", ...others, berg)?.[0]).toBe(">maya0");
});
