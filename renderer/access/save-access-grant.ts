import { createLogger } from "@/packages/log/logger";
import { settleChange } from "@/renderer/platform/api/settle-change";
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
  const load = () => api.load(threadId, signal);
  try {
    const access = await settleChange(
      () => api.save(threadId, { ...desired, revision: current.revision }, signal),
      async () => {
        const now = await load();
        return sameGrant(now, desired) ? now : undefined;
      },
      signal,
    );
    return { kind: "saved", access };
  } catch (error) {
    if (signal.aborted) throw error;
    log.warning("Could not save what the assistant may use", { error });
  }
  // Another device may have been faster, also with the same change.
  try {
    const access = await load();
    return { kind: sameGrant(access, desired) ? "saved" : "failed", access };
  } catch (error) {
    if (signal.aborted) throw error;
    log.warning("Could not read what the assistant may use", { error });
    return { kind: "failed" };
  }
}
