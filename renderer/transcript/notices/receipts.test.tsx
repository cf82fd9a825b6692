import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import { attachment, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import { CallTranscriptFold } from "./call-transcript-fold";
import { WalletReceiptNote } from "./wallet-receipt-note";

const button = (name: string | RegExp) => page.getByRole("button", { name });

test.each<[Partial<WalletFill>, string, string]>([
  [{ kind: "fill", fields: ["user_name", "password"] }, "Used BankUser name, Password", "Used Saved item"],
  [
    { kind: "keep", fields: ["cvv"], card_brand: "visa", card_last4: "4242" },
    "Kept BankVisa •••• 4242",
    "Kept Saved item",
  ],
  [
    { kind: "gmail_connect", account: "sam@example.com" },
    "Gmail connectedsam@example.com",
    "Gmail connected",
  ],
])(
  "a receipt of %o says “%s”, to others “%s”, and opens only for its owner",
  async (fields, text, others) => {
    const receipt = { kind: "fill", label: "Bank", fields: [], handle: "bank", ...fields } as const;
    const onOpen = vi.fn();
    const { screen } = await showMedia(<WalletReceiptNote receipt={receipt} sender="own" onOpen={onOpen} />);
    await expect.element(page.getByRole("button")).toHaveTextContent(text);
    await page.getByRole("button").click();
    expect(onOpen).toHaveBeenCalledExactlyOnceWith("bank");
    await screen.rerender(<WalletReceiptNote receipt={receipt} sender="other" onOpen={onOpen} />);
    await expect.element(page.getByRole("button")).toBeDisabled();
    expect(page.getByRole("button").element().textContent).toBe(`🔑${others}`);
  },
);

test("a call’s transcript loads once it is wanted, again after a failure, and only once", async () => {
  let isThere = false;
  const file = attachment("transcript.md", { mimeType: "text/markdown" });
  const { asked } = await showMedia(<CallTranscriptFold file={file} />, () =>
    isThere ? new Blob(["## March 5\n\n**00:00:03 Priya Raman**: **Hello** all"]) : undefined,
  );
  expect(asked).toEqual([]);
  await button("Transcript").click();
  isThere = true;
  await button(/couldn’t be loaded/).click();
  await expect.element(page.getByText("Hello")).toBeVisible();
  const lines = page.getByRole("paragraph").elements();
  expect(lines.map(({ textContent }) => textContent)).toEqual(["Priya Raman 00:00:03", "Hello all"]);
  await button("Transcript").click();
  await expect.element(page.getByText("Hello")).not.toBeInTheDocument();
  await button("Transcript").click();
  await expect.element(page.getByText("Hello")).toBeVisible();
  expect(asked).toHaveLength(2);
});

test("a call’s transcript that is folded while it loads stays folded", async () => {
  const answer = Promise.withResolvers<Blob>();
  const file = attachment("transcript.md", { mimeType: "text/markdown" });
  const { asked } = await showMedia(<CallTranscriptFold file={file} />, () => answer.promise);
  await button("Transcript").click();
  await expect.poll(() => asked).toHaveLength(1);
  await button("Transcript").click();
  answer.resolve(new Blob(["**Priya:** Hello"]));
  await expect.element(button("Transcript")).toHaveAttribute("aria-expanded", "false");
  await button("Transcript").click();
  await expect.element(page.getByText("Hello")).toBeVisible();
  expect(asked).toHaveLength(1);
});
