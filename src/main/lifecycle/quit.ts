import type { App, AutoUpdater } from "electron";
import type { RunRecord } from "@/src/main/run/run-record";
import { createMoment, type Listen } from "./moment";

/** The end of the client: first all that has to be saved, then the windows, then the process. */
export type Quit = Readonly<{
  phase(): QuitPhase;
  /** For what has to be on disk before the windows close. */
  onSaving: Listen<[], Promise<void>>;
  /** For what the system lists of the account, which it can take half a minute to change. */
  onSettling: Listen<[], Promise<void>>;
  /** Windows is about to end all programs, and would end one that the quit starts. */
  onSessionEnd: Listen;
  /** The runtime is about to end the process, and nothing can hold it any more. */
  onEnd: Listen;
  /** Lets all of the client's pages store what the person has just typed. */
  savePages(): Promise<void>;
  /** Does what a quit would wait for, without one. */
  finishWork(): Promise<void>;
}>;

type Needs = Readonly<{
  app: Pick<App, "on" | "quit">;
  updater: Pick<AutoUpdater, "on">;
  run: Pick<RunRecord, "quit">;
  savePages(): Promise<void>;
  /** Whether the client stays when its last window closes. */
  keepsRunning(): boolean;
}>;

/** The work of the pages is being saved, and then nothing holds a window open any more. */
export type QuitPhase = "running" | "saving" | "ready";

/** Holds the first quit back until the windows' places and the pages' work are saved, then lets it through. */
export function handleQuit({ app, updater, run, savePages, keepsRunning }: Needs): Quit {
  const saving = createMoment<[], Promise<void>>();
  const settling = createMoment<[], Promise<void>>();
  const sessionEnd = createMoment();
  const end = createMoment();
  let phase: QuitPhase = "running";
  let saved: Promise<unknown> | undefined;
  let settled: Promise<void> | undefined;
  let isHeld = false;
  let isSessionEnding = false;

  app.on("before-quit", (event) => {
    if (phase === "ready") return;
    event.preventDefault();
    if (isHeld) return;
    isHeld = true;
    void settleOnce().then(() => app.quit());
  });
  // An update closes the windows first, and quits once they are gone.
  updater.on("before-quit-for-update", () => void settleOnce());
  // When Windows shuts down or logs the person off, it asks only windows. One that objects gets some seconds, and the
  // session goes on to its end as soon as the client has ended.
  app.on("browser-window-created", (_event, window) => {
    window.on("query-session-end", (event) => {
      if (phase === "ready") return;
      event.preventDefault();
      if (isSessionEnding) return;
      isSessionEnding = true;
      void saveOnce().then(() => {
        phase = "ready";
        sessionEnd.tell();
        app.quit();
      });
    });
  });
  app.on("will-quit", () => {
    end.tell();
    // Last, so that a crash until then still counts as one.
    run.quit();
  });
  app.on("window-all-closed", () => {
    if (!keepsRunning()) app.quit();
  });

  return {
    phase: () => phase,
    onSaving: saving.listen,
    onSettling: settling.listen,
    onSessionEnd: sessionEnd.listen,
    onEnd: end.listen,
    savePages,
    async finishWork() {
      await Promise.allSettled(settling.tell());
      await savePages();
    },
  };

  function saveOnce(): Promise<unknown> {
    phase = "saving";
    // What can't be saved must not keep the client alive.
    saved ??= Promise.allSettled([...saving.tell(), savePages()]);
    return saved;
  }

  function settleOnce(): Promise<void> {
    settled ??= Promise.allSettled([saveOnce(), ...settling.tell()]).then(() => {
      phase = "ready";
    });
    return settled;
  }
}
