import * as z from "zod/mini";
import { optionalLink, optionalWords, readableOf, recordsOf } from "@/renderer/cards/kit/lenient-fields";
import { id, mapped, onlyWord, time, wireRecord } from "@/renderer/chat/wire/fields";
import { orAbsent } from "@/renderer/platform/api/wire-schemas";
import { pictureAddress, webAddress } from "@/renderer/transcript/media/media-addresses";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

const link = z.pipe(mapped(z.string(), webAddress), z.string());
const picture = z.pipe(mapped(z.string(), pictureAddress), z.string());

const imageResultSchema = wireRecord({
  id,
  url: picture,
  /** Where the picture was taken from. */
  source: optionalLink,
  label: z.catch(z.string(), ""),
});

const itemResultSchema = wireRecord({
  id,
  title: id,
  images: readableOf("item.images", picture),
  price: optionalWords,
  seller: optionalWords,
  variant: optionalWords,
  description: optionalWords,
  delivery: optionalWords,
  /** Why the assistant suggests it. */
  reason: optionalWords,
  url: link,
  /** When the price was read. */
  checkedAt: orAbsent(time),
  /** Any other action asks the assistant to buy it. */
  action: onlyWord("compare"),
});

export type ImageResult = z.infer<typeof imageResultSchema>;
export type ItemResult = z.infer<typeof itemResultSchema>;

export function readImages({ result }: ToolInvocation): readonly ImageResult[] {
  return recordsOf(result?.content, "images", imageResultSchema);
}

export function readItems({ result }: ToolInvocation): readonly ItemResult[] {
  return recordsOf(result?.content, "items", itemResultSchema);
}
