import type { DevtoolsSession } from "./devtools-connection";
import { DownloadItem } from "./download-item";
import { isAllowed } from "./host-event";
import { toBrowserAddress } from "./page-addresses";
import type { WebContents } from "./web-contents";
import { runScript } from "./web-frame-main";

/** Saves what lies at an address, as if the page had a link for it. */
export async function requestDownload(page: WebContents, session: DevtoolsSession, address: string) {
  const url = toBrowserAddress(address);
  const isForeign = /^https?:/.test(url) && new URL(url).origin !== toBrowserAddress(page.mainFrame.origin);
  // The browser follows a download link to another site instead, unless the answer says that it is a download.
  if (isForeign) {
    awaitAnswerAsDownload(session, () => {
      const item = new DownloadItem(url, new URL(url).pathname.split("/").at(-1) ?? "");
      if (isAllowed(page.session, "will-download", {}, item, page)) item.end("interrupted");
    });
  }
  const link = JSON.stringify({ href: url, download: "" });
  await runScript(session, `Object.assign(document.createElement("a"), ${link}).click()`, true);
}

function awaitAnswerAsDownload(session: DevtoolsSession, onFailure: () => void): void {
  const stop = () => {
    session.off("Fetch.requestPaused", answer);
    session.tell("Fetch.disable");
  };
  const answer: Parameters<typeof session.on<"Fetch.requestPaused">>[1] = (response) => {
    const { requestId, responseStatusCode = 0, responseHeaders = [] } = response;
    if (responseStatusCode >= 300 && responseStatusCode < 400) {
      session.tell("Fetch.continueResponse", { requestId });
    } else if (responseStatusCode >= 200 && responseStatusCode < 300) {
      const others = responseHeaders.filter(({ name }) => !/^content-disposition$/i.test(name));
      session.tell("Fetch.continueResponse", {
        requestId,
        responseCode: responseStatusCode,
        responseHeaders: [...others, { name: "Content-Disposition", value: "attachment" }],
      });
      stop();
    } else {
      // Otherwise the browser puts its error page in the page's place.
      session.tell("Fetch.failRequest", { requestId, errorReason: "Aborted" });
      stop();
      onFailure();
    }
  };
  session.on("Fetch.requestPaused", answer);
  session.tell("Fetch.enable", { patterns: [{ resourceType: "Document", requestStage: "Response" }] });
}
