/*
 * Plays the business on a live phone call once a person answers the question waiting on its card.
 * The answer joins the call's lines at once, and two timed steps then add the business's reply and
 * end the call. All of them change the one call object inside the message, which is revised after
 * each change.
 */
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import { findMessage, textOf } from "@/stand-ins/service/chat/records";
import type { CardNeeds, CardSide } from "./card-side";

/** How long the other side takes to answer. */
const PAUSE_MS = 1500;

/** Only what answers the very question that waits is said on the phone. */
export function addPhoneCallSide({ state }: CardNeeds): CardSide {
  return {
    replyTo(message, thread) {
      const { message_id = "", card_id } = message.reply_to ?? {};
      const holder = findMessage(thread, message_id);
      const call = holder?.phone_call;
      const question = call?.question as { id: string } | undefined;
      if (!holder || !call || call.state !== "live" || !question || question.id !== card_id) return undefined;

      const say = (speaker: string, text: string) => {
        call.lines = [...(call.lines as object[]), { id: state.newId(), attempt: 1, speaker, text }];
      };
      const goOn = (change: () => void) =>
        state.clock.after(PAUSE_MS, () => {
          // The call may be cancelled during the pause. The next step is only scheduled from
          // within a change, so stopping here drops the rest too.
          if (call.state === "cancelled") return;
          change();
          reviseMessage(state, thread, holder);
        });

      call.question = undefined;
      say("vesk", textOf(message));
      reviseMessage(state, thread, holder);
      goOn(() => {
        say("business", "Very good, I’ll write that down. Until then.");
        call.state = "wrapping_up";
        goOn(() => Object.assign(call, { state: "ended", outcome: "They wrote it down" }));
      });
      return [];
    },
  };
}
