/*
 * Puts log entries and toasts around the requests to block, unblock and report. Blocking and
 * unblocking share one path, which also updates the cached relationship, so screens that read it
 * follow without a new fetch. Failures are logged and thrown again for the caller, while an
 * aborted request is thrown on without a log entry or a toast.
 */
import { useMemo } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { BlockIcon, CheckIcon, ReportIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { clientFor } from "@/renderer/platform/api/client-for";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  createModerationApi,
  type ReportOutcome,
  type ReportReason,
  type ReportSubject,
} from "./moderation-api";
import { setBlockedAndCache } from "./relationship-query";

const log = createLogger("moderation");

/** What any screen needs of a session for this. */
export type ModerationSession = Pick<AccountSession, "api" | "queryClient"> &
  Readonly<{ chat: Pick<AccountSession["chat"], "unfinished"> }>;

/** Each tells the person how it ended, and rejects when it failed. Only a failed report is the caller's to show. */
export type ModerationActions = Readonly<{
  block(userId: string): Promise<void>;
  unblock(userId: string): Promise<void>;
  report(subject: ReportSubject, reason: ReportReason, text: string): Promise<ReportOutcome>;
}>;

export function useModerationActions({
  api,
  queryClient,
}: Pick<ModerationSession, "api" | "queryClient">): ModerationActions {
  const toasts = useToast();
  // The actions keep their identity until the api, the query client or the toasts change, so
  // callers can list them as dependencies.
  return useMemo(() => {
    const moderation = clientFor(api, createModerationApi);

    // `failure` is both the log message and the text of the toast.
    async function setBlocked(userId: string, blocked: boolean, failure: string) {
      try {
        // The await has to stay inside the try: a promise returned without it would reject past
        // the catch, and nobody would be told.
        await setBlockedAndCache(moderation, queryClient, userId, blocked);
      } catch (error) {
        if (!isAbortError(error)) {
          log.warning(failure, { error });
          toasts.show({ message: failure, failed: true });
        }
        // Throwing again is also what keeps `unblock` from going on to its success toast.
        throw error;
      }
    }

    return {
      // A block that succeeds resolves without a toast, unlike an unblock.
      block: (userId) => setBlocked(userId, true, rendererCopy["moderation.block.failure"]),
      async unblock(userId) {
        await setBlocked(userId, false, rendererCopy["moderation.unblock.failure"]);
        toasts.show({
          message: rendererCopy["moderation.unblock.success"],
          icon: <BlockIcon size={16} />,
        });
      },
      // A subject that is no longer available is an outcome, not a rejection. The promise resolves
      // with its own toast, so a caller who cares must compare the result with "reported".
      async report(subject, reason, text) {
        try {
          const outcome = await moderation.report(subject, reason, text);
          toasts.show(outcome === "reported" ? REPORTED : unavailableToast(subject));
          return outcome;
        } catch (error) {
          if (!isAbortError(error)) log.warning("Could not file a report", { error });
          throw error;
        }
      },
    };
  }, [api, queryClient, toasts]);
}

/**
 * Read only when a report ends, long after the module has loaded, so it may stand below the hook
 * that uses it.
 */
const REPORTED: ToastRequest = {
  message: rendererCopy["moderation.success.title"],
  detail: rendererCopy["moderation.success.desc"],
  icon: <CheckIcon size={16} />,
};

function unavailableToast({ kind }: ReportSubject): ToastRequest {
  const key = kind === "message" ? "chat.history.unavailable" : "moderation.report.group_unavailable";
  return { message: rendererCopy[key], icon: <ReportIcon size={16} /> };
}
