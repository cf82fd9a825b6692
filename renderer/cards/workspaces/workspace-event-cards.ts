import type { ReactNode } from "react";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { readWorkspaceEvent, type WorkspaceEvent } from "./workspace-event";

export type WorkspaceEventHost = Readonly<{
  useWorkspace(workspaceId: string): Readonly<{
    /** Absent where the viewer is neither in it nor invited. */
    workspace: Workspace | undefined;
    loading: boolean;
    failed: boolean;
    /** Opens the workspace's page, where an invitation is accepted. */
    review(): void;
    reload(): void;
  }>;
  /** What the assistant may use of a new member, to look at. */
  defaults(workspace: Workspace): ReactNode;
  /** `permissionsVersion` is that of the defaults which the person saw. */
  answer(event: WorkspaceEvent, accept: boolean, permissionsVersion?: string): Promise<void>;
}>;

export function workspaceEventCards(host: WorkspaceEventHost): ToolCardEntry {
  return {
    toolNames: ["workspace_invitation", "workspace_join_request"],
    showsContent: ({ result }) => readWorkspaceEvent(result?.content) !== undefined,
    Card: cardOnDemand(() => import("./workspace-event-card"), "WorkspaceEventCard", { host }),
  };
}
