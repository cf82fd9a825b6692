import { session, type WebContents } from "electron";
import { APP_SCHEME, DESKTOP_APP_ID, YOUTUBE_PLAYER_ORIGIN } from "@/packages/app-config/service-addresses";
import type { DisplaySharing } from "@/src/main/media/display-sharing";
import { MESSAGES_MEDIA_PATH, type MessagesMedia } from "@/src/main/messages-inbox/messages-media";
import type { MainWindow } from "@/src/main/windows/main-window";
import { serveAsset } from "./asset-server";
import { isLinkPlayerUrl, isTrustedUrl } from "./trusted-addresses";

type Needs = Readonly<{
  /** The address from which the client's own pages load. */
  entry: string;
  /** The folder of the built pages. */
  pages: string;
  /** What the pages may load from beside the build's own sources. */
  extraSources: readonly string[];
  apiBaseUrl: string;
  mainWindow: Pick<MainWindow, "window">;
  hasMicrophone: boolean;
  displaySharing?: Pick<DisplaySharing, "isPrepared">;
  messagesMedia?: MessagesMedia;
}>;

/** Serves the client's pages and sets what every page may do. It comes before the first page loads. */
export function secureDefaultSession(needs: Needs): void {
  const { defaultSession } = session;
  defaultSession.protocol.handle(APP_SCHEME, (request) =>
    needs.messagesMedia && new URL(request.url).pathname.startsWith(MESSAGES_MEDIA_PATH)
      ? needs.messagesMedia.serve(request)
      : serveAsset(request, needs.pages, needs.extraSources),
  );

  // The engine checks what a page may do without asking, and requests what it would ask the person for.
  // Both get the same answer, and the person is never asked.
  defaultSession.setPermissionCheckHandler((page, permission, address, { mediaType, isMainFrame }) =>
    grants({ page, permission, address, isMainFrame, mediaTypes: mediaType ? [mediaType] : [] }, needs),
  );
  defaultSession.setPermissionRequestHandler((page, permission, answer, details) => {
    const mediaTypes = ("mediaTypes" in details && details.mediaTypes) || [];
    const { requestingUrl: address, isMainFrame } = details;
    answer(grants({ page, permission, address, isMainFrame, mediaTypes }, needs));
  });

  const articleReferer = `${new URL(needs.apiBaseUrl).origin}/`;
  defaultSession.webRequest.onBeforeSendHeaders(
    { urls: [`${YOUTUBE_PLAYER}*`, `${MAP_API}*`] },
    ({ url, requestHeaders }, send) => {
      const Referer = url.startsWith(MAP_API) ? articleReferer : CLIENT_REFERER;
      send({ requestHeaders: { ...requestHeaders, Referer } });
    },
  );
}

/** Plays only for an embedder that names itself, which a page on the app's own scheme never does. */
const YOUTUBE_PLAYER = `${YOUTUBE_PLAYER_ORIGIN}/embed/`;
const CLIENT_REFERER = `https://${DESKTOP_APP_ID}/`;
/** Draws the article reader's maps. The reader runs without an origin, and the map's key is bound to the API's. */
const MAP_API = "https://api.mapbox.com/";

/** The engine's own, which saves a form as it was filled in. */
const PDF_VIEWER = "chrome-extension://mhjfbmdgcfjbbpaeojofohoefgiehjai";

type Wish = Readonly<{
  page: WebContents | null;
  permission: string;
  /** Of the page or frame that asks. */
  address: string;
  isMainFrame: boolean;
  mediaTypes: readonly string[];
}>;

function grants({ page, permission, address, isMainFrame, mediaTypes }: Wish, needs: Needs): boolean {
  const isOwnPage = isTrustedUrl(address, needs.entry);
  const isCallPage =
    isOwnPage && needs.hasMicrophone && page !== null && page === needs.mainWindow.window()?.webContents;
  switch (permission) {
    case "clipboard-sanitized-write":
      return true;
    case "clipboard-read":
    // A developer's backend may run on this computer. Which addresses a page reaches at all, its own policy says.
    case "local-network-access":
    case "local-network":
    case "loopback-network":
      return isOwnPage;
    // Only to where the person has just said in the system's own dialog. No page of the web gets so far.
    case "fileSystem":
      return address.startsWith(PDF_VIEWER);
    case "fullscreen":
      return isLinkPlayerUrl(address);
    case "media":
      return (
        isCallPage &&
        mediaTypes.length > 0 &&
        mediaTypes.every((type) => type === "audio" || type === "video")
      );
    case "speaker-selection":
      return isCallPage;
    case "display-capture":
      return isCallPage && isMainFrame && needs.displaySharing?.isPrepared() === true;
    default:
      return false;
  }
}
