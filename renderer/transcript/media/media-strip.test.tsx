/*
 * Mounts the strip in a browser page and checks tile sizes, which addresses are asked for, what a
 * press does, what counts as a tile and when a clip starts by itself. Pictures come through a
 * loader whose `fetch` the test answers, and `asked` keeps the requested names in order. Tiles are
 * mostly found by their accessible names, so the labels are checked along the way.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { isMediaAttachment } from "./media-kinds";
import { MediaStrip } from "./media-strip";
import { addressOf, attachment, CLIP_URL, drawing, HOSTILE_SCRIPT, showMedia } from "./testing/sample-media";

const tile = (name: string) => page.getByRole("button", { name, exact: true });
const tileSizes = () =>
  [...document.querySelectorAll("[data-media-id]")].map((each) => {
    const { width, height } = each.getBoundingClientRect();
    return `${Math.round(width)}×${Math.round(height)}`;
  });
/**
 * An image element has a natural width only once its picture has decoded.
 */
const drawnPictures = () => [...document.images].filter((each) => each.naturalWidth > 0).length;
const video = (id: string, url = CLIP_URL) => attachment(id, { mimeType: "video/mp4", url });

// Ratios are held between 0.4 and 2.5, and an unknown size counts as 1. Three pictures of 3000 ×
// 1000 count as 2.5 each and want 1452 pixels, but get 560. Less two gaps of 6, that is 182.7 for
// each, and 182.7 / 2.5 is 73 high. In the last row, a room of 306 leaves 300 to share at 2 to 1.
test.each([
  { sizes: [[1600, 900]], room: 800, tiles: ["341×192"] },
  { sizes: [[]], room: 800, tiles: ["192×192"] },
  { sizes: [[1, 50000]], room: 800, tiles: ["77×192"] },
  { sizes: Array(3).fill([3000, 1000]), room: 800, tiles: Array(3).fill("183×73") },
  { sizes: [[200, 100], []], room: 306, tiles: ["200×100", "100×100"] },
])("tiles are $tiles before and after their pictures come", async ({ sizes, room, tiles }) => {
  // Held back until the first measuring, so that those sizes can come only from the message.
  const arrival = Promise.withResolvers<Blob>();
  const images = sizes.map(([width, height], at) => attachment(`${at}.png`, { width, height }));
  await showMedia(
    <div style={{ width: room }}>
      <MediaStrip images={images} onOpen={() => {}} />
    </div>,
    () => arrival.promise,
  );
  expect(tileSizes()).toEqual(tiles);
  arrival.resolve(drawing(77, 999));
  await expect.poll(drawnPictures).toBe(images.length);
  expect(tileSizes()).toEqual(tiles);
});

test("the third tile stands for the rest, which don't load", async () => {
  const onOpen = vi.fn();
  const images = ["a", "b", "c", "d", "e"].map((name) => attachment(name));
  const { asked } = await showMedia(<MediaStrip images={images} onOpen={onOpen} />);
  // The count takes in the tile's own picture: 5 − 2 = 3.
  await tile("c, 3 more").click();
  expect(onOpen).toHaveBeenCalledWith(2, tile("c, 3 more").element());
  expect(asked).toEqual(["a", "b", "c"]);
});

test("a tile asks for the smallest preview that covers it, and for the whole picture when that fails", async () => {
  // This picture tells no size, so its tile is a square of 192: 100 is too small, and 400 is the
  // smallest that covers it.
  const previews = [800, 100, 400].map((side) => ({ url: addressOf(`${side}`), width: side, height: side }));
  const { asked } = await showMedia(
    <MediaStrip images={[attachment("whole", { previews })]} onOpen={() => {}} />,
    (name) => (name === "whole" ? drawing() : undefined),
  );
  await expect.poll(drawnPictures).toBe(1);
  expect(asked).toEqual(["400", "whole"]);
});

test("a tile of a very long picture asks for one that is sharp at the tile's width", async () => {
  const previews = [500, 1000].map((height) => ({ url: addressOf(`${height}`), width: height / 10, height }));
  // The ratio of 0.1 counts as 0.4, so the tile is 76.8 wide. Covering it takes a scale of 76.8 /
  // 300 = 0.256, which makes the picture 768 long, and 500 falls short of that.
  const image = attachment("whole", { width: 300, height: 3000, previews });
  const { asked } = await showMedia(<MediaStrip images={[image]} onOpen={() => {}} />);
  await expect.poll(drawnPictures).toBe(1);
  expect(asked).toEqual(["1000"]);
});

test("a picture that doesn't decode shows the failure, and a press loads it anew", async () => {
  let content = new Blob([HOSTILE_SCRIPT], { type: "text/html" });
  const onOpen = vi.fn();
  await showMedia(<MediaStrip images={[attachment("a.png")]} onOpen={onOpen} />, () => content);
  await expect.element(tile("a.png, failed to load")).toHaveTextContent("Try again");
  // `showMedia` got a function that reads `content` at each request, so the second try gets this
  // drawing. Its script must not run, since it is drawn as an image.
  content = drawing(10, 10, HOSTILE_SCRIPT);
  await tile("a.png, failed to load").click();
  await expect.poll(drawnPictures).toBe(1);
  expect(onOpen).not.toHaveBeenCalled();
  expect(document.body.dataset.hacked).toBeUndefined();
});

test("a picture that was seen before is there in the first frame", async () => {
  const strip = (key: number) => <MediaStrip key={key} images={[attachment("a")]} onOpen={() => {}} />;
  const { screen, asked } = await showMedia(strip(1));
  await expect.poll(drawnPictures).toBe(1);
  // Another key mounts a new strip whose state starts over, while the loader stays the same.
  await screen.rerender(strip(2));
  expect(document.images[0]?.checkVisibility({ opacityProperty: true })).toBe(true);
  expect(document.getAnimations()).toEqual([]);
  expect(asked).toEqual(["a"]);
});

test("addresses of other schemes fail without being used", async () => {
  const images = [attachment("a", { url: "file:///etc/passwd" }), video("b", "javascript:alert(1)")];
  const { asked } = await showMedia(<MediaStrip images={images} onOpen={() => {}} />);
  await expect.element(tile("a, failed to load")).toBeVisible();
  await expect.element(tile("b, failed to load")).toBeVisible();
  expect([asked, document.querySelector("img, video")]).toEqual([[], null]);
});

test("only what the page can draw or play is a tile", () => {
  const previews = [{ url: addressOf("small"), width: 1, height: 1 }];
  // The last one has the same type as `mp4`, which passes, so it is the address that rules it out.
  // HEIC needs previews, but previews don't make a PDF a picture.
  const candidates = [
    attachment("jpeg", { mimeType: "IMAGE/JPEG" }),
    attachment("heic", { mimeType: "image/heic" }),
    attachment("heic with previews", { mimeType: "image/heic", previews }),
    attachment("pdf with previews", { mimeType: "application/pdf", previews }),
    attachment("unknown video", { mimeType: "video/x-unknown" }),
    video("mp4"),
    attachment("a Mac's recording", { mimeType: "video/quicktime", url: CLIP_URL }),
    video("behind the token", "https://api.test/api/v1/media/1"),
  ];
  expect(candidates.filter(isMediaAttachment).map(({ id }) => id)).toEqual([
    "jpeg",
    "heic with previews",
    "mp4",
    "a Mac's recording",
  ]);
});

test("a lone video plays by itself once, and not beside another or under reduced motion", async () => {
  const play = vi.spyOn(HTMLMediaElement.prototype, "play");
  onTestFinished(() => {
    play.mockRestore();
    forceReducedMotion(false);
  });
  const { screen } = await showMedia(null);
  async function show(key: string, first: string, ...others: string[]) {
    const images = [first, ...others].map((id) => video(id));
    await screen.rerender(<MediaStrip key={key} images={images} onOpen={() => {}} />);
    await expect.element(tile(`${first}, 0:02`)).toBeVisible();
    // What is in view is told after a frame.
    for (let frame = 0; frame < 3; frame += 1) await new Promise(requestAnimationFrame);
  }

  await show("first time", "a");
  await expect.poll(() => play).toHaveBeenCalledOnce();
  // From here on no step may add a call: this id has played, two videos don't start by themselves,
  // and then motion is reduced.
  await show("again", "a");
  await show("two", "b", "c");
  forceReducedMotion(true);
  await show("reduced", "d");
  expect(play).toHaveBeenCalledOnce();
});
