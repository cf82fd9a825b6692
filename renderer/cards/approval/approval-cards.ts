import { createEmailEditStore } from "@/renderer/cards/email/email-edits";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import type { ApprovalCardHost } from "./approval-card";

/** What the assistant has prepared and does only on its owner's word: an e-mail, a message, a purchase. */
export function approvalCards(
  host: ApprovalCardHost,
  unfinished: Parameters<typeof createEmailEditStore>[0],
): ToolCardEntry {
  return {
    toolNames: ["send_email", "send_message", "make_purchase"],
    // They show from the start how the assistant prepares it, and also that it couldn't.
    showsContent: () => true,
    showsProgress: true,
    Card: cardOnDemand(() => import("./approval-card"), "ApprovalCard", {
      host,
      edits: createEmailEditStore(unfinished),
    }),
  };
}
