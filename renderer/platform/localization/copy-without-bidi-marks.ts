import { stripBidiMarks } from "./messages";

/** Leaves the marks that stand around names in a sentence out of what a person selects and copies. */
export function copyWithoutBidiMarks(page: Document): void {
  page.addEventListener("copy", (event) => {
    const text = page.getSelection()?.toString() ?? "";
    const plain = stripBidiMarks(text);
    const isTyped = event.target instanceof Element && event.target.matches("input, textarea");
    if (plain === text || isTyped) return;
    event.clipboardData?.setData("text/plain", plain);
    event.preventDefault();
  });
}
