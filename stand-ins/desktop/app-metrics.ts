import { execFileSync } from "node:child_process";
import { readFileSync } from "node:fs";
import type { ProcessMetric } from "electron";

type Row = Readonly<{ pid: number; parent: number; memoryKB: number; seconds: number; command: string }>;

const TYPES: Readonly<Record<string, ProcessMetric["type"]>> = {
  renderer: "Tab",
  "gpu-process": "GPU",
  utility: "Utility",
  zygote: "Zygote",
};

/** This process and all below it, as the system's own list shows them. */
export function readAppMetrics(): ProcessMetric[] {
  const list = execFileSync("ps", ["-Ao", "pid=,ppid=,rss=,time=,args="], { encoding: "utf8" });
  const rows = list.split("\n").flatMap(readRow);
  const own = new Set([process.pid]);
  // A process may be listed before its parent.
  for (let size = 0; size !== own.size; ) {
    size = own.size;
    for (const { pid, parent } of rows) if (own.has(parent)) own.add(pid);
  }
  return rows.filter(({ pid, command }) => own.has(pid) && !command.startsWith("ps ")).map(describe);
}

/** What this process and all below it have written to the disk so far, their pipes and sockets left out. */
export function readWrittenBytes(): Readonly<{ host: number; browser: number }> {
  const below = readAppMetrics().filter(({ pid }) => pid !== process.pid);
  return {
    host: readProcessWrites(process.pid),
    browser: below.reduce((sum, { pid }) => sum + readProcessWrites(pid), 0),
  };
}

/** Only Linux tells it. */
function readProcessWrites(pid: number): number {
  try {
    const [, bytes] = /^write_bytes: (\d+)$/m.exec(readFileSync(`/proc/${pid}/io`, "utf8")) ?? [];
    return Number(bytes);
  } catch (error) {
    // It may have ended since it was listed.
    if (pid === process.pid) throw error;
    return 0;
  }
}

function readRow(line: string): Row[] {
  const [, pid, parent, memoryKB, time = "", command = ""] =
    /^\s*(\d+)\s+(\d+)\s+(\d+)\s+([\d:.-]+)\s+(.*)$/.exec(line) ?? [];
  if (pid === undefined) return [];
  const [days, clock = ""] = time.includes("-") ? time.split("-") : ["0", time];
  const seconds = clock.split(":").reduce((sum, part) => sum * 60 + Number(part), 0) + Number(days) * 86_400;
  return [{ pid: Number(pid), parent: Number(parent), memoryKB: Number(memoryKB), seconds, command }];
}

const TICKS_A_SECOND = 100;

/** Linux lists whole seconds, and has the finer time in a file of each process. Elsewhere there is no such file. */
function readFineSeconds(pid: number): number | undefined {
  try {
    const [, rest = ""] = readFileSync(`/proc/${pid}/stat`, "utf8").split(") ");
    const [userTicks, systemTicks] = rest.split(" ").slice(11, 13).map(Number);
    return ((userTicks ?? 0) + (systemTicks ?? 0)) / TICKS_A_SECOND;
  } catch {
    return undefined;
  }
}

function describe({ pid, memoryKB, seconds, command }: Row): ProcessMetric {
  const kind = /--type=([\w-]+)/.exec(command)?.[1] ?? "";
  const service = /--utility-sub-type=([\w.]+)/.exec(command)?.[1];
  return {
    pid,
    type: TYPES[kind] ?? "Browser",
    ...(service && { serviceName: service }),
    creationTime: 0,
    cpu: { percentCPUUsage: 0, cumulativeCPUUsage: readFineSeconds(pid) ?? seconds, idleWakeupsPerSecond: 0 },
    memory: { workingSetSize: memoryKB, peakWorkingSetSize: memoryKB },
  };
}
