/*
 * Checks the GIF tile in a real browser by reading the state of the video element it puts on the
 * page. Each test gives showGif a lookup function, which builds a fresh cache around it, so no
 * answer carries over between tests. Focus and reduced motion are set from outside, and clipState
 * turns the element into one word that the tests poll.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { ServiceReachContext } from "@/renderer/platform/api/service-reach";
import { createGifCache, type GifLookup } from "@/renderer/platform/media/gif-cache";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { GifTile } from "./gif-tile";
import { GifCacheContext } from "./media-contexts";
import { CLIP_URL, showMedia } from "./testing/sample-media";

/**
 * Shared by the whole file: the test that sets it to false sets it back to true, so later tests
 * start with the service within reach.
 */
const reach = createObservableValue(true);
const found = (video: string) => async () => new Map([["1", { video }]]);

function showGif(lookUp: GifLookup["lookUp"]) {
  return showMedia(
    <ServiceReachContext value={reach}>
      <GifCacheContext value={createGifCache({ catalogs: [{ provider: "klipy", lookUp }] })}>
        <div data-testid="view" style={{ height: 300, overflow: "auto" }}>
          <GifTile gif={{ provider: "klipy", id: "1", width: 300, height: 200, title: "Cat" }} />
          <div style={{ height: 2000 }} />
        </div>
      </GifCacheContext>
    </ServiceReachContext>,
  );
}

/**
 * A missing element and one without a `src` count alike, since in both cases nothing is being
 * loaded.
 */
function clipState() {
  const clip = document.querySelector("video");
  if (!clip?.hasAttribute("src")) return "no source";
  return clip.paused ? "paused" : "playing";
}

const expectClip = (state: string) => expect.poll(clipState).toBe(state);

function setFocus(hasFocus: boolean) {
  vi.spyOn(document, "hasFocus").mockReturnValue(hasFocus);
  window.dispatchEvent(new Event(hasFocus ? "focus" : "blur"));
}

beforeEach(() => setFocus(true));
afterEach(() => {
  vi.restoreAllMocks();
  forceReducedMotion(false);
});

test("a clip plays only while it is watched, and lets its source go out of view", async () => {
  await showGif(found(CLIP_URL));
  await expectClip("playing");
  setFocus(false);
  // Read without polling: the blur event is dispatched synchronously, so the pause has to happen
  // within it.
  expect(clipState()).toBe("paused");
  setFocus(true);
  expect(clipState()).toBe("playing");

  const view = page.getByTestId("view").element();
  // The view is 300 pixels high, so scrolling by 1000 takes the tile wholly out of it.
  view.scrollTop = 1000;
  await expectClip("no source");
  view.scrollTop = 0;
  await expectClip("playing");
  // Playing alone isn't enough after a release: the new frame must also have made the video opaque
  // again.
  await expect
    .poll(() => document.querySelector("video")?.checkVisibility({ opacityProperty: true }))
    .toBe(true);
});

test("under reduced motion nothing loads until a press", async () => {
  forceReducedMotion(true);
  await showGif(found(CLIP_URL));
  const toggle = (pressed: boolean) => page.getByRole("button", { name: "GIF: Cat", pressed });
  await expect.element(toggle(false)).toBeVisible();
  expect(clipState()).toBe("no source");
  await toggle(false).click();
  await expectClip("playing");
  await toggle(true).click();
  await expectClip("paused");
});

test("a failed lookup is tried again on a press, and once the service is back", async () => {
  const offline = new Error("offline");
  // The first lookup and the one from the press both fail; the third, set off by the service's
  // return, finds the clip.
  await showGif(vi.fn(found(CLIP_URL)).mockRejectedValueOnce(offline).mockRejectedValueOnce(offline));
  const failed = page.getByRole("button", { name: "GIF: Cat, failed to load" });
  await failed.click();
  await expect.element(failed).toBeVisible();
  reach.set(false);
  await expect.element(failed).toBeVisible();
  reach.set(true);
  await expectClip("playing");
});

test("a clip that isn't one shows the failure", async () => {
  // The module's own address is a web address, so it gets as far as the player, which then can't
  // play it.
  await showGif(found(import.meta.url));
  await expect.element(page.getByRole("button", { name: "GIF: Cat, failed to load" })).toBeVisible();
});

test.each([
  ["that the catalogue doesn't know", async () => new Map()],
  ["whose clip isn't on the web", found("file:///clip.mp4")],
])("a GIF %s is unavailable, at its full size", async (_, lookUp) => {
  await showGif(lookUp);
  const tile = page.getByRole("img", { name: "GIF: Cat, GIF unavailable" });
  // 288 / 192 is 1.5, the ratio of the GIF's 300 by 200.
  await expect.element(tile).toHaveStyle({ width: "288px", height: "192px" });
});
