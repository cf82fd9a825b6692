import { expect, test } from "vitest";
import { copyWithoutBidiMarks } from "./copy-without-bidi-marks";

test("a copied sentence has no marks around its names, and a typed text keeps its own", () => {
  document.body.innerHTML = "<p>دعوة من \u2068Maya\u2069</p><textarea>\u2068Maya\u2069</textarea>";
  copyWithoutBidiMarks(document);
  const [sentence, field] = document.body.children;

  getSelection()?.selectAllChildren(sentence as Element);
  expect(copyFrom(sentence as Element)).toBe("دعوة من Maya");
  (field as HTMLTextAreaElement).select();
  expect(copyFrom(field as Element)).toBe("");
});

/** What the page puts on the clipboard in the browser's place. */
function copyFrom(element: Element): string {
  const clipboardData = new DataTransfer();
  element.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
  return clipboardData.getData("text/plain");
}
