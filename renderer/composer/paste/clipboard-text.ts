import { transferredFiles } from "@/renderer/composer/attachments/transferred-files";
import { TYPED_TEXT } from "@/renderer/transcript/selection/copy-selection";
import { isShownElement, linkTargetOf } from "./copied-elements";
import { markLinks } from "./mark-links";
import { joinAroundLinks, markdownLink } from "./markdown-link";
import { markdownTable } from "./markdown-table";
import { parseClipboardHtml } from "./parse-clipboard-html";

const BLOCK = /^(?:P|DIV|LI|UL|OL|BLOCKQUOTE|H[1-6]|PRE|TR)$/;
/** Holds the place of preformatted white space while the rest is tidied. The parser lets none into a text. */
const KEPT = "\0";

/**
 * What a paste inserts: the plain text, with its links and its tables as markdown. `before` is the text up to the
 * caret, since a table must start a line.
 */
export function clipboardText(data: DataTransfer, before = ""): string {
  const plain = data.getData(TYPED_TEXT) || data.getData("text/plain");
  if (/^https?:\/\/\S+$/i.test(plain.trim())) return plain;
  const body = parseClipboardHtml(data.getData("text/html"));
  if (!body) return plain;

  const tables = dataTablesIn(body);
  if (tables.size === 0 && ![...body.querySelectorAll("a")].some(linkTargetOf)) return plain;
  const text = (plain && markLinks(plain, body, tables)) || textOf(body, tables) || plain;
  return tables.size > 0 ? apartFromNeighbours(text, before) : text;
}

/** The same for whom markdown would be mere signs: a link is only its words. */
export function plainClipboardText(data: DataTransfer): string {
  const plain = data.getData("text/plain");
  const body = plain ? undefined : parseClipboardHtml(data.getData("text/html"));
  if (!body) return plain;
  for (const link of body.querySelectorAll("a")) link.replaceWith(...link.childNodes);
  return textOf(body, new Map());
}

/** What a paste attaches. Spreadsheets and word processors add a picture of the copied text, which nobody means. */
export function pastedFiles(data: DataTransfer): File[] {
  const files = transferredFiles(data);
  const isOnePicture = files.length === 1 && files[0]?.type.startsWith("image/");
  if (!isOnePicture || data.getData("text/plain").trim() === "") return files;
  const html = data.getData("text/html");
  const body = parseClipboardHtml(html);
  return (body ? showsText(body) : /<table\b/i.test(html)) ? [] : files;
}

function dataTablesIn(body: HTMLElement): ReadonlyMap<Node, string> {
  const tables = new Map<Node, string>();
  for (const table of body.querySelectorAll("table")) {
    const markdown = isShownElement(table) && markdownTable(table);
    if (markdown) tables.set(table, markdown);
  }
  return tables;
}

/** Without an empty line, what is typed after a table would be its next row. */
function apartFromNeighbours(text: string, before: string): string {
  const breaksBefore = before.endsWith("\n\n") || before === "" ? "" : before.endsWith("\n") ? "\n" : "\n\n";
  return `${text.startsWith("|") ? breaksBefore : ""}${text}${text.endsWith("|") ? "\n\n" : ""}`;
}

function textOf(body: HTMLElement, tables: ReadonlyMap<Node, string>): string {
  function convert(node: Node, isPreformatted: boolean): string {
    if (node instanceof Text)
      return isPreformatted ? node.data.replace(/^(?=[ \t])/gm, KEPT) : node.data.replace(/\s+/g, " ");
    if (!isShownElement(node)) return "";
    const table = tables.get(node);
    if (table && node instanceof HTMLTableElement)
      return `\n\n${node.caption ? convert(node.caption, false) : ""}\n\n${table}\n\n`;

    const { tagName } = node;
    if (tagName === "BR") return "\n";
    if (tagName === "IMG") return node.getAttribute("alt") ?? "";
    const text = joinAroundLinks(
      [...node.childNodes].map((child) => convert(child, isPreformatted || tagName === "PRE")),
    );
    const target = linkTargetOf(node);
    if (target) return markdownLink(text.trim() || target, target);
    if (tagName === "TD" || tagName === "TH") return `${text} `;
    return BLOCK.test(tagName) ? `\n${text}\n` : text;
  }

  const lines = convert(body, false).split("\n");
  return lines
    .map((line) => line.trim())
    .join("\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim()
    .replaceAll(KEPT, "");
}

function showsText(node: Node): boolean {
  if (node instanceof Text) return node.data.trim() !== "";
  return isShownElement(node) && [...node.childNodes].some(showsText);
}
