import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import { textOf } from "@/stand-ins/service/chat/records";
import type { CardNeeds, CardSide } from "./card-side";

/** How long the other side takes to answer. */
const PAUSE_MS = 1500;

/** While a call waits for an answer, the next words in its chat are that. */
export function addPhoneCallSide({ state }: CardNeeds): CardSide {
  return {
    replyTo(message, thread) {
      const holder = thread.messages.findLast(
        ({ phone_call }) => phone_call?.state === "live" && phone_call.question,
      );
      const call = holder?.phone_call;
      if (!holder || !call || message.reply_to) return undefined;

      const say = (speaker: string, text: string) => {
        call.lines = [...(call.lines as object[]), { id: state.newId(), attempt: 1, speaker, text }];
      };
      const goOn = (change: () => void) =>
        state.clock.after(PAUSE_MS, () => {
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
