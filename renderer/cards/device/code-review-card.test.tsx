/*
 * Takes one code review through its life in the slot: hidden in another thread, shown in its own,
 * answered, failed, answered again and then replaced. The test sets the store's snapshot by hand
 * and settles the first answer through finish, so each step builds on the one before.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { DeviceSources, DeviceSourcesSnapshot } from "@/renderer/device/device-sources";
import { hideSecretsFromCaptures } from "@/renderer/platform/secrets-in-sight";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { CodeReviewSlot } from "./code-review-slot";

/**
 * The time can't be parsed, so the card leaves out when the message came.
 */
const REVIEW = {
  id: "review",
  threadId: "trip",
  host: "ferries.example",
  sender: null,
  at: "not a time",
  text: "482913 is your code.",
};

test("a code shows only in the chat that asks, and in no picture of the screen, and one answer goes out for two presses", async () => {
  const hideFromCaptures = vi.fn();
  hideSecretsFromCaptures({ hideFromCaptures });
  const snapshot = createObservableValue({ messages: { codeReview: REVIEW } } as DeviceSourcesSnapshot);
  // Each call of the mock puts its own settler here: an error rejects that call's promise, and
  // nothing resolves it.
  let finish: (error?: Error) => void = () => {};
  const answerMessageCode = vi.fn(
    () => new Promise<void>((resolve, reject) => (finish = (error) => (error ? reject(error) : resolve()))),
  );
  const sources = { ...snapshot, answerMessageCode } as Partial<DeviceSources> as DeviceSources;
  const { rerender, container } = await render(<CodeReviewSlot sources={sources} threadId="other" />);
  expect(container.textContent).toBe("");

  await rerender(<CodeReviewSlot sources={sources} threadId="trip" />);
  await expect.element(page.getByText("From an unknown sender")).toBeVisible();
  expect(hideFromCaptures).toHaveBeenLastCalledWith(true);
  await page.getByRole("button", { name: "Use code" }).dblClick();
  // The second press comes while the first answer is still pending and must not send another.
  expect(answerMessageCode.mock.calls).toEqual([["review", true]]);
  finish(new Error("The host is busy"));
  await expect.element(page.getByRole("alert")).toBeVisible();
  await page.getByRole("button", { name: "Cancel" }).click();
  expect(answerMessageCode).toHaveBeenLastCalledWith("review", false);
  // Another one takes its place, under the pointer.
  const other = { ...REVIEW, id: "other", host: "bank.example" };
  snapshot.set({ messages: { codeReview: other } } as DeviceSourcesSnapshot);
  await page.getByRole("button", { name: "Use code" }).click();
  // The notice runs the old and the new host together, as the difference between what was read and
  // what now shows. That press is refused, so the count stays at two: one use and one cancel.
  await expect.element(page.getByRole("alert")).toHaveTextContent("ferries.examplebank.example");
  expect(answerMessageCode).toHaveBeenCalledTimes(2);
  snapshot.set({});
  await expect.poll(() => container.textContent).toBe("");
  await expect.poll(() => hideFromCaptures.mock.lastCall, { timeout: 3000 }).toEqual([false]);
});
