/*
 * Takes one long pasted text through its card and dialog in a real browser: the preview, copying,
 * closing, and opening again from the keyboard.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { PastedTextCard } from "./pasted-text-card";

test("a pasted text opens whole, is copied whole, and gives the focus back", async () => {
  const copy = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  onTestFinished(() => copy.mockRestore());
  // Tags that must stay text, 2000 short lines, and 9000 emoji of two code units each, so a
  // character cut in half would show in the comparison.
  const text = `<b>first</b>\n${"  a line\n".repeat(2000)}${"😀".repeat(9000)}\n\nlast`;
  await render(<PastedTextCard text={text} wordCount={4003} />, { wrapper: ToastProvider });
  const card = page.getByRole("button", { name: "Pasted text, 4,003 words" });
  // Five lines make the preview: the first and four of the repeated ones. The count follows
  // directly.
  await expect.element(card).toHaveTextContent("<b>first</b> a line a line a line a line4,003 words");

  await card.click();
  await page.getByRole("button", { name: "Copy" }).click();
  await expect.element(page.getByRole("button", { name: "Copied" })).toBeVisible();
  expect(copy).toHaveBeenCalledWith(text);
  expect(page.getByRole("dialog", { name: "Pasted text" }).element().querySelector("pre")?.textContent).toBe(
    text,
  );
  // Moving the pointer onto the text, here the dialog's copy of it, ends the "Copied" state.
  await userEvent.hover(page.getByText("<b>first</b>").last());
  await expect.element(page.getByRole("button", { name: "Copied" })).not.toBeInTheDocument();

  await page.getByRole("button", { name: "Close" }).click();
  await expect.element(card).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("button", { name: "Copy" })).toBeVisible();
});
