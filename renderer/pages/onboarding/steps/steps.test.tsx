/*
 * Renders the name, notifications and passkey steps in a browser and checks what the person sees
 * together with how often the callbacks run. The steps get mocks in place of a session or host. A
 * shared completion fails once and then succeeds, which takes a test through the error and the
 * retry and shows that work done before it is not repeated.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { CompletionOutcome } from "@/renderer/platform/account/onboarding-controller";
import { NameStep } from "./name-step";
import { NotificationsStep } from "./notifications-step";
import { PasskeyStepView } from "./passkey-step";

const DONE: CompletionOutcome = { kind: "advanced" };
const OFFLINE: CompletionOutcome = { kind: "failed", failure: { kind: "offline" } };

/**
 * The exact match keeps a longer label that contains the name from being found as well.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const alert = page.getByRole("alert");

/** Fails the first time, as without a network. */
const completion = () => vi.fn(async (): Promise<CompletionOutcome> => DONE).mockResolvedValueOnce(OFFLINE);

// Also restores the timers when a test fails before its own call to do so.
afterEach(() => vi.useRealTimers());

test("a passkey is added once, and the step then completes by itself, but tries again only when asked", async () => {
  // Only the timeouts are faked, so that the delay before completing can be stepped through by
  // hand.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Nobody confirms within a double click.
  const sheet = Promise.withResolvers<void>();
  // Stays pending until the test resolves it, so the second click of the double click falls into
  // the "adding" phase and must not call `add` again.
  const add = vi.fn(() => sheet.promise);
  const complete = completion();
  await renderScreen(<PasskeyStepView allowsSkip add={add} complete={complete} onSignOut={vi.fn()} />);
  await button("Set up Touch ID").dblClick();
  sheet.resolve();
  await expect.element(page.getByRole("heading", { name: "Touch ID is set up" })).toBeVisible();
  await expect.element(button("Skip")).not.toBeInTheDocument();
  expect(complete).not.toHaveBeenCalled();
  // The whole delay that `usePasskeyStep` waits. The completion it starts is the one that fails.
  vi.advanceTimersByTime(900);
  await expect.element(alert).toHaveTextContent("You seem to be offline");
  // The phase is still "added" after the failure, so the effect sets no new timer and the count
  // stays at 1.
  vi.advanceTimersByTime(5000);
  expect(complete).toHaveBeenCalledTimes(1);
  await button("Continue").click();
  // The first click completes with success, and this one finds the step settled. With the timer's
  // call that makes 2 completions for 1 `add`.
  await button("Continue").click();
  expect([add, complete].map((call) => call.mock.calls.length)).toEqual([1, 2]);
  vi.useRealTimers();
  expect(await accessibilityFaults()).toEqual([]);
});

test("a passkey that must be set up leaves only signing out, and a closed sheet is no failure", async () => {
  // The rejections are used up in order, one for each click: a closed sheet, an unknown error, and
  // the message "unavailable", which has a text of its own.
  const add = vi.fn().mockRejectedValueOnce(new DOMException("", "AbortError"));
  add.mockRejectedValueOnce(new Error("No sheet")).mockRejectedValueOnce(new Error("unavailable"));
  await renderScreen(<PasskeyStepView allowsSkip={false} add={add} complete={vi.fn()} onSignOut={vi.fn()} />);
  await expect.element(button("Skip")).not.toBeInTheDocument();
  await expect.element(button("Sign out")).toBeEnabled();
  await button("Set up Touch ID").click();
  // Waiting for the button first makes sure that the rejection has been handled. Checking for the
  // missing alert right away would prove nothing.
  await expect.element(button("Set up Touch ID")).toBeEnabled();
  await expect.element(alert).not.toBeInTheDocument();
  await button("Set up Touch ID").click();
  await expect.element(alert).toHaveTextContent("Touch ID couldn’t be set up");
  await button("Set up Touch ID").click();
  await expect.element(alert).toHaveTextContent("Windows 11 with a PIN");
});

test("a system's sheet that stays open holds nobody", async () => {
  const complete = vi.fn(async () => DONE);
  // Never resolves and rejects only on abort, like a sheet left open.
  const add = vi.fn(
    (signal: AbortSignal) =>
      new Promise<void>((_, reject) => signal.addEventListener("abort", () => reject(signal.reason))),
  );
  await renderScreen(<PasskeyStepView allowsSkip add={add} complete={complete} onSignOut={vi.fn()} />);
  await button("Set up Touch ID").click();
  await button("Skip").click();
  await expect.poll(() => complete.mock.calls.length).toBe(1);
  // The signal that `add` was given is the one that skipping aborts.
  expect(add.mock.calls[0]?.[0].aborted).toBe(true);
  await expect.element(alert).not.toBeInTheDocument();
  expect(complete).toHaveBeenCalledTimes(1);
});

test("the system is asked about notifications once, and nobody waits for an answer", async () => {
  // Never settles, so a step that waited for it would never complete.
  const access = vi.fn(() => new Promise<never>(() => {}));
  const complete = completion();
  await renderScreen(<NotificationsStep allowsSkip={false} permission={{ access }} complete={complete} />);
  await button("Turn on notifications").click();
  await expect.element(alert).toHaveTextContent("You seem to be offline");
  expect(complete).toHaveBeenCalledTimes(1);
  await button("Turn on notifications").click();
  await expect.poll(() => complete.mock.calls.length).toBe(2);
  // Two clicks gave two completions but one question.
  expect(access).toHaveBeenCalledTimes(1);
  expect(await accessibilityFaults()).toEqual([]);
});

test("a name is saved only when it is new, and counts its characters as a person does", async () => {
  const saveName = vi.fn(async () => {});
  const complete = completion();
  await renderScreen(<NameStep allowsSkip saveName={saveName} complete={complete} />);
  const field = page.getByRole("textbox", { name: "Your name" });
  await expect.element(field).toHaveFocus();
  // Typed without choosing a field, so the spaces land there only because the step has focused it.
  await userEvent.keyboard("   ");
  await expect.element(button("Next")).toBeDisabled();
  await field.fill("🌻".repeat(51));
  await expect.element(button("Next")).toBeDisabled();
  await expect.element(alert).toHaveTextContent("That name is too long");
  expect(await accessibilityFaults()).toEqual([]);

  const longest = "🌻".repeat(50);
  // 52 characters with the spaces around them, but the step trims before it counts, which leaves
  // exactly the 50 allowed.
  await field.fill(` ${longest} `);
  await button("Next").click();
  await expect.element(alert).toHaveTextContent("You seem to be offline");
  await button("Next").click();
  await expect.poll(() => complete.mock.calls.length).toBe(2);
  // Next was pressed twice and saved once: the second press found the name already saved and went
  // straight to completing.
  expect(saveName.mock.calls).toEqual([[longest, expect.any(AbortSignal)]]);

  await field.fill("Someone else");
  await button("Skip").click();
  await expect.poll(() => complete.mock.calls.length).toBe(3);
  // Skipping completes a third time and leaves the changed text unsaved.
  expect(saveName).toHaveBeenCalledTimes(1);
});
