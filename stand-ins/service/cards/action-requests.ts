/*
 * Lets the owner of a card approve what it offers, edit its e-mail or buy with a passkey, and
 * offers it again once it has failed or expired. Each route finds the card's tool result through
 * openActionOf, and the decision is stored on that result, where decide also has the message
 * revised. Carrying out is a second decision, made by finishLater after a pause if the first one
 * is still in place. Routes answer with statusOf, so asking again reports the present state
 * instead of repeating the action.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { ThreadRequest } from "@/stand-ins/service/chat/chat-routes";
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import { type Block, iso, type MessageRecord, type ThreadRecord } from "@/stand-ins/service/chat/records";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { signedCredentialField } from "@/stand-ins/service/security/passkeys";
import type { CardNeeds, CardSide } from "./card-side";
import { quotedCard } from "./quoted-card";

const TOOLS = ["send_email", "send_message", "make_purchase"];

/** What goes out right after it was approved. Anything else waits for a time of its own. */
const AT_ONCE = ["send_email", "send_message", "send_imessage"];
/**
 * How long an approval can still be overtaken by an edit before it is carried out.
 */
const CARRY_OUT_MS = 2000;
const OFFER_MS = 10 * 60_000;

type Content = { type?: string; owner_id?: string; email?: object; permission?: Permission };
type Permission = Readonly<{ mode?: string; expires_at?: string }>;
type Decision = Readonly<{ outcome: string; user_id: string; at: string; purchase_state?: object }>;
type Action = Readonly<{ thread: ThreadRecord; message: MessageRecord; result: Block; content: Content }>;

const email = z.looseObject({});

/** Sends and buys what people approve. The first decision stands, unless an e-mail is edited before it has gone out. */
export function addActionRequests({ chatRoutes, state, passkeys }: CardNeeds): CardSide {
  const { inThread } = chatRoutes;

  inThread("POST /action-requests/:tool/approve", (request) => {
    const edit = readFields(request, { email: z.optional(email) });
    const action = openActionOf(request);
    // A second approval changes nothing, and the e-mail that came with it is dropped as well.
    if (!decisionOf(action)) {
      Object.assign(action.content, edit);
      decide(action, request.account, "approved");
      if (AT_ONCE.includes(action.content.type ?? "")) finishLater(action, request.account, "sent");
    }
    return statusOf(action);
  });

  inThread("POST /action-requests/:tool/email", (request) => {
    const edit = readFields(request, { email });
    const action = openActionOf(request);
    const outcome = decisionOf(action)?.outcome;
    // Editing works before a decision and while it is only approved. From “sent” on the edit is
    // ignored, and the answer shows that status.
    if (outcome === undefined || outcome === "approved") {
      Object.assign(action.content, edit);
      // The approval was for another e-mail.
      action.result.decision = undefined;
      // The card is pending again and needs a new approval. Clearing the decision also disarms the
      // waiting finishLater, which no longer finds the one it started from.
      reviseMessage(state, action.thread, action.message);
    }
    return statusOf(action);
  });

  inThread("POST /action-requests/:tool/purchase/approval/options", (request) => {
    openActionOf(request);
    return passkeys.requestOptions(purposeOf(request), request.account);
  });

  inThread("POST /action-requests/:tool/purchase/approve", async (request) => {
    const { credential } = readFields(request, { credential: signedCredentialField });
    const action = openActionOf(request);
    // Proving takes time, so whether there is a decision is looked up after it. Checked before the
    // wait, two requests at once could both go on to decide.
    await passkeys.prove(purposeOf(request), credential, request.account);
    if (!decisionOf(action)) {
      // A bounded permission is approved and left waiting, with no timer to complete it. Any other
      // mode goes to “purchasing” now and to “purchased” with a receipt two seconds later.
      if (action.content.permission?.mode === "bounded") {
        decide(action, request.account, "approved", { phase: "waiting" });
      } else {
        decide(action, request.account, "purchasing");
        const receipt = { confirmation: "Order 40118. A receipt is on its way to you." };
        finishLater(action, request.account, "purchased", { receipt });
      }
    }
    return statusOf(action);
  });

  return {
    replyTo(message, thread) {
      const card = quotedCard(message, thread, TOOLS);
      if (!card) return undefined;
      const { use, result } = card;
      const content = result.content as Content;
      const hasFailed = (result.decision as Decision | undefined)?.outcome === "failed";
      // A card that is still open, or was decided without failing, gets no reply here, so the same
      // thing isn't offered twice.
      if (!hasFailed && !isExpired(content)) return undefined;
      // Content without a permission stays without one. Otherwise the terms are kept and only the
      // expiry moves, to ten minutes from now.
      const permission = content.permission && {
        ...content.permission,
        expires_at: iso(state.clock.now() + OFFER_MS),
      };
      return [
        {
          name: String(use.name),
          kind: "action",
          label: String(use.label),
          loading_label: String(use.loading_label),
          input: use.input as object,
          summary: "Ready to review",
          content: { ...content, permission },
        },
        "Here it is again. Nothing happens before you say so.",
      ];
    },
  };

  function finishLater(action: Action, by: Account, outcome: string, purchaseState?: object): void {
    const decision = decisionOf(action);
    state.clock.after(CARRY_OUT_MS, () => {
      // Compares the decision objects themselves, not their outcomes. Approved at 0 s, edited at 1
      // s and approved again at 1.5 s, the timer due at 2 s finds another object and does nothing;
      // the one due at 3.5 s sends the edited e-mail.
      if (decisionOf(action) === decision) decide(action, by, outcome, purchaseState);
    });
  }

  function decide(action: Action, { id }: Account, outcome: string, purchase_state?: object): void {
    const decision: Decision = { outcome, user_id: id, at: iso(state.clock.now()), purchase_state };
    action.result.decision = decision;
    reviseMessage(state, action.thread, action.message);
  }

  /** Only its owner answers it, and only in time. */
  function openActionOf({ thread, account, parameters }: ThreadRequest): Action {
    for (const message of thread.messages) {
      const result = message.blocks.find(
        ({ type, tool_use_id }) => type === "tool_result" && tool_use_id === parameters.tool,
      );
      if (!result) continue;
      // A copy replaces the content on the result, so later changes through the action show on the
      // card, while whatever else holds the old object keeps it unchanged. Missing content becomes
      // an empty object.
      const content: Content = Object.assign({}, result.content);
      result.content = content;
      if (content.owner_id && content.owner_id !== account.id) refuse(403, "not_the_owner");
      // Expiry only matters before a decision. A decided card can still be asked for its status
      // after its time is over.
      if (!result.decision && isExpired(content)) refuse(409, "offer_expired");
      return { thread, message, result, content };
    }
    return refuse(404, "action_request_not_found");
  }

  function isExpired({ permission }: Content): boolean {
    // A text that isn't a date parses to NaN, and comparing NaN gives false, so such an offer
    // doesn't expire.
    return Date.parse(permission?.expires_at ?? "") < state.clock.now();
  }
}

function purposeOf({ account, parameters }: ThreadRequest): string {
  // Used for the passkey options and again for their proof. Both must give the same text, which
  // ties the proof to one card and one account.
  return `purchase ${parameters.tool} ${account.id}`;
}

function decisionOf({ result }: Action): Decision | undefined {
  return result.decision as Decision | undefined;
}

function statusOf(action: Action) {
  return { data: { status: decisionOf(action)?.outcome ?? "pending" } };
}
