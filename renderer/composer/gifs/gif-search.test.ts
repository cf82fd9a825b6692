import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { GifCatalog, GifPage } from "@/renderer/platform/media/gif-catalog";
import { createGifSearch } from "./gif-search";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const gif = (id: string) => ({
  provider: "klipy" as const,
  id,
  width: 160,
  height: 120,
  preview: { video: id },
  clip: { video: id },
});

/** Ids after a term's first page overlap with those before, as in a catalogue that changes meanwhile. */
function pageOf(term: string, offset: number): GifPage {
  const ids = term === "zzz" ? [] : [offset, offset + 1, offset + 2].map((index) => `${term} ${index}`);
  return { gifs: ids.map(gif), nextOffset: offset + 2, hasMore: offset < 4 };
}

function setUp(termsAfterMs?: number, terms: readonly string[] | Error = [" Cats ", "cats", "", "Dogs"]) {
  const ask = vi.fn(async (term: string, offset: number) => pageOf(term, offset));
  const catalog: GifCatalog = {
    trending: (offset) => ask("trending", offset),
    search: ask,
    gifs: async () => [],
  };
  const search = createGifSearch({
    catalog,
    suggestions:
      termsAfterMs === undefined
        ? undefined
        : () =>
            new Promise((resolve, reject) =>
              setTimeout(() => (terms instanceof Error ? reject(terms) : resolve(terms)), termsAfterMs),
            ),
  });
  onTestFinished(search.start());
  return {
    ...search,
    ask,
    asked: () => ask.mock.calls.map(([term, offset]) => `${term} ${offset}`),
    shown() {
      const { phase, chip, gifs } = search.getSnapshot();
      return `${phase} ${chip} ${gifs.map(({ id }) => id.split(" ").at(-1)).join("")}`;
    },
  };
}

const after = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test("suggested terms that come in time are shown first, and trending isn't asked for", async () => {
  const search = setUp(2_000);
  expect(search.getSnapshot()).toMatchObject({ showsChips: true, awaitsTerms: true, phase: "loading" });
  await after(2_000);
  expect(search.getSnapshot().terms).toEqual(["cats", "dogs"]);
  expect([search.shown(), search.asked()]).toEqual(["ready 0 012", ["cats 0"]]);

  search.selectTerm(1);
  search.selectTerm(7);
  await after(0);
  await search.loadMore();
  search.selectTerm(0);
  // At once, without a request.
  expect(search.shown()).toBe("ready 0 012");
  search.selectTerm(1);
  expect(search.shown()).toBe("ready 1 012");
  expect(search.asked()).toEqual(["cats 0", "dogs 0", "dogs 2"]);
});

test("terms that come late take the place of no GIFs", async () => {
  const late = setUp(3_000);
  await after(2_500);
  expect([late.shown(), late.getSnapshot().showsChips]).toEqual(["ready trending 012", true]);
  await after(500);
  expect([late.shown(), late.asked()]).toEqual(["ready trending 012", ["trending 0"]]);
  expect(late.getSnapshot().terms).toEqual(["cats", "dogs"]);

  const slow = setUp(3_000);
  slow.ask.mockReturnValueOnce(new Promise(() => {}));
  await after(3_000);
  expect([slow.shown(), slow.asked()]).toEqual(["ready 0 012", ["trending 0", "cats 0"]]);

  const typing = setUp(3_000);
  typing.setQuery("hats");
  await after(3_000);
  expect([typing.shown(), typing.asked()]).toEqual(["ready undefined 012", ["hats 0"]]);
  typing.setQuery("");
  await after(0);
  expect([typing.shown(), typing.asked()]).toEqual(["ready 0 012", ["hats 0", "cats 0"]]);
});

test.each([
  ["there are none", []],
  ["they fail", new Error("Offline")],
])("the chips go away when %s, unless GIFs would move up", async (_, terms) => {
  vi.spyOn(console, "warn").mockReturnValue();
  const search = setUp(10, terms);
  await after(10);
  expect([search.getSnapshot().showsChips, search.asked()]).toEqual([false, ["trending 0"]]);

  const late = setUp(3_000, terms);
  await after(3_000);
  expect([late.getSnapshot().showsChips, late.asked()]).toEqual([true, ["trending 0"]]);
});

test("typing asks once it pauses, and what was there stays until then", async () => {
  const search = setUp();
  await after(0);
  for (const text of ["h", "ha", "hat"]) {
    search.setQuery(text);
    await after(200);
  }
  expect([search.shown(), search.asked()]).toEqual(["ready undefined 012", ["trending 0"]]);
  await after(100);
  search.setQuery("hat  ");
  await after(300);
  expect([search.getSnapshot().query, search.asked()]).toEqual(["hat  ", ["trending 0", "hat 0"]]);
  search.setQuery("zzz");
  await after(300);
  expect(search.shown()).toBe("empty undefined ");
});

test("more results join without repeating any, and a failure is tried again", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const search = setUp();
  await after(0);
  search.ask.mockRejectedValueOnce(new Error("Offline"));
  await search.loadMore();
  await Promise.all([search.loadMore(), search.loadMore()]);
  expect(search.shown()).toBe("ready trending 01234");
  await search.loadMore();
  await search.loadMore();
  expect(search.shown()).toBe("ready trending 0123456");
  expect(search.asked()).toEqual(["trending 0", "trending 2", "trending 2", "trending 4"]);
});

test("a failed search is shown until it is tried again, and the answer of an earlier one is dropped", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const search = setUp();
  search.ask
    .mockImplementationOnce(
      () => new Promise((resolve) => setTimeout(() => resolve(pageOf("slow", 0)), 1_000)),
    )
    .mockRejectedValueOnce(new Error("Offline"));
  search.setQuery("slow");
  await after(300);
  search.setQuery("hat");
  await after(1_000);
  expect(search.getSnapshot().phase).toBe("failed");
  search.retry();
  await after(0);
  expect(search.getSnapshot().gifs[0]?.id).toBe("hat 0");
});
