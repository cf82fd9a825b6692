/*
 * Lets the assistant ask a person for vault values and react when they report back. A wish in a
 * message, or a posted specimen, becomes a request that names a vault item by its handle. A later
 * message with a receipt is matched to that request by its tool call, and the vault itself decides
 * whether the values are there.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { CardNeeds, CardSide } from "@/stand-ins/service/cards/card-side";
import {
  askToFill,
  FILL_REQUESTS,
  type FillRequestName,
} from "@/stand-ins/service/cards/specimens/wallet-fill";
import { toolResultIn } from "@/stand-ins/service/cards/tool-result";
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import { iso, textOf } from "@/stand-ins/service/chat/records";

/**
 * The first match wins, in any letter case: "Please sign me up" gives "sign-up".
 */
const WISHES: readonly (readonly [RegExp, FillRequestName])[] = [
  [/\blog in for me\b/i, "log-in"],
  [/\bsign me up\b/i, "sign-up"],
  [/\bpay with my card\b/i, "card"],
];

const receiptSchema = z.object({ kind: z.string(), tool_call_id: z.string() });
const inputSchema = z.object({ request: z.enum(Object.keys(FILL_REQUESTS) as FillRequestName[]) });
const requestSchema = z.object({
  fill_request: z.object({
    handle: z.string(),
    owner_id: z.string(),
    fields: z.array(z.object({ name: z.string() })),
  }),
});

/** Asks for what a vault lacks, and goes on once its owner has said that it is there. */
export function addFillRequestSide({ state, vault }: CardNeeds): CardSide {
  return {
    onPost({ use, result }) {
      // The specimen's request is rebuilt around an item in the owner's real vault, so that its
      // handle leads somewhere.
      const name = z.parse(inputSchema, use.input).request;
      const owner = state.accounts.byId(z.parse(requestSchema, result?.content).fill_request.owner_id);
      if (owner && result) result.content = askToFill(name, handleOf(name, owner), owner.id).content;
    },
    replyTo(message, thread) {
      const author = state.accounts.byId(message.user_id ?? "");
      const wish = WISHES.find(([words]) => words.test(textOf(message)))?.[1];
      if (author && wish) return ask(wish, author);

      const receipt = z.safeParse(receiptSchema, message.wallet_fill).data;
      const asked = receipt && toolResultIn(thread, receipt.tool_call_id);
      const request = z.safeParse(requestSchema, asked?.result.content).data?.fill_request;
      // A receipt counts when its tool result is in this thread and the request in it was put to
      // the author. Somebody else's receipt gets no reply from here.
      if (!asked || !author || request?.owner_id !== author.id) return undefined;

      const item = vault.itemsOf(author).find(({ handle }) => handle === request.handle);
      const isReset = receipt.kind === "reset_requested";
      // A missing item, a missing field and an empty value all count as lacking. What the receipt
      // claims to have filled is not consulted.
      const lacks = request.fields.some(
        ({ name }) => !item?.fields.find((field) => field.name === name)?.value,
      );
      if (!isReset && lacks) return ["I can’t find all of it in your vault yet."];
      const outcome = isReset ? "reset_requested" : "saved";
      // Written before the message is revised. The reply for lacking values returns earlier and
      // leaves no decision, so the same receipt can be sent again after filling.
      asked.result.decision = { outcome, user_id: author.id, at: iso(state.clock.now()) };
      reviseMessage(state, thread, asked.holder);
      return [
        isReset ? "I’ve asked for a new password there." : "Thank you. I have what I need, and I’m going on.",
      ];
    },
  };

  function ask(name: FillRequestName, owner: Account): ReplyPart[] {
    const { tool, ...use } = askToFill(name, handleOf(name, owner), owner.id);
    return [{ ...use, name: tool, kind: "generic", summary: "Asked you" }];
  }

  /** The vault has an item for it, with what the assistant knows already. */
  function handleOf(name: FillRequestName, owner: Account): string {
    const { label, category, site, identity, fields } = FILL_REQUESTS[name];
    const prefilled = fields.flatMap((field) => ("prefill" in field ? [[field.name, field.prefill]] : []));
    const values = {
      site: new URL(site).hostname,
      ...Object.fromEntries([...identity.map((each) => [each.name, each.value]), ...prefilled]),
    };
    // Found by label, so asking twice reuses one item and leaves its values alone. Once the owner
    // renames it, the next request adds another.
    const known = vault.itemsOf(owner).find((item) => item.label === label);
    return (known ?? vault.add(owner, label, category, values)).handle;
  }
}
