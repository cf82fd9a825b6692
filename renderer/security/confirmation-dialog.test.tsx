/*
 * Runs the real broker, dialog and panel together, with only the sending of codes, the passkey and
 * the guarded change mocked. Each test asks the broker for a confirmation, acts in the dialog as a
 * person would, and then looks at how the broker's promise ended and which proofs reached the
 * change.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import {
  AccountSecurityError,
  type AccountSecurityFailure,
} from "@/renderer/platform/security/account-security-errors";
import { type ConfirmationProof, ConfirmationRequiredError } from "@/renderer/platform/security/confirmation";
import { createConfirmationBroker } from "@/renderer/platform/security/confirmation-broker";
import { ConfirmationDialog } from "./confirmation-dialog";
import type { ConfirmationWays } from "./confirmation-panel";

const button = (name: string | RegExp) => page.getByRole("button", { name });
const codeField = page.getByRole("textbox", { name: "Code" });
const dialog = page.getByRole("dialog", { name: "Confirm it’s you" });

/** A guarded change that waits for the person, whose codes are checked by the test. */
async function askToConfirm(
  ways: Partial<ConfirmationWays> = {},
  hints: ConfirmationRequiredError["hints"] = { "sign-in-email": "r•••@example.com" },
) {
  const broker = createConfirmationBroker();
  const attempt = vi.fn(async (_proof: ConfirmationProof) => "changed");
  // With no seconds to wait, the button for a new code is there as soon as the code page opens.
  const sendCode = vi.fn(async () => ({ hint: "r•••@example.com", retryAfterSeconds: 0 }));
  await renderScreen(<ConfirmationDialog confirmations={broker} sendCode={sendCode} {...ways} />);
  const ask = () =>
    broker.confirm(
      new ConfirmationRequiredError(["passkey", "sign-in-email"], hints),
      attempt,
      NEVER_ABORTED,
    );
  // A rejection becomes its message, so a test can await `outcome` either way and compare it with
  // plain text.
  const outcome = ask().catch((error: Error) => error.message);
  return { outcome, attempt, sendCode, ask };
}

const refuse = (failure: AccountSecurityFailure) => Promise.reject(new AccountSecurityError(failure));

test("a wrong code can be tried again, and one that is used up leads back to the choice", async () => {
  const { outcome, attempt, sendCode } = await askToConfirm();
  // The error lists a passkey as a method, but these ways have no `confirmWithPasskey`, so no
  // button is drawn for it.
  await expect.element(button("Use a passkey")).not.toBeInTheDocument();
  await button("Send a code to r•••@example.com").click();

  // Holds for one attempt only. The next one falls back to the mock's own answer, "changed",
  // unless it is overridden again.
  attempt.mockImplementationOnce(() => refuse("too-many-attempts"));
  await codeField.fill("111111");
  await expect.element(page.getByText("Too many wrong codes")).toBeVisible();
  await expect.element(codeField).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);

  await button("Send a code to r•••@example.com").click();
  // Unlike the failure above, this one keeps the code page open and only empties the field.
  attempt.mockImplementationOnce(() => refuse("invalid-code"));
  await codeField.fill("222222");
  await expect.element(page.getByText("That code isn’t right")).toBeVisible();
  await expect.element(codeField).toHaveValue("");
  await button("Send a new code").click();
  // One code for each of the two choices of the mailbox, and one for the resend.
  await expect.poll(() => sendCode).toHaveBeenCalledTimes(3);
  await codeField.fill("000000");
  expect(await outcome).toBe("changed");
  expect(attempt.mock.calls.map(([proof]) => "code" in proof && proof.code)).toEqual([
    "111111",
    "222222",
    "000000",
  ]);
  await expect.element(dialog).not.toBeInTheDocument();
});

test("closing the question gives the change up, with the passkey's sheet", async () => {
  // Never settles, so nothing but closing the dialog can end this step.
  const confirmWithPasskey = vi.fn((_signal: AbortSignal) => new Promise<never>(() => {}));
  const { outcome, attempt } = await askToConfirm({ confirmWithPasskey });
  await button("Use a passkey").click();
  expect(confirmWithPasskey.mock.calls[0]?.[0].aborted).toBe(false);
  await button("Close").click();
  expect(await outcome).toBe("Not confirmed");
  // The signal that the passkey got is aborted by the close, and the change was never tried.
  expect([confirmWithPasskey.mock.calls[0]?.[0].aborted, attempt.mock.calls]).toEqual([true, []]);
});

test("a run that can't confirm in any way says so", async () => {
  // Without hints the mailbox drops out, and without `confirmWithPasskey` the passkey does too,
  // which leaves nothing to choose.
  const { outcome } = await askToConfirm({}, {});
  await expect.element(page.getByText("There’s no way to confirm it’s you")).toBeVisible();
  await button("Done").click();
  expect(await outcome).toBe("Not confirmed");
});
