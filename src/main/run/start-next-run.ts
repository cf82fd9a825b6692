import { app } from "electron";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { openedAtLoginArgument } from "@/src/main/background/background";
import type { NextRun } from "@/src/main/lifecycle/quit";
import { INSTALLER_ARGUMENT } from "@/src/main/updates/install-at-quit";

/** For a run that is about to end: has another follow it, and open the link. */
export function startNextRun({ link }: NextRun): void {
  const isDevelopment = import.meta.env.VESK_ENVIRONMENT === "development" && !app.isPackaged;
  const code = isDevelopment && process.env.VESK_RELAUNCH_CODE;
  // `npm start` does it itself when it reads this exit code. It would take another process for the client's end, and
  // end the service and the pages that it serves.
  if (code) app.exit(Number(code));
  else app.relaunch({ args: [...process.argv.slice(1).filter(isLasting), ...(link ? [link] : [])] });
}

/** A login, an installer or a link has started this run, not the next one. */
const isLasting = (argument: string) =>
  ![openedAtLoginArgument, INSTALLER_ARGUMENT].includes(argument) &&
  !argument.startsWith(`${desktopCallbackScheme}:`);
