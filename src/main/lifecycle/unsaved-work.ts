import { existsSync, rmSync, writeFileSync } from "node:fs";
import type { WebContents } from "electron";
import { createLogger } from "@/packages/log/logger";
import type { MainWindow } from "@/src/main/windows/main-window";

/**
 * Knows what is half-filled and would be lost if the client ended now. What a crash, a power cut or a log-off has taken
 * without asking, and what a quit couldn't wait for, is told at the next start.
 */
export type UnsavedWork = Readonly<{
  set(work: Work, isUnsaved: boolean): void;
  /** Something half-filled would be lost, about which the person is asked. Apps outlive the window's page. */
  isHalfFilled(end?: End): boolean;
  /** The person agrees to lose what is half-filled now, if the client then ends. */
  giveUp(): void;
  /**
   * The client ends or a page reloads, after a wait for what the person asked for. Some of it may have failed where nobody
   * could see it. Nothing: some still goes on.
   */
  endChanges(areDone: boolean | undefined): void;
  hasLost(): boolean;
  /** The person has read that something was lost. */
  forgetLost(): void;
}>;

type Work = "forms" | "apps";

/** What ends: the main window's page or, unless it is said, the client. */
export type End = "page" | "client";

type Needs = Readonly<{
  /** Exists while something would be lost, or was lost and hasn't been told. */
  file: string;
  mainWindow: Pick<MainWindow, "onPageEnded">;
  /** The client quits, and takes its pages with it. */
  isEnding(): boolean;
}>;

const log = createLogger("unsaved-work");

export function createUnsavedWork({ file, mainWindow, isEnding }: Needs): UnsavedWork {
  const unsaved = new Set<Work>();
  let hasRunningChanges = false;
  let isMarked = existsSync(file);
  let hasLost = isMarked;
  let isGivenUp = false;
  const isHalfFilled = (end?: End) => unsaved.has("forms") || (end !== "page" && unsaved.has("apps"));

  mainWindow.onPageEnded((page) => {
    if (hasRunningChanges || (unsaved.has("forms") && hasCrashed(page))) hasLost = true;
  });

  /** Written at once: the process may not live to write it later. */
  function mark(): void {
    const isAgreed = isGivenUp && isEnding();
    const isDue = hasLost || hasRunningChanges || (isHalfFilled() && !isAgreed);
    if (isDue === isMarked) return;
    try {
      if (isDue) writeFileSync(file, "");
      else rmSync(file, { force: true });
      isMarked = isDue;
    } catch (error) {
      log.warning("Could not note whether something is unsaved", { error });
    }
  }

  return {
    set(work, isUnsaved) {
      // A page that closes with the client takes along what it has. What only now can't be saved, nobody was asked about.
      if (unsaved.has(work) === isUnsaved || (isEnding() && !isUnsaved)) return;
      if (isUnsaved) unsaved.add(work);
      else unsaved.delete(work);
      isGivenUp = false;
      mark();
    },
    isHalfFilled,
    giveUp() {
      isGivenUp = true;
    },
    endChanges(areDone) {
      hasRunningChanges = areDone === undefined;
      hasLost ||= areDone === false;
      mark();
    },
    hasLost: () => hasLost,
    forgetLost() {
      hasLost = false;
      mark();
    },
  };
}

function hasCrashed(page: WebContents): boolean {
  return !page.isDestroyed() && page.isCrashed();
}
