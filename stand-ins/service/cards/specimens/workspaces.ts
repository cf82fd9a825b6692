/*
 * Builds invitations to a workspace and requests to join one, each while open, once answered and
 * when gone. The standing travels in the input, apart from the content that the card shows.
 */
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

/** `standing` is how far it has come at the service, which makes the workspace for it. */
export const workspaces: SpecimenFamily = ({ other, newId }) => {
  // For "open" and "answered", the event side in workspace-events writes the ids of the real
  // workspace and invitation over these.
  const invitation = (standing: "open" | "answered" | "gone"): ToolSpecimen => ({
    tool: "workspace_invitation",
    input: { standing },
    content: { kind: "invitation", workspace_id: newId(), name: "Quay Studio", invitation_id: newId() },
  });
  // The username is the first word of the name in lower case: "First Last" gives "first".
  const joinRequest = (standing: "open" | "answered" | "gone"): ToolSpecimen => ({
    tool: "workspace_join_request",
    input: { standing },
    content: {
      kind: "join_request",
      workspace_id: newId(),
      name: "Quay Studio",
      user_id: other.id,
      username: other.name.split(" ")[0]?.toLowerCase(),
      request_id: newId(),
    },
  });
  return {
    invitation: invitation("open"),
    "invitation accepted": invitation("answered"),
    "invitation closed": invitation("gone"),
    request: joinRequest("open"),
    "request approved": joinRequest("answered"),
    "request closed": joinRequest("gone"),
  };
};
