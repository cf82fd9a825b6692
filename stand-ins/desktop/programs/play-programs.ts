import { ChildProcess, type StdioOptions } from "node:child_process";
import { constants } from "node:os";
import { PassThrough, type Readable } from "node:stream";

type ProgramRun = Readonly<{ parameters: readonly string[]; input: Readable; signal: AbortSignal }>;

/** Answers what it writes, and fails with what it complains of. */
export type Program = (run: ProgramRun) => Promise<string> | string;

export class ProgramFailure extends Error {
  constructor(
    complaint: string,
    readonly exitCode = 1,
  ) {
    super(complaint);
  }
}

type Start = Readonly<{ file: string; args: readonly string[]; stdio?: StdioOptions }>;
type Startable = { spawn(start: Start): number };

const ENOENT = -2;

let isOwnStart = false;

/** For programs of this machine that the stand-in itself needs. */
export function startReally<Child>(start: () => Child): Child {
  isOwnStart = true;
  try {
    return start();
  } finally {
    isOwnStart = false;
  }
}

/**
 * Plays whatever program the client starts, so that no run reaches one of this machine: there, a program that isn't
 * played is missing. Node's own functions go on from a process that only seems to be one, with their time limits,
 * encodings and promises.
 */
export function playPrograms(find: (file: string) => Program | undefined): void {
  const prototype = ChildProcess.prototype as unknown as Startable;
  const { spawn } = prototype;
  prototype.spawn = function (this: ChildProcess, start) {
    return isOwnStart ? Reflect.apply(spawn, this, [start]) : play(this, start, find(start.file));
  };
}

function play(
  child: ChildProcess,
  { file, args, stdio = "pipe" }: Start,
  program: Program | undefined,
): number {
  const [input, output, errors] = [0, 1, 2].map((index) =>
    (Array.isArray(stdio) ? (stdio[index] ?? "pipe") : stdio) === "pipe" ? new PassThrough() : null,
  );
  const streams = { stdin: input, stdout: output, stderr: errors };
  Object.assign(child, { spawnfile: file, spawnargs: args, ...streams, stdio: Object.values(streams) });
  if (!program) {
    const message = `spawn ${file} ENOENT`;
    const details = { code: "ENOENT", errno: ENOENT, syscall: `spawn ${file}`, path: file };
    process.nextTick(() => child.emit("error", Object.assign(new Error(message), details)));
    return ENOENT;
  }

  const ending = new AbortController();
  const end = (exitCode: number | null, signalCode: NodeJS.Signals | null, written = "", complaint = "") => {
    if (child.exitCode !== null || child.signalCode !== null) return;
    Object.assign(child, { exitCode, signalCode });
    const closed = [output?.end(written), errors?.end(complaint)].map(
      (stream) => stream && !stream.destroyed && new Promise((resolve) => stream.once("close", resolve)),
    );
    child.emit("exit", exitCode, signalCode);
    // What nobody reads would keep it open.
    for (const stream of [output, errors]) if (stream?.readableFlowing === null) stream.resume();
    void Promise.all(closed).then(() => child.emit("close", exitCode, signalCode));
  };
  Object.assign(child, {
    // None of its own, and the client only wants to know that there is one.
    pid: process.pid,
    kill(signal: NodeJS.Signals | number = "SIGTERM") {
      Object.assign(child, { killed: true });
      ending.abort();
      end(null, typeof signal === "string" ? signal : nameOf(signal));
      return true;
    },
  });
  process.nextTick(() => child.emit("spawn"));
  const run = async () =>
    program({ parameters: args.slice(1), input: input ?? emptyInput(), signal: ending.signal });
  run().then(
    (written) => end(0, null, written),
    (error: unknown) => {
      const isMeant = error instanceof ProgramFailure;
      if (!isMeant) console.error(`The played ${file} failed.`, error);
      end(isMeant ? error.exitCode : 1, null, "", `${isMeant ? error.message : error}\n`);
    },
  );
  return 0;
}

/** Node's own time limits give a number. */
const nameOf = (signal: number) =>
  (Object.entries(constants.signals).find(([, number]) => number === signal)?.[0] ??
    "SIGTERM") as NodeJS.Signals;

const emptyInput = () => new PassThrough().end();
