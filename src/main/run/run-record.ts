import { mkdirSync, rmSync, writeFileSync } from "node:fs";
import { readdir, stat } from "node:fs/promises";
import { join } from "node:path";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { readJsonFile } from "@/src/main/files/read-json-file";

type PreviousCrash = Readonly<{ previousVersion: string; crashReports: number }>;

export type RunRecord = Readonly<{
  /** Nothing when the run before quit, was killed or lost power. */
  previousCrash: Promise<PreviousCrash | undefined>;
  /** The run outlived the end of one of its processes, whose crash dump then tells nothing of the run. */
  recovered(): void;
  /** The run ends as it should. */
  quit(): void;
}>;

type Needs = Readonly<{
  /** Where the record lies for as long as the run lasts. */
  directory: string;
  crashDumps: string;
  version: string;
  now?(): number;
}>;

const log = createLogger("run-record");

const runSchema = z.strictObject({ version: z.string(), since: z.number() });
type Run = z.infer<typeof runSchema>;

/** Leaves a mark that only a quit removes, so that the next start learns how this run ended. */
export function startRunRecord({ directory, crashDumps, version, now = Date.now }: Needs): RunRecord {
  const file = join(directory, "run.json");
  let hasQuit = false;

  // Written at once: the process may not live to write it later.
  const record = () => {
    try {
      mkdirSync(directory, { recursive: true });
      writeFileSync(file, JSON.stringify({ version, since: now() } satisfies Run));
    } catch (error) {
      log.warning("Could not record the run", { error });
    }
  };

  const previous = readJsonFile(file, runSchema);
  record();

  return {
    previousCrash: previous ? crashOf(previous, crashDumps) : Promise.resolve(undefined),
    recovered() {
      if (!hasQuit) record();
    },
    quit() {
      hasQuit = true;
      try {
        rmSync(file, { force: true });
      } catch (error) {
        log.warning("Could not clear the run's record", { error });
      }
    },
  };
}

/** A run that crashed left dumps behind. One that was forced to end left none. */
async function crashOf({ version, since }: Run, crashDumps: string): Promise<PreviousCrash | undefined> {
  const files = await readdir(crashDumps, { recursive: true }).catch(() => []);
  const times = await Promise.all(
    files.filter((file) => file.endsWith(".dmp")).map((file) => modifiedAt(join(crashDumps, file))),
  );
  const crashReports = times.filter((time) => time >= since).length;
  return crashReports > 0 ? { previousVersion: version, crashReports } : undefined;
}

async function modifiedAt(file: string): Promise<number> {
  return stat(file).then(
    ({ mtimeMs }) => mtimeMs,
    () => 0,
  );
}
