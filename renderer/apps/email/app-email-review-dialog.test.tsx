/*
 * Checks the review dialog in a browser page, above all that the app gets exactly one answer
 * however the review ends. showReview renders the dialog with an e-mail service that works, and a
 * test replaces the part that it wants to fail or to hold back. The cases run from a send that
 * outlives the dialog, through failed sends and loads, to reviews that end without a send.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AppEmail } from "@/renderer/apps/records/app-emails";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { AppEmailReviewDialog } from "./app-email-review-dialog";

/**
 * Two recipients show how addresses are joined, and the empty cc shows that its row is left out.
 */
const EMAIL: AppEmail = {
  from: "ada@example.com",
  to: ["theo@example.com", "mia@example.com"],
  cc: [],
  bcc: [],
  subject: "Thank you",
  body: "Dear both,\n\nthank you.",
  attachments: [{ name: "photo.jpg" }],
  isReply: false,
};
const SENT = { message_id: "m", thread_id: "t", to: EMAIL.to, cc: [], subject: EMAIL.subject };

const button = (name: string) => page.getByRole("button", { name, exact: true });
const refusal = new ApiStatusError(409, { error_code: "already_sent" });
/**
 * Must be reported as request_failed, where a plain Error counts as an unknown outcome.
 */
const UNSENT = new ApiTransportError("network", {}, true);

test("the e-mail goes out once, on Send, and the app hears of it even if the dialog has gone", async () => {
  // Send wakes after a moment, which a busy machine could miss.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  // Keeps the send open: the mock puts its promise's resolve here, and the send ends when the test
  // calls it.
  let arrive = (_sent: typeof SENT) => {};
  const sendEmail = vi.fn(() => new Promise<typeof SENT>((resolve) => (arrive = resolve)));
  const { onAnswer, screen } = await showReview({ sendEmail });
  await expect.element(page.getByText("theo@example.com, mia@example.com")).toBeVisible();
  await expect.element(page.getByText("photo.jpg")).toBeVisible();
  expect(page.getByText("Cc", { exact: true }).query()).toBeNull();
  // Whoever was pressing in that place when it appeared hasn't read anything yet.
  (button("Send").element() as HTMLElement).click();
  // A click on the element itself doesn't wait for the button to be enabled, as the locator's
  // click would.
  expect(sendEmail).not.toHaveBeenCalled();
  await expect.element(button("Send")).toBeEnabled();
  await button("Send").dblClick();
  await expect.element(button("Cancel")).toBeDisabled();
  // Removing the dialog tries to answer "cancelled". That must be dropped, for the send has
  // already claimed the answer.
  await screen.unmount();
  vi.runAllTimers();
  arrive(SENT);
  await expect.poll(() => onAnswer.mock.calls).toEqual([[{ status: "sent", message: SENT }]]);
  expect(sendEmail).toHaveBeenCalledTimes(1);
});

// Each row gives an error, the code that the app gets and the text that the person reads. The
// service's own code is passed on as it is.
test.for([
  ["refused", refusal, "already_sent", "The email wasn’t sent."],
  ["lost", new Error("Offline"), "write_outcome_unknown", "It isn’t clear whether the email was sent."],
  ["never under way", UNSENT, "request_failed", "The email wasn’t sent."],
] as const)("a send that was %s stays to be read, and is answered once", async ([, error, code, text]) => {
  const { onAnswer } = await showReview({ sendEmail: () => Promise.reject(error) });
  await button("Send").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent(text);
  await button("Close").last().click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // Close tries to answer as cancelled, so a single failed answer shows that the first one held.
  expect(onAnswer.mock.calls).toEqual([[expect.objectContaining({ status: "failed", errorCode: code })]]);
});

test("an e-mail that doesn't load says so, while the app no longer waits", async () => {
  const { onAnswer, show } = await showReview({ reviewEmail: () => Promise.reject(refusal) });
  await expect.element(page.getByRole("alert")).toBeVisible();
  // The app has stopped waiting, but a failure keeps the dialog open.
  await show(false);
  await expect.element(page.getByRole("alert")).toBeVisible();
  expect(onAnswer.mock.calls).toEqual([[expect.objectContaining({ errorCode: "already_sent" })]]);
});

// The last entry of each row ends the review: by a press, by unmounting, or by isWaiting turning
// false.
test.for([
  ["cancelled", "cancelled_by_user", () => button("Cancel").click()],
  ["removed", "cancelled_by_user", ({ screen }: Review) => screen.unmount()],
  ["given up by the app", "confirmation_unavailable", ({ show }: Review) => show(false)],
] as const)("a review that is %s is answered once", async ([, reason, end]) => {
  const review = await showReview();
  await expect.element(button("Cancel")).toBeVisible();
  await end(review);
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // Gives the disposal one more chance to answer, which the exact list of calls would show.
  await review.screen.unmount();
  await expect.poll(() => review.onAnswer.mock.calls).toEqual([[{ status: "cancelled", reason }]]);
});

type Review = Awaited<ReturnType<typeof showReview>>;

/**
 * What is given is spread last and so replaces single methods of the working service. show renders
 * the same dialog again with another isWaiting, so its phase and its answer carry over.
 */
async function showReview(given?: object) {
  const email = { reviewEmail: async () => EMAIL, sendEmail: async () => SENT, ...given };
  const request = { requestId: "1", confirmationToken: "token" };
  const onAnswer = vi.fn();
  const dialog = (isWaiting: boolean) => (
    <AppEmailReviewDialog appId="thanks" {...{ request, email, onAnswer, isWaiting }} />
  );
  const screen = await renderScreen(dialog(true));
  return { onAnswer, screen, show: (isWaiting: boolean) => screen.rerender(dialog(isWaiting)) };
}
