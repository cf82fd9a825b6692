import { setTimeout as wait } from "node:timers/promises";
import type { WebContents as DesktopPage, WebPreferences } from "electron";
import type { DevtoolsSession } from "./devtools-connection";
import { hostEvent } from "./host-event";
import { NativeImage } from "./native-image";
import { session } from "./session";
import type { Target } from "./targets";
import { WebContents } from "./web-contents";

type Offered =
  | "capturePage"
  | "insertCSS"
  | "invalidate"
  | "isPainting"
  | "removeInsertedCSS"
  | "setAudioMuted"
  | "setFrameRate"
  | "startPainting"
  | "stopPainting";

/** A picture comes sooner, unless nothing has changed. */
const PICTURE_MS = 300;

/** Whatever moves has changed again by then. */
const REST_MS = 200;

/** A page of a partition. It has no window, so whoever shows it takes what it draws, picture by picture. */
export class DrawnPage extends WebContents implements Pick<DesktopPage, Offered> {
  /** Shows a picture, a PNG file in base64. The next one comes when that is done. */
  show: ((picture: string) => Promise<void> | void) | undefined;
  /** The last picture. It outlives the showing, for the next time. */
  picture = "";
  #shown = "";
  #open: (() => void) | undefined;
  #isOpen = false;
  #isPainting = false;
  #pauseMs = 0;

  constructor(preferences: WebPreferences) {
    if (!preferences.partition) throw new Error("The desktop stand-in draws only the pages of a partition");
    const ownSession = session.fromPartition(preferences.partition);
    let open = () => {};
    const target = new Promise<Target>((resolve) => {
      open = () => resolve(ownSession.browser.openPage(() => !this.isDestroyed()));
    });
    super(target, preferences, ownSession);
    this.#open = open;
    if (preferences.offscreen) this.show = (picture) => this.#paint(picture);
    void target.then(({ session }) => {
      this.#isOpen = true;
      this.#followPictures(session);
    });
  }

  /** Its browser starts with the first address. Until then it is blank in any case. */
  override async loadURL(url: string): Promise<void> {
    if (this.#open && url === "about:blank" && !this.session.browser?.isRunning()) return;
    this.#open?.();
    this.#open = undefined;
    await super.loadURL(url);
  }

  override close(): void {
    super.close();
    // The browser tells only of pages that it has opened.
    if (!this.#isOpen) this.forget();
  }

  /** The browser's own command for it fails until the document has loaded. The key is the sheet itself. */
  async insertCSS(css: string): Promise<string> {
    const { session } = await this.target;
    const expression = `(() => {
      const sheet = new CSSStyleSheet();
      sheet.replaceSync(${JSON.stringify(css)});
      document.adoptedStyleSheets.push(sheet);
      return sheet;
    })()`;
    const { result } = await session.send("Runtime.evaluate", { expression });
    if (!result.objectId) throw new Error("The page took no style sheet");
    return result.objectId;
  }

  async removeInsertedCSS(sheet: string): Promise<void> {
    const { session } = await this.target;
    const before = this.#shown;
    await session.send("Runtime.callFunctionOn", {
      objectId: sheet,
      functionDeclaration: "function () { this.replaceSync('') }",
    });
    // The runtime shows the change with its next frame, which takes longer here.
    const end = Date.now() + PICTURE_MS;
    while (this.#isPainting && this.#shown === before && Date.now() < end) await wait(5);
  }

  /** A new picture can take longer than whoever asks for one waits. */
  capturePage = async () => readPicture(this.picture) as unknown as Electron.NativeImage;

  isPainting = () => this.#isPainting;

  startPainting(): void {
    if (this.#isPainting) return;
    this.#isPainting = true;
    this.#shown = "";
    this.tell("Page.startScreencast", { format: "png" });
  }

  stopPainting(): void {
    if (!this.#isPainting) return;
    this.#isPainting = false;
    this.tell("Page.stopScreencast");
  }

  setFrameRate(perSecond: number): void {
    this.#pauseMs = 1000 / perSecond;
  }

  invalidate(): void {
    if (!this.#isPainting) return;
    this.stopPainting();
    this.startPainting();
  }

  /** No page of a partition is heard here. */
  setAudioMuted(): void {}

  #followPictures(session: DevtoolsSession): void {
    let turn = Promise.resolve();
    let rest: ReturnType<typeof setTimeout> | undefined;
    /** What the page looked like as its pictures last began anew. */
    let checked = "";
    // What changes while the browser waits for some to be taken is in no picture, unless it begins anew.
    const beginAnew = () => {
      if (!this.#isPainting || this.isDestroyed()) return;
      checked = this.picture;
      session.tell("Page.stopScreencast");
      session.tell("Page.startScreencast", { format: "png" });
    };
    // The browser sends a few before it waits for the first to be taken. Of those, the last is enough.
    session.on("Page.screencastFrame", ({ data, sessionId }) => {
      this.picture = data;
      turn = turn.then(async () => {
        if (this.#isPainting && this.#shown !== this.picture) {
          const { picture } = this;
          const pause = wait(this.#pauseMs);
          await this.show?.(picture);
          this.#shown = picture;
          await pause;
        }
        session.tell("Page.screencastFrameAck", { sessionId });
        clearTimeout(rest);
        // Whether it was waiting, only the browser knows.
        if (this.picture !== checked) rest = setTimeout(beginAnew, REST_MS).unref();
      });
    });
  }

  #paint(picture: string): void {
    const image = readPicture(picture);
    this.emit("paint", hostEvent({}), { x: 0, y: 0, ...image.getSize() }, image);
  }
}

function readPicture(picture: string): NativeImage {
  return picture ? NativeImage.createFromBuffer(Buffer.from(picture, "base64")) : NativeImage.createEmpty();
}
