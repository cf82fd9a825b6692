import { describe, expect, it } from "vitest";
import type * as z from "zod/mini";
import { redactEntry } from "@/packages/log/redaction";
import { agentInstallRequestSchema } from "./agent-install";
import { appViewEmailAnswerSchema } from "./apps";
import { desktopContract } from "./contract";
import { mcpCallResultSchema, mcpCallSchema, mcpServersSchema, mcpToolSchema } from "./local-tool-servers";
import {
  messagesAttachmentSchema,
  messagesRecipientSchema,
  messagesRequestSchema,
  messagesResultSchema,
} from "./messages";
import { nativeIntentSchema } from "./native";
import { notesRequestSchema, notesResultSchema } from "./notes";
import { logEntrySchema } from "./runtime";
import { runtimeInfoSchema, serverUrlSchema, shortcutChordSchema } from "./shared-records";
import { bytesSchema, textSchema } from "./value-schemas";
import { passkeyAssertionOptionsSchema } from "./wallet";
import { menuCommandSchema, menuStateSchema } from "./window";

const entry = { level: "info", category: "main", message: "Started", metadata: {}, time: 1 };
const endpoint = (url: string) => ({ tool: "claude", url });
const attachment = (name: string, content = "") => ({ name, content });
const codeFor = (host: string) => ({ op: "code", since: "now", message_id: null, host });
const call = {
  callId: "1",
  server: "notes_2",
  tool: "read.page-1",
  arguments: {},
  catalogHash: null,
  readOnly: true,
  longWait: false,
  deadline: 1,
};
const ran = { kind: "ran", isError: false, content: [], structured: null, truncated: false };
const message = {
  id: "1",
  at: "now",
  from_me: false,
  sender: { handle: "+4930123456", name: null },
  truncated: false,
  attachments: [],
};
const read = { access: "allowed", chat: null, more: false };
const passkey = { challenge: "a-b_c", rpId: "vesk.example", allowCredentials: [] };
const menuKeys = Object.fromEntries(menuCommandSchema.options.map((command) => [command, null]));
const menu = {
  keys: menuKeys,
  enabled: [],
  on: ["pin"],
  claimed: [],
  unsaved: false,
  title: null,
};
const filled = (count: number, value = "x") => Array.from({ length: count }, () => value);
const metadataOf = (count: number) =>
  Object.fromEntries(filled(count).map((value, key) => [`k${key}`, value]));

type Case = Readonly<{ schema: z.ZodMiniType; accepted: readonly unknown[]; refused: readonly unknown[] }>;

const RECORDS: Record<string, Case> = {
  "a text, whose bounds count an emoji twice": {
    schema: textSchema(1, 4),
    accepted: ["a", "abcd", "😀😀"],
    refused: ["", "abcde", "😀😀a", 4, null],
  },
  "a developer's server": {
    schema: serverUrlSchema,
    accepted: ["https://api.vesk.example", "http://localhost:8080/v1/@me", "http://[::1]:1"],
    refused: [
      "ftp://vesk.example",
      "vesk.example",
      "https:vesk.example",
      "https://vesk.example/?",
      "https://vesk.example/#",
      "https://someone@vesk.example",
      "https://:secret@vesk.example/",
      "HTTPS://someone:secret@vesk.example",
      "https:///someone@vesk.example",
      "https://\\/someone@vesk.example",
      "https://\tsomeone@vesk.example",
    ],
  },
  "a coding agent's endpoint": {
    schema: agentInstallRequestSchema,
    accepted: [endpoint("https://api.vesk.example/api/v1/mcp"), endpoint("http://localhost:8080/api/v1/mcp")],
    refused: [
      endpoint("https://api.vesk.example/api/v1/mcp/"),
      endpoint("https://api.vesk.example/api/v1/mcp?"),
      endpoint("https://api.vesk.example/api/v1/mcp#tools"),
      endpoint("https://someone@api.vesk.example/api/v1/mcp"),
      endpoint("https://:secret@api.vesk.example/api/v1/mcp"),
      endpoint("--transport=stdio"),
      { tool: "shell", url: "https://api.vesk.example/api/v1/mcp" },
    ],
  },
  "a shortcut": {
    schema: shortcutChordSchema,
    accepted: ["Alt+W", "F24", "Mod+Control+Alt+Shift+ArrowUp", "Shift+Shift+A", "Mod+\\", "Mod+]", "Mod+/"],
    refused: [
      "Alt+w",
      "alt+W",
      "F25",
      "F0",
      "Mod+",
      "Mod",
      "Mod+Mod+Mod+Mod+Mod+A",
      "Mod++",
      "Mod+AB",
      "Alt+W\n",
      "",
    ],
  },
  "a log entry": {
    schema: logEntrySchema,
    accepted: [
      entry,
      { ...entry, metadata: metadataOf(40) },
      { ...entry, metadata: { ratio: Number.NaN, done: true } },
      redactEntry({
        ...entry,
        level: "error",
        message: "x".repeat(5000),
        error: new Error("y".repeat(5000)),
      }),
    ],
    refused: [
      { ...entry, metadata: metadataOf(41) },
      { ...entry, metadata: { person: { name: "Ada" } } },
      { ...entry, metadata: { text: "x".repeat(2001) } },
      { ...entry, category: "c".repeat(65) },
      { ...entry, message: "m".repeat(2001) },
      { ...entry, level: "fatal" },
      { ...entry, time: 1.5 },
      { ...entry, token: "secret" },
    ],
  },
  "a number to write to": {
    schema: desktopContract.composeMessage.input,
    accepted: [["+4930123456", "Hello"]],
    refused: [["4930123456", "Hello"], ["+0930123456", "Hello"], ["+4930123456", ""], ["+4930123456"]],
  },
  "a recipient of Messages": {
    schema: messagesRecipientSchema,
    accepted: ["+1234567", "+123456789012345", "ada@vesk.example"],
    refused: ["+0234567", "+12345", "+1234567890123456", "1234567", "Ada", "ada@", ""],
  },
  "an attachment of Messages": {
    schema: messagesAttachmentSchema,
    accepted: [attachment("a .. b.txt", "YWJj"), attachment("empty"), attachment("...", "YQ==")],
    refused: [
      attachment(".."),
      attachment("."),
      attachment("../a"),
      attachment("a\\b"),
      attachment("a\0"),
      attachment(""),
      attachment("a", "YQ==="),
      attachment("a", "Y-_"),
      attachment("a", "data:text/plain,a"),
    ],
  },
  "a request to Messages": {
    schema: messagesRequestSchema,
    accepted: [
      codeFor("login.vesk.example"),
      codeFor(`${"a".repeat(63)}.example`),
      { op: "inbox_read", chat_id: "9".repeat(19), before: null, before_id: null },
      { op: "inbox_send", chat_id: "1", text: "", attachments: filled(4).map((name) => attachment(name)) },
    ],
    refused: [
      codeFor("localhost"),
      codeFor("Vesk.example"),
      codeFor("-a.example"),
      codeFor("a-.example"),
      codeFor("a..example"),
      codeFor(`${"a".repeat(64)}.example`),
      codeFor("vesk.example/path"),
      { op: "inbox_read", chat_id: "01", before: null, before_id: null },
      { op: "inbox_read", chat_id: "1 OR 1", before: null, before_id: null },
      { op: "inbox_send", chat_id: "1", text: "", attachments: filled(5).map((name) => attachment(name)) },
      { op: "inbox_search", query: "   " },
      { op: "chats" },
      { op: "delete", chat_id: "1" },
    ],
  },
  "an answer of Messages": {
    schema: messagesResultSchema,
    accepted: [
      { access: "denied" },
      { ...read, messages: [{ ...message, text: "x".repeat(1000) }] },
      { ...read, local: true, messages: [{ ...message, text: "x".repeat(1001) }] },
      { access: "allowed", inbox: [], more: false },
      { access: "allowed", found: null },
      { access: "allowed", status: "sent" },
      { access: "allowed", code: null },
      { access: "allowed", matches: [] },
    ],
    refused: [
      { access: "denied", chats: [] },
      { ...read, messages: [{ ...message, text: "x".repeat(1001) }] },
      { access: "allowed" },
    ],
  },
  "a tool": {
    schema: mcpToolSchema,
    accepted: [
      {
        name: "read",
        title: null,
        description: "",
        inputSchema: { properties: { a: [1, null] } },
        annotations: {},
      },
    ],
    refused: [
      { name: "read page", title: null, description: "", inputSchema: {}, annotations: {} },
      { name: "read", title: null, description: "", inputSchema: [], annotations: {} },
      { name: "read", title: null, description: "", inputSchema: { at: new Date() }, annotations: {} },
    ],
  },
  "a list of tool servers": {
    schema: mcpServersSchema,
    accepted: [[], filled(8).map((id) => server(id))],
    refused: [filled(9).map((id) => server(id)), [server("1a")], [server("Notes")], [server("a".repeat(33))]],
  },
  "a tool call": {
    schema: mcpCallSchema,
    accepted: [call, { ...call, arguments: { a: "x".repeat(256_000 - 8) }, catalogHash: "0f".repeat(32) }],
    refused: [
      { ...call, arguments: { a: "x".repeat(256_001 - 8) } },
      { ...call, arguments: [] },
      { ...call, server: "../notes" },
      { ...call, catalogHash: "0F".repeat(32) },
      { ...call, deadline: 0 },
    ],
  },
  "an answer to a tool call": {
    schema: mcpCallResultSchema,
    accepted: [
      ran,
      { ...ran, structured: { a: "é".repeat(50_000 - 4) }, outcome: "unknown" },
      { ...ran, content: filled(100).map(block) },
      { kind: "unsupported", reason: "catalog_changed" },
    ],
    refused: [
      { ...ran, structured: { a: `${"é".repeat(50_000 - 4)}x` } },
      { ...ran, content: [block("x".repeat(200_000))] },
      { ...ran, content: filled(101).map(block) },
      { ...ran, content: [{ type: "image", text: "" }] },
    ],
  },
  "what a passkey signs": {
    schema: passkeyAssertionOptionsSchema,
    accepted: [passkey, { ...passkey, timeout: 1000 }],
    refused: [
      { ...passkey, rpId: "bank.example" },
      { ...passkey, rpId: "app.vesk.example" },
      { ...passkey, challenge: "a+b/" },
    ],
  },
  "the menu's state": {
    schema: menuStateSchema,
    accepted: [menu, { ...menu, keys: { ...menuKeys, find: "Mod+F" } }],
    refused: [
      { ...menu, keys: { find: "Mod+F" } },
      { ...menu, keys: { ...menuKeys, find: "Mod+f" } },
      { ...menu, keys: { ...menuKeys, quit: null } },
    ],
  },
  "an intent": {
    schema: nativeIntentSchema,
    accepted: [
      { kind: "open-thread", threadId: "a_1-b", notification: {} },
      { kind: "open-link", link: { kind: "use-case", reference: "plan-a-trip" } },
      {
        kind: "send",
        request: {
          id: "7d444840-9dc0-4a1b-8b0e-3f1f9c0f8a11",
          target: { kind: "main" },
          text: "",
          attachments: [{ filename: "a", mimeType: "b", bytes: new Uint8Array() }],
        },
      },
    ],
    refused: [
      { kind: "open-thread", threadId: "../settings" },
      { kind: "open-link", link: { kind: "use-case", reference: "plan--a-trip" } },
      { kind: "open-link", link: { kind: "web", url: "https://vesk.example" } },
    ],
  },
  "a request to Notes": {
    schema: notesRequestSchema,
    accepted: [{ op: "create", title: "Shopping", body: "", folder: null }],
    refused: [
      { op: "create", title: "", body: "", folder: null },
      { op: "search", query: " \n ", limit: 1 },
    ],
  },
  "an answer of Notes": {
    schema: notesResultSchema,
    accepted: [{ access: "allowed", note: null }, { access: "allowed", notes: [] }, { access: "denied" }],
    refused: [{ access: "allowed" }, { access: "denied", notes: [] }],
  },
  bytes: {
    schema: bytesSchema(1, 2),
    accepted: [new Uint8Array(1), Buffer.alloc(2)],
    refused: [new Uint8Array(), new Uint8Array(3), [1], "a", null],
  },
};

function server(id: string) {
  const consent = { signInCode: null, asksInBrowser: false };
  return { id, title: "Notes", host: null, status: "connected", ...consent, catalog: null };
}

function block(text: string) {
  return { type: "text", text };
}

describe.each(Object.entries(RECORDS))("%s", (_name, { schema, accepted, refused }) => {
  it("takes what fits", () => {
    for (const value of accepted)
      expect(schema.safeParse(value), shown(value)).toMatchObject({ success: true });
  });
  it("refuses the rest", () => {
    for (const value of refused) expect(schema.safeParse(value).success, shown(value)).toBe(false);
  });
});

function shown(value: unknown): string {
  return JSON.stringify(value).slice(0, 200);
}

describe("values that are read as something else", () => {
  const info = {
    contractVersion: 1,
    platform: "darwin",
    windowKind: "main",
    apiBaseUrl: "https://api.vesk.example/",
    firebaseProjectId: "vesk",
    deviceId: "7d444840-9dc0-4a1b-8b0e-3f1f9c0f8a11",
    appVersion: "1.0.0",
  };

  it("does without a region and a locale that can't be read, but not without the right version", () => {
    expect(runtimeInfoSchema.parse({ ...info, region: "DE", locale: "de-DE" })).toEqual({
      ...info,
      region: "DE",
      locale: "de-DE",
    });
    expect(runtimeInfoSchema.parse({ ...info, region: "de", locale: "de_DE.UTF-8" })).toEqual(info);
    expect(runtimeInfoSchema.safeParse({ ...info, contractVersion: 2 }).success).toBe(false);
  });

  it("shortens how an e-mail ended instead of losing it", () => {
    const to = filled(150, "a".repeat(2000));
    const sent = { message_id: "1", thread_id: "2", to, cc: [], subject: "s".repeat(1001) };
    expect(appViewEmailAnswerSchema.parse({ status: "sent", message: sent })).toEqual({
      status: "sent",
      message: { ...sent, to: filled(100, "a".repeat(1024)), subject: "s".repeat(1000) },
    });
    expect(
      appViewEmailAnswerSchema.parse({ status: "failed", error_code: "NOT_FOUND", error_message: "" }),
    ).toEqual({ status: "failed", error_code: "request_failed", error_message: "" });
  });

  it("reads a request to Messages without a thread as one that names none", () => {
    const { input } = desktopContract.callMessages;
    const request = { op: "inbox_find", recipient: " +4930123456 " };
    expect(input.parse([request])).toEqual([{ ...request, recipient: "+4930123456" }, null]);
    expect(input.safeParse([request, null, null]).success).toBe(false);
  });

  it("keeps every key of a tool's arguments", () => {
    const args = JSON.parse('{"__proto__": {"a": 1}, "b": 2}');
    expect(JSON.stringify(mcpCallSchema.parse({ ...call, arguments: args }).arguments)).toBe(
      JSON.stringify(args),
    );
  });
});
