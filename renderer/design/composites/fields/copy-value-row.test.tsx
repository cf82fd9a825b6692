/*
 * Presses the copy button once with a clipboard that refuses and once with one that accepts, and
 * checks the callback and the icon after each.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { CopyValueRow } from "./copy-value-row";

test("a value is copied as it is, and only a copy that worked is marked, for a moment", async () => {
  const writeText = vi
    .spyOn(navigator.clipboard, "writeText")
    .mockRejectedValueOnce(new Error("No clipboard"));
  // The single rejection is used up first, so the first press fails and later ones succeed.
  writeText.mockResolvedValue();
  const onCopy = vi.fn();
  await renderScreen(<CopyValueRow title="Token" value={"a  b\nc"} onCopy={onCopy} />);
  const button = page.getByRole("button", { name: "Copy Token" });
  const icon = () => button.element().querySelector("svg")?.innerHTML;
  // Taken before a press, as the markup to compare with: the mark is recognised by being
  // different.
  const copyIcon = icon();

  await button.click();
  await expect.poll(() => writeText).toHaveBeenCalledExactlyOnceWith("a  b\nc");
  expect(onCopy).not.toHaveBeenCalled();
  expect(icon()).toBe(copyIcon);

  // The mark can be gone by the time at which a busy machine reports the press.
  await Promise.all([expect.poll(icon).not.toBe(copyIcon), button.click()]);
  expect(onCopy).toHaveBeenCalledOnce();
  await expect.poll(icon).toBe(copyIcon);
});
