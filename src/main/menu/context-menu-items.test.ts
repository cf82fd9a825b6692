/*
 * Checks which items a right-click yields, in which order, and how text from the page is written
 * into labels. `read` lays a few changed fields over `nothing` and `host`, asks `contextMenuItems`
 * for the menu and reduces it to its labels. The last two tests use the items themselves, because
 * they need the raw label or the click handler.
 */
import type { WebContents } from "electron";
import { expect, test, vi } from "vitest";
import { type ContextMenuHost, type ContextMenuTarget, contextMenuItems } from "./context-menu-items";

const nothing: ContextMenuTarget = {
  x: 3,
  y: 4,
  isEditable: false,
  misspelledWord: "",
  dictionarySuggestions: [],
  mediaType: "none",
  srcURL: "",
  linkURL: "",
  linkText: "",
  selectionText: "",
  editFlags: { canCut: true, canCopy: true, canPaste: true, canSelectAll: true },
};

/**
 * An empty object will do, because the page's methods are called only from click handlers, and the
 * one clicked here goes to the host instead.
 */
const page = {} as WebContents;
const host: ContextMenuHost = { platform: "darwin", openLink: () => undefined, copyLink: () => undefined };

/** The menu as a person reads it, a dash for a separator. */
const read = (
  target: Partial<ContextMenuTarget>,
  { allowsMedia = true, ...changed }: Partial<ContextMenuHost> & { allowsMedia?: boolean } = {},
) =>
  contextMenuItems({ ...nothing, ...target }, page, { ...host, ...changed }, allowsMedia).map((item) =>
    item.type === "separator" ? "-" : item.label?.replaceAll("&&", "&"),
  );

const editing = ["Cut", "Copy", "Paste", "-", "Select All"];
const misspelled = { isEditable: true, misspelledWord: "teh", dictionarySuggestions: ["the", "tea"] };
const picture = { mediaType: "image", srcURL: "https://cdn.vesk.example/a.png" } as const;
const link = { linkURL: "https://vesk.example/", linkText: "Vesk" };

test("each right-click offers what it landed on", () => {
  // Even on a Mac, an empty selection leaves nothing to look up or copy.
  expect(read({})).toEqual([]);
  expect(read(misspelled)).toEqual(["the", "tea", "Learn Spelling", "-", ...editing]);
  // A link takes the place of Look Up, though there is a selection on a Mac. Copy comes from the
  // editing group and stays.
  expect(read({ ...link, selectionText: "Vesk" })).toEqual(["Open Link", "Copy Link", "-", "Copy"]);
  expect(read({ ...link, ...picture })).toEqual([
    "Open Link",
    "Copy Link",
    "-",
    "Copy Image",
    "Save Image As…",
  ]);
  // Without media, saving goes but copying the image stays, as that doesn't start a download.
  expect(read({ ...link, ...picture }, { openLink: undefined, allowsMedia: false })).toEqual([
    "Copy Link",
    "-",
    "Copy Image",
  ]);
  // The link's address is ignored here: link items are offered only on plain content and images.
  expect(read({ mediaType: "video", srcURL: "blob:vesk", linkURL: link.linkURL })).toEqual([
    "Save Video As…",
  ]);
  expect(read({ linkURL: "javascript:alert(1)" })).toEqual([]);
  expect(read({ selectionText: "AT&T" }, { platform: "win32" })).toEqual(["Copy"]);
});

test("Look Up names the selection in one line, cut between whole characters", () => {
  const lookUp = (selectionText: string) => read({ selectionText })[0];
  // The ends are trimmed, and the line break with its two spaces becomes one space.
  expect(lookUp(" AT&T\n  Labs ")).toBe("Look Up “AT&T Labs”");
  // Each family is several code points but one character to a reader, so 25 of them just fit.
  expect(lookUp("👩‍👩‍👧".repeat(25))).toBe(`Look Up “${"👩‍👩‍👧".repeat(25)}”`);
  // The 26th character shows that the text is too long. The 25th then gives way to the ellipsis,
  // which leaves 24 and the mark.
  expect(lookUp("👩‍👩‍👧".repeat(30))).toBe(`Look Up “${"👩‍👩‍👧".repeat(24)}…”`);
});

test("an access key never swallows a character of the person's text", () => {
  // Reads the label directly, since `read` turns "&&" back into "&" and would hide the doubling.
  const [item] = contextMenuItems({ ...nothing, selectionText: "R&D" }, page, host, true);
  expect(item?.label).toBe("Look Up “R&&D”");
});

test("a copied link keeps its title", () => {
  const copyLink = vi.fn();
  const items = contextMenuItems({ ...nothing, ...link }, page, { ...host, copyLink }, true);
  // With no media, selection or editable field, the link group is the whole menu and Copy Link its
  // last item.
  items.at(-1)?.click?.({} as never, undefined, {} as never);
  expect(copyLink).toHaveBeenCalledWith({ title: "Vesk", url: "https://vesk.example/" });
});
