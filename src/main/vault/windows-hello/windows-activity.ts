import { app } from "electron";
import type { ApplicationActivity } from "@/src/main/vault/application-activity";
import type { ForegroundProcess } from "./foreground-process";

/** The runtime tells only of its windows here, so whose window is in front has to be asked. */
export function windowsActivity(foregroundProcess: ForegroundProcess): ApplicationActivity {
  const isActive = () => foregroundProcess() === process.pid;
  return {
    isActive,
    onDeactivated(listener) {
      app.on("browser-window-blur", () => {
        // The focus may be on its way to another window of the client.
        setImmediate(() => {
          if (!isActive()) listener();
        });
      });
    },
  };
}
