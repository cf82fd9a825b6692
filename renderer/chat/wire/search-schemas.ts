import * as z from "zod/mini";
import type { SearchPage } from "@/renderer/chat/model/search";
import type { SharedMediaPage } from "@/renderer/chat/model/shared-media";
import { lenientRecord, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { attachmentSchema, linkPreviewSchema } from "./attachment-schemas";
import { gifSchema } from "./block-schemas";
import {
  address,
  flag,
  id,
  listOf,
  mapped,
  optionalId,
  perBaseUrl,
  person,
  type Schema,
  time,
} from "./fields";
import { coverShape, titleAmongPeopleSchema } from "./thread-schemas";
import { withoutTableMarks } from "./without-table-marks";

const snippetSchema = mapped(
  listOf("search.snippet", lenientRecord({ text: z.string(), highlighted: flag })),
  (parts) => {
    const whole = parts.map(({ text }) => text).join("");
    return parts.map((part) => ({ ...part, text: withoutTableMarks(part.text, whole) }));
  },
);

export const searchPageSchema = perBaseUrl((baseUrl): Schema<SearchPage> => {
  const hit = lenientRecord({
    messageId: id,
    threadId: id,
    threadTitle: titleAmongPeopleSchema,
    ...coverShape(baseUrl),
    isArchived: flag,
    isAssistant: flag,
    author: z.optional(person(baseUrl)),
    createdAt: time,
    snippet: snippetSchema,
  });
  return lenientRecord(
    { hits: skipUnreadableEntries("search", hit), nextCursor: optionalId },
    { hits: ["items"] },
  );
});

export const sharedMediaPageSchema = perBaseUrl((baseUrl): Schema<SharedMediaPage> => {
  const item = lenientRecord({
    messageId: id,
    createdAt: time,
    attachments: listOf("shared_media.attachments", attachmentSchema(baseUrl)),
    gifs: listOf("shared_media.gifs", gifSchema),
    link: z.optional(
      lenientRecord({
        url: address(baseUrl),
        preview: z.optional(linkPreviewSchema(baseUrl)),
      }),
    ),
  });
  return lenientRecord({ items: skipUnreadableEntries("shared_media", item), nextCursor: optionalId });
});
