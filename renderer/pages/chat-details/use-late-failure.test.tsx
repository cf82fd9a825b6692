/*
 * Checks when a failed change is announced in a toast: not while its panel is in sight, but once
 * the panel is unmounted or hidden. In every case the caller's promise must still reject with the
 * original error.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { FailurePlaceContext } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { abortError } from "@/renderer/platform/async/abort";
import { type TellLate, useLateFailure } from "./use-late-failure";

const toast = page.getByText("That change couldn’t be saved.").first();

/**
 * Hands the hook's function out to the test, which can go on calling it after the panel is gone,
 * as a slow save would.
 */
function Panel({ hold }: Readonly<{ hold(tellLate: TellLate): void }>) {
  hold(useLateFailure());
  return null;
}

test("a failure is told of only once its place is out of sight, with what was typed and the way back", async () => {
  let tellLate: TellLate | undefined;
  const open = vi.fn();
  const hold = (given: TellLate) => {
    tellLate = given;
  };
  const inWindow = (isOpen: boolean, isHidden = false) => (
    <FailurePlaceContext value={{ open, isHidden }}>{isOpen && <Panel hold={hold} />}</FailurePlaceContext>
  );
  const { rerender } = await renderScreen(inWindow(true));
  await expect(tellLate?.(Promise.reject(new Error("Refused")), "Lisbon")).rejects.toThrow("Refused");
  await expect.element(toast).not.toBeInTheDocument();

  // Held open across the unmounting below, so that the failure arrives when the panel can no
  // longer show it.
  const save = Promise.withResolvers<void>();
  const told = tellLate?.(save.promise, "Lisbon, at last");
  // A change that was given up rejects as well, but must leave no message.
  const givenUp = tellLate?.(Promise.reject(abortError()), "Porto");
  await rerender(inWindow(false));
  save.reject(new Error("Refused"));
  await expect(told).rejects.toThrow("Refused");
  await expect(givenUp).rejects.toThrow("Cancelled");
  await expect.element(toast).toBeVisible();
  await expect.element(page.getByText("Porto")).not.toBeInTheDocument();
  // The typed text names the button that leads back, and pressing it calls `open` from the
  // context.
  await page.getByRole("button", { name: "Lisbon, at last" }).click();
  expect(open).toHaveBeenCalledOnce();

  // Still mounted, but hidden, which counts as out of sight too.
  await rerender(inWindow(true, true));
  await expect(tellLate?.(Promise.reject(new Error("Refused")), "Faro")).rejects.toThrow("Refused");
  await expect.element(page.getByText("Faro").first()).toBeVisible();
});
