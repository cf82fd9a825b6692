import { join, resolve } from "node:path";
import { app, dialog } from "electron";
import { createLogger } from "@/packages/log/logger";
import { type InstallHost, install, installFailure, refusalToWrite } from "./install";

/** The file in the user's data that an installation leaves for the installed client. */
export const INSTALL_MARKER = "installed-from-disk-image";

const log = createLogger("main");

/** Whether this copy runs from its disk image, where it does nothing but install itself. */
export function isInstaller(): boolean {
  return app.isPackaged && refusalToReplace() === "EROFS";
}

/** Why a Mac replaces this copy only for an administrator's password. On Windows, each person has their own. */
export function refusalToReplace(): string | undefined {
  const bundle = runningBundle();
  return process.platform === "darwin" && bundle.endsWith(".app") ? refusalToWrite(bundle) : undefined;
}

export async function runInstaller(): Promise<void> {
  await app.whenReady();
  const host: InstallHost = {
    moveToApplicationsFolder: (options) => app.moveToApplicationsFolder(options),
    show(message) {
      // Whoever does what the message says starts the copy in Applications while the message is still open.
      app.releaseSingleInstanceLock();
      return dialog.showMessageBox(message);
    },
  };
  try {
    const marker = join(app.getPath("userData"), INSTALL_MARKER);
    // The system ends this copy once it has moved.
    if ((await install({ host, bundle: runningBundle(), marker })) === "moving") return;
  } catch (error) {
    log.error("The installer failed", { error });
    await host.show(installFailure());
  }
  app.quit();
}

/** The executable lies in Contents/MacOS. */
function runningBundle(): string {
  return resolve(app.getPath("exe"), "../../..");
}
