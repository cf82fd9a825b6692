/*
 * Runs the full-window viewer in a browser, mostly by opening it from a strip of tiles as a
 * message does. Message holds the request that links the two: a pressed tile sets it, and the
 * viewer's onClose clears it. showMedia answers the loads, by default or through a function from
 * the test, and returns the names that were asked for. Tests that need a certain order of events
 * hold the answers back in promises and settle them by hand.
 */
import { useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { AudioAttachmentPlayer } from "@/renderer/transcript/audio/audio-attachment-player";
import type { GalleryItem, GalleryRequest } from "./gallery-request";
import { MediaGallery } from "./media-gallery";
import { MediaStrip } from "./media-strip";
import { addressOf, attachment, CLIP_URL, drawing, showMedia, watchSaves } from "./testing/sample-media";
import { silenceOthers } from "./video-playback";

function Message({ images }: Readonly<{ images: readonly GalleryItem[] }>) {
  const [request, setRequest] = useState<GalleryRequest>();
  return (
    <>
      <MediaStrip images={images} onOpen={(index, origin) => setRequest({ images, index, origin })} />
      <MediaGallery request={request} onClose={() => setRequest(undefined)} />
    </>
  );
}

const button = (name: string) => page.getByRole("button", { name, exact: true });
const viewer = (name: string) => page.getByRole("dialog", { name, exact: true });
const pictures = (...names: string[]) => names.map((name) => attachment(name, { width: 400, height: 300 }));
/**
 * Matches only an `img` directly under the body, which is where the copy in flight is put;
 * pictures in tiles and in the viewer lie deeper.
 */
const flyingCopy = () => document.querySelector("body > img");

async function openOn(name: string) {
  // A naturalWidth above 0 means that the tile's picture has been decoded, so the viewer opens
  // from a filled tile. Videos are opened without this helper.
  await expect.poll(() => button(name).element().querySelector("img")?.naturalWidth).toBeGreaterThan(0);
  await button(name).click();
  await expect.element(viewer(name)).toHaveFocus();
}

// The document outlives each test, so a direction left at "rtl" would turn the arrows round in the
// tests that follow.
afterEach(() => {
  vi.restoreAllMocks();
  document.documentElement.removeAttribute("dir");
});

test("the arrows go round, in the reading direction, and closing gives the tile its focus back", async () => {
  const { asked } = await showMedia(<Message images={pictures("a", "b", "c")} />);
  const tile = button("c").element();
  await openOn("c");
  await expect.element(page.getByText("3 / 3")).toBeVisible();
  // From the third of three the right arrow wraps to "a". Under "rtl" the same key goes backwards,
  // so from "a" it wraps to "c" again.
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(viewer("a")).toBeVisible();
  document.documentElement.dir = "rtl";
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(viewer("c")).toBeVisible();
  await viewer("c").getByRole("button", { name: "b", exact: true }).click();
  await expect.element(viewer("b").getByRole("img", { name: "b" })).toBeVisible();

  await userEvent.keyboard("{Escape}");
  await expect.element(tile).toHaveFocus();
  // Each name appears once: opening and paging through the viewer asks for nothing that the tiles
  // had already loaded.
  expect(asked).toEqual(["a", "b", "c"]);
});

test("the picture flies in and out, and leaves nothing hidden or behind", async () => {
  await showMedia(<Message images={pictures("a")} />);
  const tile = button("a").element();
  // The spy still calls the real method, and its record counts flights that are over before the
  // test could look for the copy.
  const append = vi.spyOn(document.body, "appendChild");
  const flights = () => append.mock.calls.filter(([node]) => node instanceof HTMLImageElement).length;
  await openOn("a");
  expect(flights()).toBe(1);
  await expect.poll(flyingCopy).toBeNull();
  await userEvent.keyboard("{Escape}");
  expect(flights()).toBe(2);
  await expect.poll(flyingCopy).toBeNull();
  expect(tile.checkVisibility({ opacityProperty: true })).toBe(true);
});

test("the tile’s picture stands in for the original, at its size, and the neighbours wait for that", async () => {
  // Each original stays pending until the test resolves it. Names outside this map, such as "small
  // a", get a 60 by 40 drawing at once, so the previews are there first.
  const originals = new Map(["a", "b", "c"].map((name) => [name, Promise.withResolvers<Blob>()]));
  const images = [...originals.keys()].map((name) => {
    const previews = [{ url: addressOf(`small ${name}`), width: 60, height: 40 }];
    return attachment(name, { width: 300, height: 200, previews });
  });
  const { asked } = await showMedia(
    <Message images={images} />,
    (name) => originals.get(name)?.promise ?? drawing(60, 40),
  );
  const askedOriginals = () => asked.filter((name) => originals.has(name));
  const shown = (name: string) => viewer(name).getByRole("img").element() as HTMLImageElement;

  await openOn("a");
  const picture = shown("a");
  const place = picture.getBoundingClientRect();
  // The preview is 60 pixels wide but fills the original's 300 by 200 place. Save is absent as
  // long as the original hasn't arrived.
  expect([picture.naturalWidth, place.width, place.height]).toEqual([60, 300, 200]);
  expect([askedOriginals(), button("Save").query()]).toEqual([["a"], null]);

  originals.get("a")?.resolve(drawing(300, 200));
  await expect.poll(() => picture.naturalWidth).toBe(300);
  // The original must replace the preview in the same element and the same place; a new element
  // could flicker or move.
  expect(shown("a")).toBe(picture);
  expect(picture.getBoundingClientRect()).toEqual(place);

  // The count goes from 1 to 3 only once "a" has arrived. With three pictures in a ring, "b" and
  // "c" are both its neighbours.
  await expect.poll(askedOriginals).toHaveLength(3);
  await userEvent.keyboard("{ArrowRight}");
  await expect.poll(() => shown("b").naturalWidth).toBe(60);
  originals.get("b")?.resolve(drawing(300, 200));
  await expect.poll(() => shown("b").naturalWidth).toBe(300);
  // Still 3: moving to "b" joins the load that is already under way instead of starting another.
  expect(askedOriginals()).toHaveLength(3);

  await userEvent.keyboard("{ArrowRight}");
  // This blob arrives but can't be decoded, so the viewer offers a retry while the 60 pixel
  // preview stays visible.
  originals.get("c")?.resolve(new Blob(["no picture"]));
  await expect.element(viewer("c").getByRole("button", { name: "Try again" })).toBeVisible();
  expect(shown("c").naturalWidth).toBe(60);
});

test("a very long picture is read at its width", async () => {
  const size = { width: 300, height: 6000 };
  await showMedia(<Message images={[attachment("page", size)]} />, () => drawing(size.width, size.height));
  await openOn("page");
  const { width, height } = viewer("page").getByRole("img").element().getBoundingClientRect();
  // The picture keeps its full 300 by 6000 instead of being shrunk to fit the window's height.
  expect([width, height]).toEqual([300, 6000]);
  expect(flyingCopy()).toBeNull();
});

test("a picture is saved under a harmless name and copied as PNG, and a failure is said", async () => {
  const saves = watchSaves();
  const write = vi.spyOn(navigator.clipboard, "write").mockResolvedValue();
  // The name holds a path step and U+202E, which reverses the text after it. Both are gone from
  // the label and from the saved name, leaving "map.svg".
  await showMedia(<Message images={pictures("../map\u202E.svg")} />);
  await openOn("map.svg");
  // A double click sends two presses, yet only one file may be saved.
  await button("Save").dblClick();
  await expect.poll(() => saves.map(({ filename }) => filename)).toEqual(["map.svg"]);
  expect((await saves[0]?.blob)?.type).toBe("application/octet-stream");

  await userEvent.keyboard("{Control>}c{/Control}");
  await expect.poll(() => write.mock.calls.length).toBe(1);
  await pressAndSee(button("Copy image"), button("Copied"));
  // The first write is the one from the keyboard. Decoding its blob shows that it is a real
  // picture, 400 pixels wide, and not just labelled as PNG.
  const png = await write.mock.calls[0]?.[0][0]?.getType("image/png");
  expect(png && (await createImageBitmap(png)).width).toBe(400);

  // From here on each write is refused, so the copy from the context menu has to end in an alert.
  write.mockRejectedValue(new Error("denied"));
  await viewer("map.svg").getByRole("img").click({ button: "right" });
  await page.getByRole("menuitem", { name: "Copy image" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong");
});

test("a picture that failed offers only another try, and the keys go on working without the pressed button", async () => {
  let isBroken = true;
  // Read at each load, so setting isBroken to false before the press lets the second try for "b"
  // succeed.
  await showMedia(<Message images={pictures("a", "b")} />, (name) =>
    name === "b" && isBroken ? new Blob(["no picture"]) : drawing(),
  );
  await openOn("a");
  await userEvent.keyboard("{ArrowRight}");
  const retry = viewer("b").getByRole("button", { name: "Try again" });
  await expect.element(retry).toBeVisible();
  expect(button("Save").query()).toBeNull();
  isBroken = false;
  await retry.click();
  await expect.element(viewer("b").getByRole("img", { name: "b" })).toBeVisible();
  // The retry button vanishes with the failure. If the focus didn't move to the dialog, the arrow
  // key that follows would not reach the viewer.
  await expect.element(viewer("b")).toHaveFocus();
  await userEvent.keyboard("{ArrowLeft}");
  await expect.element(viewer("a")).toBeVisible();
});

test("a video can be saved but not copied, and keeps the arrows while it has the focus", async () => {
  const images = [...pictures("a"), attachment("clip", { mimeType: "video/mp4", url: CLIP_URL })];
  await showMedia(<Message images={images} />);
  await openOn("a");
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(button("Save")).toBeVisible();
  expect(button("Copy image").query()).toBeNull();
  // With the focus on the video, the right arrow belongs to its own controls. Were the viewer to
  // take it, "a" would be shown instead of "clip".
  document.querySelector<HTMLElement>("video[controls]")?.focus();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(viewer("clip")).toBeVisible();
});

test.each([
  ["closed the viewer", "{Escape}"],
  ["gone on to the next picture", "{ArrowRight}"],
])("a video that couldn’t be saved is told of to whoever has %s by then", async (_, key) => {
  // Holds the video's load open so that the failure comes only after the person has moved on.
  // Resolving it with undefined yields no blob to save.
  const arrival = Promise.withResolvers<undefined>();
  const images = [attachment("clip", { mimeType: "video/mp4", url: CLIP_URL }), ...pictures("a")];
  await showMedia(
    <ToastProvider>
      <Message images={images} />
    </ToastProvider>,
    (name) => (name === "a" ? drawing() : arrival.promise),
  );
  await button("clip, 0:02").click();
  await button("Save").click();
  await userEvent.keyboard(key);
  // The viewer of the clip must be gone first; otherwise the alert could come from a viewer that
  // is still open.
  await expect.element(viewer("clip")).not.toBeInTheDocument();
  arrival.resolve(undefined);
  // The name follows the message directly, because the person no longer sees which video it was
  // about.
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong. Try again.clip");
});

test("a video that plays in the viewer silences the sound in the chat", async () => {
  const images = [attachment("clip", { mimeType: "video/mp4", url: CLIP_URL })];
  await showMedia(
    <>
      <AudioAttachmentPlayer file={attachment("note", { mimeType: "audio/mp4", url: CLIP_URL })} />
      <Message images={images} />
    </>,
  );
  const sound = document.querySelector("audio");
  // The clip lasts about two seconds. Without the loop it could run out by itself, and paused
  // would be true without the viewer having silenced it.
  if (sound) sound.loop = true;
  await button("Play note").click();
  await expect.element(button("Pause note")).toBeVisible();
  await button("clip, 0:02").click();
  await expect.poll(() => sound?.paused).toBe(true);
});

test("a video that is silenced while it loads doesn't begin to play", async () => {
  // Resolves with the viewer's video, told from the tile's by its controls, once that video has
  // been silenced in the middle of loading.
  const silenced = new Promise<HTMLVideoElement>((resolve) => {
    const silence = ({ target }: Event) => {
      if (!(target instanceof HTMLVideoElement && target.controls)) return;
      removeEventListener("loadstart", silence, true);
      // Waits for a later task, so that the other listeners of this event have run before the
      // silence falls.
      setTimeout(() => {
        silenceOthers();
        resolve(target);
      });
    };
    // `loadstart` doesn't bubble, so a listener on the window catches it only in the capture
    // phase. The same flag is needed to remove it.
    addEventListener("loadstart", silence, true);
  });
  await showMedia(<Message images={[attachment("clip", { mimeType: "video/mp4", url: CLIP_URL })]} />);
  await button("clip, 0:02").click();
  const video = await silenced;
  // With this much data a video that was still meant to autoplay would have started, so being
  // paused now tells something.
  await expect.poll(() => video.readyState).toBe(HTMLMediaElement.HAVE_ENOUGH_DATA);
  expect(video.paused).toBe(true);
});

test("somebody else's picture can be reported, which closes the viewer", async () => {
  const onReport = vi.fn();
  const onClose = vi.fn();
  const images = pictures("a", "b");
  // The request is fixed here and onClose is a mock, so nothing unmounts the viewer and the calls
  // can be counted.
  await showMedia(<MediaGallery request={{ images, index: 0 }} onReport={onReport} onClose={onClose} />);
  await expect.element(viewer("a")).toHaveFocus();
  await userEvent.keyboard("{ArrowRight}");
  await viewer("b").getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("menuitem", { name: "Report" }).click();
  // The report names the picture being looked at, not the one the viewer was opened on.
  expect(onReport).toHaveBeenCalledExactlyOnceWith(images[1]);
  await expect.poll(() => onClose.mock.calls.length).toBe(1);
});

test("a draft's picture opens without a load and without actions", async () => {
  // An item that brings its own objectUrl is shown from that, so the list of loads stays empty.
  const images = [{ ...attachment("draft"), objectUrl: URL.createObjectURL(drawing()) }];
  const { asked } = await showMedia(
    <MediaGallery request={{ images, index: 0 }} showsActions={false} onClose={() => {}} />,
  );
  await expect.element(viewer("draft").getByRole("img")).toBeVisible();
  expect([asked, page.getByRole("button").all().length]).toEqual([[], 1]);
});
