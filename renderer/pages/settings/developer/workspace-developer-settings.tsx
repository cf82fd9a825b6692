/*
 * Turns the account session into the props of the developer settings: the ids to show, the flag of
 * the messages inbox and, for admins, a reporter for bug reports. The reporter joins the report
 * API with the attachment functions of one conversation, so it exists only when there is a thread
 * to upload through.
 */
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { useStorePart } from "@/renderer/platform/state/use-store";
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
  const { threads } = session.chat;
  const assistantThreadId = useStorePart(threads, (list) => findMainAgentThread(list.threads)?.id);
  // The selector ignores its argument and looks up the open thread itself. Its fallback is a
  // shared constant, because a new empty array at every call would look like a change.
  const appIds = useStorePart(threads, () => threads.peek(openThreadId ?? "")?.appIds ?? NO_APPS);
  // Pictures go up through a conversation.
  const uploadThreadId = openThreadId ?? assistantThreadId;
  // The open chat is preferred for uploads, and the main agent's thread stands in when none is
  // open. Without either, or for somebody who isn't an admin, there is no reporter. The memo keeps
  // the same object until an input changes.
  const reporter = useMemo(
    () =>
      isAdmin && uploadThreadId !== undefined ? reporterOf(session, uploadThreadId, appVersion) : undefined,
    [session, isAdmin, uploadThreadId, appVersion],
  );
  return (
    <DeveloperSettings
      reporter={reporter}
      ids={{
        userId: session.account.profileId,
        thread: openThreadId === undefined ? undefined : { id: openThreadId, appIds },
      }}
      servers={servers}
      messagesInbox={useMessagesInbox(session)?.flag}
    />
  );
}

const NO_APPS: readonly string[] = [];

function reporterOf(
  { api, chat, signal }: AccountSession,
  threadId: string,
  appVersion: string | undefined,
): BugReporter {
  const reports = createBugReportApi(api, appVersion);
  const { uploadAttachment, discardAttachment } = chat.conversation(threadId);
  return {
    // Each send carries the session's signal, which ties the request to the session.
    send: (report) => reports.send(report, signal),
    uploader: { upload: uploadAttachment, discard: discardAttachment },
  };
}
