import { app } from "electron";

/** Whether the person is in the client, for what must not stay open behind their back. */
export type ApplicationActivity = Readonly<{
  isActive(): boolean;
  onDeactivated(listener: () => void): void;
  /** Gives the client a moment to come back to the front after a dialog of the system, and resolves with whether it did. */
  waitForUnlockFocus?(signal: AbortSignal): Promise<boolean>;
}>;

const FOCUS_WAIT_MS = 500;

export function createMacActivity(isActive: () => boolean): ApplicationActivity {
  return {
    isActive,
    onDeactivated: (listener) => void app.on("did-resign-active", listener),
    async waitForUnlockFocus(signal) {
      if (!isActive()) await activation(signal);
      return !signal.aborted && isActive();
    },
  };
}

function activation(signal: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      app.off("did-become-active", finish);
      signal.removeEventListener("abort", finish);
      resolve();
    };
    const timer = setTimeout(finish, FOCUS_WAIT_MS);
    app.on("did-become-active", finish);
    signal.addEventListener("abort", finish);
  });
}
