const REASONS = ["unavailable", "denied", "busy", "failed"] as const;

/** Why Chrome's passwords can't be read. The host's sheet fails with the reason as its message. */
export function chromeImportFailureReason(error: unknown): (typeof REASONS)[number] {
  return REASONS.find((reason) => error instanceof Error && error.message === reason) ?? "failed";
}
