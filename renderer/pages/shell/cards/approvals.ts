/*
 * Passes what a person does on an approval card to the conversation of that card's thread, which
 * is looked up anew for each action.
 */
import type { ApprovalCardHost } from "@/renderer/cards/approval/approval-card";
import type { CardHost } from "./build-workspace-pane-services";
import { checkoutArt } from "./checkout-art";

export function approvalsOf({ session }: CardHost): ApprovalCardHost {
  const conversation = (threadId: string) => session.chat.conversation(threadId);
  return {
    approve: (threadId, ...approval) => conversation(threadId).approveAction(...approval),
    saveEmail: (threadId, ...edit) => conversation(threadId).saveActionEmail(...edit),
    checkoutArt,
  };
}
