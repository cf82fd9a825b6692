// Both read what comes and check what goes.

import * as z from "zod/mini";
import type { ConnectorRegistration, WalletFill } from "@/renderer/chat/model/receipts";
import { isJsonObject } from "@/renderer/platform/api/wire-schemas";
import { mapped, type Schema } from "./fields";

const WALLET_KINDS = new Map<string, WalletFill["kind"]>([
  ["fill", "fill"],
  ["delete", "delete"],
  ["deleted", "delete"],
  ["keep", "keep"],
  ["kept", "keep"],
  ["gmail_connect", "gmail_connect"],
  ["reset_requested", "reset_requested"],
]);

export const walletFillSchema: Schema<WalletFill> = z.pipe(
  z.transform(withoutEmptyFields),
  z.object({
    kind: z._default(
      mapped(z.string(), (word) => WALLET_KINDS.get(word) ?? "unknown"),
      "fill",
    ),
    label: textUpTo(120),
    fields: z._default(z.array(z.string().check(z.maxLength(64))).check(z.maxLength(32)), []),
    handle: z.optional(textUpTo(64)),
    tool_call_id: z.optional(textUpTo(200)),
    account: z.optional(textUpTo(320)),
    card_brand: z.optional(textUpTo(32)),
    card_issuer: z.optional(textUpTo(120)),
    card_country: z.optional(textUpTo(8)),
    card_funding: z.optional(textUpTo(32)),
    card_last4: z.optional(z.string().check(z.regex(/^\d{4}$/))),
  }),
);

export const connectorRegistrationSchema: Schema<ConnectorRegistration> = z.object({
  provider: z.string().check(z.regex(/^[a-z][a-z\d_]{0,63}$/)),
  tool_call_id: textUpTo(200),
});

function textUpTo(characters: number) {
  return z.string().check(z.minLength(1), z.maxLength(characters));
}

function withoutEmptyFields(wire: unknown): unknown {
  return isJsonObject(wire)
    ? Object.fromEntries(Object.entries(wire).filter(([, value]) => (value ?? "") !== ""))
    : wire;
}
