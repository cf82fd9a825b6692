/*
 * Sends made-up navigation events through an emitter in place of a page, and checks that only the
 * main frame is held to the accepted addresses.
 */
import { EventEmitter } from "node:events";
import type { WebContents } from "electron";
import { expect, test, vi } from "vitest";
import { confineNavigation } from "./confine-navigation";

test.each([
  ["goes", "will-navigate", "vesk://app/threads/1", true, false],
  ["doesn't go", "will-navigate", "https://vesk.example/", true, true],
  ["isn't sent", "will-redirect", "https://vesk.example/", true, true],
  ["lets a player inside it be sent", "will-redirect", "https://open.spotify.com/embed/1", false, false],
])("A page %s (%s to %s)", (_case, event, url, isMainFrame, isRefused) => {
  const page = new EventEmitter();
  // Both events share one rule, so the last row passes for its frame alone: its address isn't
  // accepted either.
  confineNavigation(page as WebContents, (target) => target.startsWith("vesk://app/"));
  const preventDefault = vi.fn();
  page.emit(event, { url, isMainFrame, preventDefault });
  expect(preventDefault).toHaveBeenCalledTimes(isRefused ? 1 : 0);
});
