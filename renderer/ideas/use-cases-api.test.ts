/*
 * Plays canned answers to the use cases API and checks both what it returns and what it requests.
 * The recommendation tests follow the loop that asks again with a smaller limit and the known
 * slugs excluded. The message tests check that an answer must belong to the reference asked for.
 */
import { expect, test } from "vitest";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createUseCasesApi } from "./use-cases-api";

/**
 * Answers go out in call order, one for each request, so a case lists as many as the loop should
 * use up.
 */
function useCasesAnswering(...answers: object[]) {
  const { api, asked } = playApi(() => answers.shift());
  return { api: createUseCasesApi(api), asked };
}

/**
 * The title repeats the slug because an item without a title would not be read.
 */
const items = (...slugs: string[]) => ({ items: slugs.map((slug) => ({ slug, title: slug })) });

// In the first case a and b arrive, so one is still wanted and the second request excludes both.
// It brings c and d, and d is dropped at the limit of 3.
test.each([
  [
    "asks for the rest",
    [items("a", "b"), items("c", "d")],
    ["a", "b", "c"],
    ["limit=3", "limit=1&exclude=a%2Cb"],
  ],
  ["ends when nothing new comes", [items("a"), items("a")], ["a"], ["limit=3", "limit=2&exclude=a"]],
  ["gives none when they are off", [items("a"), { enabled: false, ...items("b") }], [], undefined],
  [
    "skips what doesn't read",
    [{ items: [{ slug: " " }, ...items("a", "b", "c").items] }],
    ["a", "b", "c"],
    undefined,
  ],
])("a list of three recommendations %s", async (_rule, answers, slugs, queries) => {
  const { api, asked } = useCasesAnswering(...answers);
  expect([...(await api.recommended(3, NEVER_ABORTED)).keys()]).toEqual(slugs);
  // Cases without queries check the slugs alone.
  if (queries) expect(asked()).toEqual(queries.map((query) => `GET api/v1/use-cases/recommended?${query}`));
});

// The other two keep their place in the map with an undefined topic, so they still count towards
// the limit.
test("only a personal recommendation with a summary has a topic of its own", async () => {
  const { api, asked } = useCasesAnswering({
    items: [
      { slug: "trip", title: "Lisbon", personal: true, topic_summary: "Four days" },
      { slug: "meals", title: "Dinners", topic_summary: "Five" },
      { slug: "gift", title: "A gift", personal: true },
    ],
  });
  const recommended = await api.recommended(3, NEVER_ABORTED, "fern");
  expect([...recommended.values()]).toEqual([
    { title: "Lisbon", summary: "Four days" },
    undefined,
    undefined,
  ]);
  expect(asked()).toEqual(["GET api/v1/workspaces/fern/use-cases/recommended?limit=3"]);
});

test.each([
  [{ id: "xyz", message: "Hello" }, undefined],
  [{ id: "xyz", slug: "abc", message: "Hello" }, "Hello"],
  [{ id: "abc", message: " " }, undefined],
])("the message of abc from %j is %s", async (answer, message) => {
  const read = useCasesAnswering(answer).api.message("abc", NEVER_ABORTED);
  // The first case fails on the id, the last on a message that is blank once trimmed.
  if (message) await expect(read).resolves.toBe(message);
  else await expect(read).rejects.toThrow("names another or carries no message");
});
