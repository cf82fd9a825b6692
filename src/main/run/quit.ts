import type { App } from "electron";

type Needs = Readonly<{
  app: Pick<App, "on" | "quit">;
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
  saves,
  keepsRunning,
  onWillQuit,
}: Needs): Readonly<{ phase(): QuitPhase }> {
  let phase: QuitPhase = "running";

  app.on("before-quit", (event) => {
    if (phase === "ready") return;
    event.preventDefault();
    if (phase === "saving") return;
    phase = "saving";
    // What can't be saved must not keep the client alive.
    void Promise.allSettled(saves.map((save) => save())).then(() => {
      phase = "ready";
      app.quit();
    });
  });
  app.on("will-quit", onWillQuit);
  app.on("window-all-closed", () => {
    if (!keepsRunning()) app.quit();
  });

  return { phase: () => phase };
}
