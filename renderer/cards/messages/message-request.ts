import * as z from "zod/mini";
import { optionalWords, readableOf } from "@/renderer/cards/kit/lenient-fields";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { listFormat } from "@/renderer/platform/localization/formats";

/** A text message that the assistant would like to send for somebody. */
export type MessageRequest = NonNullable<ReturnType<typeof readMessageRequest>>;

export function readMessageRequest(content: unknown) {
  return z.safeParse(requestSchema, content).data;
}

const requestSchema = wireRecord({
  owner_id: z.string(),
  message: wireRecord({
    text: z.string(),
    chat: wireRecord({
      /** Through which it goes, such as “WhatsApp”. */
      service: optionalWords,
      /** Of a group. */
      title: optionalWords,
      people: readableOf("message.chat.people", wireRecord({ name: optionalWords, address: optionalWords })),
    }),
  }),
});

/** Whom it goes to. Two people can have one name, and one press writes to them, so all have their addresses. */
export function recipientsOf({ title, people }: MessageRequest["message"]["chat"]) {
  const each = people.flatMap(({ name, address }) => {
    const bare = address ?? name;
    if (!bare) return [];
    // The address keeps its order among words that are written from right to left.
    return { words: name && address ? `${name} (\u2066${address}\u2069)` : bare, bare };
  });
  const all = listFormat().format(each.map(({ words }) => words));
  return { short: title ?? all, full: all, each };
}
