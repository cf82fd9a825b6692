/*
 * Turns the content of a tool result into a typed fill request, or into undefined when it doesn't
 * fit. The reader takes fill_request out of the content and runs it through one schema, which
 * nests those for the fields, their password rules and the card's metadata.
 */
import * as z from "zod/mini";
import { id, listOf, optionalPart, textOrEmpty, texts } from "@/renderer/chat/wire/fields";
import { isJsonObject, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { WALLET_CATEGORIES } from "@/renderer/vault/items/wallet-item";

const text = z.optional(z.string());
/**
 * Takes a whole number, null or nothing. The transform below turns null into undefined for both
 * lengths, so whoever reads them has a single form of absence to handle.
 */
const length = z.nullish(z.int());

const passwordRulesSchema = z.pipe(
  z.object({
    min_length: length,
    max_length: length,
    required: listOf("wallet_fill.required", z.enum(["lower", "upper", "digit", "symbol"])),
    allowed_symbols: z.nullish(z.string()),
  }),
  z.transform(({ min_length, max_length, ...rules }) => ({
    ...rules,
    min_length: min_length ?? undefined,
    max_length: max_length ?? undefined,
  })),
);

const requestSchema = wireRecord({
  handle: id,
  label: textOrEmpty,
  category: optionalPart("wallet_fill.category", z.enum(WALLET_CATEGORIES)),
  ownerId: textOrEmpty,
  site: text,
  iconHost: text,
  alternatives: texts,
  identity: listOf("wallet_fill.identity", z.object({ name: z.string(), value: z.string() })),
  cardMetadata: optionalPart(
    "wallet_fill.card_metadata",
    wireRecord({ issuerName: text, countryCode: text, network: text }),
  ),
  fields: z.array(
    wireRecord({
      name: id,
      type: z.string(),
      secured: z.boolean(),
      status: z.enum(["set", "unset"]),
      prefill: text,
      password_rules: optionalPart("wallet_fill.password_rules", passwordRulesSchema),
    }),
  ),
});

/** Nothing when a tool's result holds no request for values. */
export function readFillRequest(content: unknown): WalletFillRequest | undefined {
  // safeParse doesn't throw. Its data is undefined on failure, so a malformed request looks the
  // same to the caller as a missing one.
  return isJsonObject(content) ? requestSchema.safeParse(content.fill_request).data : undefined;
}
