import type { App } from "electron";

type Needs = Readonly<{
  app: Pick<App, "on" | "quit">;
  /** What remembers a window's place, in the order in which they are asked. */
  windows: readonly Readonly<{ saveForQuit(): Promise<void> }>[];
  /** Whether the client stays when its last window closes. */
  keepsRunning(): boolean;
  /** The runtime is about to end the process, and nothing can hold it any more. */
  onWillQuit(): void;
}>;

export type QuitState = Readonly<{ isQuitting(): boolean }>;

/** Holds the first quit back until the windows' places are saved, then lets it through. */
export function handleQuit({ app, windows, keepsRunning, onWillQuit }: Needs): QuitState {
  let state: "running" | "saving" | "ready" = "running";

  app.on("before-quit", (event) => {
    if (state === "ready") return;
    event.preventDefault();
    if (state === "saving") return;
    state = "saving";
    // A place that can't be saved must not keep the client alive.
    void Promise.allSettled(windows.map((window) => window.saveForQuit())).then(() => {
      state = "ready";
      app.quit();
    });
  });
  app.on("will-quit", onWillQuit);
  app.on("window-all-closed", () => {
    if (!keepsRunning()) app.quit();
  });

  return { isQuitting: () => state !== "running" };
}
