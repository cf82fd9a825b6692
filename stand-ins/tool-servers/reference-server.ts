/*
 * Runs the protocol's example server as a child process and controls its life. The preloaded
 * module reports the address over the IPC channel once the server listens, which completes the
 * start.
 */
import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { createRequire } from "node:module";
import type { AddressInfo } from "node:net";
import { fileURLToPath } from "node:url";

const PROGRAM = createRequire(import.meta.url).resolve(
  "@modelcontextprotocol/server-everything/dist/index.js",
);
/**
 * Loaded ahead of the program, because it has to replace listen before the server calls it.
 */
const PRELOAD = fileURLToPath(new URL("./on-loopback.mjs", import.meta.url));

export type ReferenceServer = Readonly<{
  port: number;
  /** It forgets its sessions, and answers on the same port. */
  restart(): Promise<void>;
  stop(): Promise<void>;
}>;

/** The protocol's own server for trying clients, as a process of its own. */
export async function startReferenceServer(wantedPort: number): Promise<ReferenceServer> {
  let { process, port } = await run(wantedPort);
  return {
    port,
    async restart() {
      await end(process);
      // Uses the port that the first run got, since a wanted port of 0 would give another. The old
      // process has ended by then and freed it. Reassigning the variable lets stop reach the new
      // process.
      ({ process } = await run(port));
    },
    stop: () => end(process),
  };
}

async function run(wantedPort: number): Promise<{ process: ChildProcess; port: number }> {
  const process = spawn(globalThis.process.execPath, ["--import", PRELOAD, PROGRAM, "streamableHttp"], {
    // One of its tools returns its environment.
    env: { PORT: String(wantedPort) },
    stdio: ["ignore", "ignore", "pipe", "ipc"],
  });
  let complaint = "";
  // Kept for the error message, should the process end before it listens.
  process.stderr?.on("data", (text) => {
    complaint += text;
  });
  return new Promise((resolve, reject) => {
    process.once("message", (address) => resolve({ process, port: (address as AddressInfo).port }));
    // Also fires at a normal end, but the promise is settled by then and ignores it.
    process.once("exit", () => reject(new Error(`The reference server didn't start: ${complaint}`)));
  });
}

async function end(process: ChildProcess): Promise<void> {
  // A process that has ended emits no second exit, so waiting for one would never finish.
  if (process.exitCode !== null || process.signalCode !== null) return;
  // Listens before the kill, so that the exit can't be missed.
  const exit = once(process, "exit");
  process.kill("SIGKILL");
  await exit;
}
