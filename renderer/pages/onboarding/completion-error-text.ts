import type { CompletionOutcome } from "@/renderer/platform/account/onboarding-controller";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What a step says under its content when it didn't complete. */
export function completionErrorText(outcome: CompletionOutcome | undefined): string | undefined {
  if (outcome?.kind !== "failed") return undefined;
  const isOffline = outcome.failure.kind === "offline";
  return rendererCopy[isOffline ? "common.error.connection" : "onboarding.error.complete"];
}
