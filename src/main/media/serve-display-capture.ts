import { setTimeout as wait } from "node:timers/promises";
import { type BrowserWindow, type DisplayMediaRequestHandlerHandlerRequest, session } from "electron";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import type { DisplaySharing } from "./display-sharing";

type Needs = Readonly<{
  /** The address from which the client's own pages load. */
  entry: string;
  mainWindow(): BrowserWindow | undefined;
  displaySharing: DisplaySharing;
  /** Keeps the floating call window out of what is recorded. */
  protectCallWindow(): void;
}>;

/** The system leaves the call window out only of what it draws after it was told. */
const NEXT_PICTURE_MS = 50;

/** Answers a page that wants to record a screen or window with the one that the person has chosen. */
export function serveDisplayCapture({ entry, mainWindow, displaySharing, protectCallWindow }: Needs): void {
  session.defaultSession.setDisplayMediaRequestHandler(async (request, answer) => {
    const isAllowed = () => allowsDisplayCapture(request, mainWindow(), entry);
    const source = await displaySharing.consume(isAllowed);
    if (!source || !isAllowed()) {
      answer(null);
      return;
    }
    protectCallWindow();
    await wait(NEXT_PICTURE_MS);
    answer(isAllowed() ? { video: source } : null);
  });
}

/** The request loses its frame as soon as that leaves its document, so each answer is good only for the moment. */
function allowsDisplayCapture(
  request: DisplayMediaRequestHandlerHandlerRequest,
  window: BrowserWindow | undefined,
  entry: string,
): boolean {
  const { frame, videoRequested, audioRequested, userGesture } = request;
  return (
    window !== undefined &&
    !window.isDestroyed() &&
    frame !== null &&
    frame === window.webContents.mainFrame &&
    isTrustedUrl(frame.url, entry) &&
    videoRequested &&
    !audioRequested &&
    userGesture
  );
}
