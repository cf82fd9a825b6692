/*
 * Runs the log file against a real temporary folder, with an emitter in place of the process. Most
 * tests append and then emit "exit", which writes the queue synchronously, so the files can be
 * read at once without waiting for the disk.
 */
import { EventEmitter } from "node:events";
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { RedactedLogEntry } from "@/packages/log/redaction";
import { createLogFile, formatLogLine } from "./log-file";

const MEGABYTE = 1024 * 1024;

let folder: string;
let runtime: EventEmitter;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-log-"));
  // A new emitter for each test keeps the exit listeners of earlier logs out of it.
  runtime = new EventEmitter();
});
afterEach(() => {
  vi.restoreAllMocks();
  rmSync(folder, { recursive: true });
});

const current = () => readFileSync(join(folder, "vesk.log"), "utf8");
const previous = () => readFileSync(join(folder, "vesk.old.log"), "utf8");
const entry = (message: string, details: Partial<RedactedLogEntry> = {}): RedactedLogEntry => ({
  level: "info",
  category: "main",
  message,
  metadata: {},
  time: 0,
  ...details,
});

test("a line shows the entry's facts, and below it the error", () => {
  const details: Partial<RedactedLogEntry> = {
    level: "warning",
    metadata: { count: 3, name: 'a "b"', isLast: true },
    error: {
      kind: "TypeError",
      message: "Broken\n\ntwice",
      stack: "TypeError: Broken\n    at one\n    at two",
    },
  };
  // Text values are quoted as JSON, numbers and booleans are bare. The stack's first line is
  // dropped, as kind and message already stand above it, and the message's empty line keeps its
  // indentation.
  expect(formatLogLine(entry("Could not read", details), "window")).toBe(
    [
      '1970-01-01T00:00:00.000Z WARNING window [main] Could not read count=3 name="a \\"b\\"" isLast=true',
      "    TypeError: Broken",
      "    ",
      "    twice",
      "        at one",
      "        at two",
      "",
    ].join("\n"),
  );
});

test("lines reach the file by themselves, the host's own without their secrets", async () => {
  const log = createLogFile(folder, runtime);
  log.sink.write({ ...entry("Started"), metadata: { token: "abc" } });
  log.append(entry("Shown"), "capture");
  const expected =
    '1970-01-01T00:00:00.000Z INFO main [main] Started token="[REDACTED]"\n' +
    "1970-01-01T00:00:00.000Z INFO capture [main] Shown\n";
  // Nothing exits here, so the queue is written in a later turn and the test has to poll for it.
  await expect.poll(current).toBe(expected);
  expect(await log.read()).toEqual([{ name: "vesk.log", contents: expected }]);
});

test("when the process exits, every line is in its file, also while the log rotates", () => {
  const log = createLogFile(folder, runtime);
  const long = "x".repeat(2 * MEGABYTE);
  // Three lines of 2 MiB pass the 5 MiB limit, so the third sets off the move and "four" starts a
  // new file. All of this happens in one turn, with nothing written yet.
  for (const name of ["one", "two", "three", "four"]) log.append(entry(`${name} ${long}`), "window");
  runtime.emit("exit");
  // After the exit no later turn would come, so this append has to write immediately.
  log.append(entry("Bye"), "main");

  const names = (text: string) => text.match(/(?<=\[main\] )\w+/g);
  expect(names(previous())).toEqual(["one", "two", "three"]);
  expect(names(current())).toEqual(["four", "Bye"]);
});

test("a log that has grown too long makes room at the start, and replaces the one before it", () => {
  // Over the limit of 5,242,880 bytes, so the file is moved aside before the first line is added.
  writeFileSync(join(folder, "vesk.log"), "a".repeat(6_000_000));
  writeFileSync(join(folder, "vesk.old.log"), "older");
  const log = createLogFile(folder, runtime);
  log.append(entry("Started"), "main");
  runtime.emit("exit");
  expect(previous()).toHaveLength(6_000_000);
  expect(current()).toMatch(/^1970.*Started\n$/);
});

test("a full log that can't be moved aside for a moment goes on, and is moved later", () => {
  const inTheWay = join(folder, "vesk.old.log");
  // A folder under the old log's name makes the rename fail.
  mkdirSync(inTheWay);
  // Over the rotation limit, but below the halfway mark to diagnosticLogMaxBytes, past which a
  // failed move would end the log.
  writeFileSync(join(folder, "vesk.log"), "a".repeat(5_500_000));
  const log = createLogFile(folder, runtime);
  log.append(entry("Held"), "main");
  rmSync(inTheWay, { recursive: true });
  log.append(entry("Moved"), "main");
  log.append(entry("Next"), "main");
  runtime.emit("exit");
  // Room is made after a line is appended, so "Moved", which sets off the successful move, still
  // goes with the old file.
  expect(previous()).toMatch(/^a+1970.*Held\n1970.*Moved\n$/);
  expect(current()).toMatch(/^1970.*Next\n$/);
});

test("a log file that something else made too large is not read", async () => {
  const log = createLogFile(folder, runtime);
  // Written after the log was opened. Reading stops one byte past the allowed size, which is
  // enough to notice the excess.
  writeFileSync(join(folder, "vesk.old.log"), "a".repeat(6 * MEGABYTE + 1));
  await expect(log.read()).rejects.toThrow("Diagnostic log exceeds the rotation limit: vesk.old.log");
});

test("a disk that refuses the log is told of once and stops nothing else", () => {
  const consoleError = vi.spyOn(console, "error").mockReturnValue();
  // The folder can't be created where a file stands, so the log fails before it has an appender,
  // and later lines are dropped without another report.
  writeFileSync(join(folder, "logs"), "a file in the folder's place");
  const log = createLogFile(join(folder, "logs"), runtime);
  log.append(entry("Started"), "main");
  runtime.emit("exit");
  expect(consoleError).toHaveBeenCalledExactlyOnceWith("The log file cannot be written", expect.any(Error));
});
