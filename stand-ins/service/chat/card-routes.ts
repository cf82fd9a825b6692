import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, ThreadRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { messageOf, reviseMessage } from "./message-actions";
import { iso } from "./records";
import { openDirectThread } from "./thread-actions";

const email = z.looseObject({});

/** What people do on the cards in messages. A card is whatever a message holds: `service.chat.post` puts one there. */
export function addCardRoutes({ signedIn, inThread }: ChatRoutes, state: ChatState): void {
  inThread("POST /action-requests/:tool/approve", (request) =>
    decide(request, "approved", readFields(request, { email: z.optional(email) })),
  );
  inThread("POST /action-requests/:tool/email", (request) =>
    decide(request, undefined, readFields(request, { email })),
  );
  inThread("POST /action-requests/:tool/purchase/approval/options", (request) => {
    const { message } = actionOf(request);
    return {
      challenge: Buffer.from(message.id).toString("base64url"),
      rpId: "localhost",
      userVerification: "required",
    };
  });
  inThread("POST /action-requests/:tool/purchase/approve", (request) => {
    readFields(request, { credential: z.looseObject({ id: z.string() }) });
    return decide(request, "purchasing", {});
  });

  // A referral's id is that of the person who came.
  inThread("POST /messages/:message/referral-chat", ({ thread, account, parameters }) => {
    const message = messageOf(thread, parameters.message);
    const action =
      message.blocks.find(({ type }) => type === "referral_chat_action") ?? refuse(404, "referral_not_found");
    const friend = state.accounts.byId(String(action.referral_id));
    const opened = friend && openDirectThread(state, account, friend);
    Object.assign(action, { state: opened ? "created" : "unavailable", thread_id: opened?.id });
    return {
      message: reviseMessage(state, thread, message),
      thread: opened ? state.view(opened, account) : null,
    };
  });

  signedIn("POST api/v1/phone-calls/:call/cancel", ({ account, parameters }) => {
    for (const thread of state.threadsOf(account)) {
      const message = thread.messages.findLast(({ phone_call }) => phone_call?.id === parameters.call);
      if (!message?.phone_call) continue;
      message.phone_call.state = "cancelled";
      return reviseMessage(state, thread, message).phone_call;
    }
    return refuse(404, "phone_call_not_found");
  });

  /** Without an outcome only the edit is kept. The first decision stands. */
  function decide(request: ThreadRequest, outcome: string | undefined, edit: object) {
    const { message, result } = actionOf(request);
    if (!result.decision) {
      result.content = Object.assign({}, result.content, edit);
      result.decision = outcome && { outcome, user_id: request.account.id, at: iso(state.clock.now()) };
      reviseMessage(state, request.thread, message);
    }
    return { data: { status: decisionSchema.safeParse(result.decision).data?.outcome ?? "pending" } };
  }
}

const decisionSchema = z.object({ outcome: z.string() });

function actionOf({ thread, parameters }: ThreadRequest) {
  for (const message of thread.messages) {
    const result = message.blocks.find(
      (block) => block.type === "tool_result" && block.tool_use_id === parameters.tool,
    );
    if (result) return { message, result };
  }
  return refuse(404, "action_request_not_found");
}
