/*
 * Pins exact hashes and looks for two keys, one of them empty, so that any change to the hashing
 * or to the ranges built on it shows up as a changed face.
 */
import { expect, test } from "vitest";
import { faceHash, raccoonLook } from "./raccoon-face";

test("a key gives the same face in every call", () => {
  // Undoes the division by 999, which brings back the whole number from 0 to 999 behind each hash.
  const hashes = (key: string) => [1, 2, 3, 4, 5].map((variant) => Math.round(999 * faceHash(key, variant)));
  expect(hashes("abc")).toEqual([876, 889, 866, 607, 152]);
  expect(hashes("")).toEqual([260, 263, 262, 257, 256]);
  const { mask, droop, eyes, brows, fur } = raccoonLook("abc");
  expect([mask, droop, eyes, brows].map((part) => part.toFixed(4))).toEqual([
    "1.0929",
    "0.4170",
    "1.0734",
    "0.0129",
  ]);
  expect([fur, raccoonLook("").fur]).toEqual(["#FFFFFF", "#F4E9DF"]);
});
