import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { BugReportForm } from "./bug-report-form";
import { DeveloperServerSettings } from "./developer-servers";
import { MessagesInboxExperiment } from "./messages-inbox-experiment";
import { SessionIdentifiers, type SessionIds } from "./session-identifiers";
import type { BugReporter } from "./use-bug-report-draft";

type Props = Readonly<{
  /** Only administrators report from here. */
  reporter: BugReporter | undefined;
  ids: SessionIds;
  servers: DeveloperServers | undefined;
  /** Where this computer has Messages. */
  messagesInbox?: LocalSetting<boolean>;
}>;

export function DeveloperSettings({ reporter, ids, servers, messagesInbox }: Props) {
  return (
    <>
      <PageHeader>{rendererCopy["settings.developer.title"]}</PageHeader>
      {reporter && <BugReportForm reporter={reporter} threadId={ids.thread?.id} />}
      <SessionIdentifiers ids={ids} />
      {messagesInbox && <MessagesInboxExperiment flag={messagesInbox} />}
      {servers && <DeveloperServerSettings servers={servers} />}
    </>
  );
}
