/*
 * Checks in a real browser page that a failed read of a PDF can be tried again.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { attachment, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import { FilePreview } from "./file-preview";

test("a PDF that can’t be read says so, and comes anew with the next try", async () => {
  const gone = new DOMException("Gone", "NotReadableError");
  // Only the first read fails; the next one reaches the real method.
  vi.spyOn(Blob.prototype, "arrayBuffer").mockRejectedValueOnce(gone);
  const { asked } = await showMedia(
    <FilePreview file={attachment("bill.pdf", { mimeType: "application/pdf" })} open onForm={() => {}} />,
    () => new Blob(["%PDF-1.4"]),
  );
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByTitle("bill.pdf")).toBeVisible();
  // The second entry proves that a retry loads the file again.
  expect(asked).toEqual(["bill.pdf", "bill.pdf"]);
});
