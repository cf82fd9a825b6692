/*
 * Runs the renderer against a real WebGL 2 canvas, so these tests need a browser. `show` builds a
 * renderer in a host on the page, sizes it and disposes of it when the test ends. `painted`
 * supplies a card whose painter is made of mocks, which tell when it was painted and released.
 * Pictures are checked by copying the canvas right after a frame and sampling single pixels.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { glassMaterial } from "./glass-material";
import { tilePose } from "./glass-pose";
import { createGlassRenderer } from "./glass-renderer";
import type { CardPainter, GlassTile } from "./glass-tile";

/**
 * One canvas pixel for each pixel of the page, so samples need no scaling, and the middle is at
 * (60, 50).
 */
const SIZE = { width: 120, height: 100, pixelWidth: 120, pixelHeight: 100 };
const WHITE = { background: "#ffffff", dark: false };
/**
 * The dot spans two ninths of the picture's width and the rest is transparent, so samples beside
 * the middle see glass without a logo.
 */
const DOT = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><circle cx="4.5" cy="4.5" r="1" fill="#00f"/></svg>',
)}`;
const GLASS: GlassTile = { name: "Glass", art: DOT };

test("the page shows around a tile, and through its glass whatever lies behind, bent at the rim", async () => {
  const stripes = painted((context) => {
    context.fillStyle = "#ff0000";
    context.fillRect(0, 0, 512, 512);
    context.fillStyle = "#00ff00";
    context.fillRect(256, 0, 256, 512);
  });
  // Without a shadow, the sample outside the card can be expected to be fully transparent.
  const { host, renderer } = await show([stripes.tile, GLASS], { shadowOpacity: 0 });
  const back = tilePose(0, 0, 0, 8);
  // The glass first stands off to the right, which leaves the card bare at (50, 50) for
  // comparison.
  renderer.render([back, tilePose(60, 0, 2, 4)]);
  const behind = readColors(host);
  renderer.render([back, tilePose(0, 0, 2, 4)]);
  const through = readColors(host);

  expect(behind(2, 50)).toEqual([0, 0, 0, 0]);
  expect(behind(50, 50)).toEqual([255, 0, 0, 255]);
  // The logo is in the middle, and frost and reflections soften what lies around it.
  expect(hueAt(through(60, 50))).toBe("blue");
  // Ten pixels to either side of the middle, where the card's red and green halves meet.
  expect([hueAt(through(50, 50)), hueAt(through(70, 50))]).toEqual(["red", "green"]);
  expect(through(50, 50)).not.toEqual(behind(50, 50));
});

test("a card is painted only where it can be seen, and again when its light has moved", async () => {
  const { tile, painter } = painted();
  const { renderer } = await show([tile]);
  const pose = tilePose(0, 0, 0, 4);
  // Forty units to the side is far outside the frame, which shows ten at z = 0.
  renderer.render([{ ...pose, x: 40 }]);
  renderer.render([{ ...pose, opacity: 0 }]);
  renderer.render([]);
  expect(painter.paint).not.toHaveBeenCalled();

  for (const x of [0.1234, 0.124, 0.2]) renderer.render([{ ...pose, light: [x, -0.5] }]);
  // The light arrives in steps of 1/256. Both 0.1234 and 0.124 round to 32/256, so the second
  // frame paints nothing new, while 0.2 becomes 51/256.
  expect(vi.mocked(painter.paint).mock.calls.map(([, light]) => light)).toEqual([
    [0.125, -0.5],
    [0.19921875, -0.5],
  ]);
});

test("a card covers the page as far as it has faded in, and leaves nothing where it was", async () => {
  const { tile } = painted((context) => context.fillRect(0, 0, 512, 512));
  const { host, renderer } = await show([tile], { shadowOpacity: 10 });
  renderer.render([tilePose(-80, 0, 0, 4)]);
  renderer.render([tilePose(80, 0, 0, 4, 0, 0.5)]);
  const alphaAt = (x: number) => readColors(host)(x, 50)[3] ?? 0;
  // Half of 255 is 127.5, and the upper bound leaves a little room for the shadow.
  expect(alphaAt(84)).toBeGreaterThan(125);
  expect(alphaAt(84)).toBeLessThan(140);
  // The card stood here in the frame before. So low a bound allows a faint shadow, but no remains
  // of the card.
  expect(alphaAt(36)).toBeLessThan(13);
});

test("nothing is left after the end, which may come twice", async () => {
  const { tile, painter } = painted();
  const { host, renderer, onContextLost } = await show([tile, GLASS]);
  // Fetched before the end, because the canvas is gone from the host afterwards.
  const gl = contextOf(host);
  renderer.dispose();
  renderer.dispose();
  renderer.render([]);
  expect(gl?.isContextLost()).toBe(true);
  expect(host.childElementCount).toBe(0);
  expect(painter.release).toHaveBeenCalledOnce();
  // The browser reports a lost context in a later event, so a frame has to pass before its absence
  // means anything.
  await new Promise(requestAnimationFrame);
  expect(onContextLost).not.toHaveBeenCalled();
});

test("a lost context is told to whoever called", async () => {
  const { host, onContextLost } = await show([GLASS]);
  contextOf(host)?.getExtension("WEBGL_lose_context")?.loseContext();
  await expect.poll(() => onContextLost).toHaveBeenCalledOnce();
});

test("what can't be loaded leaves nothing behind, also of the cards that come later", async () => {
  const late = painted();
  // Stays pending until the test resolves it, so the failure of the other tile has to come through
  // without waiting for this card.
  const { promise, resolve } = Promise.withResolvers<CardPainter>();
  const tiles: GlassTile[] = [
    { name: "Late", painted: { radius: 0, open: () => promise } },
    { name: "Missing", art: "data:image/svg+xml" },
  ];
  const host = document.createElement("div");
  await expect(createGlassRenderer(host, tiles, glassMaterial(), WHITE, vi.fn())).rejects.toThrow(
    "Glass artwork unavailable: Missing",
  );
  expect(host.childElementCount).toBe(0);
  // The card opens only after the renderer has failed, when no caller holds anything that could
  // release it.
  resolve(late.painter);
  await expect.poll(() => late.painter.release).toHaveBeenCalledOnce();
});

async function show(tiles: readonly GlassTile[], material = {}) {
  const host = document.body.appendChild(document.createElement("div"));
  const onContextLost = vi.fn();
  const renderer = await createGlassRenderer(host, tiles, glassMaterial(material), WHITE, onContextLost);
  // Also runs after tests that have already disposed of the renderer, which relies on `dispose`
  // being repeatable.
  onTestFinished(() => {
    renderer.dispose();
    host.remove();
  });
  renderer.resize(SIZE, 0);
  return { host, renderer, onContextLost };
}

function painted(paint: CardPainter["paint"] = () => {}) {
  const painter = { paint: vi.fn(paint), release: vi.fn() };
  const tile: GlassTile = { name: "Card", painted: { radius: 0, open: async () => painter } };
  return { tile, painter };
}

function contextOf(host: Element) {
  // Asking a canvas again for the same kind of context returns the existing one, so this is the
  // renderer's own.
  return host.querySelector("canvas")?.getContext("webgl2");
}

/** Right after drawing, since the canvas keeps no picture for later. */
function readColors(host: Element): (x: number, y: number) => number[] {
  // The whole canvas is copied up front, so a reader keeps showing its own frame after later ones
  // are drawn, as `behind` does above.
  const context = new OffscreenCanvas(SIZE.width, SIZE.height).getContext("2d", { willReadFrequently: true });
  const canvas = host.querySelector("canvas");
  if (canvas) context?.drawImage(canvas, 0, 0);
  return (x, y) => [...(context?.getImageData(x, y, 1, 1).data ?? [])];
}

function hueAt([red = 0, green = 0, blue = 0]: readonly number[]): string {
  // Blue has to exceed both others, and a tie between red and green counts as green.
  return blue > Math.max(red, green) ? "blue" : red > green ? "red" : "green";
}
