import type {
  BeforeSendResponse,
  BrowserWindow,
  OnBeforeSendHeadersListenerDetails,
  Session,
  WebContents,
} from "electron";
import { expect, test, vi } from "vitest";
import { secureDefaultSession } from "./web-session";

type CheckHandler = NonNullable<Parameters<Session["setPermissionCheckHandler"]>[0]>;
type RequestHandler = NonNullable<Parameters<Session["setPermissionRequestHandler"]>[0]>;
type HeadersListener = (
  details: OnBeforeSendHeadersListenerDetails,
  send: (response: BeforeSendResponse) => void,
) => void;

const defaultSession = vi.hoisted(() => ({
  protocol: { handle: vi.fn() },
  setPermissionCheckHandler: vi.fn<(handler: CheckHandler) => void>(),
  setPermissionRequestHandler: vi.fn<(handler: RequestHandler) => void>(),
  webRequest: { onBeforeSendHeaders: vi.fn<(filter: unknown, listener: HeadersListener) => void>() },
}));
vi.mock("electron", () => ({ session: { defaultSession } }));

const mainPage = {} as WebContents;
const popoutPage = {} as WebContents;

function secure({ hasMicrophone = true, isPrepared = true } = {}) {
  secureDefaultSession({
    entry: "vesk://app/",
    pages: "/pages",
    extraSources: [],
    apiBaseUrl: "https://api.vesk.example/v1",
    mainWindow: { window: () => ({ webContents: mainPage }) as BrowserWindow },
    hasMicrophone,
    displaySharing: { isPrepared: () => isPrepared },
  });
}

type Wish = Readonly<{
  permission: string;
  page?: WebContents;
  address?: string;
  isMainFrame?: boolean;
  mediaTypes?: string[];
}>;

/** Both of the engine's questions, which must agree. */
function isGranted({
  permission,
  page = mainPage,
  address = "vesk://app/",
  isMainFrame = true,
  mediaTypes = [],
}: Wish): boolean {
  const check = defaultSession.setPermissionCheckHandler.mock.lastCall?.[0] as CheckHandler;
  const request = defaultSession.setPermissionRequestHandler.mock.lastCall?.[0] as RequestHandler;
  const details = { isMainFrame, requestingUrl: address };
  const answer = vi.fn();
  request(page, permission as never, answer, { ...details, mediaTypes } as never);
  const requested = answer.mock.lastCall?.[0];
  if (mediaTypes.length < 2) {
    const checked = check(page, permission as never, address, {
      ...details,
      mediaType: mediaTypes[0] as "audio",
    });
    expect(checked).toBe(requested);
  }
  return requested;
}

const STRANGER = "https://apps.vesk.example/";
const PDF_VIEWER = "chrome-extension://mhjfbmdgcfjbbpaeojofohoefgiehjai/index.html";
const PLAYER = "https://www.youtube-nocookie.com/embed/1";

test.each<[string, Wish, boolean]>([
  ["Anything copies", { permission: "clipboard-sanitized-write", address: STRANGER, page: popoutPage }, true],
  ["The client reads the clipboard", { permission: "clipboard-read", page: popoutPage }, true],
  ["An app doesn't read the clipboard", { permission: "clipboard-read", address: STRANGER }, false],
  ["The client reaches a backend on this computer", { permission: "loopback-network" }, true],
  ["An app reaches nothing on this computer", { permission: "loopback-network", address: STRANGER }, false],
  [
    "The PDF viewer saves a form",
    { permission: "fileSystem", address: PDF_VIEWER, isMainFrame: false },
    true,
  ],
  ["The client itself writes no files", { permission: "fileSystem" }, false],
  ["A player fills the screen", { permission: "fullscreen", address: PLAYER }, true],
  ["An app doesn't fill the screen", { permission: "fullscreen", address: STRANGER }, false],
  ["A call takes microphone and camera", { permission: "media", mediaTypes: ["audio", "video"] }, true],
  ["Unnamed media are refused", { permission: "media" }, false],
  ["Unknown media are refused", { permission: "media", mediaTypes: ["unknown"] }, false],
  ["An app doesn't listen", { permission: "media", mediaTypes: ["audio"], address: STRANGER }, false],
  [
    "A popped-out widget doesn't listen",
    { permission: "media", mediaTypes: ["audio"], page: popoutPage },
    false,
  ],
  ["A call chooses its speaker", { permission: "speaker-selection" }, true],
  [
    "A popped-out widget has no say in speakers",
    { permission: "speaker-selection", page: popoutPage },
    false,
  ],
  ["A call records what was chosen", { permission: "display-capture" }, true],
  ["A frame records no screen", { permission: "display-capture", isMainFrame: false }, false],
  ["Nothing else is granted", { permission: "geolocation" }, false],
])("%s", (_case, wish, expected) => {
  secure();
  expect(isGranted(wish)).toBe(expected);
});

test("Without a fresh choice, not even the main page records a screen", () => {
  secure({ isPrepared: false });
  expect(isGranted({ permission: "display-capture" })).toBe(false);
});

test("Without calls, not even the main page listens", () => {
  secure({ hasMicrophone: false });
  expect(isGranted({ permission: "media", mediaTypes: ["audio"] })).toBe(false);
  expect(isGranted({ permission: "speaker-selection" })).toBe(false);
});

test("The player and the article reader's maps learn who embeds them", () => {
  secure();
  const listener = defaultSession.webRequest.onBeforeSendHeaders.mock.lastCall?.[1] as HeadersListener;
  const headersOf = (url: string) => {
    const send = vi.fn();
    listener({ url, requestHeaders: { Accept: "*/*" } } as never, send);
    return send.mock.lastCall?.[0].requestHeaders;
  };
  expect(headersOf(PLAYER)).toEqual({ Accept: "*/*", Referer: "https://example.vesk.desktop/" });
  expect(headersOf("https://api.mapbox.com/v4/1.png")).toEqual({
    Accept: "*/*",
    Referer: "https://api.vesk.example/",
  });
});
