import * as z from "zod/mini";
import {
  link,
  optionalLink,
  optionalWords,
  picture,
  readableOf,
  recordsIn,
} from "@/renderer/cards/kit/lenient-fields";
import { id, onlyWord, time } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";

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

export const readImages = recordsIn("images", imageResultSchema);
export const readItems = recordsIn("items", itemResultSchema);
