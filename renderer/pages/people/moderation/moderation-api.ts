/*
 * Turns blocking, the list of report reasons and the sending of a report into API requests, and
 * their answers into the types used by the dialogs. A report passes through `reportRequest`, which
 * picks path and body by the kind of subject. A subject that is gone becomes an ordinary outcome,
 * while other failures are thrown to the caller.
 */
import * as z from "zod/mini";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { holdQuit, repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { type PersonRelationship, relationshipSchema } from "@/renderer/platform/people/relationship";
import type { ReportContent } from "@/renderer/transcript/messages/report-content";

export type ModerationApi = Readonly<{
  setBlocked(userId: string, blocked: boolean): Promise<PersonRelationship>;
  reportReasons(signal: AbortSignal): Promise<ReportReason[]>;
  /** `unavailable` when the chat or the message is gone. */
  report(subject: ReportSubject, reason: ReportReason, text: string): Promise<ReportOutcome>;
}>;

export type ReportReason = Readonly<{ id: string; text: string; requiresComment: boolean }>;

export type ReportSubject = Readonly<
  | { kind: "user"; userId: string }
  | { kind: "chat"; threadId: string }
  | { kind: "message"; threadId: string; messageId: string; content: ReportContent }
>;

export type ReportOutcome = "reported" | "unavailable";

const reasonsSchema = z.object({
  items: skipUnreadableEntries(
    "reports.reasons",
    z.object({ id: z.string(), text: z.string(), required_comment: z.nullish(z.boolean()) }),
  ),
});

/**
 * The error code that means "gone" for each kind of subject. A person has none, so a failed report
 * of a user is always thrown.
 */
const GONE_CODES = { user: undefined, chat: "thread_not_found", message: "message_not_found" } as const;

export function createModerationApi(api: ApiClient): ModerationApi {
  return {
    async setBlocked(userId, blocked) {
      // The request names the state wanted instead of toggling it, so repeating it asks for the
      // same result.
      const { relationship } = await repeatUntilSettled(() =>
        api.send({
          method: blocked ? "POST" : "DELETE",
          path: apiPath`api/v1/users/${userId}/block`,
          response: z.object({ relationship: relationshipSchema }),
        }),
      );
      return relationship;
    },
    async reportReasons(signal) {
      const { items } = await api.send({
        method: "GET",
        path: "api/v1/reports/reasons",
        response: reasonsSchema,
        signal,
      });
      // The service may leave the flag out or send null; both mean that no comment is required.
      return items.map(({ id, text, required_comment }) => ({
        id,
        text,
        requiresComment: required_comment === true,
      }));
    },
    async report(subject, reason, text) {
      try {
        // Blanks around the comment are dropped here, so "  Rude" is sent as "Rude" and a text of
        // blanks counts as none.
        const request = reportRequest(subject, reason.id, text.trim());
        await holdQuit(api.send({ method: "POST", ...request, ...NO_ANSWER }));
        return "reported";
      } catch (error) {
        const goneCode = GONE_CODES[subject.kind];
        // Status and code must both fit: a chat refused with 404 and "thread_not_found" is
        // "unavailable", but a 404 with another code is thrown.
        if (goneCode && hasStatus(error, 404) && error.errorCode === goneCode) return "unavailable";
        throw error;
      }
    },
  };
}

function reportRequest(subject: ReportSubject, reasonId: string, comment: string) {
  if (subject.kind !== "message") {
    // Users and chats share one path and are told apart by `type`: chat "t" gives type "chat" and
    // subject_id "t". An empty comment becomes `undefined`, which JSON leaves out.
    const body = {
      type: subject.kind,
      subject_id: subject.kind === "user" ? subject.userId : subject.threadId,
      reason_id: reasonId,
      reason_comment: comment || undefined,
    };
    return { path: "api/v1/reports", body };
  }
  // A message is named by the path instead of the body. At most one of `attachment_id` and
  // `media_url` is set, by the kind of content, and what doesn't apply is sent as null.
  const { content } = subject;
  return {
    path: apiPath`api/v1/threads/${subject.threadId}/messages/${subject.messageId}/reports`,
    body: {
      reason_id: reasonId,
      reason_comment: comment || null,
      attachment_id: content.kind === "attachment" ? content.attachmentId : null,
      media_url: content.kind === "toolImage" ? content.url : null,
    },
  };
}
