import type { EventEmitter } from "node:events";
import type { DevtoolsSession } from "./devtools-connection";
import { holdDocumentRequests } from "./held-requests";
import { hostEvent, isAllowed } from "./host-event";
import { toBrowserAddress, toHostAddress } from "./page-addresses";
import type { PageFrames } from "./web-frame-main";

type Needs = Readonly<{
  session: DevtoolsSession;
  page: EventEmitter;
  frames: PageFrames;
  mainFrameId: string;
  /** Whether nothing may be asked for before the host has decided, as with pages that others have written. */
  holdsRequests: boolean;
}>;

export type PageDocuments = Readonly<{
  /** Resolves when the document and all that it names have loaded. */
  load(address: string): Promise<void>;
  isLoading(): boolean;
  /** The page asks to go to another origin. */
  leave(address: string): void;
  /** Leaves nothing to go back to from the present document. */
  clearHistory(): void;
}>;

/** The runtime reports failed loads by the numbers of its network stack. */
const ERROR_CODES: Readonly<Record<string, number>> = {
  ERR_FAILED: -2,
  ERR_ABORTED: -3,
  ERR_TIMED_OUT: -7,
  ERR_CONNECTION_CLOSED: -100,
  ERR_CONNECTION_RESET: -101,
  ERR_CONNECTION_REFUSED: -102,
  ERR_NAME_NOT_RESOLVED: -105,
  ERR_INTERNET_DISCONNECTED: -106,
  ERR_ADDRESS_UNREACHABLE: -109,
  ERR_INVALID_URL: -300,
  ERR_UNKNOWN_URL_SCHEME: -301,
  ERR_EMPTY_RESPONSE: -324,
};

/** Reports the documents that come and go in a page, as the host's events. */
export function followDocuments({ session, page, frames, mainFrameId, holdsRequests }: Needs): PageDocuments {
  let isLoading = false;
  /** Before that there is only the blank page that every window starts with. */
  let hasDocument = false;
  /** The blank page is the stand-in's own, and Back must not find it. */
  let mustClearHistory = true;
  /** The document whose load has finished last. */
  let loaded = "";
  /** Where the page itself asked to go, until it goes there. */
  let asked = "";
  let failed = "";

  const detailsOf = (frameId: string, url: string, isSameDocument: boolean) => {
    const frame = frames.find(frameId) ?? null;
    return {
      url: toHostAddress(url),
      isSameDocument,
      isMainFrame: frameId === mainFrameId,
      frame,
      initiator: asked === url ? frame : null,
    };
  };

  const held = holdsRequests
    ? holdDocumentRequests(session, mainFrameId, (event, frameId, url) =>
        isAllowed(page, event, detailsOf(frameId, url, false)),
      )
    : undefined;

  session.on("Page.frameRequestedNavigation", ({ frameId, url, disposition }) => {
    if (frameId !== mainFrameId || disposition !== "currentTab") return;
    asked = url;
    if (held) return;
    if (!isAllowed(page, "will-navigate", detailsOf(frameId, url, false))) session.tell("Page.stopLoading");
  });
  session.on("Page.frameStartedNavigating", ({ frameId, url, navigationType }) => {
    const isSameDocument = /sameDocument/i.test(navigationType);
    page.emit("did-start-navigation", hostEvent(detailsOf(frameId, url, isSameDocument)));
    if (frameId !== mainFrameId) return;
    asked = "";
    failed = "";
  });
  session.on("Page.frameStartedLoading", ({ frameId }) => {
    if (frameId !== mainFrameId) return;
    isLoading = true;
    page.emit("did-start-loading");
  });
  session.on("Page.frameStoppedLoading", ({ frameId }) => {
    if (frameId !== mainFrameId) return;
    isLoading = false;
    page.emit("did-stop-loading");
  });
  session.on("Page.frameNavigated", ({ frame }) => {
    if (frame.id !== mainFrameId) return;
    hasDocument = true;
    const unreachable = frame.unreachableUrl && toHostAddress(frame.unreachableUrl);
    if (!unreachable) page.emit("did-navigate", hostEvent({}), frames.main.url, 200, "OK");
    else if (unreachable !== failed) reportFailure("ERR_FAILED", unreachable);
  });
  session.on("Page.navigatedWithinDocument", ({ frameId, url }) => {
    page.emit("did-navigate-in-page", hostEvent({}), toHostAddress(url), frameId === mainFrameId);
  });
  session.on("Page.domContentEventFired", () => {
    if (hasDocument) page.emit("dom-ready", hostEvent({}));
  });
  session.on("Page.lifecycleEvent", ({ frameId, loaderId, name }) => {
    if (frameId !== mainFrameId || !hasDocument) return;
    if (name === "firstPaint") page.emit("first-paint");
    if (name !== "load") return;
    if (mustClearHistory) session.tell("Page.resetNavigationHistory");
    mustClearHistory = false;
    loaded = loaderId;
    page.emit("did-finish-load");
  });

  function reportFailure(name: string, address: string): Error {
    failed = address;
    const code = ERROR_CODES[name] ?? -2;
    page.emit("did-fail-load", hostEvent({}), code, name, address, true);
    return Object.assign(new Error(`${name} (${code}) loading '${address}'`), { code: name, errno: code });
  }

  return {
    isLoading: () => isLoading,
    clearHistory() {
      // The browser refuses to before the document has loaded.
      if (isLoading) mustClearHistory = true;
      else session.tell("Page.resetNavigationHistory");
    },
    leave(address) {
      const url = toBrowserAddress(address);
      asked = url;
      if (isAllowed(page, "will-navigate", detailsOf(mainFrameId, url, false))) {
        held?.expect();
        session.tell("Page.navigate", { url, referrer: toBrowserAddress(frames.main.url) });
      }
    },
    async load(address) {
      held?.expect();
      const { loaderId, errorText } = await session.send("Page.navigate", { url: toBrowserAddress(address) });
      if (errorText) throw reportFailure(errorText.replace(/^net::/, ""), address);
      if (!loaderId || loaded === loaderId) return;
      await new Promise<void>((resolve) => {
        page.once("did-finish-load", resolve);
        session.once("close", () => resolve());
      });
    },
  };
}
