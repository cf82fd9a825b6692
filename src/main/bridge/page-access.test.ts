import type { BrowserWindow, WebContents, WebFrameMain } from "electron";
import { expect, test, vi } from "vitest";
import { createPageAccess } from "./page-access";

/** A window's page as far as access looks at it. */
function createPage(url = "vesk://app/") {
  const page = {
    mainFrame: { url },
    isDestroyed: vi.fn(() => false),
    send: vi.fn(),
  };
  return page as typeof page & WebContents;
}

const windowOf = (page: WebContents) => ({ webContents: page, isDestroyed: () => false }) as BrowserWindow;
const requestFrom = (page: WebContents, senderFrame: WebFrameMain | null = page.mainFrame) => ({
  sender: page,
  senderFrame,
});

function createPages() {
  const main = createPage();
  const capture = createPage("vesk://app/capture");
  const popout = createPage("vesk://app/popout/thread/app");
  const access = createPageAccess({
    entry: "vesk://app/",
    mainWindow: { window: () => windowOf(main) },
    capture: { window: () => windowOf(capture) },
    appWindows: { pages: () => [popout] },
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
  const strangers = [
    requestFrom(main, { url: "vesk://app/" } as WebFrameMain),
    requestFrom(main, null),
    requestFrom(createPage()),
  ];
  for (const request of strangers) {
    expect(access.windowKind(request)).toBeUndefined();
    expect(access.isAllowed(request, "session")).toBe(false);
  }
});

test("A page that left the client loses its say, and so does one that is gone", () => {
  const { main, popout, access } = createPages();
  Object.assign(main.mainFrame, { url: "https://vesk.example/" });
  popout.isDestroyed.mockReturnValue(true);
  expect(access.windowKind(requestFrom(main))).toBeUndefined();
  expect(access.windowKind(requestFrom(popout))).toBeUndefined();
});

test("The session's pages hear of a change, whichever of them there are", () => {
  const { main, capture, popout, access } = createPages();
  popout.isDestroyed.mockReturnValue(true);
  access.sendToSessionPages("onSleepChanged", true);
  expect(main.send.mock.calls).toEqual([["duvo:sleep-changed", true]]);
  expect(capture.send).toHaveBeenCalledOnce();
  expect(popout.send).not.toHaveBeenCalled();

  const alone = createPageAccess({
    entry: "vesk://app/",
    mainWindow: { window: () => undefined },
    capabilities: new Set(),
  });
  expect(() => alone.sendToSessionPages("onSleepChanged", false)).not.toThrow();
});
