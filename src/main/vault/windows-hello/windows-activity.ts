import { app, BrowserWindow } from "electron";
import type { ApplicationActivity } from "@/src/main/vault/application-activity";
import type { ForegroundProcess } from "./foreground-process";

const LOOK_AGAIN_MS = 1000;

/** The runtime tells only of its windows here, so whose window is in front has to be asked. */
export function windowsActivity(foregroundProcess: ForegroundProcess): ApplicationActivity {
  const isActive = () => foregroundProcess() === process.pid;
  return {
    isActive,
    onDeactivated(listener) {
      let next: NodeJS.Timeout | undefined;
      const look = () => {
        clearTimeout(next);
        if (!isActive()) listener();
        // A file dialog took the focus, and tells nobody when another application has it.
        else if (!BrowserWindow.getFocusedWindow()) next = setTimeout(look, LOOK_AGAIN_MS);
      };
      app.on("browser-window-blur", () => {
        // The focus may be on its way to another window of the client.
        setImmediate(look);
      });
    },
  };
}
