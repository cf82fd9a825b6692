import type { DevtoolsSession } from "./devtools-connection";

type Decide = (event: "will-navigate" | "will-redirect", frameId: string, url: string) => boolean;

export type HeldRequests = Readonly<{
  /** The host itself sends the page somewhere, which it needn't be asked about. */
  expect(): void;
}>;

/** Lets a page ask for a document only once the host has agreed, and the same for every address it is redirected to. */
export function holdDocumentRequests(
  session: DevtoolsSession,
  mainFrameId: string,
  decide: Decide,
): HeldRequests {
  let isExpected = false;
  session.on("Fetch.requestPaused", ({ requestId, redirectedRequestId, frameId, request }) => {
    const { url, urlFragment = "" } = request;
    const asksHost = redirectedRequestId || (frameId === mainFrameId && !isExpected);
    if (frameId === mainFrameId) isExpected = false;
    const event = redirectedRequestId ? "will-redirect" : "will-navigate";
    if (!asksHost || decide(event, frameId, url + urlFragment)) {
      session.tell("Fetch.continueRequest", { requestId });
    } else session.tell("Fetch.failRequest", { requestId, errorReason: "Aborted" });
  });
  // A worker of the page's own may have answered in the network's place.
  session.on("Page.frameNavigated", ({ frame }) => {
    if (frame.id === mainFrameId) isExpected = false;
  });
  session.tell("Fetch.enable", { patterns: [{ resourceType: "Document" }] });
  return {
    expect() {
      isExpected = true;
    },
  };
}
