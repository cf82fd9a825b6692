import { execFile } from "node:child_process";
import { basename } from "node:path";

const MAXIMUM_OUTPUT_BYTES = 8 * 1024 * 1024;

/** Runs one of the system's own programs, and answers what it wrote. */
export type RunTool = (program: string, parameters: readonly string[], timeoutMs: number) => Promise<string>;

export const runTool: RunTool = (program, parameters, timeout) =>
  new Promise((resolve, reject) => {
    execFile(program, parameters, { timeout, maxBuffer: MAXIMUM_OUTPUT_BYTES }, (error, output) => {
      if (!error) resolve(output);
      // The system's own message repeats the whole command, and with it what the person looks for or writes.
      else
        reject(new Error(`${basename(program)} ${error.killed ? "took too long" : `failed: ${error.code}`}`));
    });
  });
