import { EventEmitter } from "node:events";
import type { BrowserWindowConstructorOptions } from "electron";
import { appEvents, noteWindowClosed } from "./app-lifecycle";
import { hostEvent, isAllowed } from "./host-event";
import { forgetWindow, openWindows, rememberWindow } from "./open-windows";
import { openTarget } from "./targets";
import { WebContents } from "./web-contents";

let lastId = 0;

export class BrowserWindow extends EventEmitter {
  readonly id = ++lastId;
  readonly webContents: WebContents;
  #isDestroyed = false;

  static getAllWindows = openWindows;
  static fromId = (id: number) => openWindows().find((window) => window.id === id) ?? null;
  static getFocusedWindow = () => openWindows().at(-1) ?? null;
  static fromWebContents = (page: WebContents) =>
    openWindows().find((window) => window.webContents === page) ?? null;

  constructor(options: BrowserWindowConstructorOptions = {}) {
    super();
    const { width = 800, height = 600, x = 0, y = 0, webPreferences } = options;
    this.webContents = new WebContents(openTarget({ left: x, top: y, width, height }), webPreferences);
    rememberWindow(this);
    this.webContents.once("destroyed", () => this.#forget());
    this.webContents.once("first-paint", () => this.emit("ready-to-show"));
    appEvents.emit("browser-window-created", hostEvent({}), this);
  }

  isDestroyed = () => this.#isDestroyed;
  loadURL = (url: string) => this.webContents.loadURL(url);
  show(): void {}

  close(): void {
    if (!this.#isDestroyed && isAllowed(this, "close", {})) this.destroy();
  }

  destroy(): void {
    if (this.#isDestroyed) return;
    this.webContents.tell("Page.close");
    this.#forget();
  }

  #forget(): void {
    if (this.#isDestroyed) return;
    this.#isDestroyed = true;
    forgetWindow(this);
    this.emit("closed");
    noteWindowClosed();
  }
}
