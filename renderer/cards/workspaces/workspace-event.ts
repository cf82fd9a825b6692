/*
 * Reads workspace events out of a tool's untyped result and works out where they stand. The event
 * only says what was asked; the current workspace says whether it is still open, so both are
 * needed for a state.
 */
import * as z from "zod/mini";
import { id } from "@/renderer/chat/wire/fields";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

/** The viewer was invited to a workspace, or somebody asks to join one. */
export type WorkspaceEvent = Readonly<z.output<typeof eventSchema>>;
export type WorkspaceJoinRequestEvent = Extract<WorkspaceEvent, { kind: "join_request" }>;

/**
 * The kind decides which ids are required, and the types above are derived from here.
 */
const eventSchema = z.discriminatedUnion("kind", [
  z.object({ kind: z.literal("invitation"), workspace_id: id, name: z.string(), invitation_id: id }),
  z.object({
    kind: z.literal("join_request"),
    workspace_id: id,
    name: z.string(),
    user_id: id,
    username: z.string(),
    request_id: id,
  }),
]);

export function readWorkspaceEvent(content: unknown): WorkspaceEvent | undefined {
  // A failed parse has no data, so malformed content gives undefined and doesn't throw.
  return z.safeParse(eventSchema, content).data;
}

/** Whether the event still waits for an answer, and else what became of it. */
export function workspaceEventState(event: WorkspaceEvent, workspace: Workspace | undefined) {
  const closed = rendererCopy["workspace.event.closed"];
  // The ids must match too: an event for "latest" is closed once the workspace holds the
  // invitation "newer".
  if (event.kind === "invitation") {
    return {
      pending: workspace?.status === "invited" && workspace.invitationId === event.invitation_id,
      status: workspace?.status === "active" ? rendererCopy["workspace.event.joined"] : closed,
    };
  }
  const { user_id, request_id } = event;
  // The same person may have asked again, so the request's id has to match as well as the user's.
  const isAsking = workspace?.joinRequests.some(
    ({ id, requestId }) => id === user_id && requestId === request_id,
  );
  const isMember = workspace?.members.some(({ id, status }) => id === user_id && status === "active");
  // Comparing with true turns the undefined of a missing workspace into false. The status is
  // filled in even while pending, and matters only afterwards.
  return {
    pending: workspace?.isAdmin === true && isAsking === true,
    status: isMember ? rendererCopy["workspace.event.approved"] : closed,
  };
}
