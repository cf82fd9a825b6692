/*
 * Checks the parts of detection that need no drawing: laying runs over a parsed text as links,
 * building the addresses of searches and maps, splitting an address for a card, and caching the
 * detector's answers. The linking tests parse real Markdown and compare trees, by a short sketch
 * of their links or by node identity, because unchanged nodes have to stay the same objects. The
 * cache is reached through `createTextParseCache`, as the renderer does.
 */
import type { Nodes } from "mdast";
import { expect, onTestFinished, test, vi } from "vitest";
import { mapsSearchQueryOf } from "@/renderer/chat/model/link-preview";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";
import { parseMarkdown } from "@/renderer/transcript/rich-text/parse-markdown";
import { createTextParseCache } from "@/renderer/transcript/rich-text/text-parse-cache";
import { DETECTED_CACHE_LIMIT, type DetectedRun } from "./detected-runs-cache";
import { DETECTED_LINK_LIMIT, linkDetectedRuns } from "./link-detected-runs";
import { mapsOpener } from "./maps-opener";
import { detectedRunLink } from "./search-links";
import { splitAddress } from "./split-address";

const address = (text: string): DetectedRun => ({ kind: "address", text });
/**
 * Chosen to collide: the first run is the start of the second, and the flight shares its "12" with
 * both.
 */
const RUNS: DetectedRun[] = [address("12 Main"), address("12 Main St"), { kind: "flight", text: "UA 12" }];

/** A detected link in brackets, bold text between stars. */
function sketch(node: Nodes): string {
  if (!("children" in node)) return markdownNodeText(node);
  const inner = node.children.map(sketch).join("");
  // Links that the author wrote lack the mark and print without brackets, so a sketch tells the
  // two kinds apart.
  if (node.type === "link" && node.data?.isDetected) return `[${inner}]`;
  return node.type === "strong" ? `*${inner}*` : inner;
}

// In "12 Main Street" the longer run fails, as a letter follows "St", and the shorter one wins. In
// "UA 12 Main St, 12 Main St" the flight takes offsets 0 to 5, so the address that starts at 3 is
// looked for again from 5 and found at 15. The rare ideograph and the emoji both take two units,
// but only the ideograph is a letter and blocks the link.
test.each([
  ["Visit 12 Main St, then UA 12.", "Visit [12 Main St], then [UA 12]."],
  ["12 Main Street", "[12 Main] Street"],
  ["UA 12 Main St, 12 Main St", "[UA 12] Main St, [12 Main St]"],
  ["UA 123 яUA 12 𠮷UA 12 UA 12𠮷 😀UA 12", "UA 123 яUA 12 𠮷UA 12 UA 12𠮷 😀[UA 12]"],
  ["**at 12 Main St now**", "*at *[*12 Main St*]* now*"],
  ["**at 12** Main St", "*at *[*12* Main St]"],
  ["`UA 12` [UA 12](https://a.test) **`UA` 12** UA 12", "UA 12 UA 12 *UA 12* [UA 12]"],
  ["# UA 12\n\n> - UA 12", "[UA 12][UA 12]"],
  ["| UA 12 |\n| - |\n\n```\nUA 12\n```", "UA 12UA 12"],
])("%j is linked as %j", (text, expected) => {
  const { root } = parseMarkdown(text);
  const before = structuredClone(root);
  expect(sketch(linkDetectedRuns(root, RUNS).root)).toBe(expected);
  // The parsed tree is shared through the cache, so linking must build new nodes and leave the old
  // ones as they were.
  expect(root).toEqual(before);
});

test("what gains no link keeps its node", () => {
  const { root } = parseMarkdown("- One\n- `UA 12`\n\n12 Main");
  expect(linkDetectedRuns(root, [address("Elm St")]).root).toBe(root);
  const { root: next, linked } = linkDetectedRuns(root, RUNS);
  // The list does hold "UA 12", but only as code, which is never linked, so it comes back as the
  // same node.
  expect(next.children.map((node, index) => node === root.children[index])).toEqual([true, false]);
  expect(linked).toEqual([address("12 Main")]);
});

test("a run written thousands of times makes a bounded number of links, and no text is lost", () => {
  // That makes 3,500 mentions in 50 paragraphs. The limit holds for the whole text, not for each
  // paragraph.
  const { root } = parseMarkdown(`${"UA 12 ".repeat(70)}\n\n`.repeat(50));
  const { root: next, linked } = linkDetectedRuns(root, RUNS);
  expect(linked).toHaveLength(DETECTED_LINK_LIMIT);
  expect(markdownNodeText(next)).toBe(markdownNodeText(root));
});

test("a run stays one value of its link, whatever it holds", () => {
  // Unescaped, the "&" would start another parameter and the "#" would end the query. The lone
  // surrogate becomes a replacement character, as the encoder throws on it.
  expect(mapsSearchQueryOf(detectedRunLink(address("A&query_place_id=1 #2+\ud800")))).toBe(
    "A&query_place_id=1 #2+\ufffd",
  );
  expect(detectedRunLink({ kind: "flight", text: "UA 12" })).toBe(
    "https://www.google.com/search?q=UA%2012%20flight%20status",
  );
});

test.each([
  ["google", true, "place", "https://www.google.com/maps/search/?api=1&query=A%20%26%20B"],
  ["google", true, "directions", "https://www.google.com/maps/dir/?api=1&destination=A%20%26%20B"],
  ["apple", true, "place", "maps:?q=A%20%26%20B"],
  ["apple", false, "directions", "https://maps.apple.com/?daddr=A%20%26%20B"],
] as const)("%s maps (the app opens: %s) show %s at %s", (app, opensMapsApp, kind, link) => {
  const open = vi.fn();
  // `mapsOpener` needs nothing of the window but `open`. The stub is removed even when the test
  // fails.
  vi.stubGlobal("window", { open });
  onTestFinished(() => void vi.unstubAllGlobals());
  mapsOpener({ getSnapshot: () => app }, opensMapsApp)({ kind, address: "A & B" });
  expect(open.mock.calls).toEqual([[link, "_blank", "noopener,noreferrer"]]);
});

test.each([
  ["1  Loop Rd,\n Cupertino ,  CA", { street: "1 Loop Rd", city: "Cupertino, CA" }],
  ["Pier 7", { street: "Pier 7" }],
])("%j splits into %o", (text, expected) => {
  expect(splitAddress(text)).toEqual(expected);
});

test("a text is read once, until it failed or is the oldest of too many", async () => {
  const { detected } = createTextParseCache();
  // Only the first call is rejected; later ones find the runs.
  const detector = vi.fn(async () => RUNS).mockRejectedValueOnce(new Error("busy"));
  await expect(detected.detect("first", detector)).rejects.toThrow("busy");
  // The failure wasn't kept, so the text is read a second time, and the two simultaneous requests
  // share that reading.
  await Promise.all([detected.detect("first", detector), detected.detect("first", detector)]);
  expect(detector).toHaveBeenCalledTimes(2);

  // Adds 499 texts to "first", which fills the cache to its limit of 500 without dropping any.
  for (let count = 1; count < DETECTED_CACHE_LIMIT; count += 1) await detected.detect(`${count}`, detector);
  expect(detected.peek("first")).toBe(RUNS);
  await detected.detect("one more", detector);
  // Age goes by when a text was added: peeking at "first" just before didn't save it.
  expect([detected.peek("first"), detected.peek("1")]).toEqual([undefined, RUNS]);
});

test("nothing outlives a clearing, not even an answer that was on its way", async () => {
  const { detected, clear } = createTextParseCache();
  await detected.detect("known", async () => RUNS);
  // Not awaited yet, so the clearing falls between the question and its answer.
  const late = detected.detect("late", async () => RUNS);
  clear();
  await late;
  expect([detected.peek("known"), detected.peek("late")]).toEqual([undefined, undefined]);
});
