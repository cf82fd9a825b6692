import { hasStatus } from "@/renderer/platform/api/api-errors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** The service doesn't tell a request that ended from one of somebody else. */
export const isExpiredAgentRequest = (error: unknown) => hasStatus(error, 404, 403);
export const isAnsweredAgentRequest = (error: unknown) => hasStatus(error, 409);

/** For a toast, once no answer can reach the agent any longer or its request couldn't even be read. */
export function agentConsentFailureNotice(error: unknown): Readonly<{ message: string; detail?: string }> {
  if (isExpiredAgentRequest(error)) {
    return {
      message: rendererCopy["settings.agents.consent.expired.title"],
      detail: rendererCopy["settings.agents.consent.expired.description"],
    };
  }
  if (isAnsweredAgentRequest(error)) return { message: rendererCopy["settings.agents.consent.answered"] };
  return { message: rendererCopy["settings.agents.consent.failed"] };
}
