import type { Logger } from "@/packages/log/logger";

/** For what fails again with every use: each reason is logged once in a run. */
export function warnOncePerReason(log: Logger, message: string): (failure: unknown) => void {
  const logged = new Set<string>();
  return (failure) => {
    const reason = failure instanceof Error ? failure.message : String(failure);
    if (logged.has(reason)) return;
    logged.add(reason);
    log.warning(message, { metadata: { reason } });
  };
}
