import type { AppViewBox, AppViewState } from "@/packages/desktop-contract/apps";
import { createLogger } from "@/packages/log/logger";
import type { AppPrincipal } from "@/renderer/apps/records/app-record";
import { backOffMs } from "@/renderer/platform/api/retries";
import { delay, onAbort } from "@/renderer/platform/async/abort";
import { waitUntil } from "@/renderer/platform/async/wait-until";
import type { AppViews, EmailReview, EmailReviewAnswer } from "@/renderer/platform/host/app-views";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { createEmitter } from "@/renderer/platform/state/emitter";

const log = createLogger("apps");

const MAX_FRAME_OPENS = 3;
/** Longer than the host gives an app that boots late and then takes all its time to get ready. */
const SLOW_OPEN_MS = 40_000;
const APP_TOKEN_MARGIN_MS = 2 * 60_000;
const MIN_RENEW_DELAY_MS = 5000;

export type AppFrameState = AppViewState["state"];

/** An app that runs in views of the host, one after the other if need be. */
export type AppFrame = Readonly<{
  /** "failed" only once it has given up for good. */
  getState(): AppFrameState;
  /** A widget's latest picture. */
  getImage(): string | undefined;
  getEmailReview(): EmailReview | undefined;
  /** The app has changed, and what the person has done in its earlier version keeps that open. */
  isOutdated(): boolean;
  /** To the app's new version, as soon as that takes nothing from the person, or at once if they want it. */
  update(frameUrl: string, isWanted?: boolean): void;
  answerEmailReview(requestId: string, answer: EmailReviewAnswer): void;
  subscribe(listener: () => void): () => void;
  /** No box hides it. One that isn't shown waits out of sight. */
  place(box: AppViewBox | undefined, shown: boolean): void;
  /** Hands the app the keys. */
  focus(): void;
  /** A still picture, as long as it is ready and shown. */
  capture?(): Promise<Blob | undefined>;
}>;

export type AppFrameNeeds = Readonly<{
  appId: string;
  frameUrl: string;
  host: AppViews;
  principal(appId: string, signal: AbortSignal): Promise<AppPrincipal>;
  /** Ends the frame. */
  signal: AbortSignal;
  /** Draws the app's widget into pictures instead of showing the app. */
  widget?: boolean;
}>;

/** Opens an app, keeps its credential valid, and opens it again when its view fails or takes too long. */
export function createAppFrame(needs: AppFrameNeeds): AppFrame {
  const { appId, host, principal, signal, widget = false } = needs;
  const { subscribe, emit } = createEmitter();
  const life = new AbortController();
  let { frameUrl } = needs;
  let opens = 0;
  let hasFailed = false;
  let token: string | undefined;
  let placement: Readonly<{ box: AppViewBox | undefined; shown: boolean }> | undefined;
  let slowOpening: ReturnType<typeof setTimeout> | undefined;
  let unsubscribe = () => {};
  let view = open();
  onAbort(signal, close);
  keepCredential().catch((error: unknown) => {
    if (life.signal.aborted) return;
    log.error("The app's credential could not be issued", { error });
    fail();
  });

  return {
    getState() {
      if (hasFailed) return "failed";
      const state = view.getState();
      return state === "failed" ? "loading" : state;
    },
    getImage: () => (life.signal.aborted ? undefined : view.getImage()),
    getEmailReview: () => (life.signal.aborted ? undefined : view.getEmailReview()),
    isOutdated: () => !life.signal.aborted && view.isOutdated(),
    update(latest, isWanted = false) {
      if (life.signal.aborted || (latest === frameUrl && !isWanted)) return;
      frameUrl = latest;
      view.update(latest);
    },
    answerEmailReview: (requestId, answer) => view.answerEmailReview(requestId, answer),
    subscribe,
    place(box, shown) {
      if (life.signal.aborted) return;
      const wasShown = isShown();
      placement = { box, shown };
      view.place(box, shown);
      if (isShown() !== wasShown) check();
    },
    focus() {
      if (life.signal.aborted || !placement?.box) return;
      view.place({ ...placement.box, takesKeys: true }, placement.shown);
    },
    capture:
      view.capture &&
      (async () => (life.signal.aborted || view.getState() !== "ready" ? undefined : await view.capture?.())),
  };

  function open() {
    opens += 1;
    const opened = host.open(appId, frameUrl, widget);
    unsubscribe = opened.subscribe(() => {
      check();
      // A failure has been told already, as what became of it.
      if (opened.getState() !== "failed") emit();
    });
    return opened;
  }

  function isShown(): boolean {
    return Boolean(placement?.box && placement.shown);
  }

  function check(): void {
    clearTimeout(slowOpening);
    const state = view.getState();
    if (state === "failed") reopen();
    else if (state === "loading" && isShown()) slowOpening = setTimeout(reopen, SLOW_OPEN_MS);
  }

  function reopen(): void {
    if (life.signal.aborted) return;
    if (opens === MAX_FRAME_OPENS) {
      fail();
      return;
    }
    unsubscribe();
    view.close();
    view = open();
    if (token) view.setToken(token);
    if (placement) view.place(placement.box, placement.shown);
    check();
    emit();
  }

  function fail(): void {
    hasFailed = true;
    close();
    emit();
  }

  function close(): void {
    if (life.signal.aborted) return;
    life.abort();
    clearTimeout(slowOpening);
    unsubscribe();
    view.close();
  }

  async function keepCredential(): Promise<void> {
    let credential = await principal(appId, life.signal);
    while (!life.signal.aborted) {
      token = credential.token;
      view.setToken(token);
      const expiry = localTimeOf(credential.expiresAt.getTime());
      await waitUntil(Math.max(expiry - APP_TOKEN_MARGIN_MS, Date.now() + MIN_RENEW_DELAY_MS), life.signal);
      credential = await renew();
    }
  }

  /** Tries for as long as a credential usually still holds by then, also after a sleep in which it has ended. */
  async function renew(): Promise<AppPrincipal> {
    const until = Date.now() + APP_TOKEN_MARGIN_MS;
    for (let failures = 1; ; failures += 1) {
      try {
        return await principal(appId, life.signal);
      } catch (error) {
        const pause = backOffMs(failures);
        if (Date.now() + pause >= until) throw error;
        await delay(pause, life.signal);
      }
    }
  }
}
