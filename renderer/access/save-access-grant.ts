import { createLogger } from "@/packages/log/logger";
import { type AccessGrant, sameGrant } from "./access-grant";
import type { ChatAccessApi } from "./chat-access-api";

const log = createLogger("access");

/** `access` is the grant as the service now has it, where that is known. */
export type SaveGrantResult = Readonly<{ kind: "saved" | "failed"; access?: AccessGrant }>;

/**
 * Saves a change to `current`, unless another device changed the grant first: then the result has that device's grant.
 * Only an abort rejects.
 */
export async function saveAccessGrant(
  api: Pick<ChatAccessApi, "load" | "save">,
  threadId: string,
  current: AccessGrant,
  desired: AccessGrant,
  signal: AbortSignal,
): Promise<SaveGrantResult> {
  try {
    const access = await api.save(threadId, { ...desired, revision: current.revision }, signal);
    return { kind: "saved", access };
  } catch (error) {
    if (signal.aborted) throw error;
    log.warning("Could not save what the assistant may use", { error });
  }
  // The change may have arrived all the same, and only its answer be lost.
  try {
    const access = await api.load(threadId, signal);
    return { kind: sameGrant(access, desired) ? "saved" : "failed", access };
  } catch (error) {
    if (signal.aborted) throw error;
    log.warning("Could not read what the assistant may use", { error });
    return { kind: "failed" };
  }
}
