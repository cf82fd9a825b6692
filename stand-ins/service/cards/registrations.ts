/*
 * Plays the creation of an account that a person approves from a card. The message names a
 * provider and a tool call, whose result in the thread is marked as approved and working at once.
 * After a pause the connection is added, the card turns to connected and a new message says so.
 */
import * as z from "zod/mini";
import { postMessage, reviseMessage, textBlocks } from "@/stand-ins/service/chat/message-actions";
import { iso } from "@/stand-ins/service/chat/records";
import type { CardNeeds, CardSide } from "./card-side";
import { toolResultIn } from "./tool-result";

const CREATION_MS = 4000;

const registrationSchema = z.object({ provider: z.string(), tool_call_id: z.string() });

/** Creates the account at another service that a person has asked for on a card. */
export function addRegistrationSide({ state, connections }: CardNeeds): CardSide {
  return {
    replyTo(message, thread) {
      // An ordinary message fails the parse, which leaves data undefined instead of throwing, so
      // it falls through to the return below.
      const asked = z.safeParse(registrationSchema, message.connector_registration).data;
      const owner = state.accounts.byId(message.user_id ?? "");
      const offer = asked && toolResultIn(thread, asked.tool_call_id);
      if (!owner || !offer) return undefined;
      const { holder, result } = offer;

      const setStatus = (status: string) => {
        result.content = Object.assign({}, result.content, { registration: { status } });
        reviseMessage(state, thread, holder);
      };
      // Set before the first status, since the revision made there then carries the decision too.
      result.decision = { outcome: "approved", user_id: owner.id, at: iso(state.clock.now()) };
      setStatus("working");
      state.clock.after(CREATION_MS, () => {
        connections.add(connections.scopeOf(owner, thread.id), asked.provider, {
          handle: `${asked.provider}-vesk`,
          label: owner.display_name ?? owner.username,
          email: "",
          permissions: ["read"],
          status: "connected",
        });
        setStatus("connected");
        postMessage(state, thread, { blocks: textBlocks("Your account is ready, and I can use it now.") });
      });
      return [];
    },
  };
}
