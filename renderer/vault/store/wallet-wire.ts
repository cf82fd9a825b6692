/*
 * Schemas that check the wallet's replies before the client uses them. One item schema serves the
 * list and the replies to creating, importing, filling and renaming; card candidates, a revealed
 * value and passkey ids have their own. An unreadable item is skipped in the list, fails the whole
 * reply after a creation or import, and is dropped on its own after a fill or rename.
 */
import * as z from "zod/mini";
import { listOf, optionalPart } from "@/renderer/chat/wire/fields";
import {
  dropUnreadablePart,
  nullishAsUndefined,
  optionalText,
  skipUnreadableEntries,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
import { WALLET_CATEGORIES } from "@/renderer/vault/items/wallet-item";

export type CardLookupCandidate = z.output<typeof candidateSchema>;

const fieldSchema = z.object({
  name: z.string(),
  value: nullishAsUndefined(z.string()),
  type: z.string(),
  secured: z.boolean(),
  status: z.enum(["set", "unset"]),
  writer: z.enum(["user", "system"]),
  identity: z.boolean(),
});

const itemSchema = wireRecord({
  handle: z.string(),
  label: z.string(),
  kind: z.enum(["secure_item", "browseruse_profile", "provider_connection"]),
  category: optionalPart("wallet.category", z.enum(WALLET_CATEGORIES)),
  iconHost: optionalText,
  fields: listOf("wallet.fields", fieldSchema),
});

const candidateSchema = wireRecord({
  issuerName: optionalText,
  countryCode: optionalText,
  network: optionalText,
});

export const itemsSchema = z.object({ items: skipUnreadableEntries("wallet.items", itemSchema) });
export const createdItemSchema = z.object({ item: itemSchema });
export const importedItemSchema = z.object({ item: itemSchema, created: z.boolean() });
export const revealedSchema = z.object({ value: z.string() });
export const candidatesSchema = z.object({
  candidates: skipUnreadableEntries("wallet.candidates", candidateSchema),
});
/**
 * A plain array, unlike the lists above: one malformed entry fails the whole reply.
 */
export const passkeyIdsSchema = z.object({ passkeys: z.array(z.object({ id: z.string() })) });

/** The change has happened, whether or not its item can be read. */
const changedItem = dropUnreadablePart("wallet.changed_item", itemSchema);
export const filledSchema = z.object({ item: changedItem, confirmation_text: z.string() });
/**
 * A rename may also be answered with nothing at all, so undefined parses too.
 */
export const renamedSchema = z.optional(z.object({ item: changedItem }));
