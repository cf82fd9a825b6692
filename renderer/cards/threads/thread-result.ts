import * as z from "zod/mini";
import { optionalWords } from "@/renderer/cards/kit/lenient-fields";
import { id } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

const resultSchema = wireRecord({ threadId: orAbsent(id), ownerId: orAbsent(id), title: optionalWords });
const inputSchema = wireRecord({ title: optionalWords });

/** The thread, once there is one, what it is called, and whom the assistant asks to invite people. */
export function readThreadResult({ use, result }: ToolInvocation) {
  const { threadId, ownerId, title } = z.safeParse(resultSchema, result?.content).data ?? {};
  return { threadId, ownerId, title: title ?? z.safeParse(inputSchema, use.input).data?.title };
}
