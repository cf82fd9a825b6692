/*
 * Polls each app's page for the requests that its relay has gathered, hands an accepted one to the
 * page that owns the view, and carries the outcome back. `listen` installs the relay and starts
 * one loop for a document; each request it takes is refused, ignored or stored as the record's
 * `review`. While any record has a review, further requests are refused as busy. An answer, the
 * end of the owner or the discovery that it has died clears the review. The document's number
 * stops the loop and drops the reply once another document has come.
 */
import type { WebContents } from "electron";
import * as z from "zod/mini";
import type { AppViewEmailAnswer, AppViewEmailReview } from "@/packages/desktop-contract/apps";
import { textSchema } from "@/packages/desktop-contract/value-schemas";
import { createLogger } from "@/packages/log/logger";
import { parseJson } from "@/src/main/files/parse-json";
import { runInPage } from "@/src/main/pages/run-in-page";
import { answerScript, INSTALL_RELAY, MAX_REVIEW_CHARS, RELAY_WAIT_MS, TAKE_REQUEST } from "./email-relay";
import { type HostedAppView, isAlive, isCurrent, isInSight, type PendingReview } from "./hosted-app-view";
import { sleep, TOKEN_CALL_MS } from "./page-scripts";

export type EmailReviews = Readonly<{
  /** Hears the document's requests from now on. Settles once the document can make them. */
  listen(record: HostedAppView, document: number): Promise<void>;
  /**
   * Does nothing unless the view, the request and the owner all match a pending review, so a late
   * or repeated answer is harmless.
   */
  answer(viewId: string, requestId: string, answer: AppViewEmailAnswer, owner: WebContents): void;
  /** The page has gone, and with it what the person did with the e-mail that it showed. */
  endShownBy(owner: WebContents): void;
}>;

type Needs = Readonly<{
  onEmailReview(owner: WebContents, review: AppViewEmailReview): void;
  /** Open and kept. */
  everyView(): readonly HostedAppView[];
  isOpen(record: HostedAppView): boolean;
}>;

const log = createLogger("apps");

/**
 * The short pause follows a question that ended with null, when no request came in time. Any other
 * result that isn't text, such as false for a missing relay, waits for the longer one.
 */
const POLL_PAUSE_MS = 40;
const RELAY_RETRY_MS = 1000;

const OUTCOME_UNKNOWN: AppViewEmailAnswer = {
  status: "failed",
  error_code: "write_outcome_unknown",
  error_message: "The email review closed before a result arrived. Check Gmail before trying again.",
};

const requestSchema = z.object({
  v: z.literal(1),
  type: z.literal("email.write.review"),
  payload: z.object({
    appId: textSchema(1, 128),
    request_id: textSchema(1, 256),
    confirmation_token: textSchema(1, 1_000_000),
  }),
});

/**
 * Passes the e-mails that apps want to send to the pages that show them, where the person sends or cancels. There
 * is one at a time, and only an app that the person sees may ask.
 */
export function createEmailReviews({ onEmailReview, everyView, isOpen }: Needs): EmailReviews {
  async function poll(record: HostedAppView, document: number): Promise<void> {
    while (isCurrent(record, document)) {
      // The page ends its own wait after 60 seconds and the host gives up after 61, so an idle
      // page can still answer with null.
      const text = await runInPage(record.contents, TAKE_REQUEST, RELAY_WAIT_MS + TOKEN_CALL_MS);
      // The document may have changed during the long wait, and a request from the earlier one
      // must not open a review.
      if (!isCurrent(record, document)) return;
      if (typeof text === "string") receive(record, document, text);
      else await sleep(text === null ? POLL_PAUSE_MS : RELAY_RETRY_MS);
    }
  }

  function receive(record: HostedAppView, document: number, text: string): void {
    // The length is checked before parsing. Text that is too long becomes undefined, which the
    // schema rejects.
    const request = requestSchema.safeParse(text.length <= MAX_REVIEW_CHARS ? parseJson(text) : undefined);
    // An app may ask only under its own id. Such a request gets a log entry and no answer.
    if (!request.success || request.data.payload.appId !== record.appId) {
      log.warning("Ignored an email review an app's page asked for");
      return;
    }
    const { request_id: requestId, confirmation_token: confirmationToken } = request.data.payload;
    const cancel = (reason: "review_busy" | "confirmation_unavailable") =>
      reply(record, document, requestId, { status: "cancelled", reason });

    // Has to come before the check for a pending review, or one whose owner has crashed would
    // block the requests of every app.
    endReviews((owner) => !isAlive(owner));
    if (everyView().some(({ review }) => review)) {
      cancel("review_busy");
      return;
    }
    const { viewId, owner } = record;
    if (!owner || !isOpen(record) || !isOnScreen(record)) {
      cancel("confirmation_unavailable");
      return;
    }
    // Stored before the owner hears of it, so that even an immediate answer finds the review.
    record.review = { viewId, requestId, document, owner };
    // The person has just used the app, and answers in the page.
    owner.focus();
    onEmailReview(owner, { viewId, requestId, confirmationToken });
  }

  // Goes through the kept views too, as a view may have been closed while its review was pending.
  function endReviews(isGone: (owner: WebContents) => boolean): void {
    for (const record of everyView()) {
      if (record.review && isGone(record.review.owner)) end(record, record.review, OUTCOME_UNKNOWN);
    }
  }

  return {
    async listen(record, document) {
      const isInstalled = (await runInPage(record.contents, INSTALL_RELAY, TOKEN_CALL_MS)) === true;
      // Not awaited, as the loop lasts as long as the document and `listen` has to settle once the
      // relay is there.
      if (isInstalled) void poll(record, document);
      else if (isCurrent(record, document)) log.warning("An app's page cannot ask for an email review");
    },
    answer(viewId, requestId, answer, owner) {
      for (const record of everyView()) {
        const { review } = record;
        if (review?.viewId === viewId && review.requestId === requestId && review.owner === owner) {
          end(record, review, answer);
        }
      }
    },
    endShownBy: (owner) => endReviews((shownBy) => shownBy === owner),
  };
}

function end(record: HostedAppView, review: PendingReview, answer: AppViewEmailAnswer): void {
  // Cleared first, so that each review gets one outcome at most and the next request can be
  // accepted.
  record.review = undefined;
  reply(record, review.document, review.requestId, answer);
}

function reply(record: HostedAppView, document: number, requestId: string, answer: AppViewEmailAnswer): void {
  if (!isCurrent(record, document)) return;
  // The script ends in `true`, so any other result means that it didn't run to its end.
  void runInPage(record.contents, answerScript(requestId, answer, record.origin), TOKEN_CALL_MS).then(
    (answered) => {
      if (answered !== true) log.warning("An email review's answer did not reach its app's page");
    },
  );
}

/**
 * `isInSight` covers only the view within its window. The window must also be visible and not
 * minimized, and the owner alive to show the e-mail.
 */
function isOnScreen(record: HostedAppView): boolean {
  const { host, owner } = record;
  return (
    isInSight(record) &&
    host !== undefined &&
    !host.isDestroyed() &&
    host.isVisible() &&
    !host.isMinimized() &&
    isAlive(owner)
  );
}
