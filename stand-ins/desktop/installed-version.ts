import { builtVersion, isPackaged } from "./app-folders";
import { keptRecord } from "./kept-record";

// An installed update stays with the client's data, until the checkout itself has another version.
const installed = keptRecord("installed-version");

let running: string | undefined;

/** What this run says it is. An update that is installed meanwhile counts from the next one. */
export function runningVersion(): string {
  running ??= installedVersion() ?? builtVersion;
  return running;
}

function installedVersion(): string | undefined {
  const { version, over } = installed.read();
  return isPackaged && over === builtVersion ? String(version) : undefined;
}

/**
 * Plays the installer. Nothing of a build is run: it only says which version it is. With `VESK_INSTALLER=refuses` it takes
 * none, and with `ended` it doesn't come to starting the new version, as when the session ends.
 */
export function installBuild(contents: string): void {
  const [, version] = /^Vesk (\S+)$/.exec(contents) ?? [];
  if (!version) throw new Error("This is no build of the client");
  if (process.env.VESK_INSTALLER === "refuses") throw new Error("The installer refuses the build");
  installed.set({ version, over: builtVersion });
  if (process.env.VESK_INSTALLER === "ended") throw new Error("The installer was ended");
}
