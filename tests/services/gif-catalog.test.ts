/*
 * A GIF catalog runs against a service without sockets: the service hands out its own fetch and
 * address, the API client is built on them, and the catalog on the client. Paging comes first
 * because the ids it collects feed the lookup by id.
 */
import { expect, onTestFinished, test } from "vitest";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createKlipyCatalog } from "@/renderer/platform/media/klipy-catalog";
import { createSocketlessService } from "@/stand-ins/service/socketless-service";

test("the GIF service answers page by page, by words and by ids", async () => {
  const { address, fetch, stop, requests } = createSocketlessService();
  onTestFinished(stop);
  const api = createApiClient({ baseUrl: `${address}gifs/`, fetch });
  const catalog = createKlipyCatalog(api, { appKey: "k".repeat(32), accountId: "robin", region: "PT" });

  const ids: string[] = [];
  let [offset, hasMore, pages] = [0, true, 0];
  while (hasMore) {
    const page = await catalog.trending(offset, 25, NEVER_ABORTED);
    ids.push(...page.gifs.map(({ id }) => id));
    [offset, hasMore, pages] = [page.nextOffset, page.hasMore, pages + 1];
  }
  // At 25 a page, 60 distinct ids need three pages, so repeated GIFs or an empty extra page would
  // fail here.
  expect([pages, new Set(ids).size]).toEqual([3, 60]);
  const { gifs } = await catalog.search("on my way", 0, 25, NEVER_ABORTED);
  expect([gifs.length, gifs[9]?.title]).toEqual([25, "On my way 10"]);
  expect((await catalog.search("zebra", 0, 25, NEVER_ABORTED)).gifs).toEqual([]);

  const [last = ""] = ids.slice(-1);
  const [found] = await catalog.gifs(["gone", last], NEVER_ABORTED);
  // The unknown id is asked for first, so finding the other at index 0 shows that unknown ids
  // leave no gap.
  expect(found).toMatchObject({ id: last, clip: { video: expect.stringMatching(/^https:.*\.mp4$/) } });
  // It tells its users apart, but not who they are.
  expect(JSON.stringify(requests)).not.toMatch(/robin|authorization|x-device/i);
});
