import * as z from "zod/mini";
import type { Draft } from "@/renderer/chat/model/draft";
import type { PlaceKind } from "@/renderer/chat/outbox/unfinished";
import { isDraft } from "@/renderer/chat/storage/chat-codec";

/** Whom a text is for, by the name that the person saw: their chat may be gone by now. */
export type Addressee = Readonly<{ threadId: string; title: string }>;

/** What is written in the panel, and with an id what came back after the panel had gone. */
export const CAPTURED: PlaceKind<Addressee & Readonly<{ draft: Draft }>> = {
  name: "capture",
  fits: (value): value is Addressee & Readonly<{ draft: Draft }> => z.safeParse(schema, value).success,
};

const schema = z.object({ threadId: z.string(), title: z.string(), draft: z.custom<Draft>(isDraft) });
