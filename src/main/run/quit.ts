import type { App, AutoUpdater } from "electron";

type Needs = Readonly<{
  app: Pick<App, "on" | "quit">;
  updater: Pick<AutoUpdater, "on">;
  /** What has to be on disk before the windows close, in the order in which it is begun. */
  saves: readonly (() => Promise<void>)[];
  /** Whether the client stays when its last window closes. */
  keepsRunning(): boolean;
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
  keepsRunning,
  onWillQuit,
}: Needs): Readonly<{ phase(): QuitPhase }> {
  let phase: QuitPhase = "running";
  let saved: Promise<void> | undefined;
  let isHeld = false;

  app.on("before-quit", (event) => {
    if (phase === "ready") return;
    event.preventDefault();
    if (isHeld) return;
    isHeld = true;
    void saveOnce().then(() => app.quit());
  });
  // An update closes the windows first, and quits once they are gone.
  updater.on("before-quit-for-update", () => void saveOnce());
  app.on("will-quit", onWillQuit);
  app.on("window-all-closed", () => {
    if (!keepsRunning()) app.quit();
  });

  return { phase: () => phase };

  function saveOnce(): Promise<void> {
    if (saved) return saved;
    phase = "saving";
    // What can't be saved must not keep the client alive.
    saved = Promise.allSettled(saves.map((save) => save())).then(() => {
      phase = "ready";
    });
    return saved;
  }
}
