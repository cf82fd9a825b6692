import { type ReactNode, useCallback, useMemo, useState } from "react";
import {
  PhoneCallCardOnDemand,
  PhoneCallSheetOnDemand,
} from "@/renderer/cards/phone-calls/phone-calls-on-demand";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import { findMessage } from "@/renderer/pages/conversation/shown-messages";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { PhoneCallCardContext, type PhoneCallCards } from "@/renderer/transcript/notices/phone-call-cards";

type Props = Readonly<{
  conversation: Conversation;
  access: ConversationAccess;
  /** False when nothing was sent. */
  answer(text: string): Promise<boolean>;
  children: ReactNode;
}>;

/** Gives the chat the cards of the assistant's phone calls, and shows the one that was opened. */
export function PhoneCalls({ conversation, access, answer, children }: Props) {
  const [openedId, setOpenedId] = useState<string>();
  const [isOpen, setOpen] = useState(false);
  const call = useStorePart(conversation, () =>
    openedId === undefined ? undefined : findMessage(conversation, openedId)?.phoneCall,
  );
  // The message can be missing for a moment, as while the chat is read again.
  const shown = useLastDefined(call);

  const open = useCallback((messageId: string) => {
    setOpenedId(messageId);
    setOpen(true);
  }, []);
  // Where others take part, the call isn't the viewer's alone to end.
  const canCancel = access.takesSends && !access.hasOthers;
  const cards = useMemo(
    (): PhoneCallCards => ({
      Card: PhoneCallCardOnDemand,
      open,
      cancel: canCancel ? conversation.cancelPhoneCall : undefined,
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
          onAnswer={access.takesSends && call ? answer : undefined}
        />
      )}
    </PhoneCallCardContext>
  );
}
