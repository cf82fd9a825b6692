import { join } from "node:path";
import { app } from "electron";
import { createLogger } from "@/packages/log/logger";
import { composeHost } from "./composition";
import { findLink } from "./links/desktop-link";
import { nameDevelopmentRun } from "./run/application-name";
import { findExposingSwitch } from "./run/exposing-switch";
import { setUpProcess } from "./run/process-setup";
import { followInstallation, INSTALLATION } from "./updates/install-at-quit";
import { isInstaller, runInstaller } from "./updates/installer";

nameDevelopmentRun();
const parts = setUpProcess();
const exposing = findExposingSwitch();
if (exposing) endFailedStart(new Error(`Others could read it by --${exposing}`));
// The running client gets this one's command line from the runtime, and comes forward.
else if (!app.requestSingleInstanceLock() || !isWanted()) app.quit();
else (isInstaller() ? runInstaller() : composeHost(parts)).catch(endFailedStart);

/** False for a new version that was started only because it is installed. */
function isWanted(): boolean {
  const file = join(app.getPath("userData"), INSTALLATION);
  const wish = followInstallation(file, app.getVersion(), findLink(process.argv));
  if (wish === "end") return false;
  if (wish.link !== undefined) process.argv.push(wish.link);
  return true;
}

/** Left alone, the process would stay without a window, and its lock would turn every later start away. */
function endFailedStart(error: unknown): void {
  createLogger("main").error("The client could not start", { error });
  app.exit(1);
}
