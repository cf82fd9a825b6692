import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { BugReportForm } from "./bug-report-form";
import { DeveloperServerSettings } from "./developer-servers";
import { SessionIdentifiers, type SessionIds } from "./session-identifiers";
import type { BugReporter } from "./use-bug-report-draft";

type Props = Readonly<{
  /** Only administrators report from here. */
  reporter: BugReporter | undefined;
  ids: SessionIds;
  servers: DeveloperServers | undefined;
}>;

export function DeveloperSettings({ reporter, ids, servers }: Props) {
  return (
    <>
      <PageHeader>{rendererCopy["settings.developer.title"]}</PageHeader>
      {reporter && <BugReportForm reporter={reporter} threadId={ids.thread?.id} />}
      <SessionIdentifiers ids={ids} />
      {servers && <DeveloperServerSettings servers={servers} />}
    </>
  );
}
