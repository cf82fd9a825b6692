import type { WebContents, WebFrameMain } from "electron";
import { DOCUMENT_READER_FRAME } from "@/packages/desktop-contract/document-reader";
import { pressInPage } from "./hand-on-keys";
import { isExternalLinkUrl } from "./trusted-addresses";

// The engine shows a PDF in an extension's frame inside the page. That frame swallows what the page around
// it has to hear, so the host hands it on.

/** Gives the page the Escape that is pressed inside the viewer or a document's reader, so that it closes them. */
export function forwardViewerEscape(page: WebContents): void {
  page.on("before-input-event", (event, input) => {
    const { type, key, isAutoRepeat, isComposing } = input;
    if (type !== "keyDown" || key !== "Escape" || isAutoRepeat || isComposing) return;
    if (!inViewer(page.focusedFrame) && page.focusedFrame?.name !== DOCUMENT_READER_FRAME) return;
    event.preventDefault();
    pressInPage(page, input);
  });
}

/** Opens a link that is clicked in a PDF as one that is clicked in a chat. */
export function openViewerLinks(page: WebContents, openLink: (url: string) => void): void {
  page.on("will-navigate", (navigation) => {
    // The viewer asks the page to navigate, and no frame counts as having started that.
    if (navigation.initiator || !inViewer(page.focusedFrame) || !isExternalLinkUrl(navigation.url)) return;
    navigation.preventDefault();
    openLink(navigation.url);
  });
}

/** Whether a frame belongs to the viewer: the embedded document around it holds the extension's frame. */
function inViewer(frame: WebFrameMain | null): boolean {
  let embedded = frame;
  while (embedded?.parent?.parent) embedded = embedded.parent;
  if (!embedded?.parent) return false;
  return embedded.framesInSubtree.some(({ origin }) => origin.startsWith("chrome-extension://"));
}
