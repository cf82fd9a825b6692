import { mkdirSync, rmSync, writeFileSync } from "node:fs";
import { readdir, rm, stat } from "node:fs/promises";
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
  /** What a process had in its memory, such as messages, isn't left to whoever signs in next. */
  deleteCrashDumps(): Promise<unknown>;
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
  const previousCrash = takeCrashDumps(crashDumps).then((times) => previous && crashOf(previous, times));

  return {
    previousCrash,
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
    deleteCrashDumps: () => previousCrash.then(() => takeCrashDumps(crashDumps)),
  };
}

/** A run that crashed left dumps behind. One that was forced to end left none. */
function crashOf({ version, since }: Run, dumpTimes: readonly number[]): PreviousCrash | undefined {
  const crashReports = dumpTimes.filter((time) => time >= since).length;
  return crashReports > 0 ? { previousVersion: version, crashReports } : undefined;
}

/** Deletes the dumps, of which nobody needs more than when they were written, and answers that. */
async function takeCrashDumps(folder: string): Promise<readonly number[]> {
  const files = await readdir(folder, { recursive: true }).catch(() => []);
  return Promise.all(
    files
      .filter((file) => file.endsWith(".dmp"))
      .map(async (name) => {
        const file = join(folder, name);
        const time = await modifiedAt(file);
        await rm(file, { force: true }).catch((error: unknown) =>
          log.warning("Could not delete a crash dump", { error }),
        );
        return time;
      }),
  );
}

async function modifiedAt(file: string): Promise<number> {
  return stat(file).then(
    ({ mtimeMs }) => mtimeMs,
    () => 0,
  );
}
