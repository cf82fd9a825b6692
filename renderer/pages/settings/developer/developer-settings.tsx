import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { useStore } from "@/renderer/platform/state/use-store";
import { BugReportForm } from "./bug-report-form";
import { DeveloperServerSettings } from "./developer-servers";
import { SessionIdentifiers, type SessionIds } from "./session-identifiers";
import type { BugReporter } from "./use-bug-report-draft";

type Props = Readonly<{
  /** Only administrators report from here. */
  reporter: BugReporter | undefined;
  ids: SessionIds;
  servers: DeveloperServers | undefined;
  /** Absent for accounts without an inbox of the system's Messages. */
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

function MessagesInboxExperiment({ flag }: Readonly<{ flag: LocalSetting<boolean> }>) {
  return (
    <OptionGroup title={rendererCopy["messages_inbox.experiments"]}>
      <SwitchRow
        title={rendererCopy["messages_inbox.flag.title"]}
        detail={rendererCopy["messages_inbox.flag.description"]}
        checked={useStore(flag)}
        onCheckedChange={flag.set}
      />
    </OptionGroup>
  );
}
