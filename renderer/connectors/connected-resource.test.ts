/*
 * Pins down which addresses count as documents of outside accounts, and which provider and id each
 * yields. The refused ones each bend a single part of an otherwise plausible link.
 */
import { expect, test } from "vitest";
import { isGoogleFileUrl, isNotionUrl, parseConnectedResourceUrl } from "./connected-resource";

const PAGE = "2f1c0a7e5b7d4c1e9a346d2f8b1e0c01";
/**
 * The same 32 digits as `PAGE`, grouped 8-4-4-4-12, since ids come out with dashes even when the
 * link has none.
 */
const PAGE_ID = "2f1c0a7e-5b7d-4c1e-9a34-6d2f8b1e0c01";

test.each([
  ["https://docs.google.com/document/d/1-a_B/edit?tab=t.0", "docs", "1-a_B"],
  ["https://docs.google.com/document/u/1/d/1-a_B", "docs", "1-a_B"],
  ["https://docs.google.com/spreadsheets/d/eggs/edit", "sheets", "eggs"],
  ["https://drive.google.com/file/d/1-a_B/view", "drive", "1-a_B"],
  ["https://drive.google.com/drive/u/0/folders/1-a_B", "drive", "1-a_B"],
  ["https://drive.google.com/open?id=1-a_B", "drive", "1-a_B"],
  [`https://www.notion.so/fern/Packing-list-${PAGE}`, "notion", PAGE_ID],
  [`https://fern.notion.site/${PAGE_ID.toUpperCase()}/`, "notion", PAGE_ID.toUpperCase()],
])("%s leads to a document", (url, provider, resourceId) => {
  expect(parseConnectedResourceUrl(url)).toEqual({ provider, resourceId });
});

// Some sit right at a limit: 201 letters is one more than an id may have, and `PAGE` with a `0`
// added has 33 digits. `notnotion.so` ends like a known domain but has no dot before it.
test.each([
  "http://docs.google.com/document/d/1-a_B",
  "https://docs.google.com:8443/document/d/1-a_B",
  "https://ada@docs.google.com/document/d/1-a_B",
  "https://docs.google.com.example/document/d/1-a_B",
  "https://docs.google.com/document/d/e/2PACX/pub",
  "https://docs.google.com/presentation/d/1-a_B",
  `https://docs.google.com/document/d/${"a".repeat(201)}`,
  "https://drive.google.com/open?id=../1",
  `https://www.notion.so/${PAGE}0`,
  `https://www.notion.so/${PAGE}/comments`,
  `https://notnotion.so/${PAGE}`,
  `https://notion.so:8443/${PAGE}`,
  "Packing list",
])("%s leads to none", (url) => {
  expect(parseConnectedResourceUrl(url)).toBeUndefined();
});

test("a picker's links lead to the provider", () => {
  expect(
    ["https://drive.google.com/x", "https://drive.google.com:1/x", "https://notion.so/"].map(isGoogleFileUrl),
  ).toEqual([true, false, false]);
  // Subdomains count, plain http doesn't.
  expect(
    ["https://app.notion.com/x", "http://notion.so/", "https://drive.google.com/"].map(isNotionUrl),
  ).toEqual([true, false, false]);
});
