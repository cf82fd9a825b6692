/*
 * Plays whole e-mail requests through the relay script and the host: an app's page posts a
 * message, the host polls it, and the answer comes back as another message. The fake page runs the
 * real scripts, and `heard` shows what reached it. Time is faked, so the polls and time limits
 * move on only when a test advances the clock.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { AppViewEmailAnswer } from "@/packages/desktop-contract/apps";
import type { AppDocument } from "./testing/fake-runtime";
import { BOX, settle, startApps } from "./testing/start-apps";

// Vitest lifts this call above the imports, so the factory has to import the fake itself.
vi.mock("electron", async () => (await import("./testing/fake-runtime")).runtime);

beforeEach(() => void vi.useFakeTimers());

const SENT: AppViewEmailAnswer = {
  status: "sent",
  message: { message_id: "m1", thread_id: "t1", to: ["maya@mail.example"], cc: [], subject: "Thanks" },
};
/**
 * These three leave out the request's id and any message text, so they are compared with
 * `toMatchObject`.
 */
const busy = { status: "cancelled", reason: "review_busy" };
const unavailable = { status: "cancelled", reason: "confirmation_unavailable" };
const unknown = { status: "failed", error_code: "write_outcome_unknown" };

/** An app asks as its page does, with a message to its own window. */
async function ask(page: AppDocument, appId: string, requestId: string, change: object = {}): Promise<void> {
  // `change` is spread over the envelope and not over the payload, so `{ v: 0 }` replaces the
  // version.
  const payload = { appId, request_id: requestId, confirmation_token: `confirm-${requestId}` };
  const json = JSON.stringify({ v: 1, type: "email.write.review", payload, ...change });
  page.postMessage({ __veskBridge: true, json }, "https://apps.example");
  // Longer than the host's pause of 40 ms between two questions, so a request that arrives during
  // the pause is still taken.
  await vi.advanceTimersByTimeAsync(100);
}

/**
 * The page also hears its own requests, which the filter on the type leaves out.
 */
const outcomes = (page: AppDocument) =>
  page.heard
    .map(({ json }) => JSON.parse(json))
    .filter(({ type }) => type === "email.write.result")
    .map(({ payload }) => payload);

test("an app's e-mail goes to the page that shows it, and its outcome back to the app, once", async () => {
  const { apps, window, show, reviews } = startApps();
  const { page, viewId } = await show("thanks");
  // The host has just heard nothing for a minute, and asks again.
  await vi.advanceTimersByTimeAsync(60_000);
  await ask(page, "thanks", "first");
  expect(reviews).toEqual([{ viewId, requestId: "first", confirmationToken: "confirm-first" }]);
  expect(window.webContents.isFocused()).toBe(true);
  await ask(page, "thanks", "second");
  expect(outcomes(page)).toMatchObject([{ request_id: "second", ...busy }]);

  // No review with this id is pending, as the second request was refused, so this changes nothing.
  // The next line ends the first review, and the one after it comes too late.
  apps.answerEmailReview(viewId, "second", SENT, window.owner);
  apps.answerEmailReview(viewId, "first", SENT, window.owner);
  apps.answerEmailReview(viewId, "first", { status: "cancelled", reason: "cancelled_by_user" }, window.owner);
  await settle();
  expect(outcomes(page).slice(1)).toEqual([{ request_id: "first", ...SENT }]);
  await ask(page, "thanks", "third");
  // The first and the third. The third is accepted only because the answer to the first has
  // cleared the pending review.
  expect(reviews).toHaveLength(2);
});

test("only an app that the person sees may ask, and only for itself", async () => {
  const { show, window, reviews } = startApps();
  const widget = await show("widget", { widget: true });
  await ask(widget.page, "widget", "small");
  const parked = await show("parked");
  parked.place(BOX, false);
  await ask(parked.page, "parked", "hidden");
  const minimized = await show("minimized");
  window.size = "minimized";
  await ask(minimized.page, "minimized", "low");
  window.size = "normal";
  // Each fails another condition: the widget has no view, the parked app isn't shown, and the last
  // one's window is minimized.
  for (const { page } of [widget, parked, minimized]) expect(outcomes(page)).toMatchObject([unavailable]);

  const stranger = await show("stranger");
  // Another app's id, a wrong version and an id one character over the limit of 256 are all
  // ignored without an answer.
  await ask(stranger.page, "parked", "other");
  await ask(stranger.page, "stranger", "old", { v: 0 });
  await ask(stranger.page, "stranger", "x".repeat(257));
  expect([outcomes(stranger.page), reviews]).toEqual([[], []]);
});

test("an app learns that the outcome is unknown when the page with its e-mail goes", async () => {
  const { apps, show, window } = startApps();
  const { page } = await show("thanks");
  await ask(page, "thanks", "reloaded");
  apps.closeOwnedBy(window.owner);
  await settle();
  expect(outcomes(page)).toMatchObject([{ request_id: "reloaded", ...unknown }]);

  const { page: other } = await show("other");
  await ask(other, "other", "crashed");
  window.webContents.isRunning = false;
  // A new request from any app first ends the reviews whose owner is no longer alive. It is then
  // refused itself, as it has no living page to go to.
  await ask(page, "thanks", "next");
  expect(outcomes(other)).toMatchObject([{ request_id: "crashed", ...unknown }]);
  expect(outcomes(page).at(-1)).toMatchObject(unavailable);
});

test("a new document of the app never hears what the one before asked for", async () => {
  const { apps, show, window, reviews } = startApps();
  const { page, contents, viewId } = await show("thanks");
  await ask(page, "thanks", "first");
  const next = contents.commit();
  await vi.advanceTimersByTimeAsync(200);
  // Ends the old review but sends nothing, as its document is no longer current. Without this the
  // second request would be refused as busy.
  apps.answerEmailReview(viewId, "first", SENT, window.owner);
  await ask(next, "thanks", "second");
  expect([outcomes(page), outcomes(next), reviews.length]).toEqual([[], [], 2]);
});

test("requests wait for the host, up to eight of them", async () => {
  const { show, reviews } = startApps();
  const { page, contents } = await show("eager");
  // The host has taken the first, and hears nothing more for now.
  const run = contents.mainFrame.executeJavaScript;
  contents.mainFrame.executeJavaScript = () => new Promise(() => {});
  // Request 0 goes to the question that already waits in the page, 1 to 8 fill the queue, and the
  // page itself refuses 9.
  for (let request = 0; request <= 9; request++) void ask(page, "eager", `request-${request}`);
  await settle();
  expect(outcomes(page)).toMatchObject([{ request_id: "request-9", ...busy }]);
  contents.mainFrame.executeJavaScript = run;
  // Outlasts the 61 seconds after which the host gives up the call that hangs, and the pause
  // before it asks again. The eight that waited are then refused, as request 0 is still pending.
  await vi.advanceTimersByTimeAsync(70_000);
  expect(reviews).toMatchObject([{ requestId: "request-0" }]);
  expect(outcomes(page).slice(1)).toHaveLength(8);
});
