import type {
  BeforeSendResponse,
  OnBeforeSendHeadersListenerDetails,
  OnCompletedListenerDetails,
  WebRequestFilter,
} from "electron";
import type { DevtoolsSession } from "./devtools-connection";

type Listener = (
  details: OnBeforeSendHeadersListenerDetails,
  send: (response: BeforeSendResponse) => void,
) => void;

let rule: Readonly<{ urls: readonly string[]; listener: Listener }> | undefined;

export const webRequest = {
  onBeforeSendHeaders({ urls }: Pick<WebRequestFilter, "urls">, listener: Listener | null): void {
    rule = listener ? { urls, listener } : undefined;
  },
};

/**
 * Lets the host change the headers of what a frame of another site asks for. The client's own pages stay out of it:
 * the browser would hand over each of their requests too, which makes every page load noticeably slower.
 */
export function changeHeaders(frame: DevtoolsSession): void {
  if (!rule) return;
  const { urls, listener } = rule;
  frame.on("Fetch.requestPaused", ({ requestId, request: { url, method, headers } }) => {
    const details = { url, method, requestHeaders: headers } as unknown as OnBeforeSendHeadersListenerDetails;
    listener(details, ({ requestHeaders = headers }) => {
      const entries = Object.entries(requestHeaders).map(([name, value]) => ({ name, value: String(value) }));
      frame.tell("Fetch.continueRequest", { requestId, headers: entries });
    });
  });
  frame.tell("Fetch.enable", { patterns: urls.map((urlPattern) => ({ urlPattern })) });
}

type AnswerListener = (details: OnCompletedListenerDetails) => void;

/** What the host hears of the requests that the pages of a partition make. */
export class PartitionRequests {
  #tell: AnswerListener | undefined;

  onCompleted(listener: AnswerListener | null): void {
    this.#tell = listener ?? undefined;
  }

  follow(webContentsId: number, page: DevtoolsSession): void {
    const requests = new Map<string, object>();
    page.on("Network.requestWillBeSent", ({ requestId, request: { url, method } }) => {
      requests.set(requestId, { url, method, webContentsId });
    });
    page.on("Network.responseReceived", ({ requestId, response }) => {
      requests.set(requestId, { ...requests.get(requestId), statusCode: response.status });
    });
    page.on("Network.loadingFinished", ({ requestId }) => {
      const details = requests.get(requestId);
      requests.delete(requestId);
      if (details) this.#tell?.(details as OnCompletedListenerDetails);
    });
    page.on("Network.loadingFailed", ({ requestId }) => void requests.delete(requestId));
    page.tell("Network.enable");
  }
}
