import type { ReactNode } from "react";
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { ApprovalCardFrame } from "@/renderer/cards/approval/approval-card-frame";
import { sendPhaseOf } from "@/renderer/cards/approval/send-phase-of";
import { type ApprovalHost, useActionApproval } from "@/renderer/cards/approval/use-action-approval";
import { CardMarkRow } from "@/renderer/cards/kit/card-mark-row";
import { SendActionButton } from "@/renderer/cards/kit/send-action-button";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { ToolCardBody } from "@/renderer/cards/kit/tool-card-text";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ChatIcon, ClockIcon } from "@/renderer/design/foundation/icons/icons";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { isToolRunning } from "@/renderer/transcript/tools/tool-invocations";
import { readMessageRequest, recipientsOf } from "./message-request";

const SYSTEM_MESSAGES = "send_imessage";

/** The action types that this card is for. */
export const MESSAGE_ACTIONS: readonly string[] = [SYSTEM_MESSAGES, "send_message"];

const MARKS = new Map<string, ReactNode>([
  ["Messages", <AppArtwork key="" artwork="messages" size={16} />],
  ["WhatsApp", <BrandLogo key="" brand="whatsapp" size={16} />],
  ["Telegram", <BrandLogo key="" brand="telegram" size={16} />],
  ["Slack", <BrandLogo key="" brand="slack" size={16} />],
  ["Discord", <BrandLogo key="" brand="discord" size={16} />],
]);

type Props = ToolCardProps & Readonly<{ host: ApprovalHost; type: string }>;

/** A text message to somebody outside the app, which its owner sends with one press. */
export function MessagesSendCard({ type, ...props }: Props) {
  const { state, context } = props;
  const { messageId, use } = state.invocation;
  const { request, approve, busy, canApprove, awaited, notice, status } = useActionApproval(props, {
    read: readMessageRequest,
    termsOf: ({ message: { text, chat } }) => [chat.title, text, chat.service, ...recipientsOf(chat).each],
    isText: true,
    hasSheet: false,
    failed: rendererCopy["chat.tool.messages.send_failed"],
  });
  const { reply } = context;
  const phase = sendPhaseOf(status, busy);
  const isWorking = isToolRunning(state.invocation);
  const isSystems = type === SYSTEM_MESSAGES;
  const service = isSystems ? "Messages" : (request?.message.chat.service ?? "");
  const recipients = request && recipientsOf(request.message.chat);
  const preview = [recipients?.short, request?.message.text].filter(Boolean).join(" · ");

  return (
    <ApprovalCardFrame
      label={rendererCopy["chat.tool.messages.label"]}
      isWorking={isWorking}
      title={
        recipients ? (
          <Tooltip
            label={recipients.full}
            disabled={!recipients.full || recipients.full === recipients.short}
          >
            <span dir="auto">{recipients.short}</span>
          </Tooltip>
        ) : (
          rendererCopy[isWorking ? "chat.tool.messages.writing" : "chat.tool.messages.unavailable"]
        )
      }
    >
      {request && <ToolCardBody>{request.message.text}</ToolCardBody>}
      {notice}
      {request && (
        <CardMarkRow
          mark={MARKS.get(service) ?? <ChatIcon size={16} />}
          label={isSystems ? rendererCopy["messages_inbox.title"] : service}
        >
          {awaited && <StatusPill icon={<ClockIcon size={12} />}>{awaited}</StatusPill>}
          {(canApprove || phase !== "send") && (
            <>
              {reply && phase === "send" && (
                <Button
                  size="small"
                  variant="secondary"
                  // As a reply, since several messages may wait in the chat.
                  onClick={() =>
                    reply(
                      { messageId, cardId: use.id, preview },
                      rendererCopy["chat.tool.messages.edit_prompt"].trim(),
                    )
                  }
                >
                  {rendererCopy["common.action.edit"]}
                </Button>
              )}
              <SendActionButton
                phase={phase}
                onSend={() => void approve()}
                labels={{ sent: rendererCopy["chat.message.receipt.sent"] }}
              />
            </>
          )}
        </CardMarkRow>
      )}
    </ApprovalCardFrame>
  );
}
