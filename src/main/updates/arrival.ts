import { existsSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import type { Arrival as Told } from "@/packages/desktop-contract/updates";
import { createLogger } from "@/packages/log/logger";
import { isNewer, parseVersion } from "./semantic-version";

/** How this start arrived. */
export type Arrival = Readonly<{
  /** The client was just installed. */
  installed: boolean;
  firstStartOfVersion: boolean;
  /** What is new about this start for the person, once. A start that ends before that leaves it to the next. */
  take(): Told | null;
}>;

type Needs = Readonly<{
  /** The file that an installation leaves. */
  installMarker: string;
  /** Holds the version that the person was last told of. */
  versionFile: string;
  version: string;
}>;

const log = createLogger("updates");

export function createArrival({ installMarker, versionFile, version }: Needs): Arrival {
  const running = parseVersion(version);
  const told = readToldVersion(versionFile);
  // Somebody who never heard of a version has no update to hear of.
  if (!told) record();
  const installed = existsSync(installMarker);
  const firstStartOfVersion = told?.text !== (running?.text ?? version);
  let isTaken = false;

  return {
    installed,
    firstStartOfVersion,
    take() {
      if (isTaken) return null;
      isTaken = true;
      if (installed) rmSync(installMarker, { force: true });
      if (installed || firstStartOfVersion) record();
      if (installed) return { kind: "installed" };
      return told && running && isNewer(running, told) ? { kind: "updated", version } : null;
    },
  };

  function record(): void {
    try {
      writeFileSync(versionFile, version);
    } catch (error) {
      log.warning("Could not record the version Vesk announced", { error });
    }
  }
}

function readToldVersion(file: string) {
  try {
    return parseVersion(readFileSync(file, "utf8").trim());
  } catch {
    return undefined;
  }
}
