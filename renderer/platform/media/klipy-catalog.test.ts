import { expect, test } from "vitest";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createKlipyCatalog } from "./klipy-catalog";

const CUSTOMER = { appKey: "key", accountId: "64a000000000000000000001", region: "DE" };

/** The queries are what was asked so far, without what never changes. */
function catalogAnswering(items: readonly unknown[], customer: Partial<typeof CUSTOMER> = {}) {
  const { api, requests } = playApi(() => ({ result: true, data: { data: items, has_next: "?" } }));
  const addresses = () => requests.map(({ path }) => new URL(path, "https://gifs.example/"));
  return { catalog: createKlipyCatalog(api, { ...CUSTOMER, ...customer }), addresses };
}

const at = (name: string, size = {}) => ({ url: `https://m.example/${name}`, ...size });
const SIZE = { width: 4, height: 3 };

test.each([
  ["trending", 50, 25, { page: "3", per_page: "25" }, 75],
  ["trending", 0, 100, { page: "1", per_page: "50" }, 50],
  ["search", 16, 5, { page: "3", per_page: "8", q: "x".repeat(50) }, 24],
] as const)("%s from %i in pages of %i", async (kind, offset, pageSize, query, nextOffset) => {
  const { catalog, addresses } = catalogAnswering([]);
  const page =
    kind === "search"
      ? await catalog.search(`  ${"x".repeat(60)}`, offset, pageSize, NEVER_ABORTED)
      : await catalog.trending(offset, pageSize, NEVER_ABORTED);
  expect(page).toEqual({ gifs: [], nextOffset, hasMore: false });
  const [{ pathname, searchParams } = new URL("a:")] = addresses();
  expect([pathname, Object.fromEntries(searchParams)]).toEqual([
    `/api/v1/key/gifs/${kind}`,
    { ...query, customer_id: expect.stringMatching(/^[\da-f]{32}$/), content_filter: "medium", locale: "de" },
  ]);
});

test("a result has its best clip and its smallest preview; what can’t be shown is left out", async () => {
  const { catalog } = catalogAnswering([
    {
      slug: "a",
      title: "  ",
      type: "gif",
      file: {
        hd: { jpg: at("hd.jpg") },
        md: { mp4: at("md.mp4", SIZE) },
        sm: { mp4: at("sm.mp4"), jpg: { url: "http://m.example/plain.jpg" } },
        xs: 7,
      },
    },
    { slug: "b", title: " Wave ", file: { hd: { mp4: at("b.mp4", SIZE) } } },
    { slug: "sticker", type: "sticker", file: { hd: { mp4: at("c.mp4", SIZE) } } },
    { slug: "unsized", file: { hd: { mp4: at("d.mp4") } } },
    { slug: "small", file: { sm: { mp4: at("e.mp4", SIZE) } } },
    null,
  ]);
  const { gifs } = await catalog.trending(0, 9, NEVER_ABORTED);
  const video = (name: string) => ({ video: `https://m.example/${name}` });
  expect(gifs).toEqual([
    {
      provider: "klipy",
      id: "a",
      ...SIZE,
      preview: video("sm.mp4"),
      clip: { ...video("md.mp4"), still: "https://m.example/hd.jpg" },
    },
    { provider: "klipy", id: "b", title: "Wave", ...SIZE, preview: video("b.mp4"), clip: video("b.mp4") },
  ]);
});

test("GIFs are found in the order of their ids, also by an id with a suffix", async () => {
  const { catalog, addresses } = catalogAnswering(
    ["a", "--b", "a--b"].map((slug) => ({ slug, file: { md: { mp4: at(slug) } } })),
  );
  const ids = ["--b", "a--b--x1", "gone", "a--x2", "--x3"];
  const found = await catalog.gifs(ids, NEVER_ABORTED);
  expect(found.map(({ id, clip }) => `${id} ${clip.video.split("/").at(-1)}`)).toEqual([
    "--b --b",
    "a--b--x1 a--b",
    "a--x2 a",
  ]);
  expect(addresses()[0]?.searchParams.get("slugs")).toBe(ids.join());
});
