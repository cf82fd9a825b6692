import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { createBugReportApi } from "./bug-reports-api";
import { DeveloperSettings } from "./developer-settings";
import type { BugReporter } from "./use-bug-report-draft";

type Props = Readonly<{
  session: AccountSession;
  servers: DeveloperServers | undefined;
  isAdmin: boolean;
  /** Of the client that a report comes from. */
  appVersion: string | undefined;
  /** The chat behind the settings. */
  openThreadId: string | undefined;
}>;

export function WorkspaceDeveloperSettings({ session, servers, isAdmin, appVersion, openThreadId }: Props) {
  const reporter = useMemo(
    () => (isAdmin ? reporterOf(session, openThreadId, appVersion) : undefined),
    [session, isAdmin, openThreadId, appVersion],
  );
  return (
    <DeveloperSettings
      reporter={reporter}
      ids={{
        userId: session.account.profileId,
        thread: openThreadId === undefined ? undefined : { id: openThreadId, appIds: [] },
      }}
      servers={servers}
    />
  );
}

/** Pictures go up through a conversation: the open one, or that with the assistant. */
function reporterOf(
  { api, chat, signal }: AccountSession,
  openThreadId: string | undefined,
  appVersion: string | undefined,
): BugReporter | undefined {
  const threadId = openThreadId ?? findMainAgentThread(chat.threads.getSnapshot().threads)?.id;
  if (threadId === undefined) return undefined;
  const reports = createBugReportApi(api, appVersion);
  const { uploadAttachment, discardAttachment } = chat.conversation(threadId);
  return {
    send: (report) => reports.send(report, signal),
    uploader: { upload: uploadAttachment, discard: discardAttachment },
  };
}
