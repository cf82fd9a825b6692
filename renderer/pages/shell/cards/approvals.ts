import type { ApprovalCardHost } from "@/renderer/cards/approval/approval-card";
import type { CardHost } from "./build-workspace-pane-services";
import { checkoutArt } from "./checkout-art";

export function approvalsOf({ session }: CardHost): ApprovalCardHost {
  const conversation = (threadId: string) => session.chat.conversation(threadId);
  return {
    approve: (threadId, toolUseId, payload) => conversation(threadId).approveAction(toolUseId, payload),
    saveEmail: (threadId, toolUseId, email) => conversation(threadId).saveActionEmail(toolUseId, email),
    checkoutArt,
  };
}
