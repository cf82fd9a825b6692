/*
 * Checks how a request is matched to one of the client's windows, and which pages an event
 * reaches. createPages hands three played windows to createPageAccess through functions, so a test
 * can destroy a window or change its address afterwards and see the next answer change.
 */
import type { WebFrameMain } from "electron";
import { expect, test } from "vitest";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createPageAccess } from "./page-access";

const openWindow = (url: string) => new PlayedWindow({}, { mainFrame: { url } });
/**
 * The check compares frames by identity, so the default is the page's own main frame object. A
 * null passed on purpose stays null, since a default replaces only undefined.
 */
const requestFrom = ({ webContents }: PlayedWindow, senderFrame: object | null = webContents.mainFrame) => ({
  sender: webContents.asHost(),
  senderFrame: senderFrame as WebFrameMain | null,
});

function createPages() {
  const main = openWindow("vesk://app/");
  const capture = openWindow("vesk://app/capture");
  const popout = openWindow("vesk://app/popout/thread/app");
  const access = createPageAccess({
    entry: "vesk://app/",
    mainWindow: { window: () => main.asHost() },
    capture: { window: () => capture.asHost() },
    appWindows: { pages: () => [popout.webContents.asHost()] },
    capabilities: new Set(["share"]),
  });
  return { main, capture, popout, access };
}

test("Each of the client's own pages is told by its window", () => {
  const { main, capture, popout, access } = createPages();
  expect([main, capture, popout].map((page) => access.windowKind(requestFrom(page)))).toEqual([
    "main",
    "capture",
    "popout",
  ]);
  expect([main, capture, popout].map((page) => access.isAuthorized(requestFrom(page)))).toEqual([
    true,
    false,
    false,
  ]);
  expect(access.isAllowed(requestFrom(popout), "appHost")).toBe(true);
  expect(access.isAllowed(requestFrom(popout), "main")).toBe(false);
});

test("Nothing else in or beside a page has a say", () => {
  const { main, access } = createPages();
  // In turn: a frame with the right address that isn't the page's main frame object, a request
  // without a frame, and a window at the entry address that createPageAccess was never given.
  const strangers = [
    requestFrom(main, { url: "vesk://app/" }),
    requestFrom(main, null),
    requestFrom(openWindow("vesk://app/")),
  ];
  for (const request of strangers) {
    expect(access.windowKind(request)).toBeUndefined();
    expect(access.isAllowed(request, "session")).toBe(false);
  }
});

test("A page that left the client loses its say, and so does one that is gone", () => {
  const { main, popout, access } = createPages();
  Object.assign(main.webContents.mainFrame, { url: "https://vesk.example/" });
  popout.destroy();
  expect(access.windowKind(requestFrom(main))).toBeUndefined();
  expect(access.windowKind(requestFrom(popout))).toBeUndefined();
});

test("The session's pages hear of a change, whichever of them there are", () => {
  const { main, capture, popout, access } = createPages();
  popout.destroy();
  access.sendToSessionPages("onSleepChanged", true);
  const heard = [["duvo:sleep-changed", true]];
  // The destroyed popout is still in the list that pages() returns. It hears nothing because
  // sendEvent passes over destroyed pages.
  expect([main, capture, popout].map(({ webContents }) => webContents.sent)).toEqual([heard, heard, []]);

  // With capture and appWindows left out and no main window, the loop meets only undefined pages.
  const alone = createPageAccess({
    entry: "vesk://app/",
    mainWindow: { window: () => undefined },
    capabilities: new Set(),
  });
  expect(() => alone.sendToSessionPages("onSleepChanged", false)).not.toThrow();
});
