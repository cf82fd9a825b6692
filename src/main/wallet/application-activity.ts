import { app } from "electron";

/** Whether the person is in the client, for what must not stay open behind their back. */
export type ApplicationActivity = Readonly<{
  isActive(): boolean;
  onDeactivated(listener: () => void): void;
  /** Resolves with whether the client is in front. It waits for that only a moment, and not beyond the signal. */
  waitForUnlockFocus?(signal: AbortSignal): Promise<boolean>;
}>;

/** A Mac closes its dialog first and gives the focus back then. */
const FOCUS_WAIT_MS = 500;

export function createMacActivity(isActive: () => boolean): ApplicationActivity {
  return {
    isActive,
    onDeactivated: (listener) => void app.on("did-resign-active", listener),
    async waitForUnlockFocus(signal) {
      if (!isActive()) await activation(AbortSignal.any([signal, AbortSignal.timeout(FOCUS_WAIT_MS)]));
      return !signal.aborted && isActive();
    },
  };
}

function activation(end: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      app.off("did-become-active", finish);
      end.removeEventListener("abort", finish);
      resolve();
    };
    app.on("did-become-active", finish);
    end.addEventListener("abort", finish);
    if (end.aborted) finish();
  });
}
