import type { App, AutoUpdater, BrowserWindow } from "electron";
import type { RunRecord } from "@/src/main/run/run-record";
import { createWindowHiding, type WindowHiding } from "@/src/main/windows/window-hiding";
import { createMoment, type Listen } from "./moment";

/**
 * The end of the client: it goes out of sight, then waits for all that has to be saved, and only then its windows and
 * the process end.
 */
export type Quit = Readonly<{
  phase(): QuitPhase;
  /**
   * For whatever the person asks to see. True while the client quits: another run then follows this one, and opens the
   * link.
   */
  leavesToNextRun(link?: string): boolean;
  /** Quits without a question, for whoever has just answered it. */
  begin(): void;
  /** Quits, and has another run follow. */
  restart(): void;
  /** For what has to be on disk before the windows close. */
  onSaving: Listen<[], Promise<void>>;
  /** For what may take half a minute, such as what the system lists of the account, or a download. It is told twice. */
  onSettling: Listen<[], Promise<void>>;
  /** For an installer, which ends the client and starts the next run itself. It answers whether it does. */
  onLeaving: Listen<[isWanted: boolean], boolean>;
  /** Windows is about to end all programs, and would end one that the quit starts. */
  onSessionEnd: Listen;
  /** The runtime is about to end the process, and nothing can hold it any more. */
  onEnd: Listen<[nextRun: NextRun | undefined]>;
  /** Lets all of the client's pages store what the person has just typed. */
  savePages(): Promise<void>;
  /** Does what a quit would wait for, without one. */
  finishWork(): Promise<void>;
}>;

/** What somebody wants of the client once it has quit. */
export type NextRun = Readonly<{ link?: string | undefined }>;

type Needs = Readonly<{
  app: Pick<App, "on" | "quit">;
  updater: Pick<AutoUpdater, "on">;
  run: Pick<RunRecord, "quit">;
  savePages(): Promise<void>;
  /** Waits until the service has heard what the person asked for, or until that moment. */
  finishPages(until: number): Promise<void>;
  /** Whether the person agrees to lose what no page can save. Nothing is there to lose without a question. */
  askAboutUnsaved(): Promise<boolean> | undefined;
  startNextRun(nextRun: NextRun): void;
  /** Whether the client stays when its last window closes. */
  keepsRunning(): boolean;
}>;

/** The work of the pages is being saved, and then nothing holds a window open any more. */
export type QuitPhase = "running" | "saving" | "ready";

/** How long the service may take for what the person asked for. Nobody should find a client that quit minutes ago. */
const CHANGES_MS = 15_000;
/** How long the windows may take to close. */
const CLOSING_MS = 10_000;

/** Holds the first quit back until the windows' places and the pages' work are saved, then lets it through. */
export function handleQuit(needs: Needs): Quit {
  const { app, updater, run, savePages, finishPages, askAboutUnsaved, startNextRun, keepsRunning } = needs;
  const saving = createMoment<[], Promise<void>>();
  const settling = createMoment<[], Promise<void>>();
  const leaving = createMoment<[isWanted: boolean], boolean>();
  const sessionEnd = createMoment();
  const end = createMoment<[nextRun: NextRun | undefined]>();
  const windows = new Map<BrowserWindow, WindowHiding>();
  let phase: QuitPhase = "running";
  let saved: Promise<unknown> | undefined;
  let settled: Promise<void> | undefined;
  let isHeld = false;
  let isSessionEnding = false;
  let nextRun: NextRun | undefined;
  let isForUpdate = false;

  app.on("before-quit", (event) => {
    if (phase === "ready") return;
    event.preventDefault();
    if (isHeld) return;
    isHeld = true;
    // Whoever restarts into an update was asked before.
    const asked = phase === "running" ? askAboutUnsaved() : undefined;
    if (asked) void asked.then((isAgreed) => (isAgreed ? begin() : stay()));
    else begin();
  });
  // An update closes the windows first, and quits once they are gone.
  updater.on("before-quit-for-update", () => {
    isForUpdate = true;
    void settleOnce();
  });
  app.on("browser-window-created", (_event, window) => {
    const hiding = createWindowHiding(window);
    windows.set(window, hiding);
    window.on("closed", () => windows.delete(window));
    window.on("show", () => {
      // Its page has only now loaded.
      if (phase !== "running") hiding.hide();
    });
    // When Windows shuts down or logs the person off, it asks only windows. One that objects gets some seconds, and the
    // session goes on to its end as soon as the client has ended.
    window.on("query-session-end", (event) => {
      if (phase === "ready") return;
      event.preventDefault();
      if (isSessionEnding) return;
      isSessionEnding = true;
      // The service gets only a moment. What it hasn't heard by then, the next start tells.
      void Promise.allSettled([saveOnce(), finishPages(Date.now())]).then(() => {
        becomeReady();
        sessionEnd.tell();
        app.quit();
      });
    });
  });
  app.on("will-quit", () => {
    end.tell(nextRun);
    // After that, so that a crash until then still counts as one.
    run.quit();
    if (nextRun && !isForUpdate && !isSessionEnding) startNextRun(nextRun);
  });
  app.on("window-all-closed", () => {
    if (!keepsRunning()) app.quit();
  });

  return {
    phase: () => phase,
    leavesToNextRun(link = nextRun?.link) {
      if (phase !== "running") nextRun = { link };
      return phase !== "running";
    },
    begin,
    restart() {
      nextRun = {};
      app.quit();
    },
    onSaving: saving.listen,
    onSettling: settling.listen,
    onLeaving: leaving.listen,
    onSessionEnd: sessionEnd.listen,
    onEnd: end.listen,
    savePages,
    finishWork: () => finishWork(),
  };

  function begin(): void {
    void settleOnce().then(leave);
  }

  function stay(): void {
    isHeld = false;
    nextRun = undefined;
  }

  async function finishWork(until = Date.now() + CHANGES_MS): Promise<void> {
    await Promise.allSettled([finishPages(until), ...settling.tell()]);
    await savePages();
  }

  function saveOnce(): Promise<unknown> {
    phase = "saving";
    // What can't be saved must not keep the client alive.
    saved ??= Promise.allSettled([...saving.tell(), savePages()]);
    return saved;
  }

  function settleOnce(): Promise<void> {
    const until = Date.now() + CHANGES_MS;
    settled ??= Promise.allSettled([saveOnce(), finishPages(until), ...settling.tell()])
      // Once more, for what has come meanwhile, such as the reply to a notification.
      .then(() => Promise.allSettled([finishWork(until)]))
      .then(becomeReady);
    // What is typed into a client that has saved would be lost.
    for (const hiding of windows.values()) hiding.hide();
    return settled;
  }

  function becomeReady(): void {
    phase = "ready";
    setTimeout(endWindows, CLOSING_MS);
  }

  /** A page that hangs or objects, or an installer that fails, would keep the client alive where nobody sees it. */
  function endWindows(): void {
    for (const window of windows.keys()) window.destroy();
    app.quit();
  }

  function leave(): void {
    const isInstalling = !isForUpdate && leaving.tell(nextRun !== undefined).includes(true);
    isForUpdate ||= isInstalling;
    if (!isInstalling) app.quit();
  }
}
