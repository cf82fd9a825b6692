/*
 * Acts when an event's specimen is posted: it makes the workspace, brings invitation or join
 * request to its standing, and writes the real ids back into the result's content.
 */
import {
  addWorkspace,
  enter,
  inviteMember,
  tellMembers,
} from "@/stand-ins/service/workspaces/workspace-actions";
import type { CardNeeds, CardSide } from "./card-side";

/** Makes the workspace that an event tells of, as far as the event has come. */
export function addWorkspaceEventSide({ state }: CardNeeds): CardSide {
  return {
    onPost({ scene, use, result }) {
      const { standing } = use.input as { standing: "open" | "answered" | "gone" };
      const viewer = state.accounts.byId(scene.viewer.id);
      const other = state.accounts.byId(scene.other.id);
      // An event that is gone gets no workspace, so the ids in its content lead nowhere.
      if (!result || !viewer || !other || standing === "gone") return;
      const content = result.content as Record<string, string>;
      const isInvitation = content.kind === "invitation";
      // Whoever is not being asked owns the workspace: the other person when the viewer is
      // invited, the viewer when the other asks to join.
      const workspace = addWorkspace(state, isInvitation ? other : viewer, {
        name: content.name ?? "",
        asks_work_email: false,
      });
      if (isInvitation) {
        inviteMember(state, workspace, viewer);
        content.invitation_id = workspace.members.get(viewer.id)?.invitation_id ?? "";
        if (standing === "answered") enter(state, workspace, viewer);
      } else if (standing === "answered") enter(state, workspace, other);
      else workspace.join_requests.set(other.id, { id: content.request_id ?? "" });
      // Changes the posted content in place, so that the card names the workspace just made.
      // Members are told last, when the membership is settled.
      content.workspace_id = workspace.id;
      tellMembers(state, workspace);
    },
  };
}
