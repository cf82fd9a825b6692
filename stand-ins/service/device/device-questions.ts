import type { ToolAnswer } from "@/stand-ins/service/chat/assistant-replies";
import type { DeviceAnswer, DeviceReports } from "./devices";

/** What the assistant does with a person's computer for one answer. */
export type DeviceQuestion = Readonly<{
  name: string;
  kind: string;
  label: string;
  loading_label: string;
  input: object;
  ask(device: AskedDevice): Promise<ToolAnswer>;
}>;

type AskedDevice = Readonly<{
  /** Resolves with nothing when no answer comes in time. */
  call(kind: string, request: object): Promise<DeviceAnswer | undefined>;
  reports: DeviceReports;
  /** Makes what the computer has uploaded a part of the reply. */
  attach(id: string): ToolAnswer["attachments"];
}>;

type Result = Readonly<{ access?: string; [field: string]: unknown }>;
type Row = Readonly<Record<string, unknown>>;

/** The computer gave no answer that could be quoted. Its message says why. */
class NoAnswer extends Error {}

/** The question that a message asks of the person's computer, by the first of these words in it. */
export function deviceQuestionIn(text: string): DeviceQuestion | undefined {
  const word = /\b(?:screen|files|notes|reminders|texts|tool|verify)\b/i.exec(text)?.[0].toLowerCase();
  const question = QUESTIONS[word as keyof typeof QUESTIONS];
  if (!question) return undefined;
  const { label, loading, quote } = question;
  return {
    name: `device_${word}`,
    kind: "read",
    label,
    loading_label: loading,
    input: {},
    async ask(device) {
      try {
        const reply = await quote(device, text);
        return typeof reply === "string" ? { text: reply, attachments: [] } : reply;
      } catch (error) {
        if (error instanceof NoAnswer) return { text: error.message, attachments: [] };
        console.error("A computer's answer didn't read", error);
        return { text: "Your Mac said something that I can’t read.", attachments: [] };
      }
    },
  };
}

const WEEK_MS = 7 * 24 * 60 * 60_000;

const QUESTIONS = {
  screen: {
    label: "Looked at your screen",
    loading: "Looking at your screen",
    async quote({ call, attach }: AskedDevice): Promise<ToolAnswer> {
      const { windows, app, title, attachment_id } = await resultOf(call("screen", { app: null }), "screen");
      const open = (windows as Row[]).map((window) => `${window.app}: ${window.title}`);
      return {
        text: `In front is ${app} with “${title}”. Your windows:\n\n${listOf(open)}`,
        attachments: attachment_id ? attach(String(attachment_id)) : [],
      };
    },
  },
  files: {
    label: "Searched your files",
    loading: "Searching your files",
    /** What follows the word is searched for, as in “files budget”. */
    async quote({ call }: AskedDevice, text: string) {
      const query = /\bfiles\W+(?:about |named |with )?([^?.!]+)/i.exec(text)?.[1]?.trim() ?? "lisbon";
      const { files } = await resultOf(call("files_search", { query, limit: 5 }), "files");
      const [first, ...others] = files as Row[];
      if (!first) return `None of your files has “${query}” in it.`;
      const found = await resultOf(call("file_read", { file_id: first.id }), "files");
      const more =
        others.length > 0 ? `\n\nThere are others:\n\n${listOf(others.map(({ name }) => name))}` : "";
      return `“${first.name}” in ${first.folder} says:\n\n${quoteOf(found.text)}${more}`;
    },
  },
  notes: {
    label: "Searched your notes",
    loading: "Searching your notes",
    async quote({ call }: AskedDevice, text: string) {
      const query = /\bnotes\W+(?:about |named |with )?([^?.!]+)/i.exec(text)?.[1]?.trim() ?? "lisbon";
      const { notes } = await resultOf(call("notes", { op: "search", query, limit: 5 }), "notes");
      const [first] = notes as Row[];
      if (!first) return `None of your notes has “${query}” in it.`;
      const { note } = await resultOf(call("notes", { op: "read", id: first.id }), "notes");
      return `Your note “${first.title}” says:\n\n${quoteOf((note as Row | null)?.text)}`;
    },
  },
  reminders: {
    label: "Read your reminders",
    loading: "Reading your reminders",
    async quote({ call }: AskedDevice) {
      const request = {
        op: "list",
        query: null,
        list: null,
        include_completed: false,
        due_before: null,
        limit: 10,
      };
      const { reminders } = await resultOf(call("reminders", request), "reminders");
      const titles = (reminders as Row[]).map(({ title }) => title);
      return titles.length > 0 ? `You want to remember:\n\n${listOf(titles)}` : "You have no reminders.";
    },
  },
  texts: {
    label: "Read your texts",
    loading: "Reading your texts",
    async quote({ call }: AskedDevice) {
      const { chats } = await resultOf(call("messages", { op: "chats", limit: 5 }), "Messages");
      const nameOf = ({ name, participants }: Row) => name ?? (participants as Row[])[0]?.name;
      // Whoever has no name mostly sends codes and offers.
      const latest = (chats as Row[]).find(nameOf);
      if (!latest) return "Nobody whom you know has texted you.";
      const request = { op: "read", chat_id: latest.id, before: null, limit: 5 };
      const { messages } = await resultOf(call("messages", request), "Messages");
      const texts = (messages as Row[]).map((message) => message.text).filter(Boolean);
      return `The latest with ${nameOf(latest)}:\n\n${listOf(texts)}`;
    },
  },
  verify: {
    label: "Looked for a code in your texts",
    loading: "Waiting for you to share a code",
    async quote({ call }: AskedDevice) {
      const since = new Date(Date.now() - WEEK_MS).toISOString();
      const request = { op: "code", since, message_id: null, host: "ferries.example" };
      const { code } = await resultOf(call("messages", request), "Messages");
      return code ? `The ferries sent you this:\n\n${quoteOf((code as Row).text)}` : "I didn’t get a code.";
    },
  },
  tool: {
    label: "Used a tool on your Mac",
    loading: "Using a tool on your Mac",
    /** One that says the same back, where a server has it, and else the first that needs to be told nothing. */
    async quote({ call, reports }: AskedDevice) {
      const { servers = [] } = (reports.mcp ?? {}) as { servers?: McpServer[] };
      const connected = servers.filter(({ status }) => status === "connected");
      const offered = connected.flatMap((server) => server.tools.map((tool) => ({ server, tool })));
      const chosen =
        offered.find(({ tool }) => tool.name === "echo") ??
        offered.find(({ tool }) => !tool.input_schema.required?.length);
      if (!chosen) return "No tool server on your Mac is connected.";
      const { server, tool } = chosen;
      const request = {
        server: server.id,
        tool: tool.name,
        arguments: tool.name === "echo" ? { message: "Hello from Vesk" } : {},
        catalog_hash: server.catalog_hash,
        read_only: tool.annotations?.readOnlyHint === true,
        long_wait: false,
      };
      const result = await resultOf(call("mcp_call", request), "tools");
      if (result.kind !== "ran") return `${server.title} can’t run ${tool.name}: ${result.reason}.`;
      const said = (result.content as Row[]).map((block) => block.text).join("\n\n");
      return `${server.title} answered ${tool.name}:\n\n${quoteOf(said)}`;
    },
  },
};

type McpServer = Readonly<{
  id: string;
  title: string;
  status: string;
  catalog_hash: string;
  tools: readonly Readonly<{
    name: string;
    input_schema: { required?: readonly string[] };
    annotations?: { readOnlyHint?: boolean };
  }>[];
}>;

async function resultOf(answering: Promise<DeviceAnswer | undefined>, source: string): Promise<Result> {
  const answer = await answering;
  if (!answer) throw new NoAnswer("Your Mac didn’t answer in time.");
  if (answer.status === "cancelled") throw new NoAnswer("Your Mac couldn’t do that.");
  const result: Result = answer.result;
  if (result.access === "denied") throw new NoAnswer(`Your Mac doesn’t let me use its ${source}.`);
  return result;
}

function listOf(items: readonly unknown[]): string {
  return items.map((item) => `- ${item}`).join("\n");
}

function quoteOf(text: unknown): string {
  return `> ${String(text ?? "Nothing that can be read.").replaceAll("\n", "\n> ")}`;
}
