export type LogLevel = "debug" | "info" | "warning" | "error";

/** Kept in the order in which the caller wrote it: log lines show it so. */
export type LogMetadata = Readonly<Record<string, string | number | boolean | undefined>>;

/** One logged sentence as every sink receives it: raw, so a sink that sends it away redacts it first. */
export type LogEntry = Readonly<{
  level: LogLevel;
  category: string;
  message: string;
  metadata: LogMetadata;
  error?: unknown;
  time: number;
}>;

export type LogSink = Readonly<{ write(entry: LogEntry): void }>;

type LogDetails = Readonly<{ metadata?: LogMetadata; error?: unknown }>;
type LogOperation = (message: string, details?: LogDetails) => void;

/** Writes one category's entries. Logging never fails towards its caller. */
export type Logger = Readonly<Record<LogLevel, LogOperation>>;

const LEVEL_RANKS: Readonly<Record<LogLevel, number>> = { debug: 0, info: 1, warning: 2, error: 3 };

/** The console stays on the machine, so it shows entries as they are. */
export const consoleSink: LogSink = {
  write({ level, category, message, metadata, error }) {
    const details: unknown[] = [];
    if (Object.keys(metadata).length > 0) details.push(metadata);
    if (error !== undefined) details.push(error);
    console[level === "warning" ? "warn" : level](`[${category}] ${message}`, ...details);
  },
};

let sinks: readonly LogSink[] = [consoleSink];
let minimumRank = LEVEL_RANKS.debug;

/** Sets where this process's entries go. Loggers made earlier follow it. */
export function configureLogging(
  options: Readonly<{ sinks: readonly LogSink[]; minimumLevel: LogLevel }>,
): void {
  sinks = options.sinks;
  minimumRank = LEVEL_RANKS[options.minimumLevel];
}

export function createLogger(category: string): Logger {
  const at =
    (level: LogLevel): LogOperation =>
    (message, details) => {
      if (LEVEL_RANKS[level] < minimumRank) return;
      const { metadata = {}, error } = details ?? {};
      const entry: LogEntry = {
        level,
        category,
        message,
        metadata,
        time: Date.now(),
        ...(error !== undefined && { error }),
      };
      for (const sink of sinks) writeTo(sink, entry);
    };
  return { debug: at("debug"), info: at("info"), warning: at("warning"), error: at("error") };
}

function writeTo(sink: LogSink, entry: LogEntry): void {
  try {
    sink.write(entry);
  } catch (error) {
    console.error("A log sink failed", error);
  }
}
