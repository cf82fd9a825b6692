/*
 * Chooses the card for an action by its type: purchases and message actions have their own, and
 * whatever remains goes to the e-mail review, which alone is given the edits.
 */
import { MESSAGE_ACTIONS, MessagesSendCard } from "@/renderer/cards/messages/messages-send-card";
import { PurchaseCard, type PurchaseHost } from "@/renderer/cards/purchases/purchase-card";
import { isJsonObject } from "@/renderer/chat/wire/fields";
import type { ToolCardProps, ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import type { EmailEditStore } from "./email-edits";
import { type EmailHost, EmailReviewCard } from "./email-review-card";

export type ActionApprovalHost = EmailHost & PurchaseHost;

type Props = ToolCardProps & Readonly<{ host: ActionApprovalHost; edits: EmailEditStore }>;

export function ActionApprovalCard({ edits, ...props }: Props) {
  const type = actionTypeOf(props.state.invocation);
  if (type === "purchase") return <PurchaseCard {...props} />;
  if (MESSAGE_ACTIONS.includes(type)) return <MessagesSendCard {...props} type={type} />;
  return <EmailReviewCard {...props} edits={edits} type={type} />;
}

/**
 * A type in the result wins over the one in the input. Where the result is missing or no JSON
 * object, the empty object stands in and the input decides.
 */
function actionTypeOf({ use, result }: ToolInvocation): string {
  const content = isJsonObject(result?.content) ? result.content : {};
  return String(content.type ?? use.input.type);
}
