import { createReadStream, mkdirSync, renameSync } from "node:fs";
import { join } from "node:path";
import { buffer } from "node:stream/consumers";
import { type DiagnosticLogs, diagnosticLogMaxBytes } from "@/packages/desktop-contract/runtime";
import type { LogSink } from "@/packages/log/logger";
import { type RedactedLogEntry, redactEntry } from "@/packages/log/redaction";
import { type ExitSource, type FileAppender, openFileAppender } from "./file-appender";

/** Where an entry was logged: in the host, or in a page by the kind of its window. */
export type LogOrigin = "main" | "window" | "capture" | "widget";

export type LogFile = Readonly<{
  /** The path of the current file. */
  file: string;
  /** For entries of pages, which arrive redacted. */
  append(entry: RedactedLogEntry, origin: LogOrigin): void;
  read(): Promise<DiagnosticLogs>;
  /** For the host's own entries. */
  sink: LogSink;
}>;

const MAX_FILE_BYTES = 5 * 1024 * 1024;

/**
 * Keeps the log of the host and its pages in one file, and the one before it. A disk that refuses it ends the log
 * of this run and nothing else.
 */
export function createLogFile(directory: string, runtime: ExitSource = process): LogFile {
  const file = join(directory, "vesk.log");
  const previousFile = join(directory, "vesk.old.log");
  let appender: FileAppender | undefined;
  let hasFailed = false;

  const fail = (error: unknown) => {
    appender = undefined;
    if (hasFailed) return;
    hasFailed = true;
    // biome-ignore lint/suspicious/noConsole: the log can't tell of its own failure.
    console.error("The log file cannot be written", error);
  };

  const open = () => openFileAppender({ file, process: runtime, onFailure: fail });

  /** Moves a full file aside. What is still queued for it goes with it. */
  const withRoom = (log: FileAppender) => {
    if (log.size() <= MAX_FILE_BYTES) return log;
    try {
      renameSync(file, previousFile);
    } catch (error) {
      // Another program may hold one of the two for a moment. Well before the file is too long to be read, this log ends.
      if (log.size() <= (MAX_FILE_BYTES + diagnosticLogMaxBytes) / 2) return log;
      throw error;
    }
    log.close();
    return open();
  };

  try {
    mkdirSync(directory, { recursive: true });
    appender = withRoom(open());
  } catch (error) {
    fail(error);
  }

  const append = (entry: RedactedLogEntry, origin: LogOrigin) => {
    if (!appender) return;
    const line = formatLogLine(entry, origin);
    try {
      appender.append(line);
      appender = withRoom(appender);
    } catch (error) {
      fail(error);
    }
  };

  return {
    file,
    append,
    async read() {
      return [...(await readLog(file, "vesk.log")), ...(await readLog(previousFile, "vesk.old.log"))];
    },
    sink: { write: (entry) => append(redactEntry(entry), "main") },
  };
}

/** One line an entry, and indented lines below it for its error. */
export function formatLogLine(entry: RedactedLogEntry, origin: LogOrigin): string {
  const { time, level, category, message, metadata, error } = entry;
  const facts = Object.entries(metadata).map(
    ([key, value]) => ` ${key}=${typeof value === "string" ? JSON.stringify(value) : value}`,
  );
  const line = `${new Date(time).toISOString()} ${level.toUpperCase()} ${origin} [${category}] ${message}${facts.join("")}\n`;
  return error ? line + formatError(error) : line;
}

function formatError({ kind, message, stack = "" }: NonNullable<RedactedLogEntry["error"]>): string {
  // The stack begins with the kind and the message again.
  const calls = stack.split("\n").slice(1);
  const lines = [...`${kind}: ${message}`.split("\n"), ...calls];
  return lines.map((line) => `    ${line}\n`).join("");
}

async function readLog(file: string, name: DiagnosticLogs[number]["name"]): Promise<DiagnosticLogs> {
  let contents: Buffer;
  try {
    // One byte more than allowed shows that there is too much.
    contents = await buffer(createReadStream(file, { end: diagnosticLogMaxBytes }));
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === "ENOENT") return [];
    throw error;
  }
  if (contents.length > diagnosticLogMaxBytes) {
    throw new Error(`Diagnostic log exceeds the rotation limit: ${name}`);
  }
  return [{ name, contents: contents.toString() }];
}
