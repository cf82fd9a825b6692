/*
 * Sends copy events through the page's handler and reads what it left on the clipboard. The
 * handler is installed once on the document. Each test then replaces the body, makes a selection
 * and lets `copyFrom` dispatch the event and collect both formats.
 */
import { expect, test } from "vitest";
import { copyWithoutBidiMarks } from "./copy-without-bidi-marks";

copyWithoutBidiMarks(document);

test("a copied sentence has no marks around its names, and a typed text keeps its own", () => {
  document.body.innerHTML = "<p>دعوة من \u2068Maya\u2069</p><textarea>\u2068Maya\u2069</textarea>";
  const [sentence, field] = document.body.children;

  getSelection()?.selectAllChildren(sentence as Element);
  expect(copyFrom(sentence as Element).text).toBe("دعوة من Maya");
  (field as HTMLTextAreaElement).select();
  // Empty means that the handler stood aside: a dispatched event copies nothing by itself, and a
  // real copy would be left to the browser.
  expect(copyFrom(field as Element).text).toBe("");
});

test.each([
  [
    "whole paragraphs without the buttons between them",
    ["#first", 0, "#last", 2],
    '<p id="first">دعوة من <b>Maya</b></p><p id="last">في <a href="https://a.example/">Lisbon</a></p>',
  ],
  ["a part of a link", ["a", 0, "a", 1], '<a href="https://a.example/">Lisbon</a>'],
] as const)("a copied text keeps its form: %s", (_case, [start, startOffset, end, endOffset], expected) => {
  document.body.innerHTML = `<style>main { user-select: none } p { user-select: text }</style>
    <main><p id="first">دعوة من <b>\u2068Maya\u2069</b></p>
    <button>Reply</button><i hidden>Hidden</i>
    <p id="last">في <a href="https://a.example/">\u2068Lisbon\u2069</a> غدًا</p></main>`;
  const at = (selector: string) => document.querySelector(selector) as Element;
  // Offsets in an element count its child nodes. From 0 in `#first` to 2 in `#last` takes the text
  // and the link, but not the third child, the word after it.
  getSelection()?.setBaseAndExtent(at(start), startOffset, at(end), endOffset);
  expect(copyFrom(document.body).html.replace(/>\s+</g, "><")).toBe(expected);
});

/** What the page puts on the clipboard in the browser's place. */
function copyFrom(element: Element) {
  const clipboardData = new DataTransfer();
  // It has to bubble, since the listener sits on the document.
  element.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
  return { text: clipboardData.getData("text/plain"), html: clipboardData.getData("text/html") };
}
