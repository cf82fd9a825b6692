import { type ReactNode, useCallback, useMemo, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { isActiveCall } from "@/renderer/cards/phone-calls/phone-call-status";
import {
  PhoneCallCardOnDemand,
  PhoneCallSheetOnDemand,
} from "@/renderer/cards/phone-calls/phone-calls-on-demand";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import { findMessage } from "@/renderer/pages/conversation/shown-messages";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { PhoneCallCardContext, type PhoneCallCards } from "@/renderer/transcript/notices/phone-call-cards";
import { useAnsweredCard } from "@/renderer/transcript/tools/use-answer";

type Props = Readonly<{
  parts: Pick<ConversationParts, "session" | "conversation">;
  access: ConversationAccess;
  composer: Pick<ConversationComposer, "sendBeside">;
  children: ReactNode;
}>;

const log = createLogger("phone-calls");

/** Gives the chat the cards of the assistant's phone calls, and shows the one that was opened. */
export function PhoneCalls({ parts, access, composer, children }: Props) {
  const { session, conversation } = parts;
  const [opened, setOpened] = useState<Readonly<{ messageId: string; call: PhoneCallRecord }>>();
  const [isOpen, setOpen] = useState(false);
  const call = useStorePart(
    conversation,
    ({ messages }) =>
      opened &&
      // Beside an old stretch of the chat, the replies show also what has come since.
      (messages.findLast(({ id }) => id === opened.messageId) ?? findMessage(conversation, opened.messageId))
        ?.phoneCall,
  );
  // The message can be missing for a moment, as while the chat is read again, or be only among the replies beside it.
  const latest = useLastDefined(call);
  const shown = latest?.id === opened?.call.id ? latest : opened?.call;

  const messageId = opened?.messageId ?? "";
  const questionId = call?.question?.id;
  const isAnswered = useAnsweredCard(session.account.profileId, {
    messageId,
    cardIds: questionId === undefined ? [] : [questionId],
  });

  async function answer(text: string, cardId: string | undefined, shown: AbortSignal): Promise<boolean> {
    // Only a page that is up to date knows that they still wait for it.
    if (session.chat.connection.getSnapshot() !== "live") return false;
    const clientId = crypto.randomUUID();
    // Without its question it could be told to whoever waits on the phone by the time that it arrives.
    const replyTo = { messageId, cardId, kind: "card", preview: call?.title ?? "" } as const;
    return (await composer.sendBeside({ clientId, text, replyTo })) && isTaken(conversation, clientId, shown);
  }

  const open = useCallback((messageId: string, call: PhoneCallRecord) => {
    setOpened({ messageId, call });
    setOpen(true);
  }, []);
  // Where others take part, the call isn't the viewer's alone to end.
  const canCancel = access.takesSends && !access.hasOthers;
  const cards = useMemo(
    (): PhoneCallCards => ({
      Card: PhoneCallCardOnDemand,
      open,
      cancel: canCancel ? (...ids) => cancelCall(conversation, ...ids) : undefined,
    }),
    [open, canCancel, conversation],
  );

  return (
    <PhoneCallCardContext value={cards}>
      {children}
      {shown && (
        <PhoneCallSheetOnDemand
          call={shown}
          open={isOpen}
          onOpenChange={setOpen}
          onAnswer={access.takesSends && call && !isAnswered ? answer : undefined}
        />
      )}
    </PhoneCallCardContext>
  );
}

/** Rejects when the call goes on. One that has ended meanwhile is refused, too. */
async function cancelCall(conversation: Conversation, callId: string, messageId: string): Promise<void> {
  try {
    await conversation.cancelPhoneCall(callId, messageId);
  } catch (error) {
    const call = (await conversation.getMessage(messageId))?.phoneCall;
    if (!call || isActiveCall(call)) throw error;
  }
}

/** An answer that the service refuses is taken back, for the form to show again. Any other may have been said already. */
async function isTaken(conversation: Conversation, clientId: string, signal: AbortSignal): Promise<boolean> {
  const find = ({ sends }: ConversationSnapshot) => {
    const { deliveryState } = sends.find((each) => each.clientId === clientId && !each.isHidden) ?? {};
    return deliveryState === "sending" ? undefined : deliveryState !== "failed";
  };
  try {
    if (await waitForSnapshot(conversation, find, signal)) return true;
    await conversation.discard(clientId);
    return false;
  } catch (error) {
    // Whatever becomes of it now shows in the chat.
    if (!signal.aborted) log.warning("Could not take back an answer to a phone call", { error });
    return true;
  }
}
