/*
 * Adds one route that checks a report, attaches its uploads and answers with a numbered ticket. A
 * repeat under the same report_id gets the first answer again.
 */
import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import type { Media } from "./media";

const MOST_CHARACTERS = 3000;

/**
 * Spreading counts code points, so an emoji made of two UTF-16 units counts as one. Exactly 3000
 * pass, blanks alone don't.
 */
const messageField = z
  .string()
  .check(z.refine((text) => text.trim() !== "" && [...text].length <= MOST_CHARACTERS));

/** What administrators report of the client, each with its own ticket. */
export function addBugReports({ signedIn }: ChatRoutes, state: ChatState, media: Media): void {
  let lastTicket = 0;

  signedIn("POST api/v1/dev/bug-reports", (request) => {
    const { account } = request;
    const { report_id, thread_id, attachment_ids } = readFields(request, {
      report_id: z.uuid(),
      message: messageField,
      thread_id: z.optional(z.string()),
      attachment_ids: z.array(z.string()),
      client_context: z.optional(z.string()),
    });
    if (!account.is_admin) refuse(403, "admin_required");
    // Called only for its refusal, when the sender isn't in that chat.
    if (thread_id !== undefined) state.threadOf(account, thread_id);
    // A result is stored only once this returns. If attaching throws, the number isn't raised and
    // the same report_id can try again.
    return state.once(account, report_id, () => {
      media.attach(account, attachment_ids);
      const issue_identifier = `VESK-${++lastTicket}`;
      return { sent: true, issue_identifier, issue_url: `https://tickets.example/${issue_identifier}` };
    });
  });
}
