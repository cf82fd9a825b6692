import type { BrowserWindow, IpcMainInvokeEvent, WebContents } from "electron";
import type { EventName, EventPayload } from "@/packages/desktop-contract/contract";
import {
  accessAllowsWindow,
  type DesktopAccessRole,
  type DesktopCapability,
  type WindowKind,
} from "@/packages/desktop-contract/operation";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import { sendEvent } from "./send-event";

/** A page's request: who sent it. */
export type PageRequest = Pick<IpcMainInvokeEvent, "sender" | "senderFrame">;

/** Decides what each page may ask of the host. It judges by the windows of the moment, never by an earlier answer. */
export type PageAccess = Readonly<{
  /** Whether the request comes from the application window's own page. */
  isAuthorized(request: PageRequest): boolean;
  /** Missing for every page and frame that isn't one of the client's own pages. */
  windowKind(request: PageRequest): WindowKind | undefined;
  isAllowed(request: PageRequest, role: DesktopAccessRole): boolean;
  hasCapability(capability: DesktopCapability): boolean;
  /** Pushes an event to every page of the running session. */
  sendToSessionPages<Name extends EventName>(name: Name, value: EventPayload<Name>): void;
}>;

type Needs = Readonly<{
  /** The address from which the client's own pages load. */
  entry: string;
  mainWindow: Readonly<{ window(): BrowserWindow | undefined }>;
  capture?: Readonly<{ window(): BrowserWindow | undefined }>;
  /** The popped-out widget windows. */
  appWindows?: Readonly<{ pages(): readonly WebContents[] }>;
  capabilities: ReadonlySet<DesktopCapability>;
}>;

export function createPageAccess({
  entry,
  mainWindow,
  capture,
  appWindows,
  capabilities,
}: Needs): PageAccess {
  const mainPage = () => pageOf(mainWindow.window());
  const capturePage = () => pageOf(capture?.window());
  const popoutPages = () => appWindows?.pages() ?? [];

  const comesFrom = ({ sender, senderFrame }: PageRequest, page: WebContents | undefined) =>
    page !== undefined &&
    page === sender &&
    !page.isDestroyed() &&
    senderFrame !== null &&
    senderFrame === page.mainFrame &&
    isTrustedUrl(senderFrame.url, entry);

  const windowKind = (request: PageRequest): WindowKind | undefined => {
    if (comesFrom(request, mainPage())) return "main";
    if (comesFrom(request, capturePage())) return "capture";
    if (popoutPages().some((page) => comesFrom(request, page))) return "popout";
    return undefined;
  };

  return {
    isAuthorized: (request) => comesFrom(request, mainPage()),
    windowKind,
    isAllowed(request, role) {
      const kind = windowKind(request);
      return kind !== undefined && accessAllowsWindow(role, kind);
    },
    hasCapability: (capability) => capabilities.has(capability),
    sendToSessionPages(name, value) {
      for (const page of [mainPage(), capturePage(), ...popoutPages()]) sendEvent(page, name, value);
    },
  };
}

function pageOf(window: BrowserWindow | undefined): WebContents | undefined {
  return window && !window.isDestroyed() ? window.webContents : undefined;
}
