/*
 * Runs in a real browser, since what is copied depends on the live selection and on styles. Each
 * test fills the page, selects a part of it and sends a copy event through `copyFrom`, which
 * returns what the page's listener wrote.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { MarkdownText } from "@/renderer/transcript/rich-text/markdown-text";
import { copySelections } from "./copy-selection";

// Once is enough for all tests: the listener sits on the document, and they replace only what is
// in the body.
copySelections(document);

test("a copied sentence has no marks around its names, and a typed text keeps its own", () => {
  document.body.innerHTML = `<p>دعوة من \u2068Maya\u2069</p><textarea>\u2068Maya\u2069</textarea>
    <div contenteditable="true">\u2068Maya\u2069</div>`;
  const [sentence, field, box] = document.body.children;

  getSelection()?.selectAllChildren(sentence as Element);
  expect(copyFrom(sentence as Element).text).toBe("دعوة من Maya");
  (field as HTMLTextAreaElement).select();
  // Empty means that the listener stepped back and left the copy to the browser. It goes by the
  // event's target, so the event has to start in the field itself.
  expect(copyFrom(field as Element).text).toBe("");
  getSelection()?.selectAllChildren(box as Element);
  expect(copyFrom(box as Element).text).toBe("");
});

// The offsets count child nodes, not letters: `#last` up to 2 takes in its first word and the
// link, but not the word after it.
test.each([
  [
    "whole paragraphs without the buttons between them",
    ["#first", 0, "#last", 2],
    '<p>دعوة من <strong>Maya</strong></p><p>في <a href="https://a.example/">Lisbon</a></p>',
  ],
  ["a part of a link", ["a", 0, "a", 1], '<a href="https://a.example/">Lisbon</a>'],
  ["rows that are no list to the eye", ["ul", 0, "ul", 2], "<p>Tea</p><p>2 €</p><p>Cake</p>"],
] as const)(
  "a copied text keeps its form and nothing else: %s",
  (_case, [start, startOffset, end, endOffset], expected) => {
    // The styles matter here: `list-style: none` is why the list is expected as paragraphs. The
    // link to `/cake` is expected as bare text.
    document.body.innerHTML = `<style>main { user-select: none } p, ul { user-select: text; color: red }</style>
    <main><p id="first" class="one">دعوة من <b>\u2068Maya\u2069</b></p>
    <button>Reply</button><i hidden>Hidden</i>
    <p id="last">في <a href="https://a.example/">\u2068Lisbon\u2069</a> غدًا</p>
    <ul style="list-style: none"><li><div>Tea</div><div>2 €</div></li><li><a href="/cake">Cake</a></li></ul></main>`;
    const at = (selector: string) => document.querySelector(selector) as Element;
    getSelection()?.setBaseAndExtent(at(start), startOffset, at(end), endOffset);
    expect(copyFrom(document.body).html).toBe(expected);
  },
);

test("a document is copied with its numbers and signs", async () => {
  document.body.innerHTML = "";
  await render(<MarkdownText text={"Pack:\n\n3. Tent\n4. Pegs\n\n- [ ] Torch\n   - [x] Batteries\n- Map"} />);
  getSelection()?.selectAllChildren(document.body);
  const { text, html } = copyFrom(page.getByText("Tent").element());
  expect(text).toBe("Pack:\n\n3. Tent\n4. Pegs\n\n- [ ] Torch\n  - [x] Batteries\n- Map");
  expect(html).toContain('<ol><li value="3"><p>Tent</p></li>');

  const words = (text: string) => page.getByText(text).element().firstChild as Text;
  // The ends must be text nodes for the offsets to count letters, so 3 is the end of "Map". Torch
  // is left out, and Batteries therefore moves up to the outer level.
  getSelection()?.setBaseAndExtent(words("Batteries"), 0, words("Map"), 3);
  expect(copyFrom(document.body).text).toBe("- [x] Batteries\n- Map");
});

/** What the page puts on the clipboard in the browser's place. */
function copyFrom(element: Element) {
  const clipboardData = new DataTransfer();
  // It has to bubble to reach the document. Dispatching is synchronous, so the data can be read
  // right after.
  element.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
  return { text: clipboardData.getData("text/plain"), html: clipboardData.getData("text/html") };
}
