/*
 * Lists the ids of the current session as rows to copy, and below them the block with the log
 * files where the host can read them. It holds no state; what appears depends on which of the
 * optional props are given.
 */
import { CopyValueRow } from "@/renderer/design/composites/fields/copy-value-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Text } from "@/renderer/design/foundation/typography/text";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { DiagnosticLogsBlock } from "./diagnostic-logs";

export type SessionIds = Readonly<{
  userId: string;
  /** The open chat, with the apps in it. */
  thread?: Readonly<{ id: string; appIds: readonly string[] }>;
}>;

type Props = Readonly<{ ids: SessionIds; readLogs?: HostSystem["readDiagnosticLogs"] }>;

/** What whoever looks into a problem asks for. */
export function SessionIdentifiers({ ids: { userId, thread }, readLogs }: Props) {
  // Without an open chat the thread and app rows are left out and a line of text says so. App ids
  // serve as React keys, so they have to be unique within a thread.
  return (
    <>
      <OptionGroup title={rendererCopy["dev.session.title"]}>
        <CopyValueRow title={rendererCopy["dev.session.user_id"]} value={userId} />
        {thread && <CopyValueRow title={rendererCopy["dev.session.thread_id"]} value={thread.id} />}
        {thread?.appIds.map((appId) => (
          <CopyValueRow key={appId} title={rendererCopy["dev.session.app_id"]} value={appId} />
        ))}
      </OptionGroup>
      {!thread && <Text tone="tertiary">{rendererCopy["dev.session.no_thread"]}</Text>}
      {readLogs && <DiagnosticLogsBlock read={readLogs} userId={userId} />}
    </>
  );
}
