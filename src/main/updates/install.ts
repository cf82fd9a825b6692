import { accessSync, constants, rmSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { App, MessageBoxOptions } from "electron";
import { createLogger } from "@/packages/log/logger";
import { copy } from "@/src/main/localization/copy";

export type InstallHost = Pick<App, "moveToApplicationsFolder"> &
  Readonly<{
    /** Shows a message box and waits until it is closed. */
    show(message: MessageBoxOptions): Promise<unknown>;
  }>;

type Needs = Readonly<{
  host: InstallHost;
  /** The folder that the system shows as the application. */
  bundle: string;
  /** The file that tells the installed client of its installation. */
  marker: string;
  applications?: string;
}>;

const log = createLogger("install");

/** Moves the application to where a Mac keeps them. After `moving` the system starts the moved one. */
export async function install(needs: Needs): Promise<"moving" | "failed"> {
  const { host, bundle, marker, applications } = needs;
  if (needsAdministrator(bundle, applications)) {
    await host.show(installFailure());
    return "failed";
  }
  writeFileSync(marker, "");
  const forgetMarker = () => rmSync(marker, { force: true });
  try {
    const isMoving = host.moveToApplicationsFolder({
      conflictHandler(conflict) {
        // The system brings the running copy forward, which was installed long ago.
        if (conflict === "existsAndRunning") forgetMarker();
        return true;
      },
    });
    if (!isMoving) throw new Error("The person did not let the system move it");
    return "moving";
  } catch (error) {
    forgetMarker();
    log.error("Could not move Vesk into Applications", { error, metadata: { bundle } });
    await host.show(installFailure());
    return "failed";
  }
}

/** The Finder asks for the rights that this lacks. */
export function installFailure(): MessageBoxOptions {
  return {
    type: "warning",
    message: copy["install.failed.title"],
    detail: copy["install.failed.detail"],
  };
}

function needsAdministrator(bundle: string, applications = "/Applications"): boolean {
  const installed = refusalToWrite(join(applications, basename(bundle)));
  return refusalToWrite(applications) !== undefined || (installed !== undefined && installed !== "ENOENT");
}

/** The system's code for why this can't be written, or nothing when it can. */
export function refusalToWrite(path: string): string | undefined {
  try {
    accessSync(path, constants.W_OK);
    return undefined;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code ?? "unknown";
  }
}
