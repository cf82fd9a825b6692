import type { LogEntry } from "./logger";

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
const REDACTED = "[REDACTED]";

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
  const metadata: Record<string, string | number | boolean> = {};
  for (const [key, value] of Object.entries(entry.metadata).slice(0, MAX_METADATA_KEYS)) {
    if (value === undefined) continue;
    if (isSensitiveKey(key)) metadata[key] = REDACTED;
    else metadata[key] = typeof value === "string" ? redactText(value) : value;
  }
  return {
    level: entry.level,
    category: entry.category,
    message: redactText(entry.message),
    metadata,
    time: entry.time,
    ...(entry.error !== undefined && { error: describeError(entry.error) }),
  };
}

export function describeError(value: unknown): ErrorDescription {
  if (!(value instanceof Error)) return { kind: typeof value, message: redactText(String(value)) };
  const texts = [value.message];
  let cause = value.cause;
  for (let taken = 0; cause !== undefined && cause !== null && taken < MAX_CAUSES; taken++) {
    if (!(cause instanceof Error)) {
      texts.push(String(cause));
      break;
    }
    texts.push(`${errorKind(cause)}: ${cause.message}`);
    cause = cause.cause;
  }
  return {
    kind: errorKind(value),
    message: redactText(texts.filter((text) => text !== "").join(" ← caused by ")),
    ...(value.stack && { stack: redactText(value.stack, MAX_STACK) }),
  };
}

const URL_QUERIES = /\b([a-z][a-z\d+.-]*:\/\/[^\s"'`?#]+)[?#][^\s"'`]*/gi;
const HOME_FOLDERS = /\/(?:Users|home)\/[^/\s"'`:]+|[a-z]:\\Users\\[^\\\s"'`]+/gi;
// Whoever reads one of these tokens can join what it invites to.
const INVITATION_TOKENS = /(workspaces?\/(?:join|link|invitations)|group\/join)\/[\w-]{43}(?![\w-])/g;

export function redactText(text: string, limit = MAX_TEXT): string {
  const result = text
    .replace(URL_QUERIES, "$1?redacted")
    .replace(HOME_FOLDERS, "~")
    .replace(INVITATION_TOKENS, `$1/${REDACTED}`);
  return result.length > limit ? `${result.slice(0, limit)}…` : result;
}

export function isSensitiveKey(key: string): boolean {
  const lowered = key.toLowerCase();
  return SENSITIVE_KEY_FRAGMENTS.some((fragment) => lowered.includes(fragment));
}

export function errorKind(error: Error): string {
  if (error.name && error.name !== "Error") return error.name;
  return error.constructor.name || "Error";
}
