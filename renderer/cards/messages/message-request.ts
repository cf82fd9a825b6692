import * as z from "zod/mini";
import { optionalWords, readableOf } from "@/renderer/cards/kit/lenient-fields";
import { wireRecord } from "@/renderer/chat/wire/fields";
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

/** Whom it goes to, in short, and in full so that two people of one name can be told apart. */
export function recipientsOf({ title, people }: MessageRequest["message"]["chat"]) {
  const names = people.flatMap(({ name, address }) => name ?? address ?? []);
  const full = people.flatMap(({ name, address }) =>
    name && address ? `${name} (${address})` : (name ?? address ?? []),
  );
  return { short: title ?? listFormat().format(names), full: listFormat().format(full) };
}
