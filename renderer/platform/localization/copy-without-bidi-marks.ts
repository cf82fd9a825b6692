import { stripBidiMarks } from "./messages";

/** Leaves the marks that stand around names in a sentence out of what a person selects and copies. */
export function copyWithoutBidiMarks(page: Document): void {
  page.addEventListener("copy", (event) => {
    const selection = page.getSelection();
    const text = selection?.toString() ?? "";
    const plain = stripBidiMarks(text);
    const isTyped = event.target instanceof Element && event.target.matches("input, textarea");
    if (!selection || plain === text || isTyped) return;
    event.clipboardData?.setData("text/plain", plain);
    event.clipboardData?.setData("text/html", stripBidiMarks(markupOf(selection.getRangeAt(0))));
    event.preventDefault();
  });
}

/** What form a text has only through the elements around it. */
const FORMS = "a, b, strong, i, em, s, del, u, code, pre, ul, ol, table, thead, tbody, tr";

/** What a person has selected, with its form. */
export function markupOf(range: Range): string {
  let root = range.commonAncestorContainer;
  while (root.parentNode && (!(root instanceof Element) || root.matches(FORMS))) root = root.parentNode;
  const holder = document.createElement("div");
  holder.append(...selectedParts(root, range));
  return holder.innerHTML;
}

/** Copies of the node's selected children. What can't be selected, such as a button among them, is left out. */
function selectedParts(node: Node, range: Range): Node[] {
  return [...node.childNodes].flatMap((child) => {
    if (!range.intersectsNode(child)) return [];
    if (child instanceof Text) {
      const start = child === range.startContainer ? range.startOffset : 0;
      const end = child === range.endContainer ? range.endOffset : child.length;
      return start < end && isSelectable(node) ? new Text(child.data.slice(start, end)) : [];
    }
    if (!(child instanceof Element) || getComputedStyle(child).display === "none") return [];
    const parts = selectedParts(child, range);
    const isKept = child.hasChildNodes() ? parts.length > 0 : isSelectable(child);
    if (!isKept) return [];
    const copy = child.cloneNode() as Element;
    copy.append(...parts);
    return copy;
  });
}

function isSelectable(node: Node): boolean {
  return node instanceof Element && getComputedStyle(node).userSelect !== "none";
}
