import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";

const log = createLogger("bug-reports");

export type BugReport = Readonly<{
  /** The service files a report once under each id. */
  id: string;
  message: string;
  threadId?: string;
  attachmentIds: readonly string[];
}>;

export type BugReportResult = Readonly<
  | { kind: "filed"; ticket?: Readonly<{ issue: string; url: string }> }
  | { kind: "failed"; reason: BugReportFailureReason }
>;

export type BugReportFailureReason =
  "not-admin" | "not-configured" | "unconfirmed" | "chat-unavailable" | "endpoint-missing" | "failed";

const BUG_REPORT_ERROR_REASONS: Readonly<Record<string, BugReportFailureReason>> = {
  admin_required: "not-admin",
  bug_reports_unavailable: "not-configured",
  bug_report_delivery_failed: "unconfirmed",
  thread_not_found: "chat-unavailable",
  not_found: "endpoint-missing",
};

export type BugReportApi = Readonly<{
  /** Never rejects. */
  send(report: BugReport, signal: AbortSignal): Promise<BugReportResult>;
}>;

const bugReportResponseSchema = wireRecord({
  sent: z.boolean(),
  issue_identifier: z.optional(z.string().check(z.minLength(1))),
  issue_url: z.optional(z.url()),
});

/** `clientContext` tells the reader of a report which client it is about. */
export function createBugReportApi(api: ApiClient, clientContext?: string): BugReportApi {
  return {
    async send({ id, message, threadId, attachmentIds }, signal) {
      const file = () =>
        api.send({
          method: "POST",
          path: "api/v1/dev/bug-reports",
          body: {
            report_id: id,
            message,
            thread_id: threadId,
            attachment_ids: attachmentIds,
            client_context: clientContext,
          },
          response: bugReportResponseSchema,
          signal,
        });
      try {
        const { sent, issue_identifier, issue_url } = await repeatUntilSettled(file, signal);
        if (!sent) return { kind: "failed", reason: "unconfirmed" };
        const ticket =
          issue_identifier && issue_url ? { issue: issue_identifier, url: issue_url } : undefined;
        return { kind: "filed", ticket };
      } catch (error) {
        const reason = BUG_REPORT_ERROR_REASONS[errorCodeOf(error) ?? ""] ?? "failed";
        if (reason === "failed") log.error("Could not file a bug report", { error });
        return { kind: "failed", reason };
      }
    },
  };
}

/** Whether the same report, sent again, may still arrive. */
export function isRetryableBugReportFailure(reason: BugReportFailureReason): boolean {
  return reason === "unconfirmed" || reason === "failed";
}
