/*
 * Holds what a host may ask or set about one download: its address, name, save path and dialog
 * options. Whoever runs the download calls `end` once the outcome is known, which fixes the state
 * and emits `done`.
 */
import { EventEmitter } from "node:events";
import type { DownloadItem as DesktopDownload, SaveDialogOptions } from "electron";
import { toHostAddress } from "./page-addresses";

type Offered =
  | "cancel"
  | "getFilename"
  | "getSaveDialogOptions"
  | "getSavePath"
  | "getState"
  | "getURL"
  | "setSaveDialogOptions"
  | "setSavePath";

export type DownloadOutcome = "completed" | "cancelled" | "interrupted";

/** A file on its way from a page to the person's disk. */
export class DownloadItem extends EventEmitter implements Pick<DesktopDownload, Offered> {
  #state: DownloadOutcome | "progressing" = "progressing";
  /**
   * Empty means that no path has been chosen yet.
   */
  #savePath = "";
  #dialogOptions: SaveDialogOptions = {};

  constructor(
    readonly address: string,
    readonly fileName: string,
    /** Gives the file up. */
    readonly cancel: () => void = () => {},
  ) {
    super();
  }

  getURL = () => toHostAddress(this.address);
  getFilename = () => this.fileName;
  getState = () => this.#state;
  getSavePath = () => this.#savePath;
  getSaveDialogOptions = () => this.#dialogOptions;

  setSavePath(path: string): void {
    this.#savePath = path;
  }

  setSaveDialogOptions(options: SaveDialogOptions): void {
    this.#dialogOptions = options;
  }

  end(outcome: DownloadOutcome): void {
    // The first outcome stands. If a cancelled download is ended again, the state stays and no
    // second `done` goes out.
    if (this.#state !== "progressing") return;
    // Set before the event, so that a `done` listener already reads the final state.
    this.#state = outcome;
    this.emit("done", {}, outcome);
  }
}
