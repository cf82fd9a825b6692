import { EventEmitter } from "node:events";
import type { Session as DesktopSession, MediaAccessPermissionRequest, Streams } from "electron";
import { openWindows } from "./open-windows";
import { PartitionBrowser } from "./partition-browser";
import { protocol } from "./protocol";
import type { WebContents } from "./web-contents";
import type { WebFrameMain } from "./web-frame-main";
import { PartitionRequests, webRequest } from "./web-request";

type PermissionCheck = NonNullable<Parameters<DesktopSession["setPermissionCheckHandler"]>[0]>;
type PermissionRequest = NonNullable<Parameters<DesktopSession["setPermissionRequestHandler"]>[0]>;
type DisplayRequest = NonNullable<Parameters<DesktopSession["setDisplayMediaRequestHandler"]>[0]>;
export type Permission = Parameters<PermissionCheck>[1];

/** What the pages of one storage share. */
export class Session extends EventEmitter {
  readonly protocol = protocol;
  readonly webRequest: typeof webRequest | PartitionRequests;
  readonly #words = new Set<string>();
  #check: PermissionCheck | null = null;
  #request: PermissionRequest | null = null;
  #chooseDisplay: DisplayRequest | null = null;

  /** Without a browser of its own, its pages share the client's. */
  constructor(readonly browser?: PartitionBrowser) {
    super();
    this.webRequest = browser ? new PartitionRequests() : webRequest;
    this.setMaxListeners(0);
  }

  setPermissionCheckHandler(handler: PermissionCheck | null): void {
    this.#check = handler;
  }

  setPermissionRequestHandler(handler: PermissionRequest | null): void {
    this.#request = handler;
  }

  setDisplayMediaRequestHandler(handler: DisplayRequest | null): void {
    this.#chooseDisplay = handler;
  }

  /** What the engine looks up without asking anybody. */
  allows(page: WebContents, permission: Permission): boolean {
    const { url, origin } = page.mainFrame;
    const details = { requestingUrl: url, securityOrigin: origin, isMainFrame: true };
    return this.#check?.(asDesktop(page), permission, origin, details) ?? true;
  }

  /** What the engine would ask the person for. */
  async grants(
    page: WebContents,
    permission: "media" | "display-capture",
    mediaTypes: MediaAccessPermissionRequest["mediaTypes"],
  ): Promise<boolean> {
    const request = this.#request;
    if (!request) return true;
    const { url, origin } = page.mainFrame;
    const details = { requestingUrl: url, securityOrigin: origin, isMainFrame: true, mediaTypes };
    return new Promise((resolve) => request(asDesktop(page), permission, resolve, details));
  }

  /** Which screen or window a page may record, as the host chooses for it. */
  async chooseDisplay(frame: WebFrameMain, wish: DisplayWish): Promise<Streams | null> {
    const choose = this.#chooseDisplay;
    if (!choose) return null;
    const request = { ...wish, frame, securityOrigin: frame.origin };
    return new Promise((resolve) => choose(request as unknown as Parameters<DisplayRequest>[0], resolve));
  }

  async clearStorageData(): Promise<void> {
    if (!this.browser) throw new Error("The desktop stand-in keeps the storage of the client's own pages");
    await this.browser.clearStorage();
  }

  async clearCache(): Promise<void> {
    if (this.browser) await this.browser.clearCache();
    // The browser takes the order from any of its pages.
    else openWindows()[0]?.webContents.tell("Network.clearBrowserCache");
  }

  /** A page will soon be wanted there, and most of the wait for its first one is the browser's start. */
  preconnect(_options: Readonly<{ url: string }>): void {
    void this.browser?.start();
  }

  addWordToSpellCheckerDictionary(word: string): boolean {
    this.#words.add(word);
    return true;
  }

  async listWordsInSpellCheckerDictionary(): Promise<string[]> {
    return [...this.#words];
  }
}

export type DisplayWish = Readonly<{
  videoRequested: boolean;
  audioRequested: boolean;
  userGesture: boolean;
}>;

/** The host's functions take the runtime's own page, of which this has what they use. */
function asDesktop(page: WebContents) {
  return page as unknown as Electron.WebContents;
}

type PartitionSession = Session & Readonly<{ browser: PartitionBrowser }>;

const partitions = new Map<string, PartitionSession>();

export const session = {
  defaultSession: new Session(),
  fromPartition(partition: string): PartitionSession {
    const known = partitions.get(partition);
    if (known) return known;
    const created = new Session(new PartitionBrowser(partition)) as PartitionSession;
    partitions.set(partition, created);
    return created;
  },
};
