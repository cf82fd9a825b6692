/*
 * Lets people act on two kinds of card: one opens a direct chat with a referred person, the other
 * cancels a phone call. Both change the card inside the stored message, then pass that message to
 * reviseMessage and answer with what it returns.
 */
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { messageOf, reviseMessage } from "./message-actions";
import { openDirectThread } from "./thread-actions";

/** What people do on the cards in messages. A card is whatever a message holds: `service.chat.post` puts one there. */
export function addCardRoutes({ signedIn, inThread }: ChatRoutes, state: ChatState): void {
  // A referral's id is that of the person who came.
  inThread("POST /messages/:message/referral-chat", ({ thread, account, parameters }) => {
    const message = messageOf(thread, parameters.message);
    const action =
      message.blocks.find(({ type }) => type === "referral_chat_action") ?? refuse(404, "referral_not_found");
    const friend = state.accounts.byId(String(action.referral_id));
    // Without an account of that id there is nothing to open. That is no error: the card turns
    // "unavailable" and the answer's thread is null.
    const opened = friend && openDirectThread(state, account, friend);
    Object.assign(action, { state: opened ? "created" : "unavailable", thread_id: opened?.id });
    return {
      message: reviseMessage(state, thread, message),
      thread: opened ? state.view(opened, account) : null,
    };
  });

  signedIn("POST api/v1/phone-calls/:call/cancel", ({ account, parameters }) => {
    // The path names no chat, so the call is looked for in the chats of whoever asks. A call in
    // somebody else's chat gives the same 404 as an unknown id.
    for (const thread of state.threadsOf(account)) {
      const message = thread.messages.findLast(({ phone_call }) => phone_call?.id === parameters.call);
      if (!message?.phone_call) continue;
      message.phone_call.state = "cancelled";
      return reviseMessage(state, thread, message).phone_call;
    }
    return refuse(404, "phone_call_not_found");
  });
}
