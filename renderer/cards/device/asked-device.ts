/*
 * Reads whose device is asked, and for which chat, from a tool result. Content that doesn't fit
 * the schema gives no owner and the chat of the card.
 */
import * as z from "zod/mini";
import { id } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";

/** Whose computer the assistant asks, and for which chat. */
export function readAskedDevice({ state, context }: ToolCardProps) {
  const { ownerId, threadId = context.threadId } =
    z.safeParse(resultSchema, state.invocation.result?.content).data ?? {};
  return { ownerId, threadId };
}

const resultSchema = wireRecord({ ownerId: orAbsent(id), threadId: orAbsent(id) });
