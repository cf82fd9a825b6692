/*
 * Builds the cards for chats that the assistant makes or offers, while running, after failing and
 * when done. Finished ones share a helper that gives the thread a new id; running and failed ones
 * have no content, as there is no thread to name yet.
 */
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

/** `standing` is how the viewer is to the thread, which the service makes for it. */
export const threads: SpecimenFamily = ({ viewer, other, newId }) => {
  // The title stands in the input and in the content alike, so both come from one argument.
  const made = (tool: string, title: string, standing: "member" | "invited" | "outside"): ToolSpecimen => ({
    tool,
    label: "Made a chat",
    loading_label: "Making a chat",
    input: { title, standing },
    content: { thread_id: newId(), title },
  });
  const running = (tool: string): ToolSpecimen => ({
    tool,
    phase: "running",
    label: "Make a chat",
    loading_label: "Making a chat",
  });
  // Starts from a made chat and adds the owner to its content. The content's type is unknown, so
  // it is taken out and cast before it can be spread.
  const offer = (owner_id: string): ToolSpecimen => {
    const { content, ...rest } = made("offer_thread_invitation", "Garden swap", "member");
    return { ...rest, content: { ...(content as object), owner_id } };
  };
  return {
    created: made("create_thread", "Packing for the ferry", "member"),
    creating: running("create_thread"),
    "not created": {
      tool: "create_thread",
      phase: "failed",
      label: "Made a chat",
      loading_label: "Making a chat",
    },
    joined: made("create_shared_thread", "Sunday walks", "member"),
    invited: made("create_shared_thread", "Who brings the tent?", "invited"),
    "invitation gone": made("create_shared_thread", "Last year’s trip", "outside"),
    "creating for several": running("create_shared_thread"),
    invite: offer(viewer.id),
    "invite by another": offer(other.id),
  };
};
