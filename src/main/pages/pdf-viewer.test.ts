/*
 * Checks what happens to Escape and to links while a frame inside the page has the focus. A tree
 * of plain objects stands for the frames and an emitter for the page, with both handlers attached
 * to it. What counts is where the focus is: the same key or address is taken over in the viewer
 * and left alone elsewhere.
 */
import { EventEmitter } from "node:events";
import type { WebContents } from "electron";
import { expect, test, vi } from "vitest";
import { DOCUMENT_READER_FRAME } from "@/packages/desktop-contract/document-reader";
import { forwardViewerEscape, openViewerLinks } from "./pdf-viewer";

type Frame = { origin: string; name: string; parent: Frame | null; framesInSubtree: Frame[] };

function frameIn(parent: Frame | null, origin: string, name = ""): Frame {
  const frame: Frame = { origin, name, parent, framesInSubtree: [] };
  // Enters the frame into its own subtree and that of every frame above it, so parents have to be
  // made first. The subtree of embedded ends up as embedded, viewer and viewerContent.
  for (let holder: Frame | null = frame; holder; holder = holder.parent) holder.framesInSubtree.push(frame);
  return frame;
}

const top = frameIn(null, "vesk://app");
const embedded = frameIn(top, "vesk://app");
const viewer = frameIn(embedded, "chrome-extension://viewer");
/**
 * Has the same origin as the page, so its origin alone can't tell it from the page. Its parent,
 * the extension's frame, can.
 */
const viewerContent = frameIn(viewer, "vesk://app");
const player = frameIn(top, "https://player.example");
/**
 * Shares the origin "null" with the form below and differs from it only by name.
 */
const reader = frameIn(top, "null", DOCUMENT_READER_FRAME);
const form = frameIn(top, "null");

function openPage(focusedFrame: Frame | null) {
  const page = Object.assign(new EventEmitter(), {
    focusedFrame,
    mainFrame: { executeJavaScript: vi.fn(async () => undefined) },
  });
  const openLink = vi.fn();
  forwardViewerEscape(page as unknown as WebContents);
  openViewerLinks(page as unknown as WebContents, openLink);

  // Plays one event and tells whether a handler stopped it. The details are given on the event and
  // as a second argument.
  const isWithheld = (name: string, details: object) => {
    const event = { ...details, preventDefault: vi.fn() };
    page.emit(name, event, details);
    return event.preventDefault.mock.calls.length > 0;
  };
  return {
    openLink,
    script: page.mainFrame.executeJavaScript,
    press: (key: string, { type = "keyDown", isAutoRepeat = false, isComposing = false } = {}) =>
      isWithheld("before-input-event", { type, key, isAutoRepeat, isComposing }),
    navigate: (url: string, initiator: Frame | null) => isWithheld("will-navigate", { url, initiator }),
  };
}

test.each([
  ["the viewer", viewerContent],
  ["a document's reader", reader],
])("Escape pressed inside %s reaches the page instead", (_case, focusedFrame) => {
  const { press, script } = openPage(focusedFrame);
  expect(press("Escape")).toBe(true);
  expect(script).toHaveBeenCalledOnce();

  // Other keys, releases, repeats and presses that compose text stay in the frame, and the page's
  // script doesn't run again.
  expect(press("a")).toBe(false);
  expect(press("Escape", { type: "keyUp" })).toBe(false);
  expect(press("Escape", { isAutoRepeat: true })).toBe(false);
  expect(press("Escape", { isComposing: true })).toBe(false);
  expect(script).toHaveBeenCalledOnce();
});

test("a link clicked in the viewer opens as one in a chat", () => {
  // The focus is on the frame around the viewer, not in the viewer's own content, and the link is
  // still taken over.
  const { navigate, openLink } = openPage(embedded);
  expect(navigate("https://example.com/", null)).toBe(true);
  expect(openLink).toHaveBeenCalledExactlyOnceWith("https://example.com/");

  // A navigation that the page's own frame began goes ahead, and so does one without an initiator
  // that stays on the app's scheme. Neither opens a link.
  expect(navigate("https://example.com/", top)).toBe(false);
  expect(navigate("vesk://app/threads/1", null)).toBe(false);
  expect(openLink).toHaveBeenCalledOnce();
});

// The same Escape and the same address as above, so the focus alone makes the difference. No
// focused frame at all must not fail either.
test.each([
  ["the page itself", top],
  ["an embedded player", player],
  ["a form", form],
  ["nothing", null],
])("keys and links stay where they are while %s has the focus", (_case, focusedFrame) => {
  const { press, navigate } = openPage(focusedFrame);
  expect(press("Escape")).toBe(false);
  expect(navigate("https://example.com/", null)).toBe(false);
});
