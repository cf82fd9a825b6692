/*
 * Checks pictures on four pixels whose values are small enough to work out by hand, through
 * encoding, scaling, cropping and unreadable input.
 */
import { expect, test } from "vitest";
import { nativeImage } from "./native-image";

// Blue, green, red, alpha: an opaque red pixel beside a half transparent blue one, under two that show nothing.
const BITMAP = Buffer.from([0, 0, 255, 255, 128, 0, 0, 128, 0, 0, 0, 0, 0, 0, 0, 0]);
const picture = () => nativeImage.createFromBitmap(BITMAP, { width: 2, height: 2 });

test("a picture survives its file form, and loses nothing by scaling up and down again", () => {
  const copy = nativeImage.createFromDataURL(picture().toDataURL());
  expect(copy.getSize()).toEqual({ width: 2, height: 2 });
  expect(copy.toBitmap()).toEqual(BITMAP);
  // One given side keeps the square shape: 2×2 becomes 6×6, each pixel a block of nine equal ones,
  // whose mean is the old value.
  expect(copy.resize({ width: 6 }).resize({ height: 2 }).toBitmap()).toEqual(BITMAP);
});

test("scaling down mixes what was visible, and cropping cuts", () => {
  // Blue is 128 / 4 = 32, red 255 / 4 ≈ 64 and alpha (255 + 128) / 4 ≈ 96.
  expect([...picture().resize({ width: 1, height: 1 }).toBitmap()]).toEqual([32, 0, 64, 96]);
  expect([...picture().crop({ x: 1, y: 0, width: 1, height: 1 }).toBitmap()]).toEqual([128, 0, 0, 128]);
});

test("what is no picture is empty", () => {
  expect(nativeImage.createFromPath("/no/such/picture.png").isEmpty()).toBe(true);
  expect(nativeImage.createFromBuffer(Buffer.from("text")).isEmpty()).toBe(true);
});
