/*
 * Shows the assistant becoming quieter or livelier in a chat.
 */
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

export const proactivity: SpecimenFamily = ({ threadId }) => {
  // The new level comes before the previous one, and goes into the input while the previous one
  // goes into the content. Both are strings, so the compiler won't notice a swap.
  const change = (excitability: string, previous_excitability: string, reason: string): ToolSpecimen => ({
    tool: "update_activity_policy",
    input: { excitability, reason },
    content: { previous_excitability, thread_id: threadId },
  });
  return {
    quieter: change("low", "normal", "You asked me to speak up only when it matters."),
    livelier: change("high", "low", "The trip is close, and there’s a lot to remind you of."),
  };
};
