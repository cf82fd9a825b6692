import * as z from "zod/mini";
import { PROACTIVITY_LEVELS } from "@/renderer/chat/model/thread-settings";
import { id } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

/** The assistant speaks up more or less readily from now on. */
export type ProactivityChange = Readonly<{
  level: (typeof PROACTIVITY_LEVELS)[number];
  reason: string;
  /** Where, if not in the card's own thread. */
  threadId?: string;
}>;

const inputSchema = z.object({ excitability: z.enum(PROACTIVITY_LEVELS), reason: z.string() });

const resultSchema = wireRecord({ previousExcitability: z.optional(z.unknown()), threadId: orAbsent(id) });

/** Nothing when the level stayed as it was. */
export function readProactivityChange({ phase, use, result }: ToolInvocation): ProactivityChange | undefined {
  const input = z.safeParse(inputSchema, use.input).data;
  const { previousExcitability, threadId } = z.safeParse(resultSchema, result?.content).data ?? {};
  if (phase !== "succeeded" || !input || input.excitability === previousExcitability) return undefined;
  return { level: input.excitability, reason: input.reason, threadId };
}
