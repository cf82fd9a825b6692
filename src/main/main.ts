import { app } from "electron";
import { createLogger } from "@/packages/log/logger";
import { composeHost } from "./composition";
import { nameDevelopmentRun } from "./run/application-name";
import { setUpProcess } from "./run/process-setup";
import { isInstaller, runInstaller } from "./updates/installer";

nameDevelopmentRun();
const parts = setUpProcess();
// The running client gets this one's command line from the runtime, and comes forward.
if (!app.requestSingleInstanceLock()) app.quit();
else (isInstaller() ? runInstaller() : composeHost(parts)).catch(endFailedStart);

/** Left alone, the process would stay without a window, and its lock would turn every later start away. */
function endFailedStart(error: unknown): void {
  createLogger("main").error("The client could not start", { error });
  app.exit(1);
}
