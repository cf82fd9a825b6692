/*
 * Draws a tiny sprite with a real renderer and reads the pixels round its foot back as letters.
 * `setUp` builds the scene, a batch with room for one sprite and the helpers that render it; the
 * tests fill the batch and compare the picture. Each test has its own renderer, disposed of when
 * it ends.
 */
import { Scene, Vector3 } from "three";
import { expect, onTestFinished, test } from "vitest";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { createPixelCamera } from "@/renderer/rooms/city/view/pixel-camera";
import { createRenderer } from "@/renderer/rooms/engine/film";
import { buildSpriteAtlas } from "./sprite-atlas";
import { SpriteBatch } from "./sprite-batch";

const [WIDTH, HEIGHT] = [40, 30];
const NOON = 0;
const MIDNIGHT = 30;

/** A red foot with a green arm to its right and a blue lamp above it. */
const SPRITES = {
  figure: { rows: ["b.", "rg"], legend: { r: 0xff0000, g: 0x00ff00, b: { lamp: 0x0000ff } }, foot: [0, 1] },
} as const;

test("a sprite stands on whole pixels, turns round its foot, and keeps its lamps at night", () => {
  const { draw, batch, cell, at } = setUp();
  batch.draw(0, cell, at.x, at.y, at.z);
  batch.count = 1;
  expect(draw(NOON)).toEqual([" b  ", " rg "]);
  // The red foot is plain paint and has to darken at night, while the blue lamp may not lose any
  // light.
  const [day, night] = [draw.brightness(NOON), draw.brightness(MIDNIGHT)];
  expect(night.r).toBeLessThan(0.7 * day.r);
  expect(night.b).toBeGreaterThanOrEqual(day.b);
  // Mirrored, the foot's column becomes 2 - 1 - 0 = 1 of the cell. So red stays on the same pixel,
  // and green changes to its left.
  batch.draw(0, cell, at.x, at.y, at.z, true);
  // Setting the count also marks the slots for upload, without which the mirrored one wouldn't
  // reach the GPU.
  batch.count = 1;
  expect(draw(NOON)).toEqual([" b  ", "gr  "]);
});

test("no more is drawn than has room, and a batch that is done can't be changed", () => {
  const { draw, batch, cell, at } = setUp();
  batch.begin();
  // The first copy fills the only slot, and the other two are left out.
  for (let copy = 0; copy < 3; copy += 1) batch.add(cell, at.x, 0, at.z);
  batch.end();
  expect(batch.geometry.instanceCount).toBe(1);
  batch.uploadOnly();
  expect(draw(NOON)).toEqual([" b  ", " rg "]);
  // Drawn again, since the sprite has to stay on the GPU once its arrays were let go after the
  // upload.
  expect(draw(NOON)).toEqual([" b  ", " rg "]);
  expect(() => batch.draw(0, cell, 0, 0, 0)).toThrow("A batch drawn once is drawn again");
});

function setUp() {
  const renderer = createRenderer(1);
  renderer.setPixelRatio(1);
  renderer.setSize(WIDTH, HEIGHT);
  const scene = new Scene();
  const light = createCityLight();
  const view = createPixelCamera();
  const at = new Vector3(80, 0, 80);
  view.frame(WIDTH, HEIGHT, { top: 0, bottom: 0 });
  view.look(at, 1);
  // `fine` keeps one texel for each character, so each letter that the tests expect is one pixel.
  const { texture, cells } = buildSpriteAtlas(SPRITES, { fine: true });
  // Without shadows the sprite's brightness depends on the hour alone.
  const batch = new SpriteBatch(scene, texture, light, 1, { dynamic: true, shadowed: false });
  batch.setResolution(view.artColumns, view.artRows);
  onTestFinished(() => {
    batch.dispose();
    texture.dispose();
    light.dispose();
    renderer.dispose();
  });

  // Renders once and returns a reader for that picture, which has to be used before the next
  // render. WebGL counts rows from the bottom, so the foot's height is taken from `HEIGHT`.
  const pixelAt = (minutes: number): ((column: number, up: number) => Uint8Array) => {
    light.frame(0, minutes);
    renderer.render(scene, view.camera);
    const gl = renderer.getContext();
    const foot = view.inRoom(at);
    return (column, up) => {
      const pixel = new Uint8Array(4);
      const [x, y] = [Math.floor(foot.x + 0.001) + column, HEIGHT - Math.ceil(foot.y - 0.001) + up];
      gl.readPixels(x, y, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
      return pixel;
    };
  };
  /** The pixels round the foot, by their strongest colour. */
  const draw = (minutes: number): string[] => {
    const pixel = pixelAt(minutes);
    // The upper row comes first, as in a sprite, and the foot is the second of the four columns.
    return [1, 0].map((up) => [-1, 0, 1, 2].map((column) => letterOf(pixel(column, up))).join(""));
  };
  const brightness = (minutes: number): { r: number; b: number } => {
    const pixel = pixelAt(minutes);
    return { r: pixel(0, 0)[0] ?? 0, b: pixel(0, 1)[2] ?? 0 };
  };
  return { batch, cell: cells.figure, at, draw: Object.assign(draw, { brightness }) };
}

/**
 * Black, where nothing was drawn, becomes a space. The strongest colour decides, since the light
 * changes the exact values.
 */
function letterOf([red = 0, green = 0, blue = 0]: Uint8Array): string {
  const most = Math.max(red, green, blue);
  if (most === 0) return " ";
  if (most === red) return "r";
  return most === green ? "g" : "b";
}
