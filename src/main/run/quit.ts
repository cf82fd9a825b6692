import type { App, AutoUpdater } from "electron";

type Needs = Readonly<{
  app: Pick<App, "on" | "quit">;
  updater: Pick<AutoUpdater, "on">;
  /** What has to be on disk before the windows close, in the order in which it is begun. */
  saves: readonly (() => Promise<void>)[];
  /** Finishes what the system lists of the account. That can take it half a minute. */
  settleSystemLists(): Promise<void>;
  /** Whether the client stays when its last window closes. */
  keepsRunning(): boolean;
  /** Windows is about to end all programs, and would end one that the quit starts. */
  onSessionEnd(): void;
  /** The runtime is about to end the process, and nothing can hold it any more. */
  onWillQuit(): void;
}>;

/** The work of the pages is being saved, and then nothing holds a window open any more. */
export type QuitPhase = "running" | "saving" | "ready";

/** Holds the first quit back until the windows' places and the pages' work are saved, then lets it through. */
export function handleQuit({
  app,
  updater,
  saves,
  settleSystemLists,
  keepsRunning,
  onSessionEnd,
  onWillQuit,
}: Needs): Readonly<{ phase(): QuitPhase }> {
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
        onSessionEnd();
        app.quit();
      });
    });
  });
  app.on("will-quit", onWillQuit);
  app.on("window-all-closed", () => {
    if (!keepsRunning()) app.quit();
  });

  return { phase: () => phase };

  function saveOnce(): Promise<unknown> {
    phase = "saving";
    // What can't be saved must not keep the client alive.
    saved ??= Promise.allSettled(saves.map((save) => save()));
    return saved;
  }

  function settleOnce(): Promise<void> {
    settled ??= Promise.allSettled([saveOnce(), settleSystemLists()]).then(() => {
      phase = "ready";
    });
    return settled;
  }
}
