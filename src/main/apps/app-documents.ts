import { createLogger } from "@/packages/log/logger";
import { type HostedAppView, isCurrent } from "./hosted-app-view";
import { handToken, unveil, VEIL_CSS, waitReady, waitSettled } from "./page-scripts";

type Needs = Readonly<{
  place(record: HostedAppView): void;
  setState(record: HostedAppView, state: HostedAppView["state"]): void;
  /** Hears the document's e-mails. Settles once the document can ask for them. */
  listen(record: HostedAppView, document: number): Promise<void>;
}>;

type AppDocuments = Readonly<{
  /** Leads every document that the view loads from its first byte to the moment at which it shows. */
  follow(record: HostedAppView): void;
  /** Hands the view's credential to its document, once that can take it. */
  deliver(record: HostedAppView): Promise<void>;
}>;

const log = createLogger("apps");

const ABORTED = -3;

export function createAppDocuments({ place, setState, listen }: Needs): AppDocuments {
  function begin(record: HostedAppView, url: string): void {
    const { contents, timing } = record;
    const document = ++record.document;
    record.isDomReady = false;
    record.activatedAt = 0;
    record.review = undefined;
    record.typedText = "none";
    timing.committedAt ??= Date.now();
    // Nothing leads back to the empty page of the spare view, or to the app's earlier version.
    if (document === 1 || url === record.url) contents.navigationHistory.clear();

    record.isVeiling = true;
    place(record);
    record.veil = contents.insertCSS(VEIL_CSS, { cssOrigin: "author" }).catch((error: unknown) => {
      if (isCurrent(record, document)) log.warning("An app's page shows while it loads", { error });
      return undefined;
    });
    void record.veil.then(() => {
      if (!isCurrent(record, document)) return;
      record.isVeiling = false;
      place(record);
    });
    setState(record, "loading");
  }

  async function deliver(record: HostedAppView): Promise<void> {
    const { contents, document, token } = record;
    if (!record.isDomReady || token === undefined) return;
    // One that is still on its way must not come after the one that renews it.
    const current = () => isCurrent(record, document) && record.token === token;
    if (await handToken(contents, token, current)) await reveal(record, document);
    else if (current()) setState(record, "failed");
  }

  async function reveal(record: HostedAppView, document: number): Promise<void> {
    const { contents, timing } = record;
    // Credentials that follow each other closely lead here more than once for one document.
    const isStill = (state: HostedAppView["state"]) => isCurrent(record, document) && record.state === state;

    if (!isStill("loading")) return;
    const isReady = await waitReady(contents);
    if (!isStill("loading")) return;
    if (!isReady) {
      setState(record, "failed");
      return;
    }
    timing.readyAt ??= Date.now();
    setState(record, "revealing");

    await waitSettled(contents);
    const veilKey = await record.veil;
    if (!isStill("revealing")) return;
    const canShow = await unveil(contents, veilKey, () => isStill("revealing"));
    // Its first picture must not be one from under the veil.
    if (canShow && record.offscreen) await waitSettled(contents);
    if (!isStill("revealing")) return;
    if (!canShow) {
      setState(record, "failed");
      return;
    }
    const isFirst = timing.revealedAt === undefined;
    timing.revealedAt ??= Date.now();
    setState(record, "ready");
    if (isFirst) logTiming(record);
  }

  return {
    follow(record) {
      const { contents } = record;
      contents.on("did-navigate", (_event, url) => {
        // The spare view may have been taken before its empty page was there.
        if (url !== "about:blank") begin(record, url);
      });
      contents.on("dom-ready", async () => {
        const { document } = record;
        // The engine's own page about a load that failed is none of the app's.
        if (document === 0 || record.state === "failed") return;
        await listen(record, document);
        if (!isCurrent(record, document)) return;
        record.isDomReady = true;
        await deliver(record);
      });
      contents.on("did-fail-load", (_event, code, description, _url, isMainFrame) => {
        if (!isMainFrame || code === ABORTED) return;
        log.warning("An app's page did not load", { metadata: { code, description } });
        setState(record, "failed");
      });
    },
    deliver,
  };
}

function logTiming({ timing }: HostedAppView): void {
  const { openedAt, isWarm, committedAt, shownAt, readyAt, revealedAt } = timing;
  const since = (time: number | undefined) => time && time - openedAt;
  log.info("An app's page showed", {
    metadata: {
      warm: isWarm,
      committed: since(committedAt),
      shown: since(shownAt),
      ready: since(readyAt),
      revealed: since(revealedAt),
    },
  });
}
