import type { EmailEditStore } from "@/renderer/cards/email/email-edits";
import { type EmailHost, EmailReviewCard } from "@/renderer/cards/email/email-review-card";
import { MESSAGE_ACTIONS, MessagesSendCard } from "@/renderer/cards/messages/messages-send-card";
import { PurchaseCard, type PurchaseHost } from "@/renderer/cards/purchases/purchase-card";
import { isJsonObject } from "@/renderer/platform/api/wire-schemas";
import type { ToolCardProps, ToolInvocation } from "@/renderer/transcript/tools/tool-card";

export type ApprovalCardHost = EmailHost & PurchaseHost;

type Props = ToolCardProps & Readonly<{ host: ApprovalCardHost; edits: EmailEditStore }>;

export function ApprovalCard({ edits, ...props }: Props) {
  const type = actionTypeOf(props.state.invocation);
  if (type === "purchase") return <PurchaseCard {...props} />;
  if (MESSAGE_ACTIONS.includes(type)) return <MessagesSendCard {...props} type={type} />;
  return <EmailReviewCard {...props} edits={edits} type={type} />;
}

function actionTypeOf({ use, result }: ToolInvocation): string {
  const content = isJsonObject(result?.content) ? result.content : {};
  return String(content.type ?? use.input.type);
}
