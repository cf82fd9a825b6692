/*
 * Builds the table that maps a kind of call to the source it needs, the answer for a denial, and
 * the function that runs it. Screen and file runners parse the request first; reminders, notes and
 * messages hand it to their adapter as it came. The entries decide nothing about the switch:
 * whoever looks one up chooses between `denied` and `run`.
 */
import * as z from "zod/mini";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { orNull } from "@/renderer/platform/api/wire-schemas";
import type {
  FilesSource,
  MessagesSource,
  NotesSource,
  RemindersSource,
  ScreenSource,
} from "@/renderer/platform/host/source-adapters";
import type { DeviceCall } from "./device-call";
import type { SourceName } from "./device-sources";

/** What a source answered, in its own words. */
type DeviceCallResult = Readonly<Record<string, unknown>>;

/** One kind of call to a source. */
export type SourceKind = Readonly<{
  source: SourceName;
  denied: DeviceCallResult;
  /** Absent where this computer lacks the source. `whileOn` aborts when the person switches it off. */
  run?(call: DeviceCall, whileOn: AbortSignal): Promise<DeviceCallResult>;
  /** The operations that change something, and what is told when nobody knows whether one did. */
  changes?: Readonly<{ operations: readonly string[]; outcomeUnknown: DeviceCallResult }>;
}>;

type Needs = Readonly<{
  screen?: ScreenSource;
  files?: FilesSource;
  reminders?: RemindersSource;
  notes?: NotesSource;
  messages?: MessagesSource;
  chat: Pick<ChatEngine, "conversation">;
  signal: AbortSignal;
}>;

const NO_PICTURE = { attachment_id: null, app: null, title: null };
const SCREEN_DENIED = { access: "denied", windows: [], ...NO_PICTURE };
const NO_FILE = { found: false, name: null, text: null, truncated: false };
const DENIED = { access: "denied" };

const QUERY_LIMIT = 200;
const FILES_LIMIT = 25;
const USUAL_FILES = 10;

/**
 * A missing `app` counts as null, and members not named here are dropped, so a newer service may
 * send more. A name of over 120 characters makes `parse` throw, and the run rejects.
 */
const screenRequest = z.object({ app: orNull(z.string().check(z.maxLength(120))) });
const searchRequest = z.object({ query: z.string(), limit: z.nullish(z.number()) });
const readRequest = z.object({ file_id: z.string() });

/** By the names of the kinds that sources answer. */
export function createSourceKinds(needs: Needs): ReadonlyMap<string, SourceKind> {
  const { screen, files, reminders, notes, messages, chat, signal } = needs;

  // Each kind is listed even where its source is missing: `&&` then leaves `run` undefined, and
  // the kind can still be answered with `denied`.
  return new Map<string, SourceKind>([
    ["screen", { source: "screen", denied: SCREEN_DENIED, run: screen && capture(screen) }],
    ["files_search", { source: "files", denied: { ...DENIED, files: [] }, run: files && search(files) }],
    ["file_read", { source: "files", denied: { ...DENIED, ...NO_FILE }, run: files && read(files) }],
    [
      "reminders",
      {
        source: "reminders",
        denied: DENIED,
        run: reminders && (({ request }) => reminders.call(request)),
        changes: {
          operations: ["create", "update"],
          outcomeUnknown: { access: "allowed", reminder: null, outcome: "unknown" },
        },
      },
    ],
    [
      "notes",
      {
        source: "notes",
        denied: DENIED,
        run: notes && (({ request }) => notes.call(request)),
        changes: {
          operations: ["create", "append"],
          outcomeUnknown: { access: "allowed", note: null, outcome: "unknown" },
        },
      },
    ],
    [
      "messages",
      {
        source: "messages",
        denied: DENIED,
        run:
          messages && ((call) => messages.call(call.request, isForCode(call) ? call.thread_id : undefined)),
        changes: {
          operations: ["send", "inbox_send", "inbox_send_new"],
          outcomeUnknown: { access: "allowed", status: "unknown" },
        },
      },
    ],
  ]);

  function capture(source: ScreenSource): SourceKind["run"] {
    return async ({ request, thread_id }, whileOn) => {
      const { access, windows, picture } = await source.capture(screenRequest.parse(request).app);
      // Copies just the two members, so that whatever else the host says of a window stays here.
      const seen = { access, windows: windows.map(({ app, title }) => ({ app, title })) };
      if (!picture) return { ...seen, ...NO_PICTURE };
      // The person may have switched the screen off during the capture. This has to come before
      // the upload, because the picture would otherwise leave the computer before the caller sees
      // the result.
      if (whileOn.aborted) return SCREEN_DENIED;
      const { file, app, title } = picture;
      const { id } = await chat.conversation(thread_id).uploadAttachment(file, file.name, signal);
      return { ...seen, attachment_id: id, app, title };
    };
  }
}

/** A verification code. The person is asked in the conversation that wants it. */
export function isForCode({ kind, request }: DeviceCall): boolean {
  return kind === "messages" && request.op === "code";
}

function search(source: FilesSource): SourceKind["run"] {
  return async ({ request }) => {
    const { query, limit } = searchRequest.parse(request);
    // Trimmed before it's cut, so that leading spaces don't use up the 200 characters.
    const words = query.trim().slice(0, QUERY_LIMIT);
    if (!words) return { access: "allowed", files: [] };
    // Rounding comes before the bounds, so 0.4 becomes 0 and is then raised to 1; 2.6 gives 3, 99
    // gives 25, and no limit gives 10.
    const count = Math.min(Math.max(Math.round(limit ?? USUAL_FILES), 1), FILES_LIMIT);
    return source.search(words, count);
  };
}

function read(source: FilesSource): SourceKind["run"] {
  return async ({ request }) => {
    const { file_id } = readRequest.parse(request);
    // An empty id is answered as a file that wasn't found, without asking the source.
    return file_id ? source.read(file_id) : { access: "allowed", ...NO_FILE };
  };
}
