import { execFile } from "node:child_process";
import { basename } from "node:path";

const MAXIMUM_OUTPUT_BYTES = 8 * 1024 * 1024;

/** Runs a program of this computer, and answers what it wrote. */
export type RunProgram = (
  program: string,
  parameters: readonly string[],
  timeoutMs: number,
  place?: Readonly<{ cwd: string; env: NodeJS.ProcessEnv }>,
) => Promise<string>;

export const runProgram: RunProgram = (program, parameters, timeout, place) =>
  new Promise((resolve, reject) => {
    execFile(program, parameters, { ...place, timeout, maxBuffer: MAXIMUM_OUTPUT_BYTES }, (error, output) => {
      if (!error) resolve(output);
      // The system's own message repeats the whole command, and with it what the person looks for or writes.
      else {
        const { code, killed } = error;
        const message = `${basename(program)} ${killed ? "took too long" : `failed: ${code}`}`;
        reject(Object.assign(new Error(message), { code }));
      }
    });
  });
