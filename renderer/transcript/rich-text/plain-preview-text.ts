import { copiedText } from "./copied-markdown";
import { parseMarkdown } from "./parse-markdown";

/** More than one line of a list shows. */
const MAX_LENGTH = 200;

/** The start of a message as one line without its marks. */
export function plainPreviewText(text: string): string {
  const { root } = parseMarkdown(text.slice(0, MAX_LENGTH));
  return copiedText(root).replace(/\s+/g, " ").trim();
}
