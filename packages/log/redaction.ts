import type { LogEntry, LogMetadata } from "./logger";

/** An error as it may leave the process. */
export type ErrorDescription = Readonly<{ kind: string; message: string; stack?: string }>;

/** The only form of an entry that leaves its process. */
export type RedactedLogEntry = Readonly<
  Omit<LogEntry, "error" | "metadata"> & {
    metadata: Readonly<Record<string, string | number | boolean>>;
    error?: ErrorDescription;
  }
>;

const MAX_TEXT = 1000;
const MAX_STACK = 4000;
const MAX_METADATA_KEYS = 40;
const MAX_CAUSES = 3;
export const REDACTED = "[REDACTED]";

const SENSITIVE_KEY_FRAGMENTS = [
  "token",
  "authorization",
  "cookie",
  "password",
  "secret",
  "credential",
  "phone",
  "email",
  "verifier",
];

/**
 * Takes out what must not leave the process. It is a safety net: modules already keep what people write,
 * their names and their secrets out of their log lines.
 */
export function redactEntry(entry: LogEntry): RedactedLogEntry {
  return {
    level: entry.level,
    category: entry.category,
    message: redactText(entry.message),
    metadata: redactMetadata(entry.metadata),
    time: entry.time,
    ...(entry.error !== undefined && { error: describeError(entry.error) }),
  };
}

export function redactMetadata(raw: LogMetadata): RedactedLogEntry["metadata"] {
  const metadata: Record<string, string | number | boolean> = {};
  for (const [key, value] of Object.entries(raw).slice(0, MAX_METADATA_KEYS)) {
    if (value === undefined) continue;
    if (isSensitiveKey(key)) metadata[key] = REDACTED;
    else metadata[key] = typeof value === "string" ? redactText(value) : value;
  }
  return metadata;
}

/** Describes whatever was thrown. */
export function describeError(value: unknown): ErrorDescription {
  if (!(value instanceof Error)) return { kind: typeof value, message: redactText(textOf(value)) };
  const texts = [value.message];
  let cause = value.cause;
  for (let taken = 0; cause !== undefined && cause !== null && taken < MAX_CAUSES; taken++) {
    if (!(cause instanceof Error)) {
      texts.push(textOf(cause));
      break;
    }
    texts.push(`${errorKind(cause)}: ${cause.message}`);
    cause = cause.cause;
  }
  const { stack } = value;
  return {
    kind: errorKind(value),
    message: redactText(texts.filter((text) => text !== "").join(" ← caused by ")),
    // Some libraries replace the stack by a list of calls.
    ...(typeof stack === "string" && stack !== "" && { stack: redactText(stack, MAX_STACK) }),
  };
}

/** Not every value has a text form, and a log line must not fail for that. */
function textOf(value: unknown): string {
  try {
    return String(value);
  } catch {
    return Object.prototype.toString.call(value);
  }
}

// A match takes the whole address and starts only where a word does. Otherwise a long text without spaces
// would be searched from each of its characters, and hold up the process for seconds.
const ADDRESSES = /(?<![\w+.-])[\w+.-]+:\/\/[^\s"'`?#][^\s"'`]*/g;
const HOME_FOLDERS = /\/(?:Users|home)\/[^/\s"'`:]+/gi;
// A company may keep people's folders on a server, as \\server\share\name. JSON doubles each backslash.
const WINDOWS_HOME_FOLDERS =
  /(?:[a-z]:\\+Users|(?<![^\s"'`(=])\\\\+\w[\w.-]*\\+[^\\\r\n"`:]+(?:\\+(?:home|users?)\$?(?=\\))?)\\+(?:[^\\\r\n"`:]+(?=\\)|[^\\\s"'`]+)/gi;
// Whoever reads one of these tokens can join what it invites to.
const INVITATION_TOKENS = /(workspaces?\/(?:join|link|invitations)|group\/join)\/[\w-]{43}(?![\w-])/g;

export function redactText(text: string, limit = MAX_TEXT): string {
  const result = text
    .replace(ADDRESSES, (address) => address.replace(/[?#].*/, "?redacted"))
    .replace(HOME_FOLDERS, "~")
    .replace(WINDOWS_HOME_FOLDERS, "~")
    .replace(INVITATION_TOKENS, `$1/${REDACTED}`);
  return result.length > limit ? `${result.slice(0, limit)}…` : result;
}

export function isSensitiveKey(key: string): boolean {
  const lowered = key.toLowerCase();
  return SENSITIVE_KEY_FRAGMENTS.some((fragment) => lowered.includes(fragment));
}

function errorKind(error: Error): string {
  if (error.name && error.name !== "Error") return error.name;
  return error.constructor.name || "Error";
}
