/*
 * Pins down what a log text, a whole entry and a thrown value look like once redacted. Tables of
 * input and expected output run through redactText and describeError, and a small helper builds
 * the entries for redactEntry. Beside the replacements they hold the limits: what must stay
 * readable, where a text is cut, and how many facts and causes count.
 */
import { expect, test } from "vitest";
import type { LogEntry } from "./logger";
import { describeError, redactEntry, redactText } from "./redaction";

/**
 * Five characters of the different kinds a token may have, filled up to 43, the exact length that
 * the pattern for invitations asks for.
 */
const TOKEN = "a_B-5".padEnd(43, "x");

test.each([
  [
    "GET https://api.vesk.example/v1/me?key=1#top failed",
    "GET https://api.vesk.example/v1/me?redacted failed",
  ],
  ["Opened vesk://app/threads/a#secret", "Opened vesk://app/threads/a?redacted"],
  [
    '"https://a.example/b?c" and https://a.example/d',
    '"https://a.example/b?redacted" and https://a.example/d',
  ],
  ["ENOENT: open '/Users/anna/Library/x.json'", "ENOENT: open '~/Library/x.json'"],
  ["at file:///home/anna/vesk/main.js:3:7", "at file://~/vesk/main.js:3:7"],
  ["D:\\Users\\Anna Schmidt\\AppData\\x.json is locked", "~\\AppData\\x.json is locked"],
  ["C:\\Users\\anna is missing", "~ is missing"],
  ["open 'C:\\Users\\Jane O'Neil\\x.json'", "open '~\\x.json'"],
  ["copy 'C:\\Users\\anna' to 'D:\\x'", "copy '~' to 'D:\\x'"],
  ["open '\\\\fs\\home$\\jane.doe\\x.json'", "open '~\\x.json'"],
  ["open '\\\\corp.example\\dfs\\home\\jane.doe\\x.json'", "open '~\\x.json'"],
  [
    JSON.stringify(["C:\\Users\\Jane Doe\\x.exe", "\\\\fs\\home$\\jane.doe\\x.exe"]),
    JSON.stringify(["~\\x.exe", "~\\x.exe"]),
  ],
  [`/workspace/join/${TOKEN}`, "/workspace/join/[REDACTED]"],
  [`/workspace/link/${TOKEN}?setup`, "/workspace/link/[REDACTED]?setup"],
  [`example.vesk.phone://group/join/${TOKEN}`, "example.vesk.phone://group/join/[REDACTED]"],
  [`POST api/v1/workspaces/join/${TOKEN}/accept`, "POST api/v1/workspaces/join/[REDACTED]/accept"],
  [`api/v1/workspaces/invitations/${TOKEN}/code`, "api/v1/workspaces/invitations/[REDACTED]/code"],
])("%s", (text, redacted) => {
  expect(redactText(text)).toBe(redacted);
});

// Near misses. 44 or 42 characters are no token, and 43 are none without an invitation path before
// them. The last text has exactly 1000 characters, which is the limit, so it gets no ellipsis.
test.each([
  `/workspace/join/${TOKEN}x`,
  `/workspace/join/${TOKEN.slice(1)}`,
  `/threads/${TOKEN}`,
  "/workspace/acme-1 at 10:45",
  "connect \\\\.\\pipe\\vesk-1",
  JSON.stringify("C:\\Program Files (x86)\\Vesk\\x\\y.exe"),
  "x".repeat(1000),
])("%s stays readable", (text) => {
  expect(redactText(text)).toBe(text);
});

test("a text is cut after it was redacted, so that no half of a secret stays", () => {
  // 960 characters of filler and 12 of path put the token's start at 972 and its end at 1015. Cut
  // at 1000 first, 28 of its characters would remain, too few for the pattern to find.
  const filler = "x ".repeat(480);
  expect(redactText(`${filler}/group/join/${TOKEN} and more ${filler}`)).toBe(
    `${`${filler}/group/join/[REDACTED] and more ${filler}`.slice(0, 1000)}…`,
  );
});

test("a long text without spaces doesn't hold up the process", () => {
  const started = performance.now();
  // The limit is no help here, as the patterns run over all 300,000 characters before the cut.
  redactText("ab-".repeat(100_000));
  redactText("a://b/".repeat(50_000));
  redactText(" \\\\a\\b c".repeat(50_000));
  expect(performance.now() - started).toBeLessThan(1000);
});

const entry = (details: Partial<LogEntry>): LogEntry => ({
  level: "warning",
  category: "people",
  message: "Could not read",
  metadata: {},
  time: 7,
  ...details,
});

test("an entry keeps its facts and loses its secrets", () => {
  const error = new TypeError("Failed at https://a.example/?q=1");
  // The key decides first, so even the number 7 goes when its key contains "token". Under another
  // key a text is still searched, which shortens the path.
  const metadata = { refreshToken: 7, phone_number: "+1", path: "/home/anna/x", attempt: 2, isLast: true };
  expect(redactEntry(entry({ metadata, error }))).toEqual({
    level: "warning",
    category: "people",
    message: "Could not read",
    metadata: {
      refreshToken: "[REDACTED]",
      phone_number: "[REDACTED]",
      path: "~/x",
      attempt: 2,
      isLast: true,
    },
    time: 7,
    error: {
      kind: "TypeError",
      message: "Failed at https://a.example/?redacted",
      stack: expect.stringContaining("redaction.test.ts"),
    },
  });
});

test("of too many facts the first 40 count, absent ones included", () => {
  // The undefined fact is skipped after the first 40 were taken, so 39 keys remain and key40
  // doesn't move up.
  const metadata = Object.fromEntries(
    Array.from({ length: 45 }, (_, index) => [`key${index}`, index === 3 ? undefined : index]),
  );
  const keys = Object.keys(redactEntry(entry({ metadata })).metadata);
  expect(keys).toHaveLength(39);
  expect(keys.at(-1)).toBe("key39");
});

/**
 * It sets no name, so error.name is the inherited "Error" and the kind has to come from the
 * constructor.
 */
class OfflineError extends Error {}

// The causes in the longest case are built from the inside out: "5" is innermost and "1" is
// thrown. Three causes are followed, so 2, 3 and 4 appear and 5 doesn't.
test.each<[string, unknown, { kind: string; message: string }]>([
  ["a text", "No network", { kind: "string", message: "No network" }],
  ["a value without a text form", Object.create(null), { kind: "object", message: "[object Object]" }],
  [
    "an error that only wraps another",
    new Error("", { cause: new OfflineError("No network") }),
    { kind: "Error", message: "OfflineError: No network" },
  ],
  [
    "a cause that is no error",
    new Error("Not sent", { cause: "timeout" }),
    { kind: "Error", message: "Not sent ← caused by timeout" },
  ],
  [
    "more causes than anyone reads",
    ["4", "3", "2", "1"].reduce((cause, name) => new Error(name, { cause }), new Error("5")),
    { kind: "Error", message: "1 ← caused by Error: 2 ← caused by Error: 3 ← caused by Error: 4" },
  ],
  [
    "a stack that is no text",
    Object.assign(new Error("Broken"), { stack: [{}] }),
    { kind: "Error", message: "Broken" },
  ],
])("%s is described", (_, thrown, description) => {
  const { stack, ...described } = describeError(thrown);
  expect(described).toEqual(description);
  expect(["string", "undefined"]).toContain(typeof stack);
});
