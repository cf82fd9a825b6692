import * as z from "zod/mini";
import { readableOf } from "@/renderer/cards/kit/lenient-fields";
import { flag, id } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { ToolCardContext, ToolInvocation } from "@/renderer/transcript/tools/tool-card";

/** The assistant asks a person to connect an account, or to have the service create one. */
export type ConnectionOffer = Readonly<{
  threadId: string;
  ownerId?: string;
  /** The viewer is asked. */
  isOwner: boolean;
  /** The account that the assistant wants. */
  email?: string;
  missingPermissions: readonly string[];
  registrationAvailable: boolean;
  /** How far the service is with an account that the person asked it to create. */
  registrationProgress?: RegistrationProgress;
}>;

/** After "failed" the person can only connect an account of their own. */
export type RegistrationProgress = "working" | "connected" | "failed";

const offerSchema = wireRecord({
  kind: z.literal("connection_offer"),
  threadId: orAbsent(id),
  ownerId: orAbsent(id),
  email: orAbsent(id),
  missingPermissions: readableOf("connection_offer.missing_permissions", z.string()),
  registration: orAbsent(wireRecord({ status: z.enum(["working", "connected", "failed"]) })),
  registrationAvailable: z.catch(flag, false),
});

export function isConnectionOffer({ phase, result }: ToolInvocation): boolean {
  return phase === "succeeded" && z.safeParse(offerSchema, result?.content).success;
}

export function readConnectionOffer(
  invocation: ToolInvocation,
  { threadId, viewerId }: Pick<ToolCardContext, "threadId" | "viewerId">,
): ConnectionOffer | undefined {
  const { data } = z.safeParse(offerSchema, invocation.result?.content);
  if (!data || !isConnectionOffer(invocation)) return undefined;
  const { ownerId, registration, registrationAvailable } = data;
  return {
    threadId: data.threadId ?? threadId,
    ownerId,
    isOwner: ownerId === undefined || ownerId === viewerId,
    email: data.email,
    missingPermissions: data.missingPermissions,
    registrationAvailable: registrationAvailable && ownerId === viewerId,
    registrationProgress: registration?.status,
  };
}
