/*
 * Checks the pixel and motion arithmetic behind the sprites without drawing on a screen. Pictures
 * are read back from their bytes, placed sprites from the batch's attributes, and moving figures
 * by stepping a spring through a few seconds at a fixed `dt`.
 */
import { Texture } from "three";
import { expect, test } from "vitest";
import { Spring } from "@/renderer/rooms/engine/spring";
import { paceFollow } from "./pace-follow";
import { makePen } from "./pixel-pen";
import { mulberry32 } from "./random";
import { SpriteAtlasPacker } from "./sprite-atlas";
import { SpriteBatch } from "./sprite-batch";

test("an outline lies around a figure and stays within its picture", () => {
  const pen = makePen(4, 3, 1, 0);
  pen.outline(0x000001);
  expect(pen.raster.data.some(Boolean)).toBe(false);
  pen.dot(-1, 0, 0xffffff);
  pen.dot(40, 0, 0xffffff);
  pen.outline(0x000001);
  // Read from the top row down. The dot sits in the bottom left corner, so its outline fits only
  // above and to the right, and the diagonal stays free.
  const shown = [2, 1, 0].map((y) => [-1, 0, 1, 2].map((x) => pen.raster.get(x + 1, 2 - y)));
  expect(shown).toEqual([
    [undefined, undefined, undefined, undefined],
    [1, undefined, undefined, undefined],
    [0xffffff, 1, undefined, undefined],
  ]);
});

test("every figure has a place of its own in the atlas", () => {
  const packer = new SpriteAtlasPacker(20);
  // Two figures of width 8 fit on a shelf of 20, so the heights are laid out as 12 and 9, 9 and 5,
  // then 3 alone.
  const cells = [3, 9, 5, 9, 12].map((height, index) => {
    const pen = makePen(8, height, 0, 0);
    pen.fill(0, 0, 8, height, () => true, index + 1);
    return packer.addPen(pen);
  });
  const { data, width } = packer.build().image as { data: Uint8Array; width: number };
  cells.forEach(({ x, y, width: columns, height }, index) => {
    for (let pixel = 0; pixel < columns * height; pixel++) {
      const at = (y + Math.floor(pixel / columns)) * width + x + (pixel % columns);
      // Blue is the lowest byte of a colour, so it holds the figure's own number, and an overlap
      // would show another's.
      expect(data[at * 4 + 2]).toBe(index + 1);
    }
  });
});

test("a mirrored figure stands on the same column", () => {
  const figures = new SpriteBatch(new Texture(), 2);
  const cell = { x: 0, y: 0, width: 10, height: 4, anchorX: 2, anchorY: 1 };
  figures.draw(0, cell, 50.4, 20, -1);
  figures.draw(1, cell, 50.4, 20, -1, true);
  const columnOfAnchor = (slot: number) => {
    const left = figures.place.getX(slot);
    return figures.place.getW(slot) ? left + cell.width - 1 - cell.anchorX : left + cell.anchorX;
  };
  // Mirrored, the left edge is 50 - 10 + 1 + 2 = 43, and 43 + 10 - 1 - 2 is column 50 again.
  expect([columnOfAnchor(0), columnOfAnchor(1), figures.place.getY(0)]).toEqual([50, 50, 19]);
});

test("the landscape's numbers are the same everywhere", () => {
  const draw = mulberry32(1);
  expect([draw(), draw()]).toEqual([0.6270739405881613, 0.002735721180215478]);
});

test("whoever falls back keeps walking on moving ground, and turns round where it is still", () => {
  const limits = { slowest: 0.4, fastest: 4, turned: 0.6, easing: 1.5 };
  const slowest = (groundSpeed: number, drift = false) => {
    const spring = new Spring(300, { duration: 2.6, bounce: 0 });
    const speeds = Array.from({ length: 60 }, () =>
      paceFollow(spring, 0, 0.05, groundSpeed, 10, limits, drift),
    );
    expect(spring.value).toBeLessThan(300);
    return Math.min(...speeds);
  };
  // Falling back at 60% of the ground's 10 leaves 4, while on still ground 60% of the pace gives
  // -6.
  expect(slowest(10)).toBeCloseTo(4);
  expect(slowest(0)).toBeCloseTo(-6);
  expect(slowest(10, true)).toBe(0);
});

test("a figure that has to turn back gets as far at every frame rate", () => {
  const limits = { slowest: 0.4, fastest: 4, turned: 0.6, easing: 1.5 };
  const [slow, fast] = [20, 60].map((rate) => {
    const spring = new Spring(0, { duration: 2.6, bounce: 0 });
    spring.velocity = 12;
    // Two seconds at either rate. A frame may gain 1.0125 at 20 a second and 0.3375 at 60, which
    // is 20.25 a second for both.
    for (let frame = 0; frame < 2 * rate; frame++) paceFollow(spring, -100, 1 / rate, 13.5, 13.5, limits);
    return spring.value;
  }) as [number, number];
  expect(Math.abs(slow - fast)).toBeLessThan(1);
});
