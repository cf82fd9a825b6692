const MAX_CHARACTERS = 2_097_152;
const MAX_DEPTH = 128;
const MAX_PARSING_MS = 1000;
const PIECE_CHARACTERS = 4096;

/**
 * The clipboard's HTML, its head too, as the body of a document without a window, in which nothing runs and nothing
 * loads. Nothing for HTML that is too long or too deep: any page can write to the clipboard.
 */
export function parseClipboardHtml(html: string): HTMLElement | undefined {
  if (html === "" || html.length > MAX_CHARACTERS) return undefined;
  // A named element hides the property of that name on its form and on its document. So there are no forms, and
  // nothing is asked of the document once the HTML is in it.
  const source = html.replace(/<(\/?)form\b/gi, "<$1div");
  const inert = document.implementation.createHTMLDocument().open();
  const write = inert.write.bind(inert);
  const close = inert.close.bind(inert);
  write("<!doctype html><body>");
  const { body } = inert;

  // In pieces, since the parser's work grows with the square of the depth and it can't be stopped within a call.
  const deadline = performance.now() + MAX_PARSING_MS;
  for (let start = 0; start < source.length; start += PIECE_CHARACTERS) {
    if (start > 0 && performance.now() > deadline) return undefined;
    write(source.slice(start, start + PIECE_CHARACTERS));
    if (depthAtEndOf(body) > MAX_DEPTH) return undefined;
  }
  close();
  return body;
}

function depthAtEndOf(body: HTMLElement): number {
  let depth = 0;
  for (let last = body.lastElementChild; last; last = last.lastElementChild) depth++;
  return depth;
}
