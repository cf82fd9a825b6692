// What the readers of the cards are made of. A field that doesn't read costs itself, and not its card.
import * as z from "zod/mini";
import { listOf, mapped, type Schema } from "@/renderer/chat/wire/fields";
import { isJsonObject, orAbsent } from "@/renderer/platform/api/wire-schemas";
import { pictureAddress, webAddress } from "@/renderer/transcript/media/media-addresses";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

/** Without the entries that don't read, and empty when it is no list. */
export function readableOf<Output>(part: string, entry: Schema<Output>) {
  return z.catch(listOf(part, entry), () => []);
}

/** Reads what a tool's result lists under a name. Each id counts once, since cards tell their items apart by it. */
export function recordsIn<Item extends { id: string }>(field: string, schema: Schema<Item>) {
  const list = readableOf(field, schema);
  return ({ result }: ToolInvocation): readonly Item[] => {
    const records = isJsonObject(result?.content) ? z.parse(list, result.content[field]) : [];
    const known = new Set<string>();
    return records.filter(({ id }) => !known.has(id) && known.add(id));
  };
}

export const optionalWords = orAbsent(mapped(z.string(), (text) => text.trim() || undefined));

/** Only the web's addresses, since they end up in links. */
export const link = z.pipe(mapped(z.string(), webAddress), z.string());
export const optionalLink = orAbsent(link);

export const picture = z.pipe(mapped(z.string(), pictureAddress), z.string());

/** The three letters of ISO 4217. */
export const currency = z.string().check(z.regex(/^[a-z]{3}$/i));
