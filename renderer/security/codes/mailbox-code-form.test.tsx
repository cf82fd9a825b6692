/*
 * Renders the form by itself with mocked handlers and checks what it reports as a code is pasted,
 * as the wait runs out and as another code is asked for.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { MailboxCodeForm } from "./mailbox-code-form";

test("a code pasted in pairs is submitted at once, and another is offered only after the wait, and typed next", async () => {
  const handlers = { onCodeChange: vi.fn(), onSubmit: vi.fn(), onResend: vi.fn() };
  const form = (resendAt: number) => (
    <MailboxCodeForm
      {...handlers}
      hint="a@…"
      submitLabel="Confirm"
      code=""
      error={undefined}
      busy={undefined}
      resendAt={resendAt}
    />
  );
  const resend = page.getByRole("button", { name: "Send a new code" });
  const { rerender } = await renderScreen(form(Date.now() + 60_000));
  // Seven digits go in and six come out: the blanks are dropped, then the seventh digit is cut
  // off.
  await page.getByRole("textbox", { name: "Code" }).fill("12 34 56 7");
  expect(handlers.onSubmit.mock.calls).toEqual([["123456"]]);
  await expect.element(resend).not.toBeInTheDocument();
  // A `resendAt` that has already come leaves zero seconds, which swaps the countdown for the
  // button.
  await rerender(form(Date.now()));
  await resend.click();
  expect(handlers.onResend).toHaveBeenCalledOnce();
  await expect.element(page.getByRole("textbox", { name: "Code" })).toHaveFocus();
});
