/*
 * Checks the text side of loading a picture: the sizing and recoloring of SVG markup, and the
 * reading of data URLs without a request.
 */
import { expect, test } from "vitest";
import { prepareDrawing, readDataUrl } from "./load-picture";

test.each([
  [
    `<svg width="24" height='24' viewBox="0 0 24 24">`,
    `<svg width="1024" height="1024" viewBox="0 0 24 24">`,
  ],
  [
    `<svg stroke-width="2"><rect width="5"/>`,
    `<svg width="1024" height="1024" stroke-width="2"><rect width="5"/>`,
  ],
])("%s is drawn at full size", (drawing, expected) => {
  expect(prepareDrawing(drawing, false)).toBe(expected);
});

test("chrome takes its light from the first stroke", () => {
  const strokes = `<svg><path stroke='#292929'/><path stroke="#292929"/>`;
  // The replacement has no global flag, so the second stroke stays dark, and each attribute keeps
  // its own kind of quote.
  expect(prepareDrawing(strokes, true)).toContain(`<path stroke='#ffffff'/><path stroke="#292929"/>`);
  expect(prepareDrawing(strokes, false)).not.toContain("#ffffff");
});

test("a drawing in a data URL is read in place", () => {
  const text = "<svg>é</svg>";
  const base64 = Buffer.from(text).toString("base64");
  // "é" is two bytes in UTF-8, which `atob` returns as two letters, so this holds only if the
  // bytes are decoded afterwards.
  expect(readDataUrl(`data:image/svg+xml;base64,${base64}`)).toBe(text);
  expect(readDataUrl(`data:image/svg+xml,${encodeURIComponent(text)}`)).toBe(text);
  expect(() => readDataUrl("data:image/svg+xml")).toThrow("A data URL without a body");
});
