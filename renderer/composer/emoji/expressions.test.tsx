/*
 * Drives the composer's emoji and GIF popover in a real browser, from the button to what lands in
 * the field or reaches `send`, and then the burst that follows a happy message. The GIF tests
 * start from showGifs, which opens the popover over a made-up catalog and hands back the spy, the
 * tab and the cache for checking. Each made-up title holds its search term and its number, so a
 * title tells which search and page a GIF came from.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { TestComposer } from "@/renderer/composer/testing/test-composer";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { createGifCache } from "@/renderer/platform/media/gif-cache";
import type { GifCatalog, GifPage } from "@/renderer/platform/media/gif-catalog";
import { onDemand } from "@/renderer/platform/on-demand";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { GifCacheContext } from "@/renderer/transcript/media/media-contexts";

const field = page.getByRole("textbox", { name: "Message" });
const button = page.getByRole("button", { name: "Emoji" });
const search = page.getByRole("searchbox", { name: "Search KLIPY" });
/**
 * Without `exact` the name would match as a substring, and "cats 2" would also find "cats 20".
 */
const gif = (name: string) => page.getByRole("button", { name: `GIF: ${name}`, exact: true });

const PIXEL = "data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==";

/**
 * Titles run on across pages: "cats" at offset 25 gives "cats 25" to "cats 49" and a next offset
 * of 50. The page at 50 is the last.
 */
async function search25(term: string, offset: number): Promise<GifPage> {
  const gifs = Array.from({ length: 25 }, (_, index) => {
    const id = `${term} ${offset + index}`;
    const clip = { video: `https://clips.test/${id}.mp4`, still: PIXEL };
    return { provider: "klipy" as const, id, title: id, width: 160, height: 120, preview: clip, clip };
  });
  return { gifs, nextOffset: offset + 25, hasMore: offset < 50 };
}

const catalog: GifCatalog = {
  trending: (offset) => search25("trending", offset),
  search: search25,
  gifs: async () => [],
};

afterEach(() => forceReducedMotion(false));

async function showGifs() {
  // The clips lead nowhere.
  forceReducedMotion(true);
  const gifs = {
    tab: createObservableValue<"emoji" | "gifs">("gifs"),
    catalog: onDemand(async () => catalog),
    suggestions: async () => ["cats", "dogs"],
    send: vi.fn(),
  };
  const cache = createGifCache({ catalogs: [] });
  await render(
    <GifCacheContext value={cache}>
      <TestComposer>
        <ComposerParts.Emoji gifs={gifs} />
      </TestComposer>
    </GifCacheContext>,
  );
  await button.click();
  await expect.element(search).toHaveFocus();
  // Nothing has been typed yet, so these come from the first suggestion.
  await expect.element(gif("cats 0")).toBeVisible();
  return { ...gifs, cache };
}

test("an emoji takes the selection's place, and Undo takes it back", async () => {
  await render(
    <TestComposer text="Great news">
      <ComposerParts.Emoji />
    </TestComposer>,
  );
  const input = field.element() as HTMLTextAreaElement;
  input.focus();
  // "Great " is six characters long, so 6 to 10 selects "news".
  input.setSelectionRange(6, 10);
  await button.click();
  await expect.element(page.getByRole("dialog", { name: "Insert an emoji", exact: true })).toBeVisible();
  await expect.element(page.getByRole("radio")).not.toBeInTheDocument();
  await expect.element(page.getByRole("gridcell").first()).toBeVisible();
  await userEvent.keyboard("fire{Enter}!");
  await expect.element(field).toHaveValue("Great 🔥!");
  // Two steps: the first takes back the "!", the second the emoji, which brings "news" back.
  document.execCommand("undo");
  document.execCommand("undo");
  expect(input.value).toBe("Great news");
});

test("the arrow keys go from the search through the GIFs and on to the next page; a picked one is sent", async () => {
  const { send, cache } = await showGifs();
  // Down enters at "cats 0", Right goes to "cats 1", and Down adds a row of three: "cats 4".
  await userEvent.keyboard("{ArrowDown}{ArrowRight}{ArrowDown}");
  await expect.element(gif("cats 4")).toHaveFocus();
  await userEvent.keyboard("{ArrowUp}{ArrowUp}");
  await expect.element(search).toHaveFocus();
  await userEvent.keyboard("{ArrowDown}");
  // From "cats 0", eight rows of three lead to "cats 24", the last of the first page. "cats 26"
  // can then only come from the second, and one more row down is "cats 27".
  for (let rows = 0; rows < 8; rows++) await userEvent.keyboard("{ArrowDown}");
  await expect.element(gif("cats 26")).toBeInTheDocument();
  // Held a little long.
  await userEvent.keyboard("{ArrowDown}{Enter>4/}");

  const sent = { provider: "klipy", id: "cats 27", width: 160, height: 120, title: "cats 27" } as const;
  // Four key-downs of Enter make one call, and the GIF goes out without its clip addresses.
  expect(send.mock.calls).toEqual([[sent]]);
  expect(cache.peek(sent)).toMatchObject({ status: "ready" });
  await expect.element(field).toHaveFocus();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

test("chips lead to other searches, and the chosen tab is kept", async () => {
  const { tab } = await showGifs();
  await page.getByRole("button", { name: "Trending" }).click();
  await expect.element(gif("trending 0")).toBeVisible();
  await search.fill("hats");
  await expect.element(gif("hats 0")).toBeVisible();
  // showGifs asked for reduced motion, so the GIFs are drawn without a video element.
  expect(document.querySelector("video")).toBeNull();
  await page.getByText("Emoji", { exact: true }).click();
  expect(tab.getSnapshot()).toBe("emoji");
  await expect.element(page.getByRole("combobox")).toHaveFocus();
  await page.getByText("GIFs", { exact: true }).click();
  await expect.element(search).toHaveFocus();
  await expect.element(search).toHaveValue("hats");
});

test("a press on its way to a GIF sends none that takes its place", async () => {
  const { send } = await showGifs();
  // Set up before the search changes, to catch the new GIF as it enters the page. A later look
  // could miss the moment in which it takes no press.
  const firstEvents = new Promise((resolve) => {
    const observer = new MutationObserver(() => {
      const found = gif("hats 0").query();
      if (!found) return;
      observer.disconnect();
      resolve(getComputedStyle(found).pointerEvents);
    });
    observer.observe(document.body, { childList: true, subtree: true });
  });
  await search.fill("hats");
  expect(await firstEvents).toBe("none");
  await gif("hats 0").click();
  expect(send).toHaveBeenCalledOnce();
});

test("a message with something to celebrate throws its emoji up, once", async () => {
  const { style } = document.documentElement;
  // Long enough that no burst ends by itself while the test is looking.
  style.setProperty("--duration-pop", "1000s");
  onTestFinished(() => void style.removeProperty("--duration-pop"));
  await render(<TestComposer text="Done 🎉">{null}</TestComposer>);
  const flying = () =>
    document
      .getAnimations()
      .filter(({ playState }) => playState === "running")
      .filter(({ effect }) => (effect as KeyframeEffect).target?.closest("[data-composer-celebration]"));
  await field.click();
  await userEvent.keyboard("{Enter}");
  await expect.poll(flying).toHaveLength(3);
  const thrown = flying();
  await userEvent.keyboard("ok{Enter}");
  await expect.element(field).toHaveValue("");
  // Once the first three are finished, anything still running would have been thrown by "ok".
  for (const animation of thrown) animation.finish();
  expect(flying()).toEqual([]);
});
