import { expect, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createGifCache } from "./gif-cache";
import { createMediaLoader } from "./media-loader";

function setUp() {
  const requests: Request[] = [];
  const revoked: string[] = [];
  let made = 0;
  const media = createMediaLoader({
    apiOrigin: "https://api.test",
    getToken: async () => "token",
    cacheBytes: 10,
    objectUrls: { createObjectURL: () => `blob:${++made}`, revokeObjectURL: (url) => void revoked.push(url) },
    async fetch(url, init) {
      requests.push(new Request(url, init));
      return new Response("x".repeat(Number(new URL(String(url)).searchParams.get("bytes") ?? 4)));
    },
  });
  return { media, requests, revoked, load: (url: string) => media.load(url, NEVER_ABORTED) };
}

test("the token goes only to the service itself", async () => {
  const { load, requests } = setUp();
  for (const url of ["https://api.test/a", "https://api.test.elsewhere.test/a", "http://api.test/a"])
    await load(url);
  expect(requests.map(({ headers }) => headers.get("authorization"))).toEqual(["Bearer token", null, null]);
});

test("an address of another scheme is never asked for", async () => {
  const { load, requests } = setUp();
  for (const url of ["javascript:alert(1)", "file:///etc/passwd", "vesk://app/", "blob:https://api.test/1"])
    await expect(load(url)).rejects.toThrow();
  expect(requests).toEqual([]);
});

test("callers share a fetch, which ends only when all have left", async () => {
  const { media, load, requests } = setUp();
  const leaving = new AbortController();
  const loads = Promise.allSettled([
    media.load("https://cdn.test/shared", leaving.signal),
    load("https://cdn.test/shared"),
    media.load("https://cdn.test/alone", leaving.signal),
  ]);
  leaving.abort();
  const again = load("https://cdn.test/alone");
  expect((await loads).map(({ status }) => status)).toEqual(["rejected", "fulfilled", "rejected"]);
  expect(requests.map(({ signal }) => signal.aborted)).toEqual([false, true, false]);
  expect(await again).toBe(media.peek("https://cdn.test/alone"));
});

test("what was used longest ago makes room, but never what has just come", async () => {
  const { media, load, revoked } = setUp();
  for (const url of ["/a", "/b", "/a", "/c"]) await load(url);
  expect(revoked).toEqual(["blob:2"]);
  const large = await load("/large?bytes=50");
  expect(revoked).toEqual(["blob:2", "blob:1", "blob:3"]);
  expect([
    media.discard("/large?bytes=50", "blob:1"),
    media.discard("/large?bytes=50", large.objectUrl),
  ]).toEqual([false, true]);
});

test("a picture that has two addresses is kept once, for as long as it has one of them", async () => {
  const { media, load, revoked } = setUp();
  const picture = new Blob(["four"]);
  media.remember("/waiting", picture);
  media.remember("/sent", picture);
  const { objectUrl } = await load("/sent");
  expect(media.peek("/waiting")?.objectUrl).toBe(objectUrl);
  expect([media.discard("/waiting", objectUrl), revoked]).toEqual([true, []]);
  expect([media.discard("/sent", objectUrl), revoked]).toEqual([true, [objectUrl]]);
});

test("GIFs are looked up together, a hundred to a call, and again after a failure", async () => {
  const lookUp = vi.fn(
    async (ids: readonly string[]) => new Map(ids.slice(1).map((id) => [id, { video: id }])),
  );
  const gifs = createGifCache({ catalogs: [{ provider: "klipy", lookUp }] });
  const resolve = (id: number) => gifs.resolve({ provider: "klipy", id: String(id) }, NEVER_ABORTED);
  lookUp.mockRejectedValueOnce(new Error("offline"));
  await expect(resolve(1)).rejects.toThrow("offline");

  const states = await Promise.all(Array.from({ length: 240 }, (_, index) => resolve(index % 120)));
  expect(states.slice(0, 2)).toEqual([{ status: "unavailable" }, { status: "ready", clip: { video: "1" } }]);
  expect(lookUp.mock.calls.map(([ids]) => ids.length)).toEqual([1, 100, 20]);
  expect(gifs.peek({ provider: "giphy", id: "1" })).toEqual({ status: "unavailable" });
});
