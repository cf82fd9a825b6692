import { expect, test } from "vitest";
import { searchKey } from "./search-key";

test.each([
  ["JOSÉ", "jose"],
  // As a Mac's address book may write it.
  ["Jose\u0301", "jose"],
  ["İzmir", "izmir"],
  ["की", "की"],
])("%s is looked for as %s", (text, key) => {
  expect(searchKey(text)).toBe(key);
});
