/*
 * Draws the workspace page and gives it a function that makes the connectors of a thread from its
 * id, with the session and the host's sharing taken from the account route's context.
 */
import { useRouteContext } from "@tanstack/react-router";
import { ThreadConnectors } from "@/renderer/pages/connectors/thread-connectors";
import { WorkspacePage } from "@/renderer/pages/workspaces/page/workspace-page";

export function WorkspaceEntryPage() {
  const { session, host } = useRouteContext({ from: "/_account" });
  return (
    <WorkspacePage
      renderConnections={(threadId) => (
        <ThreadConnectors
          session={session}
          sharing={host.sharing}
          threadId={threadId}
          inventoryThreadId={threadId}
          personal={false}
          untitled
        />
      )}
    />
  );
}
