/*
 * Finds the main assistant thread of the workspace in scope and shows its connectors, with the
 * accounts that the workspace shares inside. Until the scope has settled and the threads have
 * loaded, a spinner stands in. If there is still no thread after that, a notice offers a retry,
 * and the shared accounts stay within reach below it.
 */
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { WorkspaceSharedAccountList } from "@/renderer/pages/workspaces/sharing/workspace-shared-account-list";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { type ConnectorsProps, ThreadConnectors } from "./thread-connectors";

/** The connectors of the assistant in the scope that the window shows, and what its workspace shares. */
export function WorkspaceConnectorsPage(props: ConnectorsProps) {
  const { threads } = props.session.chat;
  const { workspace, workspaceId, isPersonal, enabled, settled } = useWorkspaceScope();
  const threadId = useStorePart(threads, (list) => findMainAgentThread(list.threads, workspaceId)?.id);
  // Any status but "loading" counts, so a list that arrived without a main thread leads to the
  // notice too.
  const hasFailed = useStorePart(threads, ({ status }) => status !== "loading");
  const shared = workspace && (
    <WorkspaceSharedAccountList key={workspace.id} session={props.session} workspace={workspace} />
  );

  // A known thread is shown whatever the list's status, so loading it again doesn't bring back the
  // spinner.
  if (settled && threadId) {
    return (
      <ThreadConnectors
        key={threadId}
        {...props}
        threadId={threadId}
        inventoryThreadId={enabled ? threadId : undefined}
        personal={isPersonal}
        intro={workspace && rendererCopy["workspace.onboarding.tools.stay"]({ name: workspace.name })}
      >
        {shared}
      </ThreadConnectors>
    );
  }
  if (!settled || !hasFailed) return <Spinner label={rendererCopy["common.status.checking"]} />;
  return (
    <>
      <Notice action={{ label: rendererCopy["common.action.retry"], onClick: threads.refreshQuietly }}>
        {rendererCopy["workspace.main.load_failed"]}
      </Notice>
      {shared}
    </>
  );
}
