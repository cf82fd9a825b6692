import { createHash } from "node:crypto";
import { readFileSync, rmSync, writeFileSync } from "node:fs";
import { connect, createServer, type Server } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { text } from "node:stream/consumers";
import { machinePlatform } from "./machine-platform";

export type SecondStart = Readonly<{
  commandLine: string[];
  workingDirectory: string;
  additionalData: unknown;
}>;

/** Where a system has sockets outside its files. They end with their owner. */
const SOCKET_SPACES: Partial<Record<NodeJS.Platform, string>> = { linux: "\0", win32: "\\\\.\\pipe\\" };
const socketSpace = SOCKET_SPACES[machinePlatform];

let server: Server | undefined;
let handover: Promise<void> | undefined;

/**
 * Answers whether this is the only run on the folder. Otherwise the running one is told how this one was started.
 */
export function takeInstanceLock(
  folder: string,
  start: SecondStart,
  onSecondStart: (start: SecondStart) => void,
): boolean {
  if (server) return true;
  const place = socketPath(folder);
  if (!socketSpace) removeStaleSocket(place);
  const candidate = createServer({ allowHalfOpen: true }, async (socket) => {
    socket.on("error", () => {});
    onSecondStart(JSON.parse(await text(socket)));
    socket.end();
  });
  // Binding happens at once; only the notice of it comes later.
  candidate.on("error", () => {});
  candidate.listen(place);
  if (candidate.listening) {
    server = candidate;
    server.unref();
    if (!socketSpace) writeFileSync(`${place}.owner`, String(process.pid));
    return true;
  }
  handover = new Promise((resolve) => {
    const socket = connect(place, () => socket.end(JSON.stringify(start)));
    socket.resume();
    socket.once("close", () => resolve()).once("error", () => resolve());
  });
  return false;
}

export function hasInstanceLock(): boolean {
  return server !== undefined;
}

export function releaseInstanceLock(): void {
  server?.close();
  server = undefined;
}

/** Resolves once the running instance knows of this one. */
export async function finishHandover(): Promise<void> {
  await handover;
}

function socketPath(folder: string): string {
  const name = `vesk-${createHash("sha256").update(folder).digest("hex").slice(0, 32)}`;
  return socketSpace ? socketSpace + name : join(tmpdir(), `${name}.sock`);
}

/** A file stays behind when its owner was ended hard. */
function removeStaleSocket(place: string): void {
  try {
    process.kill(Number(readFileSync(`${place}.owner`, "utf8")), 0);
  } catch {
    rmSync(place, { force: true });
  }
}
