/*
 * Tests the pure part of shared media: which tabs, rows and status come from a given state, how
 * links are put under months, and which groups two people share. The first cases are boiled down
 * to one line of text each by viewOf, so a table can hold them. The others look at the rows or
 * threads themselves, where order and identity matter.
 */
import { expect, test } from "vitest";
import type { SharedMediaItem, SharedMediaKind } from "@/renderer/chat/model/shared-media";
import type { Thread } from "@/renderer/chat/model/thread";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { groupsInCommon } from "./groups-in-common";
import { buildSharedMediaView, type SharedMediaKindState } from "./shared-media-view";

/**
 * Months count from zero here, so this is in June; the link dates are read the same way.
 */
const OPENED_AT = new Date(2026, 5, 20);

const file = (id: string, mimeType: string) => ({ id, filename: id, mimeType, sizeBytes: 1, url: `/${id}` });
const item = (messageId: string, fields: Partial<SharedMediaItem> = {}): SharedMediaItem => ({
  messageId,
  createdAt: OPENED_AT,
  attachments: [],
  gifs: [],
  ...fields,
});
/**
 * Takes the date from outside, as the headings depend on it.
 */
const link = (messageId: string, createdAt: Date) =>
  item(messageId, { createdAt, link: { url: "https://a.example/" } });

/**
 * Read and found to hold nothing, which is not the same as missing items.
 */
const EMPTY: SharedMediaKindState = {
  items: [],
  failed: false,
  loading: false,
  hasMore: false,
  loadingMore: false,
  moreFailed: false,
};
/**
 * Undefined items mean that nothing has been read yet.
 */
const LOADING = { ...EMPTY, items: undefined, loading: true };
/**
 * No items and a failure, as opposed to moreFailed, where the earlier items are still there.
 */
const FAILED = { ...EMPTY, items: undefined, failed: true };

type Given = Partial<Record<SharedMediaKind, SharedMediaKindState>> &
  Readonly<{ groups?: readonly Thread[] }>;

/** What shows, as "tabs, the selected one marked | row kinds | status". */
function viewOf(given: Given, page: Partial<Parameters<typeof buildSharedMediaView>[1]> = {}): string {
  // Kinds that a case doesn't mention are empty, so it names only what matters to it.
  const media = { media: EMPTY, files: EMPTY, links: EMPTY, groups: [], ...given };
  const { tabs, selected, rows, status } = buildSharedMediaView(media, {
    chosen: undefined,
    openedAt: OPENED_AT,
    hasShown: false,
    ...page,
  });
  // The brackets mark the selected tab, so "media [files] groups | file | " reads as three tabs
  // with files selected, one file row and no status.
  const shownTabs = tabs.map((tab) => (tab === selected ? `[${tab}]` : tab));
  return [shownTabs, rows.map(({ kind }) => kind), [status ?? ""]].map((part) => part.join(" ")).join(" | ");
}

const files = { ...EMPTY, items: [item("m1", { attachments: [file("a.txt", "text/plain")] })] };
/**
 * One message with three things, which become three rows in that order. The second file's type
 * names no video, yet it is expected as a video row: under media, what isn't a picture is drawn as
 * one.
 */
const media = {
  ...EMPTY,
  items: [
    item("m1", {
      attachments: [file("a.png", "image/png"), file("b.bin", "application/octet-stream")],
      gifs: [{ provider: "klipy", id: "g", width: 1, height: 1 }],
    }),
  ],
};
const groups = [sampleThread("Climbing")];

// Each case gives its name, the state of the kinds, the state of the page and the expected line. A
// line of bars alone means that the page shows nothing yet or has nothing to show.
test.each([
  ["waits for all kinds", { media, files: LOADING }, {}, " |  | "],
  [
    "no longer waits once something has shown",
    { media, files: LOADING },
    { hasShown: true },
    "[media] | image video gif | ",
  ],
  ["waits for an empty kind that is read again", { media, files: { ...EMPTY, loading: true } }, {}, " |  | "],
  ["has no tab for a kind that failed beside others", { media: FAILED, files }, {}, "[files] | file | "],
  ["fails whole", { media: FAILED }, {}, " |  | failed"],
  ["says that it tries again", { media: { ...FAILED, loading: true } }, {}, " |  | loading"],
  ["has nothing to say of an empty chat", {}, {}, " |  | "],
  ["shows groups alone", { groups }, {}, "[groups] | group | "],
  [
    "keeps to the chosen tab",
    { media, files, groups },
    { chosen: "files" },
    "media [files] groups | file | ",
  ],
  [
    "shows the first tab while the chosen one is empty",
    { media },
    { chosen: "files" },
    "[media] | image video gif | ",
  ],
  [
    "says that more is coming",
    { files: { ...files, loadingMore: true } },
    {},
    "[files] | file | loadingMore",
  ],
  [
    "says that more didn't come",
    { files: { ...files, moreFailed: true } },
    {},
    "[files] | file | moreFailed",
  ],
] satisfies [string, Given, Parameters<typeof viewOf>[1], string][])("%s", (_, given, page, expected) => {
  // The whole line is compared, so a stray tab or status fails a case as well.
  expect(viewOf(given, page)).toBe(expected);
});

// The items run from the latest to the earliest. One is listed twice, and two lie at the very end
// and the very start of the same month.
test("links stand under their months, but for the present one, and only other years are named", () => {
  const items = [
    link("m4", new Date(2026, 5, 2)),
    link("m3", new Date(2026, 2, 31, 23, 59)),
    link("m3", new Date(2026, 2, 31, 23, 59)),
    link("m2", new Date(2026, 2, 1)),
    link("m1", new Date(2025, 11, 9)),
  ];
  // Builds from the same items each time, so that two results can be compared object by object.
  const build = () =>
    buildSharedMediaView(
      { media: EMPTY, files: EMPTY, links: { ...EMPTY, items }, groups: [] },
      { chosen: "links", openedAt: OPENED_AT, hasShown: true },
    ).rows;
  // A heading becomes its month counted from 1, and a link the part of its key before the colon,
  // which is the message's id.
  const texts = build().map((row) =>
    row.kind === "month"
      ? `${row.month.getMonth() + 1}${row.showsYear ? " with its year" : ""}`
      : row.key.split(":")[0],
  );
  // m4 is from the month of opening and gets no heading. The repeated m3 gives one row, and m2
  // shares its heading of March. Only m1 is from another year, so only its heading names the year.
  expect(texts).toEqual(["m4", "3", "m3", "m2", "12 with its year", "m1"]);
  // Drawn rows are compared by their identity.
  expect(build().every((row, index) => row === build()[index])).toBe(true);
});

test("the groups in common are those with both people, the latest first, and never a call’s", () => {
  // Holds a third person too, since a group counts when both are in it, whoever else is.
  const both = { participantIds: ["me", "ann", "ben"] };
  // Given with the quiet group first, so the expected order can't come from the input. That one is
  // dated only by its creation, which then counts as its activity.
  const threads = [
    sampleThread("Quiet", { ...both, createdAt: new Date(2026, 1, 1) }),
    sampleThread("Busy", { ...both, lastMessageAt: new Date(2026, 4, 1) }),
    sampleThread("A call", { ...both, callOnly: true }),
    sampleThread("Without Ann", { participantIds: ["me", "ben"] }),
    sampleThread("Direct", { participantIds: ["me", "ann"], kind: "direct" }),
  ];
  // Varies only the kind of the chat whose details are open; the threads and people stay the same.
  const inCommon = (kind: Thread["kind"]) =>
    groupsInCommon({ kind, participantIds: ["me", "ann"] }, threads, "me").map(({ title }) => title);
  expect(inCommon("direct")).toEqual(["Busy", "Quiet"]);
  // The same two people are in this chat, but only a direct one has groups in common.
  expect(inCommon("private")).toEqual([]);
});
