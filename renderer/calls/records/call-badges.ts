import * as z from "zod/mini";
import { someText } from "@/renderer/platform/api/wire-schemas";
import { readJson } from "@/renderer/platform/read-json";

export const reactionSchema = z.object({
  id: someText,
  emoji: someText,
  at: z.number(),
  expires_at: z.number(),
});
export const bubbleSchema = z.extend(reactionSchema, { text: someText });

type WireBadge = z.output<typeof reactionSchema>;
type Badge<Wire extends WireBadge> = Readonly<Omit<Wire, "at" | "expires_at"> & { expiresAt: number }>;

export type BadgeContext = Readonly<{
  /** How far the service's clock is ahead of this computer's, in milliseconds. */
  clockOffset: number;
  joinedAt: number;
  /** Badges go without a word from the room. */
  refreshAt(badge: string, expiresAt: number): void;
}>;

/** Something that a member shows for a moment. What was shown before this device joined stays in the past. */
export function readCallBadge<Wire extends WireBadge>(
  schema: z.core.$ZodType<Wire>,
  attribute: string | undefined,
  { clockOffset, joinedAt, refreshAt }: BadgeContext,
): Badge<Wire> | undefined {
  const wire = readJson(schema, attribute);
  if (!attribute || !wire) return undefined;
  const { at, expires_at, ...badge } = wire;
  const expiresAt = expires_at * 1000 - clockOffset;
  if (at * 1000 - clockOffset < joinedAt || expiresAt <= Date.now()) return undefined;
  refreshAt(attribute, expiresAt);
  return { ...badge, expiresAt };
}
