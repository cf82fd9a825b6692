/*
 * Builds the tool calls with which the assistant asks people for their memory or their vault. One
 * function makes a request from the scene and a few choices, and the family calls it with
 * different recipients, modes, answers and expiry times.
 */
import type { CardScene, SpecimenFamily, ToolSpecimen } from "./specimen";

type Asked = Readonly<{
  tool: string;
  source: string;
  /** The viewer unless it is somebody else. */
  recipients?: readonly string[];
  memory_mode?: "public" | "private";
  /** How it stands at the service, which doesn't send this. */
  standing?: Readonly<{ status: "approved" | "declined"; continuation_pending: boolean }>;
  hasExpired?: boolean;
}>;

const DAY_MS = 24 * 60 * 60_000;

/** The assistant asks to use more of some members. */
export function accessRequest(
  { viewer, now, newId, threadId }: CardScene,
  { tool, source, recipients = [viewer.id], memory_mode, standing, hasExpired = false }: Asked,
): ToolSpecimen {
  // The tool call and the request inside it share this id.
  const id = newId();
  // A request runs out a day after the scene's present, or 1 ms before it if it is to be expired
  // already. Without a standing, the spread adds nothing, so the request has no status field.
  return {
    id,
    tool,
    label: "Asked for access",
    content: {
      thread_id: threadId,
      access_request: {
        id,
        source,
        recipient_ids: recipients,
        expires_at: new Date(now + (hasExpired ? -1 : DAY_MS)).toISOString(),
        memory_mode,
        ...standing,
      },
    },
  };
}

export const access: SpecimenFamily = (scene) => {
  // The tool and source are left out of the type, so that a variant can't turn a memory request
  // into another kind.
  const memory = (asked: Omit<Asked, "tool" | "source"> = {}) =>
    accessRequest(scene, { tool: "request_memory_access", source: "memory", ...asked });
  const others = [scene.other.id];
  return {
    memory: memory(),
    "public memory": memory({ memory_mode: "public" }),
    "full memory": memory({ memory_mode: "private" }),
    shared: memory({ standing: { status: "approved", continuation_pending: false } }),
    "shared but unheard": memory({ standing: { status: "approved", continuation_pending: true } }),
    declined: memory({ standing: { status: "declined", continuation_pending: false } }),
    "declined but unheard": memory({ standing: { status: "declined", continuation_pending: true } }),
    expired: memory({ hasExpired: true }),
    "memory of another": memory({ recipients: others }),
    vault: accessRequest(scene, { tool: "request_vault_access", source: "wallet" }),
    "vault of another": accessRequest(scene, {
      tool: "request_vault_access",
      source: "wallet",
      recipients: others,
    }),
  };
};
