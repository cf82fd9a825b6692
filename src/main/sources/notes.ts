import * as z from "zod/mini";
import { type NotesRequest, type NotesResult, notesResultSchema } from "@/packages/desktop-contract/notes";
import type { ConnectorAccess } from "@/packages/desktop-contract/shared-records";
import { parseAnswer } from "@/src/main/native/read-answer";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import { NOTES_SCRIPT } from "./notes-script";
import { type RunProgram, runProgram } from "./run-program";
import { wellFormed } from "./well-formed";

export type Notes = Readonly<{
  /** Without asking, it tells what the last answer showed, and never starts Notes. */
  access(ask: boolean): Promise<ConnectorAccess>;
  call(request: NotesRequest): Promise<NotesResult>;
}>;

const REQUEST_TIMEOUT_MS = 30_000;
/** The person may first have to answer the system. */
const PROBE_TIMEOUT_MS = 300_000;

/** Searches, reads and writes notes through the script interface of Notes. */
export function createNotes(run: RunProgram = runProgram): Notes {
  let knownAccess: ConnectorAccess = "undetermined";
  /** So that of two additions to a note the second finds the first one's text. */
  const inTurn = createTaskQueue();

  async function ask(request: NotesRequest | Readonly<{ op: "probe" }>, timeoutMs: number): Promise<unknown> {
    const parameters = ["-l", "JavaScript", "-e", NOTES_SCRIPT, JSON.stringify(request)];
    const output = await run("/usr/bin/osascript", parameters, timeoutMs);
    const answer = parseAnswer("Notes did not answer", output);
    knownAccess = accessSchema.safeParse(answer).data?.access ?? knownAccess;
    return answer;
  }

  return {
    async access(mayAsk) {
      if (mayAsk) await inTurn(() => ask({ op: "probe" }, PROBE_TIMEOUT_MS));
      return knownAccess;
    },
    call: async (request) =>
      notesResultSchema.parse(wellFormed(await inTurn(() => ask(request, REQUEST_TIMEOUT_MS)))),
  };
}

const accessSchema = z.object({ access: z.enum(["allowed", "denied"]) });
